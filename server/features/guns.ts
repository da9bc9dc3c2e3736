import {
  BagItemType,
  ChangeGunState as Change,
  GunUpdateType,
  PropEnum,
  UpdateOrForgeType as Result,
} from '../../src/config/enums/items';
import { T_Item_Table } from '../../src/config/general';
import { type T_Gun, T_Gun_Table, T_GunLvUp_Table } from '../../src/config/guns';
import type { Reward } from '../../src/config/table';
import type { AppMsg } from '../../src/proto';
import { type Content, type Handlers, refuse, type Session } from '../connection';
import { game } from '../game';
import type { Offer } from '../offers';
import { playerOrder } from '../orders';
import { amountOf, give, giveAll, holdings, isOver, noted, type PlayerData, pay, take } from '../player';
import { Power, powerOf, Resonance, resonanceLevel } from '../powers';
import { gunsOf } from '../room/guns';
import { report } from '../room/news';
import { seatOf } from '../room/rooms';
import type { Seat } from '../room/Seat';
import { stacksOf } from '../stacks';
import { starsOf } from '../stars';

// ── What a player carries ────────────────────────────────────────────────────

type Worn = 'skinId' | 'wingId' | 'frameId' | 'weaponId' | 'secretaryId';
const WEARABLE: Readonly<Record<number, [type: BagItemType, place: Worn]>> = {
  [Change.CHANGE_SKIN]: [BagItemType.BATTERY, 'skinId'],
  [Change.CHANGE_WING]: [BagItemType.WING, 'wingId'],
  [Change.CHANGE_KUANG]: [BagItemType.HEAD_KUANG, 'frameId'],
  [Change.CHANGE_GB]: [BagItemType.GB, 'weaponId'],
  [Change.CHANGE_MS]: [BagItemType.MISHU, 'secretaryId'],
};
const owns = ({ items }: PlayerData, itemId: number, type: BagItemType): boolean => {
  const held = items[itemId];
  return held !== undefined && !isOver(held) && T_Item_Table.getVoByKey(itemId)?.type === type;
};
/** A table sees what its player wears no more, and he himself, whose shots would wait for the gun. Frames don't show there. */
export const showEnded = ({ room, player }: Seat, worn: Readonly<PlayerData>): void => {
  for (const [type, [, place]] of Object.entries(WEARABLE)) {
    const skinId = player[place];
    if (skinId === worn[place] || place === 'frameId') continue;
    room.tell('ChangeGunRes', { userId: player.id, type: Number(type), skinId, state: 1 });
  }
};

/** Any gun of the room up to the player's own best. */
const changeRate = (seat: Seat, gunId: number): void => {
  const [lowest, highest] = gunsOf(seat.room.type);
  const { player } = seat;
  if (gunId >= lowest && gunId <= Math.min(highest, player.maxGunId)) seat.gunId = player.gunId = gunId;
  // Refused means: the old one again.
  seat.room.tell('ChangeGunRes', { userId: player.id, type: Change.CHANGE_RATE, gunId: seat.gunId });
};

// ── Better guns ──────────────────────────────────────────────────────────────

const FIRST_FORGED = 15;
const LAST_FORGED = 59;

/** Some guns bring a pack; those with such a picture only announce something. */
const NEWS: ReadonlySet<number> = new Set([4, 5, 6, 7, 8, 9, 11]);
const giveMilestone = (player: PlayerData): readonly Reward[] => {
  const step = T_GunLvUp_Table.getVoByGunId(player.maxGunId);
  if (!step || step.awardResid.some((picture) => NEWS.has(picture))) return [];
  giveAll(player, step.award);
  return step.award;
};
const raise = (player: PlayerData, seat?: Seat): void => {
  player.maxGunId++;
  player.gunId = player.maxGunId;
  if (seat) {
    seat.gunId = player.gunId;
    report(seat, (watcher) => watcher.raisedGun?.(seat));
  }
};

