import type { T_Fsbk_Jaward } from '../activities';
import type { Pair } from '../table';
import { numbered, repeat } from './rewards';

const FIRST_SEASON = 31;
const LAMPS = 10;

/** Treasures of the first vault, in turn; a gun and a wing of the second one, season by season. */
const treasures: Pair[] = [
  [91101, 91102],
  [91103, 91104],
  [91105, 91106],
];
const dresses: Pair[] = [
  [20075, 80018],
  [20079, 80023],
  [20076, 80021],
  [20063, 80005],
  [20080, 80024],
  [20063, 80005],
  [20080, 80024],
  [20073, 80016],
  [20081, 80025],
  [20064, 80006],
  [20082, 80026],
  [20066, 80008],
  [20083, 80027],
  [20071, 80013],
  [20077, 80022],
  [20072, 80015],
  [20084, 80028],
  [20068, 80010],
];

/** The lamps that bring something on the way; the last one is the grand prize. */
const lamps = (prizes: Record<number, Pair>): number[][] =>
  repeat(LAMPS, (place) => prizes[place + 1] ?? (place === LAMPS - 1 ? [0, 0] : [0]));
const FIRST = lamps({ 3: [50008, 1], 6: [70005, 20], 9: [70005, 50] });
const SECOND = lamps({ 3: [50001, 1], 6: [50004, 1] });

export const Fsbk_Jaward_Table: T_Fsbk_Jaward[] = numbered([
  ...dresses.map((_, place) => ({
    type: 1,
    season: FIRST_SEASON + place,
    award: FIRST,
    bigaward: treasures[place % treasures.length],
  })),
  ...dresses.map((bigaward, place) => ({ type: 2, season: FIRST_SEASON + place, award: SECOND, bigaward })),
]);
