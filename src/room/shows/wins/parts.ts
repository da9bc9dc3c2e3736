import { MathUtils } from '../../../core/util/MathUtils';

/** Random whole numbers from 1 on that add up to a total; a total below their count is one part. */
export const splitIntegerIntoRandomParts = (total: number, parts: number): number[] => {
  if (total < parts) return [total];
  const split: number[] = [];
  let left = total;
  for (let after = parts - 1; after > 0; after--) {
    const part = MathUtils.random(1, left - after);
    split.push(part);
    left -= part;
  }
  return [...split, left];
};

/** Splits a win at random into whole shots, `most` parts at best: each is worth a shot, and the last takes the rest. */
export const splitByShots = (coins: number, shot: number, most: number): number[] => {
  const unit = shot > 0 ? shot : Math.max(1, Math.floor(coins / most));
  const shots = Math.floor(coins / unit);
  const parts: number[] = [];
  let left = coins;
  for (let after = Math.min(most, shots) - 1; after > 0; after--) {
    const free = Math.floor(left / unit) - after;
    const part = unit * MathUtils.random(1, Math.min(free, Math.max(1, Math.floor((2 * free) / (after + 1)))));
    parts.push(part);
    left -= part;
  }
  return [...parts, left];
};
/** What each of so many steps adds to a total. */
export const stepsOf = (total: number, steps: number): number[] =>
  Array.from({ length: steps }, (_, i) => {
    const upTo = (n: number): number => (n === steps ? total : Math.floor((total / steps) * n));
    return upTo(i + 1) - upTo(i);
  });
