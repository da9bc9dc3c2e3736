/*
 * Plays several bonus games against the server's own code and checks that the player's purse ends
 * equal to the coins of the server's seat. One table and one player serve all cases, so each case
 * clears the pond before and after its catch. Orders set the scene, and time is then let pass in
 * small pieces until the prize has arrived.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { carryOut } from '../../server/orders';
import { seatOf } from '../../server/room/rooms';
import { PropEnum } from '../../src/config/enums/items';
import * as GlobalManager from '../../src/core/session/GlobalManager';
import { um } from '../../src/core/session/player';
import { tap } from '../stage';
import { arrive, hear, live, openTable, own, seated, table, until } from './table';

const GUN = 60;
const ROOM = 8001;

let close: () => Promise<void>;
let id: number;
/**
 * Waits for the client to hear the outcome, so the next line can build on it.
 */
const order = async (text: string): Promise<void> => {
  carryOut(text);
  await hear();
};
beforeAll(async () => {
  close = await openTable();
  id = await arrive();
  await order(`等级 ${id} ${GUN} 12`);
  await order(`给 ${id} ${PropEnum.GOLD} 9000000000000`);
  um().setCurGunID(GUN);
  GlobalManager.gotoRoom(1, false, true);
  await seated(1);
  await order(`去 ${id} ${ROOM}`);
  await seated(ROOM);
  table.takeClock();
});
afterAll(() => close());

/**
 * The lock point must lie well inside the screen, not just the fish in the list.
 */
const isInSight = (kind: number): boolean =>
  table.room.getFishList().some((action) => {
    const fish = action.getActor();
    const { x, y } = fish.lockPoint();
    return fish.tFish?.id === kind && x > 100 && x < 1180 && y > 60 && y < 560;
  });
/** A lock lasts only for a while. */
const aim = (): void => {
  if (!table.room.locks.getLocked()) tap(table.room.getRoomUI().skills.getFrozenAndLockUI()!.buttonLockNN);
};

/** One for each way in which a game comes and pays; with this effect a catch leaves pillars. */
const CATCHES: [game: string, fish: number, effect?: number][] = [
  ['rings', 212],
  ['pillars', 501, 21_234],
  ['blows', 605],
  ['mooncakes', 607],
  ['chests', 102],
];
test.each(CATCHES)('the purse holds what the %s have paid', async (_game, kind, effect = 0) => {
  await order(`空塘 ${id} 600`);
  await order(`鱼 ${id} ${kind} 3`);
  await until(() => isInSight(kind), 'fish in sight');
  // Read only once the fish is there, as the mark that a payment has to pass.
  const before = seatOf(id)!.coins;
  await order(`必中 ${id} ${effect} ${kind}`);
  // Stops when coins have come in, when the seat pauses its fire, or after 60 rounds of 500.
  for (let tries = 0; seatOf(id)!.coins <= before && !own()?.getPauseFire() && tries < 60; tries++) {
    aim();
    await live(500);
  }
  await order(`空塘 ${id} 600`);
  // A small prize may be less than the shots that missed.
  const least = Math.min(before, seatOf(id)!.coins);
  // Reads both sides anew at each call: the server must have paid and the client must show the
  // same sum.
  const isPaid = (): boolean => seatOf(id)!.coins > least && own()?.getCoins() === seatOf(id)?.coins;
  for (let seconds = 0; !isPaid() && seconds < 100; seconds++) await live(1000);
  await hear();
  // The second value keeps two equal purses from passing when no prize came.
  expect([own()?.getCoins(), isPaid()]).toEqual([seatOf(id)?.coins, true]);
});
