/*
 * Builds the records of the fish in the ponds from short rows and a set of rules. kind derives
 * cries, pool size, quality and lock priority from worth and function type, and asks geometry for
 * size, lock point and reach, which rest on the hit areas of the art. boss and shoal call kind
 * with defaults of their own. The entries of BOSSES are unfolded into one record for each id, with
 * gameOf picking the function type, and the whole list is sorted by id.
 */
import { FunctionKillType } from '../enums/pond';
import type { T_Fish } from '../fish';
import { BOSSES } from './bosses';
import { FishRect_Table } from './FishRect_Table';

/**
 * Width and height leave geometry as one text, so fish6 becomes 160_110. The scale is passed on
 * beside them and is not multiplied in.
 */
type Frame = [width: number, height: number, rate?: number, scale?: number];

/** How the swimming clips are drawn: 9 frames a second and as large as they are, unless noted. */
const FRAMES: Record<string, Frame> = {
  fish6: [160, 110],
  fish10: [130, 90, 12],
  fish12: [110, 90, 12],
  fish14: [130, 70, 12],
  huafeiyu: [200, 200, 12],
  fish1: [390, 260],
  tXiaoChouYu: [50, 40, 12],
  tHuDieYu: [100, 90, 12],
  tCaiHongYu: [100, 60, 12],
  tLanDieYu: [80, 50, 12],
  tReDaiYu: [80, 100, 12],
  tDengLongYu: [110, 80],
  tBanYu: [80, 50, 12],
  tHeTun: [200, 140],
  tWuGui: [150, 120],
  tChanChu: [230, 150],
  tJianYu: [180, 120],
  tBianFuYu: [200, 170],
  tShaYu: [290, 220],
  tYinSha: [550, 420],
  tYinChiJuSha: [400, 250],
  tJinHuDieYu: [90, 80, 12],
  tJinBanYu: [100, 70, 12],
  tJinChanChu: [270, 180],
  tJinHeTun: [190, 170],
  tJinWuGui: [220, 190],
  tJinBianFuYu: [330, 280],
  tJinSha: [550, 420],
  tJinJuChiSha: [450, 320],
  zqfish_xiaochouyu: [160, 110, 12],
  zqfish_jinyu: [130, 130, 12],
  zqfish_hetun: [170, 160],
  zqfish_longxia: [160, 140],
  zqfish_yaoyu: [240, 200],
  zqfish_yinsha: [480, 360],
  zqfish_jinsha: [480, 360],
  jianyu: [80, 40, 12],
  meirenyu: [400, 320, 5, 1.6],
  tMeiRenYu: [490, 370, 9, 1.5],
  jinlong: [520, 360, 9, 1.6],
  tJinLong: [630, 380, 9, 1.6],
  yinlong: [510, 360, 9, 1.5],
  zhangyuwang: [350, 360, 9, 1.3],
  huangjinzhangyuwang: [350, 360, 9, 1.3],
  sunwukong: [320, 330],
  feiji: [464, 280, 9, 1.5],
  tBaoShiJuE: [660, 220, 9, 1.6],
  tJcxb: [490, 300],
  gfish1: [580, 380],
  spfish1: [280, 180],
  boxfish: [240, 240],
  zhadan: [260, 240],
  boatfish: [330, 250],
  yuanbaoyu: [230, 200],
  shaiziyu: [270, 260],
  fudaiyu: [180, 230],
  longzhu: [260, 260, 9, 1.3],
  gutoushayu: [240, 150],
  gutoulong: [210, 130],
  laser: [310, 200],
};

/** Bosses bring size, lock point and hit area with their own art. */
const BOSS_FRAME = { showWH: '400_600', posLocked: '0,0', dis: 320, frameRate: 8, scale: 1 };

