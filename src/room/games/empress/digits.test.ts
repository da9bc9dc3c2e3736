/*
 * Checks hiddenIn against sample rates: said puts a result into one line of text, and rates that
 * hide nothing, like 1234 or 95, have to give undefined.
 */
import { expect, test } from 'vitest';
import { type Hidden, hiddenIn } from './digits';

const said = ({ digits, at, isNine, isFifth }: Hidden) =>
  `${digits.join('')} at ${at}: ${isNine ? 9 : 5}${isFifth ? ' in front' : ''}`;

test.each([
  [1592, '1292 at 1: 5'],
  [5123, '4123 at 0: 5'],
  [9999, '1999 at 0: 9'],
  [91_234, '1234 at 2: 9 in front'],
  [52_345, '2345 at 2: 5 in front'],
  [1234, undefined],
  [95, undefined],
])('%i is shown as %s', (rate, shown) => {
  const hidden = hiddenIn(rate);
  expect(hidden && said(hidden)).toBe(shown);
});
