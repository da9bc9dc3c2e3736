/*
 * Tests the boss season from the client's side: the board of cards, the refunds of privileges, the
 * mail at the end and the pop-up. Each test begins the season itself and plays with a guest of its
 * own. Catches are reported straight to the room's watchers with a makeshift seat, so no pond has
 * to run.
 */
import { expect, test } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { skipDays } from '../days';
import { beginNow } from '../events';
import { game } from '../game';
import { mailsOf } from '../mails';
import { amountOf, give } from '../player';
import { report } from '../room/news';
import type { Swimmer } from '../room/Pond';
import type { Seat } from '../room/Seat';
import { newGuest, testServer } from '../testServer';

const [CRYSTAL, BOSS, NAMESAKE] = [60066, 1240, 1239];
const server = testServer();
/**
 * The season begun here must be the one whose boss has the name of the kinds above, or the
 * reported catches would count for nothing.
 */
const begin = (): void => beginNow(game.events.find(({ name }) => name === 'season')!, 0);

test('cards cost crystals, and a full line pays once, in the currency that is asked for', async () => {
  begin();
  const { client, player } = await newGuest(server.host);
  give(player, CRYSTAL, 8);
  const turn = (indexX: number, indexY: number) =>
    client.ask('ActHSFanActionReq', { type: 1, indexX, indexY }, 'ActHSFanInfoRes');
  const claim = { type: 2, indexX: 0, subType: 1 };
  for (const x of [0, 1, 2, 3]) await turn(x, 0);
  // Four of five cards are turned, so the line isn't full. Such a claim gets no answer at all,
  // which is why it is sent and listened for rather than asked.
  client.send('ActHSFanActionReq', claim);
  expect(await client.hears('ActHsAwardRes')).toBe(false);
  const { cardList } = await turn(4, 0);
  // Of 8 crystals 1 is left, so the first row costs 7 together.
  expect([cardList[0].list, amountOf(player, CRYSTAL)]).toEqual([[1, 1, 1, 1, 1], 1]);
  const before = player.energys;
  await client.ask('ActHSFanActionReq', claim, 'ActHsAwardRes');
  client.send('ActHSFanActionReq', claim);
  expect([await client.hears('ActHsAwardRes'), player.energys - before]).toEqual([false, 52e9]);
});

test('a privilege keeps the greatest catch of the boss, up to its most, and pays what was not taken by mail', async () => {
  begin();
  const { client, player } = await newGuest(server.host);
  give(player, PropEnum.TICKET, 200);
  await client.ask('FakeItemChargeReq', { chargedRmb: 310, num: 1 }, 'FakeItemChargeRes');
  // The same privilege for energy is sold out with it.
  const twin = await client.ask('FakeItemChargeReq', { chargedRmb: 475, num: 1 }, 'FakeItemChargeRes');
  expect(twin.state).toBe(3);
  await client.next('ActHSBossGiftRes');
  // `purse` decides which privileges a catch counts for: with coins, those bought under their coin
  // number, here 310.
  const seat = { player, purse: 'coins', gunId: 1, isBot: false, room: { type: 6, tell() {} } } as unknown as Seat;
  // Other rooms have a fish of its name.
  for (const [id, coins] of [
    [NAMESAKE, 5e9],
    [BOSS, 2e9],
  ]) {
    const fish = { kind: { id, isBoss: 1 } } as Swimmer;
    report(seat, (watcher) => watcher.caught?.(seat, fish, coins, 1e7));
  }
  // The catch of 5e9 comes first and the one of 2e9 after it, which shows that a smaller catch
  // does not lower the refund.
  const { list } = await client.ask('ActHSInfoReq', { type: 1 }, 'ActHSBossGiftRes');
  expect(list.map(({ itemId, count }) => [itemId, Number(count)])).toEqual([[310, 5e9]]);
  // Two weeks end the season, and closing it mails the refund although it never reached its most.
  skipDays(14);
  const gifts = mailsOf(player).flatMap(({ params, getItems }) => (params[0] === '首领赛季' ? getItems : []));
  expect(gifts.some(({ itemId, count }) => itemId === PropEnum.GOLD && Number(count) === 5e9)).toBe(true);
});

test('a full refund is paid once, also to who asks from a room with another currency', async () => {
  begin();
  const { client, player } = await newGuest(server.host);
  give(player, PropEnum.TICKET, 200);
  await client.ask('FakeItemChargeReq', { chargedRmb: 475, num: 1 }, 'FakeItemChargeRes');
  const seat = { player, purse: 'energys', gunId: 1, isBot: false, room: { type: 3001, tell() {} } } as unknown as Seat;
  const fish = { kind: { id: BOSS, isBoss: 1 } } as Swimmer;
  // The catch of 1e12 lies above the most this privilege gives back, so 336e9 is what can be
  // claimed.
  report(seat, (watcher) => watcher.caught?.(seat, fish, 1e12, 1e7));
  // Asks under the coin number for what was bought under the energy number; the purchase decides
  // the currency that is paid.
  const { addItem } = await client.ask('ActHSBossGiftAwardReq', { shopId: 310, type: 0 }, 'ActHsAwardRes');
  expect(addItem.map(({ itemId, count }) => [itemId, Number(count)])).toEqual([[PropEnum.ENERGY, 336e9]]);
  await client.ask('ActHSBossGiftAwardReq', { shopId: 475, type: 1 }, 'CommonErr');
});

test('privileges are praised until each is bought, for coins or for energy', async () => {
  begin();
  const { client, player } = await newGuest(server.host);
  give(player, PropEnum.TICKET, 10_000);
  const isPraised = (): boolean => game.popUps.some((popUps) => popUps(player).includes(1027));
  const praised = [];
  // 476 is an energy number among coin numbers: either number of a pair ends the praise for both.
  for (const chargedRmb of [310, 476, 312]) {
    praised.push(isPraised());
    await client.ask('FakeItemChargeReq', { chargedRmb, num: 1 }, 'FakeItemChargeRes');
  }
  expect([praised, isPraised()]).toEqual([[true, true, true], false]);
});
