/*
 * Plays a small chest, built in memory, through the room's factory, the loading cache and the
 * effects on top of them. Resources are mocked: fetches wait in a list until a test lets them
 * arrive, and the clock moves by hand, so loading and playing happen at known moments. The tests
 * share one factory and its data, and follow displays from being handed out through their return
 * to reuse or destruction.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { buildArmature } from '../../../tools/pack/armature/index.mjs';
import { ArmatureFactory, sharedFactory } from '../../engine/armature/ArmatureFactory';
import type { ArmatureEvent } from '../../engine/armature/read';
import { Group, Picture, Texture } from '../../engine/display';
import { handClock } from '../../engine/handClock';
import { ZQAniEffect } from '../../spare/ZQAniEffect';
import { DBCache } from './DBCache';
import { DBFactory } from './DBFactory';

/**
 * The three events lie within the 0.4 seconds of `open`, so one pass tells creak, light and coins
 * in that order.
 */
const chest = buildArmature('chest', {
  bones: { root: {}, prize: { parent: 'root' } },
  slots: {
    root: { draw: (ctx: CanvasRenderingContext2D) => ctx.fillRect(0, 0, 20, 20) },
    prize: { box: [0, 0, 10, 10] },
  },
  animations: {
    open: { length: 0.4, events: { creak: 0.1, light: 0.2, coins: 0.3 }, moves: [] },
    idle: { length: 1, times: 0, moves: [] },
  },
});
const frames = Object.fromEntries(chest.textures.map(({ name }) => [name, [0, 0, 1, 1] as const]));
/** Resources arrive one after the other, and only those of the chest exist. */
let arriving: (() => void)[] = [];
/**
 * Replaced by a test to stand for pictures that were loaded anew; the mock reads it at each call.
 */
let page = Texture.WHITE;
// Vitest moves this call above the imports, so the values of this module may be named only inside
// functions that run later. Reading them at once would throw.
vi.mock('../../engine/resources', () => ({
  getBytes: (key: string) => (key === 'chest_ske_dbbin' ? chest.bytes.slice().buffer : undefined),
  getJson: () => ({ frames }),
  getTexture: (key: string) => (key ? page : undefined),
  hasRes: () => false,
  fetchRes: (_key: string, done: (found: boolean) => void) => arriving.push(() => done(true)),
}));

const factory = DBFactory.instance;
const clock = handClock();
const log = vi.spyOn(console, 'log').mockImplementation(() => {});
// The returned function runs after each test and empties the room's pools. The cache is not
// cleared here.
beforeEach(() => {
  arriving = [];
  log.mockClear();
  return () => factory.clearAll();
});

test('the room gets its displays back as if they were new', () => {
  // Nothing is idle yet, so both are newly made. The second stays out, which leaves the first as
  // the only one that can come back.
  const [first, second] = [factory.getDB('chest', 'chest'), factory.getDB('chest', 'chest')];
  expect(first).not.toBe(second);
  first.play('idle', 0);
  first.position.set(9, 9);
  first.scale.set(-2);
  first.angle = 30;
  const [label, cover] = [new Group(), new Group()];
  first.put('prize', label);
  first.put('root', cover);
  const late = vi.fn();
  factory.playAndAutoRemove(first, 1, 'open', late);
  factory.revertDB(first);
  // The second return must not pool it twice, or two owners would later hold the same display.
  factory.revertDB(first);
  expect([first.visible, first.clocked, first.playing]).toEqual([false, false, false]);
  expect(factory.getDB('chest', 'chest')).toBe(first);
  expect([first.visible, first.clocked, first.x, first.scale.x, first.angle]).toEqual([true, true, 0, 1, 0]);
  // The prize slot has a box but no drawing, so it is empty again, while root gets back its own
  // picture.
  expect([label.parent, cover.parent, first.slot('prize')?.display]).toEqual([null, null, undefined]);
  expect(first.slot('root')?.display).toBeDefined();
  expect(factory.getDB('chest', 'chest')).not.toBe(first);
  // The callback of the earlier owner was still waiting for a finished pass. Playing `open` to its
  // end shows that the return dropped it.
  first.play('open', 1);
  clock.pass(1000);
  expect(late).not.toHaveBeenCalled();
});

