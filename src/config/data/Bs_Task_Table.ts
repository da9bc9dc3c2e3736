/*
 * Crosses every hunt with ten catch targets, so a hunt's tasks stand together in rising order.
 */
import type { T_Bs_Task } from '../activities';
import { CRYSTAL, hunts } from './hunts';
import { numbered } from './rewards';

/**
 * The first five pay 1 crystal and the others 2, 15 for a whole hunt.
 */
const TARGETS = [1, 3, 5, 7, 10, 15, 20, 30, 40, 50];

export const Bs_Task_Table: T_Bs_Task[] = numbered(
  hunts.flatMap(({ season, boss, name, verb = '捕获' }) =>
    TARGETS.map((target, step) => ({
      type: 3,
      typeId: boss,
      target,
      award: [CRYSTAL, step < 5 ? 1 : 2] satisfies [number, number],
      desc: `${verb}${name}${target}次`,
      season,
    })),
  ),
);
