/*
 * Expands ten compact rows into task records with coins, a card and tokens as the award. The boss
 * rows get their goal from one helper, and the progress text is the same for every task.
 */
import type { T_HdjnhTask } from '../activities';
import { numbered, pairs } from './rewards';

const TOKEN = 60028;
const ANY_ROOM = -1;

/** A boss is named by its picture, which it keeps in every room. */
type Task = [
  info: string,
  goal: [type: number, typeId: number, target: number],
  roomid: number,
  coins: number,
  card: number,
  cards: number,
  tokens: number,
];
/**
 * The target is fixed at one catch, so boss(1376) gives [3, 1376, 1].
 */
const boss = (picture: number): Task[1] => [3, picture, 1];

/**
 * The wording repeats the target of the goal, as with 100 in the first row, so change both
 * together.
 */
const tasks: Task[] = [
  ['经典房内捕获任意鱼100条', [1, 0, 100], ANY_ROOM, 2e8, 40001, 5, 15],
  ['经典房内捕获奖金鱼10条', [7, 2, 10], ANY_ROOM, 3e8, 40001, 8, 15],
  ['捕获盘丝大仙1个', boss(10001), 2, 1e9, 40001, 10, 20],
  ['捕获太上老君1个', boss(10005), 2, 2e9, 40001, 10, 20],
  ['捕获财神1个', boss(10010), 3, 3e9, 40004, 10, 25],
  ['捕获寿星1个', boss(10006), 4, 3e9, 40004, 12, 25],
  ['捕获杨戬1个', boss(10008), 4, 5e9, 40004, 15, 30],
  ['捕获波塞冬1个', boss(1376), 5, 5e9, 40004, 20, 30],
  ['捕获纣王1个', boss(1374), 5, 8e9, 40004, 25, 50],
  ['捕获吞噬天下1条', boss(10012), 5, 1e10, 40004, 30, 80],
];

/**
 * The first task pays 2e8 of 10001, 5 of 40001 and 15 of TOKEN, in that order.
 */
export const HdjnhTask_Table: T_HdjnhTask[] = numbered(
  tasks.map(([info, [type, typeId, target], roomid, coins, card, cards, count]) => ({
    type,
    typeId,
    target,
    des: '{0}/{1}',
    award: pairs([10001, coins], [card, cards], [TOKEN, count]),
    time: 0,
    info,
    roomid,
  })),
);
