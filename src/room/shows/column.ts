import { type Container, stage } from '../../engine/display';
import type { SeatPlace } from './ShowRoom';

/** How much of its seat's column a show takes: a mere amount, and one with a picture. */
export const LOW = 130;
export const HIGH = 230;
const FIRST = 180;
const EDGE = 60;
/** From a full column to the next one, towards the middle of the pond. */
const ASIDE = 250;

interface Spot {
  aside: number;
  from: number;
  to: number;
}
const seats = new Map<number, Map<Container, Spot>>();

/** Above what still shows there, in the column of the seat or beside it; where all is full, it begins anew. */
const freeSpot = (taken: readonly Spot[], size: number): Spot => {
  for (const aside of [0, ASIDE]) {
    let from = 0;
    for (const spot of taken) if (spot.aside === aside && spot.from < from + size) from = Math.max(from, spot.to);
    if (FIRST + from + size <= stage.height - EDGE) return { aside, from, to: from + size };
  }
  return { aside: 0, from: 0, to: size };
};
/** Puts a show at its seat, so far from the edge, where it covers none of the others. */
export const standAt = (
  show: Container,
  { seat, x, isLeft, y }: SeatPlace,
  size: number,
  below: number,
  above = below,
): void => {
  const spots = seats.get(seat) ?? new Map<Container, Spot>();
  seats.set(seat, spots);
  for (const other of [...spots.keys()]) if (other === show || !other.parent) spots.delete(other);
  const spot = freeSpot(
    [...spots.values()].sort((a, b) => a.from - b.from),
    size,
  );
  spots.set(show, spot);
  show.position.set(isLeft ? x + spot.aside : x - spot.aside, y(below + spot.from, above + spot.from));
};
export const clearSpots = (): void => seats.clear();
