import { beforeEach, expect, test, vi } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { skipDays } from '../days';
import { beginNow } from '../events';
import { game } from '../game';
import { mailsOf } from '../mails';
import { amountOf, give } from '../player';
import { newGuest, testServer } from '../testServer';

const TICKET = 60028;
const server = testServer();
beforeEach(() => beginNow(game.events.find(({ name }) => name === 'carnival')!));

test('a card is kept once, its second copy pays coins, and what was not claimed comes by mail', async () => {
  const { client, player } = await newGuest(server.host);
  give(player, TICKET, 40);
  vi.spyOn(Math, 'random').mockReturnValue(0);
  const draw = () => client.ask('JnhInfoReq', { type: 5, id: 1 }, 'JnhStateRes');
  const [first, second] = [await draw(), await draw()];
  vi.restoreAllMocks();
  expect([first.id, Number(first.state), second.id]).toEqual([8, 0, 8]);
  expect([Number(second.state) > 0, amountOf(player, TICKET)]).toEqual([true, 10]);
  client.send('JnhInfoReq', { type: 5, id: 1 });
  expect(await client.hears('JnhStateRes')).toBe(false);
  skipDays(7);
  const templates = mailsOf(player).map(({ mailTemplateId }) => mailTemplateId);
  expect([templates.includes(47), templates.includes(32), amountOf(player, TICKET)]).toEqual([true, true, 0]);
});

test('a card pack brings a card that its album lacks, once a day', async () => {
  const { client, player } = await newGuest(server.host);
  give(player, PropEnum.TICKET, 100);
  const buy = () => client.ask('FakeItemChargeReq', { chargedRmb: 99, num: 1 }, 'FakeItemChargeRes');
  const { state, rndItems } = await buy();
  expect([state, rndItems[0].itemId >= 8, Number(rndItems[0].count)]).toEqual([1, true, 0]);
  expect((await buy()).state).toBe(3);
});
