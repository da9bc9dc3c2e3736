import type { T_Ttt_Tower } from '../activities';
import type { Pair } from '../table';
import { numbered, repeat } from './rewards';

const BLOCKS = 24;
/** Energy of the first blocks; each later one brings a hundred thousand million more. */
const START = [1e10, 3e10, 5e10, 8e10];
const SPECIAL = [40022, 40023, 40031, 40027];

/** Boxes grow with the tower; every second block ends with something special instead. */
const last = (block: number): Pair => {
  const id = 5 * (block + 1);
  if (id % 10 === 0) return [SPECIAL[(id / 10 - 1) % SPECIAL.length], id > 80 ? 2 : 1];
  if (id <= 25) return [60056, 2];
  if (id <= 55) return [60057, 3];
  return [60058, id < 90 ? 3 : 5];
};

export const Ttt_Tower_Table: T_Ttt_Tower[] = numbered(
  repeat(BLOCKS, (block): Pair[] => {
    const cards = 5 * Math.ceil((block + 1) / 4);
    return [
      [10005, START[block] ?? (block - 3) * 1e11],
      [40001, cards],
      [40004, cards],
      [40008, Math.min(cards, 20)],
      last(block),
    ];
  })
    .flat()
    .map((award) => ({ award })),
);
