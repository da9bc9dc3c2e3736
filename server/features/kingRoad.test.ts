/*
 * Walks players along a road of daily tasks, reporting deeds straight to the news and claiming
 * through the client. The kind of answer tells the outcome: KingTaskRwdRes for a paid claim,
 * KingTaskListRes for a refused one and CommonErr once the road is closed.
 */
import { expect, test } from 'vitest';
import { T_KingTask_Table } from '../../src/config/welfare';
import { skipDays } from '../days';
import { mailsOf } from '../mails';
import { Deed, happened } from '../news';
import { amountOf } from '../player';
import { newGuest, testServer } from '../testServer';

const FREE_TODAY = 248;
const server = testServer();

test("a day's task pays once, and not before its day", async () => {
  const { client, player } = await newGuest(server.host);
  // The lowest gun that may walk the road. It is set before the list is asked for, since that
  // request begins the road and makes today its first day.
  player.maxGunId = 9;
  await client.ask('KingTaskListReq', {}, 'KingTaskListRes');
  const claim = (kingTaskId: number) =>
    client.ask('KingTaskRwdReq', { kingTaskId, isGetScoreRwd: 0 }, 'KingTaskRwdRes');
  // Who is refused sees how things stand.
  const beRefused = (kingTaskId: number) =>
    client.ask('KingTaskRwdReq', { kingTaskId, isGetScoreRwd: 0 }, 'KingTaskListRes');
  // Reports the whole target of that day's shooting task in one deed.
  const finish = (day: number) => {
    const task = T_KingTask_Table.getVoByType(day)!.find(({ des }) => des.includes('开炮'))!;
    happened(player, task.condition.type, task.condition.typeId, task.target);
    return task;
  };
  // The second task's day hasn't come, so its deed adds nothing to it yet and the claim below is
  // refused.
  const [first, second] = [finish(1), finish(2)];
  const { itemId, count } = first.award;
  const before = amountOf(player, itemId);
  await beRefused(second.id);
  await claim(first.id);
  await beRefused(first.id);
  expect(amountOf(player, itemId) - before).toBe(count);
  skipDays(1);
  const { type, typeId } = second.condition;
  // One shot short on the second day and the last one on the third. Together they reach the
  // target, but shots are for one day and the unfinished count is dropped overnight.
  happened(player, type, typeId, second.target - 1);
  skipDays(1);
  happened(player, type, typeId);
  await beRefused(second.id);
  // The whole target within the third day does count, because tasks of earlier days stay open.
  finish(2);
  await claim(second.id);
  expect((await client.ask('KingTaskListReq', {}, 'KingTaskListRes')).score).toBe(first.awardScore + second.awardScore);
});

test('what was reached before its day counts, and what is left in the end comes by mail', async () => {
  const { client, player } = await newGuest(server.host);
  // The gun is raised without any deed being reported, so the tasks must read it from the player.
  player.maxGunId = 40;
  const gun = T_KingTask_Table.getAllVo().filter(({ condition }) => condition.type === Deed.REACH_GUN);
  const gift = T_KingTask_Table.getAllVo().find(({ des }) => des.includes('免费商城礼包'))!;
  const statusOf = async (ids: number[]) => {
    const { kingTaskInfo } = await client.ask('KingTaskListReq', {}, 'KingTaskListRes');
    return ids.map((id) => kingTaskInfo.find(({ taskId }) => taskId === id)?.taskStatus);
  };
  // Of days that can't be opened yet nothing is told.
  expect(await statusOf(gun.map(({ id }) => id))).toEqual(gun.map(({ type }) => (type <= 2 ? 1 : undefined)));
  skipDays(1);
  await client.ask('FreeShop', { id: FREE_TODAY }, 'FreeShop');
  expect(await statusOf([gift.id])).toEqual([1]);
  await client.ask('KingTaskRwdReq', { kingTaskId: gift.id, isGetScoreRwd: 0 }, 'KingTaskRwdRes');
  // With the day skipped before, this is eight days after the start; the road covers only the
  // first eight, counting the day it began.
  skipDays(7);
  // The first request after the end closes the road and sends the mail. The second one must not
  // send another.
  await client.ask('KingTaskListReq', {}, 'CommonErr');
  await client.ask('KingTaskRwdReq', { kingTaskId: gift.id, isGetScoreRwd: 0 }, 'CommonErr');
  const left = mailsOf(player).filter(({ params }) => params[0] === '王者之路');
  expect(left).toHaveLength(1);
  const gifts = left[0].getItems.map(({ itemId, count }) => ({ itemId, count: Number(count) }));
  // The mail may hold more than the gun tasks, such as prizes for the score, so only their
  // presence is checked.
  expect(gifts).toEqual(expect.arrayContaining(gun.map(({ award }) => award)));
  // This award was claimed by hand and must not come again.
  expect(gifts).not.toContainEqual(gift.award);
});
