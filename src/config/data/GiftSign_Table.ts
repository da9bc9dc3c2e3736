import type { T_GiftSign } from '../welfare';

/** The third day draws its coins instead. */
export const GiftSign_Table: T_GiftSign[] = [
  {
    id: 1,
    type: 0,
    award: [
      [10001, 3e9],
      [40001, 5],
      [40002, 5],
    ],
  },
  {
    id: 2,
    type: 0,
    award: [
      [10001, 5e9],
      [40004, 5],
      [40005, 5],
    ],
  },
  { id: 3, type: 0, award: [] },
];
