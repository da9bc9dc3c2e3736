import type { Swimmer } from './Pond';
import type { Room } from './Room';
import type { Seat } from './Seat';

/** Pays a catch in its own way; the fish is out of the pond already. */
export type CatchGame = (room: Room, seat: Seat, fish: Swimmer, price: number) => void;

/** The games that a catch can start, by function type: a kind swims as soon as its game stands here. */
export const games = new Map<number, CatchGame>();
