/*
 * Holds a single row whose award combines four items.
 */
import type { T_Miling_Client } from '../awards';
import { rewards } from './rewards';

export const Miling_Client_Table: T_Miling_Client[] = [
  { id: 1, award: rewards([10001, 1e7], [40001, 5], [40002, 5], [40014, 30]) },
];
