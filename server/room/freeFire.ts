import { dailyOf, type PlayerData } from '../player';

/** Seconds of automatic fire that everybody has for free each day. */
const DAILY = 600;
/** Seconds that a shot takes. */
const SHOT = 0.2;

export const freeFireLeft = (player: PlayerData): number =>
  Math.max(0, DAILY - Math.floor(dailyOf(player).autoFire ?? 0));
export const useFreeFire = (player: PlayerData): void => {
  const daily = dailyOf(player);
  daily.autoFire = (daily.autoFire ?? 0) + SHOT;
};
