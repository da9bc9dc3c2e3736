import { type Container, stage } from '../../../engine/display';
import type { SeatPlace } from '../ShowRoom';

/** How much of its seat's column a show takes: a mere amount, and one with a picture. */
export const LOW = 130;
export const HIGH = 230;
const FIRST = 180;
const EDGE = 60;
/** From a full column to the next one, towards the middle of the pond and beyond. */
const ASIDE = 250;
const WIDE = 220;

/** What a show takes of the stage, around its middle. */
interface Spot {
  x: number;
  top: number;
  bottom: number;
}
const taken = new Map<Container, Spot>();

const spotAt = ({ y }: SeatPlace, x: number, from: number, size: number): Spot => {
  const [near, far] = [y(FIRST + from), y(FIRST + from + size)];
  return { x, top: Math.min(near, far), bottom: Math.max(near, far) };
};
const meet = (a: Spot, b: Spot): boolean => Math.abs(a.x - b.x) < WIDE && a.top < b.bottom && b.top < a.bottom;

/** Above what shows in the seat's column, or beside it, whoever's it is; where all is full, it begins anew. */
const freeSpot = (place: SeatPlace, size: number): readonly [spot: Spot, from: number] => {
  const { x, isLeft, down } = place;
  for (let aside = 0; aside < stage.width / 2; aside += ASIDE) {
    let from = 0;
    while (FIRST + from + size <= stage.height - EDGE) {
      const spot = spotAt(place, isLeft ? x + aside : x - aside, from, size);
      const other = [...taken.values()].find((one) => meet(one, spot));
      if (!other) return [spot, from];
      from = (down ? stage.height - other.top : other.bottom) - FIRST;
    }
  }
  return [spotAt(place, x, 0, size), 0];
};
/** Puts a show at its seat, so far from the edge, where it covers none of the others. */
export const standAt = (show: Container, place: SeatPlace, size: number, below: number, above = below): void => {
  for (const other of [...taken.keys()]) if (other === show || !other.parent) taken.delete(other);
  const [spot, from] = freeSpot(place, size);
  taken.set(show, spot);
  show.position.set(spot.x, place.y(below + from, above + from));
};
export const clearSpots = (): void => taken.clear();
