/*
 * Checks that coins won reach the counter once and at the right time, whatever totals the server
 * sends meanwhile. Payouts are opened directly, totals come through the fake server or a new seat,
 * and moving the clock sets off the watchdogs of 20 seconds. Each test starts on a fresh stage in
 * the hall with 1000 coins and a gun that costs 100 a shot.
 */
import { beforeEach, expect, test } from 'vitest';
import { freshStage, step } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { RequesetRoomState as Room } from '../../config/enums/status';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { RoomModel } from '../model/RoomModel';
import { Director } from '../screens/Director';
import { bookPayouts, coverShot, openPayout, shownOf } from './payouts';
import { refreshPlayer, um } from './player';
import { rcvPlayerInfos } from './seats';

const ME = 7;
const OTHER = 8;
const GUN = 1;
let server: FakeServer;

const sitDown = (userId: number, coins: number): void =>
  rcvPlayerInfos(
    new AppMsg.IntoRoomRes({
      playerInfo: [new AppMsg.PlayerInfo({ userId, coins, gunId: GUN, position: userId - ME })],
    }),
  );
const seat = (userId: number) => Director.getModelByKey(RoomModel).getRoomerById(userId)?.getCoins();
const total = (coins: number): void =>
  server.last.say(Id.MajorParameterChange, new AppMsg.MajorParameterChange({ userId: ME, coins }));

beforeEach(() => {
  freshStage();
  server = openClient([], { Gun_Table: [{ id: GUN, bulletNum: 100 }] });
  refreshPlayer(new AppMsg.LoginRes(), new AppMsg.PlayerInfo({ userId: ME, coins: 1000 }));
  um().setRoomType(Room.HALL);
});

test('a total that comes before, between or after the landing is shown right', () => {
  const first = openPayout(ME, 500);
  const second = openPayout(ME, 40);
  expect(um().getCoins()).toBe(1000);
  total(1540);
  // 1540 less the 540 still open leaves 1000 on the counter.
  expect(um().getCoins()).toBe(1000);
  first.book();
  // A second booking must change nothing.
  first.book();
  expect(um().getCoins()).toBe(1500);
  total(1540);
  expect(um().getCoins()).toBe(1500);
  second.book();
  expect(um().getCoins()).toBe(1540);
  total(1540);
  expect(um().getCoins()).toBe(1540);
});

test.each([0, 500])('a prize that is told anew once %i of it has landed comes to what was told last', (landed) => {
  const prize = openPayout(ME, 500);
  if (landed) prize.book();
  prize.add(100);
  // With nothing landed, 300 remain open. With 500 landed, the prize opens again at 100 and falls
  // to -200, so booking it takes coins away: 1500 becomes 1300.
  prize.add(-300);
  total(1300);
  expect(um().getCoins()).toBe(1000 + landed);
  prize.book();
  prize.book();
  expect(um().getCoins()).toBe(1300);
});

test('a show that hangs pays in the end; one that goes on keeps what waits behind it open', () => {
  openPayout(ME, 1);
  const long = openPayout(ME, 20);
  openPayout(ME, 300);
  for (let steps = 0; steps < 3; steps++) {
    step(15_000, 100);
    // Renews this payout and the 300 won after it, but not the single coin before it, which lands
    // alone after 20 seconds.
    long.renew();
  }
  expect(um().getCoins()).toBe(1001);
  // The 20 land 20 seconds after the last renewal, and booking them gives the 300 another 20, so
  // both are in after 40.
  step(41_000, 100);
  expect(um().getCoins()).toBe(1321);
});

test('catches that bring nothing hold up no coins', () => {
  for (const coins of [0, 0, 0, 300]) openPayout(ME, coins);
  // Booking an empty payout renews nothing, so the 300 land after their own 20 seconds.
  step(20_100, 100);
  expect(um().getCoins()).toBe(1300);
});

test('new totals of a login or a seat hold all that was open', () => {
  const hall = openPayout(ME, 500);
  sitDown(ME, 1500);
  // The new seat has already dropped this payout, so booking it adds nothing to the 1500.
  hall.book();
  expect([um().getCoins(), seat(ME)]).toEqual([1500, 1500]);
  const room = openPayout(ME, 70);
  sitDown(OTHER, 900);
  // Somebody else's seat leaves my 70 open, and they are still held back from the total.
  expect(shownOf(ME, 1570)).toBe(1500);
  refreshPlayer(new AppMsg.LoginRes(), new AppMsg.PlayerInfo({ userId: ME, coins: 1570 }));
  room.book();
  expect(um().getCoins()).toBe(1570);
});

test('whoever can no longer pay a shot gets what is his at once', () => {
  sitDown(ME, 150);
  sitDown(OTHER, 150);
  openPayout(ME, 500);
  openPayout(OTHER, 500);
  expect([seat(ME), seat(OTHER)]).toEqual([150, 150]);
  // 50 is less than the 100 of a shot, so coverShot books the 500 at once. Only the seat was
  // lowered, which is why the player's own count ends at 650 and not 550.
  Director.getModelByKey(RoomModel).getRoomerById(ME)?.setCoins(50);
  coverShot(ME);
  expect([seat(ME), um().getCoins(), seat(OTHER)]).toEqual([550, 650, 150]);
  bookPayouts(OTHER);
  expect(seat(OTHER)).toBe(650);
});
test('where cores are fired one is enough for a shot, so what was won waits for its show', () => {
  um().setRoomType(Room.BossFightRoom_Normal);
  sitDown(ME, 3);
  const won = openPayout(ME, 9);
  // At the gun's price of 100, these 3 would have been too few and the 9 booked at once.
  expect(seat(ME)).toBe(3);
  won.book();
  expect(seat(ME)).toBe(12);
});
