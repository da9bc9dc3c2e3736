import { OneKillManyType } from '../../src/config/enums/pond';
import { RequesetRoomState as Type } from '../../src/config/enums/status';
import { type T_Fish, T_FishKinds_Table } from '../../src/config/fish';
import { Power, powerOf } from '../powers';
import { carry, type Drop } from './drops';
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

// ── What kinds of fish are known for ─────────────────────────────────────────

/** So much of a catch comes as what its kind drops; fish that carry little else bring more of it. */
const PART = 0.1;
const CARRIERS_PART = 0.5;
const partOf = ({ functionType }: T_Fish): number => (functionType === OneKillManyType.ELECTRIC ? CARRIERS_PART : PART);

const findOf = ({ id }: T_Fish): number | undefined =>
  T_FishKinds_Table.getVoByKey(id)?.drop.find((itemId) => itemId in FINDS);

/** Equipment that brings more of a find whenever there is some. */
const MORE: Readonly<Record<number, Power>> = {
  ...Object.fromEntries(BALLS.map((ball) => [ball, Power.MoreBalls])),
  [Find.Chest]: Power.MoreChests,
  [Find.ChestPiece]: Power.MoreChests,
};
for (const itemId of [...BALLS, Find.Claw, Find.Chest, Find.ChestPiece, Find.MapPiece]) {
  carry({
    itemId: () => itemId,
    chance: ({ playsForGold }, { kind }, _price, coins) =>
      playsForGold && findOf(kind) === itemId ? (partOf(kind) * coins) / FINDS[itemId] : 0,
    isMany: true,
    more: MORE[itemId],
  });
}

// ── What bosses bring besides, by room ───────────────────────────────────────

const BOSSES_PART = 0.02;
const cards = [Type.ROOM4, Type.ROOM5];
const pills = [Type.ROOM5, Type.ROOM6, Type.ROOM7];
/** Lets the bosses of some rooms carry one of an item for every so many coins that they pay. */
export const fromBosses = (rooms: readonly Type[], itemId: number, one: number, more?: Partial<Drop>): void =>
  carry({
    itemId: () => itemId,
    chance: ({ room }, { kind }, _price, coins) => (kind.isBoss && rooms.includes(room.type) ? coins / one : 0),
    isMany: true,
    ...more,
  });
/** Where two plays share a place, the screen turns to the one that something was found for. */
const [ALCHEMY, CARDS] = [0, 1];
const turnTo =
  (code: number) =>
  ({ room, connection }: Seat): void => {
    if (room.type === Type.ROOM5) connection?.send('ChangeTipMessage', { code });
  };
fromBosses(cards, Find.GoldCard, FINDS[Find.GoldCard] / BOSSES_PART, { told: turnTo(CARDS) });
fromBosses(pills, Find.Pill, FINDS[Find.Pill] / BOSSES_PART, {
  told: turnTo(ALCHEMY),
  likelier: Power.LikelyPills,
  oneMore: [Power.OneMorePill],
});

// ── What the dice allow for ──────────────────────────────────────────────────

/** How much a catch of so many coins brings in finds, as a share of them. */
export const findsIn = ({ playsForGold, room, player }: Seat, kind: T_Fish, coins: number): number => {
  if (!playsForGold) return 0;
  const find = findOf(kind);
  const part = find ? partOf(kind) : 0;
  const more = find && MORE[find] ? powerOf(player, MORE[find]) : 0;
  const count = find ? (part * coins) / FINDS[find] : 1;
  const besides = kind.isBoss ? [cards, pills].filter((rooms) => rooms.includes(room.type)).length : 0;
  return part * (1 + more / Math.max(1, count)) + besides * BOSSES_PART;
};
