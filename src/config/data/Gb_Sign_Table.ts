/*
 * Hands `signDays` the STAR item and two lists of equal length, fourteen numbers each.
 */
import type { T_Gb_Sign } from '../activities';
import { STAR } from './descents';
import { signDays } from './signDays';

export const Gb_Sign_Table: T_Gb_Sign[] = signDays(
  STAR,
  [1, 1, 1, 1, 1, 1, 1, 2, 2, 2, 2, 2, 2, 5],
  [10, 10, 20, 20, 30, 30, 40, 40, 50, 50, 70, 100, 150, 250],
);
