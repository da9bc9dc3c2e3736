/*
 * Describes the boss figures with their variants and rooms, and finds the variant of a figure that
 * belongs in a given room. The builders beast, player, hero and wanderer fill in what figures of
 * one sort share, and BOSSES calls them with the rest. inRoom then searches that table twice,
 * first for the figure that owns an id, then for its variant that lists the room. This relies on a
 * room standing under one variant of a figure at most, since the first match wins.
 */
import { FunctionKillType as Game } from '../enums/pond';

/** One figure in all its variants: no room knows two of them. */
export type Boss = {
  /**
   * Not a unique key: jxjs stands in the table twice, with different variants and worth.
   */
  art: string;
  /** Text id of the name. */
  name: number;
  icon: number;
  /** How its catch is shown. */
  cp: number;
  /** The game that a catch opens; the variants of some count on from it. */
  game: number;
  /** What it is worth, alike for all or one by one. */
  score: number | number[];
  /** The variants and their rooms. */
  kinds: Record<number, string>;
  /** What its card says instead of the highest rate. */
  text?: string;
  /**
   * Item ids: 50001 to 50004 are warheads and 60001 is a room find. Among the builders only beast
   * sets it.
   */
  drop?: number[];
};

/**
 * Has no comma at either end, so that it can be set into longer lists such as DEEP.
 */
const ENERGY = '3001,3002,3003';
/** Kinds that wait for a room. */
const NOWHERE = '0';
/**
 * Where a wanderer goes unless told otherwise: rooms 1 to 6, 8001 and the three of ENERGY, but not
 * 7.
 */
const MOST = '1,2,3,8001,4,5,6,3001,3002,3003';
/**
 * Reads 5,6,7,3001,3002,3003. Keep spaces out of such lists: inRoom splits at the commas and
 * compares whole pieces, so " 6" would match no room.
 */
const DEEP = `5,6,7,${ENERGY}`;

/**
 * Variant id to its rooms, joined by commas. JavaScript walks whole-number keys in rising order,
 * however they are written down.
 */
type Kinds = Record<number, string>;
/** A machine or monster: its plate is its show. */
const beast = (
  art: string,
  name: number,
  icon: number,
  cp: number,
  score: number,
  drop: number,
  kinds: Kinds,
): Boss => ({
  art,
  name,
  icon,
  cp,
  game: 0,
  score,
  drop: [drop],
  kinds,
});
/** A boss that opens a game. */
const player = (art: string, name: number, icon: number, game: number, score: number, kinds: Kinds): Boss => ({
  art,
  name,
  icon,
  cp: 1,
  game,
  score,
  kinds,
});
/** A figure that fights back; some change their shape with their worth. */
const hero = (
  art: string,
  name: number,
  icon: number,
  cp: number,
  game: number,
  score: Boss['score'],
  kinds: Kinds,
): Boss => ({
  art,
  name,
  icon,
  cp,
  game,
  score,
  kinds,
  text: '特殊玩法',
});

/**
 * Starts from player, so cp is 1, and adds a text that matches the fixed worth of 600. It has a
 * single variant. As game comes after rooms, lvbufish must pass MOST itself to be able to name its
 * game.
 */
const wanderer = (art: string, name: number, icon: number, id: number, rooms = MOST, game = 0): Boss => ({
  ...player(art, name, icon, game, 600, { [id]: rooms }),
  text: '最高600倍',
});

/**
 * Used as the game of jwhren, as the next number is for nezha; the other games come from the enum.
 */
const FOX_FIRE = 48;
const FLAME_SPEAR = 51;

/**
 * Where a builder's result is spread, the fields after it win: jxzy gains a text, and the second
 * jxjs has its drop emptied. The two jxjs entries are separate families, so inRoom never turns 229
 * into 2001 or back. Where score is a list, it is as long as kinds: three entries for zw, five for
 * hs.
 */
