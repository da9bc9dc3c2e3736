/*
 * Tests the bonus games in two ways. The first half draws them directly from `BONUSES` and
 * `ROUNDS`, many times over, and holds the measured mean, the rare outcomes and the door rules
 * against what each game states about itself. The second half logs guests in on a shared test
 * server, has them catch one chosen fish, and follows the coins through answers, purse, stored
 * stakes and what other seats are told. `caught` gathers wins from the whole run and is compared
 * in full by the first server test, so no other catch may come before that one.
 */
import { expect, test, vi } from 'vitest';
import { PATHS } from '../src/config/data/paths';
import { FunctionKillType as Game } from '../src/config/enums/pond';
import { T_Fish_Table } from '../src/config/fish';
import { ROUND_IDS } from '../src/config/rounds';
import { Client } from './client';
import type { PlayerData } from './player';
import { BONUSES } from './room/bonus';
import { watch } from './room/news';
import { isInSight, wayOf } from './room/Pond';
import { end, playingOf } from './room/playing';
import { seatOf, stepRooms } from './room/rooms';
import { ROUNDS, type Stake } from './room/rounds';
import { sure, win } from './room/shots';
import { sumOf } from './sums';
import { enter, load, newGuest, testServer } from './testServer';

const SHOT = 100_000;
const FORGE_FISH = 1245;
const EGG_FISH = 1240;
const CHEST_FISH = 102;
const ROLL_FISH = 132;
const ID = ROUND_IDS[Game.LUCKY_TSLJ];

const server = testServer();

// ── Odds ─────────────────────────────────────────────────────────────────────

const GAMES = 100_000;
/**
 * Takes the score of the first fish in the table with this function type, or 600 when no fish has
 * it.
 */
const scoreOf = (type: number): number =>
  Object.values(T_Fish_Table.getAllVo()).find(({ functionType }) => functionType === type)?.score ?? 600;
/** The mean of many games, and how far it may be off by chance. */
const measured = (play: () => number): { mean: number; error: number } => {
  let [sum, squares] = [0, 0];
  for (let i = 0; i < GAMES; i++) {
    const rate = play();
    sum += rate;
    squares += rate * rate;
  }
  const mean = sum / GAMES;
  // The margin is five standard errors plus a thousandth of the mean. With a variance of 4 and a
  // mean of 2, that is 5 * sqrt(4 / 100000) + 0.002, about 0.034.
  return { mean, error: 5 * Math.sqrt((squares / GAMES - mean * mean) / GAMES) + 0.001 * mean };
};

test('bonus games pay over time what the dice allow for', () => {
  // Entries whose type differs from their `gameId` are left out. A game outside its margin adds
  // its type, measured mean and stated mean, so a failing run shows the numbers and not just that
  // something is off.
  const unfair = BONUSES.filter(({ type, gameId }) => type === gameId).flatMap(({ type, bonus }) => {
    const score = scoreOf(type);
    const { mean, error } = measured(() => bonus.draw(score, 1).rate);
    return Math.abs(mean - bonus.mean(score)) > error ? [[type, mean, bonus.mean(score)]] : [];
  });
  expect(unfair).toEqual([]);
});

type Told = { [key: string]: number[] } & { getRate: number };
/**
 * Trailing zeros are skipped, so this is the last slot that holds something. At least one slot
 * must be non-zero.
 */
const lastOf = (slots: Told): number => slots.f_iBasePoint_20_4.findLast(Boolean)!;
const isFull = (ring: unknown[]): boolean => ring.length === 9;
/**
 * A slam shows as a negative second number in the last stop; a stop without a second number counts
 * as 0, so as no slam.
 */
