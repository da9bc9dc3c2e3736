/*
 * Lists the ranking rewards from the best bracket down, in ENERGY as far as place 50 and in COINS
 * after that.
 */
import type { T_LJL_Rank } from '../awards';
import { type Bracket, toBracket } from './brackets';

/**
 * The change of item falls between '26-50' and '51-100', whose rank values are 30 and 40.
 */
const COINS = 10001;
const ENERGY = 10005;

/** Only `desc` tells the places: further down, `rank` says something else. */
const brackets: Bracket[] = [
  [1, '1', [ENERGY, 1e13]],
  [2, '2', [ENERGY, 6e12]],
  [3, '3', [ENERGY, 4e12]],
  [6, '4-6', [ENERGY, 3e12]],
  [10, '7-10', [ENERGY, 2.5e12]],
  [15, '11-15', [ENERGY, 2e12]],
  [20, '16-25', [ENERGY, 1.5e12]],
  [30, '26-50', [ENERGY, 1e12]],
  [40, '51-100', [COINS, 2e12]],
  [50, '101-200', [COINS, 1.5e12]],
  [60, '201-300', [COINS, 1e12]],
  [80, '301-400', [COINS, 6e11]],
  [100, '401-500', [COINS, 3e11]],
];

export const Ljl_Rank_Table: T_LJL_Rank[] = brackets.map(toBracket);
