/*
 * Checks which dress the seasonal events wear on a date, and how the seven days of payments and
 * the holiday's tasks and goods are paid. The tests of dresses and of the winter tab fake the date
 * and call the server's functions directly; the last two go through a client and move the days on
 * with skipDays.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { T_Shop_Table } from '../../src/config/general';
import { AppMsg } from '../../src/proto';
import { skipDays } from '../days';
import { runOf } from '../events';
import { game } from '../game';
import { handOver } from '../handOver';
import { mailsOf } from '../mails';
import { amountOf, give, newPlayer } from '../player';
import { atDesk, newGuest, testServer } from '../testServer';
import { countMoney } from '../vip';
import { handlers as activityCenter } from './activityCenter';

const server = testServer();
// A faked date would otherwise stay in force for the tests that follow, which talk to the server.
afterEach(() => void vi.useRealTimers());

/** What the hall hears: the number of a dress, from 1 on. */
const dressOn = (name: string, date: string): number | undefined => {
  // Only Date is faked, so timers go on running. A time without a zone is local, and noon keeps it
  // well away from the change of day.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(`${date}T12:00`) });
  const row = game.events.find((one) => one.name === name)!;
  // Each date in the table must fall within a run of its event, because runOf gives nothing
  // between runs.
  return row.params!(runOf(row)!, newPlayer(1, '', ''))[0].value;
};
// The last column is the number as it is sent, counted from 1. The national day comes before its
// turn: turn 21 wears dress 22 and is sent as 23, and the holiday after it is sent as 22.
test.each([
  ['Christmas', 'holiday', '2026-12-25', 2],
  ['spring festival', 'holiday', '2027-02-06', 5],
  ['lantern festival', 'holiday', '2027-02-20', 6],
  ['dragon boats', 'holiday', '2027-06-09', 14],
  ['mid-autumn', 'holiday', '2027-09-15', 21],
  ['national day', 'holiday', '2027-10-01', 23],
  ['journey to the west, after it', 'holiday', '2027-10-15', 22],
  ['the festival that was under way', 'festival', '2027-01-03', 3],
  ['new year', 'festival', '2027-01-04', 1],
  ['new year, to its end', 'festival', '2027-02-28', 1],
  ['spring', 'festival', '2027-03-01', 2],
  ['summer', 'festival', '2027-07-10', 3],
  ['autumn', 'festival', '2027-09-13', 4],
  ['national day', 'festival', '2027-10-01', 4],
  ['winter', 'festival', '2027-12-06', 2],
  ['new year', 'carnival', '2027-01-13', 2],
  ['spring', 'carnival', '2027-05-05', 3],
  ['summer', 'carnival', '2027-07-14', 1],
  ['new year', 'trackSign', '2027-02-24', 3],
  ['summer', 'trackSign', '2027-07-28', 1],
  ['winter', 'timedSign', '2027-01-08', 2],
  ['summer', 'timedSign', '2027-07-09', 1],
  ['winter', 'bounty', '2027-01-28', 2],
  ['spring, from its first day', 'bounty', '2027-02-25', 1],
  ['winter', 'tierPacks', '2027-02-17', 4],
  ['summer', 'tierPacks', '2027-07-07', 3],
])('%s: the %s of %s has its own dress', (_, name, date, dress) => {
  expect(dressOn(name, date)).toBe(dress);
});

test('the winter gifts have their tab in winter alone', () => {
  const { session, heard } = atDesk(newPlayer(1, '', ''));
  // Counts on how many of the fourteen days from the 10th to the 23rd the entry is listed.
  // Starting at 10 keeps the day at two digits, as the date format asks.
  const daysFrom = (month: string): number =>
    Array.from({ length: 14 }, (_, day) => {
      vi.useFakeTimers({ toFake: ['Date'], now: new Date(`${month}-${day + 10}T12:00`) });
      activityCenter.ActivityCenter!(session, new AppMsg.ActivityCenter());
      return heard<AppMsg.ActivityCenter>('ActivityCenter').info;
    }).filter((info) => info.some(({ id }) => id === 22)).length;
  expect(['2027-01', '2027-05', '2027-12'].map(daysFrom)).toEqual([7, 0, 7]);
});

