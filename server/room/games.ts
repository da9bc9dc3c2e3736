import type { Swimmer } from './Pond';
import type { Room } from './Room';
import type { Seat } from './Seat';

/** What a catch starts when its kind has a game of its own. */
export interface CatchGame {
  /** How many shots it is worth just now, if not what its kind says: the dice allow for it. */
  worth?(room: Room, fish: Swimmer): number;
  /** Its coins come from what it strikes: no pot grows by them, and it carries nothing. */
  isBare?: boolean;
  /** Takes the fish out and pays, in its own way. */
  pay(seat: Seat, fish: Swimmer, price: number): void;
}

/** The games that a catch can start, by function type: a kind swims as soon as its game stands here. */
export const games = new Map<number, CatchGame>();
/** Stands among them for single fish on a disk, whose kind has no game. */
export const DISK = -1;
export const gameOf = ({ kind, isOnDisk }: Swimmer): CatchGame | undefined =>
  games.get(isOnDisk ? DISK : kind.functionType);
