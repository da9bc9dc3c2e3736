/*
 * Holds two fixed rows, each tying a target value to three awards built by `rewards`.
 */
import type { T_RewardActive } from '../activities';
import { rewards } from './rewards';

export const RewardActive_Table: T_RewardActive[] = [
  { id: 1, targetValue: 100, type: 1, award: rewards([10001, 3e9], [40004, 10], [50003, 3]) },
  { id: 2, targetValue: 300, type: 2, award: rewards([10001, 1e10], [40005, 10], [50002, 1]) },
];
