import { T_RedPak_Table } from '../src/config/offers';
import { type EventRow, stateOf } from './events';
import { noted, type PlayerData } from './player';

/** Packets that fill with what a player's shots cost. */
export interface Packets {
  level: number;
  /** Packets opened in this level, and coins shot for the next. */
  opened: number;
  spent: number;
  /** A draw has begun: one of the packets may be opened. */
  drawing: boolean;
}
/** What a player has of the run before. */
const leftOf = noted<{ state?: Packets }>('packets', () => ({}));
/** The first packets cost little: a run begins with them again only for who has opened the last. */
export const packets: EventRow<Packets> = {
  name: 'packets',
  days: 14,
  every: 14,
  close(player, state) {
    leftOf(player).state = packetNow(state) && state;
  },
};
export const packetsOf = (player: PlayerData): Packets =>
  stateOf(player, packets, () => leftOf(player).state ?? { level: 1, opened: 0, spent: 0, drawing: false })!;

/** What they bring stays with the player: pearls, and what he has exchanged. */
export const pearlsOf = noted<{ won: number; exchanged: number }>('pearls', () => ({ won: 0, exchanged: 0 }));
/** The packet that is being filled; none after the last of all. */
export const packetNow = ({ level, opened }: Packets) => T_RedPak_Table.getVoByLevel(level)[opened];

/** How a room is told of them. */
export const packetFields = (player: PlayerData) => {
  const state = packetsOf(player);
  return { hbCost: Math.min(state.spent, 2 ** 32 - 1), pakNum: state.opened, rwdNum: pearlsOf(player).exchanged };
};
