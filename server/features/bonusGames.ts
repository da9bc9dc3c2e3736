import type { Reward } from '../../src/config/table';
import { cardOf } from '../collection';
import type { Handlers } from '../connection';
import { announce } from '../room/announce';
import { BONUSES } from '../room/bonus';
import { drops } from '../room/drops';
import { games } from '../room/games';
import { report, watch } from '../room/news';
import { purseItem, type Seat } from '../room/Seat';

/** A game that a seat still plays. Its win is the player's since the catch: only the others wait to see it. */
interface Open {
  gameId: number;
  bossVoId: number;
  endRate: number;
  items: Reward[];
}
const playing = new WeakMap<Seat, Open[]>();

/** Nobody plays for the server's own players, or for somebody whose line broke. */
const SHORT = 3000;
/** By then the longest game is over. */
const LONG = 180_000;

/** Shows the others how a game ended, once. */
const end = (seat: Seat, game: Open | undefined): void => {
  const open = playing.get(seat) ?? [];
  if (!game || !open.includes(game)) return;
  playing.set(
    seat,
    open.filter((one) => one !== game),
  );
  const { gameId: roomState, ...result } = game;
  seat.room.tellOthers(seat, 'UserRoomStateRes', { seatId: seat.position, roomState, ...result });
};

for (const { type, gameId, bonus } of BONUSES) {
  games.set(type, {
    worth: (_room, { kind }) => bonus.mean(kind.score),
    pay(seat, fish, price) {
      const { room, player } = seat;
      const { rate, param } = bonus.draw(fish.kind.score, price);
      const coins = rate * price;
      seat.coins += coins;
      room.pond.remove(fish);
      const caught = { userId: player.id, fishId: fish.uid, voId: fish.kind.id, bulletCost: price, effect: 0 };
      room.tell('FishingHitRes', { status: 0, fishingHit: [caught] });
      const items = [{ itemId: purseItem(seat), count: coins }];
      room.tell('FunctionFishHitRes', {
        userId: player.id,
        fishFunctionType: type,
        getItems: [...items, ...drops(seat, fish, price), ...cardOf(seat, fish, price, coins)],
        param: JSON.stringify(param),
      });
      report(seat, (watcher) => watcher.caught?.(seat, fish, coins, price));
      if (fish.kind.isBoss) announce(seat, fish, coins);

      const game = { gameId, bossVoId: fish.kind.id, endRate: rate, items };
      playing.set(seat, [...(playing.get(seat) ?? []), game]);
      room.after(seat.connection ? LONG : SHORT, () => end(seat, game));
    },
  });
}

watch({
  left(seat) {
    playing.delete(seat);
  },
});

/** Marks that others see over a seat: it charges or draws. Those that also rest its gun are the games' own. */
const MARKS: ReadonlySet<number> = new Set([1, 2]);

export const handlers: Handlers = {
  /** The player's screen has played his game to its end. What it says of the win is not heard. */
  UserRoomStateRes({ seat }, { roomState }) {
    if (seat)
      end(
        seat,
        playing.get(seat)?.find(({ gameId }) => gameId === roomState),
      );
  },
  UserRoomStateReq({ seat }, { roomState, isStart }) {
    if (!seat || !MARKS.has(roomState)) return;
    seat.room.tellOthers(seat, 'UserRoomStateRes', {
      seatId: seat.position,
      roomState,
      isStart: Number(isStart === 1),
    });
  },
};
