import type { Container } from '../../engine/display';
import { tween } from '../../engine/tween';

type Jolt = readonly [x: number, y: number, ms: number];

/** For what rests at 0, 0. A new shake doesn't stop one that runs. */
const shake =
  (before: number, jolts: readonly Jolt[]) =>
  (target: Container): void => {
    const move = tween(target).to({ x: 0, y: 0 }, 100);
    if (before) move.wait(before);
    for (const [x, y, ms] of jolts) move.to({ x, y }, ms);
    move.to({ x: 0, y: 0 }, 5);
  };

const ROUND: readonly Jolt[] = [
  [-20, -10, 50],
  [14, 5, 50],
  [-14, -24, 50],
  [0, 26, 50],
];
/** Something great goes off a moment later. */
export const shakeWindow = shake(800, [
  [2, 2, 50],
  [-20, -20, 50],
  [30, 25, 5],
  [-20, -30, 50],
  [0, 20, 50],
  [20, 20, 50],
  ...ROUND,
  ...ROUND,
  [2, 2, 50],
  [-20, -20, 50],
]);
/** A great fish dies, a warhead lands. */
export const shakeWindowByFish = shake(0, [
  [2, 2, 50],
  [-2, -2, 50],
  [5, 7, 5],
  [-4, -9, 50],
  [-4, -1, 50],
  [0, 0, 5],
  [-14, -24, 50],
  [0, 26, 50],
]);
