import { dateOf, dayNumber } from './clock';
import { game } from './game';
import { dailyOf, type PlayerData } from './player';

/** Numbers of the pop-ups that a feature could open for a player now: it exports them as `popUps`. */
export type PopUps = (player: PlayerData) => readonly number[];

/** One offer a day, another each day, and first what has no button; on his first day a player is left to look around. */
export const offerOfDay = (player: PlayerData): number[] => {
  const daily = dailyOf(player);
  if (daily.offered || dateOf(player.registered * 1000) === dateOf()) return [];
  const from = (all: readonly PopUps[]): number[] => all.flatMap((popUps) => popUps(player));
  const first = from(game.firstPopUps);
  const all = first.length ? first : from(game.popUps);
  if (!all.length) return [];
  daily.offered = 1;
  game.saveSoon(player);
  return [all[dayNumber() % all.length]];
};
