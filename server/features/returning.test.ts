/*
 * Leads one guest through a whole welcome on a test server: signing days, taking levels on both
 * tracks, buying the pass and the packs. The steps build on each other and must keep their order,
 * for the first signed day brings the experience for level 1, and each sum is compared with the
 * coins held at the start.
 */
import { expect, test } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { dayNumber } from '../clock';
import { skipDays } from '../days';
import { Deed, happened } from '../news';
import { amountOf, give } from '../player';
import { newGuest, testServer } from '../testServer';

const server = testServer();

test('who was away signs each day once, and takes each level of his pass once', async () => {
  const { client, player } = await newGuest(server.host);
  // Seven days is the smallest gap that starts a welcome, and the log-in news reads this note, so
  // it has to be set first.
  player.notes.lastDay = dayNumber() - 7;
  happened(player, Deed.LOG_IN);
  const coins = (): number => amountOf(player, PropEnum.GOLD);
  const start = coins();
  expect((await client.ask('HGHDReq', { type: 1, cmd: 1 }, 'HGSignResult')).state).toBe(3);
  await client.ask('HGHDReq', { type: 1, cmd: 1 }, 'CommonErr');
  await client.ask('HGHDReq', { type: 1, cmd: 2 }, 'CommonErr');
  expect(coins() - start).toBe(2e11);

  // The first day has brought the first level.
  const ask = (type: number, typeId: number) => client.ask('HGPassGetAward', { type, typeId }, 'HGPassGetAward');
  const claim = async (type: number, typeId: number) => (await ask(type, typeId)).state;
  expect([await claim(1, 1), await claim(1, 1), await claim(2, 1), await claim(4, 0)]).toEqual([0, 1, 1, 1]);
  expect(coins() - start).toBe(2e11 + 1e9);

  give(player, PropEnum.TICKET, 200);
  const buy = async (shopId: number, num = 1) =>
    (await client.ask('FakeItemChargeReq', { chargedRmb: shopId, num }, 'FakeItemChargeRes')).state;
  expect([await buy(181), await buy(181)]).toEqual([1, 3]);
  // Paid level 1 is still waiting, so asking for level 2 is answered with 2 and takes nothing.
  expect(await claim(2, 2)).toBe(2);
  expect(await ask(4, 0)).toMatchObject({ state: 0, typeId: 1, endId: 1 });
  expect(await claim(4, 0)).toBe(1);
  expect(coins() - start).toBe(2e11 + 1e9 + 1e11);

  // His packs are for the whole welcome, not for a day.
  expect(await buy(147, 3)).toBe(1);
  skipDays(1);
  expect(await buy(147)).toBe(3);
});
