import { PropEnum } from '../src/config/enums/items';
import { T_FishKinds_Table } from '../src/config/fish';
import type { PlayerData } from './player';
import { isNamedAlike } from './words';

/** What tasks count, as their records write it, and of what. */
export enum Deed {
  CATCH = 1,
  /** The price of a plain shot that was reached. */
  REACH_GUN = 2,
  /** Of a kind. */
  CATCH_KIND = 3,
  /** Of an item. */
  USE_ITEM = 5,
  SPEND_COINS = 6,
  CATCH_GOLDEN = 7,
  /** A draw of the star river, by the leaf it used, from 1 on. */
  STAR_RIVER = 8,
  CATCH_ANY_BOSS = 9,
  /** Minutes; of `PLAYING` where he has fired. */
  BE_HERE = 11,
  WIN_COINS = 13,
  /** In a room of a type. */
  JOIN_ROOM = 14,
  /** Of a special play. */
  PLAY = 15,
  WIN_ENERGY = 18,
  LOG_IN_DAYS = 19,
  /** With a gun whose plain shot costs so much. */
  FIRE = 21,
  /** Yuan. */
  PAY = 22,
  /** The same, with the price of a shot. */
  CATCH_BOSS_WITH = 24,
  CATCH_BOSS = 27,
  DRAW_VAULT = 28,
  /** Of a source: 1 liveness tasks, 2 achievements, 3 free packs. */
  TAKE_REWARD = 29,
  FIRE_TODAY = 30,
  RAISE_TALENT = 31,
  LOG_IN = 101,
  /** A turn in one of the activity center's, by its number. */
  JOIN_ACTIVITY = 102,
  DRAW_FESTIVAL = 103,
  SHARE_JACKPOT = 104,
  CLIMB_RUINS = 105,
}

/** What a minute was spent with. */
export const PLAYING = 1;

type Hearer = (player: PlayerData, deed: Deed, object: number, amount: number) => void;
const hearers: Hearer[] = [];
/** Hears of all that players do, in rooms or not. */
export const hearNews = (hearer: Hearer): void => void hearers.push(hearer);
/** Tells everybody who counts. */
export const happened = (player: PlayerData, deed: Deed, object = 0, amount = 1): void => {
  for (const hear of hearers) hear(player, deed, object, amount);
};

// ── What counts for which task ───────────────────────────────────────────────

/** A free card does what the paid one does. */
const SAME: Readonly<Record<number, number>> = {
  [PropEnum.FREE_RAGE]: PropEnum.RAGE,
  [PropEnum.FREE_CLONE]: PropEnum.CLONE,
};
const SKILLS: ReadonlySet<number> = new Set([
  PropEnum.LOCK,
  PropEnum.FROZEN,
  PropEnum.CALABASH,
  PropEnum.RAGE,
  PropEnum.CLONE,
]);
/** Records name guns in steps of a million coins a shot. */
const MILLION = 1e6;

/** Whether a deed counts for a task that asks for `type` of `typeId`; 0 is any. */
export const isFor = (type: number, typeId: number, deed: Deed, object: number): boolean => {
  if (type !== deed) return false;
  if (deed === Deed.FIRE) return object >= typeId * MILLION;
  if (deed === Deed.CATCH_BOSS_WITH) return object >= typeId;
  if (deed === Deed.USE_ITEM) {
    const card = SAME[object] ?? object;
    return typeId ? object === typeId || card === typeId : SKILLS.has(card);
  }
  // Some tasks name the picture in the list of kinds, which variants share.
  if (deed === Deed.CATCH_KIND)
    return isNamedAlike(object, typeId) || T_FishKinds_Table.getVoByKey(object)?.fishkindIcon === typeId;
  return !typeId || object === typeId;
};
