import type { T_Hsboss } from '../rooms';
import { numbered, repeat } from './rewards';

/** Sheets of scores by stake: five alike, then the multiples of the super cards. */
const scores = [
  [20, 30, 50, 100, 150, 0],
  [50, 80, 100, 200, 300, 0],
  [80, 100, 200, 260, 300, 0],
  [100, 200, 300, 400, 500, 0],
  [100, 300, 500, 600, 800, 0],
  [200, 500, 800, 1000, 1500, 0],
];

export const Hsboss_Table: T_Hsboss[] = numbered(
  scores.flatMap((fen, stake) => [
    ...repeat(5, () => ({ type: 1, fen })),
    { type: 2, fen: stake === scores.length - 1 ? [3, 4, 5, 6, 7] : [2, 3, 4, 5, 6] },
  ]),
);
