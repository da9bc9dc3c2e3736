/*
 * Plays fingers and mouse keys on a stage and checks which objects hear of them, and in what
 * order. `listen()` makes an object write each touch event into `told`, `block()` gives it an
 * area, and the stage helpers press, move and release. The table of hit tests asks
 * `touch.hitTest()` directly instead. `told` starts empty for each test, but `touch` is one object
 * for all of them, so a test that sets `reach` puts it back to 0.
 */
import { beforeEach, expect, test } from 'vitest';
import { cancel, freshStage, move, press, release, stage, tapAt } from '../../test/stage';
import { Component, type Container, Group, Rect } from './display';
import { crop } from './looks';
import { touch } from './touch';

let told: string[];
const TYPES = ['pointerdown', 'pointermove', 'pointerup', 'pointerupoutside', 'pointertap', 'pointercancel'] as const;

/**
 * Cuts the 7 letters of "pointer" off, so `pointerupoutside` is noted as "upoutside". Listening
 * for down and tap also makes the object one that `touch` counts as waiting for a finger, which
 * matters once `reach` is set.
 */
const listen = <T extends Container>(name: string, object: T): T => {
  object.label = name;
  for (const type of TYPES) object.on(type, () => told.push(`${type.slice(7)} ${name}`));
  return object;
};
/**
 * With `passive` the block takes no touches itself, but still adds to the area of a holder that
 * does.
 */
const block = (x: number, width = 100, mode: 'static' | 'passive' = 'static'): Rect =>
  Object.assign(new Rect(width, 100), { x, eventMode: mode });
const at = (x: number) => ({ x, y: 50 });

beforeEach(() => {
  freshStage().removeAllListeners();
  told = [];
});

test('a tap: begin, end, then tap, and all of them bubble', () => {
  const holder = listen('holder', new Group());
  stage.addChild(holder).addChild(listen('button', block(0)));
  tapAt(50, 50);
  expect(told).toEqual(['down button', 'down holder', 'up button', 'up holder', 'tap button', 'tap holder']);
});

test('an end goes to what is under the finger, and outside to where the touch began', () => {
  stage.addChild(listen('first', block(0)), listen('second', block(200)));
  press(at(50));
  move(at(250));
  release(at(250));
  // The stage is on both paths, so only `first` is left to be told "upoutside". No tap follows,
  // because the end met another object than the begin.
  expect(told).toEqual(['down first', 'move second', 'up second', 'upoutside first']);
});

test.each([
  ['takes no touches any more', (button: Container) => Object.assign(button, { eventMode: 'none' })],
  ['is hidden', (button: Container) => Object.assign(button, { visible: false })],
  ['has left the stage', (button: Container) => button.removeFromParent()],
])('a held button that %s still hears of the end', (_what, change) => {
  const button = listen('button', block(0));
  stage.addChild(button);
  press(at(50));
  // From here the hit test passes the button over. The end still reaches it through the path that
  // was stored at the press.
  change(button);
  release(at(50));
  expect(told).toEqual(['down button', 'upoutside button']);
});

test('two fingers have touches of their own', () => {
  stage.addChild(listen('left', block(0)), listen('right', block(200)));
  press(at(50), 1);
  press(at(250), 2);
  release(at(50), 1);
  cancel(2);
  // A cancelled touch is told so and dropped, so `right` gets neither an end nor a tap.
  expect(told).toEqual(['down left', 'down right', 'up left', 'tap left', 'cancel right']);
});

test('a finger whose end got lost is let go as the next one comes', () => {
  stage.addChild(listen('left', block(0)), listen('right', block(200)));
  press(at(50), 5);
  // A primary press cancels all holds before it makes its own, hence "cancel left" ahead of "down
  // right".
  press(at(250), 6);
  release(at(250), 6);
  expect([touch.isHeld, told]).toEqual([false, ['down left', 'cancel left', 'down right', 'up right', 'tap right']]);
});

test('a mouse that lets its right key go last ends the touch of the left one', () => {
  stage.addChild(listen('left', block(0)));
  press(at(50));
  // Button 2 is the right key. It counts as the end because the pointer still has a hold; the
  // second release finds none and is ignored.
  release(at(50), 1, 2);
  release(at(50), 1, 2);
  expect([touch.isHeld, told]).toEqual([false, ['down left', 'up left', 'tap left']]);
});

/**
 * Lies beneath the object in question and catches whatever that lets through.
 */
const pond = () => listen('pond', block(0, 1280));

