/*
 * Checks how a stage 1280 units wide is fitted into windows of many shapes, and that points of the
 * window lead back to the right points of the stage.
 */
import { expect, test } from 'vitest';
import { fitStage, onStage, stageHeight } from './stage';

// An upright window is measured by its long side: 390 by 844 gives 1280 * 390 / 844, about 591.
// The square one would give 1280 but is held at 960.
test.each([
  [1280, 720, 720],
  [2400, 1080, 576],
  [1024, 768, 960],
  [1000, 1000, 960],
  [390, 844, 591],
])('a window of %d by %d has a stage %d high', (width, height, high) => {
  expect(stageHeight(width, height)).toBe(high);
});

test('a computer never turns the stage', () => {
  expect(stageHeight(900, 1600, false)).toBe(960);
  expect(fitStage(900, 1600, 960, false)).toMatchObject({ turned: false, x: 0 });
});

test.each([
  ['lying', 1280, 720, 720],
  ['between bars at the sides', 2000, 600, 576],
  ['between bars above and below', 800, 900, 960],
  ['upright', 400, 800, 640],
])('every corner of a stage %s is found again', (_what, width, height, high) => {
  const fit = fitStage(width, height, high);
  const across = 1280 * fit.scale;
  const down = high * fit.scale;
  // A turned stage has its origin at the top right, so its height reaches leftwards from `fit.x`.
  const [left, top] = fit.turned ? [fit.x - down, fit.y] : [fit.x, fit.y];
  expect(left >= -0.01 && top >= -0.01 && left + (fit.turned ? down : across) <= width + 0.01).toBe(true);
  const far = fit.turned ? onStage(fit, fit.x - down, fit.y + across) : onStage(fit, fit.x + across, fit.y + down);
  // `toEqual` tells -0 from 0, hence `Math.abs`.
  expect(onStage(fit, fit.x, fit.y).map(Math.abs)).toEqual([0, 0]);
  expect(far.map(Math.round)).toEqual([1280, high]);
});
