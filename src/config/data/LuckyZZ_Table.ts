import { FunctionKillType } from '../enums/pond';
import type { T_LuckyZZ } from '../rooms';
import { numbered } from './rewards';

const { LUCKY_LZZ_1, LUCKY_LZZ_2 } = FunctionKillType;

/** The first sector holds the icon. */
const SECTORS = [0, 1000, 100, 1500, 300, 600, 2000, 50];

/** Sectors of the two games, then what one, two and three icons bring in each: 0 and 1 stand for the games. */
const groups: [gameId: number, values: number[]][] = [
  [LUCKY_LZZ_1, SECTORS],
  [LUCKY_LZZ_2, SECTORS],
  [0, [2000, 4000, 20_000]],
  [1, [5000, 10_000, 50_000]],
];

export const LuckyZZ_Table: T_LuckyZZ[] = numbered(
  groups.flatMap(([gameId, values]) => values.map((value, place) => ({ gameId, sid: place + 1, value }))),
);
