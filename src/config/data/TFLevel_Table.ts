/*
 * Builds the talent table from ordinary talents, a costlier last talent on each page, and boosts.
 * All of them pass through `record`, which derives the page and the effect icon from the id.
 * Talents carry ten levels of effects and ten of costs, while a boost has a single effect and
 * costs nothing.
 */
import type { Effect, T_TFLevel } from '../equipment';
import type { Pair } from '../table';
import { repeat } from './rewards';
import { grows } from './stars';

const POINT = 90003;
const STONE = 40014;
const WARHEAD = 50008;
const FIRST = 90100;
const PAGE = 9;

/** Ten levels in even steps, without the crumbs of adding fractions. */
const rises = (effect: number, step: number): Effect[] =>
  grows(effect, ...repeat(10, (level) => Number(((level + 1) * step).toFixed(3))));
/** Ten levels that each have a wording of their own. */
const levels = (firstEffect: number): Effect[] => repeat(10, (level) => [firstEffect + level, 0]);

/** What the levels take: the last talent of a page costs twice as much. */
const costs = (times: number, lastStones: number): Pair[][] =>
  repeat(10, (index) => {
    // Costs jump after level 5. With `times` 1, level 5 takes 1 point and 100 stones, while level
    // 6 takes 2 points, 120 stones and 10 warheads.
    const level = index + 1;
    const dear = level > 5;
    // Level 10 takes `lastStones` in place of the formula: an ordinary talent pays 180 stones
    // where 20 * 10 would give 200.
    const paid: Pair[] = [
      [POINT, dear ? 2 * times : times],
      [STONE, level === 10 ? lastStones : 20 * level * times],
    ];
    // Warheads grow by 5 a level, from 10 at level 6 to 30 at level 10, and by twice that for the
    // last talent of a page.
    return dear ? [...paid, [WARHEAD, 5 * (level - 4) * times]] : paid;
  });

/**
 * Page and icon depend on the ids running on from `FIRST` without gaps. For 90117, floor(17 / 9) +
 * 1 gives page 2 and 17 + 201 gives icon 218. The boosts, 90127 to 90130, come out as type 4.
 */
const record = (id: number, more: Pick<T_TFLevel, 'unlock' | 'cost' | 'efStar'>): T_TFLevel => ({
  id,
  type: Math.floor((id - FIRST) / PAGE) + 1,
  icEffect: [id - FIRST + 201],
  ...more,
});
/**
 * The single unlock value is 5 unless given; 90100 alone passes 0.
 */
const talent = (id: number, efStar: Effect[], unlock = 5): T_TFLevel =>
  record(id, { unlock: [unlock], cost: costs(1, 180), efStar });
/**
 * Here `unlock` has ten values, one for each level: 40 for the first five, then rising to 80.
 */
const last = (id: number, efStar: Effect[]): T_TFLevel =>
  record(id, { unlock: [40, 40, 40, 40, 40, 50, 55, 60, 70, 80], cost: costs(2, 400), efStar });
/** More uses of room skills, by the sum of all levels. */
const boost = (id: number, total: number, effect: number, uses: number): T_TFLevel =>
  record(id, { unlock: [total], cost: [], efStar: grows(effect, uses) });

export const TFLevel_Table: T_TFLevel[] = [
  talent(90100, rises(22, 0.2), 0),
  talent(90101, rises(15, 0.02)),
  talent(90102, rises(21, 0.2)),
  talent(90103, rises(62, 0.02)),
  talent(90104, rises(22, 0.2)),
  talent(90105, rises(63, 0.05)),
  talent(90106, rises(21, 0.2)),
  talent(90107, grows(62, 0.05, 0.075, 0.1, 0.125, 0.15, 0.175, 0.2, 0.225, 0.25, 0.3)),
  last(90108, grows(42, 0.02, 0.03, 0.05, 0.08, 0.1, 0.12, 0.15, 0.18, 0.2, 0.25)),
  talent(90109, rises(2, 0.02)),
  talent(90110, rises(46, 0.02)),
  talent(90111, rises(59, 0.02)),
  talent(90112, rises(23, 0.02)),
  talent(90113, rises(51, 0.05)),
  talent(90114, rises(54, 0.05)),
  talent(90115, rises(53, 0.05)),
  talent(90116, rises(56, 1)),
  last(90117, levels(10001)),
  talent(90118, rises(3, 0.02)),
  talent(90119, rises(47, 0.02)),
  talent(90120, rises(8, 0.02)),
  talent(90121, rises(49, 0.02)),
  talent(90122, grows(57, 0.01, 0.02, 0.03, 0.04, 0.06, 0.08, 0.1, 0.15, 0.2, 0.25)),
  talent(90123, rises(52, 0.05)),
  talent(90124, rises(55, 0.05)),
  talent(90125, rises(58, 0.02)),
  last(90126, levels(11001)),
  boost(90127, 60, 60, 1),
  boost(90128, 120, 61, 1),
  boost(90129, 180, 60, 2),
  boost(90130, 240, 61, 2),
];
