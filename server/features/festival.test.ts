import { expect, test, vi } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { festivals } from '../../src/config/festivals';
import { skipDays } from '../days';
import { beginNow } from '../events';
import { game } from '../game';
import { mailsOf } from '../mails';
import { Deed, happened } from '../news';
import { amountOf, give } from '../player';
import { newGuest, testServer } from '../testServer';

const server = testServer();
const wear = (no: number): void => beginNow(game.events.find(({ name }) => name === 'festival')!, no - 1);

test('a draw takes tickets, its points lead to the board, and treasures buy no more than is sold', async () => {
  wear(1);
  const [{ ticket, treasure, score }] = festivals;
  const { client, player } = await newGuest(server.host);
  give(player, ticket, 12);
  const { awards, scores } = await client.ask('YearFireReq', { num: 10 }, 'YearFireRes');
  const points = scores.reduce((sum, one) => sum + one, 0);
  expect([awards.length, amountOf(player, ticket), amountOf(player, score)]).toEqual([10, 2, points]);
  const { ranklist } = await client.ask('GetRankDataReq', { rankType: 15 }, 'GetRankDataRes');
  expect(Number(ranklist.at(-1)!.rankValue)).toBe(points);
  client.send('YearFireReq', { num: 10 });
  expect(await client.hears('YearFireRes')).toBe(false);

  give(player, treasure, 60);
  const gunOffer = { exId: 4, poolNum: 0 };
  await client.ask('YearExReq', gunOffer, 'YearExRes');
  client.send('YearExReq', gunOffer);
  expect(await client.hears('YearExRes')).toBe(false);
});

test('a share of the jackpot is a part of a pool that players cannot name', async () => {
  wear(1);
  const { client, player } = await newGuest(server.host);
  give(player, festivals[0].treasure, 1);
  vi.spyOn(Math, 'random').mockReturnValue(0);
  const answer = await client.ask('YearExReq', { exId: 1, poolNum: 9e15 }, 'YearExRes');
  vi.restoreAllMocks();
  const { totalCount, expried } = answer as unknown as { totalCount: number; expried: number };
  expect([Number(totalCount), expried, player.energys]).toEqual([72_030_000_000, 0, 72_030_000_000]);
  const holder = await client.ask('YearJJInfoReq', {}, 'YearJJInfoRes');
  expect(holder).toMatchObject({ name: player.name });
});

test('the boss fills the pass, whose levels are taken in their order; what is left comes by mail', async () => {
  wear(2);
  const [, { boss, ticket }] = festivals;
  const { client, player } = await newGuest(server.host);
  for (let kills = 0; kills < 3; kills++) happened(player, Deed.CATCH_KIND, boss);
  expect(await client.ask('YearZlInfoReq', {}, 'YearZlInfoRes')).toMatchObject({ curLv: 2, muAwardId: 0 });
  const take = async (type: number, id: number) =>
    (await client.ask('YearZlAwardReq', { type, id }, 'YearZlAwardRes')).state;
  expect([await take(1, 2), await take(2, 1), await take(1, 1), await take(1, 1)]).toEqual([2, 1, 0, 1]);
  expect(amountOf(player, ticket)).toBe(1);
  happened(player, Deed.PAY, 0, 100);
  skipDays(14);
  const gifts = (template: number) =>
    mailsOf(player)
      .filter(({ mailTemplateId, params }) => mailTemplateId === template && params[0] === '驯兽营地')
      .flatMap(({ getItems }) => getItems.map(({ itemId, count }) => [itemId, Number(count)]));
  // A week's task pays ten tickets. Those of the festival are coins at its end, with all other tickets.
  expect(gifts(47)).toEqual([
    [ticket, 10],
    [40005, 2],
  ]);
  expect([gifts(40), amountOf(player, ticket)]).toEqual([[[PropEnum.GOLD, 22e9]], 0]);
});
