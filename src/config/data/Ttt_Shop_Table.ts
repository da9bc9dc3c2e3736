/*
 * Wraps three shop ids into numbered rows, each with `times` set to 1.
 */
import type { T_Ttt_Shop } from '../activities';
import { numbered } from './rewards';

export const Ttt_Shop_Table: T_Ttt_Shop[] = numbered([350, 351, 352].map((shopid) => ({ shopid, times: 1 })));
