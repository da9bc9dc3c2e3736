import { MathUtils } from '../../core/util/MathUtils';

/** Random whole numbers from 1 on that add up to a total, which is at least their count. */
export const splitIntegerIntoRandomParts = (total: number, parts: number): number[] => {
  const split: number[] = [];
  let left = total;
  for (let after = parts - 1; after > 0; after--) {
    const part = MathUtils.random(1, left - after);
    split.push(part);
    left -= part;
  }
  return [...split, left];
};