/** Where the picture can be hit, and from where: the lock point is in the middle of its largest area. */
const geometry = (art: string): Pick<T_Fish, 'showWH' | 'posLocked' | 'dis' | 'frameRate' | 'scale'> => {
  // Areas are measured from the middle of the picture, so x and y are often negative.
  const areas = FishRect_Table[art];
  // Art without areas ends here, even if FRAMES has a row for it. The shared object is spread into
  // each record by kind, so records don't hold on to it.
  if (!areas) return BOSS_FRAME;
  // Finds the area edge farthest from the origin, adds a tenth and doubles it, so the size is
  // symmetric around the origin. An area with x -95 and w 180 reaches 95 to the left and 85 to the
  // right: 95 * 1.1 = 104.5, rounded up to 105, gives a width of 210.
  const reach = (size: (area: (typeof areas)[number]) => number) => 2 * Math.ceil(Math.max(...areas.map(size)) * 1.1);
  // The defaults of 9 and 1 serve both short rows in FRAMES and the computed pair, which has no
  // rate or scale.
  const [width, height, frameRate = 9, scale = 1] = FRAMES[art] ?? [
    reach(({ x, w }) => Math.max(-x, x + w)),
    reach(({ y, h }) => Math.max(-y, y + h)),
  ];
  // On equal size the earlier area stays, so the order of areas can decide the lock point. The
  // reduce has no start value and throws on an empty list, so art that is listed needs at least
  // one area.
  const largest = areas.reduce((one, other) => (other.w * other.h > one.w * one.h ? other : one));
  // The lock point is rounded first, and the distances below are taken from the rounded point, so
  // dis matches the posLocked that is handed out.
  const lock = { x: Math.round(largest.x + largest.w / 2), y: Math.round(largest.y + largest.h / 2) };
  // Takes the distance from the lock point to the four corners of each area, as the farthest point
  // of a rectangle is one of its corners.
  const farthest = areas.flatMap(({ x, y, w, h }) =>
    [x, x + w].flatMap((left) => [y, y + h].map((top) => Math.hypot(left - lock.x, top - lock.y))),
  );
  // dis covers the farthest corner plus at least 5, rounded up to a full ten: a corner 72 away
  // gives 77 and so 80, one 76 away gives 81 and so 90.
  return {
    showWH: `${width}_${height}`,
    posLocked: `${lock.x},${lock.y}`,
    dis: 10 * Math.ceil((Math.max(...farthest) + 5) / 10),
    frameRate,
    scale,
  };
};

/** Dying cries, by the worth of the fish. */
const cries = (score: number): number[] => {
  // The limits belong to the next step: a worth of 10 already takes the second list and 100 the
  // last. The checks must stay in rising order, since each relies on the ones before it having
  // failed.
  if (score < 10) return [5, 6];
  if (score < 30) return [1, 2, 3, 4];
  if (score < 100) return [15, 18, 19, 20];
  return [22, 23, 24, 25, 26];
};
const pooled = (score: number): number => {
  // Cheap fish get the larger number: a worth of 2 gives 7, 18 gives 4, and from 50 on it is 1.
  if (score < 10) return 7;
  return score < 50 ? 4 : 1;
};

/** A kind; what its row doesn't say follows from its worth and its art. */
const kind = (
  id: number,
  name: number,
  resRunUrl: string,
  score: number,
  functionType: number,
  cp: number,
  layer: number,
  deadType: number,
  more: Partial<T_Fish> = {},
): T_Fish => ({
  id,
  name,
  type: id < 100 ? 1 : 2,
  sound: cries(score),
  resRunUrl,
  dh: 0,
  functionType,
  cp,
  cpType: 0,
  dicp: 0,
  cpScale: 0,
  score,
  isBoss: 0,
  maxScore: 0,
  inposition: 0,
  ...geometry(resRunUrl),
  chassis: 0,
  // Only the common kinds are ever caught all at once.
  chassis_pos: functionType < 2 && score <= 40 ? '0,0' : 'null',
  groupId: 0,
  quality: functionType > 2 ? 3 : Math.max(1, functionType),
  otherEf: '0',
  talkId: '0',
  deadType,
  Matrix: 1,
  layer,
  cacheNum: pooled(score),
  isClearOther: 0,
  btParam2: 0,
  btParam3: 0,
  bb: 0,
  lockPriority: score,
  addDelay: 0,
  multiMax: 1,
  ...more,
});
/**
 * Three layers meet here: the values kind derives, these boss defaults, then the fields of the
 * row, each winning over the one before. Boss 7 therefore has sound 1002 from ARMED instead of 29
 * but keeps cacheNum 1. A row may leave more out, since spreading undefined adds nothing.
 */
