/*
 * Expands the task tuples into rows whose award has two entries, the item itself and the LIVENESS
 * points. Ids follow the position from 1, so a task inserted in the middle shifts the later ids.
 */
import type { T_GiftActiveTask } from '../welfare';

const LIVENESS = 30003;

const tasks: [
  desc: string,
  type: number,
  typeId: number,
  target: number,
  itemId: number,
  count: number,
  liveness: number,
][] = [
  ['登录游戏', 101, 0, 1, 40001, 5, 10],
  ['消耗3000亿金币', 6, 10001, 3e9, 40004, 2, 10],
  ['捕获任意鱼100条', 1, 0, 100, 10001, 1e9, 15],
  ['捕获任意黄金鱼15条', 7, 2, 15, 40001, 5, 10],
  ['游戏内任意阶段星河宝藏1次', 8, 0, 1, 40002, 5, 15],
  ['使用任意技能卡15次', 5, 0, 15, 40004, 2, 20],
  ['捕获任意鱼500条', 1, 0, 500, 10001, 5e9, 20],
  ['游戏内任意消耗10符石', 5, 40014, 10, 40007, 2, 20],
  ['游戏内捕获任意BOSS鱼2条', 9, 0, 2, 40014, 5, 10],
  ['游戏内捕获任意BOSS鱼6条', 9, 0, 6, 40014, 10, 20],
];

/**
 * The login task must stay first, because only place 0 gets a condition value of 0. The others get
 * their target there, such as 100 for the third task.
 */
export const GiftActiveTask_Table: T_GiftActiveTask[] = tasks.map(
  ([desc, type, typeId, target, itemId, count, liveness], place) => ({
    id: place + 1,
    desc,
    award: [
      { itemId, count },
      { itemId: LIVENESS, count: liveness },
    ],
    target,
    // Logging in is done by being here.
    condition: { type, typeId, value: place ? target : 0 },
    taskTv: 0,
  }),
);
