/*
 * Expands two compact packs into rows and derives the doubled and fourfold piece counts from the
 * single ones.
 */
import type { T_Shenbingdouble } from '../activities';
import { numbered } from './rewards';

const scaled = (counts: number[], by: number): number[] => counts.map((count) => count * by);

/**
 * The last three arrays run in parallel, one entry per shop id: 809 stands for 50 pieces, 100
 * doubled or 200 fourfold, with a limit of 3.
 */
const packs: [weapon: number, piece: number, shopid: number[], pieces: number[], limitCount: number[]][] = [
  [91009, 95009, [807], [50], [4]],
  [171001, 175001, [808, 809, 810], [25, 50, 100], [5, 3, 2]],
];

export const Shenbingdouble_Table: T_Shenbingdouble[] = numbered(
  packs.map(([sqid, spid, shopid, pieces, limitCount]) => ({
    sqid,
    spid,
    shopid,
    one: pieces,
    double: scaled(pieces, 2),
    superDouble: scaled(pieces, 4),
    limitCount,
  })),
);
