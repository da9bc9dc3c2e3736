/*
 * Takes a new guest through one missed day, its late signing and the bought track, and checks the
 * coins gained, the day states and the paid mark after each request.
 */
import { expect, test } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { skipDays } from '../days';
import { beginNow } from '../events';
import { game } from '../game';
import { amountOf, give } from '../player';
import { newGuest, testServer } from '../testServer';

const server = testServer();

test('missed days cost forge stones; the bought track pays each day reached once', async () => {
  beginNow(game.events.find(({ name }) => name === 'trackSign')!);
  const { client, player } = await newGuest(server.host);
  const coins = async (ask: () => Promise<{ list: number[]; zlId: number }>) => {
    // The balance is read around the request, so each expected triple starts with the gold that
    // this one request brought.
    const before = amountOf(player, PropEnum.GOLD);
    const { list, zlId } = await ask();
    return [amountOf(player, PropEnum.GOLD) - before, list, zlId];
  };
  const sign = (id: number) => coins(() => client.ask('ActZqhlSignReq', { id }, 'ActZqhlInfoRes'));
  const claim = () => coins(() => client.ask('ActZqhlAwardReq', {}, 'ActZqhlInfoRes'));
  skipDays(1);
  // Without 20 forge stones day 1 stays at -1, missed, and pays nothing.
  expect(await sign(1)).toEqual([0, [-1, 0], 0]);
  const stones = amountOf(player, PropEnum.FORGE_STONE);
  give(player, PropEnum.FORGE_STONE, 20);
  expect(await sign(1)).toEqual([2e9, [1, 0], 0]);
  expect(amountOf(player, PropEnum.FORGE_STONE)).toBe(stones);
  expect(await claim()).toEqual([0, [1, 0], 0]);
  game.offers.get(292)!.hands!(player);
  // Two days are reached, so the purchase pays both at once and the mark goes from 0 to 2.
  expect(await claim()).toEqual([4.5e10, [1, 0], 2]);
  expect(await claim()).toEqual([0, [1, 0], 2]);
});
