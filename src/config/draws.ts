import type { EventGood, SignDay } from './seasons';
import { counted, every, first, type Key, type Pair, plain, type Reward, seasonal } from './table';

// ── Seasonal draw ────────────────────────────────────────────────────────────

/** Type 1: the prizes and their chances. Type 2: what so many draws bring besides. */
export type T_Gb_Rate = { id: number; type: number; award: Pair[]; rate: number[]; season: number };
export const T_Gb_Rate_Table = seasonal<T_Gb_Rate>('Gb_Rate_Table');

/** A band of a board, up to `rank`. */
export type RankBand = { id: number; type: number; rank: number; award: Pair[]; desc: string };
export type T_Gb_Rank = RankBand & { season: number };
export const T_Gb_Rank_Table = seasonal<T_Gb_Rank>('Gb_Rank_Table');
export type T_Gb_Sign = SignDay;
export const T_Gb_Sign_Table = plain<T_Gb_Sign>('Gb_Sign_Table');
export type T_Gb_Charge = { id: number; charge: number; award: Pair };
export const T_Gb_Charge_Table = plain<T_Gb_Charge>('Gb_Charge_Table');
export type T_Gb_Shop = EventGood;
export const T_Gb_Shop_Table = plain<T_Gb_Shop>('Gb_Shop_Table');
export type T_Gb_Kzshop = EventGood;
export const T_Gb_Kzshop_Table = plain<T_Gb_Kzshop>('Gb_Kzshop_Table');

/** A shop of three packs; its id is its dress. */
export type T_Gb_Wzxl = {
  id: number;
  shopidc: number[];
  shopidp: number[];
  times: number[];
  jf_award: number[];
  rate: number[];
  award: Pair[];
  bigaward: number;
};
export const T_Gb_Wzxl_Table = plain<T_Gb_Wzxl>('Gb_Wzxl_Table');

// ── Collection draw ──────────────────────────────────────────────────────────

export type T_Ft_Base = { id: number; item: number; num: number; award: Pair[] };
export const T_Ft_Base_Table = plain<T_Ft_Base>('Ft_Base_Table');
export type T_Ft_Sign = SignDay;
export const T_Ft_Sign_Table = plain<T_Ft_Sign>('Ft_Sign_Table');
export type T_Ft_Exshop = { id: number; price: number; award: Pair; times: number };
export const T_Ft_Exshop_Table = plain<T_Ft_Exshop>('Ft_Exshop_Table');
/** A pack and how often it may be bought. */
export type LimitedPack = { id: number; shopid: number; times: number };
export type T_Ft_Shop = LimitedPack;
export const T_Ft_Shop_Table = plain<T_Ft_Shop>('Ft_Shop_Table');

// ── Vault with three pools, and the gun pass ─────────────────────────────────

export type T_ZSBK_Award = {
  id: number;
  award: [item: number, count: number, chance: number, time: number][];
  /** Tickets that the three buttons spend. */
  costNum: number[];
  /** The ticket. */
  cost: number;
};
export const T_ZSBK_Award_Table = plain<T_ZSBK_Award>('ZSBK_Award_Table');
/** A pass level: what everybody gets, and what its buyers get. */
export type T_ZSBK_Btp = { id: number; cost: number; muAward: Pair; tsAward: Pair };
export const T_ZSBK_Btp_Table = counted<T_ZSBK_Btp>('ZSBK_Btp_Table');
export type T_ZSBK_Shop = LimitedPack;
export const T_ZSBK_Shop_Table = counted<T_ZSBK_Shop>('ZSBK_Shop_Table');
export type T_ZSBK_Ex = { id: number; price: number; award: Pair; times: number; sort: number; bg: number };
export const T_ZSBK_Ex_Table = counted<T_ZSBK_Ex>('ZSBK_EX_Table');
export type T_UpGunTY = { id: number; gunId: number; muAward: Pair; tsAward: Pair };
export const T_UpGunTY_Table = counted<T_UpGunTY>('UpGunPS_Table');

// ── Towers ───────────────────────────────────────────────────────────────────

export type T_Ttt_Tower = { id: number; award: Pair };
export const T_Ttt_Tower_Table = plain<T_Ttt_Tower>('Ttt_Tower_Table');
/** `level` is its stars; above 5 it is a super task. */
export type T_Ttt_Task = {
  id: number;
  level: number;
  type: number;
  typeId: number;
  target: number;
  award: Pair;
  desc: string;
};
export const T_Ttt_Task_Table = plain<T_Ttt_Task>('Ttt_Task_Table');
export type T_Ttt_Shop = LimitedPack;
export const T_Ttt_Shop_Table = plain<T_Ttt_Shop>('Ttt_Shop_Table');
export type T_Ttt_Rank = RankBand;
export const T_Ttt_Rank_Table = plain<T_Ttt_Rank>('Ttt_Rank_Table');

/** A floor's wheel; a prize may lead up some floors. */
export type T_ClimbTower = {
  id: number;
  count: [item: number, count: number, days: number, floors: number][];
  /** Chances of the prizes. */
  change: number[];
};
export const T_ClimbTower_Table = plain<T_ClimbTower>('ClimbTower_Table');
export type T_ClimbTowerEx = { id: number; times: number; desc: string };
export const T_ClimbTowerEx_Table = plain<T_ClimbTowerEx>('ClimbTowerEx_Table');
export type T_ClimbTowerRank = { id: number; type: number; rank: number; award: Reward[]; desc: string };
export const T_ClimbTowerTank_Table = plain<T_ClimbTowerRank>('ClimbTowerRank_Table');

