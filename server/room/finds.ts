import { OneKillManyType } from '../../src/config/enums/pond';
import { RequesetRoomState as Type } from '../../src/config/enums/status';
import { type T_Fish, T_FishKinds_Table } from '../../src/config/fish';
import { dailyOf, type PlayerData } from '../player';
import { Power, powerOf } from '../powers';
import { carry } from './drops';
import type { Room } from './Room';
import type { Seat } from './Seat';

/** What the rooms' own plays are played with. */
export enum Find {
  Claw = 60001,
  Chest = 60003,
  AnyBall = 60014,
  ChestPiece = 60015,
  MapPiece = 60016,
  Pill = 60060,
  GoldCard = 161008,
}
/** From the one-star ball to the seven-star one. */
export const BALLS = [60004, 60005, 60006, 60007, 60008, 60009, 60013];

const BALL = 1.4e8;
const CHEST = 2.5e9;
/** About what each is worth in its play. */
export const FINDS: Readonly<Record<number, number>> = {
  ...Object.fromEntries(BALLS.map((ball) => [ball, BALL])),
  [Find.Claw]: 3e7,
  [Find.AnyBall]: BALL,
  [Find.Chest]: CHEST,
  [Find.ChestPiece]: CHEST / 4,
  [Find.MapPiece]: 9e9,
  [Find.Pill]: 1.5e10,
  [Find.GoldCard]: 2e9,
};

// ── How much of a catch they are ─────────────────────────────────────────────

/** So much of a catch comes as what its kind is known for; fish that carry little else bring more of it. */
const PART = 0.1;
const CARRIERS_PART = 0.5;
const findOf = ({ id }: T_Fish): number | undefined =>
  T_FishKinds_Table.getVoByKey(id)?.drop.find((itemId) => itemId in FINDS);
/** What all bosses of some rooms bring besides. */
const BOSSES_PART = 0.02;
const FROM_BOSSES: Readonly<Record<number, readonly Type[]>> = {
  [Find.GoldCard]: [Type.ROOM4, Type.ROOM5],
  [Find.Pill]: [Type.ROOM5, Type.ROOM6, Type.ROOM7],
};
const partOf = ({ type }: Room, kind: T_Fish, itemId: number): number => {
  if (findOf(kind) === itemId) return kind.functionType === OneKillManyType.ELECTRIC ? CARRIERS_PART : PART;
  return kind.isBoss && FROM_BOSSES[itemId]?.includes(type) ? BOSSES_PART : 0;
};

/** How many of each are enough to play once: balls count together, and four pieces are a chest. */
const ENOUGH: Readonly<Record<number, readonly [play: Find, count: number]>> = {
  ...Object.fromEntries(BALLS.map((ball) => [ball, [Find.AnyBall, 1]])),
  [Find.Claw]: [Find.Claw, 1],
  [Find.Chest]: [Find.Chest, 1],
  [Find.ChestPiece]: [Find.Chest, 4],
  [Find.GoldCard]: [Find.GoldCard, 3],
  [Find.Pill]: [Find.Pill, 3],
};
/** Until the day has brought that much, finds are so many times likelier, and their fish rarer for it. */
const EARLY = 10;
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
  const part = playsForGold ? partOf(room, kind, itemId) : 0;
  return part && lacks(player, itemId) ? Math.min(ALL, EARLY * part) : part;
};

// ── What carries them ────────────────────────────────────────────────────────

/** Equipment that brings more of a find whenever there is some. */
const MORE: Readonly<Record<number, Power>> = {
  ...Object.fromEntries(BALLS.map((ball) => [ball, Power.MoreBalls])),
  [Find.Chest]: Power.MoreChests,
  [Find.ChestPiece]: Power.MoreChests,
};
const PILL_POWERS = { likelier: Power.LikelyPills, oneMore: [Power.OneMorePill] };
/** Where two plays share a place, the screen turns to the one that something was found for. */
const CARDS: Readonly<Record<number, number>> = { [Find.Pill]: 0, [Find.GoldCard]: 1 };

for (const itemId of [...Object.keys(ENOUGH).map(Number), Find.MapPiece]) {
  carry({
    itemId: () => itemId,
    chance: (seat, { kind }, _price, coins) => (shareOf(seat, kind, itemId) * coins) / FINDS[itemId],
    isMany: true,
    more: MORE[itemId],
    ...(itemId === Find.Pill && PILL_POWERS),
    told({ player, room, connection }, found) {
      count(player, itemId, found);
      const code = CARDS[itemId];
      if (code !== undefined && room.type === Type.ROOM5) connection?.send('ChangeTipMessage', { code });
    },
  });
}

/** How much a catch of so many coins brings in finds, as a share of them: the dice allow for it. */
export const findsIn = (seat: Seat, kind: T_Fish, coins: number): number =>
  [findOf(kind) ?? 0, ...(kind.isBoss ? [Find.GoldCard, Find.Pill] : [])].reduce((sum, itemId) => {
    const share = shareOf(seat, kind, itemId);
    if (!share || !MORE[itemId]) return sum + share;
    const found = (share * coins) / FINDS[itemId];
    return sum + share * (1 + powerOf(seat.player, MORE[itemId]) / Math.max(1, found));
  }, 0);
