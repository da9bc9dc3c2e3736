/*
 * Turns the chest tuples into rows. Whatever follows the first two values is the award, so a chest
 * can hold more or fewer pairs. Ids come from the position, 101 to 106, and a chest inserted in
 * the middle renumbers those after it.
 */
import type { Pair } from '../table';
import type { T_GiftActiveLiveness } from '../welfare';
import { toReward } from './rewards';

const chests: [type: number, targetValue: number, ...award: Pair[]][] = [
  [1, 30, [40001, 5], [40004, 3], [40007, 3]],
  [1, 60, [40002, 5], [40004, 3], [40007, 3]],
  [1, 120, [40011, 5], [40004, 3], [40007, 3]],
  [1, 150, [50002, 1], [40004, 5], [40007, 5]],
  [2, 450, [50001, 1], [40014, 50], [40004, 20], [40005, 10]],
  [2, 750, [50004, 1], [40014, 100], [40004, 30], [40005, 20]],
];

export const GiftActiveLiveness_Table: T_GiftActiveLiveness[] = chests.map(([type, targetValue, ...award], place) => ({
  id: 101 + place,
  targetValue,
  type,
  award: award.map(toReward),
}));
