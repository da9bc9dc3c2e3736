/*
 * Plays the event through a test server: guests send requests, and both the answers and the
 * players' own data are checked. The tests share one clock that only moves forward, so they depend
 * on their order: beforeAll finds the start of a run, and the last test leaves that run and enters
 * the next.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { skipDays } from '../days';
import { runOf } from '../events';
import { mailsOf, readMail } from '../mails';
import { amountOf, give } from '../player';
import { newGuest, testServer } from '../testServer';
import { countMoney } from '../vip';
import { events } from './descent';

const STAR = 60063;
const SCORE = 60064;
const server = testServer();
const [descent] = events;
beforeAll(() => {
  // The first loop leaves a run that is already under way, the second stops on the first day of
  // the next one, so the tests have a whole run before them.
  while (runOf(descent)) skipDays(1);
  while (!runOf(descent)) skipDays(1);
});

test('stars buy draws, draws fill the bar, and points lead to the board', async () => {
  const { client, player } = await newGuest(server.host);
  give(player, STAR, 40);
  // The luck that brings points.
  vi.spyOn(Math, 'random').mockReturnValue(0.03);
  let points = 0;
  for (let i = 0; i < 3; i++) {
    const { addItem } = await client.ask('ActYDNZlReq', { count: 10 }, 'ActYDNAwardRes');
    // Points are listed in the answer but not put in the bag, so they have to be summed here.
    for (const { itemId, count } of addItem) if (itemId === SCORE) points += Number(count);
  }
  vi.restoreAllMocks();
  expect(amountOf(player, STAR)).toBe(10);
  // The bar is told after every draw.
  const bars = await Promise.all([1, 2, 3].map(() => client.next('ActYDNZlInfoRes')));
  expect(bars.map(({ value, list }) => [value, list])).toEqual([
    [10, []],
    [20, []],
    [30, []],
  ]);
  const { addItem } = await client.ask('ActYDNZlBarAwardReq', { id: 0 }, 'ActYDNAwardRes');
  expect(addItem).toHaveLength(1);
  expect((await client.next('ActYDNZlInfoRes')).list).toEqual([0]);
  // The mark is taken by now, and the handler returns without an answer.
  client.send('ActYDNZlBarAwardReq', { id: 0 });
  expect(await client.hears('ActYDNAwardRes')).toBe(false);
  const { ranklist } = await client.ask('GetRankDataReq', { rankType: 20 }, 'GetRankDataRes');
  expect(points).toBeGreaterThan(0);
  const ends = [ranklist[0], ranklist.at(-1)!];
  expect(ends.map(({ rank, rankValue }) => [rank, Number(rankValue)])).toEqual([
    [1, points],
    [1, points],
  ]);
});

test('a day is signed once, and a missed one for forge stones', async () => {
  const { client, player } = await newGuest(server.host);
  const sign = async (id: number) => (await client.ask('ActYDNSignReq', { id }, 'ActYDNSignInfoRes')).list.slice(0, 3);
  // Day 1 is signed (1), and the two after it still lie ahead (2).
  expect(await sign(1)).toEqual([1, 2, 2]);
  skipDays(2);
  // Two days on, day 2 is missed (-1) and day 3 is today (0); without enough stones the try
  // changes nothing.
  expect(await sign(2)).toEqual([1, -1, 0]);
  give(player, PropEnum.FORGE_STONE, 15);
  const stones = amountOf(player, PropEnum.FORGE_STONE);
  expect(await sign(2)).toEqual([1, 1, 0]);
  expect(stones - amountOf(player, PropEnum.FORGE_STONE)).toBe(10);
});

test('what was reached and not taken comes by mail when the event is over, and is good for its next run', async () => {
  const { client, player } = await newGuest(server.host);
  countMoney(player, 130);
  const { count, items } = await client.ask('ActYDNChargeInfoReq', {}, 'ActYDNChargeInfoRes');
  expect([count, items.filter(({ status }) => status === 1).length]).toEqual([130, 2]);
  // Two levels are reached and one is taken, which leaves the other for the mail.
  await client.ask('ActYDNChargeAwardReq', { id: items[0].id }, 'ActYDNAwardRes');
  skipDays(14);
  const gifts = (template: number) =>
    mailsOf(player)
      .filter(({ mailTemplateId, params }) => mailTemplateId === template && params[0] !== '每日累充')
      .flatMap(({ getItems }) => getItems.map(({ itemId }) => itemId));
  // The untaken level arrives as a star, while the star already in the bag has been exchanged for
  // gold.
  expect([gifts(47), gifts(46)]).toEqual([[STAR], [PropEnum.GOLD]]);
  expect(amountOf(player, STAR)).toBe(0);
  for (const { mailId } of mailsOf(player)) readMail(player, mailId);
  skipDays(14);
  // The draw is paid with the star from the mail, so an answer shows that it still counts.
  await client.ask('ActYDNZlReq', { count: 1 }, 'ActYDNAwardRes');
});
