/*
 * Leads Gait along made-up paths, frame by frame, and checks its turning, pace and flinch after
 * steady swimming, a jump, a reset and a fright.
 */
import { expect, test } from 'vitest';
import { Gait } from './Gait';

const FRAME = 1000 / 60;
const SPEED = 85 / 60;

/** Swims a second on an arc, from where it is put. */
const swum = (gait: Gait, turn: number, speed = SPEED): Gait => {
  let [x, y, heading] = [0, 0, 0];
  for (let i = 0; i < 60; i++) {
    gait.follow(x, y, heading, FRAME);
    // The heading changes by turn for each pixel swum, so 0.01 here should come back as a turning
    // of 0.01.
    heading += turn * speed;
    x += Math.cos(heading) * speed;
    y += Math.sin(heading) * speed;
  }
  return gait;
};

test('a fish curves along its way, and straightens when it is put elsewhere', () => {
  expect(swum(new Gait(), 0).turning).toBe(0);
  const turning = swum(new Gait(), 0.01);
  expect(turning.turning).toBeCloseTo(0.01, 3);
  const before = turning.turning;
  // Far more than the 60 pixels of LEAP, so the step is not swum and turning stays.
  turning.follow(900, 500, 3, FRAME);
  expect(turning.turning).toBe(before);
  turning.reset();
  turning.follow(20, 20, -3, FRAME);
  expect(turning.turning).toBe(0);
});

test('who is fast or frightened beats faster, and calms down again', () => {
  const usual = swum(new Gait(), 0).pace;
  expect(swum(new Gait(), 0, 2 * SPEED).pace).toBeGreaterThan(1.2 * usual);
  const gait = swum(new Gait(), 0);
  gait.startle();
  // The flinch starts from a sine of zero, so one frame must pass before it shows.
  gait.follow(85, 0, 0, FRAME);
  expect(gait.flinch).not.toBe(0);
  swum(gait, 0);
  for (let i = 0; i < 5; i++) swum(gait, 0);
  expect(gait.pace).toBeCloseTo(usual, 1);
  expect(gait.flinch).toBe(0);
});
