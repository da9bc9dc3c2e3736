/*
 * Flattens a five by five board row by row into 25 targets; the second row's 10 comes seventh.
 */
import type { T_Bs_Bingo } from '../activities';
import { numbered } from './rewards';

const board = [
  [3, 1, 1, 1, 1],
  [1, 10, 1, 2, 1],
  [1, 1, 20, 2, 3],
  [1, 2, 2, 40, 3],
  [1, 1, 3, 3, 80],
];

export const Bs_Bingo_Table: T_Bs_Bingo[] = numbered(board.flat().map((target) => ({ target })));
