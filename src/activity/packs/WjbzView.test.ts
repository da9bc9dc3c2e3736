/*
 * Checks the links on show at the start, near the end and at the end of a chain of 38, with and
 * without the ring.
 */
import { expect, test } from 'vitest';
import { linksAt } from './WjbzView';

test.each([
  [0, 6, true, [1, 2, 3, 4, 5, 6]],
  [32, 6, true, [33, 34, 35, 36, 37, 38]],
  [35, 6, true, [36, 37, 38, 33, 34, 35]],
  [38, 6, true, [33, 34, 35, 36, 37, 38]],
  [34, 4, false, [35, 36, 37, 38]],
  [36, 4, false, [35, 36, 37, 38]],
])('after link %i, %i links show', (pos, count, turns, ids) => {
  expect(linksAt(pos, 38, { count, turns })).toEqual(ids);
});
