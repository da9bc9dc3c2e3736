import type { Reward } from '../../../core/config/bag';
import type { Roomer } from '../../../core/model/Roomer';
import { clearTimer, setTimer } from '../../../engine/ticker';
import type { ShowRoom } from '../ShowRoom';
import { SpecialHuoBiFlyEffect } from './SpecialHuoBiFlyEffect';

const MOST = 4;
const CLEAN_AFTER = 1500;

/** What stands beside a seat's purse, the oldest first. */
interface Purse {
  flights: SpecialHuoBiFlyEffect[];
  count: number;
  cleaning: number;
}
const empty = (): Purse => ({ flights: [], count: 0, cleaning: -1 });
let purses = [0, 1, 2, 3].map(empty);
let idle: SpecialHuoBiFlyEffect[] = [];

const park = (flight: SpecialHuoBiFlyEffect): void => {
  flight.stopAll();
  idle.push(flight);
};

/** Takes the seat's oldest flight away; the others move up, and soon all are gone. */
export const clearHuoBiFlyItem = (seat: number): void => {
  const purse = purses[seat];
  clearTimer(purse.cleaning);
  const oldest = purse.flights.shift();
  if (!oldest) return;
  park(oldest);
  for (const flight of purse.flights) flight.removeItem();
  purse.count--;
  purse.cleaning = setTimer(() => {
    for (const flight of purse.flights.splice(0)) park(flight);
    purse.count = 0;
  }, CLEAN_AFTER);
};

/** A catch flies into the seat's purse. */
export const playHuoBiFly = (
  fishId: number,
  items: readonly Reward[],
  roomer: Roomer,
  room: ShowRoom,
  isOwn: boolean,
): void => {
  const purse = purses[roomer.getRoomPos()];
  const flight = idle.pop() ?? new SpecialHuoBiFlyEffect(clearHuoBiFlyItem);
  purse.flights.push(flight);
  purse.count++;
  flight.play(fishId, items, roomer, room, isOwn, purse.count - 1);
};
/** The same, with room for five: another one ends the oldest. */
export const HuoBiFly = (
  fishId: number,
  items: readonly Reward[],
  roomer: Roomer,
  room: ShowRoom,
  isOwn: boolean,
): void => {
  if (purses[roomer.getRoomPos()].count > MOST) clearHuoBiFlyItem(roomer.getRoomPos());
  playHuoBiFly(fishId, items, roomer, room, isOwn);
};

/** The room closes. */
export const clearHuoBiFly = (): void => {
  for (const { cleaning } of purses) clearTimer(cleaning);
  for (const flight of [...idle, ...purses.flatMap(({ flights }) => flights)]) flight.destroy();
  idle = [];
  purses = [0, 1, 2, 3].map(empty);
};
