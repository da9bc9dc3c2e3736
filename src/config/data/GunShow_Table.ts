/*
 * Builds the gun rows from a small stock of shared skill and effect sets. A Gain pairs a number
 * with a list of [effect id, value] entries, and GunWing_UP_Table holds the texts for those effect
 * ids. `gun` passes both sets to `stars`, spreads the result into the row and lets a few guns
 * override single fields. As the sets are shared constants, a change to one reaches every gun that
 * names it.
 */
import type { Effect, T_GunShow } from '../equipment';
import { FROM, type Gain, grows, look, opens, stars, steady } from './stars';

/** Rage: its power on odd stars, and on even ones the chance that the card comes back. */
const rage = (...values: number[]): Effect[] => values.map((value, star) => [star % 2 ? 2 : 1, value]);
/**
 * Effect 102 is worded in GunWing_UP_Table as being able to pause during rage.
 */
const PAUSE: Gain = [2, opens(102, 5)];
/**
 * The first star is written by hand because it uses another effect: 116 is the extra clone turret,
 * while 3 is the chance that a clone card comes back. With the four values of `grows` this makes
 * five stars.
 */
const CLONE: Gain = [8, [[116, 0], ...grows(3, 0, 0.1, 0, 0.2)]];

const LOOK = [look(1)];
/**
 * Three values make three stars: rage(1, 0.1, 1.5) gives [[1, 1], [2, 0.1], [1, 1.5]]. Guns with
 * this set take their effects from `quick`, which also has three values.
 */
const RAGE: Gain[] = [[6, rage(1, 0.1, 1.5)], look(3)];
/**
 * From here on the sets have five stars, so the effects given along with them should cover five as
 * well.
 */
const SHOCK: Gain[] = [[7, rage(1.5, 0.1, 1.7, 0.2, 2)], CLONE, [5, grows(9, 0, 1, 0, 0, 0)], look(5)];
const SUPER_SHOCK: Gain[] = [PAUSE, [14, rage(2, 0.2, 2.5, 0.3, 3)], CLONE, [11, grows(9, 0, 0, 2, 0, 0)], look(5)];
const BEAM: Gain = [19, rage(3, 0.3, 3.5, 0.4, 4)];
const LASER: Gain[] = [PAUSE, BEAM, CLONE, [11, grows(9, 0, 0, 2, 0, 0)], look(5)];
/**
 * Differs from LASER only in the fourth gain, which has 16 and a value of 3 instead of 11 and 2.
 */
const LASER_3: Gain[] = [PAUSE, BEAM, CLONE, [16, grows(9, 0, 0, 3, 0, 0)], look(5)];

/** The rise of guns with three stars. */
const quick = (effect: number): Effect[] => grows(effect, 0.02, 0.03, 0.05);
/**
 * Effect 42 is the chance that materials come back after a failed forging. Its zeros keep the list
 * at five entries, so that 0.02 falls on the second star and 0.05 on the fourth.
 */
const FORGE: Gain[] = [
  [43, steady(43)],
  [42, grows(42, 0, 0.02, 0, 0.05, 0.08)],
];
const LUCK: Gain = [45, grows(45, 0, 0.02, 0, 0.03, 0.05)];
const ELIXIR: Gain = [41, grows(41, 0.01, 0, 0.02, 0, 0.03)];
/**
 * Uses the same number and effect as gun 20003, which has three stars and therefore takes `quick`
 * instead of `steady`. DRAW relates to gun 20004 in the same way.
 */
const MONTH: Gain = [26, steady(19)];
const DRAW: Gain = [25, steady(18)];
const PASS: Gain = [34, steady(27)];

/**
 * The first character of net and the rest go to different parts of netUrl: 'A10' gives
 * gun_ABao_10. `more` is spread last so that it can replace defaults such as color and resUrl.
 */
const gun = (
  id: number,
  desc: string,
  bgcolor: number,
  sort: number,
  net: string,
  skills: Gain[],
  effects: Gain[],
  more: Partial<T_GunShow> = {},
): T_GunShow => ({
  id,
  netUrl: `gun_${net[0]}Bao_${net.slice(1)}`,
  resUrl: `mugun_${id}`,
  color: 0xff4300,
  desc,
  ...stars(id, skills, effects),
  bgcolor,
  sort,
  ...more,
});

/**
 * sort is set by hand and does not follow the ids: 20059 has 150, while 20057 has 304. Gun 20078
 * copies 20000, including sort 410, and must name mugun_20000 itself because resUrl would
 * otherwise be made from its own id. Guns 20084 to 20088 share one net and the same sets, and
 * differ only in id and sort.
 */
