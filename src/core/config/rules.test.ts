/*
 * Pins the edges of the room families and the arithmetic of the small helpers. The fish scores
 * live in the shared values, so that test sets each one before adding to it.
 */
import { expect, test } from 'vitest';
import * as rules from './rules';
import { values } from './values';

test.each([
  [rules.isCoin, 0, true],
  [rules.isClassic, 0, false],
  [rules.isClassic, 7, true],
  [rules.isEnergy, 3000, false],
  [rules.isEnergy, 4002, true],
  [rules.isBossRoom, 6001, true],
  [rules.isTianLeiZhan, 3, true],
  [rules.isGunAdd, 3, false],
  [rules.isGunAdd, 8001, true],
  [rules.isDDBossByPathid, 900_000, false],
  [rules.isDDBossByPathid, 900_101, true],
])('a room belongs to its families', (rule, room, is) => expect(rule(room)).toBe(is));

// 1000 holds ten units, three for each part, and the last takes 400. With 250 only two units
// exist, so five parts shrink to two.
test('a total is split into whole units, the rest goes last', () => {
  expect(rules.splitIntegerIntoRandomParts(1000, 3, 100)).toEqual([300, 300, 400]);
  expect(rules.splitIntegerIntoRandomParts(250, 5, 100)).toEqual([100, 150]);
  expect(rules.splitIntegerIntoRandomParts(99, 5, 100)).toEqual([]);
});

// 100 + 50 stops at 120, while zcmfish ignores the 50 and goes from 5 to 6.
test('a rate fish never passes its cap, and some grow by one a hit', () => {
  rules.setRateFishScore('jcfish', 100);
  rules.addRateFishScore({ resRunUrl: 'jcfish', btParam3: 120 }, 50);
  expect(values.jcFishScore).toBe(120);
  rules.setRateFishScore('zcmfish', 5);
  rules.addRateFishScore({ resRunUrl: 'zcmfish', btParam3: 120 }, 50);
  expect(values.zcmFishScore).toBe(6);
});

// The cut to 300 characters comes before the apostrophe is removed, which leaves 299.
test('an error report is the start of the stack without apostrophes', () => {
  expect(rules.getErrorMes([])).toBeUndefined();
  expect(rules.getErrorMes(['text', { stack: `it's${'x'.repeat(500)}` }])).toBe(`its${'x'.repeat(296)}`);
});
