/*
 * Builds the ladder of achievement rewards, one award to a target, with the artifact's steps
 * marked as big.
 */
import type { T_Achieveaward } from '../activities';
import type { Pair } from '../table';
import { numbered } from './rewards';

/** The artifact that ends every row of five. */
const GRAND = 81003;
/**
 * Targets rise by 100 up to 1500, by 300 up to 3000 and by 600 up to 6000.
 */
const awards: [target: number, award: Pair][] = [
  [100, [10001, 1e9]],
  [200, [40014, 300]],
  [300, [70002, 500]],
  [400, [40031, 3]],
  [500, [GRAND, 1]],
  [600, [10001, 3e9]],
  [700, [40014, 300]],
  [800, [70001, 300]],
  [900, [40034, 3]],
  [1000, [GRAND, 1]],
  [1100, [10001, 5e9]],
  [1200, [40014, 300]],
  [1300, [70003, 200]],
  [1400, [40031, 3]],
  [1500, [GRAND, 1]],
  [1800, [10001, 1e10]],
  [2100, [40014, 300]],
  [2400, [70005, 100]],
  [2700, [40034, 5]],
  [3000, [GRAND, 1]],
  [3600, [10001, 5e10]],
  [4200, [40014, 300]],
  [4800, [70005, 100]],
  [5400, [40031, 5]],
  [6000, [GRAND, 1]],
];

/**
 * The mark follows the item, not the position: target 500 pays GRAND and gets 1, target 600 pays
 * coins and gets 0.
 */
export const Achieveaward_Table: T_Achieveaward[] = numbered(
  awards.map(([target, award]) => ({ isBig: award[0] === GRAND ? 1 : 0, target, award: [award] })),
);
