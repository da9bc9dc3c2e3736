/*
 * Turns ten prizes into numbered rows of type 1. An item may repeat with other counts, as 10001
 * does with 1e10, 5e9 and 2e9.
 */
import type { T_Wheel } from '../offers';
import { numbered } from './rewards';

const prizes: [itemId: number, count: number][] = [
  [50004, 1],
  [10001, 1e10],
  [40004, 10],
  [50001, 1],
  [40005, 10],
  [10001, 5e9],
  [50002, 1],
  [40011, 5],
  [10001, 2e9],
  [50003, 1],
];

export const Wheel_Table: T_Wheel[] = numbered(prizes.map(([itemId, count]) => ({ itemId, type: 1, count })));
