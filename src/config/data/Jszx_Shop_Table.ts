/*
 * Attaches to each pack the items that can be chosen with it. Packs and choices are matched by
 * position, so adding or moving one means doing the same to the other.
 */
import type { T_Jszx_Shop } from '../activities';
import { twins } from './packs';

/** What the buyer picks one of, pack by pack. */
const choices = [
  [91005, 91006, 91007, 91008],
  [91001, 91002, 91003, 91004],
  [20060, 20075, 20076, 20077, 20074, 20079, 20068, 20072, 20071, 20066, 20064, 20059],
  [80004, 80018, 80021, 80022, 80017, 80023, 80010, 80015, 80013, 80008, 80006],
];

export const Jszx_Shop_Table: T_Jszx_Shop[] = twins(337, 147, [1, 1, 1, 1]).map((pack, place) => ({
  ...pack,
  exaward: choices[place],
}));
