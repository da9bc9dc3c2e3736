import type { SignDay } from '../seasons';
import { numbered, pairs } from './rewards';

/** Coins that the fourteen days of an event's sign-in bring. */
const COINS = [2e9, 2e9, 4e9, 4e9, 6e9, 6e9, 8e9, 8e9, 1e10, 1e10, 1.5e10, 2e10, 3e10, 5e10];

/** The days with the event's own item; a missed day costs stones. */
export const signDays = (item: number, counts: number[], stones: number[]): SignDay[] =>
  numbered(COINS.map((coins, day) => ({ award: pairs([10001, coins], [item, counts[day]]), signFs: stones[day] })));

export const EVER_DEARER = [10, 20, 30, 40, 50, 60, 70, 80, 90, 100, 120, 140, 160, 180];
