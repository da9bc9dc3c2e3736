import { expect, test } from 'vitest';
import { wayAlong } from './Milestones';

const GOALS = [50, 100, 200, 300];

test.each([
  [0, 0],
  [25, 0.5],
  [50, 1],
  [150, 2.5],
  [300, 4],
  [9000, 4],
])('%d points lead %d goals far', (points, goals) => {
  expect(wayAlong(points, GOALS) * GOALS.length).toBe(goals);
});
