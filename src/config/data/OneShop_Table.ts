/*
 * Derives three offers from their coin_max; the second gets 311 and 476.
 */
import type { T_OneShop } from '../offers';

export const OneShop_Table: T_OneShop[] = [3.36e11, 1.6e12, 4e12].map((coin_max, place) => ({
  id: place + 1,
  type: 1,
  shopidc: 310 + place,
  shopidp: 475 + place,
  coin_max,
  times: 1,
}));
