/*
 * Lists ten floors from the tenth down to the first, so id 1 is 第十层 and id 10 is 第一层. Rows without
 * an item pay PLATINUM.
 */
import type { T_LJL_Level } from '../awards';

const PLATINUM = 50004;
const FLOORS = ['十', '九', '八', '七', '六', '五', '四', '三', '二', '一'];
const prizes: [count: number, itemId?: number][] = [
  [60],
  [40],
  [30],
  [20],
  [10],
  [8],
  [6],
  [4],
  [5, 50001],
  [10, 50002],
];

export const Ljl_Level_Table: T_LJL_Level[] = prizes.map(([count, itemId = PLATINUM], place) => ({
  id: place + 1,
  award: { itemId, count },
  desc: `第${FLOORS[place]}层`,
}));
