import { game } from './game';

export const DAY = 86_400_000;
export const DAY_SECONDS = DAY / 1000;

/** How far an order has moved the game's time on; it stays so after a restart. */
const shift = (): { ms: number } => game.shared('clock', () => ({ ms: 0 }));
/** The game's own time, for all that renews, runs or ends. */
export const now = (): number => Date.now() + shift().ms;
export const nowSeconds = (): number => Math.floor(now() / 1000);
export const skip = (ms: number): void => {
  shift().ms += ms;
  game.keepShared('clock');
};

/** Every shot asks for the day many times, and it is dear to tell: wherever on earth, it changes at a full quarter only. */
const QUARTER = 15 * 60_000;
const byQuarter = <T>(dayOf: (date: Date) => T) => {
  let last: { quarter: number; day: T } | undefined;
  return (ms = now()): T => {
    const quarter = Math.floor(ms / QUARTER);
    if (last?.quarter !== quarter) last = { quarter, day: dayOf(new Date(ms)) };
    return last.day;
  };
};
/** A local day as the records name it. */
export const dateOf = byQuarter((date) => date.toLocaleDateString('sv'));
/** Counts the local days from a Monday on. */
export const dayNumber = byQuarter(
  (date) => Math.round(Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / DAY) - 4,
);
/** The seconds at which such a day begins. */
export const startOf = (day: number): number => new Date(1970, 0, 5 + day).getTime() / 1000;
