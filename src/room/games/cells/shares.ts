import { MathUtils } from '../../../core/util/MathUtils';

export const CELLS = 16;
const TWELFTH = 12;
const MOST_TRIES = 6;

/** Shares a win out over three rounds of sixteen cells: some get a part early, the last round takes all that is left. */
export const sharesOf = (shots: number): number[][] => {
  const rounds = [0, 1, 2].map(() => Array<number>(CELLS).fill(0));
  const free = MathUtils.shuffle([...Array(CELLS).keys()]);
  const even = Math.ceil(shots / TWELFTH);
  const most = Math.ceil(1.3 * even);
  let left = shots;
  const give = (round: number[], part: number): void => {
    round[free.shift() ?? 0] += part;
    left -= part;
  };
  const [first, second, last] = rounds;
  for (const round of [first, second]) {
    const tries = MathUtils.randomintM(1, MOST_TRIES);
    for (let i = 0; i < tries && free.length; i++) {
      const part = MathUtils.randomintM(Math.ceil(0.7 * even), most);
      if (left > part) give(round, part);
    }
  }
  while (free.length > 1 && left) give(last, Math.min(left, MathUtils.randomintM(Math.ceil(0.85 * even), most)));
  if (left) give(last, left);
  return rounds;
};