const isSlam = (stops: unknown[]): boolean => ((stops.at(-1) as number[])[1] ?? 0) < 0;
/** In how many of a hundred games. */
test.each<[name: string, type: number, isSo: (param: never) => boolean, least: number, most: number]>([
  ['a ring of the wheel is full', Game.LUCKY_WHEEL_1, (rings: number[][]) => rings.some(isFull), 1.5, 3],
  ['both are', Game.LUCKY_WHEEL_1, (rings: number[][]) => rings.every(isFull), 0.01, 0.2],
  ['the lamps end in a slam', Game.LUCKY_TURN_1, isSlam, 1, 2.5],
  ['a 9 is found', Game.LUCKY_WZT, ({ getRate }: Told) => /^[^59]*9/.test(`${getRate}`), 35, 65],
  ['a pillar comes', Game.LUCKY_WZT, ({ getRate }: Told) => getRate > 9999, 0.4, 1.5],
  ['the last reels turn red', Game.LUCKY_TGT, (told: Told) => /(.).\1$/.test(`${lastOf(told)}`), 10, 18],
  ['more than the first toy wakes', Game.LUCKY_TGT, (told: Told) => lastOf(told) > 4000, 2, 5],
  ['the light runs twice', Game.LUCKY_FFBX, (codes: number[]) => codes.filter((code) => code > 9).length > 1, 0.3, 3],
])('great moments come, and stay rare: %s', (_name, type, isSo, least, most) => {
  const { bonus } = BONUSES.find((one) => one.type === type)!;
  const score = scoreOf(type);
  // A yes counts as 1 and a no as 0, so the mean is a share: 2,000 hits in 100,000 games give
  // 0.02, or 2 in a hundred, the unit of the bounds above. Of the patterns there, the first wants
  // a 9 with no 5 before it (1290 fits, 1590 does not), the other wants the last digit to equal
  // the one two places before it, as in 727.
  const share = measured(() => Number(isSo(bonus.draw(score, 1).param as never))).mean * 100;
  expect(share).toBeGreaterThan(least);
  expect(share).toBeLessThan(most);
});

type Door = { type: 1; value: number } | { type: 2 } | { type: 3; beis: number[] };
test('each door takes a star until none is left, and all that lies behind them is paid', () => {
  const { bonus } = BONUSES.find(({ type }) => type === Game.LUCKY_ZS)!;
  for (let game = 0; game < 5000; game++) {
    const { rate, param } = bonus.draw(1000 + game, 1);
    const [, ...doors] = param as [number, ...Door[]];
    const rates = doors.flatMap((door) => (door.type === 1 ? door.value : door.type === 3 ? door.beis : []));
    // Doors 1, 2, 1, 3, 1 leave 2, 3, 2, 1, 0 stars: type 2 fills them up to three again. Once
    // none is left, a further door takes the count below zero and nothing brings it back, so a
    // list that is too long fails as surely as one that is too short.
    const stars = doors.reduce((left, { type }) => (left > 0 && type === 2 ? 3 : left - 1), 3);
    // `param` stands on both sides so that a failure prints the doors of that game.
    expect([sumOf(rates), Math.min(...rates) > 0, stars, param]).toEqual([rate, true, 0, param]);
  }
});

/** What a player may choose who never stops by himself. */
const GOES_ON: Readonly<Record<number, number>> = {
  [Game.LUCKY_SPIDER]: 1,
  [Game.LUCKY_FENGHUANG]: 4,
  [Game.LUCKY_TSLJ]: 0,
  [Game.LUCKY_SHOUXING]: 2,
  [Game.LUCKY_LX]: 2,
  [Game.BOX_START]: 1,
};
test.each(Object.entries(GOES_ON))('no way to play game %i pays more than the dice allow for', (key, choice) => {
  const rounds = ROUNDS[Number(key)];
  const score = scoreOf(Number(key));
  const played = (choose: (stake: Stake) => number) =>
    measured(() => {
      const { rate, base = rate, isOver } = rounds.begin(score, 1);
      // With a price of 1 the final rate can be compared directly with the mean. `base` falls back
      // to the opening rate when the game names none.
      const stake: Stake = { type: Number(key), price: 1, purse: 'coins', rate, base, step: 0, isOver };
      // `play` changes the stake in place, and the loop ends when it sets `isOver`. A choice that
      // a game doesn't let run out would hang here.
      while (!stake.isOver) rounds.play(stake, choose(stake));
      return stake.rate;
    });
  // `late` plays what the game itself picks for a player who doesn't answer; `eager` repeats the
  // one choice from the table above.
  const [late, eager] = [played(rounds.late), played(() => choice)];
  // Stopping early may well pay less, so just the upper side is checked here.
  for (const { mean, error } of [late, eager]) expect(mean - error).toBeLessThan(rounds.mean(score));
  // Whoever leaves it to time loses nothing.
  expect(late.mean + late.error).toBeGreaterThan(0.99 * rounds.mean(score));
});

// ── Stakes ───────────────────────────────────────────────────────────────────

