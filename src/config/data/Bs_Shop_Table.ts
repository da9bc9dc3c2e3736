import type { T_Bs_Shop } from '../activities';
import { twins } from './packs';

/** A free pack of the panel's own stands before them. */
export const Bs_Shop_Table: T_Bs_Shop[] = twins(314, 156, [1, 1, 1, 999, 999]);
