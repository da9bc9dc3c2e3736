/*
 * Checks line breaking with a made-up measure, so that each expected break can be counted by hand,
 * and then the sizes of real labels. The last tests cover numbers in drawn letters, first with
 * their font missing, then with a tiny one loaded through a replaced resource list.
 */
import { Texture, TextureSource } from 'pixi.js';
import { expect, test } from 'vitest';
import { givePictures } from '../../../test/stage';
import { Group } from '../display';
import { loadGroup, useResourceList } from '../resources';
import { BitmapLabel, Label } from '../text';
import { type Face, layOut } from './layout';

const face: Face = { size: 10, color: 0, bold: false, outlineWidth: 0 };
/** Chinese is as wide as high, everything else half of it. */
const measure = (text: string): number => [...text].reduce((sum, letter) => sum + (letter > '⺀' ? 10 : 5), 0);
const linesOf = (text: string, room: number): string[] =>
  layOut([{ text, face }], room, 0, measure).lines.map(({ pieces }) => pieces.map((piece) => piece.text).join(''));

// In the fourth case four letters fill the 40 pixels. The comma may not begin a line, so 王 goes
// down with it.
test.each<[string, number, string[]]>([
  ['深海捕鱼开始了', 40, ['深海捕鱼', '开始了']],
  ['获得 100 万金币', 45, ['获得 100 ', '万金币']],
  ['hello big world', 45, ['hello big', 'world']],
  ['捕鱼大王，来了', 40, ['捕鱼大', '王，来了']],
  ['请点【装备】', 30, ['请点', '【装', '备】']],
  ['去“装备”', 15, ['去', '“装', '备”']],
  ['abcdefghijkl', 25, ['abcde', 'fghij', 'kl']],
  ['一\n\n二\r\n三', 100, ['一', '', '二', '三']],
  ['字', 3, ['字']],
  ['宽字', 3, ['宽', '字']],
  ['👍👍👍', 20, ['👍👍', '👍']],
  ['', 50, ['']],
])('%j in %d pixels', (text, room, lines) => {
  expect(linesOf(text, room)).toEqual(lines);
});

test('a line is as high as its largest letters', () => {
  const large = { ...face, size: 30 };
  const runs = [
    { text: '小', face },
    { text: '大', face: large },
    { text: '\n小', face },
  ];
  const { lines, height } = layOut(runs, 100, 4, measure);
  // The first line takes 30 from its larger run, then come 4 of spacing and 10 for the second: 44.
  expect([lines.map(({ size }) => size), height]).toEqual([[30, 10], 44]);
});

test('a label is as large as its text, unless it is told', () => {
  const label = new Label({ text: '深海', size: 20 });
  expect([Math.round(label.width), label.height]).toEqual([40, 20]);
  label.text = '深海捕鱼';
  expect(Math.round(label.width)).toBe(80);
  label.width = 45;
  // Two letters of 20 fit into 45, a third would need 60. Two lines of 20 with the default spacing
  // of 20 / 4 make a height of 45 too.
  expect([label.width, label.lineCount, label.height]).toEqual([45, 2, 45]);
  label.wrap = false;
  expect(label.lineCount).toBe(1);
  label.width = Number.NaN;
  expect(Math.round(label.width)).toBe(80);
});

test('what looks like markup is text', () => {
  const name = '<b>{0}&lt;[color=red]</b>';
  const label = new Label();
  label.runs = [{ text: '恭喜' }, { text: name, color: 0xff0000 }];
  expect(label.text).toBe(`恭喜${name}`);
  // Markup that was swallowed would leave far less than this width.
  expect(label.width).toBeGreaterThan(200);
});

test('numbers show before their letters are drawn', async () => {
  await givePictures({});
  const label = new BitmapLabel('font_nobody_drew_fnt', 1234);
  expect([label.text, label.width > 40, label.height > 20]).toEqual(['1234', true, true]);
  const grouped = new BitmapLabel('font_nobody_drew_fnt', '1，234');
  // A comma left in its wide form would add about 30 at the plain label's size.
  expect(grouped.width - label.width).toBeLessThan(12);
});

test('a light over a number costs it none of its letters', async () => {
  // A glyph holds its left, top, width and height in the picture, its shift in x and y, and its
  // advance.
  const font = { line: 10, base: 8, glyphs: { 1: [0, 0, 5, 8, 0, 0, 5], 2: [5, 0, 5, 8, 0, 0, 5] } };
  useResourceList(
    {
      resources: { f_fnt: { type: 'json', url: 'f' }, f_png: { type: 'image', url: 'p', size: [10, 8] } },
      groups: { all: ['f_fnt', 'f_png'] },
    },
    '',
    {
      fetch: async () => new Response(JSON.stringify(font)),
      picture: async () => new Texture({ source: new TextureSource({ width: 10, height: 8 }) }),
    },
  );
  await new Promise<void>((done) => loadGroup('all', { done: () => done() }));
  const label = new BitmapLabel('f_fnt', 1);
  const light = label.addChild(new Group());
  // One sprite is there from the first text; two more are added after the light, which must not be
  // taken for a letter.
  label.text = 121;
  light.destroy();
  expect(label.children.filter(({ visible }) => visible)).toHaveLength(3);
});
