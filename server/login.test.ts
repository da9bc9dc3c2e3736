/*
 * Tests logging in, accounts, phone codes and the limits on all of them, mostly through real lines
 * to a running server and partly on sendCode, Ration and Connection alone. Codes are read from
 * what the server logs, and the date stands still unless a test moves it. The tests share one
 * server and one clock and run in order: the account 珊瑚船长 is made early and used by several that
 * follow. Many use addresses of their own, so that one doesn't use up the ration of another.
 */
import { request } from 'node:http';
import { beforeAll, expect, test, vi } from 'vitest';
import type { WebSocket } from 'ws';
import { CommonEnum } from '../src/config/enums/status';
import { Client } from './client';
import { Connection, packed } from './connection';
import { game } from './game';
import { type Asker, isCode, sendCode, useCode } from './phoneCodes';
import { Ration } from './ration';
import { enter, newGuest, testServer } from './testServer';

const server = testServer();
let host: string;
/**
 * Codes are written here instead of being sent to a phone, which is how codeOf gets at them.
 */
const log = vi.spyOn(console, 'log').mockImplementation(() => {});
// What is rationed comes anew as time goes by, and slow machines need more of it.
vi.useFakeTimers({ toFake: ['Date'] });

beforeAll(() => {
  host = server.host;
});

/** Somebody at another address. */
const from = (address: string): Promise<Client> => Client.connect(host, { 'x-forwarded-for': address });
const codeOf = async (client: Client, phone: string): Promise<string> => {
  // The last one holds it back for a while.
  vi.advanceTimersByTime(60_000);
  // The log is emptied first, so that its first entry is the code asked for now and not an older
  // one.
  log.mockClear();
  client.send('GetVerifyCodeReq', { phone });
  await vi.waitFor(() => expect(log).toHaveBeenCalled());
  return String(log.mock.calls[0][0]).split(': ')[1];
};

test('a guest comes back with its key; a forged one opens nothing, and whoever has none any more is told', async () => {
  const client = await Client.connect(host);
  const guest = await client.ask('LoginReq', {}, 'LoginRes');
  const userId = guest.playerInfo?.userId ?? 0;
  // State 10 stands for a player who was just made, 1 for one who was known.
  expect(guest.state).toBe(10);

  const again = await Client.connect(host);
  const known = await again.ask('LoginReq', { userId, lsk: guest.lsk }, 'LoginRes');
  expect([known.state, known.playerInfo?.userId]).toEqual([1, userId]);
  // The login on the second line pushes out the first, which is told so.
  expect((await client.next('CommonStatus')).code).toBe(CommonEnum.REPLACED);

  const thief = await Client.connect(host);
  for (const lsk of ['x.1', '']) expect((await thief.ask('LoginReq', { userId, lsk }, 'LoginRes')).state).toBe(5);
  // The way back from a room with an outdated key: another device is in.
  expect((await thief.ask('LoginReq', { userId, lsk: guest.lsk, isFromQuit: 1 }, 'CommonStatus')).code).toBe(5);
  // A key that was right once is answered with CommonStatus, a forged one with LoginRes. Both
  // carry a 5, so it is the kind of message that tells them apart.
  expect((await thief.ask('LoginReq', { userId, lsk: 'x.2', isFromQuit: 1 }, 'LoginRes')).state).toBe(5);
  expect((await thief.ask('LoginReq', { userId, lsk: known.lsk, isFromQuit: 1 }, 'LoginRes')).state).toBe(1);
});

