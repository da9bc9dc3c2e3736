import { game } from './game';
import { Deed, hearNews, isFor } from './news';
import type { PlayerData } from './player';

/** What records of tasks have in common. */
export interface TaskRow {
  id: number;
  type: number;
  typeId?: number;
  target: number;
}
/** How far a player has come with the tasks of a list, and whose rewards he has taken. */
export interface TaskCounts {
  done: Record<number, number>;
  taken: number[];
}
export const noCounts = (): TaskCounts => ({ done: {}, taken: [] });

/**
 * Counts a list of tasks, as deeds happen. `countsOf` tells where a player's progress stands, or nothing while he has no
 * such tasks; `reached` runs when one of them is done.
 */
export const countTasks = (
  rows: (player: PlayerData) => readonly TaskRow[],
  countsOf: (player: PlayerData) => TaskCounts | undefined,
  reached?: (player: PlayerData, row: TaskRow) => void,
): void =>
  hearNews((player, deed, object, amount) => {
    const fitting = rows(player).filter(({ type, typeId = 0 }) => isFor(type, typeId, deed, object));
    const counts = fitting.length ? countsOf(player) : undefined;
    if (!counts) return;
    for (const row of fitting) {
      const before = counts.done[row.id] ?? 0;
      if (before >= row.target) continue;
      const after = deed === Deed.REACH_GUN ? Math.max(before, amount) : before + amount;
      counts.done[row.id] = Math.min(row.target, after);
      game.saveSoon(player);
      if (after >= row.target) reached?.(player, row);
    }
  });

type Goal = Pick<TaskRow, 'id' | 'target'>;
export const isDone = ({ done }: TaskCounts, { id, target }: Goal): boolean => (done[id] ?? 0) >= target;
/** The first whose reward waits. */
export const dueOf = <T extends Goal>(counts: TaskCounts, rows: readonly T[]): T | undefined =>
  rows.find((row) => isDone(counts, row) && !counts.taken.includes(row.id));
/** Marks a reward as taken; false when there is none to take, or no more. */
export const takeReward = (counts: TaskCounts, row: Goal): boolean => {
  if (!isDone(counts, row) || counts.taken.includes(row.id)) return false;
  counts.taken.push(row.id);
  return true;
};
