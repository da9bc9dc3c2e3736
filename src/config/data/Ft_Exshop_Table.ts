/*
 * Keeps the exchange goods as short tuples and folds item and count into one award pair, so the
 * first tuple becomes price 1500, times 1, award [91006, 1].
 */
import type { T_Ft_Exshop } from '../activities';
import { numbered } from './rewards';

const goods: [price: number, times: number, item: number, count: number][] = [
  [1500, 1, 91006, 1],
  [1500, 1, 91005, 1],
  [1000, 1, 40025, 1],
  [800, 3, 70005, 500],
  [500, 5, 20076, 1],
  [500, 5, 80021, 1],
  [300, 4, 20069, 1],
  [300, 4, 80011, 1],
  [100, 99, 50004, 1],
  [20, 999, 40002, 10],
  [10, 999, 40004, 10],
  [10, 999, 40005, 10],
];

export const Ft_Exshop_Table: T_Ft_Exshop[] = numbered(
  goods.map(([price, times, item, count]) => ({ price, award: [item, count], times })),
);