export const GunShow_Table: T_GunShow[] = [
  gun(20000, '0', 1, 410, 'V0', LOOK, [], { color: 0x51ffb0 }),
  gun(20001, 'vip_1', 1, 409, 'V0', LOOK, [[23, grows(16, 0.02)]], { color: 0x51ffb0 }),
  gun(20002, 'vip_2', 1, 408, 'V2', LOOK, [[25, grows(18, 0.02)]], { color: 0x5193ff }),
  gun(20003, 'vip_4', 2, 407, 'V3', RAGE, [[26, quick(19)]], { color: 0xffc700 }),
  gun(20004, 'vip_5', 2, 406, 'V4', RAGE, [[25, quick(18)]], { color: 0xae0dff }),
  gun(20005, 'vip_6', 3, 405, 'V5', SHOCK, FORGE, { color: 0xffae00 }),
  gun(20006, 'vip_7', 3, 404, 'V6', SHOCK, FORGE, { color: 0x497aff }),
  gun(20051, 'vip_8', 3, 403, 'V7', SHOCK, FORGE, { color: 0xffd018 }),
  gun(20052, 'vip_9', 4, 402, 'V8', SUPER_SHOCK, FORGE, { color: 0xffbb11 }),
  gun(20053, 'vip_11', 4, 401, 'V9', SUPER_SHOCK, FORGE, { color: 0x2dffea }),
  gun(20057, FROM.events, 2, 304, 'A1', RAGE, [[23, quick(16)]], { color: 0x55ff49 }),
  gun(20058, FROM.events, 2, 303, 'A2', RAGE, [[23, quick(16)]]),
  gun(20059, FROM.events, 4, 150, 'A3', SUPER_SHOCK, [[23, steady(16)], LUCK], { color: 0x55ff49 }),
  gun(20060, FROM.events, 4, 151, 'A4', SUPER_SHOCK, [[23, steady(16)], LUCK]),
  gun(20061, FROM.events, 2, 302, 'A5', RAGE, [[23, quick(16)]]),
  gun(20062, FROM.events, 2, 301, 'A6', RAGE, [[23, quick(16)]]),
  gun(20063, FROM.wheel, 3, 204, 'A8', SHOCK, [ELIXIR, LUCK]),
  gun(20064, FROM.wheel, 4, 156, 'A10', SUPER_SHOCK, [[40, steady(44)], ELIXIR]),
  gun(20065, '众神战场兑换商城获得~', 5, 101, 'A7', LASER_3, [[31, grows(24, 0.05, 0, 0.1, 0, 0.2)], MONTH]),
  gun(20066, FROM.wheel, 4, 157, 'A11', SUPER_SHOCK, [[40, steady(44)], ELIXIR]),
  gun(20067, '周年庆活动获得哦~', 3, 203, 'A13', SHOCK, [[44, grows(50, 1, 0, 2, 0, 3)], LUCK]),
  gun(20068, FROM.wheel, 4, 152, 'A9', SUPER_SHOCK, [[23, steady(16)], LUCK]),
  gun(20069, '石器时代活动获得哦~', 3, 202, 'A14', SHOCK, [[44, grows(50, 1, 0, 2, 0, 3)], LUCK]),
  gun(20070, '遗迹试炼活动获得哦~', 4, 153, 'A15', SUPER_SHOCK, [[32, grows(25, 0.1, 0, 0.3, 0, 0.5)], LUCK]),
  gun(20071, FROM.wheel, 4, 154, 'A12', SUPER_SHOCK, [[40, steady(44)], ELIXIR]),
  gun(20072, FROM.wheel, 4, 155, 'A16', SUPER_SHOCK, [[40, steady(44)], ELIXIR]),
  gun(20073, '扶摇仙域活动获得哦~', 3, 201, 'A17', SHOCK, [[44, grows(50, 1, 0, 2, 0, 3)], LUCK]),
  gun(20074, '限时礼包内可以获得哦~', 5, 102, 'A18', LASER_3, [[22, steady(13)], MONTH]),
  gun(20075, FROM.pass, 5, 158, 'A19', LASER, [PASS, DRAW]),
  gun(20076, FROM.pass, 5, 159, 'A21', LASER, [PASS, MONTH]),
  gun(20077, FROM.pass, 5, 160, 'A26', LASER, [PASS, DRAW]),
  gun(20078, '0', 1, 410, 'V0', LOOK, [], { color: 0x51ffb0, resUrl: 'mugun_20000' }),
  gun(20079, '欢庆新春活动获得哦~', 5, 161, 'A29', LASER_3, [[22, steady(13)], MONTH]),
  gun(20080, FROM.pass, 5, 162, 'A35', LASER, [PASS, MONTH]),
  gun(20081, FROM.pass, 5, 163, 'A36', LASER, [PASS, DRAW]),
  gun(20082, FROM.pass, 5, 164, 'A38', LASER, [PASS, MONTH]),
  gun(20083, FROM.pass, 5, 165, 'A40', LASER, [PASS, DRAW]),
  gun(20084, FROM.pass, 5, 166, 'A41', LASER, [PASS, MONTH]),
  gun(20085, FROM.pass, 5, 167, 'A41', LASER, [PASS, MONTH]),
  gun(20086, FROM.pass, 5, 168, 'A41', LASER, [PASS, MONTH]),
  gun(20087, FROM.pass, 5, 169, 'A41', LASER, [PASS, MONTH]),
  gun(20088, FROM.pass, 5, 170, 'A41', LASER, [PASS, MONTH]),
];
