/*
 * Pairs the record types of the event tables with the accessors through which they are read. The
 * string handed to `plain`, `grouped`, `seasonal` or `stored` names the table, and the type
 * parameter only tells the compiler what its records look like. Where records are wanted by
 * something other than their id, an accessor adds a lookup of its own: a scan over `getAllVo()`,
 * or groups built on a field such as the tab, the week or the type. `T_JPSLRank_Table` holds its
 * groups in its own `data`, which stays empty until its `parse` has run.
 */
import type { RankBand } from './draws';
import type { EventGood, Lasting } from './seasons';
import {
  every,
  first,
  type Groups,
  groupBy,
  grouped,
  type Key,
  type Pair,
  plain,
  type Reward,
  same,
  seasonal,
  stored,
} from './table';

/** What a task asks for. */
type Goal = { type: number; typeId: number; target: number };

// ── The prize vault ──────────────────────────────────────────────────────────

export type T_Fsbk_Base = { id: number; type: number; award: Pair[] };
/**
 * The spread takes over the common accessor's members, and the added lookup names the constant
 * itself. That works because the arrow function reads the constant only when called, after it has
 * been assigned; reading it here outside a function would throw.
 */
export const T_Fsbk_Base_Table = {
  ...plain<T_Fsbk_Base>('Fsbk_Base_Table'),
  // Yields a single record, so a second one of the same type would never be found this way.
  getVoByType: (type: Key): T_Fsbk_Base | undefined => first(T_Fsbk_Base_Table.getAllVo(), 'type', type),
};
/** In percent: how likely each prize of a vault is, in their order. */
export const VAULT_CHANCES: Readonly<Record<number, readonly number[]>> = {
  1: [0.5, 1, 2, 1.5, 1.5, 1.5, 2, 2, 3, 3, 10, 6, 4, 2, 10, 10, 10, 10, 10, 10],
  2: [0.5, 1, 2, 1.5, 1.5, 1.5, 2, 2, 3, 2, 10, 3, 10, 6, 4, 10, 10, 10, 10, 10],
};
/** A tab's track: a step without a reward begins with 0. */
export type T_Fsbk_Jaward = { id: number; type: number; season: number; award: number[][]; bigaward: number[] };
export const T_Fsbk_Jaward_Table = {
  ...plain<T_Fsbk_Jaward>('Fsbk_Jaward_Table'),
  // Both fields must match: a tab has a track for each season and a season has one for each tab,
  // so either alone could pick the wrong track. Without a match the result is undefined.
  getTypeWithSession: (type: Key, season: Key): T_Fsbk_Jaward | undefined =>
    T_Fsbk_Jaward_Table.getAllVo().find((track) => same(track.type, type) && same(track.season, season)),
};
/** Day 1: a daily task; 7: a weekly one. */
export type T_Fsbk_Task = Goal & { id: number; day: number; award: Pair; desc: string };
export const T_Fsbk_Task_Table = {
  ...plain<T_Fsbk_Task>('Fsbk_Task_Table'),
  getVoByDay: (day: Key): T_Fsbk_Task[] => every(T_Fsbk_Task_Table.getAllVo(), 'day', day),
};
export type T_Fsbk_Shop = EventGood;
export const T_Fsbk_Shop_Table = plain<T_Fsbk_Shop>('Fsbk_Shop_Table');
export type T_Fsbk_Rank = RankBand;
export const T_Fsbk_Rank_Table = plain<T_Fsbk_Rank>('Fsbk_Rank_Table');

// ── The seven-day pass ───────────────────────────────────────────────────────

export type T_HGsign = { id: number; Award: Lasting[] };
export const T_HGsign_Table = plain<T_HGsign>('HGsign_Table');
/** A level's rewards; an item 0 is none. */
export type T_HGlv = {
  id: number;
  levelUpExp: number;
  muAward: Reward;
  tsAward: Reward;
};
export const T_HGlv_Table = plain<T_HGlv>('HGlv_Table');
export type T_HGBtpsaward = { id: number; award: Pair };
export const T_HGBtpsaward_Table = plain<T_HGBtpsaward>('HGBtpsaward_Table');
export type T_HGtask = Goal & { id: number; tab: number; giveExp: number };
const passTasks = grouped<T_HGtask>('HGtask_Table', 'tab');
export const T_HGtask_Table = {
  parse: passTasks.parse,
  getVoByTab: passTasks.group,
  // Searches the given tab only, so the id of a task on another tab gives undefined. `getVo` is
  // the way in when the tab isn't known.
  getVoByID: (tab: Key, id: Key): T_HGtask | undefined => first(passTasks.group(tab), 'id', id),
  getVo: passTasks.getVoById,
};

// ── The treasure bowl ────────────────────────────────────────────────────────

