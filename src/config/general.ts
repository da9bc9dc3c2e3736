import type { PackBonus } from './packs';
import {
  every,
  first,
  grouped,
  type Key,
  type Pair,
  type Pieces,
  plain,
  type Run,
  rekeyed,
  replace,
  unprepared,
} from './table';

export * from './awards';
export * from './offers';
export * from './welfare';

/** An item, as bag, prices, rewards and pictures know it. */
export type T_Item = {
  id: number;
  /** Text id of the name. */
  name: number;
  /** A `BagItemType`. */
  type: number;
  functions: number;
  /** Of a fragment: the item that it builds. */
  everyTimeLimit: number;
  /** 0, or the item whose icon is drawn instead; such an item is never listed in the bag. */
  resUrl: number;
  /** Text id of the description. */
  desc: number;
  backpackMax: number;
  /** Of a prop: what one use costs without any left. Of a voucher: what it takes off. */
  worth: number;
  /** What one piece sells for; of equipment: what a permanent copy is worth. */
  recoins: number;
  sort: number;
  /** Quality from 1 to 6; 0 keeps it out of the bag. */
  bgcolor: number;
  /** Of a voucher: the price from which it applies. Of others: above 0 it expires every night. */
  huishou: number;
  inbag: number;
  /** Of a forge material: the share of success it adds. */
  upGunRate: number;
  /** Of a box: what may be in it. Of a gun-add card: first the rate it adds. */
  props: [item: number, count: number][];
};

export const T_Item_Table = {
  ...rekeyed<T_Item>('Item_Table'),
  getVoByType: (type: Key): T_Item[] => every(Object.values(T_Item_Table.getAllVo()), 'type', type),
};

/** A good. Prices and contents are texts: item, "_", amount, joined by ",". */
export type T_Shop = {
  id: number;
  name: string;
  /** Shelf or family of packs: a `ShopType`, or a number that one panel asks for. */
  type: number;
  /** Place on its shelf; -1 is never listed. */
  s: number;
  price: string;
  award: string;
  firstAward: string;
  desc: string;
  res: string;
  productId: string;
  platform: number;
  viplimit: number;
  /** Days that a gun in it lasts; 0 for ever. */
  gunAwardTime: number;
  bgcolor: number;
  dayLimit: number;
  wingAwardTime: number;
  /** The bonuses that raise its coins, when not all do. */
  bonus?: PackBonus;
};

/** The amount in a price like "10012_28". */
const amountOf = ({ price }: { price: string }): number => Number(price.split('_')[1] ?? 0);

const shops = grouped<T_Shop>('Shop_Table', 'type');
/** The goods of a kind; an empty shelf where there are none. */
export const shelfOf = (type: Key): readonly T_Shop[] => shops.group(type) ?? [];
export const T_Shop_Table = {
  parse: shops.parse,
  getVoById: shops.getVoById,
  getAllVo: shops.getAllVo,
  getVoByType: (type: Key): readonly T_Shop[] | undefined => shops.group(type),
  getVoByTypeSort: (type: Key): T_Shop[] => shelfOf(type).toSorted((a, b) => amountOf(a) - amountOf(b)),
  /** The pack of gems that costs exactly this much. */
  getVoByCoinToGem: (amount: number): T_Shop | undefined => shops.group(1)?.find((good) => amountOf(good) === amount),
  sortItem(list: T_Shop[]): void {
    list.sort((a, b) => a.s - b.s);
  },
};

export type T_VipLevel = {
  vipLevel: number;
  /** Yuan paid in all at which the level is reached. */
  levelUpExp: number;
  levelUpAward: string;
  gunName: number;
  lottery: number;
  bankrupt: number;
  unlockskill: string;
  autoMoney: number;
  bankruptMoney: number;
  exchangeMax: number;
  sevenSignMulti: number;
  /** What the level brings, line by line; level 0 brings nothing. */
  desc?: Run[][];
  base_add?: number;
  jbpCoin: number;
};

