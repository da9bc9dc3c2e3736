import { PropEnum } from './enums/items';
import {
  every,
  first,
  type Groups,
  groupBy,
  type Key,
  type Pair,
  plain,
  type Reward,
  stored,
  type TimedReward,
} from './table';

/** What a task asks for: a kind of condition, its object and the amount. */
export type Condition = { type: number; typeId: number; value: number };
/** Gun rates, coins spent and won, energy won. */
const UNITS: Readonly<Record<number, PropEnum>> = {
  2: PropEnum.GOLD,
  6: PropEnum.GOLD,
  13: PropEnum.GOLD,
  18: PropEnum.ENERGY,
};
/** What a kind of condition counts, where that is money: players read a hundred times as much of it. 0 is all else. */
export const unitOf = (type: number): number => UNITS[type] ?? 0;

/** A task of the king road; `type` is its day. */
export type T_KingTask = {
  id: number;
  type: number;
  /** 1 counts minutes online. */
  taskType: number;
  des: string;
  condition: Condition;
  award: Reward;
  awardScore: number;
  target: number;
  /** Where its button leads: a room when `totoType` is 0. */
  roomid: number;
  showRoom: number;
  totoType: number;
};

const kingTasks = plain<T_KingTask>('KingTask_Table');
export const T_KingTask_Table = {
  KingTaskType_Table: {} as Groups<T_KingTask>,
  parse(): void {
    T_KingTask_Table.KingTaskType_Table = groupBy(stored<T_KingTask[]>('KingTask_Table'), 'type');
  },
  getVoById: kingTasks.getVoByKey,
  getVoByType: (type: Key): readonly T_KingTask[] | undefined => T_KingTask_Table.KingTaskType_Table[type as number],
  getAllVo: kingTasks.getAllVo,
};

export type T_KingTaskAward = { id: number; score: number; award: Reward; gunAwardTime: number };
export const T_KingTaskAward_Table = plain<T_KingTaskAward>('KingTaskAward_Table');

/** A step of the new player's guide. */
export type T_Guide = {
  id: number;
  name: string;
  /** Plain, or in pieces of text, colour and size. */
  desc: string | [text: string, color: number, size: number][];
  info: string;
  icon: string;
  tipsW_H: number[] | string;
  /** What stays light: width, height, picture, scale, x, y; "0" for nothing. */
  containW_H: string;
};
export const T_Guide_Table = plain<T_Guide>('Guide_Table');

/** A chest that opens at so much liveness; type 1 by day, 2 by week. */
export type T_GiftActiveLiveness = { id: number; targetValue: number; type: number; desc?: string; award: Reward[] };
export const T_GiftActiveLiveness_Table = {
  ...plain<T_GiftActiveLiveness>('GiftActiveLiveness_Table'),
  getVoByType: (type: Key): T_GiftActiveLiveness[] => every(T_GiftActiveLiveness_Table.getAllVo(), 'type', type),
};

export type T_GiftActiveTask = {
  id: number;
  desc: string;
  award: Reward[];
  target: number;
  condition: Condition;
  taskTv: number;
};
export const T_GiftActiveTask_Table = plain<T_GiftActiveTask>('GiftActiveTask_Table');

/** A day of the month's sign-in. */
export type T_GiftMonthSign = Reward & { id: number; vip: number };
export const T_GiftMonthSign_Table = plain<T_GiftMonthSign>('GiftMonthSign_Table');

export type T_GiftSign = { id: number; type: number; award: Pair[] };
export const T_GiftSign_Table = plain<T_GiftSign>('GiftSign_Table');

export type T_GiftSignCon = { id: number; type: number; coins: number; target: number[] };
export const T_GiftSignCon_Table = { getVoByKey: plain<T_GiftSignCon>('GiftSignContinue_Table').getVoByKey };

export type T_SevenGiftActivity = {
  id: number;
  day: number;
  title: string;
  desc: string;
  award: Reward[];
  targetValue: number;
};
export const T_SevenGiftActivity_Table = {
  ...plain<T_SevenGiftActivity>('SevenGiftActivity_Table'),
  getVoByDay: (day: Key): T_SevenGiftActivity | undefined => first(T_SevenGiftActivity_Table.getAllVo(), 'day', day),
};

/** So many coins become as much energy, for who has a gun whose shots cost this. */
export const ENERGY_EXCHANGE = { count: 1e11, gun: 5e7 };
/** Seconds of automatic fire that everybody has for free each day. */
export const FREE_FIRE = 600;

/** Gifts of a player's first three days, each for its code. */
export const LOGIN_GIFTS = [
  { code: 'prize71', coins: 1e7 },
  { code: 'prize72', coins: 3e7 },
  { code: 'prize73', coins: 6e7 },
];

export type T_Tomorrow = { id: number; type: number; time: number; award: Pair[] };
export const T_Tomorrow_Table = plain<T_Tomorrow>('Tomorrow_Table');

export type T_NewPlayerGift = { id: number; award: TimedReward[] };
export const T_NewPlayerGift_Table = plain<T_NewPlayerGift>('NewPlayerGift_Table');

/** A first purchase that pays on each of the days after it. */
export type T_Firstcharge = { id: number; shopid: number; days: number[]; award: Pair[][] };
export const T_Firstcharge_Table = plain<T_Firstcharge>('Firstcharge_Table');

export type T_Sevencharge = {
  id: number;
  type: number;
  tk_money: number;
  award: Pair;
  seaon: number;
  loop: number;
};
export const T_Sevencharge_Table = plain<T_Sevencharge>('Sevencharge_Table');

export type T_DayTotal = { id: number; totalPrice: number; award: string };
export const T_DayTotal_Table = plain<T_DayTotal>('DayTotal_Table');
