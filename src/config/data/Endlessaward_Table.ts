import type { T_Endlessaward } from '../activities';
import type { Pair } from '../table';
import { numbered } from './rewards';

/** A season has three chests, the last one nine times as many. */
const seasons = [27, 28, 29, 30, 31, 32, 33, ...Array<number>(9).fill(34)];
const WEAPONS = [91001, 91002, 91003, 91004];

export const Endlessaward_Table: T_Endlessaward[] = numbered(
  seasons.flatMap((season, set) => {
    const chests: [target: number, award: Pair][] = [
      [20, [50001, 1]],
      [50, [50004, 1]],
      [100, [WEAPONS[set % WEAPONS.length], 1]],
    ];
    return chests.map(([target, award]) => ({ award, target, season }));
  }),
);
