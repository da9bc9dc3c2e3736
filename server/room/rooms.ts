import { RequesetRoomState } from '../../src/config/enums/status';
import { isTooRich, T_RoomType_Table } from '../../src/config/rooms';
import { MANY_PRIVATE, MOST_PRIVATE } from '../limits';
import type { PlayerData } from '../player';
import { Room } from './Room';
import { rules } from './rules';
import { purseOf, type Seat } from './Seat';

const rooms = new Set<Room>();
/** Those that one player has for himself, and from which address he asked for it. */
const privateRooms = new Map<Room, string>();
let lastId = 0;

const ENERGY_VIP = 3;
const FOR_VIPS: ReadonlySet<number> = new Set([RequesetRoomState.EnergyRoom_Middle, RequesetRoomState.EnergyRoom_High]);
/** Rooms that play like the classic ones; matches and boss fights wait for their rules. */
const OPEN: ReadonlySet<number> = new Set([1, 2, 3, 4, 5, 6, 7, 8001, 1001, 3001, 3002, 3003, 5001, 5002, 5003]);
const isKnown = (roomType: number): boolean => OPEN.has(roomType) || rules.has(roomType);
export const isOpen = (roomType: number): boolean => isKnown(roomType) && rules.get(roomType)?.isOpen?.() !== false;

/** The first rooms are for those who still need them. */
export const hasTooMuch = (player: PlayerData, roomType: number): boolean => {
  const room = T_RoomType_Table.getVoByKey(roomType);
  return !!room && isTooRich(room, player[purseOf(roomType)], player.maxGunId);
};
/** Whether a kind of room is for this player, open or not: by his guns, his balance and his VIP level. */
export const isFor = (player: PlayerData, roomType: number): boolean => {
  const own = rules.get(roomType)?.mayEnter;
  if (own) return own(player);
  const room = isKnown(roomType) ? T_RoomType_Table.getVoByKey(roomType) : undefined;
  if (!room || hasTooMuch(player, roomType) || (FOR_VIPS.has(roomType) && player.vipLevel < ENERGY_VIP)) return false;
  return player.maxGunId >= room.gunInterval[0] && player[purseOf(roomType)] >= room.minCoins;
};
export const mayEnter = (player: PlayerData, roomType: number): boolean => isOpen(roomType) && isFor(player, roomType);

/** No address takes all of the machine for ponds where only one plays. */
const hasPrivateFor = (address: string): boolean =>
  privateRooms.size < MANY_PRIVATE ||
  [...privateRooms.values()].filter((home) => home === address).length < MOST_PRIVATE;

interface Wish {
  /** The table that he leaves. */
  not?: Room;
  /** He wants to play alone, and asks from this address. */
  aloneAt?: string;
}
/** Gives the player a seat where people sit already, or at a fresh table. */
export const reserve = (player: PlayerData, roomType: number, { not, aloneAt }: Wish = {}): Seat => {
  const old = seatOf(player.id);
  if (old?.room.type === roomType && old.room !== not) return old;
  old?.room.leave(old);
  const isAlone = aloneAt !== undefined && hasPrivateFor(aloneAt);
  const shared = [...rooms].find((room) => room.type === roomType && room !== not && room.hasRoom);
  const room = (isAlone ? undefined : shared) ?? new Room(++lastId, roomType, isAlone);
  rooms.add(room);
  if (isAlone) privateRooms.set(room, aloneAt);
  return room.sit(player)!;
};

const all = (): Seat[] => [...rooms].flatMap(({ people }) => people);
export const seatOf = (playerId: number): Seat | undefined => all().find(({ player }) => player.id === playerId);
export const seatsIn = (roomType: number): Seat[] => all().filter(({ room }) => room.type === roomType);
const TICKET = /\/r\/([\w-]+)\/ws$/;
/** The seat that a way into a room leads to, as long as it is kept. */
export const seatAt = (path: string): Seat | undefined => {
  const [, ticket] = TICKET.exec(path) ?? [];
  return ticket ? all().find((seat) => seat.ticket === ticket) : undefined;
};

/** Lets all rooms live on for so many milliseconds; those without people close. */
export const stepRooms = (ms: number): void => {
  for (const room of rooms) {
    if (room.people.length) {
      room.step(ms);
      continue;
    }
    rooms.delete(room);
    privateRooms.delete(room);
  }
};

const STEP = 100;
/** A machine that slept doesn't make up for all of it. */
const LONGEST = 2000;
/** Starts the clock of the rooms. */
export const runRooms = (): void => {
  let last = performance.now();
  setInterval(() => {
    const now = performance.now();
    stepRooms(Math.min(LONGEST, now - last));
    last = now;
  }, STEP).unref();
};
