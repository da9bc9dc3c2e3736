/*
 * Checks the coin arithmetic both ways: beforeSuits divides a prize back to what it was, and
 * raised lifts it for a breakthrough, also for sums so large that an inexact factor would show.
 */
import { expect, it } from 'vitest';
import { Dictionary } from '../../../core/util/Dictionary';
import { beforeSuits } from './suits';
import { raised } from './TupoSkill';

it.each<[coins: number, suits: [kind: number, power: number][], before: number]>([
  [500, [], 500],
  [2000, [[1, 7]], 1000],
  [3000, [[3, 1.5]], 2000],
  [
    5000,
    [
      [4, 1],
      [5, 2.5],
    ],
    1000,
  ],
  // 1.1 is a little more than it says.
  [1.1e9, [[3, 1.1]], 1e9],
])('counts %i coins that suits %j have multiplied from %i', (coins, suits, before) => {
  const killList = new Dictionary<number, number>();
  for (const [kind, power] of suits) killList.add(kind, power);
  expect(beforeSuits(coins, killList)).toBe(before);
});

// 4.5e13 is multiplied by 11 and then divided by 10, which stays whole; 7 at 1.5 makes 10.5 and is
// rounded up to 11.
it.each([
  [4.5e13, 1.1, false, 4.95e13],
  [9e13, 1.1, true, 9.45e13],
  [7, 1.5, false, 11],
])('a breakthrough raises %i coins by %f (doubled: %s) to %i', (coins, add, isDouble, to) => {
  expect(raised({ isTu: true, isDouble, coins, add })).toBe(to);
});
