import { MathUtil } from '../../../core/util/MathUtil';
import { MathUtils } from '../../../core/util/MathUtils';

export const SIDE = 4;
/** How winning cards can lie, by their number; each may also be turned. */
const PATTERNS: Readonly<Record<number, readonly string[]>> = {
  8: ['1111111100000000', '1110111011000000'],
  10: ['1111111101100000', '0110111111110000'],
  12: ['1111111111110000', '0110111111110110'],
  14: ['1111111111111100', '0111111111111110'],
  16: ['1111111111111111'],
};

const turned = (wins: readonly boolean[]): boolean[] =>
  wins.map((_, cell) => wins[(SIDE - 1 - (cell % SIDE)) * SIDE + Math.floor(cell / SIDE)]);
/** Which cells of the board win, row by row. */
export const patternOf = (count: number): boolean[] => {
  let wins = [...(MathUtils.getRandomElement(PATTERNS[count] ?? []) ?? '')].map((one) => one === '1');
  for (let turns = MathUtil.RandInt(0, SIDE); turns > 0; turns--) wins = turned(wins);
  return wins;
};

/** Winning cells that lie side by side in a row: where they begin, and how many they are. */
export const runsOf = (wins: readonly boolean[]): { cell: number; length: number }[] => {
  const runs: { cell: number; length: number }[] = [];
  for (const [cell, win] of wins.entries()) {
    if (!win) continue;
    if (cell % SIDE && wins[cell - 1]) runs[runs.length - 1].length++;
    else runs.push({ cell, length: 1 });
  }
  return runs;
};

type Corner = readonly [column: number, row: number];
/** The corners round a block of winning cells, clockwise. */
export const outlineOf = (wins: readonly boolean[]): Corner[] => {
  const has = (column: number, row: number): boolean =>
    column >= 0 && column < SIDE && row >= 0 && row < SIDE && wins[row * SIDE + column];
  const next = new Map<string, Corner>();
  for (const cell of wins.keys()) {
    const [x, y] = [cell % SIDE, Math.floor(cell / SIDE)];
    if (!has(x, y)) continue;
    if (!has(x, y - 1)) next.set(`${[x, y]}`, [x + 1, y]);
    if (!has(x + 1, y)) next.set(`${[x + 1, y]}`, [x + 1, y + 1]);
    if (!has(x, y + 1)) next.set(`${[x + 1, y + 1]}`, [x, y + 1]);
    if (!has(x - 1, y)) next.set(`${[x, y + 1]}`, [x, y]);
  }
  const [first] = next.values();
  const way: Corner[] = [];
  for (let at = first; at && way.length < next.size; at = next.get(`${at}`)!) way.push(at);
  return way;
};
