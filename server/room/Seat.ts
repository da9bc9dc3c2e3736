/** A player's place in a room. */
export interface Seat {
  position: number;
}
