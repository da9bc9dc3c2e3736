import { FINDS, PRIZES, SUPER, worthOf } from '../../src/config/reef';
import { lazy, sumOf } from '../sums';
import type { Bonus } from './bonus';
import { drawn } from './odds';

/** Picks at the start, and all shells that there are. */
const [PICKS, SHELLS] = [5, 20];
const FLAGS = FINDS.flatMap(({ rate }, code) => (rate ? [code] : []));
/** How often each code comes: from a shell, and once all flags are up and the light runs. */
type Odds = readonly { code: number; weight: number }[];
const oddsOf = (weights: readonly number[], first = 0): Odds =>
  weights.map((weight, i) => ({ code: first + i, weight }));
const POOR = oddsOf([3, 6, 13, 19, 26, 33]);
/** Now and then no flag comes twice before all are up: there the light may run three times. */
const RICH = oddsOf([20, 5, 20, 20, 20, 20]);
const RICHES = 0.02;
const LIT = oddsOf([0.6, 3, 6, 18, 30, 42.4], SUPER);

/** Where a game stands: what was opened, what may still be, and which flags are up. */
interface Reef {
  isRich: boolean;
  opened: number;
  picks: number;
  flags: readonly number[];
}
const start = (isRich: boolean): Reef => ({ isRich, opened: 0, picks: PICKS, flags: [] });
const within = (reef: Reef): Reef => ({ ...reef, picks: Math.min(reef.picks, SHELLS - reef.opened) });
const isLit = ({ flags }: Reef): boolean => flags.length === FLAGS.length;
const next = (reef: Reef, code: number): Reef => {
  if (code >= SUPER) return within({ ...reef, picks: reef.picks + (PRIZES[code - SUPER].picks ?? 0), flags: [] });
  const flags = FLAGS.includes(code) && !reef.flags.includes(code) ? [...reef.flags, code].sort() : reef.flags;
  return within({ ...reef, opened: reef.opened + 1, picks: reef.picks - 1 + FINDS[code].picks, flags });
};
const oddsIn = (reef: Reef): Odds => {
  if (isLit(reef)) return LIT;
  if (!reef.picks) return [];
  return reef.isRich ? RICH.filter(({ code }) => !reef.flags.includes(code)) : POOR;
};

const means = new Map<string, number>();
const meanFrom = (reef: Reef): number => {
  const { isRich, opened, picks, flags } = reef;
  const key = `${isRich} ${opened} ${picks} ${flags}`;
  if (!means.has(key)) {
    const odds = oddsIn(reef);
    const worth = odds.map(({ code, weight }) => weight * (worthOf(code) + meanFrom(next(reef, code))));
    means.set(key, sumOf(worth) / (sumOf(odds.map(({ weight }) => weight)) || 1));
  }
  return means.get(key)!;
};

/** Shells on the reef, as long as there are picks; all flags up, and the light runs to a super prize. */
export const reefShells: Bonus = {
  mean: lazy(() => RICHES * meanFrom(start(true)) + (1 - RICHES) * meanFrom(start(false))),
  draw() {
    const codes: number[] = [];
    for (let reef = start(Math.random() < RICHES), odds = oddsIn(reef); odds.length; odds = oddsIn(reef)) {
      const { code } = drawn(odds, ({ weight }) => weight)!;
      codes.push(code);
      reef = next(reef, code);
    }
    return { rate: sumOf(codes.map(worthOf)), param: codes };
  },
};
