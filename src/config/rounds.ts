import { FunctionKillType as Kill } from './enums/pond';

/** Games whose player decides round by round, with the number under which their rounds travel. */
export const ROUND_IDS: Readonly<Record<number, number>> = {
  [Kill.LUCKY_SPIDER]: 1,
  [Kill.LUCKY_FENGHUANG]: 2,
  [Kill.LUCKY_TSLJ]: 3,
  [Kill.LUCKY_SHOUXING]: 4,
  [Kill.LUCKY_LX]: 5,
  [Kill.BOX_START]: 6,
};
/** Each of its answers adds to the prize; those of other games tell it anew. */
export const ADDS_UP = Kill.LUCKY_SHOUXING;
