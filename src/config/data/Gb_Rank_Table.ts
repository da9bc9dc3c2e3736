/*
 * Repeats the same seven brackets for each season in `descents`, filling in that season's weapon
 * and piece. The id from `toBand` is dropped because the seasons are joined into one list, which
 * `numbered` then numbers as a whole.
 */
import type { T_Gb_Rank } from '../activities';
import { brackets, toBand } from './brackets';
import { descents } from './descents';
import { numbered } from './rewards';

export const Gb_Rank_Table: T_Gb_Rank[] = numbered(
  descents.flatMap(({ season, weapon, piece }) =>
    brackets(
      [1, [weapon, 1], [40025, 1], [50008, 100]],
      [2, [weapon, 1], [40024, 10], [50008, 75]],
      [3, [piece, 80], [40024, 8], [50008, 50]],
      [10, [piece, 50], [40024, 5], [50008, 25]],
      [20, [piece, 20], [40004, 100], [50008, 10]],
      [50, [piece, 10], [40004, 50], [50008, 5]],
      [100, [50004, 1], [40004, 20]],
    )
      .map(toBand)
      .map(({ id, ...band }) => ({ ...band, season })),
  ),
);
