/*
 * Builds the ranking rewards from ten rising place numbers, 1 to 300, each followed by one or two
 * item pairs. Each row starts from type 0.
 */
import type { T_ClimbTowerRank } from '../activities';
import { brackets, toBracket } from './brackets';

export const ClimbTowerRank_Table: T_ClimbTowerRank[] = brackets(
  [1, [40025, 1], [50008, 100]],
  [2, [40024, 80], [50008, 50]],
  [3, [40024, 50], [50008, 30]],
  [5, [40024, 30], [50008, 10]],
  [10, [40024, 20], [50008, 5]],
  [20, [40024, 10], [50004, 5]],
  [50, [50004, 3]],
  [100, [50004, 2]],
  [200, [50004, 1]],
  [300, [50001, 1]],
).map((row, place) => ({ type: 0, ...toBracket(row, place) }));
