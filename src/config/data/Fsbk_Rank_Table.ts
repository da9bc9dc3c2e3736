/*
 * Lists rank prizes as rows that open with a rank, kept in rising order from 1 to 100, followed by
 * [item, count] pairs. `brackets` and `toBand` turn them into table rows.
 */
import type { T_Fsbk_Rank } from '../activities';
import { brackets, toBand } from './brackets';

export const Fsbk_Rank_Table: T_Fsbk_Rank[] = brackets(
  [1, [40025, 1], [40027, 100], [50008, 50]],
  [2, [40024, 80], [40027, 80], [50008, 40]],
  [3, [40024, 50], [40027, 50], [50008, 25]],
  [10, [40027, 50], [50008, 5]],
  [20, [40027, 20], [10005, 3e11]],
  [50, [40027, 10], [10005, 1e11]],
  [100, [50004, 1], [10005, 5e10]],
).map(toBand);
