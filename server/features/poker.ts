import { FunctionKillType } from '../../src/config/enums/pond';
import type { Handlers } from '../connection';
import { drops } from '../room/drops';
import { games } from '../room/games';
import { dealFor, Hand, handOf } from '../room/hands';
import { reportCatch, watch } from '../room/news';
import type { Seat } from '../room/Seat';

/** How many shots each hand is worth, and all of them on average. */
const SHOTS: Readonly<Record<Hand, number>> = {
  [Hand.Triple]: 1500,
  [Hand.StraightFlush]: 1500,
  [Hand.Flush]: 500,
  [Hand.Straight]: 400,
  [Hand.Pair]: 150,
  [Hand.HighCard]: 60,
};
const MEAN = 156;

const [BEGINS, ENDS] = [1, 2];
/** Whoever doesn't turn his cards to the end, and how long the server's own players take. */
const LATE = 40_000;
const SHORT = 8000;
const LOOK = 1000;

/** What lies on the table of a seat: it is the player's since the catch, only the others don't know it yet. */
const laid = new WeakMap<Seat, { coin: number }>();
const end = (seat: Seat): void => {
  const game = laid.get(seat);
  if (!game) return;
  laid.delete(seat);
  seat.room.tell('PogKillRes', { userId: seat.player.id, state: ENDS, coin: game.coin });
};

games.set(FunctionKillType.POKER, {
  worth: () => MEAN,
  pay(seat, fish, price) {
    const { room, player } = seat;
    // One game at a time: the first shows its win now.
    end(seat);
    const card = dealFor(player);
    const { hand: typeid } = handOf(card);
    const coin = SHOTS[typeid] * price;
    seat.coins += coin;
    room.pond.remove(fish);
    room.tell('PogKillRes', { userId: player.id, state: BEGINS, card, coin, uinid: fish.uid, typeid });
    const items = drops(seat, fish, price, coin);
    if (items.length) room.tell('RoomItemAdd', { uid: player.id, items });
    reportCatch(seat, fish, coin, price);

    const game = { coin };
    laid.set(seat, game);
    const look = (left: number): void => {
      if (laid.get(seat) !== game) return;
      if (left <= 0 || !(seat.connection || seat.isBot)) end(seat);
      else room.after(LOOK, () => look(left - LOOK));
    };
    look(seat.isBot ? SHORT : LATE);
  },
});
watch({ arrived: end, left: end });

export const handlers: Handlers = {
  PogPaiEndReq({ seat }) {
    if (seat) end(seat);
  },
};
