/*
 * Drives the boss of the classic room through announcement, fight and end on a test server, and
 * checks what players in the hall, at the door and in the rooms are told. Time moves by hand: a
 * helper shifts the clock, then runs one second of fake timers, which gives the boss a single
 * step. A step changes its state at most once, so each stage needs a call of its own. The tests
 * share one boss and one clock, which only goes forward.
 */
import { expect, test, vi } from 'vitest';
import { RequesetRoomState } from '../../src/config/enums/status';
import type { Client } from '../client';
import { now, skip } from '../clock';
import { carryOut } from '../orders';
import { enter, load, newGuest, testServer } from '../testServer';

const type = RequesetRoomState.WorldB1Room_Classic;
const [OFF, ON, COMING] = [0, 1, 2];
const [OPEN, CLOSED, REFUSED] = [1, 2, 3];
/** The bosses live by the second; here these pass when they are told to. */
vi.useFakeTimers({ toFake: ['setInterval', 'Date'] });
const server = testServer();

const passTo = (hours: number, minutes: number): void => {
  const date = new Date(now());
  // setHours moves the date and returns its time, so a mark already past today is taken tomorrow:
  // 14:30 asked for at 15:02 skips 23 hours and 28 minutes.
  if (date.setHours(hours, minutes, 0, 0) < now()) date.setDate(date.getDate() + 1);
  skip(date.getTime() - now());
  vi.advanceTimersByTime(1000);
};
const pass = (seconds: number): void => {
  skip(seconds * 1000);
  vi.advanceTimersByTime(1000);
};
const guest = async (maxGunId: number): Promise<Client> => {
  const { client, player } = await newGuest(server.host);
  Object.assign(player, { maxGunId, coins: 1e12 });
  return client;
};
const door = async (client: Client): Promise<number> => (await client.ask('RoomInfoReq', { type }, 'RoomInfoRes')).flag;

test('a fight is told in the halls of those who may enter, and its rooms are open as long as it lasts', async () => {
  process.env.TRYOUTS = '';
  passTo(14, 30);
  const [hunter, late, beginner] = [await guest(33), await guest(33), await guest(32)];
  for (const client of [hunter, beginner]) client.send('ClientParamReq', { type: 0 });
  expect((await hunter.next('WorldBoss1Message')).status).toBe(OFF);
  // Closed comes before refused: without a fight even the beginner gets CLOSED.
  expect([await door(hunter), await door(beginner)]).toEqual([CLOSED, CLOSED]);

  passTo(15, 0);
  const { status, etime } = await hunter.next('WorldBoss1Message');
  expect([status, Math.round(etime - now() / 1000)]).toEqual([COMING, 60]);
  expect([await door(hunter), await door(beginner)]).toEqual([OPEN, REFUSED]);
  pass(61);
  expect((await hunter.next('WorldBoss1Message')).status).toBe(ON);
  const { ip } = await late.ask('RoomInfoReq', { type }, 'RoomInfoRes');

  const [seen, unseen] = [await enter({ client: hunter }), await enter({ client: beginner })];
  carryOut('世界首领 0');
  // 2 is a defeat. No step has run since the fight began, so no chance wound can come first.
  expect((await seen.room.next('WorldBoss1Notice')).type).toBe(2);
  expect(await unseen.room.hears('WorldBoss1Notice')).toBe(false);
  expect(await beginner.hears('WorldBoss1Message')).toBe(false);
  // Whoever was still loading learns that it is over.
  pass(61);
  const { room } = await load(ip);
  expect((await room.next('WorldBoss1Message')).status).toBe(OFF);
  const another = await guest(33);
  expect(await door(another)).toBe(CLOSED);
  expect((await seen.room.ask('ChangeRoom', { roomId: type }, 'ChangeRoom')).status).toBe(1);
});

test.each([
  [16, 30, COMING],
  [17, 0, OFF],
  [19, 30, OFF],
  [20, 0, COMING],
  [22, 30, COMING],
  [23, 0, OFF],
])('at %i:%i a fight is announced, or none', async (hours, minutes, expected) => {
  process.env.TRYOUTS = '';
  passTo(hours, minutes);
  const client = await guest(33);
  client.send('ClientParamReq', { type: 0 });
  expect((await client.next('WorldBoss1Message')).status).toBe(expected);
  // It ends before the next hour is tried.
  carryOut('世界首领 0');
  // 61 seconds outlast the announcement of 60, 901 the fight of 900, 61 the 60 after it. The order
  // fells only a fight that is on, so an announced one passes through all three.
  for (const seconds of [61, 901, 61]) pass(seconds);
});
