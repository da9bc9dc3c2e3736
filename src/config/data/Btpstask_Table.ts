/*
 * Lists the tasks that give experience: four for the whole season, then ten for each of four
 * weeks. The weeks share one pattern in weekly and differ just in the numbers and the two wanted
 * fish. All lists are joined with the season first, then flattened and numbered in that order.
 */
import type { T_Btpstask } from '../activities';
import { numbered } from './rewards';

/**
 * The order matters: the table below takes these apart by position.
 */
type Task = [type: number, typeId: number, target: number, giveExp: number, desc: string];

const season: Task[] = [
  [5, 40008, 200, 5000, '使用200个召唤号角'],
  [1, 0, 5000, 5000, '本赛季共捕获5000条鱼'],
  [7, 2, 1000, 5000, '本赛季共捕获1000条黄金鱼'],
  [18, 0, 3e13, 5000, '本赛季累计赢取3000万亿能量'],
];

/** What changes from week to week: catches, golden catches, two wanted fish, and cards. */
const weeks: {
  any: number;
  golden: number;
  /**
   * The kind becomes the typeId; the name shows up only in the description.
   */
  wanted: [kind: number, name: string][];
  summons: number;
  horns: number;
}[] = [
  {
    any: 666,
    golden: 100,
    wanted: [
      [219, '青霄神雷鼎'],
      [220, '九幽镇魂镜'],
    ],
    summons: 20,
    horns: 10,
  },
  {
    any: 888,
    golden: 200,
    wanted: [
      [150, '幸运鱼'],
      [149, '能量鱼'],
    ],
    summons: 40,
    horns: 20,
  },
  {
    any: 1000,
    golden: 300,
    wanted: [
      [222, '玄黄鸣凤琴'],
      [224, '锦鲤'],
    ],
    summons: 60,
    horns: 30,
  },
  {
    any: 1000,
    golden: 300,
    wanted: [
      [150, '幸运鱼'],
      [149, '能量鱼'],
    ],
    summons: 100,
    horns: 50,
  },
];
/**
 * Every week is worth 33,500 experience, as the giveExp values don't depend on the week's numbers.
 */
const weekly = ({ any, golden, wanted, summons, horns }: (typeof weeks)[number]): Task[] => [
  [19, 0, 1, 1000, '累计登录1天'],
  [19, 0, 3, 3000, '累计登录3天'],
  [1, 0, any, 2500, `累计捕获任意鱼${any}条`],
  [7, 2, golden, 2500, `累计捕获奖金鱼${golden}条`],
  ...wanted.map(([kind, name]): Task => [3, kind, 15, 3500, `捕获15条${name}`]),
  [5, 40011, summons, 3500, `使用${summons}个召唤卡`],
  [5, 40008, horns, 4500, `使用${horns}个召唤号角`],
  [27, 0, 30, 4500, '捕获任意boss30条'],
  [20, 0, 1, 5000, '激活天元突破'],
];

/**
 * The index of the list becomes weekNum, so the season must stay first to get 0 and the weeks 1 to
 * 4.
 */
export const Btpstask_Table: T_Btpstask[] = numbered(
  [season, ...weeks.map(weekly)].flatMap((tasks, weekNum) =>
    tasks.map(([type, typeId, target, giveExp, desc]) => ({ weekNum, type, typeId, target, giveExp, desc })),
  ),
);
