/*
 * Checks buying against a running test server: a guest's client sends requests, and the tests
 * compare the answers with the server's own player object, which they also change directly to set
 * the scene. That player is shared, so tickets, charges and gun level carry over from test to test
 * and the order matters. Orders also leave a result in the player's notes until the client
 * confirms it, and several tests wait for this list to empty.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { T_Shop_Table } from '../../src/config/general';
import { packOf, paid } from '../../src/config/packs';
import type { AppMsg } from '../../src/proto';
import { buyerOf } from '../bonuses';
import { Client } from '../client';
import { dayNumber } from '../clock';
import type { Session } from '../connection';
import { deliver, isRepeated } from '../deliveries';
import { game } from '../game';
import { amountOf, give, type PlayerData } from '../player';
import { newGuest, testServer } from '../testServer';

const server = testServer();
let client: Client;
let player: PlayerData;
let key: string;
beforeAll(async () => {
  ({ client, player, lsk: key } = await newGuest(server.host));
});

/**
 * From here to GUN_16 these are shop ids; MONEY, the tickets, and VOUCHER are item ids.
 */
const CALABASH = 15;
const COINS = 1;
const DEAR_COINS = 4;
const FOR_VIPS = 13;
const FREE_TODAY = 248;
const FREE_THIS_WEEK = 253;
const SIX_TICKETS = 123;
const MONTH_PACK = 27;
const EVENT_PRIZE = 68;
const EVENT_GIFT = 240;
const DRAWN_TREASURE = 90;
const OLD_PACK = 30;
const GUN_16 = 359;
const MONEY = 10_012;
const VOUCHER = 30_008;

test('goods cost what the tables say, and free ones come once', async () => {
  const buy = (chargedRmb: number, num = 1) =>
    client.ask('FakeItemChargeReq', { chargedRmb, num }, 'FakeItemChargeRes');
  // Two stones are too few for one; below, two cost 6 of 500 and leave 494.
  player.items[PropEnum.FORGE_STONE] = { count: 2, expried: 0, lv: 0 };
  expect((await buy(CALABASH)).state).toBe(0);
  player.items[PropEnum.FORGE_STONE] = { count: 500, expried: 0, lv: 0 };
  const { state, rndItems, cosetItems } = await buy(CALABASH, 2);
  expect([state, rndItems[0].count, cosetItems[0].count]).toEqual([1, 2, 6]);
  expect([amountOf(player, PropEnum.CALABASH), amountOf(player, PropEnum.FORGE_STONE)]).toEqual([2, 494]);
  expect((await buy(FOR_VIPS)).state).toBe(0);
  // Vouchers are worth tickets, not stones.
  give(player, VOUCHER, 1);
  client.send('QuickPay', { shopId: CALABASH, yhItem: VOUCHER } as object);
  await client.next('CommonErr');
  expect([amountOf(player, VOUCHER), amountOf(player, PropEnum.FORGE_STONE)]).toEqual([1, 494]);

  // State 1 is a purchase, 3 a free good already taken.
  expect((await buy(FREE_TODAY)).state).toBe(1);
  expect((await buy(FREE_TODAY)).state).toBe(3);
  // Its event begins tomorrow.
  for (const row of game.events) if (row.name === 'furnace') row.from = dayNumber() + 1;
  give(player, MONEY, 18);
  for (const good of [EVENT_PRIZE, EVENT_GIFT, DRAWN_TREASURE, OLD_PACK]) expect((await buy(good)).state).not.toBe(1);
  // The order test below starts from no tickets.
  delete player.items[MONEY];
});

test('nobody hears of a change before it is kept', async () => {
  // keep settles the save at a moment that the test chooses.
  let keep = (): void => {};
  const kept = new Promise<void>((done) => {
    keep = done;
  });
  const save = vi.spyOn(game.store, 'save').mockReturnValue(kept);
  client.send('FreeShop', { id: FREE_THIS_WEEK });
  await vi.waitFor(() => expect(save).toHaveBeenCalled());
  // The save is still pending, so an answer within these 50 ms would have come too early.
  await expect(client.next('FreeShop', undefined, 50)).rejects.toThrow("didn't come");
  // Later saves are real again; the one under way still waits for keep.
  save.mockRestore();
  keep();
  expect((await client.next('FreeShop')).addItem.length).toBeGreaterThan(0);
});

test('a full disk stops no game: what it refused is kept later', async () => {
  // Just setTimeout is faked, so that the retry can be brought forward by runAllTimers below.
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(game.store, 'save').mockRejectedValueOnce(new Error('ENOSPC'));
  player.items[PropEnum.FORGE_STONE].count = 77;
  game.save(player);
  client.send('ShopRecordReq');
  await vi.waitFor(() => expect(error).toHaveBeenCalled());
  // The live player has 77 already; the store must still hold its earlier count.
  expect(game.store.byId(player.id)?.items[PropEnum.FORGE_STONE]?.count).not.toBe(77);
  vi.runAllTimers();
  vi.useRealTimers();
  await client.next('ShopRecordRes');
  await vi.waitFor(() => expect(game.store.byId(player.id)?.items[PropEnum.FORGE_STONE]?.count).toBe(77));
});

test('a timed piece of equipment lasts longer, and is still one', () => {
  const WING = 80_002;
  give(player, WING, 1, 7);
  // Copied as a number before the second gift, which may change the item in place.
  const { expried } = player.items[WING];
  give(player, WING, 1, 7);
  expect(player.items[WING]).toMatchObject({ count: 1, expried: expried + 7 * 86_400 });
});

