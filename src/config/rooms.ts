import { every, first, grouped, type Key, type Pair, type Pieces, plain, rekeyed, same } from './table';

/** A kind of room; its id is a `RequesetRoomState`. */
export type T_RoomType = {
  id: number;
  name: string;
  /** Lowest and highest gun id; the lowest is needed to enter. */
  gunInterval: [lowest: number, highest: number];
  maxLevel: number;
  /** Coins to enter with; energy in energy rooms. */
  minCoins: number;
  /** More than this is too much; 0 for no limit. */
  maxCoins: number;
  playdesc: string;
  playdescPz: Pieces;
  /** Numbers of its background pictures. */
  bgRes: number[];
  /** Multiple of a shot from which a catch is a big win. */
  bigRate: number;
  RoomId: number;
  upRoomGun: number;
  gf_chip: number[][];
};
const FAMILIES: Readonly<Record<number, readonly number[]>> = {
  1: [1, 2, 3, 4, 5, 6, 7],
  2: [3001, 3002, 3003],
  3: [2001, 2002, 2003, 2004],
  4: [2301, 2302, 2303],
  5: [5001],
};
export const T_RoomType_Table = {
  ...rekeyed<T_RoomType>('RoomType_Table'),
  /** The rooms of a family, from the lowest to the highest. */
  getRoomIdsByType: (family: Key): readonly number[] => FAMILIES[Number(family)] ?? [],
};
/** A purse can be too full for a first room; but whose gun doesn't open the next one stays, however rich he is. */
export const isTooRich = (
  { id, maxCoins }: Pick<T_RoomType, 'id' | 'maxCoins'>,
  purse: number,
  gunId: number,
): boolean => {
  const next = FAMILIES[1].find((other) => other > id);
  const opensNext = gunId >= (T_RoomType_Table.getVoByKey(next ?? 0)?.gunInterval[0] ?? 0);
  return maxCoins > 0 && purse > maxCoins && opensNext;
};

/** An item and how many, as matches and their tasks write it. */
export type Prize = { item: number; count: number };

/** A points match that can be entered. */
export type T_Match = {
  id: number;
  roomid: number;
  sort: number;
  title: string;
  free: number;
  /** "item_count". */
  cost: string;
  /** By the last place that still wins the prize. */
  award: { rank: number; award: Prize }[];
  highAward?: Prize;
  detailed: string[];
  entryRules: string;
  playRules: string;
  rankingRules: string;
  rewardRules: string;
  basicsScore: number;
  basicsReward: number;
  basicCount: number;
  numMax: number;
  show: number;
};
const { getAllVo: allMatches } = plain<T_Match>('Match_Table');
export const T_Match_Table = {
  getAllVo: allMatches,
  getVoListByRoomId: (roomId: Key): T_Match[] => every(allMatches(), 'roomid', roomId).sort((a, b) => a.sort - b.sort),
};
/** So often each run of a match gives rage, and as often clones. */
export const FREE_SKILLS = 2;
/** What the next entry costs: after the free ones it doubles with each. */
export const matchFee = ({ cost, free, numMax }: T_Match, entries: number): Prize => {
  const [item, base] = cost.split('_').map(Number);
  return { item, count: entries < free ? 0 : Math.min(numMax, base * 2 ** (entries - free)) };
};

/** A task of a room; matches ask for several fish at once, as texts joined by ",". */
export type T_Task = {
  id: number;
  roomid: number;
  type: number;
  typeId: number | string;
  target: number | string;
  des: string;
  award: Prize[];
  time: number;
};
export const T_Task_Table = plain<T_Task>('Task_Table');

/** A step of a room's chain of tasks. */
export type T_Roomtask = {
  id: number;
  room: number;
  type: number;
  typeid: number;
  target: number;
  award: Pair;
  desc: string;
  descPz?: Pieces;
};
const roomTasks = plain<T_Roomtask>('Roomtask_Table');
export const T_Roomtask_Table = {
  ...roomTasks,
  getTaskCountWithRoomId: (room: Key): number => every(roomTasks.getAllVo(), 'room', room).length,
  /** The task's place among those of its room, from 1. */
  getTaskIndex: (room: Key, taskId: Key): number | undefined => {
    const at = every(roomTasks.getAllVo(), 'room', room).findIndex(({ id }) => same(id, taskId));
    return at < 0 ? undefined : at + 1;
  },
};

/** What a whole round of a room's tasks brings. */
export type T_Roomtaskwheel = { id: number; room: number; wheel: number; award: Pair[] };
const taskRounds = plain<T_Roomtaskwheel>('Roomtaskwheel_Table');
export const T_Roomtaskwheel_Table = {
  ...taskRounds,
  getVoByRoomId: (room: Key): T_Roomtaskwheel[] => every(taskRounds.getAllVo(), 'room', room),
  getVoWithRoomAndWheel: (room: Key, wheel: Key): T_Roomtaskwheel | undefined =>
    first(T_Roomtaskwheel_Table.getVoByRoomId(room), 'wheel', wheel),
};

export type T_MaxAward = { id: number; roomid: number; award: Pair[] };
const topAwards = plain<T_MaxAward>('MaxAward_Table');
export const T_MaxAward_Table = {
  ...topAwards,
  getVoByRoomid: (roomId: Key): T_MaxAward | undefined => first(topAwards.getAllVo(), 'roomid', roomId),
};

