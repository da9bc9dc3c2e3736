/*
 * Seats two players in one room and puts a card fish in front of the first to check how his hand
 * is paid. His earnings are read from his coins, while the second player's connection shows what
 * the room is told. The hand is fixed through `wished` before each catch, so the expected payment
 * is known.
 */
import { expect, test } from 'vitest';
import { PATHS } from '../../src/config/data/paths';
import { T_Fish_Table } from '../../src/config/fish';
import { Hand, wished } from '../room/hands';
import { wayOf } from '../room/Pond';
import { seatOf } from '../room/rooms';
import { win } from '../room/shots';
import { enter, newGuest, testServer } from '../testServer';

const CARDS_FISH = 140;
const PRICE = 1e8;
const server = testServer();

const sit = async () => {
  const guest = await newGuest(server.host);
  Object.assign(guest.player, { maxGunId: 20, gunId: 20, coins: 1e12 });
  const { room } = await enter(guest, 3);
  return { player: guest.player, room, seat: seatOf(guest.player.id)! };
};

test('a hand is paid at the catch and shown once, also when its player is gone', async () => {
  const [{ player, room, seat }, other] = [await sit(), await sit()];
  expect(other.seat.room).toBe(seat.room);
  const deal = (hand: Hand): number => {
    const before = player.coins;
    wished.set(player, hand);
    win(seat, seat.room.pond.put(T_Fish_Table.getVoByKey(CARDS_FISH)!, wayOf(PATHS[0].id)!), PRICE);
    return player.coins - before;
  };
  expect(deal(Hand.Flush)).toBe(500 * PRICE);
  const begun = await other.room.next('PogKillRes');
  expect(begun).toMatchObject({ userId: player.id, state: 1, typeid: Hand.Flush });
  expect([begun.card.length, Number(begun.coin)]).toEqual([3, 500 * PRICE]);
  const before = player.coins;
  // The first request ends the hand and tells the room; the second finds nothing laid, so it must
  // bring neither a message nor coins.
  for (const _ of [1, 2]) room.send('PogPaiEndReq');
  expect(await other.room.next('PogKillRes')).toMatchObject({ userId: player.id, state: 2 });
  expect(await other.room.hears('PogKillRes')).toBe(false);
  expect(player.coins).toBe(before);

  // What it has taught him may raise his level, and that pays a little.
  expect(Math.floor(deal(Hand.HighCard) / PRICE)).toBe(60);
  await other.room.next('PogKillRes');
  room.close();
  await expect.poll(() => seat.connection).toBe(undefined);
  // The look at the table that falls due after 1000 finds no connection and ends the hand early.
  seat.room.step(1000);
  const ended = await other.room.next('PogKillRes');
  expect([ended.state, Number(ended.coin)]).toEqual([2, 60 * PRICE]);
});
