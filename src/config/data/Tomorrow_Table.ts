/*
 * Turns gift tuples into numbered rows, each with a single award.
 */
import { PropEnum } from '../enums/items';
import type { T_Tomorrow } from '../welfare';
import { numbered } from './rewards';

/** The wire has 31 bits for each count. */
const gifts: [type: number, time: number, itemId: PropEnum, count: number][] = [
  [1, 3, PropEnum.GOLD, 5e8],
  [1, 7, PropEnum.RAGE, 20],
  [1, 15, PropEnum.GOLD, 2e9],
  [2, 2, PropEnum.GOLD, 5e8],
  [2, 3, PropEnum.LOCK, 20],
  [2, 7, PropEnum.GOLD, 2e9],
];

/**
 * The rest pattern gathers item and count, so `[1, 7, RAGE, 20]` ends with the award `[[RAGE,
 * 20]]`. The largest count, 2e9, still fits below 2 147 483 647.
 */
export const Tomorrow_Table: T_Tomorrow[] = numbered(
  gifts.map(([type, time, ...award]) => ({ type, time, award: [award] })),
);
