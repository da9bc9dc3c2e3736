/*
 * Checks the event rows for clashing numbers, names, red-dot types and places on the button bars.
 */
import { expect, test } from 'vitest';
import { eventNames, type ListedEvent, OTHER_DOTS, rowOf } from './eventList';

const rows = eventNames.map(rowOf);
/**
 * Lists the later repeats; empty fields are skipped, since rows may leave them out.
 */
const twice = (list: readonly unknown[]): unknown[] => list.filter((one, i) => one && list.indexOf(one) < i);
const all = (field: keyof ListedEvent): unknown[] => rows.map((row) => row[field]);

test('no two events share a number or a name', () => {
  for (const field of ['key', 'state', 'time', 'dot', 'button'] as const) expect(twice(all(field)), field).toEqual([]);
  // Rows with a `part` may share a type: `privilege` and `season` both have 34.
  const whole = rows.filter(({ part }) => !part).map(({ red }) => red);
  expect(twice([...whole, ...Object.values(OTHER_DOTS)])).toEqual([]);
  const places = rows.flatMap(({ on = {} }) => Object.entries(on).map(([bar, [order]]) => `${bar} ${order}`));
  expect(twice(places)).toEqual([]);
});
