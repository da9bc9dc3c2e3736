/*
 * Lays out ten cells for each season from its grand prizes, its lent items and three boxes that
 * are the same in every season. Grand prizes get types 1 to 3 and the other cells type 0. The
 * cells are first built in groups and then put in their final order, which sets their position.
 */
import type { T_GunWingDraw } from '../activities';
import { numbered } from './rewards';

/** Guns and wings of a season: three grand prizes to choose from, and what is lent for two hours. */
const seasons: { grand: [number[], number[], number[]]; lent: [number, number, number, number] }[] = [
  {
    grand: [
      [20061, 80003],
      [20073, 80016, 20063, 80005],
      [20072, 80015, 20071, 80013, 20066],
    ],
    lent: [20073, 80014, 80020, 80012],
  },
  {
    grand: [
      [20062, 80002],
      [20075, 80018, 20064, 80006],
      [20076, 80021, 20077, 80022, 20068],
    ],
    lent: [20070, 80019, 80009, 80017],
  },
  {
    grand: [
      [20074, 80017],
      [20079, 80023, 20069, 80011],
      [20080, 80024, 20081, 80025, 20082],
    ],
    lent: [20067, 80012, 80014, 80020],
  },
];
const TWO_HOURS = 0.1;

export const Gunwingdraw_Table: T_GunWingDraw[] = numbered(
  seasons.flatMap(({ grand, lent }, season) => {
    // All items of a tier go into the reward of one cell, so the choice among them lies within
    // that cell.
    const [first, second, third] = grand.map((items, tier) => ({
      type: tier + 1,
      times: 1,
      reward: items.map((item) => [item, 1]),
    }));
    // The order within lent matters: the first two items land on places 2 and 3, the last two on 9
    // and 10.
    const [gun, wing, ...others] = lent.map((item) => ({ type: 0, times: 10, reward: [[item, 1, TWO_HOURS]] }));
    // With 26, 25 and 26 here, 10 for each lent item and 1 for each grand prize, the times of a
    // season add up to 120.
    const [guns, chest, wings] = [40030, 40022, 40033].map((box) => ({
      type: 0,
      times: box === 40022 ? 25 : 26,
      reward: [[box, 1]],
    }));
    // This order is the layout, with the grand prizes on places 1, 4 and 8. subId and pos start
    // again at 1 in each season, while `numbered` runs over the joined list of seasons.
    return [first, gun, wing, second, guns, chest, wings, third, ...others].map((cell, place) => ({
      season: season + 1,
      subId: place + 1,
      pos: place + 1,
      ...cell,
    }));
  }),
);
