import { one, random } from '../dice';
import type { Bonus, Outcome } from './bonus';
import { drawn } from './odds';

/** Around once what a fish is worth, each as likely. */
export const SPREAD = [0.4, 0.6, 0.8, 0.9, 1.1, 1.2, 1.4, 1.6];
/** The same with its weights, and now and then a great deal. */
const WISHES: readonly [times: number, weight: number][] = [
  ...SPREAD.map((times): [number, number] => [times, 100]),
  [10, 6],
  [26, 2],
  [40, 0.5],
];
/**
 * A game that plays what comes nearest to a wish. What it pays must follow from the wish alone, however it is played: then
 * its mean is exact, and so are the odds.
 */
export const fitted = (near: (wish: number, price: number) => Outcome): Bonus => {
  const means = new Map<number, number>();
  const meanOf = (score: number): number => {
    const all = WISHES.reduce((sum, [, weight]) => sum + weight, 0);
    return WISHES.reduce((sum, [times, weight]) => sum + weight * near(times * score, 1).rate, 0) / all;
  };
  return {
    mean(score) {
      if (!means.has(score)) means.set(score, meanOf(score));
      return means.get(score)!;
    },
    draw: (score, price) => near(drawn(WISHES, ([, weight]) => weight)![0] * score, price),
  };
};

// ── What such games are put together from ────────────────────────────────────

export const sumOf = (all: readonly number[]): number => all.reduce((sum, value) => sum + value, 0);
/** Splits a whole number into parts of at least 1. */
export const split = (whole: number, parts: number): number[] => {
  const cuts = new Set<number>();
  while (cuts.size < Math.min(parts, whole) - 1) cuts.add(1 + random(whole - 1));
  const ends = [0, ...[...cuts].sort((a, b) => a - b), whole];
  return ends.slice(1).map((end, i) => end - ends[i]);
};
/** The same, each part larger than the one before. */
export const rising = (whole: number, parts: number): number[] => split(whole, parts).sort((a, b) => a - b);
/** Results by what they pay; answers with one of those that come nearest. */
export const nearest = <T>(all: readonly (readonly [rate: number, result: T])[]) => {
  const by = new Map<number, T[]>();
  for (const [rate, result] of all) by.set(rate, [...(by.get(rate) ?? []), result]);
  const rates = [...by.keys()];
  return (wish: number): [number, T] => {
    const rate = rates.reduce((best, each) => (Math.abs(each - wish) < Math.abs(best - wish) ? each : best));
    return [rate, one(by.get(rate)!)];
  };
};
