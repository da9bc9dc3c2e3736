/*
 * Builds the rank rows by handing six amounts and the shared `RAISES` to `hunters`.
 */
import type { T_SLBRank } from '../activities';
import { hunters, RAISES } from './hunters';

export const SLBBoss1Rank_Table: T_SLBRank[] = hunters([400, 280, 180, 120, 60, 30], RAISES);
