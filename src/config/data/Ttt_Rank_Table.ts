/*
 * Builds the rank rows from six brackets, each a number followed by its awards, and converts them
 * with `toBand`. The leading numbers rise from 1 to 50.
 */
import type { T_Ttt_Rank } from '../activities';
import { brackets, toBand } from './brackets';

export const Ttt_Rank_Table: T_Ttt_Rank[] = brackets(
  [1, [2040026, 10], [50008, 100], [40008, 300]],
  [2, [2040026, 8], [50008, 50], [40008, 200]],
  [3, [2040026, 5], [50008, 30], [40008, 150]],
  [10, [2040026, 2], [50008, 10], [40008, 100]],
  [20, [2040026, 1], [50008, 5], [40008, 50]],
  [50, [50008, 2], [40008, 20]],
).map(toBand);
