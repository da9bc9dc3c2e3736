import { beforeAll, expect, test, vi } from 'vitest';
import { loadTables } from '../../src/config/tables';
import { Arrivals } from './Arrivals';
import { type Crowd, crowdOf, kindsOf } from './kinds';
import { isCatch, luckyRate, meanRate, PAYBACK } from './odds';
import { isInSight, Pond, type Swimmer } from './Pond';

beforeAll(async () => {
  await loadTables();
  let seed = 7;
  vi.spyOn(Math, 'random').mockImplementation(() => {
    seed = (seed * 48_271) % 2_147_483_647;
    return seed / 2_147_483_647;
  });
});

test.each([1, 4, 7])('an hour in room %i is never empty, never crowded, and brings bosses and tides', (type) => {
  const came: Swimmer[] = [];
  const surprises: Swimmer[] = [];
  let tides = 0;
  const pond = new Pond({
    came: (fish) => {
      came.push(fish);
      if (isInSight(fish)) surprises.push(fish);
    },
    left: () => {},
    thawed: () => {},
  });
  const arrivals = new Arrivals(pond, kindsOf(type), () => tides++);
  const seen: number[] = [];
  for (let second = 0; second < 3600; second++) {
    for (let step = 0; step < 4; step++) {
      pond.step(250);
      arrivals.step(250);
    }
    if (second > 60 && !arrivals.isTide) seen.push([...pond.fish.values()].filter((fish) => isInSight(fish)).length);
  }
  seen.sort((one, other) => one - other);
  expect(surprises).toEqual([]);
  expect(seen[Math.floor(seen.length * 0.03)]).toBeGreaterThanOrEqual(8);
  expect(seen.at(-1)).toBeLessThanOrEqual(48);
  expect(tides).toBeGreaterThan(6);
  const count = (crowd: Crowd) => came.filter(({ kind }) => crowdOf(kind) === crowd).length;
  expect(count('boss')).toBeGreaterThan(15);
  expect(count('dear')).toBeGreaterThan(300);
});

test('every fish pays back the same steady share of the bets', () => {
  const SHOTS = 100_000;
  // Evenly spread dice show the share itself, not luck.
  let at = 0;
  const dice = (): number => (at += 0.618_033_988_749_895) % 1;
  for (const score of [2, 15, 160, 675]) {
    let paid = 0;
    for (let shot = 0; shot < SHOTS; shot++) if (isCatch(score, 1, dice)) paid += score;
    expect(Math.abs(paid / SHOTS - PAYBACK)).toBeLessThan(0.01);
  }
  let rates = 0;
  for (let shot = 0; shot < SHOTS; shot++) rates += luckyRate(5);
  expect(rates / SHOTS).toBeCloseTo(meanRate(5), 1);
  // Who can pay half a shot catches half as often.
  expect(isCatch(2, 0.5, () => 0.3)).toBe(false);
  expect(isCatch(2, 1, () => 0.3)).toBe(true);
});