test('an account is made with a phone code, which works once', async () => {
  const client = await Client.connect(host);
  const phone = '13800000001';
  const create = { type: 2, phone, psw: 'abcd1234', username: '珊瑚船长' };
  // Nothing has been sent to this phone yet, so no code can fit.
  expect((await client.ask('AccountReq', { ...create, code: '0000' }, 'AccountRes')).code).toBe(5);
  const code = await codeOf(client, phone);
  expect((await client.ask('AccountReq', { ...create, code }, 'AccountRes')).code).toBe(1);
  // The name is free, so it is the spent code that is refused.
  expect((await client.ask('AccountReq', { ...create, username: '珊瑚水手', code }, 'AccountRes')).code).toBe(5);

  const login = (password: string, account = '珊瑚船长') => client.ask('LoginReq', { account, password }, 'LoginRes');
  expect((await login('wrong123')).state).toBe(2);
  // A name far too long is answered like any wrong login and doesn't break the line.
  expect((await login('abcd1234', '鱼'.repeat(2000))).state).toBe(2);
  const welcome = await login('abcd1234');
  expect(welcome.state).toBe(1);
  expect(JSON.stringify(game.store.byName('珊瑚船长'))).not.toContain('abcd1234');

  // What a player is sent is for his own account only.
  const other = await Client.connect(host);
  const find = async (code: string) =>
    other.ask('VerifyBackAccountReq', { phone, code: Number(code) }, 'VerifyBackAccountRes');
  // The code was sent at the wish of another player, so it finds nothing for this one, although
  // the phone is the same.
  expect((await find(await codeOf(client, phone))).list).toEqual([]);
  const ownCode = await codeOf(other, phone);
  // Who has missed the answer asks again.
  for (const { list } of [await find(ownCode), await find(ownCode)]) {
    expect(list.map(({ account }) => account)).toEqual(['珊瑚船长']);
  }
});

test('only what succeeds spends a code, and of two at once only one does', async () => {
  const client = await Client.connect(host);
  const phone = '13800000003';
  const code = await codeOf(client, phone);
  const ask = async (type: number, username: string) =>
    (await client.ask('AccountReq', { type, phone, psw: 'abcd1234', username, code }, 'AccountRes')).code;
  // Type 2 makes an account and type 1 sets a new password. In turn: the name is taken, no account
  // has that name, and the account belongs to another phone. None of these spends the code, which
  // is needed again below.
  expect([await ask(2, '珊瑚船长'), await ask(1, '珊瑚船'), await ask(1, '珊瑚船长')]).toEqual([3, 2, 4]);
  expect(await ask(1, '鱼'.repeat(2000))).toBe(2);
  const found = await client.ask('VerifyBackAccountReq', { phone, code: Number(code) }, 'VerifyBackAccountRes');
  expect(found.list).toEqual([]);
  const both = await Promise.all(['海星船长', '海马船长'].map((name) => ask(2, name)));
  // Either of the two may come first, so the answers are sorted: one account is made, and the
  // other finds the code spent.
  expect(both.sort()).toEqual([1, 5]);
});

test('who has missed the answer about his account asks again, with the same code or another, and hears it', async () => {
  const owner = await from('10.0.3.1');
  const account = { phone: '13800000013', psw: 'abcd1234', username: '海豚船长' };
  const code = await codeOf(owner, account.phone);
  const ask = async (message: object, client = owner) => {
    const answer = await client.ask('AccountReq', { ...account, type: 2, code, ...message }, 'AccountRes');
    return [answer.code, answer.useid, answer.lsk];
  };
  // The same request twice at once, as when a client repeats itself: both get the same id and key,
  // and no second account is made.
  const [made, again] = await Promise.all([ask({}), ask({})]);
  expect(made[0]).toBe(1);
  expect([again, await ask({})]).toEqual([made, made]);
  // A new code doesn't matter as long as phone, name and password are the same.
  expect(await ask({ code: await codeOf(owner, account.phone) })).toEqual(made);
  const last = await codeOf(owner, account.phone);
  const stranger = await from('10.0.3.2');
  // With another password it is no repetition, and the name counts as taken. The stranger sends
  // everything right, but the code was sent for another address. Neither spends it, since the
  // reset below still works with it.
  const refused = [await ask({ code: last, psw: 'efgh5678' }), await ask({ code: last }, stranger)];
  expect(refused.map(([refusal, useid]) => [refusal, useid])).toEqual([
    [3, 0],
    [5, 0],
  ]);

  const reset = { type: 1, code: last, psw: 'ijkl9012' };
  const renewed = await ask(reset);
  // A new password brings a new login key.
  expect([renewed[0], renewed[2] === made[2]]).toEqual([1, false]);
  // The same reset is answered again as before. With another password it is a new wish, for which
  // the code is spent.
  expect([await ask(reset), (await ask({ ...reset, psw: 'abcd1234' }))[0]]).toEqual([renewed, 5]);
});

