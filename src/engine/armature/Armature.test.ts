/*
 * Checks skeletal animation from the packed file to what is seen, touched and reported. A small
 * declaration goes through the real packing tool, and its bytes through the reader into the data
 * that a factory builds armatures from. Time moves only by steps of the ticker, and `told` gathers
 * the reports in their order. Each test gets a new `boxer` and an empty `told`, while the factory
 * is shared by all.
 */
import { Container, EventBoundary, Rectangle, Texture, updateRenderGroupTransforms } from 'pixi.js';
import { beforeEach, expect, test, vi } from 'vitest';
import { buildArmature } from '../../../tools/pack/armature/index.mjs';
import { Group, stage } from '../display';
import { getBytes } from '../resources';
import { onStepError, ticker } from '../ticker';
import type { Armature } from './Armature';
import { ArmatureData } from './ArmatureData';
import { ArmatureFactory } from './ArmatureFactory';
import { type ArmatureEvent, readArmatures } from './read';

/**
 * Reaches 10 to each side of its bone; the packed picture adds one more on every side, hence the
 * 11 and 22 in the box tests.
 */
const block = (ctx: CanvasRenderingContext2D): void => ctx.fillRect(-10, -10, 20, 20);
/**
 * The arm stands 100 to the right of the root and the hand 50 below the arm. `idle` slides the
 * root by 50 in a second, `strike` turns the arm by 90 degrees on top of it, and `twice` is short
 * enough for one step to hold all its passes. The slots `arm` and `hand` name no bone and hang on
 * the one called like them.
 */
const declaration = {
  bones: { root: {}, arm: { parent: 'root', at: [100, 0] }, hand: { parent: 'arm', at: [0, 50] } },
  slots: {
    body: { bone: 'root', draw: block },
    arm: { draw: block },
    hand: { box: [-5, -5, 5, 5] },
    flash: { bone: 'root', draw: block, additive: true, alpha: 0 },
  },
  animations: {
    idle: { length: 1, times: 0, moves: [{ root: { x: [0, 0, 1, 50, 'linear'] } }] },
    strike: {
      length: 0.5,
      over: 'idle',
      events: { hit: 0.2, back: 0.5 },
      moves: [{ arm: { turn: [0, 0, 0.5, 90, 'linear'] }, flash: { alpha: [0, 0, 0.2, 1, 0.4, 0] } }],
    },
    twice: { length: 0.1, times: 2, events: { now: 0 }, moves: [] },
  },
};
const { bytes, textures } = buildArmature('boxer', declaration);
const frames = Object.fromEntries(
  textures.map(({ name, canvas }) => [name, [0, 0, canvas.width, canvas.height] as const]),
);
const dataOf = (): ArmatureData => new ArmatureData(readArmatures(bytes.slice().buffer), { frames }, Texture.WHITE);

// Vitest lifts this call above the imports, so `bytes` and `frames` may be read only inside the
// functions, which run once both exist. Any key but the boxer's stands for a file that isn't
// there.
vi.mock('../resources', () => ({
  getBytes: vi.fn((key: string) => (key === 'boxer_ske_dbbin' ? bytes.slice().buffer : undefined)),
  getJson: () => ({ frames }),
  getTexture: () => Texture.WHITE,
}));

const factory = new ArmatureFactory();
let boxer: Armature;
let told: string[];

/** Lets time pass in steps of a 60th of a second. */
const pass = (seconds: number): void => {
  for (let i = 0; i < Math.round(seconds * 60); i++) ticker.step(1000 / 60);
};
/**
 * Call this before adding a listener that reads `told`: listeners run in the order they were
 * added.
 */
const listen = (armature: Armature): void => {
  for (const type of ['frameEvent', 'loopComplete', 'complete']) {
    armature.on(type, ({ animation, name }: ArmatureEvent) => told.push(`${type} ${animation} ${name}`.trim()));
  }
};

beforeEach(() => {
  // Rethrows what goes wrong within a step, so that it fails the test.
  onStepError((error) => {
    throw error;
  });
  told = [];
  factory.register('data', dataOf());
  boxer = factory.build('boxer', 'data');
  listen(boxer);
  // Vitest runs a returned function after the test. A test may have destroyed the boxer already,
  // as a second `destroy` does nothing.
  return () => boxer.destroy();
});

test('moments come first, then the end of every pass, then the end of the play', () => {
  boxer.play('strike', 2);
  pass(1.2);
  const once = ['frameEvent strike hit', 'frameEvent strike back', 'loopComplete strike'];
  expect(told).toEqual([...once, ...once, 'complete strike']);
  expect(boxer.playing).toBe(false);
});

test('one long step reports what many short ones do', () => {
  boxer.play('twice');
  // Without a number, `play` takes the two passes of the animation itself. They need 0.2 of the 5
  // seconds, and `run` goes through both in one call.
  ticker.step(5000);
  const once = ['frameEvent twice now', 'loopComplete twice'];
  expect(told).toEqual([...once, ...once, 'complete twice']);
});

