/**
 * The headless test stage: real screens in Node, without a renderer.
 *
 *   beforeEach(() => freshStage());            // empty, 720 high; freshStage(576) for the lowest
 *   const view = stage.addChild(new MailView());
 *   step(300);                                 // time passes: tweens, timers, clips
 *   tap(view.closeBtn);                        // through the real hit test: fails when something lies over it
 *   write(view.nameInput, '小鱼');
 *   drag(view.scroll, 0, -200);
 *   expect(texts()).toContain('暂无邮件');      // what a player can read now
 *
 * Errors in handlers and timers fail the test. Pictures have no size unless `givePictures` names them.
 */
import { FederatedPointerEvent, Texture, TextureSource } from 'pixi.js';
import { vi } from 'vitest';
import { setClockSource } from '../../src/engine/clock';
import { type Container, hits, type PointData, stage, toStage } from '../../src/engine/display';
import type { TextInput } from '../../src/engine/input';
import { loadGroup, useResourceList } from '../../src/engine/resources';
import { BitmapLabel, Label } from '../../src/engine/text';
import { onStepError, ticker } from '../../src/engine/ticker';
import { touch } from '../../src/engine/touch';

export { stage } from '../../src/engine/display';

const FRAME = 1000 / 60;
let now = 0;

/** An empty stage of that height, with the clock in the test's hand. Timers of earlier tests in the same file go on. */
export const freshStage = (height = 720): typeof stage => {
  setClockSource(() => now);
  onStepError((error) => {
    throw error;
  });
  ticker.resume();
  stage.removeChildren();
  stage.height = height;
  return stage;
};

/** Lets time pass, frame by frame. */
export const step = (ms = FRAME, frame = FRAME): void => {
  for (let left = ms; left > 0.001; left -= frame) {
    const taken = Math.min(left, frame);
    now += taken;
    ticker.step(taken);
  }
};

/** The same while files and code that were asked for come in, second by second. */
export const pass = async (seconds: number): Promise<void> => {
  for (let i = 0; i < seconds; i++) {
    await vi.dynamicImportSettled();
    step(1000, 50);
  }
  await vi.dynamicImportSettled();
};

// ── Fingers ──────────────────────────────────────────────────────────────────

type TouchType = 'pointerdown' | 'pointermove' | 'pointerup';
const send = (type: TouchType, { x, y }: PointData, finger: number, button = 0): void => {
  const event = new FederatedPointerEvent(touch);
  event.type = type;
  event.pointerId = finger;
  event.pointerType = 'touch';
  event.isPrimary = finger !== 2;
  event.button = button;
  event.global.set(x, y);
  touch.mapEvent(event);
};
/** One finger's touches, in stage pixels; a second finger has another number. */
export const press = (at: PointData, finger = 1): void => send('pointerdown', at, finger);
export const move = (at: PointData, finger = 1): void => send('pointermove', at, finger);
export const release = (at: PointData, finger = 1, button = 0): void => send('pointerup', at, finger, button);
export const cancel = (finger = 1): void => touch.cancel(finger);

export const tapAt = (x: number, y: number): void => {
  press({ x, y });
  release({ x, y });
};

const TYPES = ['pointerdown', 'pointerup', 'pointertap'] as const;
const nameOf = (object: Container | null | undefined): string =>
  object ? `"${object.label || object.constructor.name}"` : 'nothing';
const within = (object: Container | null, holder: Container): boolean => {
  for (let one = object; one; one = one.parent) if (one === holder) return true;
  return false;
};

/** The middle of a part in stage pixels. Fails when a finger there would meet something else. */
export const middleOf = (part: Container): PointData => {
  if (!part.staged) throw new Error(`${nameOf(part)} is not on the stage`);
  const box = part.hitArea ? part.getLocalBounds() : undefined;
  const origin = { x: 0, y: 0 };
  const middle = box
    ? { x: box.x + box.width / 2, y: box.y + box.height / 2 }
    : { x: part.width / 2, y: part.height / 2 };
  // Armatures and clips stand around their origin.
  const at = toStage(part, middle);
  const point = hits(part, at) ? at : toStage(part, origin);
  const met = touch.hitTest(point.x, point.y);
  // Words on a button are pressed with it; what listens for itself must be met itself.
  const inner = !TYPES.some((type) => part.listenerCount(type)) && met !== stage;
  if (!met || !(within(met, part) || (inner && within(part, met)))) {
    throw new Error(`${nameOf(part)} can't be touched at ${point.x}, ${point.y}: ${nameOf(met)} is there`);
  }
  return point;
};
/** Taps a part in its middle. */
export const tap = (part: Container): void => {
  const { x, y } = middleOf(part);
  tapAt(x, y);
};
/** Pulls a part, or what lies at its middle, by so many stage pixels. */
export const drag = (part: Container, byX: number, byY: number, ms = 200): void => {
  const { x, y } = middleOf(part);
  press({ x, y });
  for (let i = 1; i <= 10; i++) {
    move({ x: x + (byX * i) / 10, y: y + (byY * i) / 10 });
    step(ms / 10);
  }
  release({ x: x + byX, y: y + byY });
};
/** Writes into a field as a player does. */
export const write = (field: TextInput, text: string): void => {
  tap(field);
  if (!field.focused) throw new Error(`${nameOf(field)} takes no text`);
  field.write(text);
  field.blur();
};

// ── What shows ───────────────────────────────────────────────────────────────

/** Whether a player can see it: it and everything above it are visible and on the stage. */
export const shows = (part: Container | undefined): boolean => {
  if (!part?.staged) return false;
  for (let one: Container | null = part; one; one = one.parent) if (!one.visible || one.alpha === 0) return false;
  return true;
};
/** All texts that can be read within a part, from back to front. */
export const texts = (part: Container = stage): string[] => {
  if (!part.visible || part.alpha === 0) return [];
  if (part instanceof Label || part instanceof BitmapLabel) return part.text ? [part.text] : [];
  return part.children.flatMap((child) => texts(child));
};
/** The first part of that name, however deep. */
export const find = <T extends Container = Container>(name: string, within: Container = stage): T => {
  const seek = (part: Container): Container | undefined => {
    for (const child of part.children) {
      const found = child.label === name ? child : seek(child);
      if (found) return found;
    }
    return undefined;
  };
  const found = seek(within);
  if (!found) throw new Error(`There is no "${name}" in ${nameOf(within)}`);
  return found as T;
};

/** The names of all resource groups: here they load at once and bring nothing. */
const groups = Object.fromEntries(
  Object.values(
    import.meta.glob<Record<string, readonly string[]>>('../../resource/groups/*.mjs', {
      eager: true,
      import: 'groups',
    }),
  ).flatMap((file) => Object.keys(file).map((name) => [name, [] as string[]])),
);
useResourceList({ resources: {}, groups }, '');

/** Makes these keys known as loaded pictures of these sizes, and no others. */
export const givePictures = (sizes: Record<string, readonly [width: number, height: number]>): Promise<void> => {
  const resources = Object.fromEntries(
    Object.entries(sizes).map(([key, size]) => [key, { type: 'image' as const, url: key, size }]),
  );
  useResourceList({ resources, groups: { ...groups, all: Object.keys(sizes) } }, '', {
    fetch: () => Promise.reject(new Error('no files here')),
    picture: async (key) => {
      const [width, height] = sizes[key];
      return new Texture({ source: new TextureSource({ width, height }) });
    },
  });
  return new Promise((done) => {
    loadGroup('all', { done: () => done() });
  });
};
