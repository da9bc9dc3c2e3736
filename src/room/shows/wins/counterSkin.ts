import { amount } from '../../../core/kit';
import { group, picture } from '../../../engine/skin';

const WIDTH = 500;
export const COUNTER_HEIGHT = 174;

/** A plate on which a boss's coins are counted. What its boss is made of stands above it. */
export const ActCoinSkin = group({ width: WIDTH, height: COUNTER_HEIGHT }).with({
  root: group({ x: WIDTH / 2, y: COUNTER_HEIGHT / 2, width: WIDTH, height: COUNTER_HEIGHT, middle: true }).with({
    bg: picture(''),
    valueLab: amount({ x: WIDTH / 2, y: COUNTER_HEIGHT / 2, middle: true, scale: 0.7 }),
  }),
  labGroup: group({ x: WIDTH / 2, y: COUNTER_HEIGHT / 2 }),
});
