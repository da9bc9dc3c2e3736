/*
 * Eleven rewards: five rows, five columns, then the chest; `awardc` and `awardp` differ in item
 * but not in amount.
 */
import type { T_Bs_Bingoa } from '../activities';
import type { Pair } from '../table';
import { numbered } from './rewards';

/** What each line brings, and each column again. */
const AMOUNTS = [5.2e10, 1.04e11, 2.08e11, 4.16e11, 8.32e11];
const CHEST: Pair = [40025, 1];

/**
 * Order tells the lines apart, so the chest must stay last.
 */
export const Bs_Bingoa_Table: T_Bs_Bingoa[] = numbered([
  ...[...AMOUNTS, ...AMOUNTS].map(
    (amount): Omit<T_Bs_Bingoa, 'id'> => ({
      awardc: [10001, amount],
      awardp: [10005, amount],
    }),
  ),
  { awardc: CHEST, awardp: CHEST },
]);