/** What a ratio in percent brings; `type` is the phase. */
export type T_JbpTarget = { id: number; type: number; targetValue: number; award: Pair };
/**
 * The string is the name that the table is looked up by, and its capitals differ from the
 * constant's here and in several accessors below. Renaming a constant must leave its string alone.
 */
export const T_JbpTarget_Table = {
  ...plain<T_JbpTarget>('Jbptarget_Table'),
  // The phase is matched against `type` in this table, but against `lun` in the tasks below.
  getListByLun: (phase: Key): T_JbpTarget[] => every(T_JbpTarget_Table.getAllVo(), 'type', phase),
};
export type T_JbpTask = Goal & { id: number; lun: number; times: number; desc: string; award: Pair };
export const T_JbpTask_Table = {
  ...plain<T_JbpTask>('JbpTask_Table'),
  getListByLun: (phase: Key): T_JbpTask[] => every(T_JbpTask_Table.getAllVo(), 'lun', phase),
};

// ── The collection carnival ──────────────────────────────────────────────────

export type T_Hdtogether = { id: number; aname: string; status: number };
export const T_Hdtogether_Table = plain<T_Hdtogether>('Hdtogether_Table');
/** Type 1: steps of the track; 2 to 4: the albums' pictures; 10 to 13: what the whole and each album give. */
export type T_HdjnhPix = { id: number; type: number; subType: number; award: Pair[]; name: string };
const pictures = grouped<T_HdjnhPix>('HdjnhPix_Table', 'type');
export const T_HdjnhPix_Table = {
  parse: pictures.parse,
  getVoByType: pictures.group,
  getVoById: pictures.getVoById,
  getAllVo: pictures.getAllVo,
};
export type T_HdjnhTask = Goal & {
  id: number;
  des: string;
  award: Pair[];
  time: number;
  info: string;
  roomid: number;
};
export const T_HdjnhTask_Table = plain<T_HdjnhTask>('HdjnhTask_Table');
export type T_HdjnhRank = { id: number; rank: number; desc: string; award: Reward[] };
export const T_HdjnhRank_Table = plain<T_HdjnhRank>('HdjnhRank_Table');

// ── Bounties ─────────────────────────────────────────────────────────────────

export type T_RewardTask = Goal & { id: number; bg: number; level: number; award: Reward[] };
export const T_RewardTask_Table = plain<T_RewardTask>('RewardTask_Table');
export type T_RewardActive = { id: number; targetValue: number; type: number; award: Reward[] };
export const T_RewardActive_Table = plain<T_RewardActive>('RewardActive_Table');
/**
 * `award` may be missing, so whoever pays it out has to check for it first.
 */
export type T_RewardCJ = { id: number; type: number; times: number; award?: Reward };
export const T_RewardCJ_Table = plain<T_RewardCJ>('Rewardcj_Table');
export type T_RewardExShop = {
  id: number;
  name: number;
  price: number;
  itemId: number;
  count: number;
  kucun: number;
  sort: number;
};
export const T_RewardExShop_Table = plain<T_RewardExShop>('RewardExshop_Table');

// ── Gift packs, the season's pass and sign-ins ───────────────────────────────

/** A link of the chain: rewards, or the pack to buy. */
export type T_Endless = {
  id: number;
  /**
   * An entry of one element is a shop id and not a reward, so its length has to be looked at
   * before a count is read from it.
   */
  awardc: (Pair | [shopId: number])[];
  awardp: (Pair | [shopId: number])[];
  award1: number;
  isfree: number;
};
export const T_Endless_Table = plain<T_Endless>('Endless_Table');
export type T_Endlessaward = { id: number; award: Pair; target: number; season: number };
export const T_Endlessaward_Table = seasonal<T_Endlessaward>('Endlessaward_Table');
export type T_HDGB = { id: number; lbIdsc: number[]; lbIdsp: number[]; limit: number; limitAward: Pair[] };
export const T_HDGB_Table = plain<T_HDGB>('HDGB_Table');
export type T_Jjshop = EventGood & { zk: string };
export const T_Jjshop_Table = plain<T_Jjshop>('Jjshop_Table');
export type T_Jszx_Shop = EventGood & { exaward: number[] };
export const T_Jszx_Shop_Table = plain<T_Jszx_Shop>('Jszx_Shop_Table');
export type T_Shenbingdouble = {
  id: number;
  sqid: number;
  spid: number;
  shopid: number[];
  one: number[];
  double: number[];
  superDouble: number[];
  limitCount: number[];
};
const doubled = plain<T_Shenbingdouble>('Shenbingdouble_Table');
export const T_Shenbingdouble_Table = {
  // `shopid` and `limitCount` run in parallel: a pack's limit stands at the position of its id.
  // With shopid [11, 12] and limitCount [1, 3], pack 12 is found at position 1 and its limit is 3.
  // Whoever adds a pack to a record must extend both lists, in the same order.
  getLimitCountByShopid: (shopId: Key): number => {
    for (const { shopid, limitCount } of doubled.getAllVo()) {
      const at = shopid.findIndex((id) => same(id, shopId));
      // Position 0 is a hit too; only -1 means that this record doesn't sell the pack and the
      // search goes on.
      if (at >= 0) return limitCount[at];
    }
    // A pack that no record names gets 0, which a caller can't tell from a limit of 0 in the
    // table.
    return 0;
  },
  getAllVo: doubled.getAllVo,
};
/**
 * A level without a `muAward` holds [0], a list of one element with no count, while `tsAward` is a
 * list of pairs.
 */
