/*
 * Runs the carnival's draws, card packs and final ranking on a test server. The event is begun
 * anew before each test, because draws and packs work only while it runs. Math.random is replaced
 * where a result depends on luck and restored afterwards, and skipping time past the end brings
 * the closing mails and the prizes for places.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { T_HdjnhPix_Table, T_HdjnhTask_Table } from '../../src/config/events';
import type { Pair } from '../../src/config/table';
import { AppMsg } from '../../src/proto';
import { DAY, now, skip } from '../clock';
import { skipDays } from '../days';
import { beginNow, runOf, settleRuns } from '../events';
import { game } from '../game';
import { mailsOf } from '../mails';
import { amountOf, give, type PlayerData } from '../player';
import { atDesk, newGuest, testServer } from '../testServer';

const TICKET = 60028;
const server = testServer();
beforeEach(() => beginNow(game.events.find(({ name }) => name === 'carnival')!));

test('a card is kept once, its second copy pays coins, and what was not claimed comes by mail', async () => {
  const { client, player } = await newGuest(server.host);
  // Two draws at 15 leave 10, too few for a third.
  give(player, TICKET, 40);
  vi.spyOn(Math, 'random').mockReturnValue(0);
  const draw = () => client.ask('JnhInfoReq', { type: 5, id: 1 }, 'JnhStateRes');
  const [first, second] = [await draw(), await draw()];
  vi.restoreAllMocks();
  expect([first.id, Number(first.state), second.id]).toEqual([8, 0, 8]);
  expect([Number(second.state) > 0, amountOf(player, TICKET)]).toEqual([true, 10]);
  // A draw that can't be paid must not be answered with a JnhStateRes.
  client.send('JnhInfoReq', { type: 5, id: 1 });
  expect(await client.hears('JnhStateRes')).toBe(false);
  skipDays(7);
  const templates = mailsOf(player).map(({ mailTemplateId }) => mailTemplateId);
  // Mail 32 is the one that turns the leftover tickets into coins, which is why none remain.
  expect([templates.includes(47), templates.includes(32), amountOf(player, TICKET)]).toEqual([true, true, 0]);
});

test('a card pack brings a card that its album lacks, once a day', async () => {
  const { client, player } = await newGuest(server.host);
  give(player, PropEnum.TICKET, 100);
  const buy = () => client.ask('FakeItemChargeReq', { chargedRmb: 99, num: 1 }, 'FakeItemChargeRes');
  const { state, rndItems } = await buy();
  // A count of 0 means that the card was new: a copy would carry its coins here.
  expect([state, rndItems[0].itemId >= 8, Number(rndItems[0].count)]).toEqual([1, true, 0]);
  expect((await buy()).state).toBe(3);
});

test('who only signs in wins no place, who does all tasks does', async () => {
  const event = game.events.find(({ name }) => name === 'carnival')!;
  beginNow(event);
  settleRuns();
  const ticketsIn = (records: readonly { award: Pair[] }[]): number =>
    records.flatMap(({ award }) => award).reduce((sum, [itemId, count]) => sum + (itemId === TICKET ? count : 0), 0);
  // Rows of type 1 are the days of signing in, so this is what a player gets who does nothing
  // else.
  const signed = ticketsIn(T_HdjnhPix_Table.getVoByType(1) ?? []);
  const done = ticketsIn(T_HdjnhTask_Table.getAllVo());
  const { handlers } = await import('./carnival');
  const players: PlayerData[] = [];
  for (const tickets of [signed, signed + done]) {
    const { player } = await newGuest(server.host);
    players.push(player);
    give(player, TICKET, tickets);
    // Everybody is as lucky as the chances say.
    let luck = 0;
    // Steps on by 0.618 and keeps the fraction: 0.618, 0.236, 0.854, 0.472 and so on. The values
    // spread evenly over 0 to 1 and are the same in each run, so the ranking can't fail by chance.
    vi.spyOn(Math, 'random').mockImplementation(() => (luck += 0.618) % 1);
    // Each round takes 15 tickets, so the loop ends once fewer are left.
    while (amountOf(player, TICKET) >= 15)
      handlers.JnhInfoReq?.(atDesk(player).session, new AppMsg.JnhInfoReq({ type: 5, id: 1 }));
    vi.restoreAllMocks();
  }
  // The run's end is in seconds, the clock in milliseconds. This lands a full day after the end,
  // when the places can be settled.
  skip(runOf(event)!.end * 1000 + DAY - now());
  settleRuns();
  const isPaid = (player: PlayerData) => mailsOf(player).some(({ mailTemplateId }) => mailTemplateId === 49);
  expect(players.map(isPaid)).toEqual([false, true]);
});
