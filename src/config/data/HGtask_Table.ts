import type { T_HGtask } from '../activities';
import { numbered } from './rewards';

/** What the fifteen tasks of every tab are worth. */
const EXPERIENCE = [20, 20, 20, 30, 40, 50, 50, 80, 80, 80, 80, 100, 100, 100, 150];

type Goal = [type: number, typeId: number, target: number];
const goals = (type: number, typeId: number, ...targets: number[]): Goal[] =>
  targets.map((target) => [type, typeId, target]);

const tabs: Goal[][] = [
  // Shots count with a gun from ten million on, bosses from a hundred million on.
  goals(21, 10, 100, 300, 500, 1000, 1500, 2000, 3000, 4000, 5000, 6000, 7000, 8000, 9000, 10_000, 15_000),
  goals(24, 1e8, 1, 3, 5, 8, 12, 16, 20, 30, 40, 50, 60, 70, 80, 90, 100),
  [
    ...goals(5, 40002, 10, 20),
    ...goals(5, 40004, 10, 20, 50, 100, 200),
    ...goals(5, 40005, 10, 20, 50, 100, 200),
    ...goals(5, 40011, 30, 50, 100),
  ],
  goals(
    13,
    0,
    3e10,
    1.5e11,
    3e11,
    1.5e12,
    3e12,
    4.5e12,
    6e12,
    9e12,
    1.2e13,
    1.5e13,
    1.8e13,
    2.1e13,
    2.4e13,
    2.7e13,
    3e13,
  ),
];

export const HGtask_Table: T_HGtask[] = numbered(
  tabs.flatMap((tab, place) =>
    tab.map(([type, typeId, target], row) => ({ tab: place + 1, type, typeId, target, giveExp: EXPERIENCE[row] })),
  ),
);
