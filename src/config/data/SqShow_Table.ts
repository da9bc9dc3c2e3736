/*
 * Builds the rows of beasts, treasures and blessings on one shared base. `piece` sets the
 * defaults, and the three builders override them with their own type, chip and effects. Treasures
 * and blessings both take their effects by level from `ladder` and their totals from `totals`, so
 * a change in either reaches both groups.
 */
import type { Effect, T_SQShow } from '../equipment';
import { grows } from './stars';

const COINS = 13;
const DAILY = 34;
const RELIEF = 22;
const DOUBLE = 32;
const DRAW = 37;

/**
 * The last amount is written again as the total of beasts 81002 and 81004, so the two places must
 * change together.
 */
const DAILY_COINS = [3_000_000_000, 6_000_000_000, 12_000_000_000, 15_000_000_000, 20_000_000_000];

/**
 * `more` is spread last and wins over the defaults: a beast replaces the nine values of `lv` with
 * five of its own.
 */
const piece = (id: number, more: Partial<T_SQShow> & Pick<T_SQShow, 'type' | 'res' | 'chip' | 'efStar'>): T_SQShow => ({
  id,
  icSkill: [],
  lv: [100, 100, 150, 200, 300, 300, 400, 400, 400],
  add: [],
  icEffect: [],
  show: 1,
  jbStar: [[]],
  ...more,
});

/** A spirit beast: five levels of one effect; its total stands in `icEffect`. */
const beast = (id: number, res: string, effect: number, values: number[], total: Effect, more = {}): T_SQShow =>
  piece(id, {
    type: 1,
    res,
    chip: id + 1000,
    lv: [100, 100, 200, 300, 400],
    add: values,
    icEffect: [total],
    efStar: grows(effect, ...values),
    ...more,
  });

/** Coins on most levels; every third level a chance: of double coins, or of a draw's cost coming back. */
const ladder = (effect: number): Effect[] => {
  const chances = effect === DOUBLE ? [0.01, 0.03, 0.05] : [0.02, 0.05, 0.1];
  // A zero marks a chance level. Indexes 2, 5 and 8 map to chances 0, 1 and 2 through `(level - 2)
  // / 3`; a zero at another index would give a fraction and find no chance.
  return [0.05, 0.1, 0, 0.12, 0.16, 0, 0.18, 0.2, 0].map((coins, level) =>
    coins ? [COINS, coins] : [effect, chances[(level - 2) / 3]],
  );
};
/**
 * A total is the value of the highest level, not a sum: 0.2 and 0.05 or 0.1 are the last coins and
 * chances in `ladder`.
 */
const totals = (effect: number, first: number): Effect[] => [
  [first, 0.2],
  [first + 2, effect === DOUBLE ? 0.05 : 0.1],
];

/** A treasure, bound to the other five; each has its own bond. */
const treasure = (id: number, res: string, effect: number): T_SQShow => {
  // Runs from 0 to 5 and sets both the bond and the total ids: 91103 has place 2, hence bond 92
  // and totals 219 and 221.
  const place = id - 91101;
  return piece(id, {
    type: 2,
    res,
    chip: id + 4000,
    icEffect: totals(effect, 213 + 3 * place),
    efStar: ladder(effect),
    jbStar: [grows(90 + place, 0, 0, 0.04, 0, 0, 0.06, 0, 0, 0.1)],
  });
};

/**
 * `first` is passed by hand and matches a treasure with the same effect: 219 for 181002 is also
 * what 91103 arrives at.
 */
const blessing = (id: number, effect: number, first: number, show = 0): T_SQShow =>
  piece(id, {
    type: 3,
    res: `sq_${id + 4000}`,
    chip: id + 4000,
    icEffect: totals(effect, first),
    efStar: ladder(effect),
    show,
  });

/**
 * The overrides of a beast leave `efStar` alone: 81001 shows its values times 100 in `add`, while
 * its effects keep the fractions.
 */
export const SqShow_Table: T_SQShow[] = [
  beast(81001, 'xw', COINS, [0.05, 0.1, 0.15, 0.2, 0.3], [231, 0.3], { add: [5, 10, 15, 20, 30] }),
  beast(81002, 'ql', DAILY, DAILY_COINS, [232, 20_000_000_000]),
  beast(81003, 'zq', RELIEF, [0.5, 1, 1.5, 2, 3], [258, 3], { add: [] }),
  beast(81004, 'bh', DAILY, DAILY_COINS, [232, 20_000_000_000], { show: 0 }),
  treasure(91101, 'sq_qin', DOUBLE),
  treasure(91102, 'sq_ta', DRAW),
  treasure(91103, 'sq_ding', DRAW),
  treasure(91104, 'sq_jz', DRAW),
  treasure(91105, 'sq_jian', DRAW),
  treasure(91106, 'sq_hl', DOUBLE),
  blessing(181001, DOUBLE, 228, 1),
  blessing(181002, DRAW, 219, 1),
  blessing(181003, DRAW, 222),
  blessing(181004, DRAW, 225),
  blessing(181005, DOUBLE, 228),
];
