/*
 * Rolls a reel on a hand-driven clock and checks that it ends by itself with the wanted face in
 * the middle.
 */
import { expect, test } from 'vitest';
import { run } from '../../core/motion/script';
import { Group } from '../../engine/display';
import { handClock } from '../../engine/handClock';
import { Reel } from './Reel';

const clock = handClock();
const PLACES = Array.from({ length: 8 }, (_, i) => [0, 60 * i, 1] as const);

test.each([0, 3, 7])('a reel that stood on %i stops with its goal in the middle', (from) => {
  const reel = new Reel({ width: 100, height: 400, places: PLACES, middle: 4 });
  const faces = PLACES.map(() => new Group());
  for (const goal of [from, 5, 2]) {
    reel.show(faces, from);
    let isOver = false;
    run(reel.roll(goal, 3000), () => {
      isOver = true;
    });
    // The longest roll takes 1000 + 3000 + 7 × 125 + 3875 = 8750 ms, so 12 seconds are enough.
    clock.pass(12_000);
    expect([isOver, faces.findIndex(({ y }) => y === PLACES[4][1])]).toEqual([true, goal]);
  }
  reel.destroy();
});
