/*
 * Checks that `TaskList` aligns how amounts are written across all its rows, and does so anew at
 * each `show`.
 */
import { expect, test } from 'vitest';
import { texts } from '../../../test/stage';
import { BagItemType } from '../../config/enums/items';
import { fill } from '../../config/table';
import { AwardRow } from '../../core/ui/AwardRow';
import { Group } from '../../engine/display';
import { TaskList } from './TaskList';

class Row extends Group {
  readonly awardRow = this.addChild(new AwardRow(70));
  setData({ count }: { count: number }): void {
    this.awardRow.show([{ itemId: 40001, count }]);
  }
}

test('all rows of a list leave out the sign that one of them has no room for', () => {
  fill({ Item_Table: { 40001: { id: 40001, bgcolor: 1, type: BagItemType.PROP_CARD } } });
  const list = new TaskList<{ id: number; count: number }>(100, () => new Row());
  // The ids are the indexes, and without goals every task is open, so the rows keep the order of
  // the counts.
  const written = (...counts: number[]): string[] => {
    list.show(
      counts.map((count, id) => ({ id, count })),
      [],
    );
    return texts(list);
  };
  // The long amount takes the sign from the 5 as well; the same list then shows 5 and 20, and both
  // have it again.
  expect([written(5, 123_450_000), written(5, 20)]).toEqual([
    ['5', '12345万'],
    ['x5', 'x20'],
  ]);
});
