import type { T_GS } from '../activities';
import { numbered } from './rewards';

/** Multiples of the nine floors, by stake. */
const floors = [
  ...[3, 5, 8, 10, 15, 20].map((rate) => [rate, rate, rate, rate]),
  [26, 27, 28, 29],
  [36, 37, 38, 39],
  [66, 77, 88, 99],
];
/** What a stake costs and is worth, and its four jackpots. */
const stakes: [cost: number, base: number, ...superA: number[]][] = [
  [100, 6e6, 1.5e8, 5e8, 1.5e9, 5e9],
  [200, 1.25e7, 3e8, 1e9, 3.5e9, 1e10],
  [400, 2.5e7, 6e8, 2e9, 7.5e9, 2e10],
  [800, 5e7, 1.2e9, 5e9, 1.5e10, 4e10],
];

export const Gs_Table: T_GS[] = numbered<Omit<T_GS, 'id'>>([
  ...floors.map((rate) => ({ type: 1, rate, cost: 0, base: 0, superA: [] })),
  ...stakes.map(([cost, base, ...superA]) => ({ type: 2, rate: 0 as const, cost, base, superA })),
]);
