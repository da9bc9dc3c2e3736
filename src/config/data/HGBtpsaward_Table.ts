/*
 * Adds up, for each of nine items, the tsAward counts of that item over the whole of HGlv_Table,
 * so a change there carries over by itself.
 */
import type { T_HGBtpsaward } from '../activities';
import { HGlv_Table } from './HGlv_Table';
import { numbered } from './rewards';

/**
 * For 70003 the sum is 300 + 400 + 500 + 600 + 700 = 2500; an item that no tsAward holds gets 0.
 */
const shown = [70001, 10005, 70002, 40011, 30002, 40008, 70003, 10001, 70005];

/** What the bought track brings altogether. */
export const HGBtpsaward_Table: T_HGBtpsaward[] = numbered(
  shown.map((item) => ({
    award: [item, HGlv_Table.reduce((sum, { tsAward }) => sum + (tsAward.itemId === item ? tsAward.count : 0), 0)],
  })),
);