/** Unlocks the next gun for stones, in a room. */
const unlock = ({ player, seat }: Session, gun: T_Gun): Content<AppMsg.UpgradeOrForgeRes> => {
  const [, highest] = gunsOf(seat?.room.type ?? 1);
  if (gun.id >= FIRST_FORGED) return { state: Result.TYPE_NULL };
  if (gun.id >= highest) return { state: Result.TYPE_CUR_ROOM_MAX };
  const [stones] = stacksOf(gun.upgradeOrForgeCost);
  if (!pay(player, stones)) return { state: Result.TYPE_NOENOUGH };
  const [award] = stacksOf(gun.upgradeOrForgeAward);
  give(player, award.itemId, award.count);
  raise(player, seat);
  // The room's own pop-up hands the pack out.
  giveMilestone(player);
  return { state: Result.TYPE_SUC, itemProto: award };
};

/** What comes out of the fire again when a forge has failed, for who knows how: half of the crystals, or more. */
const saved = (player: PlayerData, chosen: number[], slots: number[][]): Reward[] => {
  if (Math.random() >= powerOf(player, Power.ForgeReturns)) return [];
  const share = Math.min(1, 0.5 * (1 + powerOf(player, Power.ForgeReturnsMore)));
  const items = chosen.map((itemId, i) => ({ itemId, count: Math.ceil(share * (slots[i].at(-1) ?? 0)) }));
  giveAll(player, items);
  return items;
};

/** Tries to forge the next gun from a stone and one material for each slot; each failure makes the next try likelier. */
const forge = ({ player, seat }: Session, gun: T_Gun, [, ...chosen]: number[]): Content<AppMsg.UpgradeOrForgeRes> => {
  if (gun.id < FIRST_FORGED) return { state: Result.TYPE_NULL };
  if (gun.id > LAST_FORGED) return { state: Result.TYPE_MAX };
  if (seat && gun.id >= gunsOf(seat.room.type)[1]) return { state: Result.TYPE_CUR_ROOM_MAX };
  // Any of some materials, and how many of it.
  const slots = gun.upgradeOrForgeCost.split(',').map((slot) => slot.split('_').map(Number));
  const fits = slots.length === chosen.length && slots.every((slot, i) => slot.slice(0, -1).includes(chosen[i]));
  if (!fits) return { state: Result.TYPE_NOENOUGH };
  const costs = new Map(stacksOf(gun.forgeCostGem).map((stones) => [stones.itemId, stones.count]));
  for (const [i, itemId] of chosen.entries()) costs.set(itemId, (costs.get(itemId) ?? 0) + (slots[i].at(-1) ?? 0));
  if ([...costs].some(([itemId, count]) => amountOf(player, itemId) < count)) return { state: Result.TYPE_NOENOUGH };

  for (const [itemId, count] of costs) take(player, itemId, count);
  const materials = chosen.reduce((sum, itemId) => sum + (T_Item_Table.getVoByKey(itemId)?.upGunRate ?? 0), 0);
  const gathered = Number(player.notes.forgeBonus ?? 0);
  const works = Math.random() < gun.chance + materials + gathered / 100;
  player.notes.forgeBonus = works ? 0 : gathered + 1;
  const upGunSucRate = Number(player.notes.forgeBonus);
  if (!works) return { state: Result.TYPE_FAIL, upGunSucRate, items: saved(player, chosen, slots) };
  raise(player, seat);
  return { state: Result.TYPE_SUC, upGunSucRate, items: [...giveMilestone(player)] };
};

// ── Gifts of the guns ────────────────────────────────────────────────────────

/** Asks which gifts were taken, or takes one. */
const [ASK, TAKE] = [0, 1];
const takenBy = noted<number[]>('gunGifts', () => []);

