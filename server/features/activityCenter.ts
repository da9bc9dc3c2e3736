import type { Handlers } from '../connection';
import { type EventRow, runOf } from '../events';
import { dayTotal } from './dayTotal';
import { discounts } from './discounts';
import { dragonDraw } from './dragonDraw';
import { gunFund } from './gunFund';
import { holiday } from './holiday';
import { reels } from './reels';
import { sevenDays } from './sevenDays';
import { summons } from './summons';

/** Ways into good rooms: a week in two. */
const shortcuts: EventRow<never> = { name: 'shortcuts', days: 7, every: 14 };

/** What the activity center shows, by the numbers of its panels. */
const PANELS: readonly (readonly [id: number, row: EventRow<never>])[] = [
  [1, dragonDraw],
  [9, discounts],
  [10, summons],
  [12, reels],
  [14, dayTotal],
  [16, gunFund],
  [17, holiday],
  [18, holiday],
  ...sevenDays.map((row, kind) => [19 + kind, row] as const),
  [22, shortcuts],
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
