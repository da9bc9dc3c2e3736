import { dateOf, dayNumber } from './clock';
import { game } from './game';
import { dailyOf, type PlayerData } from './player';

/** Numbers of the pop-ups that a feature could open for a player now: it exports them as `popUps`. */
export type PopUps = (player: PlayerData) => readonly number[];

/**
 * What is due to a player, and one offer a day, another each day. What has no button opens before all else; on his first day
 * he is left to look around.
 */
export const withOffer = (player: PlayerData, due: readonly number[]): number[] => {
  const daily = dailyOf(player);
  if (daily.offered || dateOf(player.registered * 1000) === dateOf()) return [...due];
  const from = (all: readonly PopUps[]): number[] => all.flatMap((popUps) => popUps(player));
  const first = from(game.firstPopUps);
  const all = first.length ? first : from(game.popUps);
  if (!all.length) return [...due];
  daily.offered = 1;
  game.saveSoon(player);
  const offer = all[dayNumber() % all.length];
  return first.length ? [offer, ...due] : [...due, offer];
};
