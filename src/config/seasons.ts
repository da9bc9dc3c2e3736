import { counted, every, first, grouped, type Key, type Pair, plain, type Reward } from './table';

// ── The boss season ──────────────────────────────────────────────────────────
// "c" and "p" at the end of a field: the value for coins and the one for energy.

/** A cell of the board, line by line: how much of the season's item it costs. */
export type T_Bs_Bingo = { id: number; target: number };
export const T_Bs_Bingo_Table = plain<T_Bs_Bingo>('Bs_Bingo_Table');

/** What the board's lines give, then its columns, then the whole. */
export type T_Bs_Bingoa = { id: number; awardc: Pair; awardp: Pair };
export const T_Bs_Bingoa_Table = plain<T_Bs_Bingoa>('Bs_Bingoa_Table');

export type T_Bs_Task = {
  id: number;
  type: number;
  typeId: number;
  target: number;
  award: Pair;
  desc: string;
  season: number;
};
export const T_Bs_Task_Table = {
  ...plain<T_Bs_Task>('Bs_Task_Table'),
  getAllVoBySession: (season: Key): T_Bs_Task[] => every(T_Bs_Task_Table.getAllVo(), 'season', season),
};

/** A day of a sign-in; `signFs` is the price of a late one in forge stones. */
export type SignDay = { id: number; award: Pair[]; signFs: number };
export type T_Bs_Sign = SignDay;
export const T_Bs_Sign_Table = plain<T_Bs_Sign>('Bs_Sign_Table');

/** A good of an event's shop and how often it may be bought. */
export type EventGood = { id: number; shopidc: number; shopidp: number; times: number };
export type T_Bs_Shop = EventGood;
export const T_Bs_Shop_Table = plain<T_Bs_Shop>('Bs_Shop_Table');

/** How the event looks in one of its dresses: skins, animations, pictures and colours by name. */
export type T_Bs_SkinBase = {
  id: number;
  resGroup: string;
  mainSkin: string;
  tab1Skin: string;
  tab2Skin: string;
  tab3Skin: string;
  tab4Skin: string;
  tab5Skin: string;
  tab1ItemSkin: string;
  tab1BoxSkin: string;
  tab1AwardSkin: string;
  tab2ItemSkin: string;
  tab3ItemSkin: string;
  tab3AwardSkin: string;
  tab4ItemSkin: string;
  awardItemSkin: string;
  mainDb: string;
  kuangDb: string;
  tabBtnUnsed: string;
  tabBtnSed: string;
  tabBtnColor1: number;
  tabBtnColor2: number;
  iconMain: string;
  iconSub: string;
  signDays: number;
  signGap: number;
  showTime: boolean;
};
export const T_Bs_SkinBase_Table = plain<T_Bs_SkinBase>('Bs_SkinBase_Table');

/** A season's boss: its art, its item and the dress that goes with it. */
export type T_Bs_BossSeason = {
  id: number;
  season: number;
  skinId: number;
  bossDb: string;
  bossKuangDb: string;
  bossFishId: number;
  itemId: number;
  itemCount: number;
  bossImg: string;
};
const seasons = plain<T_Bs_BossSeason>('Bs_BossSeason_Table');
const ofSeason = (season: Key): T_Bs_BossSeason | undefined => first(seasons.getAllVo(), 'season', season);
export const T_Bs_BossSeason_Table = { getVoBySeason: ofSeason, getVoById: ofSeason, getAllVo: seasons.getAllVo };

/** What a place on a boss board gives; its id is the place. */
export type T_SLBRank = { id: number; award: Reward[] };
export const T_SLBBoss1Rank_Table = plain<T_SLBRank>('SLBBoss1Rank_Table');
export const T_SLBBoss2Rank_Table = plain<T_SLBRank>('SLBBoss2Rank_Table');
export const T_SLBBoss3Rank_Table = plain<T_SLBRank>('SLBBoss3Rank_Table');
export const T_SLBLuckyRank_Table = plain<T_SLBRank>('SLBLuckyRank_Table');

// ── The year festival ────────────────────────────────────────────────────────
// A digit at the end of a field names the festival's dress.

/** Item, how many, and how long it lasts. */
export type Lasting = [item: number, count: number, time: number];

export type T_Year_Base = {
  id: number;
  startTime: number;
  endTime: number;
  yhScore: number[];
  yhAward1: Lasting[];
  yhAward2: Lasting[];
  yhAward3: Lasting[];
  yhAward4: Lasting[];
};
export const T_Year_Base_Table = plain<T_Year_Base>('YearBase_Table');

export type T_Year_Task = {
  id: number;
  tab: number;
  /** What it counts, and of what. */
  type: number;
  typeId: number;
  target: number;
  award1: Pair[];
  award2: Pair[];
  award3: Pair[];
  desc1: string;
  desc2: string;
  desc3: string;
};
const festivalTasks = grouped<T_Year_Task>('YearTask_Table', 'tab');
export const T_Year_Task_Table = {
  parse: festivalTasks.parse,
  getVoByTab: festivalTasks.group,
  getVoByID: (tab: Key, id: Key): T_Year_Task | undefined => first(festivalTasks.group(tab), 'id', id),
};

export type T_Year_ExShop = {
  id: number;
  price: number;
  award1: string;
  award2: string;
  award3: string;
  award4: string;
  times: number;
  sort: number;
};
export const T_Year_ExShop_Table = plain<T_Year_ExShop>('YearExshop_Table');

export type T_Year_Shop = {
  id: number;
  shopid1: number;
  shopid2: number;
  shopid3: number;
  shopid4: number;
  times: number;
};
export const T_Year_Shop_Table = plain<T_Year_Shop>('YearShop_Table');

/** A level of the festival's pass: what everybody gets, and what its buyers get. */
export type T_Year_Btps = {
  id: number;
  type: number;
  typeId1: number;
  typeId2: number;
  typeId3: number;
  typeId4: number;
  target: number;
  muAward1: Pair[];
  tsAward1: Pair[];
  muAward2: Pair[];
  tsAward2: Pair[];
  muAward3: Pair[];
  tsAward3: Pair[];
  muAward4: Pair[];
  tsAward4: Pair[];
};
export const T_Year_Btps_Table = counted<T_Year_Btps>('YearBtps_Table');

export type T_Year_Rank = {
  id: number;
  type: number;
  rank: number;
  award1: Reward[];
  award2: Reward[];
  award3: Reward[];
  award4: Reward[];
  desc: string;
};
export const T_Year_Rank_Table = plain<T_Year_Rank>('YearRank_Table');

/** A dated day: its start in server seconds, and its date as a number like 20250128. */
export type T_Year_Sign = { id: number; time: number; award: Lasting[]; checkTime: number };
export const T_Year_Sign_Table = plain<T_Year_Sign>('YearSign_Table');

/** Dates are written as they are in China. */
const EIGHT_HOURS = 8 * 3600;
const dateNumber = (time: number): number =>
  Number(new Date((time + EIGHT_HOURS) * 1000).toISOString().slice(0, 10).replaceAll('-', ''));
/** The days of the lanterns. With a `start` the first one begins there, and the others as long after it as they do. */
export const lanternDays = (start = 0): readonly T_Year_Sign[] => {
  const days = T_Year_Sign_Table.getAllVo();
  if (!start) return days;
  return days.map((day) => {
    const time = start + day.time - days[0].time;
    return { ...day, time, checkTime: dateNumber(time) };
  });
};
