/*
 * Tries the strikes, helper, bonus card and laser of a player in one room and checks after each
 * that the client's coins equal the server's. Setup equips the player, enters room 1 and moves him
 * on to ROOM, then empties the pond. A test usually brings a fish with bring(), locks it with
 * lock(), taps a place in the strip and ends with settled(). The tests share this one player and
 * his seat, so each has to leave the purse settled for the next.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { carryOut } from '../../server/orders';
import { seatOf } from '../../server/room/rooms';
import { PropEnum } from '../../src/config/enums/items';
import { RequesetRoomState } from '../../src/config/enums/status';
import * as GlobalManager from '../../src/core/session/GlobalManager';
import { um } from '../../src/core/session/player';
import type { Container } from '../../src/engine/display';
import type { FishBase } from '../../src/room/actors/FishBase';
import { find, tap, texts } from '../stage';
import { arrive, hear, live, openTable, own, seated, table, until } from './table';

const GUN = 60;
const SECRETARY = 171_001;
const CARD = 2_040_030;
const WORN = ['80032 3', '91001 2', `${SECRETARY} 2`];
/** A shark to lock, the ice dragon for the killing strikes, and the fish that brings a laser. */
const [SHARK, DRAGON, LASER] = [501, 7, 123];
const ROOM = 8001;

let close: () => Promise<void>;
let id: number;
/**
 * Waiting for the answers here lets the next line rely on the client knowing what the order has
 * changed.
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
  await order(`给 ${id} ${CARD} 1`);
  for (const piece of WORN) await order(`穿戴 ${id} ${piece}`);
  // The next login would tell.
  um().setMSId(SECRETARY);
  um().setCurGunID(GUN);
  GlobalManager.gotoRoom(1, false, um().getRoomType() === RequesetRoomState.HALL);
  await seated(1);
  await order(`去 ${id} ${ROOM}`);
  await seated(ROOM);
  // From here on game time runs much faster than real time, and the server has to count shots by
  // the same clock as the client fires them.
  table.takeClock();
  await order(`空塘 ${id} 600`);
});
afterAll(() => close());

/** What stands in the strip, from the left. */
const strip = (place: number): Container => find('skillGroup').children[place] as Container;
/**
 * Gives the first fish of the kind whose lock point lies well inside the picture. One at x = 90
 * doesn't count yet, one at x = 101 does if its y is between 60 and 560.
 */
const seen = (kind: number): FishBase | undefined => {
  const fish = table.room.getFishList().map((action) => action.getActor());
  return fish.find((one) => {
    const { x, y } = one.lockPoint();
    return one.tFish?.id === kind && x > 100 && x < 1180 && y > 60 && y < 560;
  });
};
const bring = async (kind: number): Promise<void> => {
  await order(`鱼 ${id} ${kind} 5`);
  await until(() => seen(kind), 'fish in sight');
};
const lock = async (): Promise<void> => {
  const { locks } = table.room;
  // A lock that is already held is kept; the button is tapped only when there is none.
  if (locks.getLocked()) return;
  tap(table.room.getRoomUI().skills.getFrozenAndLockUI()!.buttonLockNN);
  await until(() => locks.getLocked(), 'a lock');
  await live(500);
};
/** Every strike has landed and no fish is left to fire at: what shows is what the server has. */
const settled = async (): Promise<void> => {
  await live(9000);
  await order(`空塘 ${id} 600`);
  // The pond is empty by now, so these 25 seconds only let what is under way come to its end
  // before the purses are compared.
  await live(25_000);
  await hear();
  expect(own()?.getCoins()).toBe(seatOf(id)?.coins);
};

test.each([
  ['rain', 2, SHARK],
  ["weapon's rain", 3, SHARK],
  ['killing strike', 1, DRAGON],
  ["weapon's killing strike", 4, DRAGON],
])('the %s strikes what is locked', async (_name, place, kind) => {
  await bring(kind);
  await lock();
  // The strip shows its state as text. Any change of that text after the tap proves the use, so
  // the test needn't know the count it starts from.
  const uses = texts(strip(place)).join();
  tap(strip(place));
  await live(300);
  tap(find('okBtn'));
  await until(() => texts(strip(place)).join() !== uses, 'the strike');
  await settled();
});

test('the secretary helps for ten seconds and rests for thirty', async () => {
  await bring(SHARK);
  await lock();
  tap(strip(0));
  await until(() => texts(strip(0)).includes('10s'), 'her help');
  // Twelve seconds after the start the ten of help are over, but the thirty of rest are not, so
  // the next tap must be refused with the message below.
  await live(12_000);
  tap(strip(0));
  await live(100);
  expect(texts()).toContain('技能CD中，稍候再试~');
  await settled();
});

test('a bonus card makes every shot dearer for half a minute, and goes with the last', async () => {
  const plain = seatOf(id)!.gunAdd;
  tap(strip(5));
  await until(() => own()?.getGunAddCost(), 'the card');
  // Before the card the server adds nothing to a shot; with it, both sides must name the same
  // addition.
  expect([plain, seatOf(id)?.gunAdd]).toEqual([0, own()?.getGunAddCost()]);
  await live(31_500);
  await hear();
  // Only one card was given, so after 31.5 seconds the addition is gone on both sides and the
  // strip has nothing left in its sixth place.
  expect([own()?.getGunAddCost(), seatOf(id)?.gunAdd, strip(5)]).toEqual([0, 0, undefined]);
  await settled();
});

test('a laser is fired by hand, and pays', async () => {
  await bring(LASER);
  await order(`必中 ${id} 0 ${LASER}`);
  await lock();
  await until(() => own()?.getLaser(), 'a laser');
  await live(1000);
  // Read after the laser has been won and before it is fired, so that a rise can be put down to
  // the shot.
  const before = seatOf(id)!.coins;
  tap(find('laserFire'));
  await until(() => seatOf(id)!.coins > before, 'its prize');
  await settled();
  // The laser is used up by its one shot.
  expect(own()?.getLaser()).toBe(false);
});
