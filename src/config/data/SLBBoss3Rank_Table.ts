/*
 * Uses the lowest amounts of the three boss boards, 300 down to 20, with the same `RAISES`.
 */
import type { T_SLBRank } from '../activities';
import { hunters, RAISES } from './hunters';

export const SLBBoss3Rank_Table: T_SLBRank[] = hunters([300, 200, 120, 80, 40, 20], RAISES);
