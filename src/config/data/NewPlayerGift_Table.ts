import type { T_NewPlayerGift } from '../welfare';

/** A time above 0 lends the thing for so many minutes. */
export const NewPlayerGift_Table: T_NewPlayerGift[] = [
  {
    id: 1,
    award: [
      { itemId: 10001, count: 1e9, time: 0 },
      { itemId: 40001, count: 10, time: 0 },
      { itemId: 20003, count: 1, time: 30 },
    ],
  },
  {
    id: 2,
    award: [
      { itemId: 10001, count: 3e9, time: 0 },
      { itemId: 40004, count: 5, time: 0 },
      { itemId: 80002, count: 1, time: 30 },
    ],
  },
];
