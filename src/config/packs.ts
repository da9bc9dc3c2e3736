import { BagItemType, PropEnum, ShopType } from './enums/items';
import { shelfOf, T_Item_Table, type T_Shop, T_Shop_Table } from './general';
import type { Pair, TimedReward } from './table';

/** Which of a player's bonuses raise the coins of a good. Energy never takes the gun's. */
export type PackBonus = 'none' | 'total' | 'gun' | 'both';

export interface Pack {
  price: Pair;
  /** Coins or energy: what bonuses raise. */
  money?: Pair;
  /** All of a player's bonuses together raise it: only there a badge may tell of them. */
  isRaised: boolean;
  /** Everything else; `time` in days, 0 for ever. */
  rest: TimedReward[];
}
/** What of a player counts when a good is paid out. */
export interface Buyer {
  /** All bonuses together, in percent. */
  total: number;
  /** What the highest gun adds to coins, as a fraction. */
  gun: number;
  /** What equipment adds to the money in free gifts, in percent. */
  gifts?: number;
  /** A first purchase is still due. */
  isFirst?: boolean;
}

/** Reads what tables write as "item_count,item_count"; "0" and nothing are no items. */
export const pairsOf = (text: string): Pair[] =>
  text.split(',').flatMap((part): Pair[] => {
    const [itemId, count] = part.split('_').map(Number);
    return itemId && count ? [[itemId, count]] : [];
  });
const isMoney = ([itemId]: Pair): boolean => itemId === PropEnum.GOLD || itemId === PropEnum.ENERGY;

const daysOf = ({ gunAwardTime, wingAwardTime }: T_Shop, itemId: number): number => {
  const type = T_Item_Table.getVoByKey(itemId)?.type;
  if (type === BagItemType.BATTERY) return gunAwardTime;
  return type === BagItemType.WING ? wingAwardTime : 0;
};
const read = (good: T_Shop): Pack => {
  const { bonus = 'both' } = good;
  const [itemId, count = 0] = good.price.split('_').map(Number);
  const award = pairsOf(good.award);
  const money = award.find(isMoney);
  return {
    price: [itemId, count],
    money,
    isRaised: money !== undefined && (bonus === 'both' || bonus === 'total'),
    rest: award
      .filter((pair) => pair !== money)
      .map(([id, amount]) =>
        // Packs write the days of this card as its count.
        id === PropEnum.AUTOGUN_CARD
          ? { itemId: id, count: 1, time: amount }
          : { itemId: id, count: amount, time: daysOf(good, id) },
      ),
  };
};
/** Sold for money itself, not for tickets. */
export const isForMoney = ({ type }: T_Shop): boolean => type === ShopType.Ticket || type === 16;

/** What the official site takes from players with a discount, to the nearest tenth of a yuan. */
export const reduced = (yuan: number): number => Math.round(0.98 * yuan * 10) / 10;

/** What a good costs and holds. */
export const packOf = (shopId: number): Pack | undefined => {
  const good = T_Shop_Table.getVoById(shopId);
  return good && read(good);
};

/** On these shelves the first purchase brings something more. */
const WELCOMES: ReadonlySet<number> = new Set([ShopType.Gold, ShopType.Gem, ShopType.Ticket]);

/** What a buyer gets: cells show it, the server pays it. */
export const paid = (shopId: number, { total, gun, gifts = 0, isFirst = false }: Buyer): TimedReward[] => {
  const good = T_Shop_Table.getVoById(shopId);
  if (!good) return [];
  const { price, money, isRaised, rest } = read(good);
  const { bonus = 'both' } = good;
  const rewards = [...rest];
  if (money) {
    const [itemId, amount] = money;
    const all = isRaised ? 1 + total / 100 : 1;
    const own = itemId === PropEnum.GOLD && (bonus === 'gun' || bonus === 'both') ? 1 + gun : 1;
    const free = price[1] ? 1 : 1 + gifts / 100;
    // A share like 1.1 x 1.2 falls a hair short of what it means.
    rewards.unshift({ itemId, count: Math.floor(Number((amount * all * own * free).toFixed(3))), time: 0 });
  }
  if (!isFirst || !WELCOMES.has(good.type)) return rewards;
  for (const [itemId, count] of pairsOf(good.firstAward)) {
    const same = rewards.find((reward) => reward.itemId === itemId);
    if (same) same.count += count;
    else rewards.push({ itemId, count, time: 0 });
  }
  return rewards;
};

/** From which gun on each pack of coins is the right one, the dearest first. */
const COIN_PACKS: readonly [pack: number, fromGun: number][] = [
  [48, 54],
  [33, 44],
  [32, 33],
  [31, 28],
  [58, 24],
  [28, 0],
];
/** The pack for a player's gun; when that was bought, the next one down that wasn't. */
export const fittingPack = (
  gun: number,
  isBought: (id: number) => boolean,
  ids: readonly number[] = COIN_PACKS.map(([id]) => id),
): number | undefined => {
  let isAbove = false;
  for (const [i, [id, from]] of COIN_PACKS.entries()) {
    const fits = gun >= from && gun < (COIN_PACKS[i - 1]?.[1] ?? Number.POSITIVE_INFINITY);
    if (!ids.includes(id) || !(fits || isAbove)) continue;
    if (!isBought(id)) return id;
    isAbove = true;
  }
  return undefined;
};

/** Packs of gold cards bless about as many lucky draws as their cards lead to: each reaches the least. */
export const BLESSINGS: Readonly<Record<number, { least: number; draws: number }>> = {
  804: { least: 4000, draws: 1 },
  805: { least: 4000, draws: 10 },
  806: { least: 6000, draws: 50 },
};

/** Rooms whose packs have numbers of their own: older ones still lie on their shelves. */
const ROOM_PACKS: Readonly<Record<number, readonly [small: number, large: number]>> = {
  4: [264, 265],
  5: [266, 267],
  6: [268, 269],
};
/** What a room's own game is played with: a small pack and a large one. Not every room has them. */
export const roomPacksOf = (room: number): readonly number[] =>
  ROOM_PACKS[room] ?? [1, 2].flatMap((size) => shelfOf(3000 + 10 * room + size)[0]?.id ?? []);
