/*
 * The type 1 rows carry coins, while the type 2 row has coins 0 and a target list.
 */
import type { T_GiftSignCon } from '../welfare';

export const GiftSignContinue_Table: T_GiftSignCon[] = [
  { id: 1, type: 1, coins: 3e10, target: [] },
  { id: 2, type: 1, coins: 5e10, target: [] },
  { id: 3, type: 1, coins: 1e11, target: [] },
  { id: 4, type: 2, coins: 0, target: [3] },
];
