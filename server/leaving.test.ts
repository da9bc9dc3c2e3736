/*
 * Checks that a player who leaves his seat gets what he has won, and gets it once. A strike is
 * sent through the real connection, the player leaves in one of several ways, and the tests move
 * the rooms on with stepRooms and fix Math.random to decide what wins. Later tests call win
 * directly to start a bonus game without a shot.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { FunctionKillType as Game } from '../src/config/enums/pond';
import { T_Fish_Table } from '../src/config/fish';
import { Client } from './client';
import { game } from './game';
import type { PlayerData } from './player';
import { BONUSES } from './room/bonus';
import { payOwed } from './room/owed';
import { isInSight } from './room/Pond';
import { playingOf } from './room/playing';
import { seatOf, stepRooms } from './room/rooms';
import { win } from './room/shots';
import { enter, newGuest, testServer } from './testServer';

const server = testServer();
afterEach(() => vi.restoreAllMocks());

const WING = 80_004;
const AREA = 1;

/** Strikes a fish that has just come; luck decides when the strike lands. */
const strike = async (player: PlayerData, room: Client, type: Game): Promise<void> => {
  const { arrivals, pond } = seatOf(player.id)!.room;
  arrivals.rest(60_000);
  const kinds = Object.values(T_Fish_Table.getAllVo()).filter((kind) => kind.functionType === type && kind.score >= 50);
  arrivals.send(kinds[0]);
  const fish = pond.fish.get(pond.lastUid)!;
  // Makes the fish older in steps of 100 until it is in sight, so that nobody has to wait for it
  // to swim in.
  while (!isInSight(fish)) fish.age += 100;
  const { code } = await room.ask('UseKillSoonReq', { type: AREA, fids: [fish.uid] }, 'UseKillSoonRes');
  expect(code).toBe(0);
};

interface Place {
  id: number;
  room: Client;
  logIn(isFromQuit: number): Promise<Client>;
}
/**
 * Each way gets the same place and uses what it needs of it. Those that log in again differ in
 * isFromQuit: 1 after the line was closed, 0 for a login that pushes out the one before.
 */
const WAYS: Readonly<Record<string, (place: Place) => Promise<unknown>>> = {
  'by the exit': async ({ room }) => room.send('QuitRoom'),
  'by closing the line': async ({ room, logIn }) => {
    room.close();
    await logIn(1);
  },
  'by another login': ({ logIn }) => logIn(0),
  'for another table': async ({ room }) => room.send('ChangeRoom', { roomId: 1 }),
  'since the operator wants it': async ({ id }) => game.orders.get('请出')?.(`${id} 吵闹`),
};
const GAMES = { 'a laser': Game.LASER, 'a game in rounds': Game.LUCKY_TSLJ, cards: Game.POKER };

// Five ways of leaving with three games each make fifteen cases.
test.each(
  Object.entries(WAYS).flatMap(([way, leave]) =>
    Object.entries(GAMES).map(([name, type]) => ({ way, leave, name, type })),
  ),
)('who leaves $way while his strike flies is paid for $name that it wins, once', async ({ leave, type }) => {
  const [guest, other] = [await newGuest(server.host), await newGuest(server.host)];
  const { player, lsk } = guest;
  player.items[WING] = { count: 1, expried: 0, lv: 5 };
  Object.assign(player, { wingId: WING, roleExp: -1e9 });
  const { room } = await enter(guest);
  // The table lives on without him.
  await enter(other);
  const logIn = async (isFromQuit: number): Promise<Client> => {
    const hall = await Client.connect(server.host);
    const { state } = await hall.ask('LoginReq', { userId: player.id, lsk, isFromQuit }, 'LoginRes');
    expect(state).toBe(1);
    return hall;
  };

  const before = player.coins;
  await strike(player, room, type);
  // What the strike has cost. It is taken before any win arrives, since afterwards the balance
  // would hold both.
  const paid = before - player.coins;
  // Set only when the strike is already under way, because luck is drawn as it lands: 0.01 lets it
  // win, and 0.99 further down lets it lose.
  const luck = vi.spyOn(Math, 'random').mockReturnValue(0.01);
  await leave({ id: player.id, room, logIn });
  // More than he had before the strike, so the win has covered its cost as well.
  await vi.waitFor(() => expect(player.coins).toBeGreaterThan(before));
  luck.mockRestore();
  const won = player.coins;

  // Nothing of it is left that a new strike could pay again.
  const hall = await logIn(0);
  const { room: next } = await enter({ client: hall });
  // Taking a seat again pays nothing on top.
  expect(player.coins).toBe(won);
  await strike(player, next, type);
  for (const ms of [3100, 1600]) stepRooms(ms);
  // After 3100 and 1600 ms of play only the cost of the second strike is gone. Had something of
  // the first win been left, the balance would be higher.
  expect(player.coins).toBe(won - paid);
  vi.spyOn(Math, 'random').mockReturnValue(0.99);
  stepRooms(2000);
  expect(player.coins).toBe(won - paid);
  await game.flush();
  // payOwed answers true when it has paid something, so false means that the stored player is owed
  // nothing.
  expect(payOwed(game.store.byId(player.id)!)).toBe(false);
});

test('who leaves while a boss still plays out is heard of at once', async () => {
  const [guest, { client: reader }] = [await newGuest(server.host), await newGuest(server.host)];
  const { room } = await enter(guest);
  const seat = seatOf(guest.player.id)!;
  const { pond } = seat.room;
  const types = new Set(BONUSES.map(({ type }) => type));
  // A boss whose kind has a bonus game: the news of it is held back while that plays.
  const boss = Object.values(T_Fish_Table.getAllVo()).find((kind) => kind.isBoss && types.has(kind.functionType))!;
  pond.clear();
  win(seat, pond.put(boss, pond.bossWay(boss)!), 100);
  // The reader hears nothing as long as the boss plays out; leaving the room is what sets the
  // message free.
  expect(await reader.hears('BroadcastMessage')).toBe(false);
  room.send('QuitRoom');
  expect((await reader.next('BroadcastMessage')).params).toContain(guest.player.name);
});

test('whose line breaks in a bonus game keeps the table waiting only as long as it plays', async () => {
  const guest = await newGuest(server.host);
  const { room } = await enter(guest);
  const seat = seatOf(guest.player.id)!;
  const before = seat.coins;
  const kind = Object.values(T_Fish_Table.getAllVo()).find(({ functionType }) => functionType === Game.LUCKY_TSLJ)!;
  win(seat, seat.room.pond.put(kind, seat.room.pond.wayFor(kind, [0, 50_000])!), 100);
  stepRooms(1000);
  expect(playingOf(seat)).toHaveLength(1);
  room.close();
  // The server has to notice the broken line first, or the minute that follows would be played
  // with him still connected.
  await vi.waitFor(() => expect(seat.connection).toBeUndefined());
  stepRooms(60_000);
  expect([playingOf(seat).length, seat.coins > before]).toEqual([0, true]);
});

test('who was owed one sum for each purse still gets it, once', () => {
  const player = { coins: 1, energys: 1, notes: { owed: { coins: 5, energys: 7 } } } as unknown as PlayerData;
  // The first call adds 5 to 1 and 7 to 1, which makes 6 and 8; the second finds nothing owed and
  // changes nothing.
  expect([payOwed(player), payOwed(player), player.coins, player.energys]).toEqual([true, false, 6, 8]);
});
