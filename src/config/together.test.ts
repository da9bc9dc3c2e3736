/*
 * Merges two wins of item 7 with counts 2 and 3, so the expected count shows which win was kept or
 * whether both were added.
 */
import { expect, test } from 'vitest';
import { together } from './together';

test.each([
  ['amounts', [0, 0], { count: 5, expriedSec: 0 }],
  ['times', [60, 30], { count: 2, expriedSec: 90 }],
  ['lent, then for ever', [60, 0], { count: 3, expriedSec: 0 }],
  ['for ever, then lent', [0, 60], { count: 2, expriedSec: 0 }],
])('%s of the same prize make one', (_, [first, second], sum) => {
  const won = [first, second].map((expriedSec, i) => ({ itemId: 7, count: 2 + i, expriedSec }));
  expect(together(won)).toEqual([{ itemId: 7, ...sum }]);
});
