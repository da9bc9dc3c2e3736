import { expect, test } from 'vitest';
import { Btpstask_Table } from '../../config/data/Btpstask_Table';
import { GiftActiveTask_Table } from '../../config/data/GiftActiveTask_Table';
import { YearTask_Table } from '../../config/data/YearTask_Table';
import { reconvertCount } from '../../core/config/amounts';
import { unitOf } from './TaskList';

test('a task that names an amount of coins or energy counts in the same unit', () => {
  const tasks = [
    ...GiftActiveTask_Table.map(({ desc, condition, target }) => ({ desc, target, unit: unitOf(condition.type) })),
    ...Btpstask_Table.map(({ desc, type, target }) => ({ desc, target, unit: unitOf(type) })),
    ...YearTask_Table.map(({ desc1, target, unit }) => ({ desc: desc1, target, unit })),
  ].filter(({ unit }) => unit);
  expect(tasks.length).toBeGreaterThan(6);
  for (const { desc, target, unit } of tasks) expect(desc).toContain(reconvertCount(unit, target));
});
