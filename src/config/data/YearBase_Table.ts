/*
 * Defines a single season row with a time window, two scores and awards that `byDress` builds from
 * a treasure and a frame.
 */
import type { T_Year_Base } from '../activities';
import type { Lasting } from '../seasons';
import { byDress } from './festival';

/**
 * `Date.parse` returns milliseconds, hence the division by 1000. The `+08:00` offset pins both
 * ends to midnight in that zone, whatever the machine's own time zone is.
 */
export const YearBase_Table: T_Year_Base[] = [
  {
    id: 1,
    startTime: Date.parse('2026-08-31T00:00+08:00') / 1000,
    endTime: Date.parse('2026-09-21T00:00+08:00') / 1000,
    yhScore: [3000, 22_000],
    ...byDress('yhAward', ({ treasure, frame }): Lasting[] => [
      [treasure, 1, 0],
      [40031, 1, 0],
      [40034, 1, 0],
      [frame, 1, 0],
      [50008, 1, 0],
      [10001, 18_888_800_000, 0],
      [10001, 16_666_600_000, 0],
      [10001, 1_888_800_000, 0],
      [10001, 1_666_600_000, 0],
      [50004, 1, 0],
      [50001, 1, 0],
      [40008, 5, 0],
    ]),
  },
];
