/*
 * Holds the items, boss and packs of each festival dress and spreads values over fields numbered
 * by dress. The order of festivals is the link: the first entry fills the fields ending in 1, the
 * fourth those ending in 4. The cast in byDress promises exactly four, so a fifth dress needs the
 * types widened too.
 */
import type { Pair } from '../table';

/** Stands in records for the boss of the dress that is worn. */
export const FESTIVAL_BOSS = -1;
/** What the year festival's four dresses call their own. */
export const festivals = [
  {
    ticket: 60036,
    score: 60035,
    treasure: 60034,
    jackpot: 60038,
    mark: 60037,
    frame: 71001,
    weapon: 91007,
    gun: 20067,
    wing: 80009,
    chips: [25074, 85017],
    boss: 136,
    firstPack: 271,
  },
  {
    ticket: 60041,
    score: 60040,
    treasure: 60039,
    jackpot: 60043,
    mark: 60042,
    frame: 71002,
    weapon: 91005,
    gun: 20069,
    wing: 80011,
    chips: [25069, 85011],
    boss: 143,
    firstPack: 409,
  },
  {
    ticket: 60050,
    score: 60049,
    treasure: 60048,
    jackpot: 60052,
    mark: 60051,
    frame: 71003,
    weapon: 91007,
    gun: 20073,
    wing: 80016,
    chips: [25073, 85016],
    boss: 144,
    firstPack: 417,
  },
  {
    ticket: 60077,
    score: 60076,
    treasure: 60075,
    jackpot: 60079,
    mark: 60078,
    frame: 71005,
    weapon: 91006,
    gun: 20067,
    wing: 80009,
    chips: [25079, 85023],
    boss: 136,
    firstPack: 425,
  },
];
/**
 * Derived from the list, where chips counts as number[], so the compiler does not check that a
 * dress names both a gun piece and a wing piece.
 */
export type Festival = (typeof festivals)[number];

/** Fields by dress: `name1` to `name4`. */
export const byDress = <N extends string, T>(
  name: N,
  make: (festival: Festival) => T,
): Record<`${N}${1 | 2 | 3 | 4}`, T> =>
  Object.fromEntries(festivals.map((festival, place) => [`${name}${place + 1}`, make(festival)])) as Record<
    `${N}${1 | 2 | 3 | 4}`,
    T
  >;

/**
 * The pair [70005, 50] becomes "70005_50".
 */
export const text = ([item, count]: Pair): string => `${item}_${count}`;
