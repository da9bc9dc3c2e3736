import { expect, test } from 'vitest';
import { worded } from './words';

test('an amount reads as purses write it', () => {
  expect([99, 1e9, 6.56e11].map(worded)).toEqual(['9900', '1000亿', '65.6万亿']);
});
