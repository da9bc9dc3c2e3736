/*
 * Hands `signDays` the WINE item with fourteen entries of 1 and EVER_DEARER.
 */
import type { T_Ft_Sign } from '../activities';
import { EVER_DEARER, signDays } from './signDays';

const WINE = 60067;

export const Ft_Sign_Table: T_Ft_Sign[] = signDays(WINE, Array(14).fill(1), EVER_DEARER);
