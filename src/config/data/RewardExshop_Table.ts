/*
 * Expands compact tuples into shop rows: each tuple is unpacked by position into named fields, and
 * `numbered` supplies the id.
 */
import type { T_RewardExShop } from '../activities';
import { numbered } from './rewards';

/**
 * The order of the rows is not the order in `sort`: the first row has 13 and the last has 1. The
 * `sort` values run from 1 to 20 without a repeat, so a new row needs a free number.
 */
const goods: [name: number, price: number, itemId: number, count: number, kucun: number, sort: number][] = [
  [223, 10, 40001, 10, 100, 13],
  [224, 10, 40002, 10, 100, 14],
  [207, 20, 40004, 10, 50, 11],
  [208, 20, 40005, 10, 50, 12],
  [225, 20, 40011, 5, 50, 10],
  [203, 100, 40008, 4, 10, 9],
  [101038, 10, 10001, 1e9, 100, 20],
  [101018, 30, 10001, 3e9, 40, 19],
  [101039, 80, 10001, 8e9, 20, 18],
  [101040, 100, 10001, 1e10, 10, 17],
  [2095, 10, 50003, 1, 100, 8],
  [2094, 100, 50002, 1, 10, 7],
  [2093, 900, 50001, 1, 2, 6],
  [2096, 1800, 50004, 1, 1, 5],
  [211, 160, 60003, 2, 10, 15],
  [210, 60, 60014, 3, 20, 16],
  [101026, 200, 30012, 1, 5, 2],
  [101027, 1000, 30013, 1, 1, 3],
  [101028, 1500, 30014, 1, 1, 4],
  [101021, 300, 30008, 1, 5, 1],
];

export const RewardExshop_Table: T_RewardExShop[] = numbered(
  goods.map(([name, price, itemId, count, kucun, sort]) => ({ name, price, itemId, count, kucun, sort })),
);
