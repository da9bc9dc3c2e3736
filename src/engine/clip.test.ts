import { Rectangle, Texture, TextureSource } from 'pixi.js';
import { beforeEach, expect, test, vi } from 'vitest';
import { Clip } from './clip';
import { Group, stage } from './display';
import type { ClipSheet } from './resourceList';
import { ticker } from './ticker';

const source = new TextureSource({ width: 1000, height: 1000 });
const sheet: ClipSheet = {
  clips: {
    plate: {
      rate: 10,
      frames: [0, 1, 2, 3, 4].map((i) => [i * 50, 0, 50, 40, -25, -20 + i] as const),
      labels: { shan: 4, bao: 1 },
      events: { 1: 'pop', 3: 'top', 4: 'flash' },
    },
    still: { rate: 10, frames: [[0, 0, 10, 10, 0, 0]] },
    soft: { rate: 10, detail: 0.5, frames: [[0, 0, 50, 40, -50, -40]] },
  },
};
// On a page at 500, 100, and without its 20 clear pixels on the left.
const picture = new Texture({
  source,
  frame: new Rectangle(500, 100, 230, 40),
  orig: new Rectangle(0, 0, 250, 40),
  trim: new Rectangle(20, 0, 230, 40),
});
/** A sheet of the same clips that comes late. */
let hasCome = false;
const isThere = (key: string, ending: string): boolean => key === `fx${ending}` || (hasCome && key === `late${ending}`);
vi.mock('./resources', async (original) => ({
  ...(await original<typeof import('./resources')>()),
  getTexture: (key: string) => (isThere(key, '_png') ? picture : undefined),
  getJson: (key: string) => (isThere(key, '_json') ? sheet : undefined),
}));

let told: string[];
const tell = (clip: Clip): Clip => {
  clip.on('frameEvent', ({ name }) => told.push(name));
  clip.on('complete', () => told.push('complete'));
  return clip;
};
const pass = (ms: number): void => {
  for (let left = ms; left > 0; left -= 20) ticker.step(Math.min(20, left));
};
beforeEach(() => {
  told = [];
});

test('a frame stands where the sheet says, cut from what the page has of it', () => {
  const clip = new Clip('fx', 'plate');
  expect([clip.offsetX, clip.offsetY, clip.width, clip.height]).toEqual([-25, -20, 50, 40]);
  expect(clip.texture.frame).toMatchObject({ x: 500, y: 100, width: 30, height: 40 });
  expect(clip.visualBounds).toMatchObject({ minX: -5, maxX: 25, minY: -20, maxY: 20 });
  clip.stop(2);
  expect(clip.texture.frame).toMatchObject({ x: 530, y: 100, width: 50, height: 40 });
  clip.scale.set(-2, 3);
  clip.width = 100;
  expect([clip.width, clip.height, clip.scale.x]).toEqual([100, 40, -2]);
  expect(clip.visualBounds).toMatchObject({ minX: -50, maxX: 50, minY: -19, maxY: 21 });
});

test('a frame with few pixels shows at its full size', () => {
  const clip = new Clip('fx', 'soft');
  expect([clip.offsetX, clip.offsetY, clip.width, clip.height]).toEqual([-50, -40, 100, 80]);
  expect(clip.visualBounds).toMatchObject({ minX: -10, maxX: 50, minY: -40, maxY: 40 });
});

test('a label plays its own frames, so many times, then completes once and stays on its last frame', () => {
  const clip = tell(new Clip('fx', 'plate'));
  clip.play('bao', 2, () => told.push('done'));
  pass(580);
  expect([clip.frame, clip.playing]).toEqual([3, true]);
  pass(20);
  expect(told).toEqual(['pop', 'top', 'pop', 'top', 'complete', 'done']);
  pass(500);
  expect([clip.frame, clip.playing, told.length]).toEqual([3, false, 6]);
  clip.play('shan', 1);
  pass(200);
  expect(told.slice(6)).toEqual(['flash', 'complete']);
});

test('the rate may change while it plays, to fractions too; one long step passes every frame', () => {
  const clip = tell(new Clip('fx', 'plate'));
  clip.play(2, 1);
  clip.rate = 0.5;
  pass(1980);
  expect(clip.frame).toBe(2);
  pass(20);
  expect(clip.frame).toBe(3);
  clip.rate = 30;
  ticker.step(1000);
  expect(told).toEqual(['top', 'flash', 'complete']);
});

test('an endless play stands still off the stage, goes on when it is back, and a finite one always ends', () => {
  const clip = new Clip('fx', 'plate');
  const page = new Group();
  page.addChild(clip);
  clip.play();
  pass(200);
  expect(clip.frame).toBe(1);
  stage.addChild(page);
  pass(700);
  expect(clip.frame).toBe(3);
  stage.removeChild(page);
  pass(200);
  stage.addChild(page);
  pass(100);
  expect(clip.frame).toBe(4);
  stage.removeChild(page);
  tell(clip).play(5, 1);
  pass(100);
  expect(told).toEqual(['complete']);
});

test('an empty clip completes on the next tick, each time, and takes up its play once it is filled', () => {
  const clip = tell(new Clip('nothing'));
  stage.addChild(clip);
  clip.play('bao', 3, () => clip.play('bao', 1));
  expect(told).toEqual([]);
  pass(20);
  expect(told).toEqual(['complete']);
  pass(40);
  expect(told).toEqual(['complete', 'complete']);
  clip.play('shan');
  pass(100);
  expect(clip.fill('fx', 'missing')).toBe(false);
  expect(clip.fill('fx', 'plate')).toBe(true);
  expect(clip.frame).toBe(4);
  pass(100);
  expect(clip.frame).toBe(5);
  clip.destroy();
});

test('an endless clip that began before its sheet was there plays on as soon as that comes', () => {
  const clip = stage.addChild(new Clip('late', 'plate'));
  clip.play('shan');
  pass(100);
  hasCome = true;
  pass(120);
  expect([clip.filled, clip.frame]).toEqual([true, 5]);
  clip.destroy();
});

test('listeners may stop, replay or destroy the clip that reports', () => {
  const clip = tell(new Clip('fx', 'plate'));
  clip.once('frameEvent', () => clip.stop());
  clip.play(1, 1, () => told.push('done'));
  pass(1000);
  expect([told, clip.frame]).toEqual([['pop'], 1]);
  clip.once('complete', () => clip.destroy());
  clip.play('shan', 1);
  pass(1000);
  clip.destroy();
  expect(told).toEqual(['pop', 'flash', 'complete']);
});
