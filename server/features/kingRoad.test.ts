import { afterAll, beforeAll, expect, test } from 'vitest';
import { T_KingTask_Table } from '../../src/config/welfare';
import { skipDays } from '../days';
import { happened } from '../news';
import { amountOf } from '../player';
import { newGuest, startServer } from '../testServer';

let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  server = await startServer();
});
afterAll(() => server.stop());

test("a day's task pays once, and not before its day", async () => {
  const { client, player } = await newGuest(server.host);
  player.maxGunId = 9;
  await client.ask('KingTaskListReq', {}, 'KingTaskListRes');
  const claim = (kingTaskId: number) =>
    client.ask('KingTaskRwdReq', { kingTaskId, isGetScoreRwd: 0 }, 'KingTaskRwdRes');
  // Who is refused sees how things stand.
  const beRefused = (kingTaskId: number) =>
    client.ask('KingTaskRwdReq', { kingTaskId, isGetScoreRwd: 0 }, 'KingTaskListRes');
  const finish = (day: number) => {
    const task = T_KingTask_Table.getVoByType(day)!.find(({ des }) => des.includes('开炮'))!;
    happened(player, task.condition.type, task.condition.typeId, task.target);
    return task;
  };
  const [first, second] = [finish(1), finish(2)];
  const { itemId, count } = first.award;
  const before = amountOf(player, itemId);
  await beRefused(second.id);
  await claim(first.id);
  await beRefused(first.id);
  expect(amountOf(player, itemId) - before).toBe(count);
  skipDays(1);
  finish(2);
  await claim(second.id);
  expect((await client.ask('KingTaskListReq', {}, 'KingTaskListRes')).score).toBe(first.awardScore + second.awardScore);
});
