import type { T_Yxsign } from '../activities';
import { numbered } from './rewards';

const days: T_Yxsign['award'][] = [
  [
    [10001, 2e9],
    [40001, 10],
    [40002, 10],
  ],
  [
    [10001, 3e9],
    [40004, 10],
    [40002, 10],
  ],
  [
    [10001, 5e9],
    [40005, 10],
    [40002, 10],
  ],
];
/** The pack beside the days: its award names the good. */
const PACK: T_Yxsign = { id: 4, type: 2, award: [[291]] };

export const Yxsign_Table: T_Yxsign[] = numbered([...days.map((award) => ({ type: 1, award })), PACK]);
