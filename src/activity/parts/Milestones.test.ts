/*
 * Checks how points become a share of the bar, and that a bar shows neither filling nor check
 * marks until its first `show`.
 */
import { expect, test } from 'vitest';
import { Milestones, wayAlong } from './Milestones';

const GOALS = [50, 100, 200, 300];

// 150 lies past two goals and halfway from 100 to 200: (2 + 0.5) / 4, times 4 goals, is 2.5.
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

test('nothing is reached or taken before it was told so', () => {
  const bar = new Milestones('road', 600, [{ at: 10, itemId: 10001, count: 1 }], () => {});
  const taken = () =>
    bar.children.some((part) => 'takenBmp' in part && (part.takenBmp as { visible: boolean }).visible);
  expect([bar.fill.visible, taken()]).toEqual([false, false]);
  bar.show(10, '', () => true);
  expect([bar.fill.visible, taken()]).toEqual([true, true]);
  bar.destroy({ children: true });
});
