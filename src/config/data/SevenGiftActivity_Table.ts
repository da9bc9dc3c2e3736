/*
 * Derives seven rows for days 2 to 8, with awards in proportion to the day: day 3 brings 3e9 of
 * item 10001 and 15 of item 40001.
 */
import type { T_SevenGiftActivity } from '../welfare';
import { numbered } from './rewards';

export const SevenGiftActivity_Table: T_SevenGiftActivity[] = numbered(
  [2, 3, 4, 5, 6, 7, 8].map((day) => ({
    day,
    title: `第${day}天`,
    desc: `累计登录${day}天可领取`,
    award: [
      { itemId: 10001, count: day * 1e9 },
      { itemId: 40001, count: day * 5 },
    ],
    targetValue: day,
  })),
);
