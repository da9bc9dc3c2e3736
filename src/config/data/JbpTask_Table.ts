/*
 * Crosses two rounds, five steps and five tasks into fifty rows, ordered by round, then step, then
 * task. Both rounds get the same goals.
 */
import type { T_JbpTask } from '../activities';
import { numbered } from './rewards';

const BONUS = 60082;

/** Five tasks with five steps each, and the percent that they add. */
const tasks: [type: number, typeIds: number[], targets: number[], percent: number][] = [
  [21, [0, 10, 10, 100, 1000], [2000, 4000, 6000, 8000, 10_000], 300],
  [5, Array(5).fill(40014), [15, 30, 45, 80, 100], 200],
  [11, Array(5).fill(0), [10, 20, 30, 45, 60], 300],
  [1, Array(5).fill(0), [30, 60, 90, 150, 200], 200],
  [22, Array(5).fill(0), [6, 18, 28, 68, 98], 500],
];

/**
 * Steps count from 1 and the lists from 0, so both lists need five entries: step 3 of the first
 * task has typeId 10 and target 6000.
 */
export const JbpTask_Table: T_JbpTask[] = numbered(
  [1, 2].flatMap((lun) =>
    [1, 2, 3, 4, 5].flatMap((times) =>
      tasks.map(([type, typeIds, targets, percent]) => ({
        lun,
        times,
        type,
        typeId: typeIds[times - 1],
        target: targets[times - 1],
        desc: '',
        award: [BONUS, percent] satisfies [number, number],
      })),
    ),
  ),
);