const boss: typeof kind = (id, name, art, score, functionType, cp, layer, deadType, more) =>
  kind(id, name, art, score, functionType, cp, layer, deadType, {
    sound: [29],
    dh: 2,
    isBoss: 1,
    quality: 3,
    chassis_pos: 'null',
    cacheNum: 1,
    bb: 1,
    ...more,
  });
/** A shoal that swims as one fish. */
const shoal = (id: number, name: number, score: number, functionType: number, layer: number, groupId: number): T_Fish =>
  kind(id, name, 'null', score, functionType, 1, layer, 3, {
    groupId,
    showWH: 'null',
    dis: 230,
    frameRate: 5,
    chassis_pos: 'null',
    quality: 2,
    cacheNum: 1,
    multiMax: 5,
  });

/** Kinds that are drawn and fought like the great bosses. */
const ARMED = { sound: [1002], cpType: 1, posLocked: '140,0', multiMax: 5 };
/**
 * Goes to kind and not to boss, so isBoss stays 0 although dh and bb equal the boss values. Its
 * dis, posLocked and frameRate replace what geometry finds for the art; showWH and scale still
 * come from there.
 */
const WARPLANE = {
  sound: [15, 18, 19, 20],
  dh: 2,
  inposition: 1,
  dis: 350,
  posLocked: '-60,-40',
  frameRate: 6,
  talkId: '38,39,8_0,80,140',
  btParam2: 1000,
  btParam3: 3000,
  bb: 1,
  multiMax: 5,
};
/**
 * Rows 104 and 126 both spread this, so they share one sound array, and changing it through one
 * record would change the other. The empty list replaces the cries that a worth of 50 would bring.
 */
const PHONE = { sound: [], dis: 130, posLocked: '0,0', talkId: '41_0,60,60', cacheNum: 1, addDelay: 4 };
/**
 * Row 553 needs a smaller cpScale of 0.7 and row 551 another dicp, so both write their values out.
 */
const SMALL_PLATE = { dicp: 1, cpScale: 0.9 };

/** Bosses that open a game count on from its first number: one game, told apart by the variant. */
const gameOf = (first: number, variant: number): number => {
  // A numeric enum also maps its numbers back to names, and the lookup below depends on that; a
  // const enum could not be used as an object like this.
  const games: Record<string, string | number> = FunctionKillType;
  // Goes from number to name, adds the variant counted from 1, and goes back to a number: variant
  // 1 of a game named X looks for X_2. If the enum has no such name, the variant keeps the first
  // number.
  return Number(games[`${games[first]}_${variant + 1}`] ?? first);
};

/**
 * Row 29 shows the rules at work: a worth of 18 gives cries 1 to 4, cacheNum 4 and lockPriority
 * 18, and functionType 0 gives quality 1 and chassis_pos 0,0. For BOSSES, Object.keys returns
 * number-like keys in rising order however they are written, so variant 0 is the lowest id, and a
 * list of scores has to follow that order with one entry for each id.
 */
