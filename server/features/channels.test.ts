/*
 * Plays channel users against a running test server: they log in and order over a socket, while
 * payments arrive as HTTP posts to `/paid`, as a platform would report them. The usual path is
 * login, an order message, the number from its answer, a report of that number, then a
 * `ChargeLogReq` that tells the client of the purchase. Expectations mix what clients hear with
 * the player's record, read straight from `game` in the same process. One server serves all the
 * tests, so each logs in under names of its own to start with a fresh player.
 */
import { expect, test, vi } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { Client } from '../client';
import type { MessageName } from '../connection';
import { game } from '../game';
import { amountOf, give, type PlayerData } from '../player';
import { enter, newGuest, testServer } from '../testServer';

const QUICK = 9999;
const HQ = 10_000;
const MONTH_PACK = 27;
const TICKETS_6 = 123;
const TICKETS_30 = 125;
const GEMS_60 = 7;
const VOUCHER = 30_008;
/**
 * Keeps the console quiet and records what is written to it; the phone test reads its verification
 * code from here.
 */
const log = vi.spyOn(console, 'log').mockImplementation(() => {});

const server = testServer();

/**
 * A refused login brings no `playerInfo`: the id is then 0, and `player` must not be used,
 * whatever the cast says.
 */
const login = async (request: object, headers?: Record<string, string>) => {
  const client = await Client.connect(server.host, headers);
  const answer = await client.ask('LoginQDReq', { platformId: QUICK, ...request }, 'LoginRes');
  const id = answer.playerInfo?.userId ?? 0;
  return { client, id, state: answer.state, lsk: answer.lsk, player: game.player(id) as PlayerData };
};
/**
 * Counts on through all the tests. The server knows a handed-over payment by this number, so a
 * repeated one would pass for the same payment.
 */
let payments = 0;
/** Each is another payment, unless it says which. */
const report = async (body: object): Promise<boolean> => {
  // The body is spread last, so that a `payment` of its own replaces the counted one.
  const text = JSON.stringify({ payment: ++payments, ...body });
  const answer = await fetch(`http://${server.host}/paid`, { method: 'POST', body: text });
  return ((await answer.json()) as { isPaid: boolean }).isPaid;
};
const order = { shopId: MONTH_PACK, buyDqNum: 6, yhItem: 0 };
/**
 * Only for what still costs money: if tickets cover the good, the server buys it at once, sends no
 * `QuickPay` back, and the wait here is in vain.
 */
const open = async (client: Client, ask: object = order): Promise<string> => {
  client.send('QuickPay', ask);
  return ((await client.next('QuickPay')) as { prepayId: string }).prepayId;
};

// The first body makes `String()` throw, as its `toString` is no function; the second names
// neither an order nor a payment; the last isn't JSON. Each must still get a normal answer.
test.each(['{"order":{"toString":1}}', '{"player":[{}]}', 'null', '['])('no payment is read from %s', async (body) => {
  const answer = await fetch(`http://${server.host}/paid`, { method: 'POST', body });
  expect([answer.status, await answer.json()]).toEqual([200, { isPaid: false }]);
});

test('a user of a channel finds his player again, and nobody else does', async () => {
  const first = await login({ platformUId: 'carp' });
  expect(first.state).toBe(10);
  expect(await login({ platformUId: 'carp' })).toMatchObject({ state: 1, id: first.id });
  // Players are kept by platform and name together, so carp of platform 7 is somebody else. '0'
  // names nobody, which leaves the token to stand for the user.
  const others = [{ platformUId: 'pike' }, { platformUId: 'carp', platformId: 7 }, { platformUId: '0', token: 'code' }];
  for (const other of others) expect((await login(other)).id).not.toBe(first.id);
  // '-1' names nobody either, so the token leads to the player that '0' with the same token has
  // just created.
  const byCode = await login({ platformUId: '-1', token: 'code' });
  expect([byCode.state, byCode.id]).toEqual([1, (await login({ token: 'code' })).id]);
  // From outside nobody vouches for him.
  expect((await login({ platformUId: 'carp' }, { 'x-forwarded-for': '10.0.0.9' })).state).toBe(2);
});

test('whom his channel does not name is known by his own key', async () => {
  const ask = { platformId: HQ, token: 'NoToken' };
  const first = await login(ask);
  // Without a name or a key nothing ties the second login to the first, so it gets a new player.
  expect([first.state, (await login(ask)).id === first.id]).toEqual([10, false]);
  expect(await login({ ...ask, lsk: first.lsk })).toMatchObject({ state: 1, id: first.id });
  // Changes one character after the first dot to `~`, which the pattern can't match, so the key is
  // sure to differ. The answer is 5, expired, and no new player.
  expect((await login({ ...ask, lsk: first.lsk.replace(/\.[\w-]/, '.~') })).state).toBe(5);
});

