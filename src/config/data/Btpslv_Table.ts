/*
 * Holds the fifty levels of a reward track: free awards, buyers' awards and the experience each
 * level takes. The place of a row in the list decides its id, and the id decides the experience,
 * so a row inserted in the middle moves all later levels.
 */
import type { T_Btpslv } from '../activities';
import type { Pair } from '../table';
import { numbered } from './rewards';

/**
 * Null, so that the ?? in level turns it into [0], a list of one number instead of an item with
 * its count.
 */
const NONE = null;
/** What everybody gets, then what buyers get. */
const level = (free: Pair | typeof NONE, ...tsAward: Pair[]): Pick<T_Btpslv, 'muAward' | 'tsAward'> => ({
  muAward: free ?? [0],
  tsAward,
});

/**
 * Bttaward_Table repeats sums over the tsAward of these rows, such as 335 billion of item 10005,
 * so a changed buyers' award has to be carried over there.
 */
const levels = [
  level([10001, 2e9], [20077, 1]),
  level([40001, 5], [10001, 5e9], [40004, 5]),
  level([40002, 5], [40005, 5]),
  level([30002, 300], [40011, 5]),
  level([10001, 3e9], [10001, 1e10], [40005, 10]),
  level(NONE, [30002, 500]),
  level([40004, 3], [40013, 100]),
  level([40005, 3], [10001, 1e10], [40011, 5]),
  level([40013, 100], [30002, 800]),
  level([10001, 5e9], [10005, 1e10]),
  level([40011, 3], [40004, 10]),
  level(NONE, [10001, 2e10]),
  level([40001, 10], [50002, 1]),
  level([40002, 10], [10001, 2e10], [40005, 10]),
  level([10001, 8e9], [40013, 100]),
  level([30002, 500], [10005, 2e10]),
  level([40004, 5], [60055, 2]),
  level(NONE, [10001, 3e10]),
  level([40005, 5], [30002, 1000]),
  level([10001, 1e10], [40013, 200]),
  level([40013, 100], [10001, 4e10]),
  level([40011, 5], [60055, 2]),
  level([50002, 1], [10005, 3e10]),
  level(NONE, [40013, 200]),
  level([10001, 2e10], [80022, 1]),
  level([40004, 8], [10001, 5e10]),
  level([40005, 8], [30002, 2000]),
  level([10005, 1e10], [10005, 3.5e10]),
  level(NONE, [10001, 8e10]),
  level([10001, 5e10], [60055, 2]),
  level(NONE, [10001, 1.2e11]),
  level(NONE, [30002, 5000]),
  level(NONE, [10005, 5e10]),
  level(NONE, [10001, 1.3e11]),
  level(NONE, [40013, 200]),
  level(NONE, [10001, 1.5e11]),
  level(NONE, [30002, 10_000]),
  level(NONE, [10005, 8e10]),
  level(NONE, [10001, 1.7e11]),
  level(NONE, [60055, 3]),
  level(NONE, [10001, 2e11]),
  level(NONE, [40013, 200]),
  level(NONE, [30002, 20_000]),
  level(NONE, [10001, 2.3e11]),
  level(NONE, [50001, 3]),
  level(NONE, [10005, 1.1e11]),
  level(NONE, [60055, 3]),
  level(NONE, [10001, 3e11]),
  level(NONE, [40011, 50]),
  level(NONE, [50004, 5]),
];
/**
 * Over ids 1 to 50 this makes 8 × 1000 + 22 × 2000 + 20 × 3000 = 112,000.
 */
const experience = (id: number): number => (id <= 8 ? 1000 : id <= 30 ? 2000 : 3000);

/**
 * Numbering has to come first, because experience reads the id.
 */
export const Btpslv_Table: T_Btpslv[] = numbered(levels).map((record) => ({
  ...record,
  levelUpExp: experience(record.id),
}));
