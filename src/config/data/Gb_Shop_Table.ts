import type { T_Gb_Shop } from '../activities';
import { twins } from './packs';

/** A free pack of the panel's own stands before them. */
export const Gb_Shop_Table: T_Gb_Shop[] = twins(294, 150, [1, 1, 0, 0]);
