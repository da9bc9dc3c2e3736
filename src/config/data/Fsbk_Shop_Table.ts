import type { T_Fsbk_Shop } from '../activities';
import { twins } from './packs';

/** The first one is free once a day. */
export const Fsbk_Shop_Table: T_Fsbk_Shop[] = twins(326, 106, [1, 1, 1, 1, 1, 0]);