const hunt = async (player: PlayerData, room: Client, kind = FORGE_FISH) => {
  // A level gained would pay as well.
  player.roleExp = -1e9;
  // The player must be seated already, since the room is found through his seat.
  const { pond, arrivals } = seatOf(player.id)!.room;
  // Two that stand in the middle don't fit.
  arrivals.rest(60_000);
  arrivals.send(T_Fish_Table.getVoByKey(kind));
  // Read right after sending, `lastUid` still belongs to the fish just put in.
  const fish = pond.fish.get(pond.lastUid)!;
  while (!isInSight(fish)) fish.age += 100;
  // Marks the player for a certain catch; it has to be set before the hit is sent.
  sure.set(player.id, {});
  room.send('FishingGunReq', { angle: 0, gunIndex: 0, bulletId: 1 });
  room.send('FishingHitReq', { fishId: fish.uid, cost: SHOT });
  return room.next('FunctionFishHitRes');
};

const caught: number[] = [];
// Counted in shots: a win of 200,000 coins is noted as 2.
watch({ caught: (_seat, _fish, coins) => caught.push(coins / SHOT) });

test('a game in rounds pays once, with its last answer; a broken line or a new login ends it', async () => {
  const guest = await newGuest(server.host);
  const { player } = guest;
  const { address, room: first } = await enter(guest);
  // Adds the price of the one shot back. From 1,000,000 coins a shot leaves 900,000, which reads
  // as 0; a prize of 200,000 then makes 1,100,000, which reads as 2. It holds for a single hunt
  // since `before` was taken.
  const won = (before: number): number => (player.coins - before + SHOT) / SHOT;

  let before = player.coins;
  vi.spyOn(Math, 'random').mockReturnValue(0.01);
  const { param, getItems: carried } = await hunt(player, first);
  const BASE: number = JSON.parse(param).msg.f_iValue_u4;
  // The catch opens the game but pays nothing yet, and the watcher hasn't heard of it either.
  expect([won(before), caught]).toEqual([0, []]);
  const forged = await first.ask('FishGameRoundReq', { id: ID, type: 0 }, 'FishGameRoundRes');
  expect([JSON.parse(forged.param3), forged.addItem, won(before)]).toEqual([{ isEnd: 0, roundBet: 2 * BASE }, [], 0]);
  // Type 0 forged on and doubled the base; type 1 stops and takes the prize. Sending it again must
  // bring neither an answer nor coins.
  const last = await first.ask('FishGameRoundReq', { id: ID, type: 1 }, 'FishGameRoundRes');
  first.send('FishGameRoundReq', { id: ID, type: 1 });
  expect(await first.hears('FishGameRoundRes')).toBe(false);
  // It tells the whole prize, with what the catch has brought already.
  expect(last.addItem).toEqual([expect.objectContaining({ count: 2 * BASE * SHOT }), ...carried]);
  expect([carried.length > 0, won(before)]).toEqual([true, 2 * BASE]);
  expect(caught).toEqual([2 * BASE]);

  // Nobody has chosen: the first forge is his anyway.
  before = player.coins;
  await hunt(player, first);
  first.close();
  const { room: second } = await load(address, 1);
  expect(Number((await second.next('FishGameRoundRes')).addItem[0].count)).toBe(2 * BASE * SHOT);
  expect(won(before)).toBe(2 * BASE);

  before = player.coins;
  await hunt(player, second);
  // A deep copy, taken while the stake is open, because leaving the room settles it and would
  // change the list.
  const stakes = JSON.parse(JSON.stringify(player.notes.stakes));
  second.send('QuitRoom');
  await vi.waitFor(() => expect(won(before)).toBe(2 * BASE));
  // What a server that has stopped left behind.
  player.notes.stakes = stakes;
  const again = await Client.connect(server.host);
  await again.ask('LoginReq', { userId: player.id, lsk: guest.lsk }, 'LoginRes');
  // Two bases came from quitting and two from the stake put back, with one shot paid in between.
  // The list must end up empty, or the next login would pay again.
  await vi.waitFor(() => expect([won(before), player.notes.stakes]).toEqual([4 * BASE, []]));
  vi.restoreAllMocks();
});