// ── Games that start from a catch ────────────────────────────────────────────

export type T_LittleGames = {
  id: number;
  type: number;
  cost: Pair;
  /** By result: weight, item and count. */
  award: Record<string, [weight: number, item: number, count: number]>;
};
const littleGames = grouped<T_LittleGames>('LittleGames_Table', 'type');
export const T_LittleGames_Table = { ...littleGames, getVoByType: littleGames.group };

/** A hand of cards and what it pays. */
export type T_Pog = {
  id: number;
  type: number;
  combType: number;
  scoreType: number;
  itemId: number;
  coins: number;
  /** Share of the jackpot. */
  poolRate: number;
  /** Each a digit for the suit, then the rank. */
  pokerType: number[];
};
const hands = grouped<T_Pog>('Pog_Table', 'type');
const HANDS = ['', '豹子', '同花顺', '同花', '顺子', '对子', '散牌'];
const SUITS = ['clubs', 'spades', 'diamonds', 'hearts'];
/** Numbers that are written as text name nothing. */
const wordOf = (words: readonly string[], at: Key): string => (typeof at === 'number' && words[at]) || '';
export const T_Pog_Table = {
  ...hands,
  getVoByType: hands.group,
  getVoByCombType: (type: Key, comb: Key): T_Pog[] => every(hands.group(type), 'combType', comb),
  getVoByScore: (list: readonly T_Pog[], scoreType: Key): T_Pog | undefined => first(list, 'scoreType', scoreType),
  getTypeText: (comb: Key): string => wordOf(HANDS, comb),
  getScoreType: (suit: Key): string => wordOf(SUITS, suit),
};

/** A level of the points lottery; each prize is "item_count_…". */
export type T_Lottery = {
  id: number;
  name: number;
  integral: number;
  award1: string;
  award2: string;
  award3: string;
  award4: string;
  award5: string;
  award6: string;
};
export const T_Lottery_Table = plain<T_Lottery>('Lottery_Table');

/** A slot of a bonus game's wheels. */
export type T_Luckywheel = { id: number; gameId: number; type: number; sid: number; num: number };
const slots = plain<T_Luckywheel>('Luckywheel_Table');
const ANY = -1;
export const T_Luckywheel_Table = {
  ...slots,
  getDatasByGameid: (gameId: Key, type: Key = ANY): T_Luckywheel[] =>
    every(slots.getAllVo(), 'gameId', gameId).filter((slot) => same(ANY, type) || same(slot.type, type)),
  getDataBySID: (list: readonly T_Luckywheel[], sid: Key, type: Key): T_Luckywheel | undefined =>
    list.find((slot) => same(slot.type, type) && same(slot.sid, sid)),
};

/** A whole wheel of a game with three. */
export type T_Luckywheel1 = { id: number; gameId: number; type: number; num: number[] };
const wheels = plain<T_Luckywheel1>('Luckywheel1_Table');
export const T_Luckywheel1_Table = {
  ...wheels,
  getDatasByGameid: (gameId: Key, type: Key = ANY): T_Luckywheel1 | undefined =>
    wheels.getAllVo().find((wheel) => same(wheel.gameId, gameId) && (same(ANY, type) || same(wheel.type, type))),
};

export type T_LuckyZZ = { id: number; gameId: number; sid: number; value: number };
const turntable = plain<T_LuckyZZ>('LuckyZZ_Table');
export const T_LuckyZZ_Table = {
  ...turntable,
  getDatasByGameid: (gameId: Key = ANY): T_LuckyZZ[] => every(turntable.getAllVo(), 'gameId', gameId),
  getDataBySID: (list: readonly T_LuckyZZ[], sid: Key): T_LuckyZZ | undefined => first(list, 'sid', sid),
};

export type T_LuckyXhbz = { id: number; type: number; rate: number[]; award: number[][]; bg: number };
const treasures = plain<T_LuckyXhbz>('LuckyXhbz_Table');
export const T_LuckyXhbz_Table = {
  ...treasures,
  getDatasByType: (type: Key): T_LuckyXhbz[] => every(treasures.getAllVo(), 'type', type),
};

export type T_Hsboss = { id: number; type: number; fen: number[] };
export const T_Hsboss_Table = plain<T_Hsboss>('Hsboss_Table');

/** A cell of the treasure board. */
export type T_Bingo = { id: number; type: number; subType: number; isFinal: number; itemId: number; num: number };
const cells = plain<T_Bingo>('Bingo_Table');
const common = (cell: T_Bingo): boolean => cell.isFinal !== 1;
export const T_BinGo_Table = {
  ...cells,
  getSuperByType: (type: Key): T_Bingo | undefined =>
    every(cells.getAllVo(), 'type', type).find(({ isFinal }) => isFinal === 1),
  getVOByType: (type: Key): T_Bingo[] => every(cells.getAllVo(), 'type', type).filter(common),
  getVOBySubType: (subType: Key): T_Bingo[] => every(cells.getAllVo(), 'subType', subType).filter(common),
  getVO: (type: Key, subType: Key): T_Bingo | undefined =>
    cells.getAllVo().find((cell) => same(cell.type, type) && same(cell.subType, subType)),
};
