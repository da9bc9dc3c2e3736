/*
 * Sets the award of five rooms by roomid; 5 and 6 have the same pair of items.
 */
import type { T_MaxAward } from '../rooms';
import { numbered, pairs } from './rewards';

export const MaxAward_Table: T_MaxAward[] = numbered([
  { roomid: 3, award: pairs([50001, 10]) },
  { roomid: 4, award: pairs([10005, 1e12]) },
  { roomid: 5, award: pairs([50004, 20], [30002, 1e7]) },
  { roomid: 6, award: pairs([50004, 20], [30002, 1e7]) },
  { roomid: 3000, award: pairs([50003, 5]) },
]);
