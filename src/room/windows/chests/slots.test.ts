/*
 * Runs slotsOf on the real award table and checks that the won items come first with the right
 * levels, and that other prizes fill the list up to six different items.
 */
import { expect, test } from 'vitest';
import { BG2Award_Table } from '../../../config/data/BG2Award_Table';
import { slotsOf } from './slots';

const [COINS, CRYSTAL, SILVER] = [10001, 60002, 50002];
test.each([
  [
    'crystals and coins',
    [
      [COINS, 8e9],
      [CRYSTAL, 2500],
    ],
    [2, 2],
  ],
  [
    'the best of both',
    [
      [CRYSTAL, 3000],
      [COINS, 3e10],
    ],
    [1, 1],
  ],
  ['less than any tier', [[COINS, 1]], [4]],
])('an opened chest shows what was won, then what could have been: %s', (_what, won, levels) => {
  const slots = slotsOf(
    won.map(([itemId, count]) => ({ itemId, count })),
    BG2Award_Table,
  );
  // 2500 crystals miss one of 3000, 2000 and 1000, which makes level 2; a single coin reaches no
  // tier and gets 4.
  expect(slots.slice(0, won.length).map(({ level }) => level)).toEqual(levels);
  expect(slots.length).toBe(6);
  expect(new Set(slots.map(({ itemId }) => itemId)).size).toBe(6);
  expect(slots.find(({ itemId }) => itemId === SILVER)).toMatchObject({ count: 0, level: 4 });
});
