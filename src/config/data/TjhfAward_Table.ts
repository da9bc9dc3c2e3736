/*
 * Holds four fixed boxes with rising targets of 28, 68, 328 and 628, each with its picture and
 * four awards built by `pairs`.
 */
import type { T_TjhfAward } from '../activities';
import { pairs } from './rewards';

export const TjhfAward_Table: T_TjhfAward[] = [
  { id: 1, target: 28, res: 'box1', award: pairs([10005, 3e10], [40001, 20], [40002, 10], [40011, 10]) },
  { id: 2, target: 68, res: 'box2', award: pairs([10005, 8e10], [40002, 20], [40004, 10], [40008, 8]) },
  { id: 3, target: 328, res: 'box3', award: pairs([10005, 4.8e11], [40004, 50], [40005, 50], [40008, 30]) },
  { id: 4, target: 628, res: 'box4', award: pairs([10005, 1e12], [40004, 200], [40005, 200], [40008, 80]) },
];
