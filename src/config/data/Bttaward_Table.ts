/*
 * Sums up what buyers get over all levels of Btpslv_Table, for seven chosen items. The totals are
 * typed in, so they must follow any change there: item 60055 comes to 2 + 2 + 2 + 3 + 3 = 12.
 */
import type { T_Btpsaward } from '../awards';

export const Bttaward_Table: T_Btpsaward[] = [
  {
    id: 1,
    // The last two are the headlines.
    muAward: [
      { itemId: 10001, count: 1_565_000_000_000 },
      { itemId: 10005, count: 335_000_000_000 },
      { itemId: 30002, count: 39_300 },
      { itemId: 50004, count: 5 },
      { itemId: 50001, count: 3 },
      { itemId: 40013, count: 1000 },
      { itemId: 60055, count: 12 },
    ],
  },
];
