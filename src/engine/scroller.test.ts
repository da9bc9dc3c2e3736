/*
 * Drives a Scroller with simulated fingers and frames and checks where its window stands on the
 * content. Before a test runs, a new stage gets a window 200 high over ten cells of 50, so the
 * content is 500 high and its end lies at 300. A position that is set holds at once, while
 * gliding, springing back, culling and noticing a smaller content wait for a frame, so `step`
 * comes before those checks.
 */
import { beforeEach, expect, test } from 'vitest';
import { drag, freshStage, middleOf, move, press, release, stage, step, tap } from '../../test/stage';
import { Rect } from './display';
import { Scroller } from './scroller';

let list: Scroller;
const CELL = 50;
const add = (count: number): void => {
  for (let i = 0; i < count; i++) {
    const cell = Object.assign(new Rect(200, CELL), { eventMode: 'static' });
    cell.y = list.content.children.length * CELL;
    list.content.addChild(cell);
  }
};

beforeEach(() => {
  freshStage();
  list = Object.assign(new Scroller(), { x: 100, y: 100, width: 200, height: 200 });
  add(10);
  stage.addChild(list);
});

test('a position stays within the content, as it is at that moment', () => {
  list.scrollV = 9999;
  expect(list.scrollV).toBe(300);
  add(2);
  list.scrollV = 400;
  expect([list.scrollV, list.content.y]).toEqual([400, -400]);
  list.scrollV = -5;
  expect(list.scrollV).toBe(0);
});

test('pulled beyond its end it says so, and springs back', () => {
  const beyond: number[] = [];
  let ends = 0;
  list.on('scroll', () => beyond.push(list.scrollV - 300));
  list.on('scrollEnd', () => ends++);
  list.scrollV = 300;
  drag(list, 0, -150);
  expect(Math.max(...beyond)).toBeGreaterThan(40);
  expect([ends, list.dragged]).toEqual([1, false]);
  step(2000);
  expect(list.scrollV).toBe(300);
});

test('a list that shrinks under the window comes back to its new end', () => {
  list.scrollV = 300;
  step();
  for (const cell of list.content.children.slice(5)) cell.removeFromParent();
  step();
  expect([list.scrollV, list.content.y]).toEqual([50, -50]);
  list.content.height = 210;
  step();
  expect(list.scrollV).toBe(10);
});

test('new cells at the end keep what was pulled', () => {
  list.scrollV = 300;
  // Fifteen cells put the end at 750 - 200 = 550, so the pulled position lies inside again before
  // the spring has had a frame.
  list.once('scrollEnd', () => add(5));
  drag(list, 0, -150);
  step(2000);
  expect(list.scrollV).toBeGreaterThan(340);
});

test('a thrown list glides on and comes to rest within its ends', () => {
  add(100);
  drag(list, 0, -150, 50);
  const { scrollV } = list;
  step(100);
  expect(list.scrollV).toBeGreaterThan(scrollV);
  // From its cap of 4 the speed falls to the 0.03 that counts as rest in about 1220 ms.
  step(5000);
  const rest = list.scrollV;
  step(100);
  expect(list.scrollV).toBe(rest);
});

test('a drag presses none of the cells, a tap does', () => {
  const told: string[] = [];
  for (const cell of list.content.children) {
    for (const type of ['pointertap', 'pointercancel', 'pointerup'] as const) cell.on(type, () => told.push(type));
  }
  drag(list, 0, -60);
  expect(told).toEqual(['pointercancel']);
  // A press on a list that still glides only stops it and is no tap, so the glide has to end
  // first.
  step(3000);
  tap(list);
  expect(told.slice(1)).toEqual(['pointerup', 'pointertap']);
});

test('a finger that moves across, a switched off list and a short one stay still', () => {
  // 20 down would be enough for a grip, but the 80 across outweigh it.
  drag(list, -80, -20);
  expect(list.scrollV).toBe(0);
  list.enabled = false;
  drag(list, 0, -100);
  expect(list.scrollV).toBe(0);
  list.enabled = true;
  list.content.removeChildren();
  add(3);
  drag(list, 0, -100);
  expect(list.scrollV).toBe(0);
});

test('a second finger does not disturb the first', () => {
  const at = middleOf(list);
  press(at, 1);
  move({ x: at.x, y: at.y - 50 }, 1);
  press({ x: at.x, y: at.y + 60 }, 2);
  // Finger 2 is passed over by its id, so only the 50 of finger 1 count.
  move({ x: at.x, y: at.y - 90 }, 2);
  release({ x: at.x, y: at.y - 90 }, 2);
  expect([list.scrollV, list.dragged]).toEqual([50, true]);
  release(at, 1);
});

test('cells outside the window are left out, and come back wherever they go', () => {
  const last = list.content.children[9];
  step();
  // The last cell starts at 450; less its height and the margin of 40 that is 360, still beyond
  // the window's end at 200.
  expect([list.content.children[0].culled, last.culled]).toEqual([false, true]);
  list.scrollV = 300;
  step();
  expect([list.content.children[0].culled, last.culled]).toEqual([true, false]);
  const [first, second] = list.content.children;
  stage.addChild(first);
  expect(first.culled).toBe(false);
  second.y = 400;
  step();
  expect(second.culled).toBe(false);
});
