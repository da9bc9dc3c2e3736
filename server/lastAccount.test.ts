/*
 * Asks a running server at /lastAccount as a page would. A login key that is posted is answered
 * with a cookie, an empty body with that cookie brings the account back, and forgetting that
 * account clears the cookie. The rest shows which origins, cookies and keys get nothing.
 */
import { expect, test } from 'vitest';
import { newGuest, testServer } from './testServer';

const server = testServer();

/** What a browser does with the answers: it keeps the cookie and sends it again. */
const browser = (own = `http://${server.host}`) => {
  let cookie = '';
  const ask = async (body: object, origin: string | undefined = own) => {
    const headers = { cookie, ...(origin && { origin }) };
    const answer = await fetch(`http://${server.host}/lastAccount`, {
      method: 'POST',
      headers,
      body: JSON.stringify(body),
    });
    const set = answer.headers.get('set-cookie');
    // An age of zero deletes the cookie; otherwise only the pair of name and value before the
    // first semicolon is sent back.
    if (set) cookie = /Max-Age=0/.test(set) ? '' : set.split(';')[0];
    return { set: set ?? '', text: await answer.text() };
  };
  return { ask, held: () => cookie };
};

test('the last account is found by its cookie, which holds no key', async () => {
  const [first, second] = [await newGuest(server.host), await newGuest(server.host)];
  const { ask, held } = browser();
  expect((await ask({})).text).toBe('');
  for (const { lsk } of [first, second]) {
    const { set, text } = await ask({ lsk });
    expect([text, set]).toEqual(['', expect.stringMatching(/Max-Age=31536000; HttpOnly; SameSite=Strict$/)]);
    expect(set).not.toContain(lsk.split('.')[1]);
  }
  const { id, name } = second.player;
  // The second key was posted last, so its account has taken the place of the first.
  expect(JSON.parse((await ask({})).text)).toEqual({ userName: name, userid: id, phoneid: '', lsk: second.lsk });
  // Only the account that is put away ends it.
  await ask({ forgotten: first.player.id });
  expect(held()).not.toBe('');
  await ask({ forgotten: id });
  expect(held()).toBe('');
});

test('a safe page gets a safe cookie', async () => {
  const { lsk } = await newGuest(server.host);
  // The call itself goes over http here: the origin alone tells that the page came over https.
  expect((await browser(`https://${server.host}`).ask({ lsk })).set).toMatch(/; Secure$/);
});

test('no other page gets anything, and no forged or outdated proof opens an account', async () => {
  const { player, lsk } = await newGuest(server.host);
  const { ask, held } = browser();
  await ask({ lsk });
  for (const origin of ['https://evil.example', 'null', `http://${server.host}.evil.example`]) {
    expect(await ask({}, origin)).toEqual({ set: '', text: '' });
    expect((await ask({ lsk }, origin)).set).toBe('');
  }
  const thief = async (cookie: string): Promise<string> => {
    const headers = { cookie, origin: `http://${server.host}` };
    return (await fetch(`http://${server.host}/lastAccount`, { method: 'POST', headers })).text();
  };
  expect(await thief(held())).toContain(lsk);
  // In turn: the right id with a wrong proof, the right id with a part of the key itself, another
  // id, and no proof at all.
  const forged = [`account=${player.id}.x`, `account=${player.id}.${lsk.split('.')[1]}`, 'account=1.x', 'account=x'];
  for (const cookie of forged) expect(await thief(cookie)).toBe('');
  // A new password brings a new key.
  player.key = 'another';
  // The cookie was made with the old key, and the old login key brings no new cookie either.
  expect(await thief(held())).toBe('');
  expect((await ask({ lsk })).set).toBe('');
});