export const handlers: Handlers = {
  GetGmInfoReq(session) {
    const { player } = session;
    const { guns, wings, weapons } = starsOf(player);
    const gunLevelIdx = resonanceLevel(player, Resonance.Guns);
    // A level that was just reached is chosen at once.
    const forceSet = Number(gunLevelIdx > Number(player.notes.rageLevel ?? gunLevelIdx));
    if (player.notes.rageLevel !== gunLevelIdx) {
      player.notes.rageLevel = gunLevelIdx;
      game.save(player);
    }
    session.send('GetGmInfoRes', { gunLevel: guns, wingLevel: wings, gbLevel: weapons, gunLevelIdx, forceSet });
  },

  /** Each forged gun has a gift, once its player has come so far. */
  FreeGiftReq(session, { type, value }) {
    const { player } = session;
    const taken = takenBy(player);
    if (type === ASK) session.send('FreeGiftRes', { type, addItem: taken.map((itemId) => ({ itemId })) });
    if (type !== TAKE) return;
    const gun = T_Gun_Table.getVoByKey(value);
    if (!gun || value < FIRST_FORGED || value > player.maxGunId || taken.includes(value)) return refuse(session);
    taken.push(value);
    const addItem = stacksOf(gun.upgradeOrForgeAward);
    giveAll(player, addItem);
    game.save(player);
    session.send('FreeGiftRes', { type, addItem });
  },

  ChangeGunReq(session, { type, changeValue }) {
    const { seat, player } = session;
    const tell = (message: Content<AppMsg.ChangeGunRes>): void => {
      const full = { userId: player.id, type, skinId: changeValue, ...message };
      if (seat) seat.room.tell('ChangeGunRes', full);
      else session.send('ChangeGunRes', full);
    };
    if (type === Change.CHANGE_RATE) {
      if (seat) changeRate(seat, changeValue);
    } else if (type in WEARABLE) {
      const [kind, place] = WEARABLE[type];
      const isOff = changeValue === 0 && type !== Change.CHANGE_SKIN;
      const may = isOff || owns(player, changeValue, kind);
      if (may) player[place] = changeValue;
      if (may) seat?.refit();
      if (type === Change.CHANGE_KUANG) return game.save(player);
      if (may) tell({ state: 1 });
      else session.send('ChangeGunRes', { userId: player.id, type, skinId: player[place], state: 0 });
    }
    game.save(player);
  },

  UpgradeOrForgeReq(session, { type, itemId }) {
    const { player, seat } = session;
    const gun = T_Gun_Table.getVoByKey(player.maxGunId);
    const isUnlock = type === GunUpdateType.UNLOCK;
    const result = gun && (isUnlock ? unlock(session, gun) : forge(session, gun, itemId));
    if (!result) return;
    game.save(player);
    const answer = { type, userId: player.id, afterGunId: player.maxGunId, ...result };
    if (seat && result.state === Result.TYPE_SUC) seat.room.tell('UpgradeOrForgeRes', answer);
    else session.send('UpgradeOrForgeRes', answer);
    // The client has taken its price early, or takes it now: these are the true counts.
    session.send('MajorParameterChange', holdings(player, isUnlock ? [PropEnum.FORGE_STONE] : itemId));
  },
};

/** Each forged gun has a pack, sold once to whoever has come so far. */
export const offers: Record<number, Offer> = Object.fromEntries(
  T_Gun_Table.getAllVo().flatMap(({ id, upgrade_shop }) => {
    const may = ({ maxGunId }: PlayerData): boolean => maxGunId >= id;
    return upgrade_shop ? [[upgrade_shop, { times: 1, per: 'ever', may }]] : [];
  }),
);

export const orders = {
  穿戴: playerOrder(
    '穿戴 玩家ID 物品ID [星级]：给他这件装备并换上，重新登录或进房间后可见',
    (player, itemId, lv = 1) => {
      const type = T_Item_Table.getVoByKey(itemId)?.type;
      const [, place] = Object.values(WEARABLE).find(([kind]) => kind === type) ?? [];
      if (!place) return '没有这件装备';
      player.items[itemId] = { count: 1, expried: 0, lv };
      player[place] = itemId;
      seatOf(player.id)?.refit();
      game.save(player);
      return `${player.name} 换上了 ${itemId}`;
    },
  ),
};