test('endless loops report each pass and no end, and off the stage only the first', () => {
  boxer.play('idle', 0);
  pass(3);
  // Once the first pass is over, an endless play off the stage leaves the ticker. Coming onto the
  // stage lets it join again where it stood.
  expect(told).toEqual(['loopComplete idle']);
  stage.addChild(boxer);
  pass(2.1);
  expect(told).toEqual(['loopComplete idle', 'loopComplete idle', 'loopComplete idle']);
});

test('a play that a listener replaces never reports again, and the next one takes over its time', () => {
  boxer.once('frameEvent', () => boxer.play('twice', 1));
  boxer.play('strike', 1);
  // `hit` lies at 0.2 seconds, so the new play inherits the remaining 0.05. Together with the next
  // 0.06 that passes its length of 0.1; without the inherited part it would not end here.
  ticker.step(250);
  expect(told).toEqual(['frameEvent strike hit', 'frameEvent twice now']);
  ticker.step(60);
  expect(told.slice(2)).toEqual(['loopComplete twice', 'complete twice']);
});

test('a listener may destroy the armature that is sending', () => {
  const other = factory.build('boxer', 'data');
  other.play('strike', 1);
  // Destroying ends the play, so `run` stops after this report and `advance` returns before it
  // touches the slots.
  boxer.once('frameEvent', () => boxer.destroy());
  boxer.play('strike', 1);
  other.once('loopComplete', () => told.push('the other goes on'));
  pass(1);
  expect(told).toEqual(['frameEvent strike hit', 'the other goes on']);
  other.destroy();
});

test.each([
  ['an animation that is missing', () => boxer],
  ['an armature without files', () => factory.build('nobody', 'nothing')],
])('%s reports one moment and one end on the next step, and no more', (_, make) => {
  const armature = make();
  if (armature !== boxer) listen(armature);
  // Restarts the play from its own end until six reports are in. What has no length waits for the
  // next step even if time is left; otherwise a listener that keeps restarting would never let the
  // step end. Only the third play is not replaced, so only that one sends `complete`.
  armature.on('loopComplete', () => told.length < 6 && armature.play('dance', 0));
  armature.play('dance', 0);
  expect(told).toEqual([]);
  ticker.step(1000);
  const once = ['frameEvent dance dance', 'loopComplete dance'];
  expect(told).toEqual(once);
  pass(1);
  expect(told).toEqual([...once, ...once, ...once, 'complete dance']);
});

test('stopped, frozen or off the clock, nothing moves or reports', () => {
  boxer.play('strike', 1);
  pass(0.1);
  boxer.clocked = false;
  pass(1);
  boxer.clocked = true;
  boxer.timeScale = 0;
  pass(1);
  expect(told).toEqual([]);
  boxer.timeScale = 2;
  // At double speed 0.1 seconds count as 0.2, which takes the play from 0.1 to 0.3 and past `hit`.
  pass(0.1);
  expect(told).toEqual(['frameEvent strike hit']);
  // `idle` runs beneath `strike` but is not the animation being played, so this stops nothing.
  boxer.stop('idle');
  expect(boxer.playing).toBe(true);
  boxer.stop();
  pass(1);
  expect(told).toEqual(['frameEvent strike hit']);
});

test('a play that begins later leaves out what lies before', () => {
  // Starting at 0.3 skips `hit` at 0.2 and leaves 0.2 seconds to the end.
  boxer.play('strike', 1, 0.3);
  pass(0.3);
  expect(told).toEqual(['frameEvent strike back', 'loopComplete strike', 'complete strike']);
});

test('a live object moves with its bone and the timeline never takes its place again', () => {
  const button = new Container();
  button.position.set(7, 7);
  const arm = boxer.slot('arm')!;
  const own = arm.display;
  arm.display = button;
  boxer.stopAt('strike', 0.5);
  // The arm's bone is at (100, 0) and turned by 90 degrees, so the button's (10, 0) lands on (100,
  // 10). The place (7, 7) it had before doesn't count.
  expect(button.toGlobal({ x: 10, y: 0 })).toMatchObject({ x: expect.closeTo(100, 0), y: expect.closeTo(10, 0) });
  // From now on its place is the caller's: playing moves the slot around it and must leave this 5
  // alone.
  button.x = 5;
  boxer.play('strike', 1);
  pass(1);
  expect([arm.display, button.x, own?.parent]).toEqual([button, 5, null]);

  arm.display = undefined;
  boxer.play('idle');
  pass(0.1);
  // Emptying a slot hands the object back undestroyed, and playing on doesn't bring the slot's own
  // picture back.
  expect([arm.display, button.parent, button.destroyed]).toEqual([undefined, null, false]);
  arm.display = own;
  expect(boxer.children.map(({ label }) => label)).toEqual(['body', 'arm', 'hand', 'flash']);
});

