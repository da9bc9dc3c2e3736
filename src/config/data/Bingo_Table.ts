/*
 * Flattens the rewards of three board sizes into rows told apart by `type`, the side, and
 * `subType`, the line.
 */
import type { T_Bingo } from '../rooms';
import type { Pair } from '../table';
import { numbered } from './rewards';

/** Rewards of the lines by the board's side: rows, columns, the two diagonals, and last the whole board. */
const BOARDS: Record<number, Pair[]> = {
  2: [
    [10005, 9e10],
    [40033, 1],
    [60016, 8],
    [40008, 4],
    [10005, 4.5e10],
    [10005, 6e10],
    [50008, 1],
  ],
  3: [
    [10005, 9e10],
    [40023, 1],
    [40008, 4],
    [60016, 12],
    [40008, 8],
    [10005, 9e10],
    [10005, 1.5e11],
    [40022, 1],
    [50008, 5],
  ],
  4: [
    [10005, 3e11],
    [40034, 1],
    [40008, 8],
    [40030, 2],
    [10005, 3e11],
    [40008, 12],
    [60016, 24],
    [10005, 1.5e11],
    [10005, 1.5e11],
    [40031, 1],
    [50008, 20],
  ],
};

/**
 * A side of n needs 2n + 3 rewards in order, as `subType` is only the position. For side 3, 1 to 3
 * are rows, 4 to 6 columns, 7 and 8 diagonals, and 9, being last, is final.
 */
export const Bingo_Table: T_Bingo[] = numbered(
  Object.entries(BOARDS).flatMap(([side, rewards]) =>
    rewards.map(([itemId, num], place) => ({
      type: Number(side),
      subType: place + 1,
      isFinal: place === rewards.length - 1 ? 1 : 0,
      itemId,
      num,
    })),
  ),
);
