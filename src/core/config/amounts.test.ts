import { expect, test } from 'vitest';
import { reconvertCount, reconvertDescPz, reconvertHB, reconvertItemHB } from './amounts';

test.each([
  [999, '99900'],
  [1000, '10万'],
  [1234, '12.34万'],
  [99_999, '999.99万'],
  [123_456, '1234.5万'],
  [1_000_000, '10000万'],
  [12_345_678, '12.34亿'],
  [123_456_789_012, '12.34万亿'],
  [656_000_000_000, '65.6万亿'],
  [-20_000_000, '-2000000000'],
])('a balance of %d reads %s', (amount, text) => expect(reconvertHB(amount)).toBe(text));

test.each([
  [-1, 999, 2, '9.99万'],
  [0, 99_999, 2, '9.99万'],
  [0, 123_456_789, 2, '1.23亿'],
  [-1, 1_000_000, 2, '1亿'],
  [0, 12_345_678, 1, '1234.5万'],
  [0, 12_345_678, -1, '1234万'],
  [0, 12_345_678, 0, '1234.5678万'],
  [0, 12_345, 3, '1.234万'],
  [0, -123_456, 2, '-123456'],
])('an amount of item %d: %d with %d decimals reads %s', (item, amount, decimals, text) =>
  expect(reconvertCount(item, amount, decimals)).toBe(text),
);

test('props are never expanded, amounts within texts are', () => {
  expect(reconvertItemHB(40001, 99_999)).toBe('99999');
  expect(reconvertDescPz([['最高x'], ['30000000000', '1']])).toBe('最高x3万亿');
});
