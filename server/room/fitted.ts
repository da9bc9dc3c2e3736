import { one, random } from '../dice';
import { sumOf } from '../sums';
import type { Bonus, Outcome } from './bonus';
import { drawn } from './odds';

/** So many shades from one number to another, both included. */
const shades = (from: number, to: number, count: number): number[] =>
  Array.from({ length: count }, (_, i) => from + ((to - from) * i) / (count - 1));
/** What a catch may bring, in times of what its fish is worth: mostly around once. */
const COMMON = shades(0.4, 1.6, 100);
/** Now and then it is a great deal: in so many of a thousand games. */
const GREAT = [
  [2, 12],
  [3, 6],
  [5, 4],
  [7, 4],
  [10, 7.5],
  [14, 2],
  [20, 1.5],
  [26, 2.5],
  [33, 1],
  [40, 0.6],
  [50, 0.4],
].map(([times, often]) => ({ wishes: shades(0.9 * times, 1.1 * times, 10), share: often / 1000 }));
const DRAWS = [{ wishes: COMMON, share: 1 - GREAT.reduce((sum, { share }) => sum + share, 0) }, ...GREAT];

/** How many shots a catch is to bring. */
export const wishFor = (score: number): number => score * one(drawn(DRAWS, ({ share }) => share)!.wishes);
/** What that comes to over many catches, when each wish is paid like this. */
export const meanOf = (paid: (wish: number) => number) => {
  const means = new Map<number, number>();
  const reckoned = (score: number): number =>
    sumOf(
      DRAWS.map(({ wishes, share }) => (share * sumOf(wishes.map((times) => paid(times * score)))) / wishes.length),
    );
  return (score: number): number => {
    if (!means.has(score)) means.set(score, reckoned(score));
    return means.get(score)!;
  };
};
/**
 * A game that plays what comes nearest to a wish. What it pays must follow from the wish alone, however it is played: then
 * its mean is exact, and so are the odds.
 */
export const fitted = (near: (wish: number, price: number) => Outcome): Bonus => ({
  mean: meanOf((wish) => near(wish, 1).rate),
  draw: (score, price) => near(wishFor(score), price),
});

// ── What such games are put together from ────────────────────────────────────

/** Splits a whole number into parts of at least 1. */
export const split = (whole: number, parts: number): number[] => {
  const cuts = new Set<number>();
  while (cuts.size < Math.min(parts, whole) - 1) cuts.add(1 + random(whole - 1));
  const ends = [0, ...[...cuts].sort((a, b) => a - b), whole];
  return ends.slice(1).map((end, i) => end - ends[i]);
};
/** The same, each part larger than the one before. */
export const rising = (whole: number, parts: number): number[] => split(whole, parts).sort((a, b) => a - b);
type Result<T> = readonly [rate: number, result: T];
/** Results by what they pay; answers with one of those that come nearest. */
export const nearest = <T>(all: readonly Result<T>[]) => {
  const by = new Map<number, T[]>();
  for (const [rate, result] of all) {
    const same = by.get(rate);
    if (same) same.push(result);
    else by.set(rate, [result]);
  }
  const rates = [...by.keys()].sort((a, b) => a - b);
  return (wish: number): [number, T] => {
    let [low, high] = [0, rates.length - 1];
    while (low < high) {
      const middle = (low + high) >> 1;
      if (rates[middle] < wish) low = middle + 1;
      else high = middle;
    }
    const below = rates[low - 1] ?? Number.NEGATIVE_INFINITY;
    const rate = wish - below < rates[low] - wish ? below : rates[low];
    return [rate, one(by.get(rate)!)];
  };
};
const CLOSE = 0.2;
/** The same with some that players talk about: they come first wherever one of them is close. */
export const nearestOf = <T>(plain: readonly Result<T>[], great: readonly Result<T>[]) => {
  const [find, findGreat] = [nearest(plain), nearest(great)];
  return (wish: number): [number, T] => {
    const best = findGreat(wish);
    return Math.abs(best[0] / wish - 1) < CLOSE ? best : find(wish);
  };
};
