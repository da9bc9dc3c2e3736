/*
 * Checks accounts through a running test server: binding a phone, renaming, proving one's
 * identity, and writing to customer service. The console is replaced by spies, because codes and
 * letters are read from what the server logs. Operator orders are called directly through
 * `game.orders`, and their effects are then awaited at the client.
 */
import { createHash } from 'node:crypto';
import { expect, test, vi } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { CommonEnum } from '../../src/config/enums/status';
import type { AppMsg } from '../../src/proto';
import { Client } from '../client';
import { game } from '../game';
import { amountOf } from '../player';
import { atDesk, newGuest, testServer } from '../testServer';
import { handlers } from './profile';

/**
 * Keeps the output quiet and records it; the calls pile up over all tests here.
 */
const log = vi.spyOn(console, 'log').mockImplementation(() => {});
const server = testServer();

const guest = () => newGuest(server.host);
const order = (word: string, rest: string): string => game.orders.get(word)?.(rest) ?? '';
/**
 * Asks for a code and polls the log until a line names the phone, then reads the number behind the
 * first colon and space. The earliest matching line wins, so each test needs a phone of its own.
 */
const codeFor = async (client: Client, phone: string): Promise<number> => {
  client.send('GetVerifyCodeReq', { phone });
  const told = await vi.waitFor(() => {
    const line = log.mock.calls.flat().find((text) => String(text).includes(phone));
    // Throws while the line is missing, which makes `waitFor` try again.
    expect(line).toBeDefined();
    return String(line);
  });
  return Number(told.split(': ')[1]);
};

test('a phone is bound with its code, and its gift is given once', async () => {
  const { client, player } = await guest();
  const phone = '13800000009';
  const bind = { phone, password: 'abcd1234', code: await codeFor(client, phone) };
  // A wrong code must not use up the right one, which is accepted just below.
  expect((await client.ask('VerifyReq', { ...bind, code: bind.code + 1 }, 'VerifyRes')).state).not.toBe(1);
  const coins = player.coins;
  const answer = await client.ask('VerifyReq', bind, 'VerifyRes');
  expect(answer).toMatchObject({ state: 1, phone });
  expect(answer.password).not.toContain(bind.password);
  expect(player.coins).toBeGreaterThan(coins);
  const rich = player.coins;
  // Once bound, the same phone and code with another password are refused, and so is an empty
  // request; neither may pay the gift again.
  expect((await client.ask('VerifyReq', { ...bind, password: 'efgh5678' }, 'VerifyRes')).state).not.toBe(1);
  expect((await client.ask('VerifyReq', {}, 'VerifyRes')).state).not.toBe(1);
  expect(player.coins).toBe(rich);
});

test('a lost answer to a phone binding locks nobody out', async () => {
  const { client, player, lsk } = await guest();
  const phone = '13800000010';
  const bind = { phone, password: 'abcd1234', code: await codeFor(client, phone) };
  // Asked again before the answer has come, too.
  const both = [0, 1].map(() => client.ask('VerifyReq', bind, 'VerifyRes'));
  // The same request sent twice at once has to succeed twice, since the client can't tell which
  // answer it lost.
  expect((await Promise.all(both)).map(({ state }) => state)).toEqual([1, 1]);
  const login = async (key: string) => {
    const device = await Client.connect(server.host);
    return (await device.ask('LoginReq', { userId: player.id, lsk: key, isFromQuit: 1 }, 'LoginRes')).state;
  };
  // The answers may never have reached the player, so his old key must still let him in.
  expect(await login(lsk)).toBe(1);
  const again = await client.ask('VerifyReq', bind, 'VerifyRes');
  // The entries run in order: the new key logs in first, and after that the old one is refused
  // with 5.
  expect([again.state, await login(again.password), await login(lsk)]).toEqual([1, 1, 5]);
});

test('whose line breaks while his phone is bound has his password and his gift', async () => {
  const { client, player } = await guest();
  const { coins } = player;
  const phone = '13800000011';
  client.send('VerifyReq', { phone, password: 'abcd1234', code: await codeFor(client, phone) });
  client.close();
  // The line is closed, so no answer can be awaited; the store is polled instead until the
  // password has arrived there.
  await vi.waitFor(() => expect(game.store.byId(player.id)?.password).toBeDefined());
  expect(game.store.byId(player.id)?.coins).toBeGreaterThan(coins);
});

test('a new name costs a card; a taken or bad one costs nothing', async () => {
  const [{ client, player }, other] = [await guest(), await guest()];
  player.items[PropEnum.RENAME_CARD] = { count: 1, expried: 0, lv: 0 };
  const rename = async (name: string) => (await client.ask('ChangeUserNameReq', { name }, 'ChangeUserNameRes')).code;
  // A name in use, a single letter and one with markup are all refused, and the card must still be
  // there afterwards.
  for (const name of [other.player.name, 'a', '<b>x</b>']) expect(await rename(name)).not.toBe(1);
  expect(amountOf(player, PropEnum.RENAME_CARD)).toBe(1);
  expect(await rename('小丑')).toBe(1);
  // The count is read before the second rename is asked, which then fails with 3 because no card
  // is left.
  expect([amountOf(player, PropEnum.RENAME_CARD), await rename('大丑')]).toEqual([0, 3]);
});

