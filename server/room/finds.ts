import { DRAGON_BALLS, PropEnum } from '../../src/config/enums/items';
import { OneKillManyType } from '../../src/config/enums/pond';
import { RequesetRoomState as Type } from '../../src/config/enums/status';
import { type T_Fish, T_FishKinds_Table } from '../../src/config/fish';
import { dailyOf, type PlayerData } from '../player';
import { Power } from '../powers';
import { carry } from './drops';
import type { Room } from './Room';
import type { Seat } from './Seat';
import { WARHEADS } from './warheads';

const BALL = 2.23e8;
const CHEST = 2.5e9;
/** About what each is worth in its play. */
export const FINDS: Record<number, number> = {
  ...Object.fromEntries(DRAGON_BALLS.map((ball) => [ball, BALL])),
  [PropEnum.CLAW]: 3.25e7,
  [PropEnum.ANY_BALL]: BALL,
  [PropEnum.CHEST]: CHEST,
  [PropEnum.CHEST_PIECE]: CHEST / 4,
  [PropEnum.MAP_PIECE]: 9e9,
  [PropEnum.PILL]: 1.5e10,
  [PropEnum.GOLD_CARD]: 2e9,
};

// ── How much of a catch they are ─────────────────────────────────────────────

/** So much of a catch comes as what its kind is known for; fish that carry little else bring more of it. */
const PART = 0.1;
const CARRIERS_PART = 0.5;
const findOf = ({ id }: T_Fish): number | undefined =>
  T_FishKinds_Table.getVoByKey(id)?.drop.find((itemId) => itemId in FINDS);
/** The kinds of the ponds that name in their `drop` what no fish brings: a slip in their table. */
export const vainDrops = (): string[] =>
  Object.values(T_FishKinds_Table.getAllVo())
    // Who swims in no pond of its own is an event's guest, and carries what that brings.
    .filter(({ containRoomId }) => Number.parseInt(containRoomId, 10) > 0)
    .flatMap(({ id, drop }) =>
      drop
        .filter((itemId) => !(itemId in FINDS || itemId in WARHEADS || itemId === PropEnum.FISH_TICKIT))
        .map((itemId) => `Fish ${id} names ${itemId} in FishKinds_Table, which no fish brings`),
    );
/** What all bosses of some rooms bring besides. */
const BOSSES_PART = 0.02;
const FROM_BOSSES: Readonly<Record<number, readonly Type[]>> = {
  [PropEnum.GOLD_CARD]: [Type.ROOM4, Type.ROOM5],
  [PropEnum.PILL]: [Type.ROOM5, Type.ROOM6, Type.ROOM7],
};
/** Finds that only some players can use just now. */
const usefulTo = new Map<number, (player: PlayerData) => boolean>();
/** What all bosses bring while an event runs. */
const fromEvents = new Map<number, () => boolean>();
const partOf = ({ type }: Room, kind: T_Fish, itemId: number): number => {
  if (findOf(kind) === itemId) return kind.functionType === OneKillManyType.ELECTRIC ? CARRIERS_PART : PART;
  const isAmongBosses = fromEvents.get(itemId)?.() ?? FROM_BOSSES[itemId]?.includes(type);
  return kind.isBoss && isAmongBosses ? BOSSES_PART : 0;
};

/** How many of each are enough to play once: balls count together, and four pieces are a chest. */
const ENOUGH: Readonly<Record<number, readonly [play: PropEnum, count: number]>> = {
  ...Object.fromEntries(DRAGON_BALLS.map((ball) => [ball, [PropEnum.ANY_BALL, 1]])),
  [PropEnum.CLAW]: [PropEnum.CLAW, 1],
  [PropEnum.CHEST]: [PropEnum.CHEST, 1],
  [PropEnum.CHEST_PIECE]: [PropEnum.CHEST, 4],
  [PropEnum.GOLD_CARD]: [PropEnum.GOLD_CARD, 3],
  [PropEnum.PILL]: [PropEnum.PILL, 3],
};
/** Until the day has brought that much, finds are so many times likelier, and their fish rarer for it. */
const EARLY = 10;
/** Till then all fish of some rooms carry what is played with there: those that are known for it are too few. */
const PLAYED_WITH: Readonly<Record<number, readonly number[]>> = {
  [Type.ROOM1]: [PropEnum.CLAW],
  [Type.ROOM3]: [PropEnum.CHEST],
  [Type.ROOM4]: [PropEnum.GOLD_CARD],
  [Type.ROOM5]: [PropEnum.GOLD_CARD, PropEnum.PILL],
  [Type.ROOM6]: [PropEnum.PILL],
  [Type.ROOM7]: [PropEnum.PILL],
};
const [ALL, ROUNDING] = [1, 1e-9];
const lacks = (player: PlayerData, itemId: number): boolean => {
  const [play] = ENOUGH[itemId] ?? [];
  return play !== undefined && (dailyOf(player)[`found${play}`] ?? 0) < ALL - ROUNDING;
};
const count = (player: PlayerData, itemId: number, found: number): void => {
  const [play, enough] = ENOUGH[itemId] ?? [];
  if (!play || !enough || !lacks(player, itemId)) return;
  const daily = dailyOf(player);
  daily[`found${play}`] = (daily[`found${play}`] ?? 0) + found / enough;
};
const shareOf = ({ playsForGold, room, player }: Seat, kind: T_Fish, itemId: number): number => {
  if (!playsForGold || usefulTo.get(itemId)?.(player) === false) return 0;
  const part = partOf(room, kind, itemId);
  const early = Math.min(ALL, Math.max(EARLY * part, PLAYED_WITH[room.type]?.includes(itemId) ? PART : 0));
  return early && lacks(player, itemId) ? early : part;
};

// ── What carries them ────────────────────────────────────────────────────────

/** Equipment that brings more of a find whenever there is some. */
const MORE: Readonly<Record<number, Power>> = {
  ...Object.fromEntries(DRAGON_BALLS.map((ball) => [ball, Power.MoreBalls])),
  [PropEnum.CHEST]: Power.MoreChests,
  [PropEnum.CHEST_PIECE]: Power.MoreChests,
};
const PILL_POWERS = { likelier: Power.LikelyPills, oneMore: [Power.OneMorePill] };
/** Where two plays share a place, the screen turns to the one that something was found for. */
const CARDS: Readonly<Record<number, number>> = { [PropEnum.PILL]: 0, [PropEnum.GOLD_CARD]: 1 };

const carryFind = (itemId: number): void =>
  carry({
    itemId: () => itemId,
    chance: (seat, { kind }, _price, coins) => (shareOf(seat, kind, itemId) * coins) / FINDS[itemId],
    isMany: true,
    more: MORE[itemId],
    ...(itemId === PropEnum.PILL && PILL_POWERS),
    worth: () => FINDS[itemId],
    told({ player, room, connection }, found) {
      count(player, itemId, found);
      const code = CARDS[itemId];
      if (code !== undefined && room.type === Type.ROOM5) connection?.send('ChangeTipMessage', { code });
    },
  });
for (const itemId of Object.keys(ENOUGH).map(Number)) carryFind(itemId);

/** Lets the fish that are known for a find bring it to those who can use it. */
export const carryFor = (itemId: number, isUseful: (player: PlayerData) => boolean): void => {
  usefulTo.set(itemId, isUseful);
  carryFind(itemId);
};

/** Lets all bosses bring an event's own find while it runs; it is worth so many coins in its play. */
export const carryFromBosses = (itemId: number, coins: number, runs: () => boolean): void => {
  fromEvents.set(itemId, runs);
  FINDS[itemId] = coins;
  carryFind(itemId);
};
