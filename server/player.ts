import { BagItemType, PropEnum } from '../src/config/enums/items';
import { RoomGuideEnum } from '../src/config/enums/status';
import { T_SQShow_Table } from '../src/config/equipment';
import { T_Item_Table } from '../src/config/general';
import { DEFAULT_SKIN } from '../src/config/guns';
import type { Reward, TimedReward } from '../src/config/table';
import { AppMsg } from '../src/proto';
import { DAY_SECONDS, dateOf, nowSeconds } from './clock';
import type { Content } from './connection';
import { Deed, happened } from './news';

/** One kind of item in a bag. */
export interface Held {
  count: number;
  /** Seconds since 1970 at which it ends; 0 is never. */
  expried: number;
  lv: number;
}

/** All that is known of a player. Amounts are as the tables hold them, a hundredth of what is shown. */
export interface PlayerData {
  id: number;
  /** The nickname, which is also the name to log in with. */
  name: string;
  /** Proves who it is without a password; it changes with a password reset and a phone binding only. */
  key: string;
  /** The key before, while nobody has come with the new one. */
  oldKey?: string;
  /** Counts fresh logins: the device used last stays in. */
  logins: number;
  password?: { salt: string; hash: string };
  phone: string;
  registered: number;

  coins: number;
  gems: number;
  energys: number;
  /** Fish tickets. */
  coupon: number;
  items: Record<number, Held>;

  roleLevel: number;
  roleExp: number;
  vipLevel: number;
  charged: number;

  gunId: number;
  maxGunId: number;
  maxPetGunId: number;
  skinId: number;
  wingId: number;
  frameId: number;
  weaponId: number;
  secretaryId: number;
  head: string;
  autoLock: number;

  /** The day that the daily values belong to; they begin anew on another. */
  day: string;
  daily: Record<string, number>;
  /** What features remember, by name. */
  notes: Record<string, unknown>;
}

export const newPlayer = (id: number, name: string, key: string): PlayerData => ({
  id,
  name,
  key,
  logins: 0,
  phone: '',
  registered: nowSeconds(),
  coins: 1_180_000_000,
  gems: 200,
  energys: 0,
  coupon: 0,
  items: {
    [PropEnum.LOCK]: { count: 20, expried: 0, lv: 0 },
    [PropEnum.FROZEN]: { count: 10, expried: 0, lv: 0 },
    [PropEnum.FREE_RAGE]: { count: 3, expried: 0, lv: 0 },
    [PropEnum.FORGE_STONE]: { count: 5, expried: 0, lv: 0 },
    [DEFAULT_SKIN]: { count: 1, expried: 0, lv: 0 },
  },
  roleLevel: 1,
  roleExp: 0,
  vipLevel: 0,
  charged: 0,
  gunId: 1,
  maxGunId: 1,
  maxPetGunId: 1,
  skinId: DEFAULT_SKIN,
  wingId: 0,
  frameId: 0,
  weaponId: 0,
  secretaryId: 0,
  head: '1',
  autoLock: 1,
  day: '',
  daily: {},
  notes: {},
});

/** What a feature remembers of each player under a name of its own, from `fresh` on. */
export const noted =
  <T>(name: string, fresh: (player: PlayerData) => T) =>
  (player: PlayerData): T =>
    (player.notes[name] ??= fresh(player)) as T;

/** Until then a newcomer's month card costs him little. */
export const cheapCardEnd = ({ registered }: PlayerData): number => registered + 3600;

/**
 * What was used up since the last login: clients keep what totals don't name. Vouchers are listed anew each time, and equipment
 * ends with a word of its own.
 */
const gone = new WeakMap<PlayerData, Set<number>>();
const remove = (player: PlayerData, itemId: number): void => {
  delete player.items[itemId];
  if (!isVoucher(itemId)) gone.set(player, (gone.get(player) ?? new Set()).add(itemId));
};
/** A login brings the whole bag. */
export const forgetGone = (player: PlayerData): void => void gone.delete(player);

const taken = new WeakMap<PlayerData, readonly number[]>();
/** The values of today: how often something was bought, drawn or claimed. */
export const dailyOf = (player: PlayerData): Record<string, number> => {
  const day = dateOf();
  if (player.day !== day) {
    const itemIds = nightly(player);
    for (const itemId of itemIds) {
      player.coins += player.items[itemId].count * (T_Item_Table.getVoByKey(itemId)?.huishou ?? 0);
      remove(player, itemId);
    }
    taken.set(player, itemIds);
    player.day = day;
    player.daily = {};
  }
  return player.daily;
};
/** What the last night took of a player, also where his first shot of the day has turned it already. */
export const takenOf = (player: PlayerData): readonly number[] => {
  dailyOf(player);
  return taken.get(player) ?? [];
};
export const isVoucher = (itemId: number): boolean => {
  const type = T_Item_Table.getVoByKey(itemId)?.type;
  return type === BagItemType.YH_TICKET || type === BagItemType.DK_TICKET;
};
/** Items that the coming night takes. */
const nightly = ({ items }: PlayerData): number[] =>
  Object.keys(items)
    .map(Number)
    .filter((itemId) => (T_Item_Table.getVoByKey(itemId)?.huishou ?? 0) > 0 && !isVoucher(itemId));

