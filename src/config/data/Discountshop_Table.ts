import type { T_DiscountShop } from '../offers';
import { numbered, repeat } from './rewards';

/** Shops by what opens them; only the first record of a block carries the shop's type. */
const blocks: [ctype: number, needVal: number, records: number][] = [
  [501, 0, 6],
  [502, 300, 5],
  [503, 600, 4],
  [504, 1000, 3],
];

export const Discountshop_Table: T_DiscountShop[] = numbered(
  blocks.flatMap(([ctype, needVal, records]) => repeat(records, (place) => ({ ctype: place ? 0 : ctype, needVal }))),
);
