import type { Swimmer } from './Pond';
import type { Seat } from './Seat';

/** What features want to know of play in the rooms; only what people do is told. */
export interface Watcher {
  /** His screen shows the room. */
  arrived?(seat: Seat): void;
  fired?(seat: Seat): void;
  /** What a shot or strike cost. */
  paid?(seat: Seat, coins: number): void;
  caught?(seat: Seat, fish: Swimmer, coins: number): void;
  used?(seat: Seat, itemId: number, count: number): void;
  raisedGun?(seat: Seat): void;
  /** He is about to stand up. */
  left?(seat: Seat): void;
}
const watchers: Watcher[] = [];
export const watch = (watcher: Watcher): void => {
  watchers.push(watcher);
};

/** Tells everybody who watches. */
export const report = (seat: Seat, tell: (watcher: Watcher) => void): void => {
  if (!seat.isBot) for (const watcher of watchers) tell(watcher);
};
