/*
 * Plays score matches through a test server: what a run gives, on which days matches are open, and
 * how runs end, are ranked and are paid by mail. Time is moved with `skip`, and the clock isn't
 * set back between tests, so each starts on a later day than the one before and works out its
 * distances from `now()`. An empty `TRYOUTS` makes the matches keep their hours; with '1' they are
 * open at any time. `settleRuns` stands for the moment when lists are closed and prizes mailed.
 */
import { afterEach, expect, test } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { UseItemFail } from '../../src/config/enums/pond';
import { RequesetRoomState } from '../../src/config/enums/status';
import { Client } from '../client';
import { DAY, now, nowSeconds, skip } from '../clock';
import { settleRuns } from '../events';
import { mailsOf } from '../mails';
import { carryOut } from '../orders';
import { amountOf, give, type PlayerData } from '../player';
import { seatOf } from '../room/rooms';
import { load, newGuest, testServer } from '../testServer';

const type = RequesetRoomState.DjsRoom;
/**
 * These ids name the room and also the match in a player's notes.
 */
const [COINS, FREE] = [2202, 2205];
const server = testServer();
afterEach(() => {
  // Some tests empty this setting; putting it back keeps the next one from running under match
  // hours by accident.
  process.env.TRYOUTS = '1';
});

test('a run gives rage and clones twice each, whatever is in the bag, and the next one again', async () => {
  const { client, player } = await newGuest(server.host);
  for (const card of [PropEnum.RAGE, PropEnum.FREE_CLONE]) give(player, card, 5);
  const { ip } = await client.ask('RoomInfoReq', { type, roomId: COINS }, 'RoomInfoRes');
  const { room } = await load(ip);
  const { skills } = seatOf(player.id)!;
  const uses = async (itemId: number, times: number): Promise<number[]> => {
    const states: number[] = [];
    for (let i = 0; i < times; i++) {
      // Skills still running are cleared before each use, so a refusal can only mean that none are
      // left.
      skills.clear();
      states.push((await room.ask('UseItemReq', { itemId }, 'UseItemRes')).state);
    }
    return states;
  };
  const NONE = UseItemFail.USE_ITEM_NO_ITEM_NO_MONEY;
  const bag = () => [PropEnum.RAGE, PropEnum.FREE_RAGE, PropEnum.FREE_CLONE].map((card) => amountOf(player, card));
  const before = bag();
  // Before the sign-up there is no run to supply a free rage, and none was put in the bag.
  expect(await uses(PropEnum.FREE_RAGE, 1)).toEqual([NONE]);
  for (let run = 0; run < 2; run++) {
    expect((await room.ask('MatchSignUpReq', {}, 'MatchSignUpRes')).state).toBe(0);
    // Two of three work, then the run's supply is used up. The ordinary rage is refused although
    // five lie in the bag, and the third clone likewise.
    expect([await uses(PropEnum.FREE_RAGE, 3), await uses(PropEnum.RAGE, 1)]).toEqual([[1, 1, NONE], [NONE]]);
    expect(await uses(PropEnum.FREE_CLONE, 3)).toEqual([1, 1, NONE]);
    // One bullet is left, so the single shot below ends the run and the loop can sign up again.
    carryOut(`比赛子弹 ${player.id} 1`);
    await room.next('MatchResultRes');
    const [fish] = seatOf(player.id)!.room.pond.fish.keys();
    room.send('FishingHitReq', { fishId: fish, cost: 1 });
    expect((await room.ask('MatchResultReq', {}, 'MatchResultRes')).bullet).toBe(0);
  }
  // Two whole runs have used cards without touching those in the bag.
  expect(bag()).toEqual(before);
});

test('on Sundays the free match is on, and no other', async () => {
  process.env.TRYOUTS = '';
  const noon = new Date(now());
  // Goes to the coming Sunday: from a Wednesday, day 3, it adds 4 days. On a Sunday it adds 7, so
  // the target never lies in the past.
  noon.setDate(noon.getDate() + 7 - noon.getDay());
  skip(noon.setHours(12, 0, 0, 0) - now());
  for (const isSunday of [true, false]) {
    const client = await Client.connect(server.host);
    const { matching } = await client.ask('LoginReq', {}, 'LoginRes');
    const isOn = async (roomId: number) =>
      (await client.ask('RoomInfoReq', { type, roomId }, 'RoomInfoRes')).flag === 1;
    // On the first round all three speak for the free match; a day later, on Monday, they are
    // turned round.
    expect([matching === 1, await isOn(FREE), await isOn(COINS)]).toEqual([isSunday, isSunday, !isSunday]);
    skip(DAY);
  }
});

/**
 * Moves the clock to a time of the current day. That may be earlier than now, for example noon
 * after an evening test, and then the skip is negative.
 */
const at = (hour: number, minute = 0, second = 0): void => {
  const time = new Date(now());
  time.setHours(hour, minute, second, 0);
  skip(time.getTime() - now());
};
const signUp = async (roomId: number) => {
  const guest = await newGuest(server.host);
  const { ip } = await guest.client.ask('RoomInfoReq', { type, roomId }, 'RoomInfoRes');
  const { room } = await load(ip);
  expect((await room.ask('MatchSignUpReq', {}, 'MatchSignUpRes')).state).toBe(0);
  return { ...guest, room };
};
/**
 * Writes the score straight into the notes instead of shooting for it. The player must have signed
 * up before, or there is no run to write to.
 */
