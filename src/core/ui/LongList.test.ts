/*
 * Checks that a long list makes cells for what is in sight alone, reuses them after a jump, and
 * scrolls back when its records become fewer. The list runs against a real scroller on a fresh
 * stage.
 */
import { beforeEach, expect, test } from 'vitest';
import { freshStage, stage } from '../../../test/stage';
import { Group } from '../../engine/display';
import { Scroller } from '../../engine/scroller';
import { LongList } from './LongList';

class Cell extends Group {
  text = '';
  setData(record: string): void {
    this.text = record;
  }
}

beforeEach(() => freshStage());

test('a list of two hundred holds only what shows, wherever it stands', () => {
  const holder = new Group();
  const content = new Group();
  content.addChild(holder);
  const scroller = stage.addChild(Object.assign(new Scroller(content), { width: 300, height: 300 }));
  let made = 0;
  const list = new LongList(scroller, holder, { step: 100, columns: 3, across: 90 }, () => {
    made++;
    return new Cell();
  });
  // Reused cells keep no reading order among the children, so they are sorted by line, then by
  // column.
  const inSight = (): string[] =>
    [...(holder.children as Cell[])].sort((a, b) => a.y - b.y || a.x - b.x).map(({ text }) => text);
  list.show(Array.from({ length: 200 }, (_, i) => `${i}`));
  expect(inSight().slice(0, 4)).toEqual(['0', '1', '2', '3']);
  scroller.scrollV = 3050;
  expect([inSight()[0], inSight().length, made]).toEqual(['90', 12, 12]);
  // Shorter than where it stood: it shows its end.
  list.show(['a', 'b', 'c', 'd']);
  expect([inSight(), scroller.scrollV]).toEqual([['a', 'b', 'c', 'd'], 0]);
});
