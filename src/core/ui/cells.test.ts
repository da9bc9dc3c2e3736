/*
 * Checks what item cells write, which picture they show, how they are kept for later use and where
 * their tip lies. Before each test the tables get four items and two texts, the framework starts
 * on a fresh stage and the kept cells are dropped. The tests then read the labels and children of
 * a cell after it was made, given new data or taken back.
 */
import { beforeEach, expect, test } from 'vitest';
import { freshStage, givePictures, press, release, stage, texts } from '../../../test/stage';
import { BagItemType } from '../../config/enums/items';
import { fill } from '../../config/table';
import { Group, type Picture } from '../../engine/display';
import { Director } from '../screens/Director';
import { AwardRow } from './AwardRow';
import { ItemUI } from './ItemUI';
import { ItemUtils } from './ItemUtils';

/**
 * `name` and `desc` are ids in the Language_Table below, which the tip turns into its two texts.
 */
const item = (id: number, bgcolor = 1, type = BagItemType.PROP_CARD as number) => ({
  id,
  bgcolor,
  type,
  name: 1,
  desc: 2,
});

beforeEach(async () => {
  fill({
    Item_Table: {
      40001: item(40001),
      40002: item(40002, 5),
      63001: item(63001),
      20001: item(20001, 3, BagItemType.BATTERY),
    },
    Language_Table: { 1: { id: 1, value: '锁定卡' }, 2: { id: 2, value: '锁定一条鱼' } },
  });
  Director.initFramework(freshStage());
  // Kept cells outlive a test; without this one could be handed out again with what an earlier
  // test left.
  ItemUtils.clearAll();
  await givePictures({ goodsicon_40001_png: [100, 50], goodsicon_40002_png: [50, 100] });
});

// What follows the id goes to the constructor as it is. Half a day is written as 720 minutes, and
// 90000 seconds, a day and an hour, as one day. A battery without days lasts for ever.
test.each<[number[], string[]]>([
  [[40001, 3], ['x3']],
  [[40001, 0], ['x0']],
  [[63001, 5], ['+5%']],
  [[20001, 1, 0.5], ['720分']],
  [[20001, 1, 3], ['3天']],
  [[20001, 1], ['永久']],
  [[20001, 1, 0, 0, 90_000], ['(1天)']],
])('a cell for %j reads %j', ([itemId, ...rest], expected) => {
  expect(texts(new ItemUI(itemId, ...rest))).toEqual(expected);
});

test.each([
  [500_000_000, 'x50000万', 'x5亿'],
  [123_450_000, 'x12345万', '12345万'],
])('a small cell says %i in as few letters as lose nothing', (count, large, small) => {
  const cell = new ItemUI(40001, count);
  // Read before setSize, which writes the label anew. 500000000 becomes the shorter 5亿, but
  // 123450000 would need a fraction of 亿 and stays 12345万; both lose their x.
  const before = texts(cell);
  cell.setSize(60);
  expect([before, texts(cell)]).toEqual([[large], [small]]);
});

test('the cells of a row write their amounts alike', () => {
  const row = new AwardRow(70);
  // One long amount takes the x from all cells of the row, even from the 3. When all are short, as
  // in the next two rows, each keeps it.
  row.show([123_450_000, 500_000_000, 3].map((count) => ({ itemId: 40001, count })));
  const narrow = texts(row);
  const wide = [
    [500, 3],
    [5_000_000_000_000, 13_000_000_000_000],
  ].map((counts) => {
    row.show(counts.map((count) => ({ itemId: 40001, count })));
    return texts(row);
  });
  expect([narrow, ...wide]).toEqual([
    ['12345万', '5亿', '3'],
    ['x500', 'x3'],
    ['x5万亿', 'x13万亿'],
  ]);
});

test('a cell shows the picture of the item it shows now, whatever comes late', async () => {
  const icon = (cell: ItemUI): Picture => cell.children[1] as Picture;
  const cell = new ItemUI(40001, 1);
  cell.setData(40002, 1);
  // Lets the icons that are under way arrive, the one of 40001 too, which must not replace the
  // newer one.
  await new Promise((done) => setImmediate(done));
  expect([icon(cell).width, icon(cell).height, icon(cell).x]).toEqual([50, 100, 37.5]);
  // The table has no such item: picture and texts of the one before must go.
  cell.setData(99999, 1);
  expect([icon(cell).width, texts(cell)]).toEqual([0, []]);
});

test('twenty idle cells are kept, and come back as new', () => {
  const row = new Group();
  const made = Array.from({ length: 21 }, () => row.addChild(ItemUtils.getItemUI(40002, 1, 0, 1)));
  // A changed size must not come back with a kept cell, so the scale is expected to be 1 again
  // below.
  for (const cell of made) cell.setSize(60);
  ItemUtils.destoryByParent(row);
  expect(made.filter(({ destroyed }) => destroyed)).toHaveLength(1);
  const again = ItemUtils.getItemUI(40001, 7);
  expect(made.includes(again)).toBe(true);
  expect([again.destroyed, again.scaleX, again.children.length, texts(again)]).toEqual([false, 1, 3, ['x7']]);
});

test('the tip lies beside the finger, within the stage, and goes with it', () => {
  const cell = stage.addChild(new ItemUI(40001, 1));
  cell.position.set(20, 20);
  press({ x: 60, y: 60 });
  const tips = Director.getTopLayer().children[0];
  // Near the left edge the tip lies right of the cell; near the right edge, below, it lies left of
  // it and ends at the cell's top. Both presses show the same tip object.
  expect([texts(tips), tips.x, tips.y > 20 + tips.height / 2]).toEqual([['锁定卡', '锁定一条鱼'], 175, true]);
  release({ x: 900, y: 400 });
  expect(tips.parent).toBeNull();
  cell.position.set(1200, 500);
  press({ x: 1210, y: 510 });
  expect([tips.x, tips.y + tips.height / 2]).toEqual([1105, 500]);
  release({ x: 1210, y: 510 });
});
