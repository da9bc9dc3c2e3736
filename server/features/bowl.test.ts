/*
 * Checks the bowl from a client's side: claiming today's gold, the repeat payment on the next day,
 * the purchase that starts a full bowl again, and the counting of minutes. Each test has its own
 * guest, and deeds are reported directly instead of played in a room.
 */
import { expect, test } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { T_JbpTask_Table } from '../../src/config/events';
import { passMinute, skipDays } from '../days';
import { Deed, happened } from '../news';
import { give } from '../player';
import { report } from '../room/news';
import type { Seat } from '../room/Seat';
import { newGuest, testServer } from '../testServer';

const server = testServer();

test('tasks multiply what was saved; it is paid once today, and once more tomorrow', async () => {
  const { client, player } = await newGuest(server.host);
  // 1e10 coins at 1/10 000 leave 1e6 in the bowl, far below the cap of 2e8.
  happened(player, Deed.SPEND_COINS, PropEnum.GOLD, 1e10);
  happened(player, Deed.CATCH, 0, 30);
  const { tasks } = await client.ask('JbpInfoReq', { isGet: 0 }, 'JbpInfoRes');
  client.send('JbpTaskRewardReq', { taskId: tasks.find(({ taskStatus }) => taskStatus === 1)!.taskId });
  const before = player.coins;
  const claim = async () => Number((await client.ask('JbpInfoReq', { isGet: 1 }, 'JbpInfoRes')).getGoldValue);
  // The gift of the VIP level and the share of the shots, twice.
  const won = await claim();
  // Evaluated from left to right: coins are compared before the second claim, which finds
  // everything paid and gets 0.
  expect([won, player.coins - before, await claim()]).toEqual([12e6, 12e6, 0]);
  skipDays(1);
  const { addItem } = await client.ask('JbpYesterdayRewardReq', {}, 'JbpYesterdayRewardRes');
  expect(Number(addItem[0].count)).toBe(12e6);
  client.send('JbpYesterdayRewardReq', {});
  expect(await client.hears('JbpYesterdayRewardRes')).toBe(false);
});

test('a full bowl begins anew when its pack is bought, and no other does', async () => {
  const { client, player } = await newGuest(server.host);
  give(player, PropEnum.TICKET, 1000);
  const renew = async () =>
    (await client.ask('FakeItemChargeReq', { chargedRmb: 188, num: 1 }, 'FakeItemChargeRes')).state;
  expect(await renew()).toBe(3);
  // gotIndex 7 is enough for isBowlFull, so the pack can be bought; the test sets it instead of
  // earning the milestones.
  player.notes.bowl = { allRatio: 50_000, gotIndex: 7, again: 0 };
  expect(await renew()).toBe(1);
  expect(await client.next('JbpInfoRes')).toMatchObject({ allRatio: 0, gotIndex: 0 });
  expect(await renew()).toBe(3);
});

test('minutes count for it when they are played, not when somebody only sits there', async () => {
  const { client, player } = await newGuest(server.host);
  const minutes = async (): Promise<number> => {
    passMinute();
    const { tasks } = await client.ask('JbpInfoReq', {}, 'JbpInfoRes');
    const task = tasks.find(({ taskId }) => T_JbpTask_Table.getVoByKey(taskId)?.type === Deed.BE_HERE);
    return Number(task?.curParameterValue);
  };
  report({ player } as Seat, (watcher) => watcher.fired?.({ player } as Seat, 1));
  // One shot before the first minute and none before the second: the count reaches 1 and stays
  // there.
  expect([await minutes(), await minutes()]).toEqual([1, 1]);
});