test('what the disk has not taken is no payment yet: the platform reports it again, and gets it once', async () => {
  const { client, player } = await login({ platformUId: 'patient' });
  // Doesn't use `report`, because the status matters here and a 503 need not carry JSON.
  const send = async (body: object): Promise<number> =>
    (await fetch(`http://${server.host}/paid`, { method: 'POST', body: JSON.stringify(body) })).status;
  const reports = [{ order: await open(client) }, { player: player.id, shopId: TICKETS_6, payment: 1 }];
  for (const [i, body] of reports.entries()) {
    // Fails only the first of the two sends. The order is handed over all the same, so the second
    // send finds its number among those handed over and merely confirms it.
    const isKept = vi.spyOn(game, 'isKept').mockResolvedValueOnce(false);
    // The array is filled from left to right, so `charged` is read after both sends: 6 after the
    // first report, 12 after the second.
    expect([await send(body), await send(body), player.charged]).toEqual([503, 200, 6 * (i + 1)]);
    isKept.mockRestore();
  }
});

test('an order is handed over when it is paid, once, and both of two that were paid while the player was away', async () => {
  const { client, player } = await login({ platformUId: 'buyer' });
  const no = await open(client);
  expect(await client.hears('ChargeLogReq')).toBe(false);
  // The first number begins with the right player but belongs to no order, so nothing is bought
  // for it.
  expect([await report({ order: `${player.id}-0` }), await report({ order: no })]).toEqual([false, true]);
  expect((await client.next('ChargeLogReq')).rShopId).toBe(MONTH_PACK);
  // A platform that missed the answer reports it again.
  expect([await report({ order: no }), await client.hears('ChargeLogReq'), player.charged]).toEqual([true, false, 6]);

  const tickets = { shopId: TICKETS_6, buyDqNum: 6 } as object;
  const numbers = [await open(client, tickets), await open(client, tickets)];
  client.close();
  // The server must have noticed the closing first, or the payment would be handed over through
  // the old connection.
  await vi.waitFor(() => expect([...game.connectionsOf(player.id)]).toEqual([]));
  // Who has reported a payment forgets it: he is answered once the disk has it.
  let kept = (): void => {};
  const disk = new Promise<void>((done) => {
    kept = done;
  });
  // Saving now hangs until `kept` is called, and the answer to the report has to hang with it.
  const save = vi.spyOn(game.store, 'save').mockReturnValue(disk);
  const first = report({ order: numbers[0] });
  // Shows that the report has reached the server, so the silence that follows is due to the disk
  // alone.
  await vi.waitFor(() => expect(save).toHaveBeenCalled());
  const soon = new Promise((done) => setTimeout(done, 50, 'no answer'));
  expect(await Promise.race([first, soon])).toBe('no answer');
  kept();
  save.mockRestore();
  expect([await first, await report({ order: numbers[1] })]).toEqual([true, true]);
  const held = amountOf(player, PropEnum.TICKET);
  const back = await login({ platformUId: 'buyer' });
  back.client.send('ChargeLogReq');
  for (let i = 0; i < 2; i++) await back.client.next('ChargeLogReq');
  // Two packs of 6 tickets make 12; the money is 6 for the month pack and 12 for the tickets, 18
  // in all.
  expect([amountOf(player, PropEnum.TICKET) - held, player.charged]).toEqual([12, 18]);
});

test('who has paid twice for what is sold once keeps the tickets', async () => {
  const { client, player } = await login({ platformUId: 'twice' });
  // Both are opened before either is paid, since the pack could no longer be ordered once it is
  // owned.
  const numbers = [await open(client), await open(client)];
  await report({ order: numbers[0] });
  const held = amountOf(player, PropEnum.TICKET);
  await report({ order: numbers[1] });
  expect([amountOf(player, PropEnum.TICKET) - held, player.charged]).toEqual([6, 12]);
});