export type T_Btpslv = { id: number; levelUpExp: number; muAward: Pair | [none: 0]; tsAward: Pair[] };
export const T_Btpslv_Table = plain<T_Btpslv>('Btpslv_Table');
/** Week 0: a task of the whole season. */
export type T_Btpstask = Goal & { id: number; weekNum: number; giveExp: number; desc: string };
const seasonTasks = grouped<T_Btpstask>('Btpstask_Table', 'weekNum');
export const T_Btpstask_Table = {
  parse: seasonTasks.parse,
  getVoByWeek: seasonTasks.group,
  // Looks within one week's group; tasks of the whole season are found with week 0, not with the
  // current week.
  getVoByID: (week: Key, id: Key): T_Btpstask | undefined => first(seasonTasks.group(week), 'id', id),
};
export type T_Achieveaward = { id: number; isBig: number; target: number; award: Pair[] };
export const T_Achieveaward_Table = plain<T_Achieveaward>('Achieveaward_Table');
/** Type 1: a day's rewards; 2: the pack. */
export type T_Yxsign = { id: number; type: number; award: (Pair | [shopId: number])[] };
export const T_Yxsign_Table = plain<T_Yxsign>('Yxsign_Table');
export type T_Zqhl = { id: number; award1: Pair[]; award2: Pair[] };
export const T_Zqhl_Table = plain<T_Zqhl>('Zqhl_Table');

// ── Events of the rooms ──────────────────────────────────────────────────────

/** The board of a boss's great catches. */
export type T_TotalWin = { id: number; fvoid: number; name: string; res: number; desc: string };
export const T_TotalWin_Table = {
  ...plain<T_TotalWin>('TotalWin_Table'),
  // Takes the kind of fish, not the record's id; a kind without a board gives undefined.
  getVoByFVoid: (fishKind: Key): T_TotalWin | undefined => first(T_TotalWin_Table.getAllVo(), 'fvoid', fishKind),
};
export type T_TotalWinShop = { id: number; name: string; price: number; award: string; day: number; sort: number };
export const T_TotalWinShop_Table = {
  ...plain<T_TotalWinShop>('Totalwinshop_Table'),
  // Sorts the caller's own array in place and returns nothing, smallest `sort` first; goods with
  // equal numbers keep their order. Pass a copy where the former order still matters.
  sortItem(list: T_TotalWinShop[]): void {
    list.sort((a, b) => a.sort - b.sort);
  },
};
export type T_JPSLRank = { id: number; rank: number; award: Reward[]; desc: string; type: number };
export const T_JPSLRank_Table = {
  data: {} as Groups<T_JPSLRank>,
  // Has to run before either lookup below. It replaces `data` as a whole, so a reference to the
  // former groups doesn't follow a second run.
  parse(): void {
    T_JPSLRank_Table.data = groupBy(stored<T_JPSLRank[]>('Jpslrank_Table'), 'type');
  },
  // A type without records, or a call before `parse`, gives undefined and not an empty list. The
  // cast only satisfies the compiler: property names are strings, so 3 and '3' reach the same
  // group.
  getVoByType: (type: Key): T_JPSLRank[] | undefined => T_JPSLRank_Table.data[type as number],
  // The groups are keyed by type, so an id has to be sought through all of them, joined into one
  // list on every call.
  getVoById: (id: Key): T_JPSLRank | undefined => first(Object.values(T_JPSLRank_Table.data).flat(), 'id', id),
};
/** Record 1: the classic world-boss room; 2: the one for energy. */
export type T_Worldb_Conf = {
  id: number;
  roomVoId: number;
  bloodEach: number;
  bloodCount: number;
  award: number[];
  isPet: number;
};
export const T_Worldb_Conf_Table = plain<T_Worldb_Conf>('Worldb_Conf_Table');
export type T_WorldB1Rank = { id: number; caward: number; eaward: number };
export const T_WorldB1Rank_Table = plain<T_WorldB1Rank>('Worldb1rank_Table');
