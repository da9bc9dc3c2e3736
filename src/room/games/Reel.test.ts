/*
 * Steps a hand-driven clock until the reel stops, then checks its cell, its running time and its
 * slowdown.
 */
import { expect, test } from 'vitest';
import { handClock } from '../../engine/handClock';
import { Reel } from './Reel';

const clock = handClock();

test.each([
  [0, 1200, 100],
  [0, 3300, 100],
  [7, 1600, 50],
  [9, 3400, 50],
])('a reel on cell %i that runs for %i ms creeps over its last cells', (cell, least, height) => {
  const reel = new Reel({ width: 50, height, cells: 10 });
  reel.turn = 9;
  let stood = 0;
  reel.runTo(cell, least).call(() => {
    stood = clock.now;
  });
  const began = clock.now;
  const marks: number[] = [];
  for (let last = Math.round(reel.turn); !stood; ) {
    clock.pass(10);
    const at = Math.floor(reel.turn);
    if (at < last) marks.push(clock.now);
    last = at;
  }
  // At height 100 the nine slowing cells take 2357 ms, and a full round at top speed 834.
  const [creep, round] = [23.57 * height, 8.34 * height];
  expect(((reel.turn % 10) + 10) % 10).toBe(cell);
  expect(stood - began).toBeGreaterThan(least + creep - 20);
  expect(stood - began).toBeLessThan(least + creep + round + 20);
  // Compares the cells run at speeds 4 and 14: about 417 ms against 119 at height 100.
  expect(marks.at(-1)! - marks.at(-2)!).toBeGreaterThan(3 * (marks.at(-6)! - marks.at(-7)!));
});