// ── Smaller draws ────────────────────────────────────────────────────────────

/** A fish's picture; `level` is the progress that its levels 2 to 4 need. */
export type T_TjhfKinds = { id: number; name: number; fishkind: number; level: number[]; sort: number };
export const T_TjhfKinds_Table = {
  ...plain<T_TjhfKinds>('TjhfKinds_Table'),
  getAllBySort: (): T_TjhfKinds[] => T_TjhfKinds_Table.getAllVo().toSorted((a, b) => a.sort - b.sort),
};
export type T_TjhfLottery = { id: number; type: number; itemid: number; count: number; day: number; res: string };
export const T_TjhfLottery_Table = {
  ...plain<T_TjhfLottery>('TjhfLottery_Table'),
  getVoByType: (type: Key): T_TjhfLottery[] => every(T_TjhfLottery_Table.getAllVo(), 'type', type),
};
export type T_TjhfAward = { id: number; target: number; res: string; award: Pair[] };
export const T_TjhfAward_Table = plain<T_TjhfAward>('TjhfAward_Table');

/** A cell of the nine; some let the player choose. */
export type T_QlzlLottery = { id: number; award: number; count: number; select: number[] };
const cells = plain<T_QlzlLottery>('QlzlLottery_Table');
const choiceOf = (id: number): number[] | undefined => cells.getVoByKey(id)?.select;
export const T_QlzlLottery_Table = {
  ...cells,
  getWingList: (): number[] | undefined => choiceOf(3),
  getGunList: (): number[] | undefined => choiceOf(6),
  getSQList: (): number | undefined => choiceOf(9)?.[0],
};

export type T_GunWingDraw = {
  id: number;
  season: number;
  subId: number;
  type: number;
  pos: number;
  reward: number[][];
  times: number;
};
export const T_GunWingDraw_Table = {
  ...plain<T_GunWingDraw>('Gunwingdraw_Table'),
  getSeason: (season: Key): T_GunWingDraw[] => every(T_GunWingDraw_Table.getAllVo(), 'season', season),
};
export type T_GunWingDrawTask = { id: number; condNum: number; reward: Pair };
export const T_GunWingDrawTask_Table = plain<T_GunWingDrawTask>('Gunwingdrawtask_Table');

/** Type 1: a line and its multiples by stake. Type 2: a stake, its price and its pools. */
export type T_GS = { id: number; type: number; rate: number[] | 0; cost: number; base: number; superA: number[] };
export const T_GS_Table = {
  ...plain<T_GS>('Gs_Table'),
  getVoByType: (type: Key): T_GS[] => every(T_GS_Table.getAllVo(), 'type', type),
};

// ── The activity centre ──────────────────────────────────────────────────────
// Lists with an entry for each dress of the event.

export type T_ACtogether = { id: number; aname: string; status: number; res: string; sort: number };
export const T_ACtogether_Table = plain<T_ACtogether>('ACtogether_Table');
export type T_ACEx = {
  id: number;
  /** The currency. */
  item: number[];
  price: number;
  times: number;
  award: Pair[];
  sort: number;
  bg: number;
};
export const T_ACEx_Table = {
  ...plain<T_ACEx>('Acex_Table'),
  getVoByType: (tab: Key): T_ACEx[] => every(T_ACEx_Table.getAllVo(), 'sort', tab),
};
/** In packs it stands for the token of the holiday that runs. */
export const HOLIDAY_TOKEN = 6666;
/** The token of a holiday, by its dress from 0 on. */
export const holidayToken = (dress: number): number => T_ACEx_Table.getVoByKey(1)?.item[dress] ?? 0;
export type T_ACTask = {
  id: number;
  bg: number;
  /** What it counts, and of what. */
  type: number;
  typeId: number;
  target: number;
  desc: string;
  award: Pair[];
};
export const T_ACTask_Table = {
  ...plain<T_ACTask>('Actask_Table'),
  getVoByType: (tab: Key): T_ACTask[] => every(T_ACTask_Table.getAllVo(), 'bg', tab),
};
export type T_ACLottery = { id: number; award: Pair[]; day: number; color: number; quality: number };
export const T_ACLottery_Table = plain<T_ACLottery>('ACLottery_Table');
export type T_SQLottery = { id: number; itemid: number; count: number };
export const T_SQLottery_Table = plain<T_SQLottery>('SqLottery_Table');

/** An entry of the price queue (type 1) or of a bonus queue. */
export type T_ZZT = {
  id: number;
  sid: number;
  type: number;
  add: number;
  base: number;
  shopId: number;
  erbase: number;
  ershopId: number;
};
const queues = plain<T_ZZT>('ZZT_Table');
export const T_ZZT_Table = {
  getVoByType: (type: Key): T_ZZT[] => every(queues.getAllVo(), 'type', type),
  getVoBySID: (list: readonly T_ZZT[], sid: Key): T_ZZT | undefined => first(list, 'sid', sid),
  getAllVo: queues.getAllVo,
};

/** A cell of the frame; award 1 and 2 are the grand prizes, 3 the event's points, others items. */
export type T_ACDuanwu = { id: number; awardid: number; count: number; res: string };
export const T_ACDuanwu_Table = plain<T_ACDuanwu>('ACDuanwu_Table');
export type T_ACDuanwuRank = { id: number; rank: number; award?: Reward; desc: string };
export const T_ACDuanwuRank_Table = plain<T_ACDuanwuRank>('ACDuanwurank_Table');