// The columns are the message, the tickets held before and those left. `QuickPay` honours the
// voucher, so one ticket is spent; the server ignores it for `QQXcxPay`, which costs the full 6.
test.each<[MessageName, number, number]>([
  ['QuickPay', 5, 4],
  ['QQXcxPay', 6, 0],
])('what tickets cover is bought once, though %s orders it twice', async (way, held, left) => {
  const { client, player } = await login({ platformUId: `hasty ${way}` });
  give(player, PropEnum.TICKET, held);
  give(player, VOUCHER, 1);
  for (let i = 0; i < 2; i++) client.send(way, { shopId: GEMS_60, yhItem: VOUCHER } as object);
  await client.next('ChargeLogReq');
  // The second order must be dropped silently: neither an error nor a request to pay for what is
  // already bought.
  expect([await client.hears('CommonErr'), await client.hears(way)]).toEqual([false, false]);
  expect(amountOf(player, PropEnum.TICKET)).toBe(left);
});

test('the others at a table see who pays, until he has paid, shoots again or leaves', async () => {
  const buyer = await login({ platformUId: 'seated' });
  const { room } = await enter(buyer);
  const { room: other } = await enter(await newGuest(server.host));
  const mark = async (): Promise<number> =>
    (await other.next('UserRoomStateRes', ({ roomState }) => roomState === 1)).isStart;
  // Each clears the mark by another path of the server. Quitting has to come last, as the others
  // need the buyer in his seat.
  const ends = [
    async (no: string) => void (await report({ order: no })),
    () => room.send('FishingGunReq', { angle: 0, gunIndex: 0, bulletId: 1 }),
    () => room.send('QuitRoom', {}),
  ];
  for (const end of ends) {
    const no = await open(room, { shopId: TICKETS_6, buyDqNum: 6 });
    expect(await mark()).toBe(1);
    await end(no);
    expect(await mark()).toBe(0);
  }
});

// The columns are the order, its answer and where the number stands in it. The `GWMessage` kind
// carries JSON as text within `params`, so its quotes are escaped once the whole answer is made
// into text again.
test.each<[MessageName, MessageName, RegExp]>([
  ['PAXOPay', 'PAXOPay', /"prepayId":"(.+?)"/],
  ['GOH5PAY', 'GOH5PAY', /"prepayId":"(.+?)"/],
  ['RUVPay', 'RUVPay', /"prepayId":"(.+?)"/],
  ['QuickSelfPay', 'QuickSelfPay', /"prepayId":"(.+?)"/],
  ['QQXcxPay', 'QQXcxPay', /"prepayId":"(.+?)"/],
  ['GWMessage', 'GWMessage', /"orderId\\":\\"(.+?)\\"/],
  ['GWMessage1', 'GWMessage1', /"orderId\\":\\"(.+?)\\"/],
  ['YINLIANPAY', 'YINLIANPAY', /"orderId\\":\\"(.+?)\\"/],
  ['UCXCXPayReq', 'UCXCXPayRes', /"orderId":"(.+?)"/],
])('%s opens an order that can be paid', async (ask, answer, number) => {
  const { client, player } = await login({ platformUId: ask });
  client.send(ask, order as object);
  const [, no] = number.exec(JSON.stringify(await client.next(answer))) ?? [];
  expect(player.charged).toBe(0);
  expect(await report({ order: no })).toBe(true);
  expect((await client.next('ChargeLogReq')).shopId).toBe(MONTH_PACK);
  // What tickets cover is bought at once; money alone buys more of them.
  player.items[PropEnum.TICKET] = { count: 6, expried: 0, lv: 0 };
  client.send(ask, { ...order, shopId: GEMS_60, buyDqNum: 0 } as object);
  expect((await client.next('ChargeLogReq')).shopId).toBe(GEMS_60);
  client.send(ask, { shopId: TICKETS_6, buyDqNum: 0 } as object);
  await client.next(answer);
  // Still 6: the gems cost tickets, not money, and the last order is open but unpaid.
  expect(player.charged).toBe(6);
});

// Two percent off 30 is 0.6, which leaves 29.4. `GWMessage1` is always the cheaper way,
// `YINLIANPAY` only when its `params` say '2'.
test.each<[MessageName, string, number]>([
  ['GWMessage1', '', 29.4],
  ['YINLIANPAY', '2', 29.4],
  ['YINLIANPAY', '1', 30],
  ['GWMessage', '', 30],
])("%s '%s' asks for the price that the official site has shown", async (ask, params, amount) => {
  const { client, player } = await login({ platformUId: 'saver' });
  player.notes.payDiscount = true;
  client.send(ask, { shopId: TICKETS_30, buyDqNum: 30, params } as object);
  const answer = (await client.next(ask)) as unknown as { params: string };
  expect(JSON.parse(answer.params).amount).toBe(amount);
});