test('a new password sends away whoever is in, and from his seat', async () => {
  const owner = await Client.connect(host);
  const account = { phone: '13800000009', psw: 'abcd1234', username: '海龟船长' };
  const { lsk } = await owner.ask(
    'AccountReq',
    { ...account, type: 2, code: await codeOf(owner, account.phone) },
    'AccountRes',
  );
  // He knows the right password, so he gets in and takes a seat before it is changed.
  const thief = await Client.connect(host);
  const { playerInfo } = await thief.ask('LoginReq', { account: account.username, password: account.psw }, 'LoginRes');
  const { address, room } = await enter({ client: thief });
  const code = await codeOf(owner, account.phone);
  expect((await owner.ask('AccountReq', { ...account, type: 1, psw: 'efgh5678', code }, 'AccountRes')).code).toBe(1);
  // The line to the room is told as well, not just the one to the hall.
  expect((await room.next('CommonStatus')).code).toBe(CommonEnum.REPLACED);
  const again = await Client.connect(address);
  // His old way to the seat is refused, and the key that was given out with the account opens
  // nothing after the change either.
  expect((await again.ask('IntoRoomReq', {}, 'IntoRoomRes')).flag).toBe(2);
  expect((await again.ask('LoginReq', { userId: playerInfo?.userId, lsk }, 'LoginRes')).state).toBe(5);
});

test('the old password opens nothing while it is still looked at', async () => {
  const owner = await Client.connect(host);
  const account = { phone: '13800000010', psw: 'abcd1234', username: '海狮船长' };
  await owner.ask('AccountReq', { ...account, type: 2, code: await codeOf(owner, account.phone) }, 'AccountRes');
  // The lines are opened beforehand, so that the logins can start as soon as the new password is
  // on its way.
  const thieves = await Promise.all(Array.from({ length: 5 }, () => Client.connect(host)));
  const code = await codeOf(owner, account.phone);
  owner.send('AccountReq', { ...account, type: 1, psw: 'efgh5678', code });
  // Messages of one line arrive in order: once this is answered, the server has read the new
  // password, even if it is still at work on it.
  await owner.ask('VerifyBackAccountReq', {}, 'VerifyBackAccountRes');
  const old = { account: account.username, password: account.psw };
  const answers = await Promise.all(thieves.map((thief) => thief.ask('LoginReq', old, 'LoginRes')));
  expect((await owner.next('AccountRes')).code).toBe(1);
  // Only a few are looked at at once, and who is faster than the new one is sent away with it.
  const isIn = (thief: Client, i: number): boolean => answers[i].state !== 2 && !thief.closed;
  // Each of them must end in one of two ways: refused with state 2, or let in and then closed.
  await vi.waitFor(() => expect(thieves.filter(isIn)).toEqual([]));
});

test('a phone and its password log in who has bound it last, whatever others are called', async () => {
  const phone = '13800000004';
  const bind = async (password: string): Promise<number> => {
    const { client, player } = await newGuest(host);
    const code = Number(await codeOf(client, phone));
    expect((await client.ask('VerifyReq', { phone, code, password }, 'VerifyRes')).state).toBe(1);
    return player.id;
  };
  // Three guests bind the same phone one after another, and the last two of them choose the same
  // password.
  const [first, , last] = [await bind('abcd1234'), await bind('efgh5678'), await bind('efgh5678')];
  const client = await Client.connect(host);
  // An account on another phone whose name is the number of the first one.
  const namesake = { type: 2, phone: '13800000005', psw: 'ijkl9012', username: phone };
  const code = await codeOf(client, namesake.phone);
  const { useid } = await client.ask('AccountReq', { ...namesake, code }, 'AccountRes');

  const login = async (password: string): Promise<number | undefined> => {
    const line = await Client.connect(host);
    return (await line.ask('LoginReq', { account: phone, password }, 'LoginRes')).playerInfo?.userId;
  };
  // The password decides among those who share the number. The first has his own, the second and
  // third share one and the later is found, the namesake is found by his name, and a wrong
  // password finds nobody.
  const found = [await login('abcd1234'), await login('efgh5678'), await login('ijkl9012'), await login('wrong123')];
  expect(found).toEqual([first, last, useid, undefined]);
});

