/*
 * Plays the furnace event over a real connection: elixirs into prizes and points, points into
 * goods, the pass, and the red dot after each level. The event is shared by all tests and has to
 * be running, so the later ones begin it anew after the first has let its days run out. Each test
 * brings its own guest.
 */
import { beforeAll, expect, test } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { skipDays } from '../days';
import { beginNow } from '../events';
import { game } from '../game';
import { mailsOf } from '../mails';
import { amountOf, give } from '../player';
import { report } from '../room/news';
import type { Seat } from '../room/Seat';
import { newGuest, testServer } from '../testServer';

const [ELIXIR, POINTS, PASS] = [60056, 60059, 239];
const server = testServer();
beforeAll(() => {
  beginNow(game.events.find(({ name }) => name === 'furnace')!);
});

test('elixirs bring prizes and points, points buy what is left of a good, and the rest becomes energy', async () => {
  const { client, player } = await newGuest(server.host);
  // Five of six elixirs are spent: five prizes and one entry of points make six items, with 50
  // points at ten each.
  give(player, ELIXIR, 6);
  const { addItem } = await client.ask('ZSBKLottery', { id: 1, cost: 5 }, 'ZSBKLottery');
  expect([addItem.length, amountOf(player, ELIXIR), amountOf(player, POINTS)]).toEqual([6, 1, 50]);
  // No cauldron takes two at once.
  client.send('ZSBKLottery', { id: 1, cost: 2 });
  // A refused request gets no answer of this name, so the test listens for silence.
  expect(await client.hears('ZSBKLottery')).toBe(false);
  // Makes 24,050 points, enough for two goods at 12,000. The second is refused because just one
  // may be had, not for want of points.
  give(player, POINTS, 24_000);
  // The client names a price of its own.
  expect((await client.ask('ZSBKEx', { id: 1, cost: 1 }, 'ZSBKEx')).cost).toBe(12_000);
  client.send('ZSBKEx', { id: 1, cost: 1 });
  expect(await client.hears('ZSBKEx')).toBe(false);
  // Ends the run. The elixir left brings 1e9 energy and the 12,050 points 3.615e11.
  skipDays(14);
  const rest = mailsOf(player).filter(({ mailTemplateId }) => mailTemplateId === 44);
  expect(rest.flatMap(({ getItems }) => getItems.map(({ itemId, count }) => [itemId, Number(count)]))).toEqual([
    [PropEnum.ENERGY, 1e9 + 12_050 * 3e7],
  ]);
});

test('the pass costs its price once, and holds nothing but itself', async () => {
  beginNow(game.events.find(({ name }) => name === 'furnace')!);
  const { client, player } = await newGuest(server.host);
  give(player, PropEnum.TICKET, 200);
  const buy = async () => client.ask('FakeItemChargeReq', { chargedRmb: PASS, num: 1 }, 'FakeItemChargeRes');
  const first = await buy();
  // Comes without being asked, as the purchase itself sends the new state.
  const told = await client.next('ZSBKInfo');
  expect([first.state, first.rndItems, told.isHas]).toEqual([1, [], 1]);
  // The second try costs nothing: of 200 tickets 98 are gone, once.
  expect([(await buy()).state, amountOf(player, PropEnum.TICKET)]).toEqual([3, 102]);
});

test('each level that is reached makes the dot light up again after the claims', async () => {
  beginNow(game.events.find(({ name }) => name === 'furnace')!);
  const { client, player } = await newGuest(server.host);
  // Not a real seat, just the fields needed here.
  const seat = { player, purse: 'coins', room: { type: 6 } } as Seat;
  const climb = (): void => report(seat, (watcher) => watcher.paid?.(seat, 3e11));
  // The first is for the gift of the day.
  await client.next('RedPointPush', ({ redPoint }) => redPoint.some(({ id }) => id === 20));
  // The free pack lights the same dot, so it has to be gone before a level can be seen to light
  // it.
  await client.ask('ZSBKFreeShop', {}, 'ZSBKFreeShop');
  for (let level = 0; level < 2; level++) {
    climb();
    // Has to come again in the second round, after the claim of the first has emptied the list.
    await client.next('RedPointPush', ({ redPoint }) => redPoint.some(({ id }) => id === 20));
    expect((await client.ask('ZSBKGetAward', {}, 'ZSBKGetAward')).addItem.length).toBeGreaterThan(0);
  }
});
