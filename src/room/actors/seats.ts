import { Point, stage } from '../../engine/display';

/**
 * Seats 0 and 1 are below, 2 and 3 above. Who sits above sees the room upside down: the own gun is always below.
 * This finds the place where a seat shows, and back.
 */
export const getPosByFlip = (seat: number, flipped: boolean): number => (flipped ? 3 - seat : seat);

/** The lower place at which the own turret shows: 0 left, 1 right. */
export const getMyPosByFlip = (seat: number): number => (seat === 1 || seat === 2 ? 1 : 0);

/** The direction of a shot, in degrees, as it shows; and back. */
export const getAngleByFlip = (angle: number, flipped: boolean): number => (flipped ? angle + 180 : angle);

const SIDE = 400;
const SIDE_FLIPPED = 390;
const BELOW = 191;
const ABOVE = 165;

/** Where a seat's gun stands when there is none to ask. */
export const getGunPointByPos = (seat: number, flipped: boolean): Point | null => {
  if (!(seat >= 0 && seat <= 3)) return null;
  const place = getPosByFlip(seat, flipped);
  const right = flipped ? stage.width - SIDE_FLIPPED : stage.width - SIDE;
  return new Point(place % 2 ? right : SIDE, place < 2 ? stage.height - BELOW : ABOVE);
};
