/*
 * Plays one whole round on a test server and checks the prizes, the price and the reset at its
 * end. The event first has to be brought to the start of a run, and the steps of the test build on
 * each other.
 */
import { beforeAll, expect, test } from 'vitest';
import { skipDays } from '../days';
import { runOf } from '../events';
import { game } from '../game';
import { amountOf, give } from '../player';
import { newGuest, testServer } from '../testServer';

const COIN = 62001;
const server = testServer();
beforeAll(() => {
  const wishes = game.events.find(({ name }) => name === 'wishes')!;
  // A run already under way is left first, so that the second loop stops on the first day of a new
  // one and the test has the whole run ahead.
  while (runOf(wishes)) skipDays(1);
  while (!runOf(wishes)) skipDays(1);
});

test('a round hands out all its prizes, charges only what was drawn, and begins anew', async () => {
  const { client, player } = await newGuest(server.host);
  // Enough for the longest round: one free draw and 119 paid ones cost 1190.
  give(player, COIN, 1205);
  const draw = (isFree: number, drawType: number) =>
    client.ask('GunWingDrawReq', { isFree, drawType }, 'GunWingDrawRes');
  // Without a choice nothing is drawn or paid.
  expect([(await draw(0, 2)).code, amountOf(player, COIN)]).toEqual([0, 1205]);
  const { items } = await client.ask('GunWingDrawInfoReq', {}, 'GunWingDrawInfoRes');
  // A negative `expried` marks a grand prize still without a choice; the first option is taken for
  // each.
  for (const { itemId, expried } of items)
    if (expried < 0) await client.ask('GunWingDrawSelectReq', { confId: itemId, index: 0 }, 'GunWingDrawSelectRes');
  // The second free draw of the day must be refused, and neither may touch the coins.
  expect([(await draw(1, 1)).code, (await draw(1, 1)).code, amountOf(player, COIN)]).toEqual([1, 0, 1205]);
  let drawn = 1;
  let last = await draw(0, 2);
  // Leftovers in the answer mean that the round is over; 120 draws are the most it can have.
  for (drawn += last.confId.length; !last.itemsLeft.length && drawn < 120; drawn += last.confId.length)
    last = await draw(0, 2);
  // The first draw was free, so one less is paid for.
  expect(amountOf(player, COIN)).toBe(1205 - 10 * (drawn - 1));
  const boxes = [40030, 40022, 40033].reduce((sum, id) => sum + amountOf(player, id), 0);
  // Drawn and left-over boxes add up to the same total, wherever the round happens to end.
  expect(boxes).toBe(77);
  const anew = await client.ask('GunWingDrawInfoReq', {}, 'GunWingDrawInfoRes');
  expect([anew.totalCount, anew.items.reduce((sum, { count }) => sum + Number(count), 0)]).toEqual([0, 120]);
});
