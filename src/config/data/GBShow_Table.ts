/*
 * Builds the weapon rows from one template, so only what differs between weapons is passed in. The
 * id is more than a key here, because type, isDBBg, chip and icjb are all derived from it. The
 * star lists point to effect ids whose texts stand in GunWing_UP_Table.
 */
import type { Effect, T_GBShow } from '../equipment';
import { grows } from './stars';

/** The bond of the first four: a chance of double pay. */
const SEAL_BOND = grows(99, 0.01, 0, 0.03, 0, 0, 0.06, 0, 0, 0.09);
/** The bond of the others: more for every boss. */
const bond = (effect: number): Effect[] => grows(effect, 1.1, 1.2, 1.3, 1.4, 1.5, 1.6, 1.7, 1.8, 2);

/**
 * The one id that gets type 2 and isDBBg 1. A weapon added after it does not take over that role
 * until this number is changed.
 */
const LAST = 91009;

/**
 * Each of the two skStar lists spells out nine stars, matching the nine entries of lv, with the
 * sixth star switching to another effect (1065 or 1067). icEffect numbers its values from 253,
 * giving [253, 0.05] up to [257, 0.3].
 */
const weapon = (
  id: number,
  role: string,
  gun: number,
  clone: number,
  bulletId: number,
  net: number,
  size: T_GBShow['size'],
  icSkill: number[],
  bonds: Effect[],
): T_GBShow => ({
  id,
  type: id === LAST ? 2 : 1,
  resShowUrl: `gb_${role}`,
  resShowUrl2: `gun_APao_${gun}`,
  resShowMovie: { span: 'span', idle: 'idle', ani: 'ani1|ani2' },
  bulletId,
  rageBulletId: 1001,
  resUrl: `gb_${role}_r`,
  resMovie: { span: 'chuchang', idle: 'daiji', attack: 'attack' },
  isDBBg: id === LAST ? 1 : 0,
  resCloneUrl: `gungb${clone}_clone`,
  zuoUrl: 'gunbg_gb1_png',
  anchor: '0_15',
  gunPos: '76_90',
  size,
  net,
  gunAnchorY: 110,
  desc: '通过部分限时活动获得',
  chip: id + 4000,
  lv: [100, 100, 150, 200, 300, 300, 400, 400, 400],
  icSkill,
  skStar: [
    [...grows(1064, 100, 0), [1065, 1], ...grows(1064, 0, 150, 0, 200, 0, 300)],
    [...grows(1066, 200, 300, 0, 400, 0), [1067, 1], ...grows(1066, 0, 600, 0)],
  ],
  icEffect: [0.05, 0.1, 0.15, 0.2, 0.3].map((value, line) => [253 + line, value]),
  efStar: grows(13, 0.05, 0, 0.1, 0, 0.15, 0, 0.2, 0, 0.3),
  show: 1,
  icjb: [id < 91005 ? 54 : 65],
  jbStar: [bonds],
});

/**
 * The split at 91005 is kept in two places: icjb tests the id, while the bond is chosen here by
 * hand. The clone number cannot be derived from the id, as 91008 and 91009 share clone 8.
 */
export const GBShow_Table: T_GBShow[] = [
  weapon(91001, 'role91009', 22, 1, 29, 30, [363, 283], [50, 51], SEAL_BOND),
  weapon(91002, 'role91012', 23, 2, 30, 31, [280, 320], [52, 53], SEAL_BOND),
  weapon(91003, 'role91010', 24, 3, 31, 33, [280, 320], [56, 57], SEAL_BOND),
  weapon(91004, 'role91011', 25, 4, 32, 34, [363, 283], [58, 59], SEAL_BOND),
  weapon(91005, 'ydn91005', 33, 5, 37, 39, [363, 283], [61, 62], bond(1101)),
  weapon(91006, 'hw91006', 37, 6, 40, 42, [410, 290], [66, 67], bond(1102)),
  weapon(91007, 'zs91007', 39, 7, 42, 44, [490, 430], [69, 70], bond(1103)),
  weapon(91008, 'yh91008', 42, 8, 45, 47, [490, 430], [74, 75], bond(1104)),
  weapon(91009, 'yj91009', 43, 8, 50, 52, [490, 430], [77, 78], bond(1109)),
];
