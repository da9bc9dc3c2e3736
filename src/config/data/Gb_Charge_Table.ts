/*
 * Charge tiers in rising order, each turned into a row that awards STAR in its own amount: charge
 * 30 gives award [STAR, 3].
 */
import type { T_Gb_Charge } from '../activities';
import { STAR } from './descents';
import { numbered } from './rewards';

const tiers: [charge: number, stars: number][] = [
  [30, 3],
  [128, 15],
  [328, 40],
  [648, 80],
  [1000, 150],
  [2000, 300],
  [5000, 850],
];

export const Gb_Charge_Table: T_Gb_Charge[] = numbered(
  tiers.map(([charge, stars]) => ({ charge, award: [STAR, stars] })),
);
