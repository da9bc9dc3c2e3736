import type { T_QlzlLottery } from '../activities';
import { numbered } from './rewards';

/** Cells that hold a wing, an artifact or a gun out of `select`. */
const WING = 1;
const ARTIFACT = 2;
const GUN = 3;

const cells: [award: number, count: number, select?: number[]][] = [
  [50001, 1],
  [10001, 1e10],
  [WING, 1, [80005, 80006, 80008, 80013, 80015, 80010]],
  [40008, 5],
  [10001, 2e10],
  [GUN, 1, [20063, 20064, 20066, 20071, 20072, 20068]],
  [50004, 1],
  [10001, 3e10],
  [ARTIFACT, 1, [81002]],
];

export const QlzlLottery_Table: T_QlzlLottery[] = numbered(
  cells.map(([award, count, select = []]) => ({ award, count, select })),
);
