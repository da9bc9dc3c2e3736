/*
 * Wins bosses for a player whose luck is fixed beforehand, and checks that the messages tell the
 * multiplied coins as well as what multiplied them. Both tests share one server, room and seat.
 * `take` puts a fish straight into the pond and wins it for the seat, and the test then waits for
 * the message that follows.
 */
import { beforeAll, expect, test } from 'vitest';
import { PATHS } from '../src/config/data/paths';
import { T_Fish_Table } from '../src/config/fish';
import type { Client } from './client';
import { Suit } from './room/odds';
import { wayOf } from './room/Pond';
import { seatOf } from './room/rooms';
import type { Stake } from './room/rounds';
import type { Seat } from './room/Seat';
import { win } from './room/shots';
import { enter, newGuest, testServer } from './testServer';

const PRICE = 1e7;
const [PLAIN_BOSS, FORGE_BOSS] = [10, 1245];
const server = testServer();
let room: Client;
let seat: Seat;
beforeAll(async () => {
  const guest = await newGuest(server.host);
  Object.assign(guest.player, { maxGunId: 20, gunId: 20, coins: 1e12, roleLevel: 200, roleExp: 0 });
  ({ room } = await enter(guest, 3));
  seat = seatOf(guest.player.id)!;
  // Both tests rest on this luck: the doubling and the raise make 2 * 1.5 = 3, the factor in the
  // coins they expect.
  seat.bossLuck = { doubles: [[Suit.Weapons, 1]], raise: 1.5 };
});

const take = (kindId: number): void =>
  win(seat, seat.room.pond.put(T_Fish_Table.getVoByKey(kindId)!, wayOf(PATHS[0].id)!), PRICE);

test('the coins of a boss tell how suits have multiplied them', async () => {
  take(PLAIN_BOSS);
  const { fishingHit } = await room.next('FishingHitRes');
  const { count, fromSq } = fishingHit[0].getItems[0];
  expect([Number(count), fromSq]).toEqual([3 * 400 * PRICE, 250]);
});

test('so do the games that bosses bring, once they are over', async () => {
  take(FORGE_BOSS);
  const { killTypeList, killTypePowerList } = await room.next('FunctionFishHitRes');
  expect([killTypeList, killTypePowerList]).toEqual([
    [Suit.Weapons, Suit.Raise],
    [2, 1.5],
  ]);
  // The coins of this game don't come with the hit: its stake lies in the player's notes, and the
  // round is paid after the client has named the stake's type as its room state.
  const stake = (seat.player.notes.stakes as Stake[])[0];
  room.send('UserRoomStateRes', { seatId: seat.position, roomState: stake.type });
  const { addItem } = await room.next('FishGameRoundRes');
  expect(Number(addItem[0].count)).toBe(3 * stake.rate * PRICE);
});