test('a phone is moved with a code for each, and who has missed the answer hears it again', async () => {
  const { client, player } = await newGuest(host);
  const [phone, newphone] = ['13800000011', '13800000012'];
  const code = await codeOf(client, phone);
  await client.ask('VerifyReq', { phone, code: Number(code), password: 'abcd1234' }, 'VerifyRes');
  const move = async (message: object) => {
    const answer = await client.ask('UnBindPhoneReq', { phone, newphone, ...message }, 'UnBindPhoneRes');
    return [answer.code, answer.phone];
  };
  const codes = { code: await codeOf(client, phone), newcode: await codeOf(client, newphone) };
  // One right code isn't enough. The answer names the phone that is still bound.
  expect(await move({ ...codes, newcode: '0000' })).toEqual([5, phone]);
  expect([await move(codes), await move(codes)]).toEqual(Array(2).fill([1, newphone]));
  // The old number leads to nobody any more, and the new one to this player alone.
  expect([phone, newphone].map((one) => game.store.byPhone(one).map(({ id }) => id))).toEqual([[], [player.id]]);
});

test('others who ask for codes of a phone and guess keep its owner from nothing', async () => {
  const phone = '13800000002';
  const { client, player } = await newGuest(host);
  // Two without a login, who count by their address, and one guest who counts as a player.
  const thieves = [await from('10.0.0.6'), await from('10.0.0.7'), (await newGuest(host)).client];
  const annoy = async (): Promise<void> => {
    for (const thief of thieves) {
      const code = Number(await codeOf(thief, phone));
      // Twelve wrong ones are more than the ten that one asker has for a phone, so each uses up
      // his share.
      for (let wrong = 1; wrong <= 12; wrong++) {
        await thief.ask('VerifyBackAccountReq', { phone, code: code + wrong }, 'VerifyBackAccountRes');
      }
    }
  };
  await annoy();
  const code = Number(await codeOf(client, phone));
  await annoy();
  // His code came between two rounds of guessing and still works, since tries count for whoever
  // makes them.
  expect((await client.ask('VerifyReq', { phone, code, password: 'abcd1234' }, 'VerifyRes')).state).toBe(1);

  const elsewhere = await from('10.0.0.8');
  const reset = { type: 1, phone, code: await codeOf(elsewhere, phone), psw: 'efgh5678', username: player.name };
  await annoy();
  // Nor does his own line to the hall take what was sent for finding the password again.
  const answers = [];
  for (const asker of [...thieves, client, elsewhere]) answers.push(await asker.ask('AccountReq', reset, 'AccountRes'));
  // All send the right code, but it was sent for the last address alone. The others are refused,
  // also the player to whom the phone belongs.
  expect(answers.map((answer) => answer.code)).toEqual([5, 5, 5, 5, 1]);
});

test('who guesses has ten tries a day for a phone, and all addresses together two hundred', () => {
  const phone = '13800000006';
  const triesOf = (asker: Asker): number => {
    log.mockClear();
    sendCode(phone, asker);
    const code = Number(String(log.mock.calls[0][0]).split(': ')[1]);
    let tries = 0;
    // The right code is looked at before each wrong one and isn't counted. Once the tries are used
    // up even the right one is refused, which ends the loop.
    for (; isCode(asker, phone, code); tries++) isCode(asker, phone, code + 1);
    return tries;
  };
  const addresses = Array.from({ length: 25 }, (_, i) => `10.0.1.${i}`);
  const all = addresses.reduce((sum, address) => sum + triesOf(address), 0);
  // With ten for each, 25 addresses would have 250, but together they stop at 200. The asker 1 is
  // a player and no address, so he still has his own ten.
  expect([all, triesOf(1)]).toEqual([200, 10]);
  vi.advanceTimersByTime(60_000);
  // A minute brings back next to nothing: at ten a day a try returns after 2.4 hours.
  expect([triesOf(addresses[0]), triesOf(1)]).toEqual([0, 0]);
});

