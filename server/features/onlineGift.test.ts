/*
 * Plays the daily card gift through with a clock moved by hand: first claims that come too early
 * or twice, then fourteen full days of two stages each.
 */
import { beforeAll, expect, test } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { dayNumber, now, skip, startOf } from '../clock';
import { skipDays } from '../days';
import { amountOf } from '../player';
import { newGuest, testServer } from '../testServer';

const server = testServer();
beforeAll(() => {
  // The waits of a day have to end before midnight.
  skip(startOf(dayNumber() + 1) * 1000 - now());
});

test('a chosen card pays once, after its wait; seven full days in a row bring wings, once', async () => {
  const { client, player } = await newGuest(server.host);
  const ask = (type: number, index = 0) => client.ask('GetTomorrowReq', { type, index }, 'GetTomorrowRes');
  // Opens the cards, chooses the one at index 1, skips its wait, given in minutes, and claims it.
  const stage = async () => {
    await ask(1);
    const { item } = await ask(2, 1);
    skip(item[1].getCd * 60_000);
    return ask(3, 1);
  };
  await ask(1);
  await ask(2, 1);
  const before = amountOf(player, PropEnum.RAGE);
  expect((await ask(3, 1)).getItem).toEqual([]);
  // Choosing another card changes nothing: the one at index 1 still waits (2), and its neighbours
  // are passed over (4).
  expect((await ask(2, 2)).item.map(({ showType }) => showType)).toEqual([4, 2, 4]);
  skip(7 * 60_000);
  const { getItem, isEnd } = await ask(3, 1);
  expect([amountOf(player, PropEnum.RAGE) - before, isEnd]).toEqual([Number(getItem[0].count), 0]);
  expect((await ask(3, 1)).getItem).toEqual([]);
  expect((await stage()).isEnd).toBe(1);
  expect((await ask(1)).isEnd).toBe(-1);
  for (let day = 2; day <= 14; day++) {
    // Checked before the day's own stages, so the wings won on day 7 first show on day 8.
    expect(amountOf(player, 80001)).toBe(Number(day > 7));
    skipDays(1);
    await stage();
    await stage();
  }
  // Day 14 completes a second row of seven, yet the wings stay single.
  expect(amountOf(player, 80001)).toBe(1);
});