test('what comes back after the room was cleared is freed, with its data', () => {
  const [out, idle] = [factory.getDB('chest', 'own'), factory.getDB('chest', 'own')];
  factory.revertDB(idle);
  factory.clearAll();
  // The data goes with the idle display although another one built from it is still out.
  expect([idle.destroyed, out.destroyed, sharedFactory.has('own')]).toEqual([true, false, false]);
  // Clearing removed the pool itself, so the display has nowhere to go and is destroyed.
  factory.revertDB(out);
  expect(out.destroyed).toBe(true);
});

test('missing art is logged, still plays to its end, and is never pooled', () => {
  const done = vi.fn();
  const ghost = factory.getDB('ghost', 'ghost');
  expect(log).toHaveBeenCalledWith('[Animation] 动画文件有问题 ghost');
  factory.playAndAutoRemove(ghost, 1, 'boo', done);
  clock.pass(50);
  expect(done).toHaveBeenCalledTimes(1);
  // Its pool exists, but without art it is destroyed rather than kept, so that the next request
  // tries to build it again.
  factory.revertDB(ghost);
  expect(factory.getDB('ghost', 'ghost')).not.toBe(ghost);
});

test('the cache loads first and then hands over; a second return frees the display', () => {
  const cache = DBCache.Inst();
  const got = vi.fn();
  cache.asyncGet('chest', got);
  // All three files must arrive before the callback runs.
  expect([arriving.length, got.mock.calls.length]).toEqual([3, 0]);
  for (const arrive of arriving) arrive();
  const [[display]] = got.mock.calls;
  expect(display.key).toBe('chest>groupchest');

  cache.revert(display);
  cache.asyncGet('chest', got);
  expect(got.mock.calls[1][0]).toBe(display);
  cache.revert(display);
  // The display is already idle, so this return destroys it and takes it out of the pool.
  cache.revert(display);
  expect(display.destroyed).toBe(true);
  // With the pool empty this starts new fetches. They are not let through here, so the callback
  // stays at two calls.
  cache.asyncGet('chest', got);
  expect(got).toHaveBeenCalledTimes(2);
});

test('a window that opens again shows the pictures that it has loaded', () => {
  const cache = DBCache.Inst();
  const [before, other] = [cache.get('chest', 'own'), cache.get('chest')];
  cache.revert(before);
  // The idle display still shows the former page. The next `get` notices the difference, frees it
  // and builds another; `other` is in use and stays.
  page = new Texture();
  expect([cache.get('chest', 'own').page, before.destroyed, other.destroyed]).toEqual([page, true, false]);
});

test('another scene frees what is idle; what plays on over it keeps its art', () => {
  const cache = DBCache.Inst();
  const [idle, playing] = [cache.get('chest', 'own'), cache.get('chest', 'own')];
  cache.revert(idle);
  // Only `idle` is in the pool. The shared data goes too, yet `playing` holds on to the art it was
  // built with.
  cache.clear();
  expect([idle.destroyed, sharedFactory.has('own')]).toEqual([true, false]);
  expect([playing.destroyed, playing.hasArt]).toEqual([false, true]);
});

const effect = (animation = 'open'): ZQAniEffect => new ZQAniEffect([animation, 'chest', 'chest', 'chest']);

test('listeners of an effect live until the end of the pass; then its callback runs', async () => {
  const told: unknown[] = [];
  const chestOpens = effect();
  const waited = chestOpens.AsyncPlayEffect(2);
  chestOpens.addDbEvent(({ name }: ArmatureEvent) => told.push(name));
  // It may be called twice: creak leaves 1, light leaves 0, and at coins it is gone. The name
  // comes first each time because that listener was added first.
  chestOpens.addEffectEvent((_event, remaining) => told.push(remaining), {}, 2, 'frameEvent');
  clock.pass(1000);
  expect(told).toEqual(['creak', 1, 'light', 0, 'coins']);
  expect(await waited).toMatchObject({ type: 'loopComplete', animation: 'open' });
  chestOpens.simpleRelease();
  await expect(chestOpens.AsyncPlayEffect(1)).rejects.toThrow('error');
  expect(ZQAniEffect.allZQAniEffects.has(chestOpens.uid)).toBe(false);
});

