/*
 * Builds the wing records 80001 to 80032. Each row picks a ready set of skills and a list of
 * effects; wing hands both to stars together with the id and spreads the result into the record.
 * The sets are shared constants, so changing one changes the wings of a whole grade.
 */
import type { T_FlyShow } from '../equipment';
import { FROM, type Gain, grows, look, stars, steady } from './stars';

/**
 * The sets follow bgcolor: LOOK is for 1, RUNES for 2, DARK for 3, GOLD for 4, CORE and CORE_5 for
 * 5.
 */
const LOOK = [look(1)];
const RUNES: Gain[] = [[3, grows(48, 1, 3, 5)], look(3)];
const DARK: Gain[] = [[4, grows(10, 1, 2, 3, 4, 5)], [9, grows(4, 25, 0, 50, 0, 100)], look(5)];
const STONES: Gain = [10, grows(10, 3, 4, 5, 6, 8)];
const THUNDER: Gain = [13, grows(4, 50, 75, 100, 150, 200)];
const JOIN: Gain = [12, grows(8, 0.1, 0.2, 0.3, 0.4, 0.5)];
const GOLD = [STONES, THUNDER, look(5)];
/**
 * GOLD with JOIN added.
 */
const CORE = [STONES, THUNDER, JOIN, look(5)];
/**
 * Differs from CORE only in its first gain, which has number 15 and higher values in place of
 * STONES.
 */
const CORE_5: Gain[] = [[15, grows(10, 5, 6, 7, 8, 10)], THUNDER, JOIN, look(5)];

/** Bonuses that rise as usual, and the effect of each. */
const BONUSES: Record<number, number> = {
  22: 13,
  27: 20,
  28: 21,
  29: 22,
  30: 23,
  37: 21,
  38: 49,
  39: 22,
  46: 46,
  47: 47,
};
/**
 * Keeps the order of its arguments: 37 and 38 give 37 with effect 21, then 38 with effect 49. An
 * id has to be in BONUSES, or steady receives undefined. Effects may repeat, as 28 and 37 both
 * lead to 21.
 */
const usual = (...ids: number[]): Gain[] => ids.map((id) => [id, steady(BONUSES[id])]);

/**
 * movie is made from the id, so a new id also needs a clip of that name. bgcolor and sort come
 * after the spread and win over fields of the same name from stars.
 */
const wing = (
  id: number,
  res: string,
  scale: number,
  posY: number,
  desc: string,
  bgcolor: number,
  sort: number,
  skills: Gain[],
  effects: Gain[],
): T_FlyShow => ({
  id,
  res,
  movie: `muwing_${id}`,
  sx1: '',
  sx2: '',
  scale,
  posY,
  isroom: 1,
  desc,
  ...stars(id, skills, effects),
  bgcolor,
  sort,
});

/**
 * The hundreds of sort group the grades: 101 to 127 for bgcolor 5, 150 to 156 for 4, then 201, 301
 * and 401 onward for 3, 2 and 1. The last five wings share 127, so sort alone doesn't order them.
 */
export const FlyShow_Table: T_FlyShow[] = [
  wing(80001, 'fly', 1.2, 150, '连续七天领取在线礼包获得~', 1, 401, LOOK, [[29, grows(22, 1)]]),
  wing(80002, 'fly', 1.3, 150, FROM.events, 2, 302, RUNES, [[35, grows(11, 1, 0, 2)]]),
  wing(80003, 'fly', 1.4, 200, 'vip_3', 2, 301, RUNES, [[36, grows(12, 1, 0, 2)]]),
  wing(80004, 'fly', 1.5, 150, FROM.events, 4, 150, GOLD, usual(37, 38)),
  wing(80005, 'fly', 1.5, 150, FROM.wheel, 3, 201, DARK, usual(29, 30)),
  wing(80006, 'fly1', 1.3, 150, FROM.wheel, 4, 151, GOLD, usual(39, 38)),
  wing(80007, 'fly1', 1.4, 150, '众神战场兑换商城获得~', 5, 101, CORE_5, usual(47, 22)),
  wing(80008, 'fly1', 1.3, 180, FROM.wheel, 4, 152, GOLD, usual(39, 38)),
  wing(80009, 'fly2', 1.3, 180, '周年庆活动获得哦~', 3, 202, DARK, usual(27, 30)),
  wing(80010, 'fly2', 1.3, 180, FROM.wheel, 4, 156, GOLD, usual(28, 27)),
  wing(80011, 'fly2', 1.3, 180, '石器时代活动获得哦~', 3, 203, DARK, usual(27, 30)),
  wing(80012, 'fly2', 1.6, 200, '遗迹试炼活动获得哦~', 4, 155, GOLD, [[33, grows(26, 3, 0, 5, 0, 10)], ...usual(27)]),
  wing(80013, 'fly2', 1.6, 180, FROM.wheel, 4, 153, GOLD, usual(39, 38)),
  wing(80014, 'fly2', 1.6, 180, FROM.events, 3, 204, DARK, usual(22, 28)),
  wing(80015, 'fly2', 1.6, 180, FROM.wheel, 4, 154, GOLD, usual(39, 38)),
  wing(80016, 'fly2', 1.6, 180, '扶摇仙域活动获得哦~', 3, 205, DARK, usual(27, 30)),
  wing(80017, 'fly3', 1.6, 160, '限时礼包内可以获得哦~', 5, 103, CORE_5, usual(47, 22)),
  wing(80018, 'fly3', 1.6, 180, FROM.pass, 5, 120, CORE, usual(46, 28)),
  wing(80019, 'fly3', 1.6, 110, FROM.events, 3, 206, DARK, [[35, grows(11, 1, 0, 2, 0, 3)]]),
  wing(80020, 'fly3', 1.6, 160, FROM.events, 3, 207, DARK, [[36, grows(12, 1, 0, 2, 0, 3)]]),
  wing(80021, 'fly3', 1.6, 160, FROM.pass, 5, 121, CORE, usual(46, 29)),
  wing(80022, 'fly3', 1.5, 170, FROM.pass, 5, 122, CORE, usual(46, 28)),
  wing(80023, 'fly3', 1.2, 160, '欢庆新春活动获得哦~', 5, 102, CORE_5, usual(47, 22)),
  wing(80024, 'fly4', 1.5, 170, FROM.pass, 5, 123, CORE, usual(46, 29)),
  wing(80025, 'fly4', 1.5, 170, FROM.pass, 5, 124, CORE, usual(46, 28)),
  wing(80026, 'fly4', 1.5, 170, FROM.pass, 5, 125, CORE, usual(46, 29)),
  wing(80027, 'fly4', 1.5, 170, FROM.pass, 5, 126, CORE, usual(46, 28)),
  wing(80028, 'fly4', 1.5, 170, FROM.pass, 5, 127, CORE, usual(46, 29)),
  wing(80029, 'fly4', 1.5, 170, FROM.pass, 5, 127, CORE, usual(46, 29)),
  wing(80030, 'fly4', 1.5, 170, FROM.pass, 5, 127, CORE, usual(46, 29)),
  wing(80031, 'fly4', 1.5, 170, FROM.pass, 5, 127, CORE, usual(46, 29)),
  wing(80032, 'fly4', 1.5, 170, FROM.pass, 5, 127, CORE, usual(46, 29)),
];
