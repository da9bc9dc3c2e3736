/*
 * Builds the goods table from short positional rows. Goods in use spell out their fields, while
 * the ids in GONE pass through the same helper with nothing but defaults.
 */
import type { T_Ex } from '../general';

/** Goods that hold more than one. */
const COUNTS: Readonly<Record<number, number>> = { 16: 3e9, 17: 60, 20: 5, 21: 3, 22: 2 };

/**
 * A bare id leaves sort at -1 and the other plain fields at 0. The count is looked up by id and
 * falls back to 1: 17 gives 60, 18 gives 1.
 */
const good = (
  id: number,
  name = 0,
  type = 0,
  price = 0,
  res = 0,
  bgColor = 0,
  itemId = 0,
  isItem = 0,
  sort = -1,
  vip = 0,
): T_Ex => ({ id, name, type, price, res, bgColor, itemId, isItem, sort, vip, count: COUNTS[id] ?? 1 });

/** Goods that are no longer given: the history still names them. */
const GONE = [1, 2, 3, 4, 5, 6, 7, 10, 11, 12, 13, 15, 18, 19, 25, 26, 27, 28];

/**
 * The GONE rows are appended last, so only the sort brings 1 to 7 ahead of 8.
 */
export const Ex_Table: T_Ex[] = [
  good(8, 2093, 1, 330_000, 1002, 3, 50001, 1, 6, 0),
  good(9, 101_002, 0, 660_000, 1001, 4, 50004, 1, 5, 0),
  good(14, 100_003, 0, 70000, 1013, 2, 50002, 1, 18, 0),
  good(16, 101_018, 1, 20000, 1016, 2, 10001, 1, 19, 0),
  good(17, 101_019, 1, 60000, 0, 2, 40014, 1, 17, 0),
  good(20, 209, 0, 60000, 0, 3, 60001, 1, 14, 0),
  good(21, 210, 0, 90000, 0, 3, 60014, 1, 15, 0),
  good(22, 211, 1, 160_000, 0, 3, 60003, 1, 16, 0),
  good(23, 212, 0, 20000, 0, 3, 40011, 1, 13, 0),
  good(24, 213, 0, 40000, 0, 4, 40008, 1, 12, 0),
  good(29, 101_021, 0, 50000, 0, 4, 30008, 1, 1, 0),
  good(30, 101_022, 0, 150_000, 0, 4, 30009, 1, 2, 0),
  good(31, 101_023, 0, 3e5, 0, 4, 30010, 1, 3, 0),
  good(32, 101_024, 0, 5e5, 0, 4, 30011, 1, 4, 0),
  good(999, 100_005, 999, 0, 1011, 3, 30004, 0, -1, 0),
  good(1000, 101_007, 1000, 0, 1004, 3, 30005, 0, -1, 0),
  good(1001, 101_007, 1000, 0, 1004, 3, 30005, 0, -1, 0),
  ...GONE.map((id) => good(id)),
].sort((a, b) => a.id - b.id);
