/*
 * Offers three bosses at rising cost; the dearest one has times 0.
 */
import type { T_Call_Super } from '../fish';

export const Call_Super_Table: T_Call_Super[] = [
  { id: 1, bossid: 225, cost: 5, shopid: 353, times: 1 },
  { id: 2, bossid: 233, cost: 10, shopid: 354, times: 1 },
  { id: 3, bossid: 231, cost: 25, shopid: 355, times: 0 },
];
