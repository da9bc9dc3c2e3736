/*
 * Checks the festival from its calendar to its payout. Most tests start the wanted dress at once,
 * log a guest in and compare answers with the bag, while days are skipped to reach the end of a
 * run. The last test works without a client: it measures what a draw is worth and adds that to
 * what the boss pays, for every gun of a room.
 */
import { expect, test, vi } from 'vitest';
import { PATHS } from '../../src/config/data/paths';
import { PropEnum } from '../../src/config/enums/items';
import { festivals } from '../../src/config/festivals';
import { T_Fish_Table } from '../../src/config/fish';
import type { AppMsg } from '../../src/proto';
import { dayNumber, startOf } from '../clock';
import { skipDays } from '../days';
import { beginNow } from '../events';
import { feast } from '../festival';
import { game } from '../game';
import { mailsOf } from '../mails';
import { Deed, happened } from '../news';
import { amountOf, give, newPlayer } from '../player';
import { drops } from '../room/drops';
import { gunsOf, shotCost } from '../room/guns';
import { wayOf } from '../room/Pond';
import { Room } from '../room/Room';
import { paidBy, worthOf } from '../room/shots';
import { WARHEAD_IDS } from '../room/warheads';
import { atDesk, newGuest, testServer } from '../testServer';
import { coinsIn } from '../worth';
import { handlers as festival } from './festival';

const server = testServer();
/** The gun that opens the festival's window. */
const GUN = 23;
/**
 * The dress is put on before the guest logs in, so that he comes into a festival already under
 * way.
 */
const guestOf = async (no: number, maxGunId = GUN) => {
  wear(no);
  const guest = await newGuest(server.host);
  Object.assign(guest.player, { gunId: maxGunId, maxGunId });
  return guest;
};
/**
 * Dresses count from 1, but `beginNow` counts from 0.
 */
const wear = (no: number): void => beginNow(game.events.find(({ name }) => name === 'festival')!, no - 1);

test.each([
  ['2026-11-09', 4],
  ['2027-09-27', 4],
  ['2027-10-11', 4],
  ['2027-10-25', 3],
  ['2028-02-14', 1],
  ['2028-02-28', 2],
])('the festival from %s on wears dress %i: those under way keep theirs, later ones fit the month', (first, no) => {
  const day = dayNumber(Date.parse(`${first}T12:00`));
  // Runs last 14 days and are numbered by their first day divided by 14, so the dates above must
  // be first days of such a run.
  const run = { no: day / 14, start: startOf(day), end: startOf(day + 14) };
  expect(feast.params?.(run, newPlayer(1, '', ''))).toMatchObject([{ value: no }]);
});

test('a draw takes tickets, its points lead to the board, and treasures buy no more than is sold', async () => {
  const [{ ticket, treasure, score }] = festivals;
  const { client, player } = await guestOf(1);
  give(player, ticket, 12);
  const { awards, scores } = await client.ask('YearFireReq', { num: 10 }, 'YearFireRes');
  const points = scores.reduce((sum, one) => sum + one, 0);
  // Of 12 tickets ten are spent. The 2 that stay are too few for another ten draws, which is why
  // the second request below goes unanswered.
  expect([awards.length, amountOf(player, ticket), amountOf(player, score)]).toEqual([10, 2, points]);
  const { ranklist } = await client.ask('GetRankDataReq', { rankType: 15 }, 'GetRankDataRes');
  expect(Number(ranklist.at(-1)!.rankValue)).toBe(points);
  client.send('YearFireReq', { num: 10 });
  expect(await client.hears('YearFireRes')).toBe(false);

  give(player, treasure, 60);
  const gunOffer = { exId: 4, poolNum: 0 };
  await client.ask('YearExReq', gunOffer, 'YearExRes');
  client.send('YearExReq', gunOffer);
  expect(await client.hears('YearExRes')).toBe(false);
});

test('a share of the jackpot is a part of a pool that players cannot name', async () => {
  const { client, player } = await guestOf(1);
  give(player, festivals[0].treasure, 1);
  // The server runs in this process, so a fixed 0 settles its dice as well, and the share can be
  // compared to the coin.
  vi.spyOn(Math, 'random').mockReturnValue(0);
  const answer = await client.ask('YearExReq', { exId: 1, poolNum: 9e15 }, 'YearExRes');
  vi.restoreAllMocks();
  const { totalCount, expried } = answer as unknown as { totalCount: number; expried: number };
  // The client named a pool of 9e15, but the share is the same sum in the answer and in the
  // player's energy, and does not follow that number.
  expect([Number(totalCount), expried, player.energys]).toEqual([72_030_000_000, 0, 72_030_000_000]);
  const holder = await client.ask('YearJJInfoReq', {}, 'YearJJInfoRes');
  expect(holder).toMatchObject({ name: player.name });
});

