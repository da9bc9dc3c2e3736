/*
 * Turns a short list of sign-in days into rows that hold the day's start in seconds, its award and
 * the date as a number.
 */
import type { T_Year_Sign } from '../activities';
import type { Lasting } from '../seasons';
import { numbered } from './rewards';

const days: [date: string, ...award: Lasting[]][] = [
  ['2025-01-28', [30002, 88_888, 0], [20068, 1, 16], [80010, 1, 16], [30014, 1, 0]],
  ['2025-01-29', [10001, 88_888_800_000, 0], [40022, 1, 0], [40023, 1, 0], [30016, 1, 0]],
  ['2025-02-02', [10005, 8_888_800_000, 0], [40022, 1, 0], [40023, 1, 0], [30017, 1, 0]],
  ['2025-02-05', [70001, 888, 0], [70002, 888, 0], [70003, 888, 0], [70004, 888, 0]],
  ['2025-02-12', [40004, 66, 0], [40005, 66, 0], [40011, 66, 0], [40008, 66, 0]],
];

/**
 * The fixed offset makes time the same instant on every machine. Months and days need their
 * leading zero, or checkTime would lose a digit.
 */
export const YearSign_Table: T_Year_Sign[] = numbered(
  days.map(([date, ...award]) => ({
    time: Date.parse(`${date}T00:00+08:00`) / 1000,
    award,
    checkTime: Number(date.replaceAll('-', '')),
  })),
);
