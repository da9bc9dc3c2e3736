/*
 * Checks how amounts become text, first with fixed numbers and then against the game's own tables.
 * The last two tests rebuild the amount from a table's raw number and look for it in the
 * hand-written text of a task or room, so a changed target, reward or wording breaks them.
 */
import { expect, test } from 'vitest';
import { BG3Rank_Table } from '../../config/data/BG3Rank_Table';
import { Btpstask_Table } from '../../config/data/Btpstask_Table';
import { GiftActiveTask_Table } from '../../config/data/GiftActiveTask_Table';
import { Match_Table } from '../../config/data/Match_Table';
import { RoomType_Table } from '../../config/data/RoomType_Table';
import { YearTask_Table } from '../../config/data/YearTask_Table';
import { PropEnum } from '../../config/enums/items';
import { unitOf } from '../../config/welfare';
import { reconvertCount, reconvertDescPz, reconvertHB, reconvertItemHB } from './amounts';

// The expected texts rest on a ratio of 100: 123456 becomes 12345600, which is 1234.56万 and is
// cut, not rounded, to one decimal. Negative balances fall under the first limit and stay plain
// digits.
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

// Item -1 is expanded and item 0 is not. Decimals of 0 skip the cutting altogether, while -1 cuts
// to whole units.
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

test('a task that names an amount of coins or energy counts in the same unit', () => {
  const tasks = [
    ...GiftActiveTask_Table.map(({ desc, condition, target }) => ({ desc, target, unit: unitOf(condition.type) })),
    ...Btpstask_Table.map(({ desc, type, target }) => ({ desc, target, unit: unitOf(type) })),
    ...YearTask_Table.map(({ desc1, type, target }) => ({ desc: desc1, target, unit: unitOf(type) })),
  ].filter(({ unit }) => unit);
  // Without this floor an empty selection would pass the loop unchecked.
  expect(tasks.length).toBeGreaterThan(6);
  for (const { desc, target, unit } of tasks) expect(desc).toContain(reconvertCount(unit, target));
});

test('what a room promises is what its best players are paid', () => {
  const textOf = (room: number): string => RoomType_Table.find(({ id }) => id === room)?.playdesc ?? '';
  const coins = (amount = 0): string => `${reconvertCount(PropEnum.GOLD, amount)}金币`;
  // Keeps table order, so the first entry is the first gold award listed.
  const paid = BG3Rank_Table.flatMap(({ award }) => award).filter(({ itemId }) => itemId === PropEnum.GOLD);
  expect(textOf(2)).toContain(coins(paid[0].count));
  const match = Match_Table.find(({ basicsReward }) => basicsReward === PropEnum.GOLD);
  expect(textOf(match?.id ?? 0)).toContain(coins(match?.highAward?.count));
  expect(textOf(match?.id ?? 0)).toContain(coins(match?.basicCount));
});
