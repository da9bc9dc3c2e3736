/*
 * Checks the arithmetic from claimed steps to frames, then one fish's way from its first catch to
 * its stars. The second test works on the shared ShoujiData.ins, so its steps depend on their
 * order.
 */
import { beforeAll, expect, test } from 'vitest';
import { bookRules } from '../../config/collection';
import { loadTables } from '../../config/tables';
import { borderOf, getDisplayBorderData, ShoujiData } from './ShoujiData';

const OCTOPUS = 127;

beforeAll(() => loadTables());

test.each([
  [0, 1, 0],
  [5, 1, 5],
  [6, 2, 0],
  [7, 2, 1],
  [42, 8, 0],
  [48, 8, 6],
  [70, 8, 6],
])('%i claimed steps show frame %i with %i stars', (level, borderStyle, starNum) => {
  expect(getDisplayBorderData(borderOf(level))).toEqual({ borderStyle, starNum });
});

test('a catch announces its fish once, when the next star can be claimed', () => {
  const book = ShoujiData.ins;
  const kill = { gold: 1000, bet: 100 };
  // No book is loaded yet, so there is no record to count on.
  expect(book.fishDeadHandler(OCTOPUS, kill)).toBe(false);
  book.reqAllData({ cfg: bookRules({}), info: {}, pbIdx: 0 });
  expect([book.fishDeadHandler(OCTOPUS, kill), book.fishDeadHandler(OCTOPUS, kill)]).toEqual([true, false]);
  expect(book.claimable).toEqual([OCTOPUS]);
  // Two catches earn four stars; the fifth asks for another.
  for (let step = 0; step < 4; step++) book.upgradeLevelById(OCTOPUS);
  // With four steps taken, two catches no longer suffice.
  expect(book.claimable).toEqual([]);
  expect(book.stars).toBe(4);
});