export const BOSSES: Boss[] = [
  beast('bigzhangyu', 2336, 1336, 3, 250, 60001, { 127: '1' }),
  beast('jixieshark', 2339, 1338, 6, 800, 50001, { 135: '4,5,6,7' }),
  beast('molong', 2340, 1345, 1, 1000, 50002, { 201: '4', 280: '5,6', 281: '7' }),
  beast('juxie', 2353, 1346, 1, 1200, 50004, { 203: '4,5', 282: '6', 283: '7' }),
  beast('jixiejx', 2355, 1348, 13, 900, 50001, { 205: '6' }),
  beast('jixiefy', 2362, 1350, 14, 900, 50001, { 206: '6' }),
  { ...beast('jxzy', 2494, 1373, 22, 700, 50001, { 209: '7' }), text: '最高1500倍' },
  beast('anbs', 2422, 1360, 11, 3000, 50002, { 216: '4,5,6,7' }),
  beast('qdlg', 2498, 1361, 17, 3000, 50001, { 221: '7' }),
  beast('jwhdj', 2499, 1363, 20, 3000, 50001, { 223: '6' }),
  beast('jxbx', 2502, 1365, 23, 900, 50001, { 227: '7' }),
  beast('jxjs', 2509, 1372, 27, 1000, 50003, { 229: '3,8001' }),
  { ...beast('jxjs', 2509, 1372, 27, 500, 50003, { 2001: '1,2' }), text: '300-700倍', drop: [] },
  { art: 'wb1Boss', name: 2352, icon: 0, cp: 1, game: 0, score: 5000, kinds: { 211: '4001,4002' }, text: '0' },

  player('thunderjue', 2342, 1343, Game.LUCKY_WHEEL_2, 1500, { 128: '5', 277: '6,3001', 278: '7,3002,3003' }),
  player('goldjue', 2343, 1340, Game.LUCKY_WHEEL_1, 3000, { 129: ENERGY }),
  player('firelong', 2345, 1341, Game.LUCKY_TURN_2, 2000, { 130: '3001,3002', 279: '3003' }),
  player('goldlong', 2344, 1344, Game.LUCKY_TURN_1, 4000, { 131: ENERGY }),
  player('icekun', 2346, 1342, Game.LUCKY_ROLL_2, 1000, {
    132: '1',
    236: '2',
    237: '3',
    246: '4,5,3001',
    247: '6',
    248: '7,3002',
    249: '3003',
  }),
  player('luopan', 2356, 1351, Game.LUCKY_L3Z, 1200, {
    137: '2',
    212: '3,8001',
    213: '4',
    250: '5,3001',
    251: '6',
    252: '7,3002',
    253: '3003',
  }),
  player('fanbaoxie', 2354, 1349, Game.LUCKY_FFBX, 1000, {
    142: '2',
    214: '3,8001',
    215: '4',
    254: '5,3001',
    255: '6',
    256: '7,3002',
    257: '3003',
  }),
  player('duye', 2341, 1209, Game.LUCKY_ROLL_1, 2000, {
    202: '3,8001',
    238: '4,5',
    239: '6,3001',
    267: '7,3002',
    268: '3003',
  }),
  player('fygh', 2453, 1358, Game.LUCKY_LZZ_1, 1500, { 217: '5', 275: '6,3001', 276: '7,3002,3003' }),
  player('zcgh', 2454, 1359, Game.LUCKY_LZZ_2, 2500, { 218: ENERGY }),

  hero('jwhren', 2503, 1366, 21, FOX_FIRE, 3000, {
    225: '2,1001,7001',
    240: '3,8001',
    241: '4',
    258: '5,3001',
    259: '6',
    260: '7,3002',
    261: '3003',
  }),
  hero('nezha', 2508, 1371, 21, FLAME_SPEAR, 3000, {
    228: '2',
    244: '3,8001',
    245: '4',
    262: '5,3001',
    263: '6,7,3002',
    264: '3003',
  }),
  hero('zw', 2504, 1374, 1, Game.LUCKY_ZW, [3700, 3740, 3800], { 231: '7,3001,6001,7001', 269: '3002', 270: '3003' }),
  hero('yadianna', 2505, 1375, 26, Game.LUCKY_YDN, 1500, { 232: ENERGY }),
  hero('hs', 2506, 1376, 1, Game.LUCKY_HS, [2500, 2800, 3000, 4500, 6000], {
    233: '4,6001,7001',
    242: '5,3001',
    243: '6',
    265: '7,3002',
    266: '3003',
  }),
  hero('zs', 2507, 1377, 1, Game.LUCKY_ZS, [3000, 4000, 8000], { 234: '5,3001,6001', 271: '6,7,3002', 272: '3003' }),
  hero('yh', 4034, 1378, 1, Game.LUCKY_YH, [2000, 2600, 6000], { 235: '6,3001,6001', 273: '5,3002', 274: '7,3003' }),

  // Still figures that many rooms share.
  wanderer('mylgyc', 308, 10013, 604),
  wanderer('lvbufish', 306, 10014, 605, MOST, Game.LUCKY_LB),
  wanderer('bosslsc', 307, 10015, 606),
  wanderer('jz', 305, 10016, 607, NOWHERE),
  wanderer('qlyhl', 2578, 10017, 608, NOWHERE),
  wanderer('hmchj', 2582, 10018, 609, NOWHERE),

  player('spider', 9009, 10001, Game.LUCKY_SPIDER, 2000, { 1232: '3,8001', 1233: '4', 1234: DEEP, 1242: '2' }),
  player('dabaojian', 9010, 10002, Game.LUCKY_BAOJIAN, 2000, {
    1235: '2',
    1236: '3,8001',
    1237: `4,${DEEP}`,
    1241: '1',
  }),
  player('dafenghuang', 9011, 10003, Game.LUCKY_FENGHUANG, 2000, { 1238: '2', 1239: '3,8001,4', 1240: DEEP }),
  player('wuzetian', 9012, 10004, Game.LUCKY_WZT, 2000, { 1243: '3,8001,4,5,6', 1244: `7,${ENERGY}` }),
  player('laojun', 9001, 10005, Game.LUCKY_TSLJ, 2000, { 1245: '2', 1246: '3,8001', 1247: '4', 1248: DEEP }),
  player('shouxing', 9002, 10006, Game.LUCKY_SHOUXING, 2000, { 1249: '3,8001,4', 1250: DEEP }),
  player('luxing', 9003, 10007, Game.LUCKY_LX, 2000, { 1251: '3,8001', 1252: '4', 1253: DEEP }),
  player('erlangshen', 9004, 10008, Game.LUCKY_YJ, 2000, { 1254: '4', 1255: '5,6', 1256: `7,${ENERGY}` }),
  player('qitianxiaosheng', 9005, 10009, Game.LUCKY_TGT, 2000, { 1257: '2', 1258: '3,8001,4', 1259: DEEP }),
  player('caishenbig', 9006, 10010, Game.Lucky_CHAISHEN, 2000, { 1260: '3,8001', 1261: '4', 1262: DEEP }),
  player('yuelao', 9007, 10011, Game.Lucky_YUELAO, 2000, { 1263: '3,8001', 1264: '4', 1265: DEEP }),
  player('tunshitianxia', 9008, 10012, Game.Lucky_TSTX, 4000, { 1266: `4,${DEEP}` }),
];

/** The variant of a boss that swims in a room, or the boss itself. */
export const inRoom = (id: number, room: number): number => {
  // The in operator compares the id with the keys as text, so the number 137 finds luopan. An id
  // that no figure owns leaves family undefined.
  const family = BOSSES.find(({ kinds }) => id in kinds);
  // For 137 in room 3002 this finds 252, whose rooms are 7 and 3002. The split matters: a search
  // in the raw text for room 1 would also hit 3001. Without a family there is an empty object to
  // search, so nothing is found and nothing throws.
  const found = Object.entries(family?.kinds ?? {}).find(([, rooms]) => rooms.split(',').includes(`${room}`));
  // Keys come back as text, hence the Number. The id itself is returned when its family has no
  // variant in the room, as for 128 in room 1, and when it has no family, as for the festival boss
  // 136.
  return Number(found?.[0] ?? id);
};