test('who guesses at many phones has two hundred tries a day as well', () => {
  let tries = 0;
  for (let i = 0; i < 100; i++) {
    const phone = `${13800001000 + i}`;
    log.mockClear();
    sendCode(phone, '10.0.2.1');
    const code = Number(String(log.mock.calls[0][0]).split(': ')[1]);
    // Ten at each of 100 phones would be 1000. The address has used up its 200 after twenty of
    // them, and from then on the right code is refused at the first look.
    for (let wrong = 0; wrong < 10 && isCode('10.0.2.1', phone, code); wrong++, tries++) {
      isCode('10.0.2.1', phone, code + 1);
    }
  }
  expect(tries).toBe(200);
});

test('who has used his code can have the next at once', () => {
  const phone = '13800000007';
  const codes = (): number[] => log.mock.calls.map(([text]) => Number(String(text).split(': ')[1]));
  log.mockClear();
  for (let asked = 0; asked < 2; asked++) sendCode(phone, 7);
  // The second request falls into the pause after the first and sends nothing.
  expect(codes().length).toBe(1);
  expect(useCode(7, [phone, codes()[0]])).toBe(true);
  sendCode(phone, 7);
  // The clock hasn't moved, so it is the use of the code that has ended the pause.
  expect(codes().length).toBe(2);
});

test('whoever asks for codes all day is sent few', () => {
  log.mockClear();
  // 1440 requests, one each minute, which is just longer than the pause of 55 seconds. What holds
  // them back is the ration for the phone: ten at first and one each half hour make 58 at most.
  for (let minute = 0; minute < 24 * 60; minute++) {
    sendCode('13800000009', '10.0.0.9');
    vi.advanceTimersByTime(60_000);
  }
  expect(log.mock.calls.length).toBeGreaterThan(20);
  expect(log.mock.calls.length).toBeLessThan(60);
});

test('whoever makes players to have codes sent to one phone sends few: its owner finds his own among them', async () => {
  log.mockClear();
  // Each guest is a new player with a share of his own, so only the count for address and phone
  // together can stop them.
  for (let guest = 0; guest < 40; guest++) {
    const client = await from('10.0.0.13');
    await client.ask('LoginReq', {}, 'LoginRes');
    client.send('GetVerifyCodeReq', { phone: '13800000008' });
    // Answers keep the order of the questions.
    await client.ask('MailReq', {}, 'MailRes');
    client.close();
  }
  // The 20 that one address has for one phone; the clock stands still, so none come back
  // meanwhile.
  expect(log.mock.calls.length).toBe(20);
  const owner = await from('10.0.0.14');
  expect(await codeOf(owner, '13800000008')).toMatch(/^\d{4}$/);
});

test('a school logs in and has its codes at once; beyond that an address reads why it has to wait', async () => {
  const codes = vi.fn();
  log.mockImplementation(codes);
  const login = async (pupil: number) => {
    const client = await from('10.0.0.9');
    // Adding 10 keeps the number at two digits for 0 to 60, so each phone has the same length and
    // is asked for once.
    client.send('GetVerifyCodeReq', { phone: `139000000${pupil + 10}` });
    const { state } = await client.ask('LoginReq', { account: '珊瑚船长', password: 'abcd1234' }, 'LoginRes');
    return { client, state };
  };
  const school = await Promise.all(Array.from({ length: 60 }, (_, pupil) => login(pupil)));
  // Sixty is just what one address has of codes and of password tries, and both are used up here.
  expect([codes.mock.calls.length, school.filter(({ state }) => state === 1).length]).toEqual([60, 60]);
  const { client, state } = await login(60);
  const told = [await client.next('CommonStatus'), await client.next('CommonStatus')];
  // One notice is for the code and one for the login. State 4 means that the login was turned
  // away, unlike 2 for a wrong password.
  expect([state, ...told.map(({ msg }) => msg)]).toEqual([4, ...Array(2).fill('当前人数较多，请稍后再试~')]);
  expect(codes).toHaveBeenCalledTimes(60);
});