export const isOver = ({ expried }: Held): boolean => expried > 0 && expried <= nowSeconds();
/** Takes away equipment whose time is over, also from who wears it; the answer is what that was. */
export const endEquipment = (player: PlayerData): number[] => {
  const ended = Object.keys(player.items)
    .map(Number)
    .filter((itemId) => isOver(player.items[itemId]) && !isVoucher(itemId));
  for (const itemId of ended) delete player.items[itemId];
  for (const place of ['skinId', 'wingId', 'frameId', 'weaponId', 'secretaryId'] as const) {
    if (ended.includes(player[place])) player[place] = place === 'skinId' ? DEFAULT_SKIN : 0;
  }
  return ended;
};

// ── What a player owns ───────────────────────────────────────────────────────

/** Items that are purses: they have no place in the bag. */
const PURSES = {
  [PropEnum.GOLD]: 'coins',
  [PropEnum.GEM]: 'gems',
  [PropEnum.ENERGY]: 'energys',
  [PropEnum.FISH_TICKIT]: 'coupon',
} as const;
const purseOf = (itemId: number): (typeof PURSES)[keyof typeof PURSES] | undefined =>
  PURSES[itemId as keyof typeof PURSES];

export const amountOf = (player: PlayerData, itemId: number): number => {
  const purse = purseOf(itemId);
  return purse ? player[purse] : (player.items[itemId]?.count ?? 0);
};
/** Whether a piece is a player's for good: one that he may only try ends. */
export const isOwned = ({ items }: PlayerData, itemId: number): boolean => items[itemId]?.expried === 0;

const EQUIPMENT: ReadonlySet<number> = new Set([
  BagItemType.BATTERY,
  BagItemType.WING,
  BagItemType.HEAD_KUANG,
  BagItemType.GB,
  BagItemType.MISHU,
  BagItemType.ZB_CARD,
]);
/** Things to wear, of which nobody needs two. */
export const isEquipment = (itemId: number): boolean => EQUIPMENT.has(T_Item_Table.getVoByKey(itemId)?.type ?? 0);

/** A further copy of what somebody has for good becomes something else: he gets it when his client asks, and is told. */
interface Double {
  from: Reward & { expriedSec?: number };
  into: Reward;
}
export const doublesOf = noted<Double[]>('doubles', () => []);
/** Ten draws may bring the same wings five times: he reads of them once. */
const keepDouble = (player: PlayerData, double: Double): void => {
  const { from, into } = double;
  const doubles = doublesOf(player);
  const same = doubles.find((one) => one.from.itemId === from.itemId && one.into.itemId === into.itemId);
  if (!same) {
    doubles.push(double);
    return;
  }
  same.into.count += into.count;
  if (from.expriedSec) same.from.expriedSec = (same.from.expriedSec ?? 0) + from.expriedSec;
  else same.from.count += from.count;
};
const CHIPS = 10;
/** The only gun without a price or fragments counts as ten fragments of another. */
const PLAIN_GUN = 20_078;
const GUN_CHIP = 25_003;
/** The coins that one more copy of equipment is worth, for good. */
export const copyWorth = (itemId: number): number => {
  const coinsOf = (id: number): number => T_Item_Table.getVoByKey(id)?.recoins ?? 0;
  return itemId === PLAIN_GUN ? CHIPS * coinsOf(GUN_CHIP) : coinsOf(itemId);
};
/** Artifacts, treasures and blessings become fragments; some more days of a gun or wing are worth coins. */
const doubleOf = (itemId: number, count: number, days: number): Double | undefined => {
  const { chip } = T_SQShow_Table.getVoByKey(itemId) ?? {};
  if (chip) return { from: { itemId, count }, into: { itemId: chip, count: CHIPS * count } };
  const coins = Math.floor((copyWorth(itemId) / 1000) * days);
  return coins && isEquipment(itemId)
    ? {
        from: { itemId, count: 1, expriedSec: Math.round(days * DAY_SECONDS) },
        into: { itemId: PropEnum.GOLD, count: coins },
      }
    : undefined;
};
/** Gives an item; `days` above 0 make it end. */
export const give = (player: PlayerData, itemId: number, count: number, days = 0): void => {
  const purse = purseOf(itemId);
  if (purse) {
    player[purse] += count;
    return;
  }
  const held = player.items[itemId];
  const double = held && !held.expried ? doubleOf(itemId, count, days) : undefined;
  if (double) {
    keepDouble(player, double);
    return;
  }
  const added = days * DAY_SECONDS;
  if (!held) {
    player.items[itemId] = { count, expried: days > 0 ? nowSeconds() + added : 0, lv: 0 };
    return;
  }
  // More time for a piece is no second piece.
  const isSame = isEquipment(itemId) && (days > 0 || held.expried > 0);
  if (!isSame) held.count += count;
  if (held.expried > 0) held.expried = days > 0 ? Math.max(held.expried, nowSeconds()) + added : 0;
};
/** Gives everything that a table lists; what lasts has its time in minutes. */
export const giveAll = (player: PlayerData, rewards: readonly (Reward | TimedReward)[]): void => {
  for (const reward of rewards) {
    give(player, reward.itemId, reward.count, 'time' in reward ? reward.time / (24 * 60) : 0);
  }
};
/** Takes an item away; false, and nothing taken, when there are too few. */
export const take = (player: PlayerData, itemId: number, count: number): boolean => {
  if (!(count >= 0) || amountOf(player, itemId) < count) return false;
  const purse = purseOf(itemId);
  if (purse) player[purse] -= count;
  else if (count) {
    player.items[itemId].count -= count;
    if (player.items[itemId].count <= 0) remove(player, itemId);
    if (itemId === PropEnum.FORGE_STONE) happened(player, Deed.USE_ITEM, itemId, count);
  }
  return true;
};
/** Takes a price; a gem stands for each forge stone that is missing. */
export const pay = (player: PlayerData, { itemId, count }: Reward): boolean => {
  const gems = itemId === PropEnum.FORGE_STONE ? Math.max(0, count - amountOf(player, itemId)) : 0;
  return take(player, PropEnum.GEM, gems) && take(player, itemId, count - gems);
};

