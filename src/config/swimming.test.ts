/*
 * Samples one three-step path at its start, within steps and at its end.
 */
import { expect, test } from 'vitest';
import { type Place, placeAt } from './swimming';

/**
 * The first step takes no time, so its turn and flip already count at 0 ms.
 */
const way = [
  { x: 0, y: 0, r: 180, d: 0, e: 2 },
  { x: -100, y: 40, r: 10, d: 1000, e: 0 },
  { x: -60, y: 0, r: -10, d: 500, e: 0 },
];

test.each([
  [0, [0, 0, 180, true, false]],
  [500, [-50, 20, 185, true, false]],
  [1250, [-130, 40, 185, true, false]],
  [1500, [-160, 40, 180, true, true]],
])('after %i ms a fish is where its way says', (ms, [x, y, turn, flipped, over]) => {
  const place = {} as Place;
  placeAt(way, ms, place);
  expect(place).toEqual({ x, y, turn, flipped, over });
});
