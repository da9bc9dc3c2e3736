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

// ── How rewards stand ────────────────────────────────────────────────────────

/** Not earned yet, waiting, or taken, as most screens are told it. */
export const [OPEN, DUE, TAKEN] = [0, 1, 2];
export const standing = (taken: readonly number[], id: number, isEarned: boolean): number => {
  if (taken.includes(id)) return TAKEN;
  return isEarned ? DUE : OPEN;
};

type Goal = Pick<TaskRow, 'id' | 'target'>;
export const standingOf = ({ done, taken }: TaskCounts, { id, target }: Goal): number =>
  standing(taken, id, (done[id] ?? 0) >= target);
/** The first whose reward waits. */
export const dueOf = <T extends Goal>(counts: TaskCounts, rows: readonly T[]): T | undefined =>
  rows.find((row) => standingOf(counts, row) === DUE);
/** Marks a reward as taken; false when there is none to take, or no more. */
export const takeReward = (counts: TaskCounts, row: Goal): boolean => {
  if (standingOf(counts, row) !== DUE) return false;
  counts.taken.push(row.id);
  return true;
};

/** What some screens are told of a task: its count, or -1 once its reward is taken. */
export const countOf = ({ done, taken }: TaskCounts, id: number): number => (taken.includes(id) ? -1 : (done[id] ?? 0));
/** What others are told of it. */
export const taskInfoOf = (counts: TaskCounts, row: Goal) => ({
  taskId: row.id,
  taskStatus: standingOf(counts, row),
  curParameterValue: counts.done[row.id] ?? 0,
});
