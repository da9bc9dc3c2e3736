/*
 * Feeds spellsOf raw values and compares scores, hot flags and waking steps. The steps are joined
 * over all spells, written as factor plus + or -.
 */
import { expect, test } from 'vitest';
import { spellsOf } from './spells';

test.each([
  { values: [123, 456, 0, 789], scores: [123, 456], hot: [false, false], wakings: [] },
  { values: [353], scores: [353], hot: [true], wakings: [] },
  // A waking that fails at once counts for nothing, and is the end.
  { values: [1454, 111], scores: [454], hot: [true], wakings: ['2-'] },
  { values: [123, 5231, 0], scores: [123, 5231], hot: [false, false], wakings: ['5+', '17-'] },
  { values: [27_123], scores: [27_123], hot: [false], wakings: ['4+', '7+', '27+', '57-'] },
  { values: [177_456], scores: [177_456], hot: [false], wakings: ['5+', '17+', '47+', '177+'] },
])('$values spells $scores', ({ values, scores, hot, wakings }) => {
  // 1454 shows the cut: its score is 454, so 0 thousands are reached and factor 2 fails; 111 after
  // it is dropped.
  const spells = spellsOf(values);
  expect(spells.map(({ score }) => score)).toEqual(scores);
  expect(spells.map(({ isHot }) => isHot)).toEqual(hot);
  const tried = spells.flatMap((spell) => spell.wakings ?? []);
  expect(tried.map(({ factor, succeeds }) => `${factor}${succeeds ? '+' : '-'}`)).toEqual(wakings);
});
