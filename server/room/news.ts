import type { Luck } from './odds';
import type { Swimmer } from './Pond';
import type { Seat } from './Seat';

/** What features want to know of play in the rooms; only what people do is told. */
export interface Watcher {
  /** His screen shows the room. */
  arrived?(seat: Seat): void;
  /** A shot has met something and is paid for; `gun` is what a plain one of its gun costs. */
  fired?(seat: Seat, gun: number): void;
  /** What a shot or strike cost. */
  paid?(seat: Seat, coins: number): void;
  /** With a shot of this price; `luck` has multiplied the coins. Games in rounds tell it at their end. */
  caught?(seat: Seat, fish: Swimmer, coins: number, price: number, luck?: Luck): void;
  /** It leaves the pond: the same at once, where a game in rounds begins with what that is worth. */
  taken?(seat: Seat, fish: Swimmer, coins: number, price: number): void;
  /** Something great swims in. */
  bossCame?(seat: Seat): void;
  used?(seat: Seat, itemId: number, count: number): void;
  raisedGun?(seat: Seat): void;
  /** What he has thrown lands before he stands up: it may win a game or a beam. */
  lands?(seat: Seat): void;
  /** He is about to stand up: all that he still plays for ends. */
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
export const reportCatch = (seat: Seat, fish: Swimmer, coins: number, price: number, luck?: Luck): void =>
  report(seat, (watcher) => {
    watcher.taken?.(seat, fish, coins, price);
    watcher.caught?.(seat, fish, coins, price, luck);
  });