const scored = (player: PlayerData, id: number, score: number): void => {
  (player.notes.match as { matches: Record<number, { run: { score: number } }> }).matches[id].run.score = score;
};
/**
 * Gives place and match name from each mail about a score match, such as '1' and 金币积分赛; other
 * mails are left out.
 */
const places = (player: PlayerData) =>
  mailsOf(player).flatMap(({ params }) => (params[1] === '积分赛' ? [[params[0], params[2]]] : []));

test('runs that are still on when the list closes count, also of who has left and of another match', async () => {
  process.env.TRYOUTS = '';
  // Goes to a Monday, as the coin match is closed on Sundays: from Sunday it adds 1 day, from
  // Tuesday 6, on a Monday none.
  skip(DAY * ((8 - new Date(now()).getDay()) % 7));
  at(20, 50);
  // Ends what earlier tests have left open, so that only the two runs below come into this list.
  settleRuns();
  const stays = await signUp(COINS);
  const leaves = await signUp(COINS);
  scored(stays.player, COINS, 9000);
  scored(leaves.player, COINS, 8000);
  // He asks for another match and closes his room, but his run in the first one is still open and
  // must be ranked.
  leaves.client.send('RoomInfoReq', { type, roomId: COINS + 1 });
  leaves.room.close();
  const before = amountOf(stays.player, PropEnum.GOLD);
  // Four seconds before the hour the server has to end the run by itself, as nobody shoots or asks
  // for a result.
  at(20, 59, 56);
  const { bullet, curScore, rank } = await stays.room.next('MatchResultRes');
  expect([bullet, curScore, rank]).toEqual([0, 9000, 1]);
  // Its first prize comes at once, and the room's purse holds it.
  const isPaid = ({ userId, coins }: { userId: number; coins: number }) => userId === stays.player.id && coins > before;
  expect(await stays.room.hears('UserBalanceRes', isPaid)).toBe(true);
  // Signing up again is refused now, because this day's list is closing.
  expect((await stays.room.ask('MatchSignUpReq', {}, 'MatchSignUpRes')).state).toBe(2);
  at(21);
  settleRuns();
  // The places are mailed only once the list is settled, and the one who left gets his second
  // place too.
  expect([places(stays.player), places(leaves.player)]).toEqual([[['1', '金币积分赛']], [['2', '金币积分赛']]]);
});

test('the mail about a match in brackets reads well', async () => {
  process.env.TRYOUTS = '';
  skip(DAY);
  at(12);
  settleRuns();
  const { player } = await signUp(COINS + 1);
  scored(player, COINS + 1, 9000);
  skip(DAY);
  settleRuns();
  expect(places(player)).toEqual([['1', '黄金弹头超级积分赛']]);
});

test('a run is on the list of its own day after the server was down that evening', async () => {
  process.env.TRYOUTS = '';
  skip(DAY);
  at(12);
  settleRuns();
  const { player } = await signUp(COINS);
  scored(player, COINS, 7000);
  // Two evenings pass without a settling; the run must still be ranked on the list of the day on
  // which it was played.
  skip(2 * DAY);
  settleRuns();
  expect(places(player)).toEqual([['1', '金币积分赛']]);
});

test('where matches keep no hours, a run ends at midnight: whoever fires on is told his result', async () => {
  const { player, room } = await signUp(COINS);
  scored(player, COINS, 6000);
  // The setting is back at '1' here, so no evening hour ends the run; only the change of day does.
  skip(DAY);
  room.send('FishingHitReq', { fishId: 1, cost: 1 });
  expect(await room.next('MatchResultRes')).toMatchObject({ bullet: 0, curScore: 6000, score: 6000 });
  settleRuns();
  expect(places(player)).toEqual([['1', '金币积分赛']]);
});

test('who comes back on another day, and a list that is settled late, end runs of their own day alone', async () => {
  const old = await signUp(COINS);
  scored(old.player, COINS, 6000);
  skip(DAY);
  const { player, room } = await signUp(COINS);
  scored(player, COINS, 500);
  old.room.send('FishingHitReq', { fishId: 1, cost: 1 });
  // His 6000 points take first place on yesterday's list, whatever is played today.
  expect(await old.room.next('MatchResultRes')).toMatchObject({ curScore: 6000, rank: 1 });
  settleRuns();
  expect(places(old.player)).toEqual([['1', '金币积分赛']]);
  // All 1200 bullets are still there, so settling yesterday's list hasn't ended today's run.
  expect((await room.ask('MatchResultReq', {}, 'MatchResultRes')).bullet).toBe(1200);
  expect(places(player)).toEqual([]);
});

test('who comes back sees the task that his run still counts, and none that has run out', async () => {
  const { player } = await signUp(COINS);
  const { matches } = player.notes.match as { matches: Record<number, { run: object }> };
  const comesBack = async (seconds: number): Promise<Client> => {
    // The task is put straight into the run, with one part done and an end counted from now.
    Object.assign(matches[COINS].run, { task: { id: 220101, done: [1, 0], ends: nowSeconds() + seconds } });
    // Loading the room again by the seat's ticket is how a player comes back, and what he is sent
    // then is tested here.
    return (await load(`${server.host}/r/${seatOf(player.id)!.ticket}`, 1)).room;
  };
  const { taskStatus, countDown } = await (await comesBack(40)).next('DjsRoomTaskStartRes');
  // Ten of the 40 seconds are left as slack for a slow machine.
  expect([taskStatus, countDown > 30]).toEqual(['1,0', true]);
  // A task that ends this very second counts as run out and isn't sent.
  expect(await (await comesBack(0)).hears('DjsRoomTaskStartRes')).toBe(false);
});
