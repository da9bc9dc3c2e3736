/*
 * Checks how amounts are written, alone and inside a name from the tables.
 */
import { beforeAll, expect, test } from 'vitest';
import { loadTables } from '../src/config/tables';
import { nameOf, worded } from './words';

beforeAll(loadTables);

test('an amount reads as purses write it, also within a name', () => {
  // The written amount is a hundred times the count: 1e9 becomes 1e11, or 1000亿.
  expect([99, 1e9, 6.56e11].map(worded)).toEqual(['9900', '1000亿', '65.6万亿']);
  expect(nameOf(2_040_026)).toBe('50亿炮倍加成卡');
});
