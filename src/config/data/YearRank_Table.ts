/*
 * Turns ranking brackets into rows that carry an award for every dress. A bracket starts one place
 * after the row before it, so ranks must rise: 10 after 5 reads "6-10".
 */
import type { T_Year_Rank } from '../activities';
import type { Pair } from '../table';
import { brackets } from './brackets';
import { byDress } from './festival';
import { toReward } from './rewards';

/** The first place wins the dress's weapon besides. */
const places = brackets(
  [1, [50008, 100]],
  [2, [40024, 10], [50008, 75]],
  [3, [40024, 10], [50008, 50]],
  [5, [40024, 8], [50008, 25]],
  [10, [40024, 5], [50008, 15]],
  [15, [40024, 3], [50008, 10]],
  [20, [40024, 2], [50008, 5]],
  [25, [50008, 3]],
  [30, [50008, 2]],
  [50, [50008, 1]],
);

export const YearRank_Table: T_Year_Rank[] = places.map(([rank, desc, ...award], place) => ({
  id: place + 1,
  type: 0,
  rank,
  desc,
  ...byDress('award', ({ weapon }) => {
    // Position 0 is the first bracket, and it alone gets the weapon, put ahead of the shared
    // award.
    const first: Pair[] = place ? [] : [[weapon, 1]];
    return [...first, ...award].map(toReward);
  }),
}));