test('an order is paid with tickets, topped up when asked, and counts towards VIP levels', async () => {
  const order = { shopId: MONTH_PACK, buyDqNum: 0, yhItem: 0 } as Partial<AppMsg.QQXcxPay>;
  // No tickets and no top-up: 11 is the answer when they don't suffice.
  expect((await client.ask('QuickPay', order, 'CommonErr')).errId).toBe(11);
  const before = player.coins;
  const result = await client.ask('QuickPay', { ...order, buyDqNum: 6 } as object, 'ChargeLogReq');
  const price = Number(T_Shop_Table.getVoById(MONTH_PACK)?.price.split('_')[1]);
  // Six tickets are bought, and the price comes off them.
  expect([result.vipExp, amountOf(player, MONEY)]).toEqual([6, 6 - price]);
  expect(player.coins).toBeGreaterThan(before);
  // Another 6 makes 12, which reaches VIP level 1.
  const more = await client.ask('QuickPay', { shopId: SIX_TICKETS } as object, 'ChargeLogReq');
  expect([more.vipExp, more.isVipUp, player.vipLevel]).toEqual([12, 1, 1]);

  // It is sold out, the voucher has ended, or more tickets are missing: nobody is charged for any.
  const tickets = amountOf(player, MONEY);
  // An expiry one second after the epoch is long past.
  player.items[VOUCHER] = { count: 1, expried: 1, lv: 0 };
  for (const [refused, reason] of [
    [order, 111],
    [{ shopId: COINS, yhItem: VOUCHER }, 11],
    [{ shopId: DEAR_COINS }, 11],
  ] as const) {
    // A top-up of 30 is asked for each time, so a refusal has to come before it: the tickets and
    // the 12 charged stay.
    expect((await client.ask('QuickPay', { ...refused, buyDqNum: 30 } as object, 'CommonErr')).errId).toBe(reason);
  }
  expect([amountOf(player, MONEY), player.charged]).toEqual([tickets, 12]);

  // The next login still knows of it.
  const back = await client.ask('LoginReq', { userId: player.id, lsk: key, isFromQuit: 1 }, 'LoginRes');
  expect(back.lbBought).toContainEqual({ id: MONTH_PACK, count: 1 });
});

test('a gun pack is sold once, and only with its gun', async () => {
  const before = player.charged;
  // Gun 15 is too low, 16 buys, and the same order again is refused as sold.
  for (const [maxGunId, answer] of [
    [15, 'CommonErr'],
    [16, 'ChargeLogReq'],
    [16, 'CommonErr'],
  ] as const) {
    player.maxGunId = maxGunId;
    await client.ask('QuickPay', { shopId: GUN_16, buyDqNum: 648 } as object, answer);
    // An unconfirmed result would make the next equal order a repeat, answered with the old result
    // instead of an error.
    await vi.waitFor(() => expect(player.notes.results).toEqual([]));
  }
  expect(player.charged).toBe(before + 648);
});

test('a good pays what its cell shows, and its welcome once', async () => {
  player.maxGunId = 60;
  // Both amounts are worked out before buying: the first purchase with its welcome, the second
  // without.
  const expected = [true, false].map((isFirst) => paid(COINS, buyerOf(player, isFirst))[0].count);
  expect(expected[0]).toBeGreaterThan(expected[1]);
  for (const count of expected) {
    const before = player.coins;
    client.send('QuickPay', { shopId: COINS, buyDqNum: 6 } as object);
    const { rndItems } = await client.next('ChargeLogReq', ({ shopId }) => shopId === COINS);
    expect([Number(rndItems[0].count), player.coins - before]).toEqual([count, count]);
    await vi.waitFor(() => expect(player.notes.results).toEqual([]));
  }
});

test.each([104, 105, 106])('pack %i of the first purchases pays the bonus that its badge tells of', (id) => {
  const [, coins] = packOf(id)!.money!;
  // Only the total bonus of 10 percent applies: 1,000 coins would become 1,100, and the gun value
  // adds nothing.
  expect(paid(id, { total: 10, gun: 0.5 })[0].count).toBe((coins * 110) / 100);
});

test('an order whose result was lost is paid once, and told again', async () => {
  const order = { shopId: COINS, buyDqNum: 6 } as object;
  client.send('QuickPay', order);
  const { vipExp } = await client.next('ChargeLogReq', ({ shopId }) => shopId === COINS);
  // The result never arrived: its connection is gone.
  player.notes.results = [{ order: `${COINS} 6 0`, result: { shopId: COINS, vipExp } }];
  // The stored order string joins the shop id, the 6 of buyDqNum and a 0; the same request finds
  // it, so charged mustn't move.
  const charged = player.charged;
  const back = await Client.connect(server.host);
  await back.ask('LoginReq', { userId: player.id, lsk: key, isFromQuit: 1 }, 'LoginRes');
  back.send('QuickPay', order);
  expect((await back.next('ChargeLogReq')).shopId).toBe(COINS);
  expect(player.charged).toBe(charged);
  await vi.waitFor(() => expect(player.notes.results).toEqual([]));
  back.close();
});

test('of purchases that nobody confirms only the newest are told again', () => {
  const deaf = { player: { id: 1, notes: {} }, send: () => {}, whenGot: () => {} } as unknown as Session;
  // Sixty unconfirmed results leave 11 to 60, the newest 50.
  for (let order = 1; order <= 60; order++) deliver(deaf, `${order}`, {});
  expect([10, 11, 60].map((order) => isRepeated(deaf.player, `${order}`))).toEqual([false, true, true]);
});
