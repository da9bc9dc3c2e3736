/*
 * Describes six treasures with the range in which each prize may fall. A row keeps item, least and
 * most together, and the table splits them into award, minsection and maxsection, which belong
 * together by index. The first row gives '10005_1,40004_1,40005_1' with [1.6e10, 5, 1] and [8e10,
 * 30, 20].
 */
import type { T_Every1 } from '../offers';

const ENERGY = 10005;
const RAGE = 40004;
const CLONE = 40005;
const CALL = 40008;
const MAP_PIECE = 60016;
const GOLD_PIECE = 50006;
const NUCLEAR_PIECE = 50007;

/**
 * Energy follows the price: 8e9 to 4e10 for each unit, so 10 gives 8e10 to 4e11. The position sets
 * the id, 90 to 95, so rows can't be reordered freely.
 */
const treasures: [balls: number, resetTimes: number, ...kinds: [item: number, least: number, most: number][]][] = [
  [2, 4, [ENERGY, 1.6e10, 8e10], [RAGE, 5, 30], [CLONE, 1, 20]],
  [4, 6, [ENERGY, 3.2e10, 1.6e11], [RAGE, 5, 50], [CLONE, 5, 30], [MAP_PIECE, 1, 24]],
  [10, 7, [ENERGY, 8e10, 4e11], [RAGE, 15, 80], [CLONE, 5, 50], [CALL, 5, 50], [MAP_PIECE, 4, 56]],
  [
    15,
    8,
    [ENERGY, 1.2e11, 6e11],
    [RAGE, 15, 80],
    [CLONE, 15, 80],
    [CALL, 1, 18],
    [MAP_PIECE, 8, 100],
    [GOLD_PIECE, 1, 18],
  ],
  [
    40,
    10,
    [ENERGY, 3.2e11, 1.6e12],
    [RAGE, 30, 120],
    [CLONE, 30, 120],
    [CALL, 5, 50],
    [MAP_PIECE, 40, 260],
    [NUCLEAR_PIECE, 5, 50],
  ],
  [
    80,
    12,
    [ENERGY, 6.4e11, 3.2e12],
    [RAGE, 100, 300],
    [CLONE, 100, 300],
    [CALL, 10, 100],
    [MAP_PIECE, 80, 480],
    [NUCLEAR_PIECE, 10, 100],
  ],
];

/** An id is the good that sells the treasure. */
export const Every1_Table: T_Every1[] = treasures.map(([price, resetTimes, ...kinds], place) => ({
  id: 90 + place,
  award: kinds.map(([item]) => `${item}_1`).join(','),
  minsection: kinds.map(([, least]) => least),
  maxsection: kinds.map(([, , most]) => most),
  limitOrder: 2,
  price,
  resetTimes,
}));
