import type { T_ACDuanwu } from '../activities';
import { numbered } from './rewards';

/** Cells around the frame; 1 and 2 are the grand prizes, 3 the event's points. */
const cells: [awardid: number, count: number, res?: string][] = [
  [1, 1],
  [10001, 3e9, 'charge_104'],
  [10001, 5e9, 'charge_105'],
  [40005, 1],
  [3, 88],
  [10001, 8e9, 'charge_106'],
  [2, 1],
  [10001, 1e9, 'charge_104'],
  [50008, 1],
  [50003, 2],
  [10001, 5e11, 'charge_107'],
  [40004, 1],
];

export const ACDuanwu_Table: T_ACDuanwu[] = numbered(
  cells.map(([awardid, count, res = '']) => ({ awardid, count, res })),
);
