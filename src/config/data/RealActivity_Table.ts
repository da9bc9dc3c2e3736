/*
 * Lists four fixed rows, each pairing an item id with a count.
 */
import type { T_RealActivity } from '../offers';

export const RealActivity_Table: T_RealActivity[] = [
  { id: 1, itemId: 50003, count: 1 },
  { id: 2, itemId: 10001, count: 1e9 },
  { id: 3, itemId: 40002, count: 10 },
  { id: 4, itemId: 40001, count: 10 },
];
