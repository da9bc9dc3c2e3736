/*
 * Tests two daily rewards against a running server: the steps earned by the money of a day, and
 * the free gift of a festival. Both ask twice for the same reward and compare the purse, then skip
 * days to see the state begin anew. The festival test first moves the shared clock to a day
 * without the festival, so that it then meets its start.
 */
import { expect, test } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { skipDays } from '../days';
import { runOf } from '../events';
import { amountOf } from '../player';
import { newGuest, testServer } from '../testServer';
import { countMoney } from '../vip';
import { dayTotal } from './dayTotal';
import { events as laurels } from './laurel';

const server = testServer();

test('the money of a day earns its steps, each once; what is left comes by mail', async () => {
  const { client, player } = await newGuest(server.host);
  // The sum paid comes first, then a status per step: 0 is not reached, 1 can be taken, 2 is
  // taken.
  const state = async () => {
    const { count, items } = await client.ask('TotalGiftReq', { type: 1 }, 'TotalGiftRes');
    return [count, ...items.map(({ status }) => status)];
  };
  countMoney(player, 30);
  expect((await client.next('TotalGiftRes')).count).toBe(30);
  // 30 reaches the first three steps.
  expect(await state()).toEqual([30, 1, 1, 1, 0, 0, 0, 0]);
  const coins = amountOf(player, PropEnum.GOLD);
  const { items } = await client.ask('TotalGiftReq', { type: 2, id: 2 }, 'TotalGiftGetAwardRes');
  client.send('TotalGiftReq', { type: 2, id: 2 });
  expect(await state()).toEqual([30, 1, 2, 1, 0, 0, 0, 0]);
  expect(amountOf(player, PropEnum.GOLD) - coins).toBe(Number(items[0].count));
  expect(runOf(dayTotal)).toBeDefined();
  skipDays(1);
  // The new day starts from nothing paid, yet the first step can be taken again at once.
  expect(await state()).toEqual([0, 1, 0, 0, 0, 0, 0, 0]);
  const { mails } = await client.ask('MailReq', {}, 'MailRes');
  // The third step was earned and not taken, so its reward is in the mail.
  expect(mails.some(({ mailTemplateId }) => mailTemplateId === 47)).toBe(true);
});

test('the gift of the laurel festival is given once a day, while it runs', async () => {
  const [laurel] = laurels;
  while (runOf(laurel)) skipDays(1);
  const { client, player } = await newGuest(server.host);
  const card = () => amountOf(player, PropEnum.GOLD);
  const take = async (): Promise<number> => {
    const before = card();
    client.send('ActYgslGetFreeGiftReq', {});
    // The gift request may get no answer of its own, so this question is used to wait until it was
    // handled.
    await client.ask('ActYgslInfoReq', { type: 4 }, 'ActYgslShopInfoRes');
    return card() - before;
  };
  expect(await take()).toBe(0);
  while (!runOf(laurel)) skipDays(1);
  expect(await take()).toBeGreaterThan(0);
  expect(await take()).toBe(0);
  skipDays(1);
  expect(await take()).toBeGreaterThan(0);
});