/** The record of level n stands at position n. */
export const T_VipLevel_Table = plain<T_VipLevel>('VipLevel_Table', 'vipLevel');

export type T_RoleLevel = {
  roleLevel: number;
  /** Experience that completes the level. */
  levelUpExp: number;
  /** What leaving the level brings. */
  levelUpAward: string;
};

export const T_RoleLevel_Table = plain<T_RoleLevel>('RoleLevel_Table', 'roleLevel');

export type T_Language = { id: number; value: string; value_tw?: string; valuePz?: Pieces };

export const T_Language_Table = rekeyed<T_Language>('Language_Table');

/** A mail's text with places like {0}, or a broadcast's pieces with places like "*-0". */
export type T_Email_Template = { id: number; template: string | Run[] };

export const T_Email_Template_Table = plain<T_Email_Template>('Email_Template_Table');

/** A good for fish tickets. */
export type T_Ex = {
  id: number;
  name: number;
  /** 1 also stands on the recommended tab. */
  type: number;
  price: number;
  res: number;
  bgColor: number;
  itemId: number;
  /** 0: delivered outside the game, never listed. */
  isItem: number;
  sort: number;
  vip: number;
  /** How many of the item; its name says so. */
  count: number;
};

export const T_Ex_Table = plain<T_Ex>('Ex_Table');

/** A good for gold cards. */
export type T_Energyex = {
  id: number;
  name: number;
  price: string;
  itemId: number;
  count: number;
  limit: number;
  sort: number;
};

export const T_Energyex_Table = {
  ...plain<T_Energyex>('Energyex_Table'),
  priceCount: (good: T_Energyex | null | undefined): number => (good ? amountOf(good) : 0),
};

export type T_EnergyGame = {
  id: number;
  aname: string;
  status?: number;
  res: string;
  sort: number;
  shopIds: number[];
  state: number;
  baseEnergy: number[];
};

export const T_EnergyGame_Table = plain<T_EnergyGame>('Enegrygame_Table');

/** An achievement: a ladder of targets, each with a reward and points. */
export type T_Achieve = {
  id: number;
  cjid: number;
  cjtype: number;
  cjtypeid: number;
  type: number;
  typeId: number;
  target: number[];
  award: Pair[];
  cjd: number[];
  des: string;
  taskTv: number;
};

export const T_Achieve_Table = {
  /** Groups, in them kinds, in them the achievements in stored order. */
  endLists: [] as T_Achieve[][][],
  parse(): void {
    const list = unprepared<T_Achieve>('Achieve_Table');
    if (!list?.length) return;
    const lists: T_Achieve[][][] = [];
    for (const record of list) {
      while (lists.length < record.cjid) lists.push([]);
      const kinds = lists[record.cjid - 1];
      while (kinds.length < record.cjtype) kinds.push([]);
      kinds[record.cjtype - 1].push(record);
    }
    T_Achieve_Table.endLists = lists;
    replace('Achieve_Table', undefined);
  },
  getAll: (): readonly T_Achieve[][][] => T_Achieve_Table.endLists,
  getItemById: (id: Key): T_Achieve | undefined => first(T_Achieve_Table.endLists.flat(2), 'id', id),
};

/** A fish of the collection book. */
export type T_Collect = {
  id: number;
  voId: number;
  type: number;
  name: string;
  taskCondType: number;
  maxProgress: number;
  sort: number;
};

export const T_Collect_Table = plain<T_Collect>('Collect_Table');

export type T_Collectmain = { id: number; starts: number; award: Pair[]; coinAddPercent: number };

export const T_Collectmain_Table = plain<T_Collectmain>('Collectmain_Table');

/** A step of the book: its conditions stand side by side in three lists. */
export type T_Collecttask = {
  id: number;
  type: number;
  subId: number;
  taskType: number[];
  typeId: number[];
  num: number[];
  award: Pair[];
};

export const T_Collecttask_Table = plain<T_Collecttask>('Collecttask_Table');
