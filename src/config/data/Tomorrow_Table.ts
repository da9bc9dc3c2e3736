import type { T_Tomorrow } from '../welfare';
import { numbered } from './rewards';

const gifts: [type: number, time: number, coins: number][] = [
  [1, 3, 1e9],
  [1, 7, 3e9],
  [1, 15, 5e9],
  [2, 2, 1e9],
  [2, 3, 2e9],
  [2, 7, 5e9],
];

export const Tomorrow_Table: T_Tomorrow[] = numbered(
  gifts.map(([type, time, coins]) => ({ type, time, award: [[10001, coins]] })),
);
