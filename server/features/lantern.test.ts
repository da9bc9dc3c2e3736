/*
 * Follows one player through the first three days after an order has lit the lanterns: one is
 * opened, one is left hanging and on the third day there is none.
 */
import { expect, test } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { skipDays } from '../days';
import { carryOut } from '../orders';
import { amountOf } from '../player';
import { newGuest, testServer } from '../testServer';

const server = testServer();

test('a lantern pays once on its own day, and the days begin with the order', async () => {
  const { client, player } = await newGuest(server.host);
  const ask = () => client.ask('YearSignInfoReq', {}, 'YearSignInfoRes');
  expect(await ask()).toMatchObject({ signTimes: [], isCanSign: false });
  carryOut(`灯笼 ${player.id}`);
  expect((await ask()).isCanSign).toBe(true);
  const { items } = await client.ask('YearSignReq', {}, 'YearSignRes');
  // A new player holds none of this item, so the whole amount must come from the lantern.
  expect(amountOf(player, PropEnum.FISH_TICKIT)).toBe(Number(items[0].count));
  // The second try on the same day is refused and must leave just one signed day behind.
  await client.ask('YearSignReq', {}, 'CommonErr');
  expect(await ask()).toMatchObject({ signTimes: [expect.any(Number)], isCanSign: false });
  skipDays(1);
  expect((await ask()).isCanSign).toBe(true);
  // No lantern hangs for the third day.
  skipDays(1);
  expect((await ask()).isCanSign).toBe(false);
});
