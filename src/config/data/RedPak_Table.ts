import type { T_RedPak } from '../offers';
import { numbered } from './rewards';

/** Levels with the five amounts of a draw and what must be shot for each packet. */
const levels: [giveArr: string, ...costs: number[]][] = [
  ['0.5_0.6_0.7_0.8_1', 2e7, 1.5e8, 5e8, 9e8, 3e9],
  ['0.5_1_1.3_1.5_2', 5.4e9, 8.4e9, 1.2e10, 1.62e10, 2.1e10],
  ['0.5_1_1.5_2_3', 2.1e10, 2.1e10, 2.1e10, 2.1e10, 2.1e10],
  ['1_1.5_2_2.5_4', 2.4e10, 2.7e10, 3.3e10, 2.7e10, 6e10, 8.1e10],
  ['1.5_2_2.5_3_5', 1.2e11, 1.35e11, 1.5e11, 1.62e11, 2.1e11, 1.92e11, 2.16e11, 2.4e11, 3.36e11],
  ['2_3_3.5_4_6', 5.4e11, 6e11, 9e11, 1.2e12, 1.5e12, 1.8e12, 2.1e12, 2.4e12, 2.7e12, 2.7e12],
];

export const RedPak_Table: T_RedPak[] = numbered(
  levels.flatMap(([giveArr, ...costs], level) => costs.map((cost) => ({ roomId: level + 1, num: 1, cost, giveArr }))),
);
