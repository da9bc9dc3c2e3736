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

/** A local day as the records name it. */
export const dateOf = (ms = now()): string => new Date(ms).toLocaleDateString('sv');
/** Counts the local days from a Monday on. */
export const dayNumber = (ms = now()): number => {
  const date = new Date(ms);
  return Math.round(Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / DAY) - 4;
};
/** The seconds at which such a day begins. */
export const startOf = (day: number): number => new Date(1970, 0, 5 + day).getTime() / 1000;
