/*
 * Checks that the shares add up to the whole win and that no cell gets two.
 */
import { expect, test } from 'vitest';
import { sharesOf } from './shares';

test.each([0, 1, 5, 12, 120, 9999])('sixteen cells share out %i shots, each cell once', (shots) => {
  // The shares are drawn at random, so each amount is dealt many times.
  for (let i = 0; i < 200; i++) {
    const rounds = sharesOf(shots);
    const cells = rounds[0].map((_, cell) => rounds.map((round) => round[cell]).filter(Boolean));
    expect(cells.flat().reduce((sum, part) => sum + part, 0)).toBe(shots);
    expect(Math.max(...cells.map(({ length }) => length))).toBeLessThan(2);
  }
});
