/*
 * Thirty sign-in rows, where the order of the tuples is the order of the days.
 */
import type { T_GiftMonthSign } from '../welfare';
import { numbered } from './rewards';

/** A month of days; the last number is the VIP level on the day's badge. */
const days: [itemId: number, count: number, vip?: number][] = [
  [40001, 10],
  [40004, 5],
  [40014, 25, 2],
  [40011, 5],
  [50003, 1],
  [70002, 50, 2],
  [40029, 1, 3],
  [40002, 10],
  [40005, 5],
  [40014, 50, 4],
  [40011, 10],
  [50002, 1],
  [70002, 100, 4],
  [40032, 1, 5],
  [40001, 20],
  [40004, 10],
  [40014, 75, 5],
  [40008, 5],
  [50002, 2],
  [70001, 50, 5],
  [40030, 1, 6],
  [40002, 20],
  [40005, 10],
  [40014, 100, 7],
  [40008, 10],
  [50004, 1],
  [70001, 100, 7],
  [40033, 1, 8],
  [40022, 1, 9],
  [185001, 100],
];

/**
 * A tuple without a third number gets vip 0: the first day becomes itemId 40001, count 10, vip 0,
 * while the third carries vip 2.
 */
export const GiftMonthSign_Table: T_GiftMonthSign[] = numbered(
  days.map(([itemId, count, vip = 0]) => ({ itemId, count, vip })),
);
