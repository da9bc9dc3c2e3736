import type { T_Year_Shop } from '../activities';
import { byDress } from './festival';
import { numbered } from './rewards';

/** A free pack of the panel's own stands before them. */
export const YearShop_Table: T_Year_Shop[] = numbered(
  [3, 3, 3, 5, 5, 10, 99].map((times, place) => ({
    ...byDress('shopid', ({ firstPack }) => firstPack + place),
    times,
  })),
);
