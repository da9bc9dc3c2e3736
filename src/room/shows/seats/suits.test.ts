import { expect, it } from 'vitest';
import { Dictionary } from '../../../core/util/Dictionary';
import { beforeSuits } from './suits';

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
])('counts %i coins that suits %j have multiplied from %i', (coins, suits, before) => {
  const killList = new Dictionary<number, number>();
  for (const [kind, power] of suits) killList.add(kind, power);
  expect(beforeSuits(coins, killList)).toBe(before);
});
