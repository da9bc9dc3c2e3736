import { T_Fish_Table } from '../../src/config/fish';
import { ROUND_IDS } from '../../src/config/rounds';
import type { Reward } from '../../src/config/table';
import type { AppMsg } from '../../src/proto';
import type { Content } from '../connection';
import { sumOf } from '../sums';
import { announce } from './announce';
import { purseItem, type Seat } from './Seat';

/** A bonus game that a seat still plays: the others wait to see how it ends. */
export interface Playing {
  gameId: number;
  bossVoId: number;
  endRate: number;
  items: Reward[];
  /** What its fish has brought besides. */
  carried?: Content<AppMsg.GetItem>[];
  /** Pays what is still open when the time is over. */
  settle?: () => void;
}
const playing = new WeakMap<Seat, Playing[]>();

/**
 * So many seconds a game plays on its player's screen, or about the usual time. Nobody tells when it is over for the server's
 * own players, or for somebody whose line broke.
 */
const USUAL = 20;
const LENGTHS: Readonly<Record<number, number>> = {
  8: 48,
  9: 27,
  30: 14,
  31: 13,
  32: 28,
  33: 33,
  36: 47,
  37: 27,
  53: 25,
  56: 43,
  157: 37,
  158: 12,
  159: 26,
  160: 24,
  161: 31,
  162: 28,
  163: 46,
  164: 27,
  165: 55,
  166: 38,
  167: 12,
};
/** By then even several long ones are over that have waited for each other. */
const LONG = 600_000;

export const playingOf = (seat: Seat): readonly Playing[] => playing.get(seat) ?? [];
/** What the others know of his purse: the prize of a game in rounds is told them with its end. */
export const coinsSeen = (seat: Seat): number => {
  const untold = playingOf(seat).flatMap(({ gameId, items }) => (gameId in ROUND_IDS ? items : []));
  const prizes = sumOf(untold.filter(({ itemId }) => itemId === purseItem(seat)).map(({ count }) => count));
  // Shots that still fly may have been paid from them.
  return Math.max(0, seat.coins - prizes);
};
export const begin = (seat: Seat, game: Playing): void => {
  playing.set(seat, [...playingOf(seat), game]);
  watchOver(seat, game, LONG);
};
/** A line may break while its game plays: then it is over after its length, too. */
const watchOver = (seat: Seat, game: Playing, left: number): void => {
  const length = 1000 * (LENGTHS[game.gameId] ?? USUAL);
  seat.room.after(length, () => {
    if (seat.connection && left > length) watchOver(seat, game, left - length);
    else end(seat, game);
  });
};
/** Shows the others how a game ended, once; of bosses everybody hears. */
export const end = (seat: Seat, game: Playing): void => {
  const open = playingOf(seat);
  if (!open.includes(game)) return;
  playing.set(
    seat,
    open.filter((one) => one !== game),
  );
  game.settle?.();
  const { gameId: roomState, bossVoId, endRate, items } = game;
  const { room, position } = seat;
  // Somebody else may sit there by now.
  if (room.seats[position] === seat)
    room.tellOthers(seat, 'UserRoomStateRes', { seatId: position, roomState, bossVoId, endRate, items });
  const kind = T_Fish_Table.getVoByKey(bossVoId);
  if (kind?.isBoss && items.length) announce(seat, { kind }, items[0].count);
};
