import { WAKING_LADDERS } from '../../../config/ladders';

/** What three reels spell, and what comes of it. */
export interface Spell {
  score: number;
  /** From left to right. */
  digits: readonly number[];
  /** The outer ones are alike: all hope for the same one between them. */
  isHot: boolean;
  /** How a toy is woken afterwards, from factor to factor, until it fails. */
  wakings?: readonly Waking[];
}
export interface Waking {
  factor: number;
  succeeds: boolean;
}

const WOKEN = 1000;

const wakingsFor = (times: number, reached: number): Waking[] => {
  const ladder = WAKING_LADDERS.find((steps) => steps.includes(times)) ?? WAKING_LADDERS[2];
  const all = ladder.map((factor) => ({ factor, succeeds: reached >= factor }));
  const fails = all.findIndex(({ succeeds }) => !succeeds);
  return fails < 0 ? all : all.slice(0, fails + 1);
};
const spell = (value: number): Spell => {
  const wakes = value >= WOKEN;
  const score = value > WOKEN && value < 2 * WOKEN ? value - WOKEN : value;
  const digits = [100, 10, 1].map((place) => Math.floor(score / place) % 10);
  return {
    score,
    // The reels carry no 0.
    digits: digits.map((digit) => digit || 1),
    isHot: digits[0] === digits[2],
    wakings: wakes ? wakingsFor(Math.floor(value / WOKEN), Math.floor(score / WOKEN)) : undefined,
  };
};

/** The rounds of a game: the list ends with a 0, and the waking with everything. */
export const spellsOf = (values: readonly number[]): Spell[] => {
  const ends = values.findIndex((value) => value <= 0);
  const spells = (ends < 0 ? values : values.slice(0, ends)).map(spell);
  const last = spells.findIndex(({ wakings }) => wakings);
  return last < 0 ? spells : spells.slice(0, last + 1);
};
