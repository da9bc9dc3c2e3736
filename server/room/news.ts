import type { Swimmer } from './Pond';
import type { Seat } from './Seat';

/** What features want to know of play in the rooms; only what people do is told. */
export interface Watcher {
  fired?(seat: Seat): void;
  caught?(seat: Seat, fish: Swimmer, coins: number): void;
  used?(seat: Seat, itemId: number): void;
  raisedGun?(seat: Seat): void;
}
const watchers: Watcher[] = [];
export const watch = (watcher: Watcher): void => {
  watchers.push(watcher);
};

type Events = Required<Watcher>;
/** Tells everybody who watches. */
export const report = <E extends keyof Events>(
  event: E,
  seat: Seat,
  ...rest: Parameters<Events[E]> extends [Seat, ...infer R] ? R : never
): void => {
  if (seat.isBot) return;
  for (const watcher of watchers)
    (watcher[event] as ((seat: Seat, ...rest: unknown[]) => void) | undefined)?.(seat, ...rest);
};
