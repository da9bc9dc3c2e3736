/*
 * Ten rewards of item 10001, falling from 1e12 at rank 1 to 1e10 at rank 2000; the bare rank
 * serves as text.
 */
import type { T_ACDuanwuRank } from '../activities';
import { numbered } from './rewards';

const places: [rank: number, coins: number][] = [
  [1, 1e12],
  [2, 8e11],
  [3, 5e11],
  [10, 2e11],
  [20, 1e11],
  [50, 8e10],
  [100, 5e10],
  [500, 3e10],
  [1000, 2e10],
  [2000, 1e10],
];

export const ACDuanwurank_Table: T_ACDuanwuRank[] = numbered(
  places.map(([rank, count]) => ({ rank, award: { itemId: 10001, count }, desc: `${rank}` })),
);
