/*
 * Keeps the tasks as short tuples and expands them into table rows. The award item is not in the
 * tuple but is looked up in TICKETS by the day number, so a weekly task with 5 tickets gets award
 * [60074, 5].
 */
import type { T_Fsbk_Task } from '../activities';
import { numbered } from './rewards';

/** What the two vaults are opened with: weekly tasks pay the first, daily ones the second. */
const TICKETS: Record<number, number> = { 7: 60074, 1: 60073 };

/**
 * Only 7 and 1 work as the day, since TICKETS has no other key and another number would put
 * undefined into the award.
 */
const tasks: [day: number, type: number, typeId: number, target: number, tickets: number, desc: string][] = [
  [7, 21, 0, 20_000, 5, '累计开炮20000次'],
  [7, 7, 2, 300, 5, '累计击杀黄金鱼 300条'],
  [7, 27, 0, 100, 5, '累计击杀任意boss 100条'],
  [7, 28, 0, 100, 5, '累计参与封神宝库抽奖100次'],
  [1, 21, 0, 2000, 2, '每日开炮2000次'],
  [1, 7, 2, 20, 2, '每日击杀黄金鱼20条'],
  [1, 3, 221, 1, 1, '每日击杀擎电雷公1次'],
  [1, 3, 261, 1, 1, '每日击杀妲己1次'],
  [1, 3, 269, 1, 1, '每日击杀纣王1次'],
  [1, 9, 0, 5, 1, '每日击杀任意BOSS鱼5次'],
  [1, 28, 0, 10, 2, '每日参与封神宝库抽奖10次'],
];

export const Fsbk_Task_Table: T_Fsbk_Task[] = numbered(
  tasks.map(([day, type, typeId, target, tickets, desc]) => ({
    day,
    type,
    typeId,
    target,
    award: [TICKETS[day], tickets],
    desc,
  })),
);