test('a new name outlives what was on its way to the disk before', async () => {
  const [{ player }, other] = [await guest(), await guest()];
  player.items[PropEnum.RENAME_CARD] = { count: 9, expried: 0, lv: 0 };
  for (const name of ['海豚', '海豹', '海星', '海马']) {
    game.save(player);
    // Lets one turn of the event loop pass, so that the save above can get under way before the
    // name changes.
    await new Promise((done) => setImmediate(done));
    handlers.ChangeUserNameReq!(atDesk(player).session, { name } as AppMsg.ChangeUserNameReq);
    // A copy, since the player's own items could change while the disk is awaited.
    const { items } = structuredClone(player);
    await game.flush();
    // The disk takes one thing after another.
    await game.store.save(other.player);
    expect(game.store.byId(player.id)).toMatchObject({ name, items });
  }
});

test('who has to say who he is gets his reward once', async () => {
  const { client, player } = await guest();
  const verify = async (code: string) =>
    (await client.ask('RealVerifiReq', { name: '张三', code }, 'RealVerifiRes')).code;
  // Nobody has asked him to prove himself yet, so even a valid number earns nothing.
  expect(await verify('11010519491231002X')).not.toBe(1);
  order('实名', `${player.id}`);
  expect((await client.next('CommonStatus')).code).toBe(CommonEnum.REAL_VERIFI);
  const coins = player.coins;
  const child = '110105202001010007';
  // The first has a wrong check digit: the weighted sum is 167, and 167 % 11 = 2 selects X, not 1.
  // The child's number has its right digit (71 % 11 = 5 selects 7) and fails by age alone. Fifteen
  // zeros have the shape of the short form, so they too are left to the age check.
  for (const code of ['110105194912310021', child, '000000000000000']) expect(await verify(code)).not.toBe(1);
  expect(await verify('11010519491231002X')).toBe(1);
  expect(player.coins).toBeGreaterThan(coins);
  // The successful check cleared the mark set by the order, so the reward can't be fetched twice.
  expect(await verify('11010519491231002X')).not.toBe(1);
});

test('customer service answers the one who asked, and nobody else reads it', async () => {
  const { client, player, lsk } = await guest();
  // The letters are signed with a hash of player id and login key, since these requests don't come
  // over his game connection.
  const proof = createHash('md5').update(`${player.id}${lsk}`).digest('hex');
  const ask = async (path: string, body: object) => {
    const answer = await fetch(`http://${server.host}/${path}`, { method: 'POST', body: JSON.stringify(body) });
    return answer.json();
  };
  const me = { pid: player.id, proof };
  expect(await ask('gmroastjson', { ...me, roast: '金币不见了\u001b[2J' })).toEqual({ errno: 0 });
  // The escape character arrives in the log as a space, so a letter can't steer the terminal that
  // shows it.
  expect(log.mock.lastCall?.[0]).toMatch(/金币不见了 \[2J$/);
  order('回复', `${player.id} 已经找回来了`);
  expect((await client.next('CommonStatus')).code).toBe(CommonEnum.KF_MSG);
  expect(await ask('gmroastUnread', { ...me, maxId: 0 })).toEqual({ errno: 1 });
  expect(await ask('gmroastlist', { ...me, maxId: 0 })).toEqual({ errno: 0, data: [{ id: 1, roast: '已经找回来了' }] });
  // Only replies with an id above `maxId` are listed, so the one already read stays away.
  expect(await ask('gmroastlist', { ...me, maxId: 1 })).toEqual({ errno: 0, data: [] });
  // A wrong proof gets the same empty list as somebody without replies.
  expect(await ask('gmroastlist', { pid: player.id, proof: 'x', maxId: 0 })).toEqual({ errno: 0, data: [] });
});

test('who writes without an end silences nobody else', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const post = async (address: string, path: string, body: object): Promise<number> => {
    // The server counts by this address, which lets one test machine play several senders.
    const headers = { 'x-forwarded-for': address };
    return (await fetch(`http://${server.host}/${path}`, { method: 'POST', headers, body: JSON.stringify(body) }))
      .status;
  };
  const letters = await Promise.all(
    Array.from({ length: 70 }, () => post('10.0.0.1', 'gmroastjson', { roast: '有人吗' })),
  );
  // Of 70 letters from one address 60 pass; the next address has its own count and still gets
  // through.
  expect(letters.filter((status) => status === 200)).toHaveLength(60);
  expect(await post('10.0.0.2', 'gmroastjson', { roast: '有人吗' })).toBe(200);

  const report = (address: string, err: string) => post(address, 'clientPlayerErr', { pid: 1, err });
  for (let i = 0; i < 30; i++) await report('10.0.0.1', `invented ${i}`);
  for (const address of ['10.0.0.2', '10.0.0.3']) await report(address, 'real');
  // One address gets 20 of its 30 reports logged. The same text from two other addresses appears
  // once, so repeats are dropped whoever sends them.
  expect(warn.mock.calls.map(([line]) => String(line).split('：')[1])).toEqual([
    ...Array.from({ length: 20 }, (_, i) => `invented ${i}`),
    'real',
  ]);
});
