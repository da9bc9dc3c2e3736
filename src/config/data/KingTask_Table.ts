/*
 * Describes the tasks of seven days, each day as a list of short tuples. Small helpers build the
 * kinds of task that recur with other amounts, and the final mapping names the fields and fills in
 * the defaults. The position of a day and of a task within it both end up in the records, so order
 * matters.
 */
import type { T_KingTask } from '../welfare';
import { numbered } from './rewards';

/** Where a task's button leads. */
enum Goto {
  ROOM = 0,
  ONLINE = 1,
  TICKETS = 2,
  WELFARE = 3,
  TALENTS = 4,
  ACHIEVEMENTS = 5,
  DAILY_SHOP = 6,
}

/**
 * The last two places are optional, but a task that names a room must also give Goto.ROOM, since
 * the tuple goes by position.
 */
type Task = [
  des: string,
  condition: [type: number, typeId: number, value: number],
  award: [itemId: number, count: number],
  awardScore: number,
  totoType?: Goto,
  roomid?: number,
];

const STONE = 40014;
const online = (minutes: number, points: number): Task => [
  `累计在线${minutes}分钟`,
  [11, 0, minutes],
  [STONE, 5],
  points,
  Goto.ONLINE,
];
const gun = (rate: number): Task => ['提升炮倍', [2, 0, rate], [10001, 1e9], 10];
const shots = (count: number): Task => [`今日捕鱼开炮${count}次`, [30, 0, count], [STONE, 10], 10];
/**
 * Later days pass 15 to make the harder catches worth more than the usual 10 points.
 */
const boss = (count: number, points = 10): Task => ['捕获任意BOSS', [27, 0, count], [STONE, 20], points];
const golden = (count: number): Task => [`捕获任意黄金鱼${count}条`, [7, 2, count], [STONE, 10], 10];
const energy = (amount: number): Task => ['获取能量', [18, 0, amount], [STONE, 20], 10, Goto.ROOM, 3001];
/**
 * The same number of yuan goes into the text and the condition, so the two can't drift apart.
 */
const charge = (yuan: number, points: number, item: number): Task => [
  `充值金额${yuan}元`,
  [22, 0, yuan],
  [item, 1],
  points,
  Goto.TICKETS,
];

/**
 * The awardScore values of all seven days add up to 835, 400 of them from the four charge tasks;
 * keep this in mind when changing points.
 */
const DAYS: Task[][] = [
  [
    online(10, 5),
    ['累计获得金币', [13, 0, 5e8], [STONE, 5], 10],
    shots(500),
    gun(4e6),
    ['累计捕获龙魂珠1条', [3, 4, 1], [STONE, 10], 10, Goto.ROOM, 2],
    ['进行龙珠大召唤1次', [15, 3, 1], [STONE, 10], 10, Goto.ROOM, 2],
    ['累计捕获宝盒海豹2条', [3, 121, 2], [STONE, 10], 10, Goto.ROOM, 3],
    boss(1),
  ],
  [
    online(30, 5),
    ['领取免费商城礼包1次', [29, 3, 1], [STONE, 5], 5, Goto.DAILY_SHOP],
    ['领取活跃任务奖励1次', [29, 1, 1], [STONE, 5], 10, Goto.WELFARE],
    gun(5e6),
    shots(1000),
    ['累开启龙族宝盒1次', [5, 60003, 1], [STONE, 10], 10, Goto.ROOM, 3],
    boss(2),
    boss(4, 15),
  ],
  [
    online(60, 10),
    gun(6e6),
    ['领取成就奖励1次', [29, 2, 1], [STONE, 10], 10, Goto.ACHIEVEMENTS],
    shots(1500),
    golden(20),
    ['参与众神战场玩法', [14, 3001, 1], [STONE, 20], 10, Goto.ROOM, 3001],
    boss(5),
  ],
  [
    online(120, 10),
    shots(1500),
    ['升级任意天赋1次', [31, 0, 1], [STONE, 10], 10, Goto.TALENTS],
    golden(30),
    boss(5),
    boss(8),
    charge(6, 50, 50003),
  ],
  [
    online(180, 10),
    gun(1e7),
    shots(2500),
    ['使用召唤卡1次', [5, 40011, 1], [STONE, 10], 10],
    boss(10, 15),
    charge(28, 100, 50002),
  ],
  [online(240, 15), shots(3000), energy(1e10), boss(12, 15), charge(98, 100, 50001)],
  [online(300, 15), gun(2e7), energy(5e10), boss(15, 15), charge(198, 150, 50004)],
];

/**
 * The first task of a day gets taskType 1, so online must stay at the head of each list. Without a
 * room of its own a task gets 2 on the first day and 3 later: golden(20) on day three becomes type
 * 3, taskType 0, target 20 and roomid 3.
 */
export const KingTask_Table: T_KingTask[] = numbered(
  DAYS.flatMap((tasks, day) =>
    tasks.map(([des, [type, typeId, value], [itemId, count], awardScore, totoType = Goto.ROOM, roomid], place) => ({
      type: day + 1,
      taskType: place ? 0 : 1,
      des,
      condition: { type, typeId, value },
      award: { itemId, count },
      awardScore,
      target: value,
      roomid: roomid ?? (day ? 3 : 2),
      showRoom: 9,
      totoType,
    })),
  ),
);
