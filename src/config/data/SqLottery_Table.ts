/*
 * Names the fields of thirty-one `[itemid, count]` tuples and has them numbered in list order,
 * which puts the artifact at the end.
 */
import type { T_SQLottery } from '../activities';
import { numbered } from './rewards';

/** Thirty cells around the artifact, which comes last. */
const cells: [itemid: number, count: number][] = [
  [50001, 1],
  [50001, 1],
  [10002, 20],
  [10002, 50],
  [50003, 3],
  [40008, 15],
  [40011, 30],
  [10001, 3e10],
  [10001, 5e10],
  [40008, 8],
  [40011, 20],
  [50002, 5],
  [40005, 30],
  [40004, 20],
  [40002, 20],
  [60003, 3],
  [10002, 10],
  [40008, 3],
  [40001, 20],
  [60003, 5],
  [40004, 30],
  [40005, 20],
  [50003, 1],
  [40001, 30],
  [40011, 10],
  [40002, 30],
  [40004, 10],
  [10001, 1e10],
  [40005, 10],
  [50002, 1],
  [81001, 1],
];

/**
 * Cells may be equal, as the first two are, so the id is what tells them apart, not the item and
 * count.
 */
export const SqLottery_Table: T_SQLottery[] = numbered(cells.map(([itemid, count]) => ({ itemid, count })));