test('the others see what a game in rounds has won once it has ended, not before', async () => {
  const [guest, other, late] = await Promise.all([1, 2, 3].map(() => newGuest(server.host)));
  const { player } = guest;
  const { room } = await enter(guest);
  const { room: watching } = await enter(other);
  await hunt(player, room);
  const before = player.coins;
  await room.ask('FishGameRoundReq', { id: ID, type: 1 }, 'FishGameRoundRes');
  expect(player.coins).toBeGreaterThan(before);

  const isHis = ({ userId }: { userId: number }): boolean => userId === player.id;
  const balance = async (): Promise<number> => {
    stepRooms(10_000);
    return Number((await watching.next('UserBalanceRes', isHis)).coins);
  };
  const { ip } = await late.client.ask('RoomInfoReq', { type: 1 }, 'RoomInfoRes');
  const coming = await Client.connect(ip);
  const { playerInfo } = await coming.ask('IntoRoomReq', {}, 'IntoRoomRes');
  // The purse has grown by now, yet both the player already seated and the one just arriving are
  // told the old amount.
  expect([await balance(), Number(playerInfo.find(isHis)?.coins)]).toEqual([before, before]);
  // Leaves the purse one shot smaller than the untold win. Taking that win off gives minus
  // 100,000, and the balance told must stop at 0.
  player.coins -= before + SHOT;
  expect(await balance()).toBe(0);
  const { position: seatId } = seatOf(player.id)!;
  room.send('UserRoomStateRes', { seatId, roomState: Game.LUCKY_TSLJ });
  // Once the watcher has this message the server has handled it, so the next balance can be
  // expected to hold the win.
  await watching.next('UserRoomStateRes', (state) => state.seatId === seatId);
  expect(await balance()).toBe(player.coins);
  // That of any other game is told as it is caught.
  await hunt(player, room, ROLL_FISH);
  expect(await balance()).toBe(player.coins);
  // The next ones find a free table.
  const { room: table } = seatOf(player.id)!;
  for (const seat of table.people) table.leave(seat);
});

test('who has won nothing is told of no coins', async () => {
  const guest = await newGuest(server.host);
  const { room } = await enter(guest);
  vi.spyOn(Math, 'random').mockReturnValue(0.99);
  const { getItems: carried } = await hunt(guest.player, room, EGG_FISH);
  const id = ROUND_IDS[Game.LUCKY_FENGHUANG];
  const { f_iBet_u4, addItem } = await room.ask('FishGameRoundReq', { id, type: 4 }, 'FHGameRoundRes');
  // The answer still lists what the catch itself brought, but adds no entry for zero coins.
  expect([f_iBet_u4, addItem]).toEqual([0, carried]);
  vi.restoreAllMocks();
});

test('a screen that opens the chests by itself is paid once, when it has told that they are open', async () => {
  const guest = await newGuest(server.host);
  const { room } = await enter(guest);
  vi.spyOn(Math, 'random').mockReturnValue(0.01);
  const { getItems: carried } = await hunt(guest.player, room, CHEST_FISH);
  // Taken after the hunt, so the shot is already paid and the difference is the prize alone.
  const before = guest.player.coins;
  const told = { fishFunctionType: Game.BOX_END, multiple: 6 };
  const { getItems } = await room.ask('FunctionGameResultReq', told, 'FunctionFishHitRes');
  room.send('FunctionGameResultReq', told);
  expect(await room.hears('FunctionFishHitRes')).toBe(false);
  vi.restoreAllMocks();
  // Such a screen has passed over what the catch had brought.
  expect(getItems).toEqual([expect.objectContaining({ count: guest.player.coins - before }), ...carried]);
  expect(carried.length).toBeGreaterThan(0);
});

test("what a game brings the server's own players is in their purse once it has ended, not before", async () => {
  const guest = await newGuest(server.host);
  await enter(guest, 1);
  const { room } = seatOf(guest.player.id)!;
  // The clone gives the bot a purse of its own, so the guest's coins stay out of the comparison.
  const bot = room.sit({ ...structuredClone(guest.player), id: 1 }, true)!;
  const before = bot.coins;
  win(bot, room.pond.put(T_Fish_Table.getVoByKey(CHEST_FISH)!, wayOf(PATHS[0].id)!), SHOT);
  expect(bot.coins).toBe(before);
  // Nobody answers for the bot here, so its games are ended by hand; the coins arrive in this
  // step.
  for (const playing of playingOf(bot)) end(bot, playing);
  expect(bot.coins).toBeGreaterThan(before);
});
