/*
 * Pins down how display objects keep their size, place, order and stage state, and how stage
 * points map onto them. Parts of 40 by 20 in a group of 200 by 100 give many of the expected
 * numbers. Layout is read straight after a change, so it must have settled without a frame
 * passing.
 */
import { TextureSource } from 'pixi.js';
import { beforeEach, expect, test } from 'vitest';
import { freshStage, stage } from '../../../test/stage';
import {
  type Container,
  fromStage,
  Group,
  heading,
  hits,
  inColumn,
  inRow,
  Picture,
  type Place,
  Rect,
  Shape,
  Texture,
  toStage,
} from '../display';
import { useResourceList } from '../resources';
import { Label } from '../text';

beforeEach(() => {
  freshStage();
});

const box = (place: Place = {}): Group => Object.assign(new Group(), { width: 40, height: 20 }, place);
const put = (...children: Container[]): Group => {
  const group = Object.assign(new Group(), { width: 200, height: 100 });
  for (const child of children) group.addChild(child);
  return group;
};

// Plain Pixi counts the scale into the width and changes the scale when a width is set. Here 40
// must stay 40 under a scale of -2, and setting 80 must leave that -2 alone.
test.each([
  ['a group', () => box()],
  ['a picture', () => new Rect(40, 20)],
  ['a label', () => Object.assign(new Label({ text: '长长的名字' }), { width: 40, height: 20 })],
  ['a shape', () => new Shape().rect(0, 0, 40, 20).fill(0)],
])('the size of %s leaves its own scale out, and never changes it', (_what, make) => {
  const object = make();
  object.scale.set(-2, 3);
  expect([object.width, object.height]).toEqual([40, 20]);
  object.width = 80;
  object.height = 10;
  expect([object.width, object.height, object.scaleX, object.scaleY]).toEqual([80, 10, -2, 3]);
});

// Held 10 from the right a part lies at 200 - 10 - 40 = 150, centred with an offset of 5 at 80 + 5
// = 85. Scaled by 0.5 it takes up 20 by 10, hence 180 and 90.
test.each<[Place, number[]]>([
  [{ left: 10, top: 5 }, [10, 5, 40, 20]],
  [{ right: 10, bottom: 5 }, [150, 75, 40, 20]],
  [{ left: 10, right: 10, top: 0, bottom: 0 }, [10, 0, 180, 100]],
  [{ centerX: 5, centerY: -5 }, [85, 35, 40, 20]],
  [{ right: 0, bottom: 0, scale: 0.5 }, [180, 90, 40, 20]],
  [{ right: 0, bottom: 0, scale: 0.5, middle: true }, [180, 90, 40, 20]],
])('%o holds a part in its group', (place, [x, y, width, height]) => {
  const part = box(place);
  const group = put(part);
  expect([part.x, part.y, part.width, part.height]).toEqual([x, y, width, height]);
  group.width = 300;
  // The group has grown by 100: the right edge moves by all of it, the centre by half. A given
  // left wins over both.
  const follows = place.right !== undefined ? 100 : place.centerX !== undefined ? 50 : 0;
  expect(part.x).toBe(place.left !== undefined ? x : x + follows);
});

// A mirrored part reaches leftwards from its x, so its local 40 is its left edge on the stage. For
// that to lie at 10, x must be 50.
test('a mirrored part keeps to its edge', () => {
  const part = box({ left: 10, top: 0 });
  part.scaleX = -1;
  const group = put(part);
  expect(toStage(part, { x: 40, y: 0 }).x).toBe(10);
  expect(group.width).toBe(200);
});

// The two shown parts make 40 + 10 + 40 = 90, and the ground stretches to that without adding to
// it. Adding the middle part again moves it behind the last.
test('a row leaves out what is hidden and what is held by its edges', () => {
  const [first, hidden, last] = [box(), box({ visible: false }), box()];
  const ground = box({ left: 0, right: 0, top: 0, bottom: 0 });
  const row = new Group();
  row.addChild(ground, first, hidden, last);
  row.flow = inRow(10, 'middle');
  expect([first.x, last.x, row.width, ground.width]).toEqual([0, 50, 90, 90]);
  hidden.visible = true;
  expect([last.x, ground.width]).toEqual([100, 140]);
  row.removeChild(first);
  expect([last.x, ground.width]).toEqual([50, 90]);
  row.addChild(hidden);
  expect([last.x, hidden.x]).toEqual([0, 50]);
});

// The label grows from 24 to 96, so x goes from (200 - 24) / 2 to (200 - 96) / 2. The change has
// to climb through the bubble, which has no size set.
test('a centred label stays centred as its text changes, however deep', () => {
  const label = new Label({ text: '金' });
  const bubble = Object.assign(new Group(), { centerX: 0, centerY: 0 });
  bubble.addChild(label);
  put(bubble);
  expect(bubble.x).toBe(88);
  label.text = '金币金币';
  expect(bubble.x).toBe(52);
});

test('columns follow a changed height', () => {
  const text = new Label({ text: '一' });
  const below = box();
  const column = put(text, below);
  column.flow = inColumn(6);
  text.text = '一\n二';
  expect(below.y).toBe(text.height + 6);
});