test('seven days with a payment earn the prize once; who forgets it gets a mail', async () => {
  const row = game.events.find(({ name }) => name === 'sevenDays2')!;
  // First leaves a run that may be under way, then walks to the first day of the next, so that all
  // seven days fit into one run.
  while (runOf(row)) skipDays(1);
  while (!runOf(row)) skipDays(1);
  const guests = [await newGuest(server.host), await newGuest(server.host)];
  const [{ client, player }, late] = guests;
  for (let day = 0; day < 7; day++) {
    expect(await client.ask('ChargeSevenReq', { type: 2 }, 'ChargeSevenRes')).toMatchObject({ times: day });
    // Asked too early on each of the seven days; the single prize counted at the end shows that
    // none of these was granted.
    client.send('ChargeSevenAwardReq', { type: 2 });
    // Two payments of a day count once.
    for (const one of guests) for (let i = 0; i < 2; i++) countMoney(one.player, 100);
    expect((await client.next('ChargeSevenRes')).times).toBe(day + 1);
    // Two payments send two messages. The second is taken as well, or it would be left for the
    // next day's question.
    await client.next('ChargeSevenRes');
    // No day passes after the seventh payment, so the prize is asked for on that same day.
    if (day < 6) skipDays(1);
  }
  const { addItem } = await client.ask('ChargeSevenAwardReq', { type: 2 }, 'ChargeSevenAwardRes');
  const [{ itemId }] = addItem;
  client.send('ChargeSevenAwardReq', { type: 2 });
  expect(await client.hears('ChargeSevenAwardRes')).toBe(false);
  expect([amountOf(player, itemId), amountOf(late.player, itemId)]).toEqual([1, 0]);
  // Each day still has its packet.
  const { info } = await client.ask('ActivityCenter', {}, 'ActivityCenter');
  expect(info.some(({ id }) => id === 21)).toBe(true);
  // By now the run is over, and prizes that were earned but not taken have been sent.
  skipDays(8);
  const prizes = (one: typeof late) =>
    mailsOf(one.player).filter(({ getItems }) => getItems.some((gift) => gift.itemId === itemId)).length;
  // The first guest took the prize by hand and gets no mail; the one who never asked gets exactly
  // one.
  expect(guests.map(prizes)).toEqual([0, 1]);
});

test('a task pays its tokens once, and each good is exchanged as often as it may be', async () => {
  const { client, player } = await newGuest(server.host);
  const { giftTaskInfo } = await client.ask('ACHYTaskReq', { type: 1 }, 'ACHYTaskRes');
  // Status 1 is done but not paid. A new guest must have at least one such task, as the first of
  // them is used below.
  const due = giftTaskInfo.filter(({ taskStatus }) => taskStatus === 1);
  const before = Object.keys(player.items);
  const taken = await client.ask('ACHYTaskReq', { type: 2, taskid: due[0].taskId }, 'ACHYTaskRes');
  client.send('ACHYTaskReq', { type: 2, taskid: due[0].taskId });
  expect([taken.giftTaskInfo[0].taskStatus, await client.hears('ACHYTaskRes')]).toEqual([2, false]);
  // Which item is the token depends on the holiday under way, so it is recognised as the one the
  // player didn't hold before.
  const token = Number(Object.keys(player.items).find((id) => !before.includes(id)));
  expect(amountOf(player, token)).toBe(1);
  // One token is too few for the good, so this is refused for its price.
  client.send('ACHYExReq', { type: 2, exid: 1 });
  await client.next('CommonErr');
  give(player, token, 1700);
  await client.ask('ACHYExReq', { type: 2, exid: 1 }, 'ACHYExAwardRes');
  client.send('ACHYExReq', { type: 2, exid: 1 });
  await client.next('CommonErr');
  // 1 + 1700 tokens less 800 for the good leave 901. That would pay for another, so the second
  // refusal comes from the limit on the good and not from the price.
  expect(amountOf(player, token)).toBe(901);
  // Some packs hold the token as well.
  const pack = T_Shop_Table.getVoById(252)!;
  expect(handOver(player, pack)).toContainEqual(expect.objectContaining({ itemId: token }));
  // Two weeks carry the holiday past its end, when the tokens left over are taken away.
  skipDays(14);
  expect(amountOf(player, token)).toBe(0);
  // The client has to hear of the loss too, as an item whose total is now zero.
  await client.next('MajorParameterChange', ({ item }) =>
    item.some(({ itemId, totalCount }) => itemId === token && !Number(totalCount)),
  );
});