export const Fish_Table: T_Fish[] = [
  boss(1, 2112, 'meirenyu', 675, 1, 2, 3, 6, {
    dis: 250,
    posLocked: '140,0',
    otherEf: 'pot,140,230',
    btParam2: 675e7,
    btParam3: 675e7,
  }),
  boss(2, 2113, 'jinlong', 650, 6, 2, 3, 5),
  boss(3, 2114, 'huangjinzhangyuwang', 400, 2, 2, 3, 5),
  boss(4, 2115, 'sunwukong', 300, 7, 1, 3, 1),
  boss(6, 2337, 'jingang', 650, 13, 4, 2, 3, { ...ARMED, talkId: '35,36,6,7,8_0,0,0', btParam2: 500, btParam3: 800 }),
  boss(7, 2338, 'binglong', 1150, 13, 5, 2, 3, ARMED),
  kind(8, 2118, 'gfish1', 160, 2, 1, 2, 1),
  boss(10, 2119, 'yinlong', 400, 2, 1, 3, 5),
  boss(11, 2120, 'zhangyuwang', 200, 12, 2, 3, 5),
  shoal(12, 2121, 180, 2, 2, 1001),
  kind(13, 4008, 'zqfish_yinsha', 100, 2, 1, 2, 6),
  shoal(14, 2123, 140, 2, 2, 1002),
  shoal(15, 2124, 130, 2, 2, 1003),
  shoal(16, 2125, 110, 2, 2, 1004),
  kind(17, 4000, 'zqfish_jinsha', 180, 2, 1, 2, 2),
  kind(18, 4003, 'tJinWuGui', 90, 2, 3, 2, 6),
  shoal(19, 2128, 90, 2, 2, 1005),
  shoal(20, 2129, 80, 2, 2, 1006),
  kind(21, 4002, 'tJinBianFuYu', 110, 2, 3, 2, 6),
  kind(22, 4001, 'tJinSha', 120, 2, 3, 2, 6),
  shoal(23, 2132, 60, 2, 2, 1007),
  kind(24, 4009, 'tYinSha', 60, 1, 1, 2, 6),
  shoal(25, 2134, 40, 2, 2, 1008),
  shoal(26, 2135, 40, 2, 2, 1009),
  kind(27, 2136, 'fish1', 50, 1, 1, 1, 5),
  kind(28, 4010, 'tShaYu', 40, 1, 1, 2, 6),
  kind(29, 4031, 'zqfish_longxia', 18, 0, 0, 1, 3),
  kind(30, 4019, 'tLanDieYu', 4, 1, 0, 1, 3),
  shoal(31, 2140, 20, 1, 1, 1010),
  kind(32, 4015, 'zqfish_hetun', 15, 1, 1, 1, 6),
  kind(33, 4012, 'fish6', 28, 1, 0, 1, 6),
  shoal(34, 2143, 15, 1, 1, 1011),
  kind(35, 4011, 'zqfish_yaoyu', 36, 1, 1, 1, 3),
  kind(36, 4014, 'tWuGui', 14, 1, 0, 1, 3),
  kind(37, 4017, 'tDengLongYu', 10, 1, 0, 1, 3),
  kind(38, 2147, 'fish10', 6, 0, 0, 1, 2),
  kind(39, 4020, 'zqfish_jinyu', 5, 0, 0, 1, 2),
  kind(40, 2151, 'fish14', 2, 0, 0, 1, 3),
  kind(41, 4033, 'tHuDieYu', 8, 1, 1, 1, 3, {
    dis: 60,
    chassis_pos: '-20,-20',
    btParam2: 12,
    btParam3: 12,
    ...SMALL_PLATE,
    frameRate: 12,
  }),
  kind(42, 2152, 'fish12', 3, 0, 0, 1, 7),
  kind(43, 2149, 'jianyu', 2, 0, 0, 1, 7),
  kind(44, 4022, 'zqfish_xiaochouyu', 4, 0, 0, 1, 7),
  kind(100, 2351, 'feiji', 2000, 6, 1, 2, 3, WARPLANE),
  kind(101, 2155, 'spfish1', 125, 3, 1, 3, 3),
  kind(102, 2156, 'boxfish', 150, 5, 1, 2, 3),
  kind(103, 2157, 'zhadan', 200, 4, 1, 3, 4),
  kind(104, 2158, 'huafeiyu', 50, 8, 1, 2, 3, PHONE),
  kind(105, 2103, 'boatfish', 150, 10, 1, 2, 5),
  kind(106, 101016, 'yuanbaoyu', 150, 11, 1, 2, 5),
  kind(107, 2464, 'shaiziyu', 125, 23, 1, 3, 5),
  kind(108, 2465, 'fudaiyu', 150, 24, 1, 3, 5),
  kind(115, 2101, 'longzhu', 25, 3, 1, 3, 3),
  kind(116, 2101, 'longzhu', 25, 3, 1, 3, 3),
  kind(117, 2101, 'longzhu', 25, 3, 1, 3, 3),
  kind(118, 2101, 'longzhu', 25, 3, 1, 3, 3),
  kind(119, 2101, 'longzhu', 25, 3, 1, 3, 3),
  kind(120, 2101, 'longzhu', 25, 3, 1, 3, 3),
  kind(121, 135, 'gutoushayu', 35, 3, 1, 3, 3),
  kind(122, 136, 'gutoulong', 20, 3, 1, 3, 3),
  kind(123, 196, 'laser', 100, FunctionKillType.LASER, 1, 3, 3),
  kind(126, 2158, 'huafeiyu', 50, 8, 1, 2, 3, PHONE),
  // The shoals of the classic rooms.
  kind(501, 4000, 'tJinJuChiSha', 200, 2, 1, 2, 6),
  kind(502, 4001, 'tJinSha', 160, 2, 1, 2, 6),
  kind(503, 4002, 'tJinBianFuYu', 130, 2, 1, 2, 6),
  kind(504, 4003, 'tJinWuGui', 100, 2, 1, 2, 6),
  kind(505, 4004, 'tJinHeTun', 80, 2, 1, 2, 6, SMALL_PLATE),
  kind(506, 4005, 'tJinChanChu', 70, 2, 1, 2, 6),
  kind(507, 4006, 'tJinBanYu', 60, 2, 1, 2, 6),
  kind(508, 4007, 'tJinHuDieYu', 50, 2, 1, 2, 6),
  kind(509, 4008, 'tYinChiJuSha', 90, 2, 1, 2, 6),
  kind(510, 4009, 'tYinSha', 60, 2, 1, 2, 6),
  kind(511, 4010, 'tShaYu', 40, 1, 1, 2, 6),
  kind(512, 4011, 'tBianFuYu', 36, 1, 1, 1, 3),
  kind(513, 4012, 'tJianYu', 28, 1, 0, 1, 6),
  kind(514, 4013, 'tChanChu', 20, 1, 0, 1, 3),
  kind(515, 4014, 'tWuGui', 18, 1, 0, 1, 3),
  kind(516, 4015, 'tHeTun', 15, 1, 0, 1, 6),
  kind(517, 4016, 'tBanYu', 12, 1, 0, 1, 3),
  kind(518, 4017, 'tDengLongYu', 10, 1, 0, 1, 3),
  kind(519, 4018, 'tReDaiYu', 8, 1, 0, 1, 3),
  kind(520, 4019, 'tLanDieYu', 6, 1, 0, 1, 3),
  kind(521, 4020, 'zqfish_jinyu', 5, 0, 0, 1, 2),
  kind(522, 4021, 'tHuDieYu', 4, 0, 0, 1, 7),
  kind(523, 4022, 'tXiaoChouYu', 2, 0, 0, 1, 7),
  // Those of the special rooms, some on plates.
  kind(551, 4023, 'tJcxb', 150, 2, 1, 2, 5, { dicp: 2, cpScale: 1 }),
  kind(552, 4027, 'tJinChanChu', 70, 2, 1, 2, 6, SMALL_PLATE),
  kind(553, 4028, 'tJinBanYu', 60, 2, 1, 2, 6, { dicp: 1, cpScale: 0.7 }),
  kind(554, 4029, 'tChanChu', 20, 1, 0, 1, 3),
  kind(555, 4030, 'tWuGui', 18, 1, 0, 1, 3),
  kind(556, 4031, 'zqfish_longxia', 16, 1, 0, 1, 3),
  kind(557, 4032, 'tCaiHongYu', 8, 1, 0, 1, 3),
  kind(558, 4033, 'tHuDieYu', 4, 1, 0, 1, 3),
  boss(601, 4024, 'tMeiRenYu', 300, 0, 4, 3, 5),
  boss(602, 4025, 'tBaoShiJuE', 500, 0, 4, 3, 5),
  boss(603, 4026, 'tJinLong', 400, 0, 4, 3, 5),
  ...BOSSES.flatMap(({ art, name, cp, game, score, kinds }) =>
    Object.keys(kinds).map((id, variant) =>
      boss(Number(id), name, art, typeof score === 'number' ? score : score[variant], gameOf(game, variant), cp, 3, 3),
    ),
  ),
].sort((one, other) => one.id - other.id);
