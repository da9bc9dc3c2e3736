import type { Handlers } from '../connection';
import { type EventRow, runOf } from '../events';
import { dayTotal } from './dayTotal';
import { discounts } from './discounts';
import { dragonDraw } from './dragonDraw';
import { gunFund } from './gunFund';
import { holiday } from './holiday';
import { sevenDays } from './sevenDays';
import { summons } from './summons';

/** What the activity center shows, by the numbers of its panels. */
const PANELS: readonly (readonly [id: number, row: EventRow<never>])[] = [
  [1, dragonDraw],
  [9, discounts],
  [10, summons],
  [14, dayTotal],
  [16, gunFund],
  [17, holiday],
  [18, holiday],
  ...sevenDays.map((row, kind) => [19 + kind, row] as const),
];
const SECOND = 1000;

export const handlers: Handlers = {
  ActivityCenter(session) {
    const info = PANELS.flatMap(([id, row]) => {
      const run = runOf(row as EventRow);
      return run ? { id, st: run.start * SECOND, et: run.end * SECOND } : [];
    });
    session.send('ActivityCenter', { info });
  },
};
