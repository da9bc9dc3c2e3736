/*
 * Checks rankings both directly on Board and through what a guest's client is answered. The tests
 * share one server and one clock that they push forward, so time skipped in one carries over into
 * the next. The run of the ruins that is begun before them is the one whose end and prizes the
 * second test waits for.
 */
import { beforeAll, expect, test } from 'vitest';
import { T_ClimbTowerTank_Table } from '../src/config/draws';
import { Board } from './boards';
import { DAY, now, skip } from './clock';
import { skipDays } from './days';
import { beginNow, type EventRow, runOf, settleRuns } from './events';
import { game } from './game';
import { mailsOf } from './mails';
import type { PlayerData } from './player';
import { newGuest, testServer } from './testServer';

const server = testServer();
const RUINS = 16;
const HOUR = DAY / 24;
const PLACE_MAIL = 49;

let ruins: EventRow;
beforeAll(() => {
  ruins = game.events.find(({ name }) => name === 'ruins')!;
  beginNow(ruins);
  settleRuns();
  // What a server of before has kept: other scores, for too few places, under names that repeat.
  const list = Array.from({ length: 60 }, (_, i) => ({ value: 5, name: `旧人${i % 3}`, vip: 1, head: '1' }));
  // Only three names differ among these sixty, so facesOf keeps three faces under this key and has
  // to fill up the rest.
  Object.assign(
    game.shared('ruins rivals', () => ({})),
    { list },
  );
});
/**
 * Lists a place for each prize mail, so a prize paid twice would show as two entries.
 */
const placesOf = (player: PlayerData) =>
  mailsOf(player).flatMap(({ mailTemplateId, params }) => (mailTemplateId === PLACE_MAIL ? Number(params[0]) : []));

test('of equal scores the earlier leads, or who took less time', async () => {
  const board = new Board('race', { name: 'race', days: 1, every: 1 });
  const players = await Promise.all([1, 2, 3].map(async () => (await newGuest(server.host)).player));
  // Numbers say nothing.
  const [early, late, quick] = players.sort((one, other) => other.id - one.id);
  board.enter(early, 5);
  skip(2000);
  // Entering the same value again must keep the early second; otherwise these two would tie.
  for (const player of [late, early]) board.enter(player, 5);
  // A tie of 60 is far less than the clock's seconds, so the last to enter leads.
  board.enter(quick, 5, { tie: 60 });
  const places = () => [quick, early, late].map(({ id }) => board.placeOf(id));
  expect(places()).toEqual([1, 2, 3]);
  // Places are cached for a second. The first check sees what single moves made of them, this one
  // a full new sort.
  skip(2000);
  expect(places()).toEqual([1, 2, 3]);
});

test('each paid place has a rival, each band a name of its own, and all ask for more than a first step', async () => {
  const { client, player } = await newGuest(server.host);
  skip(runOf(ruins)!.end * 1000 - HOUR - now());
  const [winner, idler] = [(await newGuest(server.host)).player, (await newGuest(server.host)).player];
  // Scores are shared by board name, while rivals belong to the instance: this one counts players
  // only.
  const board = new Board('ruins', ruins);
  // Whoever stands between them moves those below him down.
  board.enter(winner, 100);
  const { climbs } = await client.ask('ClimbTowerReq', { userNum: 0 }, 'ClimbTowerRes');
  expect(climbs).toHaveLength(1);
  const { ranklist } = await client.ask('GetRankDataReq', { rankType: RUINS }, 'GetRankDataRes');
  const leaders = ranklist.slice(0, -1);
  const bands = T_ClimbTowerTank_Table.getAllVo();
  // Bands that end at 1, 3 and 10 would have leaders at 1, 2 and 4.
  expect(leaders.map(({ rank }) => rank)).toEqual([1, ...bands.slice(0, -1).map(({ rank }) => rank + 1)]);
  expect(new Set(leaders.map(({ name }) => name)).size).toBe(bands.length);
  const scores = leaders.map(({ rankValue }) => Number(rankValue));
  expect(scores).toEqual([...scores].sort((one, other) => other - one));
  expect([scores[0] >= 690, scores.at(-1)! >= 10, player.id]).toEqual([true, true, ranklist.at(-1)!.userId]);

  board.enter(winner, 5000);
  board.enter(idler, 0);
  // A value of 0 is below the board's least of 1, so it is never entered.
  expect(board.placeOf(idler.id)).toBe(0);

  // The rules promise the prizes for three o'clock.
  skip(3 * HOUR);
  // It is two hours after the end of the run, so nothing may be paid yet.
  settleRuns();
  expect(placesOf(winner)).toEqual([]);
  skip(HOUR);
  // Settling repeatedly must still send only one mail.
  for (let i = 0; i < 3; i++) settleRuns();
  skipDays(1);
  expect([placesOf(winner), placesOf(player), placesOf(idler)]).toEqual([[1], [], []]);
});

test.each([
  ['the carnival', 8, 'carnival'],
  ['the ruins', 16, 'ruins'],
  ['the festival', 15, 'festival'],
])('on its first day %s already has a leader ahead of the others', async (_, rankType, name) => {
  const { client } = await newGuest(server.host);
  beginNow(game.events.find((event) => event.name === name)!);
  const { ranklist } = await client.ask('GetRankDataReq', { rankType }, 'GetRankDataRes');
  const first = ranklist.slice(0, 4).map(({ rankValue }) => Number(rankValue));
  expect(first).toHaveLength(4);
  // The set drops equal scores, so 9, 9, 7, 5 would fail: the four must fall strictly.
  expect(first).toEqual([...new Set(first)].sort((one, other) => other - one));
});
