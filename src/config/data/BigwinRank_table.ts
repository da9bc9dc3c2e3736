/*
 * Seven brackets of one board, where the first number is the last place covered: 5 stands for
 * "4-5".
 */
import type { T_BigWinRank } from '../awards';
import { type Bracket, toBracket } from './brackets';

/** The total-win board, in exchange points. */
const brackets: Bracket[] = [
  [1, '1', [60033, 20000]],
  [2, '2', [60033, 18000]],
  [3, '3', [60033, 15000]],
  [5, '4-5', [60033, 12000]],
  [10, '6-10', [60033, 9000]],
  [20, '11-20', [60033, 7000]],
  [50, '21-50', [60033, 5000]],
];

/**
 * There is a single board here, so its rows share type 0.
 */
export const BigwinRank_table: T_BigWinRank[] = brackets.map((bracket, place) => ({
  ...toBracket(bracket, place),
  type: 0,
}));
