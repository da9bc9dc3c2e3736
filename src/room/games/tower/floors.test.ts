/*
 * Checks how floorsOf splits the server's steps into door values and arrows, and where the climb
 * ends.
 */
import { expect, test } from 'vitest';
import { floorsOf } from './floors';

test.each([
  { steps: [[20, -1, 30], [40, 50, -1], [60], [70]], floors: [[20, 30], [40, 50], [60]], arrows: [0, 1, undefined] },
  { steps: [[-1, 10]], floors: [[10]], arrows: [0] },
  { steps: [[1, 2, 3, -1]], floors: [[1, 2, 3]], arrows: [2] },
  { steps: Array(7).fill([5, -1]), floors: Array(6).fill([5]), arrows: [0, 0, 0, 0, 0, undefined] },
  { steps: [], floors: [], arrows: [] },
])('$steps climb $floors', ({ steps, floors, arrows }) => {
  // The leading 0 fills the first slot, which floorsOf discards, so steps begin at the lowest
  // floor.
  const climbed = floorsOf([0, ...steps]);
  expect(climbed.map(({ values }) => values)).toEqual(floors);
  expect(climbed.map(({ arrow }) => arrow)).toEqual(arrows);
});
