import { game } from './game';
import type { PlayerData } from './player';

/** A red dot: the number of its feature, and the part of it where something waits. */
export type Dot = [feature: number, part: number];
export type Due = (player: PlayerData) => readonly Dot[];

/** The dots of a feature, from what waits in each of its parts. */
export const dotsOf = (feature: number, parts: Readonly<Record<number, boolean>>): Dot[] =>
  Object.entries(parts).flatMap(([part, isDue]): Dot[] => (isDue ? [[feature, Number(part)]] : []));

const told = new WeakMap<PlayerData, Set<string>>();
/** Tells a player of what waits for him since he last heard of it; with `anew` of everything. */
export const tellDue = (player: PlayerData, anew = false): void => {
  const dots = game.dues.flatMap((due) => due(player));
  const known = anew ? undefined : told.get(player);
  told.set(player, new Set(dots.map(String)));
  const redPoint = dots
    .filter((dot) => !known?.has(String(dot)))
    .map(([id, state]) => ({ id, state, subids: [state] }));
  if (!redPoint.length) return;
  game.tell(player, 'RedPointPush', { redPoint });
};
