import { counted, first, grouped, type Key, type Pieces, plain, type Reward, search, stored } from './table';

/** What the egg draw gives for so many claws, by result. */
export type T_BG1Award = { id: number; num: number; award: number; count: number[] };
export const T_BG1Award_Table = plain<T_BG1Award>('BG1Award_Table');

/** A prize of the dragon box: amounts from the best tier down. */
export type T_BG2Award = {
  id: number;
  award: number;
  isMust: number;
  count: number[];
  descPz?: Pieces;
  desc: string;
};
export const T_BG2Award_Table = {
  ...plain<T_BG2Award>('BG2Award_Table'),
  getVoByAward: (itemId: Key): T_BG2Award | undefined => first(T_BG2Award_Table.getAllVo(), 'award', itemId),
};

/** Prizes of the dragon-ball summon, each with its ladder of tiers. */
export type T_BG3Award = { id: number; award: Reward[]; info: { itemId: number[]; count: number[] }[] };
export const T_BG3Award_Table = plain<T_BG3Award>('BG3Award_Table');

/** A bracket of a board: `desc` names its places, "4-6". */
export type RankBracket = { id: number; rank: number; desc: string; award: Reward[] };
/** The same on a page of several boards. */
export type TypedBracket = RankBracket & { type: number };

export type T_BG2Rank = RankBracket;
export const T_BG2Rank_Table = plain<T_BG2Rank>('BG2Rank_Table');

export type T_BGMLRank = RankBracket;
export const T_BGMLRank_Table = plain<T_BGMLRank>('BGML_Rank_Table');

const boards = (name: string) => {
  const { group, ...table } = grouped<TypedBracket>(name, 'type');
  return { ...table, getVoByType: (type: Key): readonly TypedBracket[] | undefined => group(type) };
};
export type T_BG3Rank = TypedBracket;
export const T_BG3Rank_Table = boards('BG3Rank_Table');
export type T_BG5Rank = TypedBracket;
export const T_BG5Rank_Table = boards('BG5Rank_Table');

export type T_BigWinRank = TypedBracket;
export const T_BigWinRank_Table = {
  ...plain<T_BigWinRank>('BigwinRank_table'),
  getVoByRank: (rank: Key): T_BigWinRank | undefined =>
    search(stored<T_BigWinRank[]>('BigwinRank_table'), 'rank', rank),
};

/** A floor of the alchemy tower, the top one first. */
export type T_LJL_Level = { id: number; award: Reward; desc: string };
export const T_LJL_Level_Table = counted<T_LJL_Level>('Ljl_Level_Table');

export type T_LJL_Rank = RankBracket;
export const T_LJL_Rank_Table = counted<T_LJL_Rank>('Ljl_Rank_Table');

/** What binding a phone number gives. */
export type T_BindActivity = Reward & { id: number };
export const T_BindActivity_Table = plain<T_BindActivity>('BindActivity_Table');

/** What the last level of the pass gives. */
export type T_Btpsaward = { id: number; muAward: Reward[] };
export const T_Btpsaward_Table = { getVoByKey: plain<T_Btpsaward>('Bttaward_Table').getVoByKey };

export type T_Miling_Client = { id: number; award: Reward[] };
export const T_Miling_Client_Table = plain<T_Miling_Client>('Miling_Client_Table');
