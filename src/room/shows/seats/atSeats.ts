/*
 * Gives each kind of show at the seats its own SeatShows and hands out plain functions to play,
 * end, forget and clear it. A play function asks for a turn at the roomer's seat; when the turn
 * comes, the show is made or taken again, placed, put on a layer and started. A show that has
 * ended calls `over`, which is the `next` exported here, and what waits at that seat can follow.
 * Different kinds do not wait for one another, even at the same seat.
 */
import { CONFIG } from '../../../core/CONFIG';
import type { Reward } from '../../../core/config/bag';
import type { Roomer } from '../../../core/model/Roomer';
import { um } from '../../../core/session/player';
import type { Dictionary } from '../../../core/util/Dictionary';
import { RoomSlotView } from '../../games/RoomSlotView';
import { SeGameView } from '../../games/SeGameView';
import { type ShowRoom, superPlaceOf } from '../ShowRoom';
import type { Win } from '../Win';
import { AddItemEffect } from './AddItemEffect';
import { ComSkill } from './ComSkill';
import { DoubleSkill } from './DoubleSkill';
import { DoubleSuitEffect } from './DoubleSuitEffect';
import { GBRainTitleEffect } from './GBRainTitleEffect';
import { GBSuperKillEffect } from './GBSuperKillEffect';
import { SeatShows } from './SeatShows';
import { type TupoInfo, TupoSkill } from './TupoSkill';

const BANNER = [240, 210] as const;

// ── Bonuses on the way to a payout: each lets it go on ───────────────────────

const combos = new SeatShows((over) => new ComSkill(over), { at: BANNER, art: ['nljh'] });
/**
 * These can be taken out of the object because SeatShows keeps them as arrow functions; as
 * ordinary methods they would lose `this`.
 */
export const { next: playEndComSkill, forget: clearComByPos, clear: clearComList } = combos;
/**
 * A bonus that still waits when its seat is forgotten never calls onEnd, so what should follow it
 * does not happen either.
 */
export const playComSkill = (room: ShowRoom, roomer: Roomer, onEnd: () => void): void =>
  combos.play(room, roomer, (show, { seat, isLeft }) => show.play(seat, isLeft, onEnd));

const suits = new SeatShows((over) => new DoubleSuitEffect(over), {
  at: BANNER,
  art: ['zhongshen', 'fengshen', 'tushen', 'baoqi', 'liejin'],
});
export const { next: playEndDoubleSuitEffect, forget: clearDoubleSuitByPos, clear: clearDoubleSuitList } = suits;
/** `result` is the gold before the suits multiply it. */
export const playDoubleSuitEffect = (
  room: ShowRoom,
  roomer: Roomer,
  killList: Dictionary<number, number>,
  result: number,
  onEnd: () => void,
): void => suits.play(room, roomer, (show, { seat }) => show.play(result, killList, seat, onEnd));

const doubles = new SeatShows((over) => new DoubleSkill(over), { at: BANNER, art: ['tz'] });
export const { next: playEndDoubleSkill, forget: clearDoubleByPos, clear: clearDoubleList } = doubles;
/**
 * The banner counts from the half to the whole, both rounded up: 7 coins run from 4 to 7, and
 * onEnd gets 7.
 */
export const playDoublekill = (room: ShowRoom, coins: number, roomer: Roomer, onEnd: (coins: number) => void): void =>
  doubles.play(room, roomer, (show, { seat }) => show.play(seat, CONFIG.isEnergy(um().getRoomType()), coins, onEnd));

const breakthroughs = new SeatShows((over) => new TupoSkill(over), { at: BANNER, art: ['zqdb_tupo'] });
export const { next: playEndTuPoSkill, forget: clearTupoByPos, clear: clearTupoList } = breakthroughs;
/**
 * With 100 coins and an `add` of 1.5, onEnd gets 150, or 125 if isDouble is set.
 */
export const playTuPokill = (room: ShowRoom, roomer: Roomer, info: TupoInfo, onEnd: (coins: number) => void): void =>
  breakthroughs.play(room, roomer, (show, { seat }) => show.play(seat, info, onEnd));

// ── Games that a seat plays for its catch ────────────────────────────────────

const dice = new SeatShows((over) => new SeGameView(over), { at: BANNER });
export const { next: playEndSe, forget: clearSeByPos, clear: clearSeList } = dice;
/** `results` holds what the three dice show. */
export const playSe = (win: Win, results: string): void =>
  dice.play(win.room, win.roomer, (show) => show.show(win, results));

const slots = new SeatShows((over) => new RoomSlotView(over), { at: [280, 280] });
export const { next: playEndSlot, forget: clearSlotByPos, clear: clearSlotList } = slots;
export const playSlot = (win: Win, multiple: number): void =>
  slots.play(win.room, win.roomer, (show) => show.show(win, multiple));

// ── What a seat has and does ─────────────────────────────────────────────────

const weapons = new SeatShows((over) => new GBSuperKillEffect(over), {
  at: BANNER,
  place: superPlaceOf,
  art: ['sbjnrc'],
});
/**
 * Having a place of its own, this kind is positioned directly and takes no part in the column that
 * the others share. Its clear also drops the cached art.
 */
export const {
  next: playEndGBSuperSkillEffect,
  forget: clearGBSuperSkillEFFByPos,
  clear: cleaGBSuperSkillEFFList,
} = weapons;
/**
 * The show calls `over` within play() itself, so it holds its seat for no time at all.
 */
export const playGBSuperSkillEffect = (room: ShowRoom, roomer: Roomer): void =>
  weapons.play(room, roomer, (show, { seat }) => show.play(seat));

const rains = new SeatShows(() => new GBRainTitleEffect(), { at: BANNER });
export const {
  next: playEndGBRainTitleEffect,
  forget: clearGBRainTitleEffectByPos,
  clear: cleaGBRainTitleEffectList,
} = rains;
/**
 * No `over` is needed: the title takes itself off as soon as it was added and never counts as
 * playing.
 */
export const playGBRainTitleEffect = (room: ShowRoom, roomer: Roomer): void =>
  rains.play(room, roomer, (show) => show.play());

const gains = new SeatShows((over) => new AddItemEffect(over), {
  at: [220, 220],
  // Gains lie on the bullet layer, the other kinds here on the tips layer.
  layer: (room) => room.getBulletLayer(),
});
export const { next: playEndItem, forget: clearItemByPos, clear: clearItemList } = gains;
export const playAddItem = (room: ShowRoom, roomer: Roomer, items: readonly Reward[]): void =>
  gains.play(room, roomer, (show, { seat }) => show.setData(items, seat));

/** Who sat there has left. */
export const forgetSeat = (seat: number): void => {
  // A new kind of show has to join this list, or what waits for a player who has left would still
  // play at the seat.
  for (const shows of [combos, suits, doubles, breakthroughs, dice, slots, weapons, rains, gains]) shows.forget(seat);
};
