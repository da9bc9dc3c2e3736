import { runOf, turnOf } from '../events';
import { sevenDays } from './sevenDays';

const BOSSES = 1006;
/** From here on up each number is a poster of the divine weapons. */
const WEAPONS = 100_000;
const STATES = 8;

/** Posters: of the bosses, and of the weapons while they can be earned. */
export const popUps = (): number[] => {
  const run = runOf(sevenDays[2]);
  return [BOSSES, ...(run ? [WEAPONS + 1 + turnOf(run, STATES)] : [])];
};
