/*
 * Turns three pools of prizes into rows with chances as fractions and the item that pays for a
 * draw. The order of the pools matters, since it sets both the id and the cost. The percents of
 * each pool add up to 100, so raising one means lowering another.
 */
import type { T_ZSBK_Award } from '../activities';

/** What the three pools of the furnace hold, and how likely it is in percent. */
const pools: [item: number, count: number, percent: number][][] = [
  [
    [40001, 5, 15],
    [40002, 5, 15],
    [40004, 5, 10],
    [40005, 5, 10],
    [70002, 10, 15],
    [70001, 10, 10],
    [70003, 10, 6],
    [70004, 10, 4],
    [70005, 10, 2],
    [40008, 1, 4],
    [40029, 1, 3],
    [40032, 1, 3],
    [40030, 1, 1.5],
    [40033, 1, 1.5],
  ],
  [
    [40001, 10, 15],
    [40002, 10, 15],
    [40004, 10, 10],
    [40005, 10, 10],
    [70002, 20, 15],
    [70001, 20, 10],
    [70003, 20, 6],
    [70004, 20, 4],
    [70005, 50, 2],
    [40008, 5, 3],
    [40030, 1, 3],
    [40033, 1, 3],
    [40022, 1, 1.5],
    [40023, 1, 1.5],
    [40024, 5, 1],
  ],
  [
    [40001, 20, 15],
    [40002, 20, 15],
    [40004, 20, 10],
    [40005, 20, 10],
    [70002, 100, 15],
    [70001, 100, 10],
    [70003, 100, 6],
    [70004, 100, 4],
    [70005, 100, 2],
    [40008, 15, 3],
    [40022, 1, 3],
    [40023, 1, 3],
    [40031, 1, 1.5],
    [40034, 1, 1.5],
    [40024, 8, 1],
  ],
];
/**
 * The first pool costs item 60056, the second 60057 and the third 60058.
 */
const FIRST_KEY = 60056;

/**
 * Dividing by 100 turns 1.5 percent into 0.015. The closing 0 of each award is its number of days.
 */
export const ZSBK_Award_Table: T_ZSBK_Award[] = pools.map((pool, place) => ({
  id: place + 1,
  award: pool.map(([item, count, percent]): [item: number, count: number, chance: number, days: number] => [
    item,
    count,
    percent / 100,
    0,
  ]),
  costNum: [1, 5, 10],
  cost: FIRST_KEY + place,
}));
