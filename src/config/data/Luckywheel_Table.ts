/*
 * Flattens the rings of nineteen games into one row for each position. Games of the same kind
 * share a ring constant, so editing WHEEL_2 or ROLL_2 changes each game that lists it.
 */
import { FunctionKillType as Game } from '../enums/pond';
import type { T_Luckywheel } from '../rooms';
import { numbered } from './rewards';

type Ring = { sid: number; num: number[] };

/** Multiples of the outer ring, in tenths. */
const TENTHS = [0, 10, 35, 15, 40, 30, 25, 50, 45];
/**
 * Both rings count sid from 1, so only type tells the inner ring from the outer.
 */
const numbers = (...inner: number[]): Ring[] => [
  { sid: 1, num: inner },
  { sid: 1, num: TENTHS },
];
/** Both halves carry the same lamps; the first of each is the special one. */
const lamps = (...half: number[]): Ring[] => [
  { sid: 1, num: half },
  { sid: 10, num: half },
];
/**
 * A zero goes in front at sid 0, which leaves the given values at sid 1 and up.
 */
const reels = (...places: number[]): Ring[] => [{ sid: 0, num: [0, ...places] }];

const WHEEL_1 = numbers(0, 1000, 300, 600, 300, 1200, 2000, 400, 200);
/**
 * Each value is half of its counterpart in WHEEL_1, as TURN_2 is of TURN_1.
 */
const WHEEL_2 = numbers(0, 500, 150, 300, 150, 600, 1000, 200, 100);
const ROLL_1 = reels(1, 10, 100, 1000);
const ROLL_2 = reels(1, 10, 100);
const TURN_1 = lamps(0, 100, 200, 600, 1000, 2000, 5000, 10_000, 20_000);
const TURN_2 = lamps(0, 50, 100, 300, 500, 1000, 2500, 5000, 10_000);

const games: [Game, Ring[]][] = [
  [Game.LUCKY_WHEEL_1, WHEEL_1],
  [Game.LUCKY_WHEEL_2, WHEEL_2],
  [Game.LUCKY_ROLL_1, ROLL_1],
  [Game.LUCKY_ROLL_2, ROLL_2],
  [Game.LUCKY_TURN_1, TURN_1],
  [Game.LUCKY_TURN_2, TURN_2],
  [Game.LUCKY_ROLL_2_2, ROLL_2],
  [Game.LUCKY_ROLL_2_3, ROLL_2],
  [Game.LUCKY_ROLL_2_4, ROLL_2],
  [Game.LUCKY_ROLL_2_5, ROLL_2],
  [Game.LUCKY_ROLL_2_6, ROLL_2],
  [Game.LUCKY_ROLL_2_7, ROLL_2],
  [Game.LUCKY_ROLL_1_2, ROLL_1],
  [Game.LUCKY_ROLL_1_3, ROLL_1],
  [Game.LUCKY_ROLL_1_4, ROLL_1],
  [Game.LUCKY_ROLL_1_5, ROLL_1],
  [Game.LUCKY_WHEEL_2_2, WHEEL_2],
  [Game.LUCKY_WHEEL_2_3, WHEEL_2],
  [Game.LUCKY_TURN_2_2, TURN_2],
];

/**
 * The ring's index gives type and its starting sid is carried on by place: in LUCKY_TURN_1 the 100
 * of the second half gets type 2 and sid 10 + 1 = 11.
 */
export const Luckywheel_Table: T_Luckywheel[] = numbered(
  games.flatMap(([gameId, rings]) =>
    rings.flatMap(({ sid, num }, ring) =>
      num.map((value, place) => ({ gameId, type: ring + 1, sid: sid + place, num: value })),
    ),
  ),
);
