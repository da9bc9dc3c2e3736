/*
 * Lists seven packs with their limits; shopid runs from 241 to 247.
 */
import type { T_ZSBK_Shop } from '../activities';
export const ZSBK_Shop_Table: T_ZSBK_Shop[] = [3, 3, 3, 3, 5, 5, 99].map((times, place) => ({
  id: place + 1,
  shopid: 241 + place,
  times,
}));
