/*
 * Builds fifty levels, each with a free reward and one for buyers. The place in the list gives the
 * round and the position within it, and these two select a count from the short rows below.
 */
import type { T_HGlv } from '../activities';
import type { Pair } from '../table';
import { numbered, repeat, toReward } from './rewards';

/** Five levels repeat ten times; each place has one reward, or two that take turns. */
type Row = [item: number, ...counts: number[]];

const ROUNDS = 10;
const NONE: Pair = [0, 0];
/** A wing for ever. */
const FINALE: Pair = [80014, 1];

/** For everybody: coins first; beyond the seventh round little is left. */
const free: Row[] = [
  [10001, 1e9, 5e9, 1e10, 2e10, 3e10, 5e10, 8e10],
  [70002, 200, 200, 300, 300, 400, 400, 500],
  [70001, 100, 100, 150, 150, 200, 200, 250],
  [40004, 5, 5, 10, 10, 15, 15, 20],
  [40005, 5, 5, 10, 10, 15, 15],
];
/**
 * Keyed by level from 1, not by place from 0; an entry here replaces whatever the free row would
 * give.
 */
const LATE: Record<number, Pair> = { 35: [10001, 1e11], 40: [10001, 1e11], 45: [10001, 1e11], 50: [30010, 1] };

/** For buyers. */
const bought: [odd: Row, even: Row][] = [
  [
    [10001, 1e11, 2e11, 3e11, 4e11, 6e11],
    [10005, 5e10, 1e11, 1.5e11, 2e11, 3e11],
  ],
  [
    [70002, 600, 400, 400, 500, 600],
    [70001, 300, 400, 500, 600, 700],
  ],
  [
    [70003, 300, 400, 500, 600, 700],
    [70005, 300, 400, 500, 600, 700],
  ],
  [
    [40011, 5, 30, 40, 50, 60],
    [40008, 10, 15, 20, 25, 30],
  ],
  [
    [30002, 10_000, 20_000, 30_000, 40_000, 50_000],
    [30002, 15_000, 25_000, 35_000, 45_000],
  ],
];

/**
 * A missing count, past the end of a row, becomes NONE, so short rows need no padding.
 */
const at = ([item, ...counts]: Row, round: number): Pair => (counts[round] ? [item, counts[round]] : NONE);

export const HGlv_Table: T_HGlv[] = numbered(
  repeat(ROUNDS * 5, (place) => {
    const round = Math.floor(place / 5);
    // Rounds alternate between the two rows, so each row moves on one count every second round:
    // place 12 is round 2, row 0, count 1, which is 400 of 70003.
    const turns = bought[place % 5];
    // The last place is caught first, because its row has only four counts and would give NONE.
    const premium = place === ROUNDS * 5 - 1 ? FINALE : at(turns[round % 2], Math.floor(round / 2));
    return {
      levelUpExp: 100,
      muAward: toReward(LATE[place + 1] ?? at(free[place % 5], round)),
      tsAward: toReward(premium),
    };
  }),
);
