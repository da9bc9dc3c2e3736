import { RequesetRoomState as Type } from '../../src/config/enums/status';
import { noted } from '../player';
import { shotCost } from './guns';
import { PAYBACK } from './odds';
import type { Seat } from './Seat';

/** Divine weapons that gather force, where rooms have a place for it. */
const [FIRST, LAST] = [91_005, 91_008];
const ROOMS: ReadonlySet<number> = new Set([
  Type.ROOM6,
  Type.ROOM7,
  Type.EnergyRoom_Normal,
  Type.EnergyRoom_Middle,
  Type.EnergyRoom_High,
]);
/** So much of what the pond pays back goes into the weapon, until this many hits have filled it. */
const SAVED = 0.1;
const FULL = 1000;
const TOLD = 20;

interface Charge {
  hits: number;
  coins: number;
}
/** What was gathered from coins pays coins, and energy energy. */
const chargesOf = noted<Record<string, Charge>>('charges', () => ({}));
const chargeOf = ({ player, purse }: Seat): Charge => (chargesOf(player)[purse] ??= { hits: 0, coins: 0 });
const charges = ({ player, room, isBot }: Seat): boolean =>
  !isBot && ROOMS.has(room.type) && player.weaponId >= FIRST && player.weaponId <= LAST;

export const tellCharge = (seat: Seat): void =>
  seat.connection?.send('YDNSKillGhsyProRes', {
    progress: charges(seat) ? Math.min(1, chargeOf(seat).hits / FULL) : 0,
  });

/** Puts its share of a bet into the weapon; the answer is the share that is left for the dice. */
export const charge = (seat: Seat, bet: number): number => {
  if (!charges(seat)) return 1;
  const gathered = chargeOf(seat);
  if (gathered.hits >= FULL) return 1;
  gathered.coins += bet * PAYBACK * SAVED;
  if (++gathered.hits % TOLD === 0) tellCharge(seat);
  return 1 - SAVED;
};
/** Fills the weapon, as so many shots of the seat's gun would. */
export const fillCharge = (seat: Seat): void => {
  const bet = shotCost(seat.gunId) * FULL;
  Object.assign(chargeOf(seat), { hits: FULL, coins: bet * PAYBACK * SAVED });
  tellCharge(seat);
};
/** Lets a full weapon go; nothing when it isn't full. */
export const discharge = (seat: Seat): number => {
  const gathered = chargeOf(seat);
  if (!charges(seat) || gathered.hits < FULL) return 0;
  const { coins } = gathered;
  Object.assign(gathered, { hits: 0, coins: 0 });
  return Math.round(coins);
};