test('platforms without order numbers name buyer and good', async () => {
  const { client, player } = await login({ platformUId: 'big' });
  client.send('HWPrePay', order as object);
  // The answer names the good that the platform bills, a ticket pack of the same price, not the
  // month pack that was ordered.
  expect(await client.next('HWPrePay')).toMatchObject({ shopId: TICKETS_6 });
  client.send('HuaweiPay', { productId: `${TICKETS_6}` });
  expect(await client.hears('HuaweiPay')).toBe(false);
  // No number is given, so the server looks for the newest unpaid order billed as this good. That
  // is why the month pack arrives below, and not tickets.
  expect(await report({ player: player.id, shopId: TICKETS_6 })).toBe(true);
  client.send('HuaweiPay', { productId: `${TICKETS_6}` });
  await client.next('HuaweiPay');
  expect((await client.next('ChargeLogReq')).shopId).toBe(MONTH_PACK);

  // Given up before it was paid.
  const tickets = { shopId: TICKETS_6, buyDqNum: 6 } as object;
  client.send('WXPrePay', tickets);
  // `-1 >>> 0` is 4294967295, the mark for no good at all, on which the server drops the unpaid
  // `WXPrePay` orders.
  client.send('WXXcxPay', { shopId: -1 >>> 0, buyDqNum: 6 } as object);
  await client.hears('WXXcxPay');
  expect(player.notes.orders).toEqual([]);
  // And one that this server never heard of.
  expect(await report({ player: player.id, shopId: TICKETS_6, buyDqNum: 6 })).toBe(true);
  expect(player.charged).toBe(12);
  // What is sold out by then brings its tickets.
  const held = amountOf(player, PropEnum.TICKET);
  expect(await report({ player: player.id, shopId: MONTH_PACK, buyDqNum: 6 })).toBe(true);
  expect([amountOf(player, PropEnum.TICKET) - held, player.charged]).toEqual([6, 18]);
  // One of them has it paid whatever the server says, and names no good.
  client.send('WXPrePay', order as object);
  await client.hears('WXPrePay');
  // With neither good nor price given, the newest open order without a number is taken. The month
  // pack is sold out, so that order was already opened as 6 tickets.
  expect(await report({ player: player.id })).toBe(true);
  expect([amountOf(player, PropEnum.TICKET) - held, player.charged]).toEqual([12, 24]);
  // Two are paid while he is away: each is known by its price, and one is reported again.
  client.send('WXPrePay', { shopId: TICKETS_30, buyDqNum: 30 } as object);
  client.send('WXPrePay', tickets);
  await client.hears('WXPrePay');
  client.close();
  await vi.waitFor(() => expect([...game.connectionsOf(player.id)]).toEqual([]));
  const again = { player: player.id, buyDqNum: 6, payment: 'again' };
  // The prices 30 and 6 tell the two orders apart. The first `again` gives its order that number,
  // by which the second finds it still waiting and adds nothing.
  for (const body of [{ player: player.id, buyDqNum: 30 }, again, again]) expect(await report(body)).toBe(true);
  const back = await login({ platformUId: 'big' });
  back.client.send('ChargeLogReq');
  for (let i = 0; i < 2; i++) await back.client.next('ChargeLogReq');
  // By now the order is gone from the list, and its number is found among those handed over.
  expect(await report(again)).toBe(true);
  // The 12 tickets from before, 30 and 6 make 48; the money is 24 and 36, so 60.
  expect([amountOf(player, PropEnum.TICKET) - held, player.charged]).toEqual([48, 60]);
  // And they buy without any money.
  expect(await report({ player: player.id, shopId: GEMS_60, buyDqNum: 0 })).toBe(true);
  // The gems take 6 of the 48 tickets, and no money is added.
  expect([amountOf(player, PropEnum.TICKET) - held, player.charged]).toEqual([42, 60]);
});

test('a player of a channel binds his phone without a password, and his key stays', async () => {
  const { client, player, lsk } = await login({ platformUId: 'caller' });
  const phone = '13800000009';
  log.mockClear();
  client.send('GetVerifyCodeReq', { phone });
  await vi.waitFor(() => expect(log).toHaveBeenCalled());
  // The code is what follows the first colon and space in the logged line; the log was cleared
  // before, so the first call is this one.
  const code = Number(String(log.mock.calls[0][0]).split(': ')[1]);
  const bind = async (proof: number) => (await client.ask('VerifyReq', { phone, code: proof }, 'VerifyRes')).state;
  // Who has missed the answer asks again.
  expect([await bind(code), await bind(code), await bind(code + 1)]).toEqual([1, 1, 5]);
  // The key given at login still holds the player's current key, so binding a phone doesn't log
  // him out.
  expect([player.phone, lsk.includes(player.key)]).toEqual([phone, true]);
});
