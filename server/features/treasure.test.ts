import { expect, test } from 'vitest';
import { beginNow } from '../events';
import { game } from '../game';
import { amountOf } from '../player';
import { newGuest, testServer } from '../testServer';

const server = testServer();
const MONEY = 10_012;

test('links are taken in order and once, and one for money only when it is its turn', async () => {
  beginNow(game.events.find(({ name }) => name === 'treasure')!, 0);
  const { client, player } = await newGuest(server.host);
  player.items[MONEY] = { count: 100, expried: 0, lv: 0 };
  const coins = player.coins;
  const take = (configId: number) => client.send('EndlessAwardReq', { type: 0, configId, subType: 0 });
  const buy = () => client.send('QuickPay', { shopId: 278 });
  buy();
  expect(await client.hears('ChargeLogReq')).toBe(false);
  for (const id of [1, 1, 3, 2]) take(id);
  await client.next('EndlessAwardRes');
  await client.next('EndlessAwardRes');
  expect([await client.hears('EndlessAwardRes'), player.coins - coins]).toEqual([false, 3e8]);
  buy();
  await client.next('ChargeLogReq');
  expect((await client.next('EndlessAwardRes')).addItem).toEqual([]);
  buy();
  await client.hears('ChargeLogReq');
  expect(amountOf(player, MONEY)).toBe(94);
  take(4);
  await client.next('EndlessAwardRes');
});
