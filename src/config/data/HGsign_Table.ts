import type { T_HGsign } from '../activities';
import type { Lasting } from '../seasons';
import { numbered } from './rewards';

/** Experience of the pass comes first, but for the last day; a gun or wing lasts some days. */
const days: Lasting[][] = [
  [
    [60046, 100, 0],
    [10001, 2e11, 0],
    [40004, 20, 0],
    [20068, 1, 3],
  ],
  [
    [60046, 100, 0],
    [10001, 2e10, 0],
    [40005, 20, 0],
    [30010, 1, 0],
  ],
  [
    [60046, 150, 0],
    [10001, 4e10, 0],
    [40011, 10, 0],
    [40008, 5, 0],
  ],
  [
    [60046, 150, 0],
    [10001, 6e10, 0],
    [40004, 50, 0],
    [40002, 20, 0],
  ],
  [
    [60046, 250, 0],
    [10001, 8e10, 0],
    [40005, 50, 0],
    [40008, 10, 0],
  ],
  [
    [60046, 250, 0],
    [10001, 1e11, 0],
    [40011, 20, 0],
    [40002, 30, 0],
  ],
  [
    [20068, 1, 15],
    [80010, 1, 15],
    [40008, 15, 0],
    [30011, 1, 0],
  ],
];

export const HGsign_Table: T_HGsign[] = numbered(days.map((Award) => ({ Award })));
