/*
 * Carries events through whole runs by moving the game's clock, then checks what player state,
 * hall, boards and mails show. The tests share one server and the list game.events, to which the
 * second adds an event of its own. Where settling is tested, settleRuns comes before anyone plays,
 * because an event without a mark only gets one and pays nothing. After that come the play, the
 * skip past the end and a look at what was paid, and that it isn't paid again.
 */
import { expect, test } from 'vitest';
import { PropEnum } from '../src/config/enums/items';
import { RequesetRoomState } from '../src/config/enums/status';
import { EVENTS } from '../src/config/eventList';
import { T_Match_Table } from '../src/config/rooms';
import type { AppMsg } from '../src/proto';
import { Board } from './boards';
import { DAY, DAY_SECONDS, dateOf, dayNumber, now, skip, startOf } from './clock';
import { skipDays } from './days';
import { beginNow, type EventRow, paramsOf, runOf, settleRuns, stateOf } from './events';
import { game } from './game';
import { sendMail } from './mails';
import { Deed, happened } from './news';
import { countTasks, noCounts, type TaskCounts, takeReward } from './taskCounts';
import { newGuest, testServer } from './testServer';

const server = testServer();

const settled: number[] = [];
/** No other event's. */
const KEY = 9999;
const TASK = { id: 7, type: Deed.USE_ITEM, typeId: PropEnum.RAGE, target: 3 };
const fair: EventRow<TaskCounts> = {
  name: 'tried out',
  days: 3,
  every: 5,
  params: () => [{ key: KEY, value: 2 }],
  close: (player, counts) => {
    if (takeReward(counts, TASK)) sendMail(player, 1, ['庙会'], [{ itemId: PropEnum.GOLD, count: 5 }]);
  },
  settle: ({ no }) => settled.push(no),
};

/** Other events end and pay on the same days. */
const mailOf =
  (name: string) =>
  ({ mails }: AppMsg.MailRes): boolean =>
    mails.some(({ params }) => params.includes(name));

test('a day begins at midnight, to the millisecond', () => {
  // startOf answers in seconds, while dayNumber and dateOf take milliseconds.
  const midnight = startOf(dayNumber()) * 1000;
  const days = [midnight - 1, midnight, midnight + DAY - 1].map((ms) => dayNumber(ms) - dayNumber());
  expect(days).toEqual([-1, 0, 0]);
  expect([dateOf(midnight - 1) < dateOf(midnight), dateOf(midnight)]).toEqual([true, dateOf()]);
});

test('an event comes and goes, counts anew each time, and pays by mail what was left', async () => {
  game.events.push(fair);
  settleRuns();
  while (runOf(fair)) skipDays(1);
  // The first loop leaves a run that is under way, so this one stops on the first day of a fresh
  // run.
  while (!runOf(fair)) skipDays(1);
  const { client, player } = await newGuest(server.host);
  // Read anew at each call: stateOf swaps the state with the run, and gives undefined between two.
  const counts = () => stateOf(player, fair, noCounts);
  countTasks(() => [TASK], counts);

  const { value, st = 0, et = 0, countDown } = paramsOf(player).find(({ key }) => key === KEY)!;
  // The end told is one second before midnight, so a run of three days spans a difference of 2.
  // The countdown goes to the midnight itself: at noon of the first day 2.5 days are left.
  expect([value, dayNumber(et * 1000) - dayNumber(st * 1000), countDown! > 2 * DAY_SECONDS]).toEqual([2, 2, true]);
  // The free card does what the paid one does; a lock doesn't.
  happened(player, Deed.USE_ITEM, PropEnum.FREE_RAGE);
  happened(player, Deed.USE_ITEM, PropEnum.LOCK, 10);
  expect(counts()?.done).toEqual({ 7: 1 });
  // With the one counted before, these five pass the target of 3. Nobody takes the reward, so it
  // is left for close to mail.
  happened(player, Deed.USE_ITEM, PropEnum.RAGE, 5);

  const board = new Board('tried out', fair);
  const rival = (await newGuest(server.host)).player;
  board.enter(player, 3);
  board.enter(rival, 9);
  expect(board.listFor(player).map(({ userId, rank }) => [userId, rank])).toEqual([
    [rival.id, 1],
    [player.id, 2],
    [player.id, 2],
  ]);
  // Kept for later: once the next run has begun, the old places are found only by their number.
  const { no } = runOf(fair)!;

  const before = settled.length;
  skipDays(3);
  expect([counts(), paramsOf(player).some(({ key }) => key === KEY)]).toEqual([undefined, false]);
  expect((await client.next('MailRes', mailOf('庙会'))).mails[0].getItems[0].count).toBe(5);
  settleRuns();
  expect(settled.length).toBe(before + 1);
  // Three days and these two make the five between starts, so the next run begins today.
  skipDays(2);
  expect(counts()).toEqual(noCounts());
  expect([board.places(), board.places(no).length]).toEqual([[], 2]);
  expect(await client.hears('MailRes', mailOf('庙会'))).toBe(false);
});

test('places are paid however long the server rested, once, and the mail names the day', async () => {
  const [day] = (await import('./features/match')).events;
  const { client, player } = await newGuest(server.host);
  settleRuns();
  const [{ id }] = T_Match_Table.getVoListByRoomId(RequesetRoomState.DjsRoom);
  // Taken before the skip, as the mail must name the day of play and not that of payment.
  const played = new Date(now()).toLocaleDateString('zh');
  new Board(`match ${id}`, day).enter(player, 1e6);
  skip(40 * DAY);
  // The second round finds the mark of the first and must pay nothing more.
  for (let i = 0; i < 2; i++) settleRuns();
  const { mails } = await client.next('MailRes', mailOf('积分赛'));
  expect(mails[0].params).toEqual(expect.arrayContaining([played, '1']));
  expect(await client.hears('MailRes', mailOf('积分赛'))).toBe(false);
});

test.each(['wishes', 'showpieces', 'timedSign', 'trackSign', 'descent'] as const)(
  'a hall that stays open hears that %s is over, and drops its button',
  async (name) => {
    const { player } = await newGuest(server.host);
    const row = game.events.find((event) => event.name === name)!;
    const value = () => paramsOf(player).find(({ key }) => key === EVENTS[name].key)?.value;
    beginNow(row);
    expect(value()).toBeGreaterThan(0);
    skipDays(row.days);
    // It has to be 0 and not undefined: a hall keeps the button until it hears the key with that
    // value.
    expect(value()).toBe(0);
  },
);

test('whoever asks for an event after its end waits for nothing', async () => {
  const { client } = await newGuest(server.host);
  const row = game.events.find(({ name }) => name === 'carnival')!;
  beginNow(row);
  skipDays(row.days);
  client.send('JnhInfoReq', { type: 1 });
  expect(await client.next('CommonErr')).toMatchObject({ errId: 0 });
});
