import type { Connection, Handlers, OpenHandlers, Session } from '../connection';
import { game } from '../game';
import { kindsOf, Pond } from '../room/Pond';
import { byTicket, mayEnter, reserve } from '../room/rooms';

const GONE = 2;
const TICKET = /\/r\/([\w-]+)\/ws$/;

/** Ways into a room, and what happens there. */
export const handlers: Handlers = {
  RoomFishVoIdReq(session, { roomid }) {
    session.send('RoomFishVoIdRes', { roomid, fishes: kindsOf(roomid).map(({ id }) => id) });
  },
  RoomInfoReq(session, { type }) {
    if (!mayEnter(session.player, type)) {
      session.send('RoomInfoRes', { flag: 3 });
      return;
    }
    const seat = reserve(session.player, type);
    session.send('RoomInfoRes', { flag: 1, ip: `${session.host}/r/${seat.ticket}`, roomId: seat.room.id, type });
  },
  PondFishes({ seat }) {
    if (!seat) return;
    const fishes = [...seat.room.pond.fish.values()].map(Pond.message);
    seat.connection?.send('PondFishes', { fishes, isForzen: Number(seat.room.pond.frozen) });
  },
  ChargeLogReq({ seat }) {
    seat?.room.arrive(seat);
  },
  FishingGunReq({ seat, player }, gun) {
    seat?.room.tellOthers(seat, 'FishingGunRes', { userId: player.id, gun });
  },
  FishingHitReq({ seat }, { fishId, cost }) {
    seat?.room.hit(seat, fishId, Number(cost));
  },
  QuitRoom({ seat }) {
    seat?.room.leave(seat);
  },
};

export const open: OpenHandlers = {
  /** The ticket tells who comes: nobody else knows it. */
  IntoRoomReq(connection: Connection, { reConnect }) {
    const seat = byTicket(TICKET.exec(connection.path)?.[1] ?? '');
    if (!seat) {
      connection.send('IntoRoomRes', { flag: GONE });
      return;
    }
    const session: Session = game.enter(connection, seat.player);
    seat.room.enter(seat, session, reConnect);
  },
};
