import { every, first, type Key, plain, type Reward, stored } from './table';

/** A treasure of the day: what may be in it, from least to most. */
export type T_Every1 = {
  id: number;
  award: string;
  minsection: number[];
  maxsection: number[];
  limitOrder: number;
  price: number;
  resetTimes: number;
};
export const T_Every1_Table = plain<T_Every1>('Every1_Table');

/** A price of the day and its three packs, bought one after the other. */
export type T_Every2 = { id: number; price: number; shopid: number[] };
export const T_Every2_Table = plain<T_Every2>('Every2_Table');

/** A boss privilege pack, for coins and for energy. */
export type T_OneShop = {
  id: number;
  type: number;
  shopidc: number;
  shopidp: number;
  coin_max: number;
  times: number;
};
export const T_OneShop_Table = plain<T_OneShop>('OneShop_Table');

/** What must have been paid before a discount opens. */
export type T_DiscountShop = { id: number; ctype: number; needVal: number };
export const T_DiscountShop_Table = {
  getNeedValByType: (ctype: Key): number => first(T_DiscountShop_Table.getAllVo(), 'ctype', ctype)?.needVal ?? 0,
  getAllVo: (): readonly T_DiscountShop[] => stored('Discountshop_Table'),
};

/** A day of a rebate page; `type` is the page. */
export type T_ReBate = {
  id: number;
  price: number;
  type: number;
  award: string;
  totalPrice: number;
  nextprice: number;
};
export const T_ReBate_Table = {
  ...plain<T_ReBate>('ReBate_Table'),
  getVosByType(): T_ReBate[][] {
    const pages: T_ReBate[][] = [];
    for (const day of T_ReBate_Table.getAllVo()) {
      while (pages.length <= day.type) pages.push([]);
      pages[day.type].push(day);
    }
    return pages;
  },
};

/** A red packet of the rooms; `roomId` is its level. */
export type T_RedPak = { id: number; roomId: number; num: number; cost: number; giveArr: string };
const packetsOf = (level: Key): T_RedPak[] => every(T_RedPak_Table.getAllVo(), 'roomId', level);
export const T_RedPak_Table = {
  ...plain<T_RedPak>('RedPak_Table'),
  getVoByRoomid: packetsOf,
  getVoByLevel: packetsOf,
  getNumByRoomid: (level: Key): number => packetsOf(level).length,
  getNumByLevel: (level: Key): number => packetsOf(level).length,
};

export type T_RedPakEc = {
  id: number;
  btnres?: string;
  ecresId: number;
  value: number;
  ecId: number;
  maxnum?: number[];
};
export const T_RedPakEc_Table = plain<T_RedPakEc>('RedPakEc_Table');

export type T_Wheel = Reward & { id: number; type: number };
export const T_Wheel_Table = plain<T_Wheel>('Wheel_Table');

export type T_QuickChat = { id: number; value: string };
export const T_QuickChat_Table = plain<T_QuickChat>('QuickChat_Table');

/** What proving one's real name gives. */
export type T_RealActivity = Reward & { id: number };
export const T_RealActivity_Table = plain<T_RealActivity>('RealActivity_Table');
