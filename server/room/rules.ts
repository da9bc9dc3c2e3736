import type { AppMsg } from '../../src/proto';
import type { Content } from '../connection';
import type { PlayerData } from '../player';
import type { Seat } from './Seat';

/** What a kind of room plays differently; in all else it is a classic room. */
export interface Rules {
  /** Nothing swims there by itself, and none of the server's own players come. */
  isStill?: boolean;
  /** Only people sit there. */
  isQuiet?: boolean;
  /** The item that a seat plays with, where that is neither coins nor energy. */
  purse?: number;
  /** Whether one may come in at this time of day; without it always. */
  isOpen?(): boolean;
  /** Who may come in; without it guns and balance decide. */
  mayEnter?(player: PlayerData): boolean;
  /** What the entry's answer carries as `state`. */
  state?(seat: Seat): number;
  /** What a seat's record says beside the usual. */
  info?(seat: Seat): Content<AppMsg.PlayerInfo>;
  /** Whether a skill that costs no card here may be used, and counts it; nothing means that its card pays. */
  spend?(seat: Seat, card: number): boolean | undefined;
  /** A bullet has met a fish: instead of the usual dice. */
  hit?(seat: Seat, hit: AppMsg.FishingHitReq): void;
}
export const rules = new Map<number, Rules>();
