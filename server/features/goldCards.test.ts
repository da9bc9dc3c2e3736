/*
 * Checks how three cards are rated, then plays for the jackpot and the lucky draw through a client
 * on a test server. One guest plays it all, so his coins and scores carry over from test to test,
 * and the lucky draw test needs him to have no score yet. Where an exact stock matters, it is
 * written straight into his items.
 */
import { beforeAll, expect, test } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import type { AppMsg } from '../../src/proto';
import type { Client } from '../client';
import { amountOf, give, type PlayerData } from '../player';
import { Hand, handOf, wished } from '../room/hands';
import { newGuest, testServer } from '../testServer';

const server = testServer();
let client: Client;
let player: PlayerData;
beforeAll(async () => {
  ({ client, player } = await newGuest(server.host));
});

// A card is its suit times 100 plus its rank, in whatever order the three come. A pair is rated by
// its own rank, not by the highest card: 114, 213, 413 gives 13 although a 14 is there.
test.each([
  [[208, 308, 408], Hand.Triple, 8],
  [[214, 212, 213], Hand.StraightFlush, 14],
  [[108, 110, 111], Hand.Flush, 11],
  [[409, 110, 311], Hand.Straight, 11],
  [[114, 213, 413], Hand.Pair, 13],
  [[212, 308, 412], Hand.Pair, 12],
  [[308, 411, 412], Hand.HighCard, 12],
])('%j is rated by its rank', (cards, hand, rank) => {
  expect(handOf(cards)).toEqual({ hand, rank });
});

/** Both answers share the types of another play. */
const pool = async () => (await client.ask('PogPlayPoolReq', {}, 'PogPlayPoolRes')) as AppMsg.PogPoolRes;
const wins = () => client.ask('PogPlayLogReq', {}, 'PogPlayLogRes');

test('gold cards pay the hand that they show, for as often as they are staked', async () => {
  const deal = (cost: number) => client.ask('JPSLLotteryReq', { cost }, 'JPSLLotteryRes');
  give(player, PropEnum.GOLD_CARD, 32);
  wished.set(player, Hand.Triple);
  const before = player.coins;
  // Read before the deal, because a triple sets the jackpot back to its start.
  const { initPool, timePool } = await pool();
  // Each id is the length of a step in milliseconds: 4 × 3000 = 12,000.
  expect(timePool.reduce((sum, { id }) => sum + id, 0)).toBeGreaterThanOrEqual(10_000);
  const { state, card, items, typeid } = await deal(30);
  expect([state, typeid, handOf(card.map(Number)).hand]).toEqual([1, Hand.Triple, Hand.Triple]);
  const won = Number(items.find(({ itemId }) => itemId === PropEnum.GOLD)!.count);
  // Between a quarter and a little more than a third of the jackpot, ten times.
  expect(won / Number(initPool)).toBeGreaterThan(2.49);
  expect(won / Number(initPool)).toBeLessThan(3.51);
  expect([player.coins - before, amountOf(player, PropEnum.GOLD_CARD)]).toEqual([won, 2]);
  // A stake of 30 plays the deal ten times, and each time brings one or two lucky coins.
  expect(amountOf(player, PropEnum.LUCKY_COIN)).toBeGreaterThanOrEqual(10);
  // Too few cards, and stakes that nobody offers.
  for (const cost of [3, 0, -3, 2, 1.5]) expect((await deal(cost)).state).toBe(0);
  expect([player.coins - before, amountOf(player, PropEnum.GOLD_CARD)]).toEqual([won, 2]);

  // The jackpot begins anew, and everybody hears why.
  expect(Number((await pool()).initPool)).toBeLessThan(5.01e11);
  const { list } = await wins();
  expect(list[0]).toMatchObject({ name: player.name, typeid: Hand.Triple });
  // The first entry shows what a single stake paid, so the tenfold win is looked for among the
  // others.
  expect(list.slice(1).some(({ name, coins }) => name === player.name && Number(coins) === won)).toBe(true);
});

test('a lucky draw costs four coins, and only a better score counts', async () => {
  player.items[PropEnum.LUCKY_COIN] = { count: 9, expried: 0, lv: 0 };
  const draw = () => client.ask('JPSLScoreLotteryReq', { skip: 1 }, 'JPSLScoreLotteryRes');
  const [first, second] = [await draw(), await draw()];
  // The high score and its rank are those from before the draw: 0 and -1 while there is no score.
  expect([first.skip, first.highScore, first.maxRank]).toEqual([1, 0, -1]);
  expect([second.highScore, second.maxRank]).toEqual([first.score, first.curRank]);
  expect(amountOf(player, PropEnum.LUCKY_COIN)).toBe(1);
  // Two draws took 8 of the 9 coins. The refusal comes as CommonErr, so this can't wait for the
  // usual answer.
  client.send('JPSLScoreLotteryReq', { skip: 0 });
  expect((await client.next('CommonErr')).errId).toBe(11);
  const { ranklist } = await client.ask('GetRankDataReq', { rankType: 123 }, 'GetRankDataRes');
  expect(Number(ranklist.at(-1)!.rankValue)).toBe(Math.max(first.score, second.score));
});

test('a pack of gold cards blesses the next draws, and none after them', async () => {
  player.items[PropEnum.TICKET] = { count: 68, expried: 0, lv: 0 };
  client.send('QuickPay', { shopId: 805 });
  await client.next('ChargeLogReq');
  // Enough for the 40 draws below at four coins each.
  give(player, PropEnum.LUCKY_COIN, 160);
  const scores: number[] = [];
  for (let i = 0; i < 40; i++) {
    scores.push((await client.ask('JPSLScoreLotteryReq', { skip: 1 }, 'JPSLScoreLotteryRes')).score);
  }
  expect(Math.min(...scores.slice(0, 10))).toBeGreaterThanOrEqual(4000);
  expect(Math.min(...scores.slice(10))).toBeLessThan(4000);
});
