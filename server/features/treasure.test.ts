/*
 * Plays through the chain of gifts against a test server, with free links and links for money
 * mixed. The first test is about order, the other two about which message carries the items of a
 * bought link. That depends on whether the buying session has asked for `EndlessInfoReq` before.
 */
import { beforeAll, expect, test } from 'vitest';
import { paid } from '../../src/config/packs';
import { buyerOf } from '../bonuses';
import { Client } from '../client';
import { beginNow } from '../events';
import { game } from '../game';
import { amountOf } from '../player';
import { newGuest, testServer } from '../testServer';

const server = testServer();
const MONEY = 10_012;

beforeAll(() => beginNow(game.events.find(({ name }) => name === 'treasure')!, 0));

test('links are taken in order and once, and one for money only when it is its turn', async () => {
  const { client, player } = await newGuest(server.host);
  player.items[MONEY] = { count: 100, expried: 0, lv: 0 };
  const coins = player.coins;
  const take = (configId: number) => client.send('EndlessAwardReq', { type: 0, configId, subType: 0 });
  const buy = () => client.send('QuickPay', { shopId: 278 });
  // Nothing is taken yet, so link 1 is next and the purchase of link 3 is turned down.
  buy();
  expect(await client.hears('ChargeLogReq')).toBe(false);
  // Only the first 1 and the 2 succeed: the second 1 is already taken, and 3 comes before its turn
  // and is not free. Hence two answers and no third.
  for (const id of [1, 1, 3, 2]) take(id);
  await client.next('EndlessAwardRes');
  await client.next('EndlessAwardRes');
  expect([await client.hears('EndlessAwardRes'), player.coins - coins]).toEqual([false, 3e8]);
  buy();
  await client.next('ChargeLogReq');
  buy();
  await client.hears('ChargeLogReq');
  // Only one of the two purchases was charged, 6 out of 100. The first moved the chain on to link
  // 4, so the second no longer fits.
  expect(amountOf(player, MONEY)).toBe(94);
  take(4);
  await client.next('EndlessAwardRes');
});

test.each([
  ['in sight of the chain comes with its next step', true],
  ['elsewhere comes with the purchase', false],
])('a link that was bought %s, and holds what the shop has shown', async (_what, looks) => {
  const { client, player } = await newGuest(server.host);
  // This request is what marks the session as looking at the chain; taking links alone does not.
  if (looks) await client.ask('EndlessInfoReq', {}, 'EndlessInfoRes');
  for (const configId of [1, 2]) await client.ask('EndlessAwardReq', { configId }, 'EndlessAwardRes');
  // The money raises his level, and with it what he gets from then on.
  player.charged = 1e6;
  // Worked out after `charged` was raised, so the expected amount belongs to the new level.
  const [{ count }] = paid(278, buyerOf(player));
  client.send('QuickPay', { shopId: 278, buyDqNum: 6 } as object);
  const totals = await client.next('MajorParameterChange');
  const { rndItems, isVipUp } = await client.next('ChargeLogReq');
  const { addItem } = looks ? await client.next('EndlessAwardRes') : { addItem: [] };
  // The three items arrive in exactly one of the two messages: for a looker the purchase tells
  // none and the chain three, for others it is the reverse.
  expect([rndItems.length, addItem.length, isVipUp > 0]).toEqual([...(looks ? [0, 3] : [3, 0]), true]);
  expect(Number([...rndItems, ...addItem][0].count)).toBe(count);
  // Totals hold what a purchase tells; what the chain brings comes on top.
  expect(Number(totals.coins) + Number(addItem[0]?.count ?? 0)).toBe(player.coins);
  // A looker's award was read above, so this would catch a second one; for the others it would
  // catch the first.
  expect(await client.hears('EndlessAwardRes')).toBe(false);
});

test('who loses the line as he buys a link is told what it held, and has it once', async () => {
  const { client, player, lsk } = await newGuest(server.host);
  player.items[MONEY] = { count: 100, expried: 0, lv: 0 };
  await client.ask('EndlessInfoReq', {}, 'EndlessInfoRes');
  for (const configId of [1, 2]) await client.ask('EndlessAwardReq', { configId }, 'EndlessAwardRes');
  // Emptied so that the server does nothing when the client has got a message, as if the line had
  // failed just then.
  for (const session of game.connectionsOf(player.id)) session.whenGot = () => {};
  const { addItem } = await client.ask('QuickPay', { shopId: 278 }, 'EndlessAwardRes');
  client.close();
  const back = await Client.connect(server.host);
  await back.ask('LoginReq', { userId: player.id, lsk, isFromQuit: 1 }, 'LoginRes');
  // The items went out with the chain's answer, yet they were added to the purchase's result too,
  // and that is where the new connection finds them.
  expect((await back.ask('ChargeLogReq', {}, 'ChargeLogReq')).rndItems).toEqual(addItem);
  // He buys the next one elsewhere.
  for (const configId of [4, 5, 6, 7, 8]) await back.ask('EndlessAwardReq', { configId }, 'EndlessAwardRes');
  const { coins } = player;
  // The new session has not opened the chain, so this time the items come with the purchase, and
  // the coins grow by just that amount.
  const { rndItems } = await back.ask('QuickPay', { shopId: 279 }, 'ChargeLogReq');
  expect(await back.hears('EndlessAwardRes')).toBe(false);
  expect(player.coins - coins).toBe(Number(rndItems[0].count));
  back.close();
});
