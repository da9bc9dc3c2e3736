import { OTHER_DOTS } from '../src/config/eventList';
import { game } from './game';
import type { PlayerData } from './player';

/** A red dot: the number of its feature, and the part of it where something waits. */
export type Dot = [feature: number, part: number];
export type Due = (player: PlayerData) => readonly Dot[];

/** The dots of a feature, from what waits in each of its parts. */
export const dotsOf = (feature: number, parts: Readonly<Record<number, boolean>>): Dot[] =>
  Object.entries(parts).flatMap(([part, isDue]): Dot[] => (isDue ? [[feature, Number(part)]] : []));

const isAchievement = ([id]: Dot): boolean => id === OTHER_DOTS.achievements;
/** Achievements are told together: what isn't among them waits no longer. */
const rowsOf = (dots: readonly Dot[]) => [
  ...dots.filter((dot) => !isAchievement(dot)).map(([id, state]) => ({ id, state, subids: [] })),
  { id: OTHER_DOTS.achievements, state: 0, subids: dots.filter(isAchievement).map(([, part]) => part) },
];

const told = new WeakMap<PlayerData, Set<string>>();
/** Tells a player of what waits for him since he last heard of it; with `anew` of everything. */
export const tellDue = (player: PlayerData, anew = false): void => {
  const rows = rowsOf(game.dues.flatMap((due) => due(player)));
  const known = anew ? undefined : told.get(player);
  told.set(player, new Set(rows.map((row) => JSON.stringify(row))));
  const redPoint = rows.filter((row) => !known?.has(JSON.stringify(row)));
  if (!redPoint.length) return;
  game.tell(player, 'RedPointPush', { redPoint });
};