test('who guesses one password after another has few tries, also where there is no such account', async () => {
  const thief = await from('10.0.0.11');
  const triesAt = async (account: string): Promise<number> => {
    let tries = 0;
    for (let minute = 0; minute < 100; minute++) {
      vi.advanceTimersByTime(60_000);
      const { state } = await thief.ask('LoginReq', { account, password: 'wrong123' }, 'LoginRes');
      // Only state 2 says that the password was looked at; a login that was turned away tells
      // nothing and isn't counted.
      tries += Number(state === 2);
    }
    return tries;
  };
  const [known, unknown] = [await triesAt('珊瑚船长'), await triesAt('没有船长')];
  // Sixty at first and one each five minutes make about 80 in these 100 minutes.
  expect(known).toBeLessThan(85);
  // The same number for both, or the count would tell which names exist.
  expect(unknown).toBe(known);
  const owner = await from('10.0.0.12');
  // Another address has its own tries, so the guessing doesn't lock the owner out.
  expect((await owner.ask('LoginReq', { account: '珊瑚船长', password: 'abcd1234' }, 'LoginRes')).state).toBe(1);
});

test('a clock that was set back keeps nobody waiting for as long', () => {
  const ration = new Ration(2, 1);
  const take = () => ration.take('reef');
  expect([take(), take(), take()]).toEqual([true, true, false]);
  const now = Date.now();
  // An hour back. Taken as it stands, the time of the last take would lie ahead and block the
  // ration for that hour; a second is enough instead.
  vi.setSystemTime(now - 3600_000);
  expect(take()).toBe(false);
  vi.advanceTimersByTime(1000);
  expect([take(), take()]).toEqual([true, false]);
  // Later tests share this clock, so it is set right again.
  vi.setSystemTime(now);
});

test('of the lines of one account the newest stay', async () => {
  const first = await Client.connect(host);
  const { playerInfo, lsk } = await first.ask('LoginReq', {}, 'LoginRes');
  const lines = [first];
  for (let line = 2; line <= 6; line++) {
    lines.push(await Client.connect(host));
    await lines.at(-1)!.ask('LoginReq', { userId: playerInfo?.userId, lsk, isFromQuit: 1 }, 'LoginRes');
  }
  // Of six lines the two oldest are closed and four stay.
  await vi.waitFor(() => expect(lines.map(({ closed }) => closed)).toEqual([true, true, false, false, false, false]));
});

test('hard work is done only so often for one client', () => {
  // Only read is called, so an empty object is enough for a socket.
  const connection = new Connection({} as WebSocket, '/ws', host, false, '');
  const login = packed('LoginReq', { account: '珊瑚船长', password: 'wrong123' })!;
  const done = Array.from({ length: 100 }, () => connection.read(login)).filter(Boolean);
  expect(done.length).toBeLessThan(20);
});

test('a line that nobody reads ends', async () => {
  // 2 ** 24 bytes are still waiting to go out, as with a client that has stopped reading; the next
  // message makes the server give the line up.
  const socket = { readyState: 1, OPEN: 1, bufferedAmount: 2 ** 24, send: vi.fn(), terminate: vi.fn() };
  new Connection(socket as unknown as WebSocket, '/ws', host, false, '').send('CommonErr', {});
  await vi.waitFor(() => expect(socket.terminate).toHaveBeenCalled());
});

test('an answer to one ping confirms what was sent before it', async () => {
  const socket = { readyState: 1, OPEN: 1, ping: vi.fn() };
  const connection = new Connection(socket as unknown as WebSocket, '/ws', host, false, '');
  const got: number[] = [];
  for (const purchase of [1, 2, 3]) connection.whenGot(() => got.push(purchase));
  await vi.waitFor(() => expect(socket.ping).toHaveBeenCalledTimes(3));
  // Each ping carries a text of its own. Hearing that of the second confirms the first and second
  // purchase, and the third goes on waiting.
  const [, second] = socket.ping.mock.calls.flat();
  connection.hearPong(second);
  expect(got).toEqual([1, 2]);
});

