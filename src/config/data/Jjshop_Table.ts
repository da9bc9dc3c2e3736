/*
 * Adds a discount label to each pack by position, so labels follow pack order.
 */
import type { T_Jjshop } from '../activities';
import { twins } from './packs';

const DISCOUNTS = ['3.1折', '2.9折', '2.7折', '2.5折', '2折'];

export const Jjshop_Table: T_Jjshop[] = twins(332, 106, [1, 1, 1, 1, 1]).map((pack, place) => ({
  ...pack,
  zk: DISCOUNTS[place],
}));
