/*
 * Five rewards of one item each, with their ids written out by hand.
 */
import type { T_BindActivity } from '../awards';

export const BindActivity_Table: T_BindActivity[] = [
  { id: 1, itemId: 50003, count: 3 },
  { id: 2, itemId: 40014, count: 10 },
  { id: 3, itemId: 10001, count: 2e9 },
  { id: 4, itemId: 40011, count: 5 },
  { id: 5, itemId: 40009, count: 1 },
];
