/*
 * Builds its rows like the first boss board, but from lower amounts, 350 down to 25.
 */
import type { T_SLBRank } from '../activities';
import { hunters, RAISES } from './hunters';

export const SLBBoss2Rank_Table: T_SLBRank[] = hunters([350, 240, 150, 100, 50, 25], RAISES);