// ── What a player has learned ────────────────────────────────────────────────

/** The sections of the guide that he has been led through. */
export const lessonsOf = noted<RoomGuideEnum[]>('lessons', () => []);
export const isTaught = (player: PlayerData, section: RoomGuideEnum): boolean => lessonsOf(player).includes(section);

// ── What the client is told ──────────────────────────────────────────────────

const heldBy = ({ items }: PlayerData): number[] => Object.keys(items).map(Number);
const heldOrGone = (player: PlayerData): number[] => [...new Set([...heldBy(player), ...(gone.get(player) ?? [])])];
/** How much of each there is, none included. Energy is told among them. */
const infosOf = ({ items, energys }: PlayerData, itemIds: readonly number[]): AppMsg.ItemInfo[] => [
  ...itemIds.map((itemId) => {
    const { count = 0, expried = 0, lv = 0 } = items[itemId] ?? {};
    return new AppMsg.ItemInfo({ itemId, totalCount: count, expried, lv });
  }),
  new AppMsg.ItemInfo({ itemId: PropEnum.ENERGY, totalCount: energys, expried: 0, lv: 0 }),
];
export const itemInfos = (player: PlayerData): AppMsg.ItemInfo[] => infosOf(player, heldBy(player));

export const playerInfo = (player: PlayerData): AppMsg.PlayerInfo =>
  new AppMsg.PlayerInfo({
    userId: player.id,
    nickName: player.name,
    iconUrl: player.head,
    gems: player.gems,
    coins: player.coins,
    energys: player.energys,
    coupon: player.coupon,
    gunId: player.gunId,
    maxGunId: player.maxGunId,
    maxPetGunId: player.maxPetGunId,
    roleLevel: player.roleLevel,
    roleExp: player.roleExp,
    vipLevel: player.vipLevel,
    batterySkinId: player.skinId,
    gunrestSkinId: player.frameId,
    wingId: player.wingId,
    curGbId: player.weaponId,
    curMSId: player.secretaryId,
    totalChargeRMB: player.charged,
    autoLock: player.autoLock,
    matchGuide: isTaught(player, RoomGuideEnum.TICKET) && !isTaught(player, RoomGuideEnum.EX) ? 2 : 1,
    isRobot: 0,
    isFirstDay: 0,
    hasExchangePetScore: dailyOf(player).converted ?? 0,
    upGunSucRate: Number(player.notes.forgeBonus ?? 0),
    gunAddLevel: 0,
    monthLeftSec: cheapCardEnd(player),
  });

/** The totals as they stand now: what the client took early or missed is right again. */
export const totals = (player: PlayerData): AppMsg.MajorParameterChange =>
  new AppMsg.MajorParameterChange({
    userId: player.id,
    coins: player.coins,
    gems: player.gems,
    level: 0,
    coupon: player.coupon,
    item: infosOf(player, heldOrGone(player)),
  });

/**
 * What a player holds besides coins: rooms keep their own count of those. `itemIds` names the items that a request has
 * changed; without it all are told. Vouchers are left out, since the client adds them to its list.
 */
export const holdings = (player: PlayerData, itemIds?: readonly number[]): Content<AppMsg.MajorParameterChange> => ({
  userId: player.id,
  coins: -1,
  gems: player.gems,
  level: 0,
  coupon: player.coupon,
  item: infosOf(
    player,
    (itemIds ?? heldOrGone(player)).filter((itemId) => !purseOf(itemId) && !isVoucher(itemId)),
  ),
});
