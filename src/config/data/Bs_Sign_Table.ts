/*
 * Turns fourteen crystal counts, 24 in all, into the sign-in rows.
 */
import type { T_Bs_Sign } from '../activities';
import { CRYSTAL } from './hunts';
import { EVER_DEARER, signDays } from './signDays';

export const Bs_Sign_Table: T_Bs_Sign[] = signDays(CRYSTAL, [1, 1, 1, 1, 1, 1, 1, 2, 2, 2, 2, 2, 2, 5], EVER_DEARER);
