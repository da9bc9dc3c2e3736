import type { T_SLBRank } from '../activities';
import type { Pair } from '../table';
import { numbered, repeat, rewards } from './rewards';

/** How many places share a band, from the first on. */
const BANDS = [1, 1, 1, 7, 40, 50];
const SUMMON = 40011;

/** A hundred places: summon cards, and cards that raise a gun. */
export const hunters = (summons: number[], raises: Pair[]): T_SLBRank[] =>
  numbered(
    BANDS.flatMap((places, band) => repeat(places, () => ({ award: rewards([SUMMON, summons[band]], raises[band]) }))),
  );

export const RAISES: Pair[] = [
  [2040033, 50],
  [2040033, 35],
  [2040033, 30],
  [2040033, 15],
  [2040032, 5],
  [2040031, 5],
];
