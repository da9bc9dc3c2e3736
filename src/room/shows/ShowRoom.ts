import type { Roomer } from '../../core/model/Roomer';
import { type Container, type PointData, stage } from '../../engine/display';

/** What shows need of the room's HUD. Seats are those of the table; `flipped` says whether they are seen upside down. */
export interface ShowHud extends Container {
  getGunPointByPos(seat: number, flipped: boolean): PointData;
  getSuperEffectPointByPos(seat: number, flipped: boolean): PointData;
  getUserRoomStateByPos(seat: number, flipped: boolean): PointData;
  getUserRoomHuoBiByPos(seat: number, flipped: boolean): Container;
}
/** The room, as far as shows know it. */
export interface ShowRoom extends Container {
  getRoomId(): number;
  getIsFlip(): boolean;
  getRoomUI(): ShowHud;
  getBgLayer(): Container;
  /** The pond itself; it lies upside down for who sits above. */
  getObjectLayer(): Container;
  getBulletLayer(): Container;
  getActLayer(): Container;
  getTipsLayer(): Container;
  getEffectLayer(): Container;
}

/** Where things stand that belong to a seat: above its gun, or below it at the upper seats. */
export interface SeatPlace {
  seat: number;
  x: number;
  /** The seat is below. */
  down: boolean;
  isLeft: boolean;
  /** So far from the seat's own edge of the stage. */
  y(below: number, above?: number): number;
}
export const isBelow = (y: number): boolean => y > stage.height / 2;
const placeAt = (seat: number, { x, y }: PointData): SeatPlace => {
  const down = isBelow(y);
  return {
    seat,
    x,
    down,
    isLeft: x < stage.width / 2,
    y: (below, above = below) => (down ? stage.height - below : above),
  };
};
export const placeOf = (room: ShowRoom, roomer: Roomer): SeatPlace => {
  const seat = roomer.getRoomPos();
  return placeAt(seat, room.getRoomUI().getGunPointByPos(seat, room.getIsFlip()));
};
export const superPlaceOf = (room: ShowRoom, roomer: Roomer): SeatPlace => {
  const seat = roomer.getRoomPos();
  return placeAt(seat, room.getRoomUI().getSuperEffectPointByPos(seat, room.getIsFlip()));
};
