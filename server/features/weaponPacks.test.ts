/*
 * Plays a new guest through two full sets of packs, one claimed by request and one left for the
 * next day, and counts the pieces after each.
 */
import { expect, test } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { skipDays } from '../days';
import { amountOf, give, type PlayerData } from '../player';
import { newGuest, testServer } from '../testServer';

const server = testServer();
/**
 * Sums all four kinds, because the current week decides which weapon's pieces come.
 */
const pieces = (player: PlayerData): number =>
  [95001, 95002, 95003, 95004].reduce((sum, id) => sum + amountOf(player, id), 0);

test('three packs of a size bring its pieces once: by hand, or with the next day', async () => {
  const { client, player } = await newGuest(server.host);
  give(player, PropEnum.TICKET, 1000);
  const buy = async () =>
    (await client.ask('FakeItemChargeReq', { chargedRmb: 220, num: 1 }, 'FakeItemChargeRes')).state;
  const tiers = async () => (await client.ask('GBGiftReq', { type: 2 }, 'GBGiftRes')).list;
  const [{ itemId: shopid }] = await tiers();
  for (let i = 0; i < 3; i++) expect(await buy()).toBe(1);
  expect(await buy()).not.toBe(1);
  await client.ask('GBGiftReq', { type: 3, shopid }, 'GBGiftRes');
  // The first claim set the progress back to 0, so this one must be refused without a `GBGiftRes`.
  client.send('GBGiftReq', { type: 3, shopid });
  expect(await client.hears('GBGiftRes')).toBe(false);
  expect(pieces(player)).toBe(10);
  skipDays(1);
  for (let i = 0; i < 3; i++) expect(await buy()).toBe(1);
  skipDays(1);
  // Asking for the tiers on the new day hands over the full set, so the pieces are counted after
  // it.
  expect((await tiers())[0].expried).toBe(0);
  expect(pieces(player)).toBe(20);
});
