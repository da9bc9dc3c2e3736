import { CommonEnum } from '../../src/config/enums/status';
import type { Handlers, OpenHandlers, Session } from '../connection';
import { game } from '../game';
import { returns, roomsEntered } from '../limits';
import { type PlayerData, totals } from '../player';
import { kindsOf } from '../room/kinds';
import { payOwed } from '../room/owed';
import { hasTooMuch, isOpen, mayEnter, reserve, seatAt, seatOf } from '../room/rooms';

const OPEN = 1;
const CLOSED = 2;
const REFUSED = 3;
const GONE = 2;
const TOO_MUCH = { code: CommonEnum.SYSTEM_TIPS, msg: '当前持有金币过多，可进入高级房间游戏哦~' };
const CHANGE = { allowed: 0, refused: 1 };

const mayGo = (player: PlayerData, roomType: number): boolean =>
  mayEnter(player, roomType) && roomsEntered.take(`${player.id}`);

/** Ways into a room, and out of it. */
export const handlers: Handlers = {
  RoomFishVoIdReq(session, { roomid }) {
    session.send('RoomFishVoIdRes', { roomid, fishes: kindsOf(roomid).map(({ id }) => id) });
  },
  RoomInfoReq(session, { type, isAlone }) {
    if (!mayGo(session.player, type)) {
      if (hasTooMuch(session.player, type)) session.send('CommonStatus', TOO_MUCH);
      session.send('RoomInfoRes', { flag: isOpen(type) ? REFUSED : CLOSED });
      return;
    }
    const { room, ticket } = reserve(session.player, type, { aloneAt: isAlone === 1 ? session.address : undefined });
    session.send('RoomInfoRes', { flag: OPEN, ip: `${session.host}/r/${ticket}`, roomId: room.id, type });
  },
  PondFishes({ seat }) {
    seat?.room.showPond(seat);
  },
  /** Sent when the room's screen stands, among other times. */
  ChargeLogReq({ seat }) {
    seat?.room.arrive(seat);
  },
  /** The new seat waits while the old connection goes on answering. */
  ChangeRoom(session, { roomId }) {
    const { seat, player } = session;
    if (!seat || !mayGo(player, roomId)) {
      session.send('ChangeRoom', { roomId, status: CHANGE.refused });
      return;
    }
    seat.room.leave(seat);
    reserve(player, roomId, { not: seat.room });
    session.send('ChangeRoom', { roomId, status: CHANGE.allowed });
  },
  /** Who has no seat any more is let go as well: his screen waits for its own words. */
  QuitRoom(session, { position }) {
    const { seat, player } = session;
    if (seat) seat.room.leave(seat, true);
    else session.send('QuitRoom', { position, userId: player.id });
  },
};

export const open: OpenHandlers = {
  /** The ticket tells who comes: nobody else knows it. */
  IntoRoomReq(connection, { reConnect }) {
    const seat = seatAt(connection.path);
    if (!seat || !returns.take(`${seat.player.id}`)) {
      connection.send('IntoRoomRes', { flag: GONE });
      return;
    }
    seat.room.enter(seat, game.enter(connection, seat.player), reConnect);
  },
  /** A player who still loads what his room needs keeps his seat. */
  Heartbeat(connection) {
    const seat = connection.seat ? undefined : seatAt(connection.path);
    if (seat) seat.away = 0;
  },
};

/** Who is back in the hall has left his room, and gets what was still on its way there, or what the server's end has cut off. */
export const greet = (session: Session): void => {
  const { player } = session;
  const seat = seatOf(player.id);
  seat?.room.leave(seat);
  if (!payOwed(player) && !seat) return;
  game.save(player);
  session.send('MajorParameterChange', totals(player));
};
