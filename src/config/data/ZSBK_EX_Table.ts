/*
 * Turns compact tuples into exchange rows, naming the fields by their place in the tuple.
 */
import type { T_ZSBK_Ex } from '../activities';
import type { Pair } from '../table';
import { numbered } from './rewards';

/**
 * The sort is not the order of the list: after 1 and 2, goods with bg 2 take the odd numbers and
 * those with bg 1 the even ones, so they alternate.
 */
const goods: [price: number, award: Pair, times: number, sort: number, bg: number][] = [
  [12000, [91001, 1], 1, 1, 0],
  [12000, [91004, 1], 1, 2, 0],
  [2000, [40024, 10], 5, 4, 1],
  [6000, [20060, 1], 1, 6, 1],
  [6000, [80004, 1], 1, 8, 1],
  [600, [40022, 1], 5, 10, 1],
  [600, [40023, 1], 5, 12, 1],
  [500, [40008, 10], 10, 14, 1],
  [2000, [10005, 1e11], 5, 3, 2],
  [1000, [10005, 5e10], 10, 5, 2],
  [200, [10005, 1e10], 20, 7, 2],
  [100, [40004, 10], 9999, 9, 2],
  [100, [40005, 10], 9999, 11, 2],
  [80, [40002, 10], 9999, 13, 2],
  [30, [10005, 1e9], 9999, 15, 2],
];

export const ZSBK_EX_Table: T_ZSBK_Ex[] = numbered(
  goods.map(([price, award, times, sort, bg]) => ({ price, award, times, sort, bg })),
);
