/*
 * Checks that a comma-separated standing lands in the right fields, its last two values as skill
 * counts, and that an empty string gives zeros and no skills.
 */
import { expect, test } from 'vitest';
import { PropEnum } from '../../config/enums/items';
import { DjsObj } from './DjsObj';

test('a standing is read in its order; what is missing is none', () => {
  expect(new DjsObj('900,3,40,120,2,15,1,0,1')).toEqual({
    maxScore: 900,
    maxRank: 3,
    bulletCount: 40,
    curScore: 120,
    joinTime: 2,
    power: 15,
    getAward: 1,
    skills: { [PropEnum.FREE_RAGE]: 0, [PropEnum.FREE_CLONE]: 1 },
  });
  expect(new DjsObj('')).toMatchObject({ maxScore: 0, bulletCount: 0, getAward: 0, skills: {} });
});
