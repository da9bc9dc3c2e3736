import type { T_RewardCJ } from '../activities';
import { numbered } from './rewards';

const BOUNTY = 60045;
const STEPS = [10, 20, 40, 80, 200];
/** Tokens of each step, by kind of bounty. */
const TOKENS = [50, 60, 80, 120, 150];

export const Rewardcj_Table: T_RewardCJ[] = numbered(
  TOKENS.flatMap((count, kind) => STEPS.map((times) => ({ type: kind + 1, times, award: { itemId: BOUNTY, count } }))),
);
