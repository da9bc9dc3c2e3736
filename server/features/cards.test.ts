/*
 * Buys cards, packs and passes for fresh guests on one shared test server and checks what they
 * pay, and when. Purchases go through handOver, a QuickPay message or an offer's bought hook,
 * while claims are sent as client messages. Between claims skipDays moves the time on, so the
 * order of claims and skips decides each expected number. Coins are compared as differences from
 * an amount read just before.
 */
import { expect, test } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { T_Shop_Table } from '../../src/config/general';
import type { Session } from '../connection';
import { skipDays } from '../days';
import { game } from '../game';
import { handOver } from '../handOver';
import { mailsOf } from '../mails';
import { Deed, happened } from '../news';
import { amountOf } from '../player';
import { isSoldOut } from '../purchases';
import { report, reportCatch } from '../room/news';
import { seatOf } from '../room/rooms';
import { enter, newGuest, testServer } from '../testServer';
import { login } from './monthCards';
import { offers } from './seasonPass';

const server = testServer();

test('a month card pays its coins at once, then each day once, and is sold again when it has ended', async () => {
  const { client, player } = await newGuest(server.host);
  const card = T_Shop_Table.getVoById(26)!;
  const coins = () => amountOf(player, PropEnum.GOLD);
  const before = coins();
  handOver(player, card);
  expect([coins() - before, isSoldOut(player, card, 1)]).toEqual([2.8e9, true]);
  // Counts the items handed out, so a claim that has nothing to pay shows as 0 rather than as an
  // error.
  const claim = async () => (await client.ask('GetMonthCardRwd', { type: 1 }, 'GetMonthCardRwd')).addItems.length;
  expect([await claim(), await claim()]).toEqual([4, 0]);
  // The other card pays for itself; both windows tell of the player's bonus.
  player.vipLevel = 5;
  // Read again because the first card and its claims have already changed the coins. At vipLevel 5
  // this card must bring 1.4 × 20e9 = 2.8e10.
  const then = coins();
  handOver(player, T_Shop_Table.getVoById(802)!);
  expect(coins() - then).toBe(1.4 * 20e9);
  // Buying the second card doesn't reopen the first one's claim for today.
  expect(await claim()).toBe(0);
  expect((await client.ask('GetMonthCardRwd', { type: 2 }, 'GetMonthCardRwd')).addItems.length).toBeGreaterThan(0);
  skipDays(1);
  expect(await claim()).toBe(4);
  // With the day skipped above, 31 days have gone by: nothing is left to claim, the end time is
  // back to 0 and the card can be bought again.
  skipDays(30);
  expect([await claim(), login(player).monthEndTime, isSoldOut(player, card, 1)]).toEqual([0, 0, false]);
});

test('a pack of the first payment pays on three days more', async () => {
  const { client, player } = await newGuest(server.host);
  // Gives the counts of the packs in the answer; before the purchase the list is empty.
  const sign = async () => {
    client.send('ActFirstChargeSignReq', { shopId: 304, day: 1 });
    return (await client.next('ActFirstChargeInfoRes')).list.map(({ count }) => Number(count));
  };
  expect(await sign()).toEqual([]);
  player.items[PropEnum.TICKET] = { count: 98, expried: 0, lv: 0 };
  client.send('QuickPay', { shopId: 304 });
  // Its window hears of the purchase by itself.
  expect((await client.next('ActFirstChargeInfoRes')).list.map(({ itemId }) => itemId)).toEqual([304]);
  // Signing twice on one day leaves the count at 1. After three more days with a sign on each, it
  // stands at 3.
  expect([await sign(), await sign()]).toEqual([[1], [1]]);
  for (let day = 0; day < 3; day++) {
    skipDays(1);
    await sign();
  }
  expect(await sign()).toEqual([3]);
});

test('the pass pays every level once on each track, and a week brings only so much', async () => {
  const { client, player } = await newGuest(server.host);
  // The answers' state tells the cases apart: 0 is paid, 1 and 2 are two kinds of refusal.
  const claim = (type: number, typeId = 0) => client.ask('BtpsGetAward', { type, typeId }, 'BtpsGetAward');
  happened(player, Deed.CATCH, 0, 5000);
  // 5000 for the season's catches: five levels of 1000.
  expect(await claim(3, 2)).toMatchObject({ state: 0, curLv: 5, curExp: 0 });
  expect((await claim(3, 2)).state).toBe(1);
  // The second track stays shut until the pass is bought.
  expect((await claim(1, 2)).state).toBe(2);
  // All at once is for buyers. One by one, a gun adds its share, too.
  expect((await claim(4)).state).toBe(1);
  player.skinId = 20075;
  const coins = amountOf(player, PropEnum.GOLD);
  // Array elements are evaluated in order, so the second claim surely comes after the first has
  // been answered.
  const [first, again] = [await claim(1, 1), await claim(1, 1)];
  expect([first.state, again.state, first.addItem.length]).toEqual([0, 1, 1]);
  const share = Number(first.addItem[0].count);
  expect([share > 0, amountOf(player, PropEnum.GOLD) - coins]).toEqual([true, 2e9 + share]);
  const [session] = game.connectionsOf(player.id);
  // Calls the hook of the purchase directly, so no payment is needed. From here on claiming all at
  // once works, but a second time finds nothing left.
  offers[119].bought?.(session as Session, 0);
  expect([(await claim(4)).state, (await claim(4)).state]).toEqual([0, 1]);
  expect(amountOf(player, 20077)).toBe(1);
  // Its window goes on to sell levels, for the coins that come with them.
  for (let levels = 0; levels < 50; levels += 5) offers[122].bought?.(session as Session, 0);
  expect(isSoldOut(player, T_Shop_Table.getVoById(122)!, 1)).toBe(false);
});

test("half a percent of a day's missed shots comes back the next day, once", async () => {
  const { client, player } = await newGuest(server.host);
  handOver(player, T_Shop_Table.getVoById(802)!);
  const { room } = await enter({ client });
  const seat = seatOf(player.id)!;
  // Reports a shot of 1e6 coins to the watchers without firing one in the room.
  const pay = (): void => report(seat, (watcher) => watcher.paid?.(seat, 1e6));
  for (let shot = 0; shot < 3; shot++) pay();
  // What has caught something wasn't missed.
  reportCatch(seat, [...seat.room.pond.fish.values()][0], 0, 1e6);
  // Three shots make 3e6 and the catch takes 1e6 off again, so 2e6 were missed, and half a percent
  // of that is 10,000. It is shown today but can't be claimed before tomorrow.
  expect(await room.ask('MonthZhaoCai', {}, 'MonthZhaoCai')).toMatchObject({ code: 0, coin: 10_000 });
  expect((await room.ask('GetMonthZhaoCai', {}, 'GetMonthZhaoCai')).code).toBe(0);
  skipDays(1);
  const before = amountOf(player, PropEnum.GOLD);
  const claim = async () => (await room.ask('GetMonthZhaoCai', {}, 'GetMonthZhaoCai')).code;
  expect([await claim(), await claim(), amountOf(player, PropEnum.GOLD) - before]).toEqual([1, 0, 10_000]);
  // The card's last day has no next one: what it returns comes by mail.
  skipDays(28);
  // A single missed shot of 1e6 returns 5000, an amount that can be told from the earlier 10,000
  // among the mails.
  pay();
  skipDays(1);
  expect(await claim()).toBe(0);
  skipDays(1);
  const gifts = mailsOf(player).flatMap(({ getItems }) => getItems.map(({ count }) => Number(count)));
  expect(gifts.filter((count) => count === 5000)).toHaveLength(1);
});
