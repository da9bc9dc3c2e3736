import type { FishDeadType } from './enums/pond';
import { type Key, plain, rekeyed, same, stored } from './table';

/** A kind of fish as it swims. Offsets are in pixels from the fish's middle, in its own frame. */
export type T_Fish = {
  id: number;
  /** Text id of the name. */
  name: number;
  type: number;
  /** Numbers of the sounds it may die with. */
  sound: number[];
  /** Art key; "null" for a shoal that swims as one fish, see `groupId`. */
  resRunUrl: string;
  dh: number;
  /** A `FunctionKillType`, or 0 for a fish without a game of its own. */
  functionType: number;
  /** How its catch is shown; 0 for no plate. */
  cp: number;
  cpType: number;
  /** Plate beneath it in the special rooms, and the plate's scale. */
  dicp: number;
  cpScale: number;
  /** How many shots a catch is worth. */
  score: number;
  isBoss: number;
  maxScore: number;
  inposition: number;
  /** How far from its lock point a shot can still touch it. */
  dis: number;
  /** Lock point, "x,y". */
  posLocked: string;
  /** Size of its frame, "width_height". */
  showWH: string;
  chassis: number;
  /** Where the turning disk sits when all of a kind are caught at once, "x,y". */
  chassis_pos: string;
  /** Formation of a shoal that swims as one fish. */
  groupId: number;
  /** Frames a second of its swimming; 0 takes the room's default. */
  frameRate: number;
  quality: number;
  /** An effect that it carries, "key,x,y", or "0". */
  otherEf: string;
  talkId: string;
  deadType: FishDeadType;
  Matrix: number;
  /** 1 bottom, 2 middle, 3 top. */
  layer: number;
  /** How many idle fish of the kind the pool keeps. */
  cacheNum: number;
  scale: number;
  /** 1: the pond stays empty of others while it is there; 2: they only leave as it comes. */
  isClearOther: number;
  btParam2: number;
  /** Of a fish that counts up what it is worth: the most it counts to. */
  btParam3: number;
  /** 1: it brings the boss music. */
  bb: number;
  lockPriority: number;
  addDelay: number;
  multiMax: number;
};
export const T_Fish_Table = rekeyed<T_Fish>('Fish_Table');

/** What players are told about a kind of fish. */
export type T_FishKinds = {
  id: number;
  name: number;
  /** Room types it swims in, joined by ","; "0" for none. */
  containRoomId: string;
  score: string;
  drop: number[];
  fishkindIcon: number;
  /** 1 common, 2 golden, 3 special. */
  quality: number;
};
export const T_FishKinds_Table = rekeyed<T_FishKinds>('FishKinds_Table');

/** One leg of a path: a move from where the last one ended, a turn in degrees, its time, and an event at its end. */
export type FishPathStep = { x: number; y: number; r: number; d: number; e: number };
export type T_FishPath = { id: number; during: number; path: { points: FishPathStep[] } };
const paths = rekeyed<T_FishPath>('FishPath_Table');
export const T_FishPath_Table = { parse: paths.parse, getVoByKey: paths.getVoByKey };

/** A table that is written by key. */
const keyed = <T>(name: string) => ({
  getVoByKey: (key: Key): T | undefined => {
    const records = stored<Record<string, T>>(name);
    return Object.hasOwn(records, String(key)) ? records[String(key)] : undefined;
  },
  getAllVo: (): Readonly<Record<string, T>> => stored<Record<string, T>>(name),
});

/** Where shots touch a fish of one art, from the middle of its frame. */
export type T_FishRect = { x: number; y: number; w: number; h: number };
export const T_FishRect_Table = keyed<T_FishRect[]>('FishRect_Table');

/** How several fish swim together. */
export type T_FishGroup = {
  id: number;
  name: number;
  /** A `FishGroupType`. */
  type: number;
  num: number;
  fishId: number;
  /**
   * Offsets "x,y" joined by "|". Of a shoal that swims as one fish, its members instead:
   * "kind,disk,disk scale,disk x,disk y_x,y".
   */
  pos: string;
  /** Path ids joined by ",". */
  move: string;
};
export const T_FishGroup_Table = plain<T_FishGroup>('FishGroup_Table');

/** What a boss of one art loads and plays. */
export type T_Fishboss = {
  id: number;
  type: number;
  resRunUrl: string;
  db: string;
  bgCount: number;
  act: number;
  actef: number;
  dbef: number;
};
export const T_Fishboss_Table = plain<T_Fishboss>('Fishboss_Table');

/** The same for super bosses: an animation, and after ":" the pictures that go with it. */
export type T_FishSuperboss = {
  id: number;
  resRunUrl: string;
  dbfire: string;
  dbspan: string;
  dbshow: string;
  dbdie: string;
};
export const T_FishSuperboss_Table = plain<T_FishSuperboss>('Fishsuperboss_Table');

/** How a boss is announced. */
export type BossComing = {
  /** Colours of the show, "_", number of the big picture. */
  fish: string;
  /** Of a small show: how many of its five stars shine. */
  star?: string;
  award: 'big' | 'small';
  rate: string;
  desc: string;
};
export const T_BossComing_Table = keyed<BossComing>('BossComing_Table');

/** A boss that borrows the big picture of another. */
export type T_Fish_Func_Boss = { id: number; fid: number };
const aliases = plain<T_Fish_Func_Boss>('Fish_Func_Boss_Table');
export const T_Fish_Func_Boss_Table = {
  ...aliases,
  // Its list may stand grouped by `fid`, so it can't be halved.
  getVoByKey: (id: Key): T_Fish_Func_Boss | undefined => aliases.getAllVo().find((alias) => same(alias.id, id)),
};

export type T_FishTalk = { id: number; msg: string };
export const T_FishTalk_Table = plain<T_FishTalk>('FishTalk_Table');

/** The bosses that a room's horn can call, in the order that the server counts them by. */
export type T_Call = {
  id: number;
  /** "fish, or -1 for any_unlocking room_highest rate shown". */
  fishid: string[];
  /** Item and count of one call, then the kind that comes. */
  fishinfo: number[][];
  bgcolor: number[];
};
export const T_Call_Table = plain<T_Call>('Call_Table');

/** A boss that super tokens call. */
export type T_Call_Super = { id: number; bossid: number; cost: number; shopid: number; times: number };
export const T_Call_Super_Table = {
  ...plain<T_Call_Super>('Call_Super_Table'),
  /** The option with that cost, or the first one. */
  getVoByCount: (count: Key): T_Call_Super | undefined => {
    const options = T_Call_Super_Table.getAllVo();
    return options.find((option) => same(option.cost, count)) ?? options[0];
  },
};