test.each<[string, number, () => Container, string]>([
  ['a component on its whole rectangle', 50, () => Object.assign(new Component(), { width: 100, height: 100 }), 'top'],
  [
    'what lies under a component without touches',
    50,
    () => Object.assign(new Component(), { width: 100, height: 100, eventMode: 'passive' }),
    'pond',
  ],
  [
    'what lies under an empty group',
    50,
    () => Object.assign(new Group(), { width: 100, height: 100, eventMode: 'static' }),
    'pond',
  ],
  [
    'a group on what it shows',
    50,
    () => {
      const group = Object.assign(new Group(), { eventMode: 'static' });
      // The block answers `true` to `seek()`, which means area without a taker, so the group
      // itself is found.
      group.addChild(block(0, 100, 'passive'));
      return group;
    },
    'top',
  ],
  [
    'a group whose children are switched off',
    50,
    () => {
      const group = Object.assign(new Group(), { eventMode: 'static', interactiveChildren: false });
      // The child would take the touch, but here it only lends the group its area.
      group.addChild(listen('child', block(0)));
      return group;
    },
    'top',
  ],
  [
    'a button through the decoration that covers it',
    50,
    () => {
      const panel = Object.assign(new Component(), { width: 300, height: 100 });
      // The wide block lies on top and is asked first. It only counts as area, so the search goes
      // on to the button below.
      panel.addChild(listen('button', block(0)), block(0, 300, 'passive'));
      return panel;
    },
    'button',
  ],
  [
    'what lies beside a window',
    150,
    () => {
      const list = block(0, 300);
      // 150 is within the list's 300, but past the 100 that stay visible.
      crop(list, { x: 0, y: 0, width: 100, height: 100 });
      return list;
    },
    'pond',
  ],
  [
    'what lies beside a mask',
    150,
    () => {
      const group = Object.assign(new Group(), { eventMode: 'static' });
      const mask = new Rect(100, 100);
      group.addChild(block(0, 300, 'passive'), mask);
      // The mask is tried before the children, so at 150 the whole group drops out although its
      // block reaches there.
      group.mask = mask;
      return group;
    },
    'pond',
  ],
])('a finger meets %s', (_what, x, make, name) => {
  stage.addChild(pond());
  const top = make();
  top.label = 'top';
  stage.addChild(top);
  expect(touch.hitTest(x, 50).label).toBe(name);
});

test('a broken handler stops neither the others nor the touch', async () => {
  const { onStepError } = await import('./ticker');
  const errors: unknown[] = [];
  onStepError((error) => errors.push(error));
  const button = block(0);
  button.on('pointerdown', () => {
    throw new Error('broken');
  });
  stage.addChild(listen('holder', new Group())).addChild(button);
  tapAt(50, 50);
  // Errors are caught object by object: the holder still hears of the begin, and the hold lives on
  // to bring the tap.
  expect([errors.length, told.at(-1)]).toEqual([1, 'tap holder']);
});

test('a finger that lands beside a button presses it, unless somebody waits for it there', () => {
  touch.reach = 20;
  const button = listen('button', block(0));
  touch.setButton(button, true);
  stage.addChild(button);
  tapAt(115, 50);
  // At 115 the farthest probe lands on 95, inside the button; from 125 it gets only to 105, so
  // nothing is told.
  tapAt(125, 50);
  // Now 115 lies on something that listens for taps, and that goes before the button's reach.
  stage.addChild(listen('pond', block(100)));
  tapAt(115, 50);
  touch.reach = 0;
  expect(told).toEqual(['down button', 'up button', 'tap button', 'down pond', 'up pond', 'tap pond']);
});

test("a small key over the ground answers on a rim around it, and takes no neighbour's taps", () => {
  touch.reach = 20;
  const ground = listen('ground', block(0, 1280));
  touch.setGround(ground);
  stage.addChild(
    ground,
    listen('key', block(100, 30)),
    listen('neighbour', block(140, 30)),
    listen('large', block(300)),
  );
  // The rim is 0.6 × 20 = 12 wide: 90 + 12 meets the key at 100, 86 + 12 doesn't. At 132 and 138
  // the nearer one wins, and 141 is on the neighbour itself. 295 stays with the ground, as `large`
  // measures 100 and only what is below 4.5 × 20 = 90 has a rim.
  const taps = [86, 90, 99, 132, 138, 141, 180, 184, 295].map((x) => {
    told = [];
    tapAt(x, 50);
    return told.at(-1);
  });
  // From a key onto the water: nothing there is aimed at.
  told = [];
  press(at(90));
  // The finger is over the ground now, but the move goes to the stage, since the touch began on
  // the key.
  move(at(60));
  release(at(90));
  touch.reach = 0;
  const [key, neighbour, water] = ['tap key', 'tap neighbour', 'tap ground'];
  expect(taps).toEqual([water, key, key, key, neighbour, neighbour, neighbour, water, water]);
  expect(told).toEqual(['down key', 'up key', 'tap key']);
});