test('the boss fills the pass, whose levels are taken in their order; what is left comes by mail', async () => {
  const [, { boss, ticket }] = festivals;
  const { client, player } = await guestOf(2);
  for (let kills = 0; kills < 3; kills++) happened(player, Deed.CATCH_KIND, boss);
  expect(await client.ask('YearZlInfoReq', {}, 'YearZlInfoRes')).toMatchObject({ curLv: 2, muAwardId: 0 });
  const take = async (type: number, id: number) =>
    (await client.ask('YearZlAwardReq', { type, id }, 'YearZlAwardRes')).state;
  // Level 2 is refused with 2 before level 1 is taken, and the other type with 1. Level 1 is then
  // given with 0, and refused with 1 when asked for again.
  expect([await take(1, 2), await take(2, 1), await take(1, 1), await take(1, 1)]).toEqual([2, 1, 0, 1]);
  expect(amountOf(player, ticket)).toBe(1);
  happened(player, Deed.PAY, 0, 100);
  // A week's task has earned ten tickets: they are in the bag, whenever a mail is read.
  while (amountOf(player, ticket) < 11) skipDays(1);
  // Together with the days skipped above, this leads past the end of the 14 days.
  skipDays(13);
  const gifts = (template: number) =>
    mailsOf(player)
      .filter(({ mailTemplateId, params }) => mailTemplateId === template && params[0] === '驯兽营地')
      .flatMap(({ getItems }) => getItems.map(({ itemId, count }) => [itemId, Number(count)]));
  // All tickets are coins at its end, with those that the festival's own tasks have earned.
  expect([gifts(47), gifts(40), amountOf(player, ticket)]).toEqual([[[40005, 2]], [[PropEnum.GOLD, 20e9]], 0]);
  // What comes later still, out of an old mail, is no more stranded than that.
  give(player, ticket, 5);
  skipDays(1);
  // Five tickets become 5e9 coins, which is 1e9 for each. By that rate the 20e9 above stood for 20
  // tickets.
  expect([gifts(40).at(-1), amountOf(player, ticket)]).toEqual([[PropEnum.GOLD, 5e9], 0]);
});

test('gear to try finishes no task, and who cannot open the window gets nothing out of it', async () => {
  const [, , { gun, wing, ticket }] = festivals;
  const { client, player } = await guestOf(3);
  const counts = async () => {
    const { taskInfo } = (await client.ask('YearTaskReq', {}, 'YearTaskRes')) as AppMsg.YearTaskInfo;
    return [50, 51].map((id) => Number(taskInfo.find(({ itemId }) => itemId === id)?.count));
  };
  // A hundredth of a day is 864 seconds. This gun counts for nothing, while the wings, given for
  // good, finish their task.
  give(player, gun, 1, 0.01);
  give(player, wing, 1);
  expect(await counts()).toEqual([0, 1]);
  client.send('YearTaskAwardReq', { num: 50 });
  expect(await client.hears('YearTaskAwardRes')).toBe(false);

  player.maxGunId = GUN - 1;
  give(player, ticket, 10);
  // Taken after the tickets are given, so that any draw, award or gift below would show as a
  // difference.
  const before = JSON.stringify([player.items, player.coins]);
  client.send('YearTaskAwardReq', { num: 51 });
  client.send('YearFireReq', { num: 10 });
  client.send('YearZlAwardReq', { type: 1, id: 1 });
  // This is the only request here with an answer. It comes last on the same connection, so the
  // three before it have been handled when the bag is compared.
  expect((await client.ask('YearKFreeShop', {}, 'YearKFreeShop')).addItem).toEqual([]);
  expect(JSON.stringify([player.items, player.coins])).toBe(before);
});

test.each([3, 4, 3001])('the boss in room %i pays back what the dice allow, draws included', (type) => {
  wear(2);
  const [, { boss, ticket, treasure }] = festivals;
  const [DRAWS, CATCHES] = [20_000, 20_000];
  // Starts without coins, so that all coins held after the draws were won by them.
  const drawer = Object.assign(newPlayer(1, '', ''), { maxGunId: GUN, coins: 0 });
  drawer.items = { [ticket]: { count: DRAWS, expried: 0, lv: 0 } };
  const { session } = atDesk(drawer);
  for (let i = 0; i < DRAWS; i += 10) festival.YearFireReq!(session, { num: 10 });
  // A treasure is exchanged for a platinum warhead.
  const prizes = [treasure, ...WARHEAD_IDS].map((itemId) => ({
    itemId: itemId === treasure ? PropEnum.NUCLEAR_WARHEAD : itemId,
    count: amountOf(drawer, itemId),
  }));
  // The mean worth of one ticket: the coins won and the worth of the prizes, divided by the draws.
  const draw = (drawer.coins + coinsIn(prizes)) / DRAWS;
  for (const gun of gunsOf(type)) {
    // Smaller guns also get the 23 that opens the window, as otherwise the boss would carry no
    // tickets for them.
    const player = Object.assign(newPlayer(1, '', ''), { maxGunId: Math.max(GUN, gun) });
    const seat = new Room(1, type, true).sit(player)!;
    const fish = seat.room.pond.put(T_Fish_Table.getVoByKey(boss)!, wayOf(PATHS[0].id)!);
    const price = shotCost(gun);
    const coins = paidBy(seat, fish, price) * price;
    for (let i = 0; i < CATCHES; i++) drops(seat, fish, price, coins);
    // The coins for one catch, plus the tickets for one catch at their mean worth, are set against
    // the full worth of the fish. Tickets fall by chance, so the result is held to a range.
    const share = (coins + (draw * amountOf(player, ticket)) / CATCHES) / (worthOf(seat, fish, price) * price);
    expect(share).toBeGreaterThan(0.9);
    expect(share).toBeLessThan(1.05);
  }
});
