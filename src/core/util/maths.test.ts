/*
 * Checks number helpers: random ranges, rounding, weighted draws, splitting a total, and carrying
 * points between display objects. Random results can't be compared with one value, so they are
 * drawn many times and judged by their ends, their share or their sum. The last test uses the
 * shared stage and has to clear it again.
 */
import { expect, test } from 'vitest';
import { Group, stage } from '../../engine/display';
import { CollisionUtils } from '../../spare/CollisionUtils';
import { WeightRandUtils } from '../../spare/WeightRandUtils';
import { MathUtil } from './MathUtil';
import { MathUtils } from './MathUtils';
import { Tools } from './Tools';

/**
 * Answers with the least and greatest of 2000 draws. The widest range below has ten values, so
 * with even chances an end is practically never missed.
 */
const draws = (draw: () => number): [least: number, most: number] => {
  const values = Array.from({ length: 2000 }, draw);
  expect(values.every(Number.isInteger)).toBe(true);
  return [Math.min(...values), Math.max(...values)];
};

// The helpers treat their bounds differently: `random` includes both, `randomInt` neither,
// `randomintM` leaves out the lower and `RandInt` the upper. Swapping one for another shifts
// results by one.
test.each<[string, () => number, number, number]>([
  ['random(5)', () => MathUtils.random(5), 0, 5],
  ['random(10, 15)', () => MathUtils.random(10, 15), 10, 15],
  ['randomInt(10, 20)', () => MathUtils.randomInt(10, 20), 11, 19],
  ['randomInt(0, 2)', () => MathUtils.randomInt(0, 2), 1, 1],
  ['randomintM(1, 6)', () => MathUtils.randomintM(1, 6), 2, 6],
  ['RandInt(3, 4)', () => MathUtil.RandInt(3, 4), 3, 3],
  ['RandInt(0, 10)', () => MathUtil.RandInt(0, 10), 0, 9],
])('%s draws every whole number of its range and no other', (_name, draw, least, most) => {
  expect(draws(draw)).toEqual([least, most]);
});

// A negative half tells rounding from flooring: -12.5 tenths round up to -12, but floor to -13.
test.each([
  [MathUtils.roundToPrecision(-1.25, 1), -1.2],
  [MathUtils.floorToPrecision(1.99, 1), 1.9],
  [MathUtils.floorToPrecision(-1.25, 1), -1.3],
  [MathUtils.getMinArray([10, 9, 100]), 9],
  [MathUtil.maxByArray([10, 9, 100]), 100],
])('%f', (value, wanted) => {
  expect(value).toBe(wanted);
});

test('a weighted draw follows its weights', () => {
  const list = [
    { kind: 'rare', weight: 10 },
    { kind: 'never', weight: 0 },
    { kind: 'often', weight: 90 },
  ];
  const drawn = Array.from({ length: 4000 }, () => WeightRandUtils.weight_rand(list));
  const rare = drawn.filter((kind) => kind === 'rare').length;
  expect(drawn).not.toContain('never');
  // The weights add up to 100, so a share of 0.1 is expected. Over 4000 draws its standard
  // deviation is about 0.005, which leaves some six of them on either side.
  expect(rare / 4000).toBeGreaterThan(0.07);
  expect(rare / 4000).toBeLessThan(0.13);
  expect(WeightRandUtils.weight_rand([])).toBeUndefined();
});

test('a total splits into parts within their bounds, or stays whole', () => {
  // Three parts of 1 to 10 can only make totals from 3 to 30, so 2 and 31 come back whole.
  expect(Tools.ranAllo(2, 1, 10, 3)).toEqual([2]);
  expect(Tools.ranAllo(31, 1, 10, 3)).toEqual([31]);
  for (let i = 0; i < 500; i++) {
    const parts = Tools.ranAllo(20, 1, 10, 3);
    expect([parts.length, parts.reduce((sum, part) => sum + part)]).toEqual([3, 20]);
    expect(parts.every((part) => part >= 1 && part <= 10)).toBe(true);
  }
});

test('places are carried through turned, mirrored and scaled parents', () => {
  const [room, pond, fish] = [new Group(), new Group(), new Group()];
  stage.addChild(room).addChild(pond).addChild(fish);
  room.position.set(100, 100);
  room.scale.set(-2, 2);
  pond.angle = 90;
  fish.position.set(10, 20);
  // The quarter turn takes (10, 20) to (-20, 10), the scale to (40, 20), and the room's place to
  // (140, 120). Rounding hides the tiny error of the turn.
  expect(MathUtils.localToGlobal(fish, 0, 0).map(Math.round)).toEqual([140, 120]);
  const seen = Tools.localToTarget(fish, room);
  expect([seen.x, seen.y].map(Math.round)).toEqual([-20, 10]);
  expect(Tools.localToTarget(fish, pond)).toMatchObject({ x: 10, y: 20 });
  expect(CollisionUtils.pointHitByRect(fish, { x: 130, y: 110, width: 20, height: 20 })).toBe(true);
  expect(CollisionUtils.pointHitByRect(fish, { x: 0, y: 0, width: 100, height: 100 })).toBe(false);
  pond.removeChild(fish);
  // The fish's own place (10, 20) would lie in this rectangle; it misses because the fish is off
  // the stage.
  expect(CollisionUtils.pointHitByRect(fish, { x: 0, y: 0, width: 1280, height: 720 })).toBe(false);
  stage.removeChild(room);
});
