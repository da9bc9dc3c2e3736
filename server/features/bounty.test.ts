/*
 * Drives the bounty messages through a client of a test server, while deeds, items and the
 * calendar are set directly on the server's side. The tests share one server and one begun event,
 * but each takes a new guest, so cards and refresh counts start afresh. Together they pin down
 * which cards stay when others are dealt, and what a refresh costs.
 */
import { beforeAll, expect, test } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { T_RewardTask_Table } from '../../src/config/events';
import { skipDays } from '../days';
import { beginNow } from '../events';
import { game } from '../game';
import { happened } from '../news';
import { amountOf, give } from '../player';
import { newGuest, testServer } from '../testServer';

const server = testServer();
beforeAll(() => {
  beginNow(game.events.find(({ name }) => name === 'bounty')!);
});

test('a finished bounty waits over refreshes and midnight, and pays once', async () => {
  const { client, player } = await newGuest(server.host);
  const cards = async () => (await client.ask('RewardInfoReq', { type: 1 }, 'RewardInfoRes')).tasks;
  const [{ id }] = await cards();
  const { type, typeId, target } = T_RewardTask_Table.getVoByKey(id)!;
  // One deed with the whole target as its amount finishes the task at once, which makes its status
  // 1.
  happened(player, type, type === 21 ? typeId * 1e6 : typeId, target);
  give(player, PropEnum.FORGE_STONE, 100);
  const stones = amountOf(player, PropEnum.FORGE_STONE);
  for (let i = 0; i < 4; i++) await client.ask('RewardFreshTaskReq', { type: 1, cost: 0 }, 'RewardFreshTaskRes');
  // The price depends on how many refreshes went before; the first four add up to 10.
  expect(stones - amountOf(player, PropEnum.FORGE_STONE)).toBe(10);
  skipDays(1);
  expect((await cards())[0]).toMatchObject({ id, status: 1 });
  await client.ask('RewardTaskReq', { taskId: id }, 'RewardTaskRes');
  // A second claim gets no RewardTaskRes, so it is sent without awaiting one.
  client.send('RewardTaskReq', { taskId: id });
  expect(await client.hears('RewardTaskRes')).toBe(false);
});

test('a locked bounty gives its place to another once it is claimed', async () => {
  const { client, player } = await newGuest(server.host);
  give(player, PropEnum.FORGE_STONE, 100);
  const [{ id }] = (await client.ask('RewardInfoReq', { type: 1 }, 'RewardInfoRes')).tasks;
  const refresh = async () => (await client.ask('RewardFreshTaskReq', { type: 1 }, 'RewardFreshTaskRes')).tasks[0].id;
  await client.ask('RewardFreshTaskReq', { type: 2, taskId: id }, 'RewardFreshTaskRes');
  expect(await refresh()).toBe(id);
  const { type, typeId, target } = T_RewardTask_Table.getVoByKey(id)!;
  happened(player, type, type === 21 ? typeId * 1e6 : typeId, target);
  await client.ask('RewardTaskReq', { taskId: id }, 'RewardTaskRes');
  // Claiming drops the lock, and deal leaves out the cards in hand, this one included: the new id
  // must differ.
  expect(await refresh()).not.toBe(id);
});

test('a refresh that could change nothing costs nothing', async () => {
  const { client, player } = await newGuest(server.host);
  give(player, PropEnum.FORGE_STONE, 100);
  // After these the refused refresh would be the fourth, priced by refreshPrice(3).
  for (let i = 0; i < 3; i++) await client.ask('RewardFreshTaskReq', { type: 1 }, 'RewardFreshTaskRes');
  const { tasks } = await client.ask('RewardInfoReq', { type: 1 }, 'RewardInfoRes');
  for (const { id } of tasks) {
    const { type, typeId, target } = T_RewardTask_Table.getVoByKey(id)!;
    happened(player, type, type === 21 ? typeId * 1e6 : typeId, target);
  }
  const stones = amountOf(player, PropEnum.FORGE_STONE);
  await client.ask('RewardFreshTaskReq', { type: 1 }, 'CommonErr');
  expect(amountOf(player, PropEnum.FORGE_STONE)).toBe(stones);
});
