import { T_Hsboss_Table } from '../../src/config/rooms';
import { shuffled } from '../dice';
import { lazy } from '../sums';
import { fitted, nearest } from './fitted';

/** Whether it multiplies, and with what; else it adds. */
type Card = readonly [multiplies: number, count: number];
type Deal = readonly Card[];

/** The sheet of scores that the screens show at the start, and that of the cards which multiply. */
const [SCORES, FACTORS] = [1, 6];
/** What two deals can't reach is dealt for again: these come last then. */
const [SUM, FACTOR] = [200, 5];
const LAST: Deal = [
  [0, 50],
  [0, 150],
  [1, FACTOR],
];

const sheetOf = (id: number): readonly number[] => T_Hsboss_Table.getVoByKey(id)?.fen ?? [];
const pairsOf = (all: readonly number[]): number[][] => all.flatMap((a, i) => all.slice(i).map((b) => [a, b]));
const two = lazy(() => {
  const scores = sheetOf(SCORES).filter(Boolean);
  const pairs = pairsOf(scores).flatMap(([a, b]) =>
    sheetOf(FACTORS).map((factor) => {
      const deal: Deal = [
        [0, a],
        [0, b],
        [1, factor],
      ];
      return { sum: a + b, factor, deal };
    }),
  );
  const all = pairs.flatMap((first) =>
    pairs.map((then): [number, Deal[]] => [
      (first.sum * first.factor + then.sum) * then.factor,
      [first.deal, then.deal],
    ]),
  );
  return { most: Math.max(...all.map(([rate]) => rate)), near: nearest(all) };
});

const dealt = (wish: number): [rate: number, deals: Deal[]] => {
  const { most, near } = two();
  if (wish <= most) return near(wish);
  const [before, deals] = dealt(wish / FACTOR - SUM);
  return [(before + SUM) * FACTOR, [...deals, LAST]];
};

/** Two deals or more of three cards each: scores add up, then the third card multiplies all that there is. */
export const seaCards = fitted((wish) => {
  const [rate, deals] = dealt(wish);
  return { rate, param: [[1], ...deals.map(shuffled)] };
});
