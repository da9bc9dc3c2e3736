/*
 * Lists fourteen goods and shapes them into shop records. The order of the rows is the order of
 * sale, as sort comes from the position.
 */
import type { T_Energyex } from '../general';
import { numbered } from './rewards';

/** From 1 on, priced in gold cards. */
const goods: [price: number, itemId: number, count: number, limit: number][] = [
  [50, 50001, 1, 0],
  [100, 50004, 1, 0],
  [100, 40004, 50, 0],
  [100, 40005, 50, 0],
  [50, 40011, 25, 0],
  [80, 40008, 10, 0],
  [98, 80003, 1, 1],
  [328, 20052, 1, 1],
  [198, 20051, 1, 1],
  [98, 20003, 1, 1],
  [648, 81001, 1, 1],
  [648, 91001, 1, 1],
  [648, 91005, 1, 1],
  [68, 95101, 10, 10],
];

/**
 * The price is a string of item and count, so 50 becomes 10013_50.
 */
export const Energyex_Table: T_Energyex[] = numbered(
  goods.map(([price, itemId, count, limit], place) => ({
    name: 0,
    price: `10013_${price}`,
    itemId,
    count,
    limit,
    sort: place + 1,
  })),
);