test('who only says that he hears is found out', () => {
  const socket = { readyState: 1, OPEN: 1, ping: vi.fn() };
  const connection = new Connection(socket as unknown as WebSocket, '/ws', host, false, '');
  const isHeard = (answer: string): boolean => {
    connection.hearPong(answer);
    return connection.alive;
  };
  connection.ping();
  const [first] = socket.ping.mock.calls.flat();
  // An empty answer and a guessed one don't count; only the text of the ping itself does.
  expect([isHeard(''), isHeard('1'), isHeard(first)]).toEqual([false, false, true]);
  connection.ping();
  // The answer to an earlier ping is worth nothing after a new one, so it can't be repeated for
  // ever.
  expect(isHeard(first)).toBe(false);
});

test('from one address come only so many new players', async () => {
  const stranger = { 'x-forwarded-for': '10.0.0.7' };
  const clients = await Promise.all(Array.from({ length: 8 }, () => Client.connect(host, stranger)));
  // Eighty new players are asked for over eight lines. The ration is that of the address, so
  // spreading them doesn't help.
  for (const client of clients) for (let i = 0; i < 10; i++) client.send('LoginReq');
  const answers = await Promise.all(
    clients.flatMap((client) => Array.from({ length: 10 }, () => client.next('LoginRes'))),
  );
  expect(answers.filter(({ state }) => state === 10).length).toBeLessThan(65);
  // Another address isn't touched by it.
  expect((await (await Client.connect(host)).ask('LoginReq', {}, 'LoginRes')).state).toBe(10);
});

test('one key logs in only so often, however many lines it opens', async () => {
  const { playerInfo, lsk } = await (await Client.connect(host)).ask('LoginReq', {}, 'LoginRes');
  const states: number[] = [];
  for (let line = 0; line < 8; line++) {
    const client = await Client.connect(host);
    for (let i = 0; i < 10; i++) client.send('LoginReq', { userId: playerInfo?.userId, lsk });
    for (let i = 0; i < 10; i++) states.push((await client.next('LoginRes')).state);
  }
  expect(states.filter((state) => state === 1).length).toBeLessThan(50);
  // The last of the eighty is turned away, though its line is fresh: the count belongs to the
  // player, not to the line.
  expect(states.at(-1)).toBe(4);
  // A new guest from the same address still gets in.
  expect((await (await Client.connect(host)).ask('LoginReq', {}, 'LoginRes')).state).toBe(10);
});

test.each(['//', 'http://[/ws', '/%'])('a call to %s stops nobody', async (path) => {
  // Written by hand, since these paths have to reach the server as they are in a call that asks
  // for a WebSocket.
  const headers = {
    connection: 'Upgrade',
    upgrade: 'websocket',
    'sec-websocket-version': '13',
    'sec-websocket-key': 'dGhlIHNhbXBsZSBub25jZQ==',
  };
  await new Promise<void>((done) => {
    const call = request(`http://${host}`, { path, headers });
    // It doesn't matter whether the server takes the call or breaks it off; what counts is that it
    // still answers afterwards.
    call.on('upgrade', (_answer, socket) => done(void socket.destroy()));
    call.on('error', () => done());
    call.end();
  });
  expect((await (await Client.connect(host)).ask('LoginReq', {}, 'LoginRes')).state).toBe(10);
});

test('garbage and requests without a login are ignored', async () => {
  const client = await Client.connect(host);
  client.sendRaw(Uint8Array.from([1, 2, 3, 255]));
  client.send('ChangeUserNameReq', { name: '新的名字' });
  // The same line still works after the garbage, and logging in doesn't bring back the new name
  // that was asked for too early.
  expect((await client.ask('LoginReq', {}, 'LoginRes')).state).toBe(10);
  expect(await client.hears('ChangeUserNameRes')).toBe(false);
});