test('an action is laid over the loop that goes on, and the loop takes over where it is', () => {
  // The body hangs on the root, so its left edge is -11 plus the way `idle` has slid it.
  const at = (): number => boxer.slotBox('body')!.x;
  boxer.play('idle', 0);
  pass(0.5);
  expect(at()).toBeCloseTo(-11 + 25, 0);
  boxer.play('strike', 1);
  pass(0.25);
  // The loop went on beneath the action: 0.5 + 0.25 seconds make 37.5. Going back to `idle` then
  // keeps that time instead of starting at 0.
  expect(at()).toBeCloseTo(-11 + 37.5, 0);
  boxer.play('idle', 0);
  expect(at()).toBeCloseTo(-11 + 37.5, 0);
});

test('a light is in the scene only while an animation plays that needs it', () => {
  const isThere = (): boolean | undefined => boxer.slot('flash')?.display?.visible;
  const seen = [isThere()];
  for (const animation of ['idle', 'strike', 'idle', 'strike']) {
    // Judged over the whole animation, not by the moment: at the start of `strike` the flash has
    // an alpha of 0 and is in the scene all the same.
    boxer.play(animation, 1);
    seen.push(isThere());
  }
  boxer.reset();
  expect([...seen, isThere()]).toEqual([false, false, true, false, true, false]);
});

test('a slot has a box that moves with it, and the armature one that stays', () => {
  // From -11 at the body to 111 at the arm. The hand's box reaches lower but has no picture and
  // doesn't count.
  expect([boxer.width, boxer.height]).toEqual([122, 22]);
  expect(boxer.slotBox('hand')).toMatchObject({ x: 95, y: 45, width: 10, height: 10 });
  boxer.stopAt('strike', 0.5);
  // The turned arm carries the hand from (0, 50) to (-50, 0) beside it, thus to (50, 0), and its
  // box begins 5 before that.
  expect(boxer.slotBox('hand')).toMatchObject({ x: expect.closeTo(45, 0), y: expect.closeTo(-5, 0) });
  expect(boxer.width).toBe(122);
});

test('a file is read once for all who use it, and again after the last has gone', () => {
  const read = vi.mocked(getBytes);
  const own = new ArmatureFactory();
  expect([factory.add('one', 'boxer'), own.add('two', 'boxer'), own.add('three', 'nobody')]).toEqual([
    true,
    true,
    false,
  ]);
  const last = factory.build('whatever the only one is called', 'one');
  own.clear();
  factory.remove('one');
  // Both factories have let go, but `last` still holds the data, so nothing is read again. Only
  // after it is destroyed does the next `add` read the file a second time. No other test here has
  // the boxer's file read through a factory, which would upset these counts.
  expect(factory.add('one', 'boxer')).toBe(true);
  expect(read.mock.calls.filter(([key]) => key === 'boxer_ske_dbbin').length).toBe(1);
  factory.remove('one');
  last.play('strike', 1);
  pass(0.3);
  expect([last.hasArt, last.playing]).toEqual([true, true]);
  last.destroy();
  factory.add('one', 'boxer');
  expect(read.mock.calls.filter(([key]) => key === 'boxer_ske_dbbin').length).toBe(2);
});

test('what stands in a slot learns that it is on the stage', () => {
  const seen: string[] = [];
  const button = new Group();
  button.on('onStage', () => seen.push('on')).on('offStage', () => seen.push('off'));
  stage.addChild(boxer);
  boxer.slot('arm')!.display = button;
  boxer.slot('arm')!.display = undefined;
  expect(seen).toEqual(['on', 'off']);
});

test('touches hit its whole box, and live objects in slots beyond it', () => {
  const button = new Group();
  button.eventMode = 'static';
  button.hitArea = new Rectangle(0, 0, 30, 30);
  boxer.slot('hand')!.display = button;
  boxer.position.set(300, 300);
  const pond = new Group();
  pond.enableRenderGroup();
  pond.addChild(boxer);
  const touched = (x: number, y: number): unknown => {
    // Nothing is rendered here, so the transforms have to be brought up to date by hand before a
    // hit test can use them.
    updateRenderGroupTransforms(pond.renderGroup, true);
    return new EventBoundary(pond).hitTest(x, y);
  };
  expect(touched(340, 305)).not.toBe(boxer);
  boxer.eventMode = 'static';
  // The armature's box ends at 311 from the top, so 330 misses it. The button in the hand's slot
  // covers 400 to 430 across and 350 to 380 down, outside that box, and is hit by itself.
  expect([touched(340, 305), touched(340, 330), touched(415, 365)]).toEqual([boxer, null, button]);
});

test('damaged, cut and foreign files are refused', () => {
  const damaged = bytes.slice();
  // A single flipped bit has to be enough for a refusal.
  damaged[40] ^= 1;
  const later = bytes.slice();
  later[3]++;
  for (const file of [damaged, later, bytes.slice(0, -3), new Uint8Array([1, 2])]) {
    expect(() => readArmatures(file.slice().buffer)).toThrow();
  }
});
