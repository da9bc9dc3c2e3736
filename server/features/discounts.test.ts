/*
 * Buys packs through a test server, to show that a cheaper one stays shut until enough is paid and
 * that each sells once a day.
 */
import { beforeAll, expect, test } from 'vitest';
import { skipDays } from '../days';
import { runOf } from '../events';
import { game } from '../game';
import { newGuest, testServer } from '../testServer';
import { countMoney } from '../vip';

const [FIRST, CHEAPER] = [131, 135];
const TICKETS = 10_012;
const server = testServer();
beforeAll(() => {
  const discounts = game.events.find(({ name }) => name === 'discounts');
  while (discounts && !runOf(discounts)) skipDays(1);
});

test('a cheaper shop opens with what was paid, and sells each pack once a day', async () => {
  const { client, player } = await newGuest(server.host);
  player.items[TICKETS] = { count: 100, expried: 0, lv: 0 };
  /** How often it was bought then. */
  const buy = async (shopId: number) => {
    // The purchase itself isn't awaited; the record asked for next shows whether it went through.
    client.send('QuickPay', { shopId });
    const { chargedShopIds } = await client.ask('ShopRecordReq', {}, 'ShopRecordRes');
    return chargedShopIds.find(({ id }) => id === shopId)?.count ?? 0;
  };
  // The second try meets the daily limit, and the cheaper pack isn't open yet.
  expect([await buy(FIRST), await buy(FIRST), await buy(CHEAPER)]).toEqual([1, 1, 0]);
  countMoney(player, 300);
  // Waits for the message with the new sum, passing over those sent by the earlier purchases.
  await client.next('DiscountHd', ({ hdCz }) => hdCz === 300);
  expect(await buy(CHEAPER)).toBe(1);
  const { bought } = await client.next('DiscountHd', ({ hdCz }) => hdCz === 300);
  expect(bought).toEqual([FIRST, CHEAPER]);
  expect(await buy(CHEAPER)).toBe(1);
});
