/*
 * Buys the same month card twice over a test connection and checks that only the first purchase
 * goes through.
 */
import { expect, test } from 'vitest';
import { nowSeconds } from '../clock';
import { game } from '../game';
import { newGuest, testServer } from '../testServer';

const SUPREME = 802;
const TICKETS = 10_012;
const MONTH = 30 * 24 * 3600;
const server = testServer();

test('a month card that was paid for still runs at the next login, and meanwhile no second one is sold', async () => {
  const { client, player } = await newGuest(server.host);
  const left = (): number => Math.max(0, (game.loginOf(player).superMonthEndTime ?? 0) - nowSeconds());
  expect(left()).toBe(0);
  player.items[TICKETS] = { count: 196, expried: 0, lv: 0 };
  client.send('QuickPay', { shopId: SUPREME });
  await client.next('ChargeLogReq');
  client.send('QuickPay', { shopId: SUPREME });
  // The answer to this request is awaited so that the second purchase has been dealt with before
  // the counts are read.
  await client.ask('UpGunInfo', {}, 'UpGunInfo');
  // 196 tickets would pay for two cards at 98 each.
  expect([Math.round(left() / MONTH), player.items[TICKETS].count]).toEqual([1, 98]);
});
