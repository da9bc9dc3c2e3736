/*
 * Keeps each player's used seconds of free fire in his daily record and tells what remains of the
 * allowance.
 */
import { FREE_FIRE } from '../../src/config/welfare';
import { dailyOf, type PlayerData } from '../player';

/** Seconds that a shot takes. */
const SHOT = 0.2;

/**
 * Only full seconds count: four shots make 0.8 and take nothing off, the fifth takes one.
 */
export const freeFireLeft = (player: PlayerData): number =>
  Math.max(0, FREE_FIRE - Math.floor(dailyOf(player).autoFire ?? 0));
export const useFreeFire = (player: PlayerData): void => {
  const daily = dailyOf(player);
  daily.autoFire = (daily.autoFire ?? 0) + SHOT;
};
