import type { T_Ft_Shop } from '../activities';
import { numbered } from './rewards';

/** A free pack of the panel's own stands before them. */
export const Ft_Shop_Table: T_Ft_Shop[] = numbered(
  [1, 1, 1, 1, 1, 0].map((times, place) => ({ shopid: 320 + place, times })),
);
