import type { T_HDGB } from '../activities';
import { numbered, pairs } from './rewards';

const LIMIT = 3;
/** Pieces of the four divine weapons; every weapon is sold in the same three packs. */
const PIECES = [95001, 95002, 95003, 95004];
const packs: [coinPack: number, extra: number][] = [
  [220, 10],
  [222, 30],
  [224, 60],
];

export const HDGB_Table: T_HDGB[] = numbered(
  PIECES.flatMap((piece) =>
    packs.map(([pack, extra]) => ({
      lbIdsc: [pack],
      lbIdsp: [pack + 1],
      limit: LIMIT,
      limitAward: pairs([piece, extra]),
    })),
  ),
);
