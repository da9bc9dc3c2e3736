import type { T_LuckyXhbz } from '../rooms';
import type { Pair } from '../table';
import { numbered, pairs } from './rewards';

/** Points that each of the five levels needs. */
const LEVELS = [5e9, 2e10, 1e11, 5e11, 2.5e12];

/** The large wheel: a prize for each level. */
const prizes: Pair[][] = [
  pairs([40001, 1], [10001, 3e9], [40011, 2], [50002, 1], [10001, 3e10]),
  pairs([40002, 1], [40004, 2], [40004, 3], [40004, 4], [40011, 4]),
  pairs([40004, 1], [40005, 2], [40005, 3], [10001, 8e9], [40005, 5]),
  pairs([10001, 5e8], [50003, 1], [10001, 3e9], [40005, 4], [10001, 2e10]),
  pairs([40005, 1], [40001, 3], [40002, 3], [10001, 5e9], [40004, 5]),
  pairs([10001, 2e8], [40002, 3], [50002, 1], [40011, 3], [50002, 2]),
];
/** The small wheel: what multiplies the prize. Ten opens the treasure box instead. */
const multiples = [
  [10, 10, 10, 10, 10],
  [3, 3, 3, 3, 3],
  [5, 5, 5, 5, 10],
  [6, 6, 10, 10, 4],
  [4, 4, 4, 4, 10],
  [2, 2, 2, 2, 2],
];
/** Where the jackpot's counter starts: at a level's fourth amount, and by how much it may start higher. */
const starts = LEVELS.map((points) => [points / 20, points / 4, points / 2, points]);
const spread = LEVELS.map((points) => [points / 500, points / 100, points / 100, points / 50]);

export const LuckyXhbz_Table: T_LuckyXhbz[] = numbered([
  ...prizes.map((award) => ({ type: 1, rate: [], award, bg: 0 })),
  ...multiples.map((rate) => ({ type: 2, rate, award: [], bg: 0 })),
  { type: 3, rate: [], award: [LEVELS], bg: 0 },
  { type: 4, rate: [], award: starts, bg: 0 },
  { type: 5, rate: [], award: spread, bg: 0 },
]);
