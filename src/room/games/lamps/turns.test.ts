/*
 * Checks both readings of a stop list: the hits per symbol from `hitsOf`, and the delays of
 * `stepsOf`, whose symbols must add up to those same hits.
 */
import { expect, test } from 'vitest';
import { hitsOf, type Stops, stepsOf, turnsOf } from './turns';

// In the last row, lamps 12, 15 and 17 hit symbols 3, 6 and 8; the first waits 800 + 6000 + 3 *
// 500 = 8300.
test.each<{ stops: Stops; hits: number[]; waits: number[] }>([
  { stops: [5, 14, 8], hits: [0, 0, 0, 0, 2, 0, 0, 1, 0], waits: [5000, 5000, 5000] },
  { stops: [[1, 0]], hits: [0, 0, 0, 0, 0, 0, 0, 0, 0], waits: [] },
  {
    stops: [3, [10, -1]],
    hits: [0, 1, 2, 1, 1, 1, 1, 1, 1],
    waits: [5000, 6600, 600, 600, 600, 600, 600, 600, 600],
  },
  { stops: [7, [10, 12, 15, 17]], hits: [0, 0, 1, 0, 0, 1, 1, 1, 0], waits: [5000, 8300, 800, 800] },
])('$stops hits $hits', ({ stops, hits, waits }) => {
  const turns = turnsOf(stops);
  expect(hitsOf(turns)).toEqual(hits);
  const steps = stepsOf(turns);
  expect(steps.map(({ ms }) => ms)).toEqual(waits);
  // The badge counts the same.
  const counted = hits.map((_, i) => steps.reduce((sum, { symbol, times }) => sum + (symbol === i + 1 ? times : 0), 0));
  expect(counted).toEqual(hits);
});
