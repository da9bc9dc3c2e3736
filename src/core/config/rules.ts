import { BagItemType, PropEnum } from '../../config/enums/items';
import { RequesetRoomState as Room } from '../../config/enums/status';
import { T_Fish_Table } from '../../config/fish';
import { GROWING, grown } from '../../config/growth';
import { oneOf } from '../util/oneOf';
import { reconvertCount } from './amounts';
import { values } from './values';

// ── Rooms ────────────────────────────────────────────────────────────────────

export const isMatch = oneOf(Room.DjsRoom);
export const isNengheRoom = oneOf(Room.BossNengHeCall_Normal);
export const isClassic = (room: number): boolean => room > 0 && room <= values.classicMaxId;
/** Rooms that spend coins; the hall counts as one. */
export const isCoin = (room: number): boolean => room <= values.classicMaxId || room === Room.WorldB1Room_Classic;
/** Rooms that spend energy, but for the trial room. */
export const isEnergy = oneOf(
  Room.EnergyRoom_Normal,
  Room.EnergyRoom_Middle,
  Room.EnergyRoom_High,
  Room.WorldB1Room_Energy,
);
export const isSpecialNormal = oneOf(Room.SpecialNormal_Normal, Room.SpecialNormal_Middle, Room.SpecialNormal_High);
/** Rooms whose players pay and win in energy. */
export const playsForEnergy = (room: number): boolean => isEnergy(room) || isSpecialNormal(room);
export const isBossFightNormal = oneOf(Room.BossFightRoom_Normal);
export const isBossRoom = oneOf(Room.WorldB1Room_Classic, Room.WorldB1Room_Energy, Room.BossFightRoom_Normal);
/** Rooms with the fire-rain buttons. */
export const isAnLeiZhen = (room: number): boolean =>
  isClassic(room) || isEnergy(room) || room === Room.WorldB1Room_Classic || room === Room.NoBankruptRoom;
/** Rooms with the kill-soon buttons. */
export const isTianLeiZhan = (room: number): boolean =>
  isEnergy(room) || room === Room.NoBankruptRoom || (room >= Room.ROOM3 && room <= Room.ROOM7);
/** Rooms with the gun-add cards. */
export const isGunAdd = (room: number): boolean => isTianLeiZhan(room) && room !== Room.ROOM3;
/** A fish on such a path is a warhead boss, placed by its own show. */
export const isDDBossByPathid = (pathId: number): boolean => pathId > 900_000 && pathId < 1_000_000;

// ── Items ────────────────────────────────────────────────────────────────────

/** Equipment: a player holds one piece, with an end. */
export const isEquip = oneOf(
  BagItemType.WING,
  BagItemType.BATTERY,
  BagItemType.GB,
  BagItemType.HEAD_KUANG,
  BagItemType.ZB_CARD,
  BagItemType.BAO,
);
export const isGetProp = oneOf(BagItemType.WING, BagItemType.BATTERY, BagItemType.GB);
export const isTicket = oneOf(BagItemType.DK_TICKET, BagItemType.YH_TICKET);
export const isWarHead = oneOf(
  PropEnum.BRONZE_WARHEAD,
  PropEnum.SILVER_WARHEAD,
  PropEnum.GOLD_WARHEAD,
  PropEnum.NUCLEAR_WARHEAD,
  PropEnum.BIND_GOLD_WARHEAD,
);
/** Coins and energy of a reward list. */
export const getCoinsByItems = (
  items?: ReadonlyArray<{ itemId?: number | string | null; count?: number | string | null }> | null,
): number =>
  (items ?? [])
    .filter(({ itemId }) => Number(itemId) === PropEnum.GOLD || Number(itemId) === PropEnum.ENERGY)
    .reduce((sum, { count }) => sum + Number(count ?? 0), 0);
export const convertNum = (count: unknown): number => Number(count);

// ── Small things ─────────────────────────────────────────────────────────────

/** Whole multiples of a unit; the last part takes what is left. */
export const splitIntegerIntoRandomParts = (total: number, parts: number, unit: number): number[] => {
  const units = Math.floor(total / unit);
  const count = Math.min(parts, units);
  if (count <= 0) return [];
  const each = Math.floor(units / count) * unit;
  return Array.from({ length: count }, (_, i) => (i < count - 1 ? each : total - each * (count - 1)));
};

/** Shuffles in place. */
export const shuffleArray = <T>(list: T[]): T[] => {
  for (let i = list.length - 1; i > 0; i--) {
    const j = Math.floor(Math.random() * (i + 1));
    [list[i], list[j]] = [list[j], list[i]];
  }
  return list;
};

/** Scrolls a vertical list so that one of its items shows. */
export const autoScrollVPos = (
  scroller: { scrollV: number },
  viewHeight: number,
  itemHeight: number,
  count: number,
  index: number,
): void => {
  const total = itemHeight * count;
  if (viewHeight >= total) return;
  const target = (index / count) * total - itemHeight;
  const last = total - viewHeight;
  scroller.scrollV = target > last ? last : target < viewHeight ? 0 : target;
};

/** What of an uncaught error is worth reporting; errors without a stack say nothing. */
export const getErrorMes = (args: ArrayLike<unknown>): string | undefined => {
  const stack = (args[args.length - 1] as { stack?: unknown } | undefined)?.stack;
  return typeof stack === 'string' && stack ? stack.slice(0, 300).replaceAll("'", '') : undefined;
};

// ── Fish whose value grows while they are shot ───────────────────────────────

const RATE_FISH = {
  jcfish: 'jcFishScore',
  csfish: 'csFishScore',
  zcmfish: 'zcmFishScore',
  xyjzfish: 'jzFishScore',
} as const;
const rateFish = (art: string) =>
  Object.hasOwn(RATE_FISH, art) ? RATE_FISH[art as keyof typeof RATE_FISH] : undefined;

export const checkRateFishScore = (value: number, cap: number): number => Math.min(value, cap);
export const setRateFishScore = (art: string, value: number): void => {
  const field = rateFish(art);
  if (field) values[field] = value;
};
export const addRateFishScore = (fish: { resRunUrl: string; btParam3?: number }, add: number): void => {
  const field = rateFish(fish.resRunUrl);
  if (field) values[field] = grown(fish, values[field], add);
};
/** What such a fish shows; no text for any other. */
export const getRateFishScore = (art: string): string => {
  const field = rateFish(art);
  if (!field) return '';
  return GROWING[art] === 'shots' ? `${values[field]}倍` : reconvertCount(PropEnum.GOLD, values[field], 3);
};

/** A fish that kept the pond to itself has gone. */
export const resetClearFlag = (fishId: number): void => {
  if (T_Fish_Table.getVoByKey(fishId)?.isClearOther === 1) values.clearFlag = false;
};
