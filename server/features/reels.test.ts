/*
 * Checks the reels and their packs inside a run that is started before the tests. Some tests play
 * through the client, while others write the state into the player's notes to reach a chosen price
 * and bonus without luck. Packs are paid with tickets handed out at the start, and the results are
 * read from coins, stones and the state itself.
 */
import { beforeAll, expect, test } from 'vitest';
import { T_ZZT_Table } from '../../src/config/draws';
import { PropEnum } from '../../src/config/enums/items';
import { packOf } from '../../src/config/packs';
import { dayNumber } from '../clock';
import { beginNow } from '../events';
import { game } from '../game';
import { amountOf, give } from '../player';
import { newGuest, testServer } from '../testServer';

const FIRST = 182;
const TICKETS = 10_012;
const server = testServer();
beforeAll(() => {
  const reels = game.events.find(({ name }) => name === 'reels')!;
  beginNow(reels, 0);
});

test('only the pack on the reels is for sale, three times a day, and one reel can be held', async () => {
  const { client, player } = await newGuest(server.host);
  give(player, TICKETS, 10_000);
  give(player, PropEnum.FORGE_STONE, 100);
  const stones = amountOf(player, PropEnum.FORGE_STONE);
  const spin = () => client.ask('ZZTReq', { type: 2 }, 'ZZTRes');
  const { lid, rid } = await spin();
  expect((await client.ask('ZZTReq', { type: 3, direction: 0 }, 'ZZTLockRes')).lock).toBe(1);
  client.send('ZZTReq', { type: 3, direction: 1 });
  await client.next('CommonErr');
  expect((await spin()).lid).toBe(lid);
  // The first spin is free, the lock costs 50 and the second spin 20; the refused second lock
  // costs nothing.
  expect([rid > 0, stones - amountOf(player, PropEnum.FORGE_STONE)]).toEqual([true, 70]);
  // A refused purchase may bring no reels answer, so the state is asked for afterwards and its
  // count of purchases read.
  const buy = async (place: number): Promise<number> => {
    client.send('QuickPay', { shopId: FIRST + place - 1 });
    return (await client.ask('ZZTReq', { type: 1 }, 'ZZTRes')).limit;
  };
  // Picks a neighbouring place that can't be the one shown: 3 becomes 4, and 8 wraps to 1.
  expect(await buy((lid % 8) + 1)).toBe(0);
  const coins = amountOf(player, PropEnum.GOLD);
  client.send('QuickPay', { shopId: FIRST + lid - 1 });
  expect(await client.next('ZZTRes')).toMatchObject({ type: 1, limit: 1, lLockId: 0 });
  expect(amountOf(player, PropEnum.GOLD)).toBeGreaterThan(coins);
  await client.ask('ZZTReq', { type: 1 }, 'ZZTRes');
});

test('what empties the treasure bowl knows nothing of the reels, unless it stands there', async () => {
  const { client, player } = await newGuest(server.host);
  give(player, TICKETS, 10_000);
  // The seventh price belongs to pack 188, the one that also renews the bowl.
  const [renewal, place] = [FIRST + 6, 7];
  const buy = async (shopId: number): Promise<number> => {
    const coins = amountOf(player, PropEnum.GOLD);
    await client.ask('FakeItemChargeReq', { chargedRmb: shopId, num: 1 }, 'FakeItemChargeRes');
    return amountOf(player, PropEnum.GOLD) - coins;
  };
  // Today's date keeps this object in use instead of a fresh one, so later purchases can be read
  // from it directly.
  const state = { day: dayNumber(), at: [1, 10], locks: [false, true], isSuper: true, isFree: false, bought: 0 };
  player.notes.reels = state;
  const full = { allRatio: 50_000, gotIndex: 7, again: 0 };
  player.notes.bowl = { ...full };
  const plain = await buy(renewal);
  // With another price on the reels the pack is sold for the bowl's sake alone: no bonus, no
  // purchase counted, and the lock stays.
  expect([plain, state.locks, state.bought]).toEqual([packOf(renewal)?.money?.[1], [false, true], 0]);
  for (let i = 0; i < 3; i++) expect(await buy(FIRST)).toBe(11 * (packOf(FIRST)?.money?.[1] ?? 0));
  // The fourth purchase of the day gives nothing, and the three before it have released the lock.
  expect([await buy(FIRST), state.locks, state.bought]).toEqual([0, [false, false], 3]);
  player.notes.bowl = { ...full };
  expect(await buy(renewal)).toBe(plain);
  Object.assign(state, { at: [place, 10], bought: 0 });
  // Now both reasons hold at once, so the pack brings its bonus and counts as a purchase too.
  expect([await buy(renewal), state.bought]).toEqual([11 * plain, 1]);
});

test('every price brings exactly its bonus', async () => {
  const { player } = await newGuest(server.host);
  const [prices, ...bonuses] = [1, 2, 3].map((type) => T_ZZT_Table.getVoByType(type));
  for (const { sid, shopId } of prices) {
    const count = packOf(shopId)?.money?.[1] ?? 0;
    for (const { type, sid: bonus, add } of bonuses.flat()) {
      // Written anew for each pair; `gives` only reads it, so no purchase is counted and the limit
      // never interferes.
      player.notes.reels = { day: dayNumber(), at: [sid, bonus], locks: [], isSuper: type === 3, bought: 0 };
      expect(game.offers.get(shopId)?.gives?.(player)[0].count).toBe((count * (100 + add)) / 100);
    }
  }
});

test('who missed an answer and reckons with another price hears what is left of his stones', async () => {
  const { client, player } = await newGuest(server.host);
  give(player, PropEnum.FORGE_STONE, 100);
  // These cost nothing, 50, nothing and 20 stones: a free spin, a lock, its release and a paid
  // spin.
  for (const request of [{ type: 2 }, { type: 3 }, { type: 3 }, { type: 2 }]) {
    const { item } = await client.ask('ZZTReq', { direction: 0, ...request }, 'MajorParameterChange');
    const stones = item.find(({ itemId }) => itemId === PropEnum.FORGE_STONE);
    expect(Number(stones?.totalCount)).toBe(amountOf(player, PropEnum.FORGE_STONE));
  }
});
