import type { T_Wheel } from '../offers';

const prizes: [itemId: number, count: number][] = [
  [50004, 1],
  [10001, 1e10],
  [40004, 10],
  [50001, 1],
  [40005, 10],
  [10001, 5e9],
  [50002, 1],
  [40011, 5],
  [10001, 2e9],
  [50003, 1],
];

export const Wheel_Table: T_Wheel[] = prizes.map(([itemId, count], place) => ({
  id: place + 1,
  itemId,
  type: 1,
  count,
}));
