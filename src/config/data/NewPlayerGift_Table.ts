import type { T_NewPlayerGift } from '../welfare';

/** A time above 0 lends the thing for so many minutes. */
export const NewPlayerGift_Table: T_NewPlayerGift[] = [
  {
    id: 1,
    award: [
      { itemId: 40009, count: 1, time: 0 },
      { itemId: 40001, count: 5, time: 0 },
      { itemId: 20000, count: 1, time: 0 },
      { itemId: 40002, count: 5, time: 0 },
      { itemId: 10001, count: 2e7, time: 0 },
    ],
  },
  {
    id: 2,
    award: [
      { itemId: 20073, count: 1, time: 15 },
      { itemId: 80016, count: 1, time: 15 },
      { itemId: 10001, count: 1e9, time: 0 },
      { itemId: 40006, count: 10, time: 0 },
      { itemId: 60014, count: 1, time: 0 },
    ],
  },
];
