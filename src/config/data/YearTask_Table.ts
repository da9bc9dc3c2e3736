/*
 * Builds the festival's task rows from short tuples. Small builders make the tasks that come in
 * steps, tabs groups them under a first id and a tab, and the table at the end flattens the
 * groups. There each task gets its id, its awards and its wording by dress. Ids follow from the
 * position within a group, so a task put in the middle moves the ids behind it.
 */
import type { T_Year_Task } from '../activities';
import { PropEnum } from '../enums/items';
import { worded } from '../units';
import { FESTIVAL_BOSS, festivals } from './festival';
import { pairs } from './rewards';

/** How the tasks of the first three dresses call what is the festival's own. */
const words = [
  { boss: '庆典神兽', play: '欢度新春', gun: '庆年抓宝', wing: '开年展翅', frame: '周年快乐', jackpot: '新春巨奖' },
  { boss: '太古猛虎', play: '驯兽营地', gun: '剑齿巨弩', wing: '符文骨翅', frame: '石器时代', jackpot: '太古巨奖' },
  { boss: '伏龙七星', play: '星宿至宝', gun: '伏龙七星', wing: '幽兰仙羽', frame: '扶摇仙域', jackpot: '天工巨奖' },
];
type Words = (typeof words)[number];
/**
 * A desc is plain text where it reads alike in all dresses, or a function that gets the words of
 * one dress. Without a typeId the row carries 0.
 */
type Task = [target: number, tickets: number, desc: string | ((words: Words) => string), type: number, typeId?: number];
/** No deed is counted: what one owns is looked up. */
const OWN = 0;

const energy = (target: number, tickets: number): Task => [target, tickets, `累计赢取${worded(target)}能量`, 18];
const days = (target: number, tickets: number): Task => [target, tickets, `累计登录${target}天`, 19];
/**
 * The last value repeats the 50亿 of the wording, as 1 and 10 do for the two shooting tasks of the
 * first tab.
 */
const shots = (target: number, tickets: number): Task => [target, tickets, `大于50亿倍开火${target}炮`, 21, 50];
/**
 * The boss differs by dress, so the row carries the shared marker -1 and only the name in the
 * wording changes.
 */
const bosses = (target: number, tickets: number): Task => [
  target,
  tickets,
  ({ boss }) => `击败${boss}${target}只`,
  3,
  FESTIVAL_BOSS,
];
const charge = (target: number, tickets: number): Task => [target, tickets, `本周累计充值${target}元`, 22];
const plays = (target: number, tickets: number): Task => [
  target,
  tickets,
  ({ play }) => `本周参与${play}${target}次`,
  103,
];

/** The tabs' tasks; their ids run on, but for the gap. */
const tabs: [first: number, tab: number, tasks: Task[]][] = [
  [
    1,
    1,
    [
      [1, 1, '今日登录游戏', 101],
      [2500, 1, '大于1亿倍开火2500炮', 21, 1],
      [5000, 1, '大于10亿倍开火5000炮', 21, 10],
      [10, 1, '使用锁定卡10张', 5, PropEnum.LOCK],
      [10, 1, '使用狂暴卡10张', 5, PropEnum.RAGE],
      energy(5e10, 2),
      [1, 2, '使用铂金弹头1个', 5, PropEnum.NUCLEAR_WARHEAD],
    ],
  ],
  [8, 2, [days(1, 1), days(3, 1), days(5, 2), days(7, 2), days(10, 3)]],
  [
    16,
    2,
    [
      ...[shots(50_000, 1), shots(100_000, 2), shots(150_000, 4), shots(200_000, 6), shots(300_000, 12)],
      shots(500_000, 20),
      ...[energy(1.5e12, 3), energy(3e12, 6), energy(6e12, 10), energy(1e13, 15), energy(1.5e13, 20)],
      ...[bosses(5, 1), bosses(10, 2), bosses(20, 3), bosses(50, 5), bosses(100, 10), bosses(200, 15)],
      ...[bosses(300, 20), bosses(500, 30), bosses(800, 40), bosses(1000, 50)],
    ],
  ],
  [
    37,
    3,
    [
      ...[charge(100, 10), charge(300, 30), charge(600, 60), charge(980, 100)],
      ...[charge(1980, 300), charge(3280, 500), charge(6480, 700)],
    ],
  ],
  [44, 4, [plays(50, 5), plays(100, 10), plays(200, 20), plays(300, 30), plays(500, 50), plays(1000, 100)]],
  [
    50,
    5,
    [
      [1, 5, ({ gun }) => `拥有炮台“${gun}”`, OWN],
      [1, 5, ({ wing }) => `拥有翅膀“${wing}”`, OWN],
      [1, 5, ({ frame }) => `拥有头像框“${frame}”`, OWN],
      [10, 100, ({ jackpot }) => `兑换${jackpot}10次`, 104],
      [20, 200, ({ jackpot }) => `兑换${jackpot}20次`, 104],
    ],
  ],
];
/** The third dress pays less for these. */
const FEWER: Record<number, number> = { 41: 200, 42: 350 };

export const YearTask_Table: T_Year_Task[] = tabs.flatMap(([first, tab, tasks]) =>
  tasks.map(([target, tickets, desc, type, typeId = 0], place) => {
    // A group must end before the next one's first id: the 21 tasks from 16 on fill ids up to 36,
    // and the next group starts at 37.
    const id = first + place;
    const [award1, award2, award3] = festivals.map(({ ticket, mark }, dress) => {
      // Dresses count from 0 here, so 2 is the third. Task 41 lists 300 tickets but pays 200 in
      // that dress; ids that FEWER does not name keep their count.
      const count = dress === 2 ? (FEWER[id] ?? tickets) : tickets;
      // One mark for every five tickets, rounded up, so 1 ticket still brings 1 mark and 12 bring
      // 3. The lowered count is used: 350 tickets bring 70 marks.
      return pairs([ticket, count], [mark, Math.ceil(count / 5)]);
    });
    const [desc1, desc2, desc3] = words.map((own) => (typeof desc === 'string' ? desc : desc(own)));
    return { id, tab, type, typeId, target, award1, award2, award3, desc1, desc2, desc3 };
  }),
);
