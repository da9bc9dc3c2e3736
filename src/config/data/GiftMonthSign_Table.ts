import type { T_GiftMonthSign } from '../welfare';

/** A month of days; the last number is the VIP level on the day's badge. */
const days: [itemId: number, count: number, vip?: number][] = [
  [40001, 10],
  [40002, 10],
  [40004, 5, 1],
  [40005, 5],
  [50003, 1],
  [40011, 3, 2],
  [40008, 1, 3],
  [40001, 15],
  [40002, 15],
  [40004, 8, 3],
  [40005, 8],
  [50003, 2],
  [40011, 5, 4],
  [40008, 1, 4],
  [40001, 20],
  [40002, 20],
  [40004, 10, 4],
  [40005, 10],
  [50002, 1],
  [40011, 8, 5],
  [40008, 2, 6],
  [40001, 30],
  [40002, 30],
  [40004, 15, 6],
  [40005, 15],
  [50004, 1],
  [40011, 10, 7],
  [40008, 3, 8],
  [40022, 1, 9],
  [185001, 100],
];

export const GiftMonthSign_Table: T_GiftMonthSign[] = days.map(([itemId, count, vip = 0], place) => ({
  id: place + 1,
  itemId,
  count,
  vip,
}));
