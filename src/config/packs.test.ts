/*
 * Checks how packs are read and what they pay, on tiny tables instead of the real data. Each test
 * that needs a good fills the tables and parses the shop before it reads. The choice of a coin
 * pack needs neither, as its thresholds are constants in the code.
 */
import { expect, test } from 'vitest';
import { T_Shop_Table } from './general';
import { fittingPack, packOf, paid } from './packs';
import { fill } from './table';

const GUN = 20001;
/**
 * Defaults make a good that is paid for, on a shelf without a first-purchase gift; the row is
 * spread last, so it overrides them.
 */
const good = (id: number, more: object) => ({
  id,
  type: 3,
  price: '10012_6',
  award: '',
  firstAward: '0',
  gunAwardTime: 7,
  wingAwardTime: 0,
  ...more,
});

test.each([
  ['both bonuses raise coins', { award: '10001_1000' }, {}, [[10001, 1650]]],
  ['a row may name one of them', { award: '10001_1000', bonus: 'total' }, {}, [[10001, 1100]]],
  ['guns never raise energy', { award: '10005_1000' }, {}, [[10005, 1100]]],
  [
    'a first purchase adds what the row says, once',
    { type: 2, award: '10001_1000', firstAward: '10001_1000' },
    { isFirst: true },
    [[10001, 2650]],
  ],
  [
    'other shelves welcome nobody',
    { award: '10001_1000', firstAward: '10001_1000' },
    { isFirst: true },
    [[10001, 1650]],
  ],
  [
    'equipment raises the coins of free gifts only',
    { award: '10001_1000', price: '10012_0', bonus: 'none' },
    { gifts: 20 },
    [[10001, 1200]],
  ],
  ['what is paid for is no gift', { award: '10001_1000', bonus: 'none' }, { gifts: 20 }, [[10001, 1000]]],
  ['gems stay what they are', { type: 1, award: '10002_60', firstAward: '10002_20' }, { isFirst: true }, [[10002, 80]]],
])('%s', (_, row, buyer, expected) => {
  fill({ Item_Table: {}, Shop_Table: [good(1, row)] });
  T_Shop_Table.parse();
  // `total` is in percent but `gun` a fraction: 1000 coins become 1000 x 1.1 x 1.5 = 1650. A first
  // award is added after that, unraised, hence 2650.
  expect(paid(1, { total: 10, gun: 0.5, ...buyer }).map(({ itemId, count }) => [itemId, count])).toEqual(expected);
});

test('a pack tells its price, its coins and how long its gun lasts', () => {
  // Only the gun has an item record, so it takes its 7 days from the good, while 40001 falls back
  // to 0.
  fill({ Item_Table: { [GUN]: { id: GUN, type: 2 } }, Shop_Table: [good(1, { award: `40001_2,10001_5,${GUN}_1` })] });
  T_Shop_Table.parse();
  expect(packOf(1)).toEqual({
    price: [10012, 6],
    money: [10001, 5],
    isRaised: true,
    rest: [
      { itemId: 40001, count: 2, time: 0 },
      { itemId: GUN, count: 1, time: 7 },
    ],
  });
  expect(packOf(404)).toBeUndefined();
});

// Gun 26 fits pack 58, which starts at 24; below it lies only 28, so with both bought nothing is
// left.
test.each([
  ['his own', 60, [], 48],
  ['the next one down', 60, [48], 33],
  ['none, with his own and all below bought', 26, [58, 28], undefined],
])("the coin pack for a player's gun is %s", (_, gun, bought, pack) => {
  expect(fittingPack(gun, (id) => (bought as number[]).includes(id))).toBe(pack);
});
