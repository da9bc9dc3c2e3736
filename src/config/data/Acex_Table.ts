/*
 * Builds the exchange offers, the grand ones before the common ones. An offer's `item` and `award`
 * run in parallel, one entry for each dress in `tokens`.
 */
import type { T_ACEx } from '../activities';
import type { Pair } from '../table';
import { tokens } from './holidays';
import { numbered } from './rewards';

/** What is offered under each dress, in turn. */
const grand: [price: number, ...items: number[]][] = [
  [800, 91105, 91106, 91101, 91102, 91103, 91104],
  [500, 20064, 20071],
  [500, 80006, 80013],
  [500, 20066, 20072],
  [500, 80008, 80015],
];
/**
 * These awards don't depend on the dress: the same pair is repeated for each token.
 */
const common: [price: number, times: number, award: Pair][] = [
  [100, 10, [50004, 1]],
  [50, 10, [50001, 1]],
  [40, 20, [40008, 3]],
  [10, 30, [50002, 1]],
  [8, 50, [40011, 8]],
  [8, 99, [40005, 5]],
  [8, 99, [40004, 5]],
  [3, 99, [40002, 5]],
  [2, 99, [40001, 5]],
  [1, 99, [50003, 1]],
];

/** Colours of the cells, from the cheapest prizes up. */
const bgOf = (price: number): number => 2 + [8, 50, 800].filter((least) => price >= least).length;

/**
 * A grand row with fewer items than dresses starts over: with two items, dress 2 gets the first
 * again. By price, 1 gives colour 2, 8 gives 3, 500 gives 4 and 800 gives 5.
 */
export const Acex_Table: T_ACEx[] = numbered([
  ...grand.map(([price, ...items]) => ({
    item: tokens,
    price,
    award: tokens.map((_, dress): Pair => [items[dress % items.length], 1]),
    times: 1,
    sort: 1,
    bg: bgOf(price),
  })),
  ...common.map(([price, times, award]) => ({
    item: tokens,
    price,
    award: tokens.map(() => award),
    times,
    sort: 2,
    bg: bgOf(price),
  })),
]);
