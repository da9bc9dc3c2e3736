/*
 * Draws 60 patterns for each card count, as they vary by chance, and checks that runs and outline
 * describe the same winning cells.
 */
import { expect, test } from 'vitest';
import { CARD_COUNTS } from '../../../config/cardMatrix';
import { outlineOf, patternOf, runsOf } from './pattern';

test.each(CARD_COUNTS)('%i winning cards lie in one block, however they are turned', (count) => {
  for (let i = 0; i < 60; i++) {
    const wins = patternOf(count);
    const way = outlineOf(wins);
    expect(wins.filter(Boolean).length).toBe(count);
    const inRuns = runsOf(wins).flatMap(({ cell, length }) => Array.from({ length }, (_, i) => cell + i));
    expect(wins.map((_, cell) => inRuns.includes(cell))).toEqual(wins);
    // No corner comes twice, so the outline does not touch itself.
    expect(new Set(way.map(String)).size).toBe(way.length);
    // Twice the area that the outline holds: nothing lies outside.
    const area = way.reduce((sum, [x, y], at) => {
      const [nextX, nextY] = way[(at + 1) % way.length];
      return sum + x * nextY - nextX * y;
    }, 0);
    // The sign counts too: corners must go clockwise on screen. One cell gives 2, three give 6.
    expect(area).toBe(2 * count);
  }
});
