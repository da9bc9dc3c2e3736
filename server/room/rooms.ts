import { T_RoomType_Table } from '../../src/config/rooms';
import type { PlayerData } from '../player';
import { Room } from './Room';
import type { Seat } from './Seat';

const rooms = new Set<Room>();
let lastId = 0;

/** Why a player may not enter, or nothing. */
export const mayEnter = (player: PlayerData, roomType: number): boolean => {
  const room = T_RoomType_Table.getVoByKey(roomType);
  if (!room) return false;
  return player.maxGunId >= room.gunInterval[0] && player.coins >= room.minCoins;
};

/** Gives the player a seat at a table that has one; at his own table he keeps the old. */
export const reserve = (player: PlayerData, roomType: number): Seat => {
  const old = seatOf(player.id);
  if (old?.room.type === roomType) return old;
  old?.room.leave(old);
  let room = [...rooms].find(({ type, free }) => type === roomType && free >= 0);
  if (!room) {
    const fresh: Room = new Room(++lastId, roomType, () => rooms.delete(fresh));
    rooms.add(fresh);
    room = fresh;
  }
  return room.sit(player);
};

const all = (): Seat[] => [...rooms].flatMap(({ seats }) => seats.filter((seat) => seat !== undefined));
export const seatOf = (playerId: number): Seat | undefined => all().find(({ player }) => player.id === playerId);
export const byTicket = (ticket: string): Seat | undefined => all().find((seat) => seat.ticket === ticket);