test('only the newest picture lands, whatever arrives when, and none after the end', async () => {
  const late: Record<string, (texture: Texture) => void> = {};
  const image = (url: string) => ({ type: 'image' as const, url, size: [1, 1] as const });
  useResourceList({ resources: { a_png: image('a'), b_png: image('b'), c_png: image('c') }, groups: {} }, '', {
    fetch: () => Promise.reject(new Error('no files here')),
    picture: (url) =>
      new Promise((resolve) => {
        late[url] = resolve;
      }),
  });
  const arrive = async (url: string, width: number): Promise<void> => {
    late[url](new Texture({ source: new TextureSource({ width, height: 10 }) }));
    // Promise callbacks run before setImmediate fires, so a texture has landed or been dropped by
    // the time this returns.
    await new Promise((done) => setImmediate(done));
  };
  const picture = new Picture('a');
  picture.key = 'b';
  await arrive('b', 50);
  // The picture wants b by now, so the late texture of a no longer matches the wanted key and 50
  // stays.
  await arrive('a', 30);
  expect([picture.width, picture.height]).toEqual([50, 10]);
  picture.key = 'c_png';
  expect(picture.width).toBe(0);
  picture.destroy();
  await arrive('c', 70);
  expect(picture.destroyed).toBe(true);
  // The texture came too late for the destroyed picture but is kept, so a new picture has its size
  // as soon as it is constructed.
  expect(new Picture('c').width).toBe(70);
});

test('being on the stage reaches everything, parts before what holds them', () => {
  const told: string[] = [];
  const [page, inner, part] = [new Group(), new Group(), new Picture()];
  for (const [name, object] of Object.entries({ page, inner, part })) {
    object.on('onStage', () => told.push(`+${name}`));
    object.on('offStage', () => told.push(`-${name}`));
  }
  page.addChild(inner);
  inner.addChild(part);
  expect(told).toEqual([]);
  stage.addChild(page);
  stage.removeChild(page);
  expect(told.join(' ')).toBe('+part +inner +page -part -inner -page');
  stage.addChild(page);
  stage.addChild(inner);
  expect(inner.staged && part.staged).toBe(true);
});

test('children come in where they are asked, beyond the end last, and again to the front', () => {
  const [a, b, c] = [box(), box(), box()];
  const group = put(a, b);
  group.addChildAt(c, 99);
  group.addChild(a);
  expect(group.children).toEqual([b, c, a]);
  group.addChildAt(a, 99);
  group.setChildIndex(b, 7);
  expect(group.children).toEqual([c, a, b]);
});

test('points go through turned, mirrored and scaled parents and back', () => {
  const [outer, inner] = [box({ x: 100, y: 50, angle: 90 }), box({ x: 10, y: 0, scale: 2 })];
  inner.scaleX = -2;
  inner.pivot.set(5.5, 0);
  stage.addChild(outer).addChild(inner);
  // Less the pivot the point is (0, 10), scaled (0, 20), moved (10, 20). The quarter turn makes
  // that (-20, 10), and the outer position (80, 60).
  const there = toStage(inner, { x: 5.5, y: 10 });
  expect([there.x, there.y].map(Math.round)).toEqual([80, 60]);
  // One point serves as input and output, which works because fromStage reads x and y before it
  // writes.
  const back = fromStage(inner, there, there);
  expect(back).toBe(there);
  expect([back.x, back.y].map((value) => Math.round(value * 10) / 10)).toEqual([5.5, 10]);
});

test('hits count for what is hidden', () => {
  const part = box({ x: 100, y: 100, visible: false });
  stage.addChild(part);
  expect([hits(part, { x: 139, y: 119 }), hits(part, { x: 141, y: 100 })]).toEqual([true, false]);
});

// -2800 % 360 leaves -280, and 360 more is 80; 910 leaves 190, and 360 less is -170. Exactly -180
// is in range and stays.
test.each([
  [-2800, 80],
  [720 + 190, -170],
  [-180, -180],
])('a turn of %d keeps its value and heads to %d', (angle, to) => {
  const part = box({ angle });
  expect(part.angle).toBeCloseTo(angle);
  expect(heading(part)).toBeCloseTo(to);
});

test.each([
  ['a group', () => put(box())],
  ['a picture', () => new Picture(Texture.WHITE)],
  ['a label', () => new Label({ text: '完' })],
  ['a shape', () => new Shape()],
])('%s can be destroyed twice, and told things afterwards', (_what, make) => {
  const object = make();
  stage.addChild(object);
  object.destroy();
  object.destroy();
  Object.assign(object, { x: 5, alpha: 0.5, scaleX: 2, angle: 30, width: 10, right: 5, text: '晚', key: 'late_png' });
  // Drawing still works because destroy gives the shape a fresh GraphicsContext in place of the
  // one it lost.
  if (object instanceof Shape) object.clear().rect(0, 0, 5, 5).fill(0);
  expect([object.staged, object.parent, hits(object, { x: -1, y: 0 })]).toEqual([false, null, false]);
});
