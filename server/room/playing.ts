import { T_Fish_Table } from '../../src/config/fish';
import type { Reward } from '../../src/config/table';
import { announce } from './announce';
import type { Seat } from './Seat';

/** A bonus game that a seat still plays: the others wait to see how it ends. */
export interface Playing {
  gameId: number;
  bossVoId: number;
  endRate: number;
  items: Reward[];
}
const playing = new WeakMap<Seat, Playing[]>();

/** Nobody plays for the server's own players, or for somebody whose line broke. */
const SHORT = 3000;
/** By then even several long ones are over that have waited for each other. */
const LONG = 600_000;

export const playingOf = (seat: Seat): readonly Playing[] => playing.get(seat) ?? [];
export const begin = (seat: Seat, game: Playing): void => {
  playing.set(seat, [...playingOf(seat), game]);
  seat.room.after(seat.connection ? LONG : SHORT, () => end(seat, game));
};
/** Shows the others how a game ended, once; of bosses everybody hears. */
export const end = (seat: Seat, game: Playing): void => {
  const open = playingOf(seat);
  if (!open.includes(game)) return;
  playing.set(
    seat,
    open.filter((one) => one !== game),
  );
  const { gameId: roomState, bossVoId, endRate, items } = game;
  seat.room.tellOthers(seat, 'UserRoomStateRes', { seatId: seat.position, roomState, bossVoId, endRate, items });
  const kind = T_Fish_Table.getVoByKey(bossVoId);
  if (kind?.isBoss && items.length) announce(seat, { kind }, items[0].count);
};