test('idle effects are handed out again, apart for every extra text', () => {
  const get = (extra?: string): ZQAniEffect => ZQAniEffect.getEffect('chest', 'chest', 'open', null, extra);
  const [first, other] = [get(), get('gold')];
  first.alpha = 0;
  ZQAniEffect.returnEffect(first);
  ZQAniEffect.returnEffect(other);
  // The entries are evaluated in order, so `alpha` is read after `get()` has handed the effect out
  // again.
  expect([get('gold'), get(), first.alpha]).toEqual([other, first, 1]);
  ZQAniEffect.returnEffect(first);
  ZQAniEffect.disposeEffsByResName('chest');
  expect([first.m_db, get() === first]).toEqual([undefined, false]);
});

test('an effect that ends with its view, or has no art, is not kept', () => {
  const view = new Group();
  const inside = view.addChild(effect());
  // The effect is destroyed as a child, without being returned, and must still leave the register.
  view.destroy({ children: true });
  const ghost = ZQAniEffect.getEffect('ghost', 'ghost');
  ZQAniEffect.returnEffect(ghost);
  expect([inside, ghost].map(({ uid }) => ZQAniEffect.allZQAniEffects.has(uid))).toEqual([false, false]);
});

test('a private factory forgets the data of an effect that is disposed', () => {
  const own = new ArmatureFactory();
  // The data is added to the factory given here under the name `mine`, so the test can ask that
  // factory for it.
  const flash = new ZQAniEffect(['open', 'chest', 'mine', 'chest'], null, own, true);
  expect([own.has('mine'), flash.isPlaying()]).toEqual([true, true]);
  flash.dispose();
  expect(own.has('mine')).toBe(false);
});

test('slots take pictures by their middle, others as asked, and nothing when empty', () => {
  const chestOpens = effect();
  const icon = new Picture(Texture.WHITE);
  icon.width = 100;
  icon.height = 60;
  chestOpens.changeSlotDisplay('prize', icon);
  // The middle of 100 by 60 is 50, 30.
  expect([icon.pivot.x, icon.pivot.y, chestOpens.getSlotDisplay('prize')]).toEqual([50, 30, icon]);
  chestOpens.changeSlotDisplay('prize', new Picture());
  expect(chestOpens.getSlotDisplay('prize')).toBeUndefined();

  const label = new Group();
  label.x = 7;
  // The label is wrapped in a group that sits in the slot, and its own offset of 7 is set to 0.
  const around = chestOpens.changeSlotDisplay1('prize', label, true, true);
  expect([around?.children[0], label.x, chestOpens.eventMode]).toEqual([label, 0, 'static']);
  // An unknown slot yields nothing and leaves the label where it was; `label.parent` is read after
  // that call.
  expect([chestOpens.changeSlotDisplay1('none', label), label.parent]).toEqual([undefined, around]);
  chestOpens.changeSlotDisplay1('prize', null);
  expect(chestOpens.getSlot('prize')?.visible).toBe(false);
});

test('half way on its curve an effect is drawn towards the middle point', () => {
  const coin = effect();
  // Half way, a quadratic curve weighs its points 1/4, 1/2 and 1/4: x is 50 + 50 = 100, y is -200
  // / 2 = -100. The middle point itself is not reached.
  Object.assign(coin, { Aim1Point: { x: 0, y: 0 }, vertexPoint: { x: 100, y: -200 }, Aim2Point: { x: 200, y: 0 } });
  coin.parabola = 0.5;
  expect([coin.x, coin.y]).toEqual([100, -100]);
});
