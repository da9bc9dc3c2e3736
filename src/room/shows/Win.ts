import type { Reward } from '../../core/config/bag';
import type { Roomer } from '../../core/model/Roomer';
import type { Payout } from '../../core/session/payouts';
import type { ShowRoom } from './ShowRoom';

/** Something that was won, on its way through the shows to its seat. */
export interface Win {
  room: ShowRoom;
  roomer: Roomer;
  /** What it brought, as it is shown: all but the coins is in the bag already. */
  items: readonly Reward[];
  /** The coins among it. They are booked as the first of them lands, by whoever ends the last show. */
  pay: Payout;
  /** What the plate shows, see `playCaipan`; null for no plate. */
  plateKey: string | null;
}
/** A fish that pays with a show of its own. */
export interface Catch extends Omit<Win, 'plateKey'> {
  fishId: number;
  bulletCost: number;
  /** What the server's `effect` says: in how many steps the prize drops, or how critical the hit was. */
  effect: number;
}
/** What a show hands to the room with `SHOW_BAO_FU` and `SHOW_BAO_FU_DB`: bonuses, flight and plate are still to come. */
export interface Handed {
  items: readonly Reward[];
  roomer: Roomer;
  pay: Payout;
  /** The fish on the plate. */
  fvoid: number | string;
  /** How many coins fly. */
  flyNum: number;
  /** The multiple that was won. */
  rate?: number;
  killList?: import('../../core/util/Dictionary').Dictionary<number, number>;
}
