/*
 * Drives coin flights, item flights and a few tween, filter and label helpers on a fresh stage
 * whose time moves only through step. Before each test the tables, the models, one item picture
 * and an empty layer are set up anew, and three kinds of notification are recorded in heard. Tests
 * launch something into the layer, advance the time, then compare heard and the layer's children
 * with what should have arrived and gone. Items also need a turn of the event loop before
 * stepping, because their pictures arrive asynchronously.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { freshStage, givePictures, stage, step } from '../../../test/stage';
import { fill } from '../../config/table';
import { type Container, Group, Rect } from '../../engine/display';
import { getTexture } from '../../engine/resources';
import { AtlasNumberLabel } from '../../spare/AtlasNumberLabel';
import { TweenUtil } from '../../spare/TweenUtil';
import { RoomModel } from '../model/RoomModel';
import { UserModel } from '../model/UserModel';
import { NotifyEnum } from '../NotifyEnum';
import { NetManager } from '../net/NetManager';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { openPayout } from '../session/payouts';
import { flyCoins, flyCoinsTOTOTO } from './coinFlights';
import { FilterEnmu } from './FilterEnmu';
import { FlyItem } from './FlyItem';
import { flyItems, flyProp, flyPropToUI } from './itemFlights';
import { ShakeUtils } from './ShakeUtils';
import { TweenTools } from './TweenTools';

const ME = 7;
const from = [640, 300] as const;
const seat = [300, 700] as const;
let heard: unknown[];
let layer: Group;
/**
 * A copy, because landing icons leave the layer and would change a list that a test still holds.
 */
const flying = (): Container[] => layer.children.slice();
/**
 * Earlier listeners of the kind go first, since this runs before each test and a message would
 * otherwise be recorded several times. The listener reads heard when a message comes, so it writes
 * to the array of the current test.
 */
const hear = (id: NotifyEnum): void => {
  _Notification_.removebByType(id);
  _Notification_.subscrib(id, (data) => heard.push(data));
};

beforeEach(async () => {
  fill({
    Fish_Table: Object.fromEntries([2, 9, 12, 150].map((score) => [score, { id: score, score }])),
    Item_Table: { 40001: { id: 40001 }, 50003: { id: 50003 } },
  });
  Director.initFramework(freshStage());
  const player = new UserModel();
  Director.registerModel(UserModel, player);
  player.setUserId(ME);
  Director.registerModel(RoomModel, new RoomModel());
  await givePictures({ goodsicon_40001_png: [100, 100] });
  heard = [];
  layer = stage.addChild(new Group());
  for (const id of [NotifyEnum.ADD_COINS, NotifyEnum.SET_PROP_NUM, NotifyEnum.POP_EXCHANGE]) hear(id);
});

/** What still flies lands before the next test. */
afterEach(async () => {
  // Lets waiting picture callbacks run first, so that icons still waiting for a picture are under
  // way before the time is moved on.
  await new Promise((done) => setImmediate(done));
  step(8000, 100);
});

// ── Coins ────────────────────────────────────────────────────────────────────

test.each([
  [0, 10],
  [2, 4],
  [9, 2],
  [12, 3],
  [150, 9],
])('a catch of fish %d throws %d coins', (fish, count) => {
  // Coins join the layer at once, though still invisible, so they can be counted without a step.
  // Score 9 is below 10 and gives 2 coins, 12 is below 13 and gives 3, 150 is past the last step
  // and gives 9. Fish 0 skips the score and gives 10.
  flyCoins(null, fish, from, seat, layer, ME);
  expect(flying()).toHaveLength(count);
});

test('the whole amount arrives with the first coin, once, though no coin is drawn', () => {
  flyCoins(openPayout(ME, 500), 150, from, seat, layer, ME);
  // The first coin waits 800 ms, hops for 405, lies for 800 and flies for 400, so it lands at 2405
  // ms. At 2380 nothing may be booked yet; at 2440 the first has landed, while the second is due
  // only at 2455.
  step(2380);
  expect(heard).toEqual([]);
  step(60);
  expect(heard).toEqual([{ userId: ME, count: 500 }]);
  // The ninth coin starts 400 ms after the first and lands at 2805 ms, so by now all are back in
  // the pool and none has booked the payout again.
  step(3000);
  expect([heard.length, flying()]).toEqual([1, []]);
});

test('coins that were given are credited even when none of them flies', () => {
  NetManager.settled = true;
  // With a count of 0 there is no coin whose landing could book the payout, so the call books it
  // itself, before any step.
  flyCoinsTOTOTO(openPayout(ME, 800), 0, layer, seat, ME, from);
  expect(heard).toEqual([{ userId: ME, count: 800 }]);
});

// ── Items ────────────────────────────────────────────────────────────────────

test('an item lands, tells its counter and is used again', async () => {
  const landed = vi.fn();
  flyPropToUI({ itemId: 40001, count: 2 }, seat, 640, 300, layer, landed, ME);
  // Keeps the two icons, to recognise one of them when it is launched again.
  const icons = flying();
  await new Promise((done) => setImmediate(done));
  step(6000);
  // Only the icon launched last carries the callback, so it runs once, with the count of the whole
  // reward and not once per icon.
  expect(landed.mock.calls).toEqual([[2]]);
  expect([heard.length, flying()]).toEqual([2, []]);
  // A landed icon goes back to the pool, and the next launch takes from there before it makes a
  // new one.
  flyItems(1, 40001, from, seat, layer, ME);
  expect(icons).toContain(flying()[0]);
});

test('an item that leaves before its picture comes stays away', async () => {
  flyItems(1, 40001, from, seat, layer, ME);
  const [icon] = flying();
  // Destroyed while its picture is still on the way: the late arrival must neither put it back on
  // the layer nor send a message.
  icon.destroy();
  await new Promise((done) => setImmediate(done));
  step(6000);
  expect([heard, icon.parent]).toEqual([[], null]);
});

test('fish tickets tell how many they are, and two fly for none', () => {
  flyItems(0, 30002, from, seat, layer, ME);
  // The message goes out at launch with the true count of 0; only afterwards is the number of
  // icons raised to 2.
  expect([heard, flying().length]).toEqual([[{ count: 0, gunPos: seat }], 2]);
});

test('a big win flies coins first, and its end is told when the last icon has landed', async () => {
  const end = vi.fn();
  const play = vi.spyOn(FlyItem.prototype, 'play');
  flyProp(
    30,
    [
      { itemId: 40001, count: 100 },
      { itemId: 10001, count: 9 },
    ],
    seat,
    300,
    layer,
    end,
    ME,
  );
  // The coins come first although they stand second in the list. Their number is the 30 passed as
  // goldCount, not the item's own 9, and the 100 of the other item is cut to 30. The fifth
  // argument is the position of the entry, shared by all its icons.
  expect(play.mock.calls.map(([itemId, , , , entry]) => `${itemId} ${entry}`)).toEqual([
    ...Array(30).fill('10001 0'),
    ...Array(30).fill('40001 1'),
  ]);
  await new Promise((done) => setImmediate(done));
  step(6000);
  expect(end).toHaveBeenCalledTimes(1);
  // No gold means no icon at all, so the end is told during the call itself.
  flyProp(0, [{ itemId: 10001, count: 9 }], seat, 300, layer, end, ME);
  expect(end).toHaveBeenCalledTimes(2);
});

// ── Recipes ──────────────────────────────────────────────────────────────────

test('a spinner goes on in its direction until it is told to stop', () => {
  const ring = stage.addChild(new Rect(10, 10));
  TweenTools.rotation(ring, 100, -90);
  step(350);
  // A quarter turn back every 100 ms makes about -315 degrees after 350 ms, so the angle runs on
  // past one step instead of starting over.
  expect(ring.angle).toBeLessThan(-270);
  TweenTools.clearTween(ring);
  const { angle } = ring;
  step(200);
  expect(ring.angle).toBe(angle);
});

test('gold counts up in steps, with wild digits at its end, and ends exactly', () => {
  const shown: string[] = [];
  const label = { text: '' };
  const onText = (): void => void shown.push(label.text);
  TweenTools.TweenGoldAdd(label, 100, 300_000, 600, { minStep: 50, randomTail: true, suffix: '金', onText });
  step(620);
  // Steps of at least 50 ms fit 12 times into 600 ms, and one more text is allowed for the exact
  // end.
  expect(shown.length).toBeLessThanOrEqual(13);
  expect(shown.at(-1)).toBe('300000金');
});

test.each([
  [200, ['x2', 'x4', 'x6', 'x8', 'x10', 'x10', 'end']],
  [0, ['x10', 'end']],
])('a count over %d ms reads %j', (ms, expected) => {
  const shown: string[] = [];
  // Has only a setter, so every write is recorded, even one that repeats the text before it.
  const label = {
    set text(text: string) {
      shown.push(text);
    },
  } as { text: string };
  TweenUtil.AddLabel(label, 0, 10, ms).call(() => shown.push('end'));
  step(230);
  expect(shown).toEqual(expected);
});

test('a shake ends at home, and a new one takes over', () => {
  const [first, second] = [stage.addChild(new Group()), stage.addChild(new Group())];
  const shake = ShakeUtils.Instance;
  shake.shakeObj(first, 0, 20, 10);
  step(120);
  // Still away from home after 120 ms: with a duration of 0 the shake goes on until another one
  // replaces it.
  expect(first.x === 0 && first.y === 0).toBe(false);
  shake.shakeObj(second, 0.2, 20, 10);
  // Starting the second shake puts the first object back at once, without a step.
  expect([first.x, first.y]).toEqual([0, 0]);
  step(400);
  expect([second.x, second.y]).toEqual([0, 0]);
  // The second object's shake is over, so neither a new shake nor stop may move it back from its
  // new place.
  second.position.set(50, 0);
  shake.shakeObj(first, 0, 20, 10);
  shake.stop();
  expect(second.x).toBe(50);
});

test('looks are shared', () => {
  expect(FilterEnmu.getFilter(FilterEnmu.GRAY)).toBe(FilterEnmu.getFilter(FilterEnmu.GRAY));
  expect(FilterEnmu.getFilter(99)).toBeNull();
});

test('drawn letters stand close together, and what is not drawn takes no room', async () => {
  await givePictures({ glyph_png: [20, 30] });
  const glyph = getTexture('glyph_png');
  // Only digits get a glyph, so the middle character of the text below has none. Each glyph is 20
  // wide with a gap of -2: the second digit starts at 18, the text ends at 38, and centring puts
  // the pivot at 19.
  const label = new AtlasNumberLabel((name) => (/^f_\d_png$/.test(name) ? glyph : undefined), 'f_', -2);
  label.autoCenter = true;
  label.text = '1金2';
  const places = label.children.filter(({ visible }) => visible).map(({ x }) => x);
  expect([places, label.textWidth, label.textHeight, label.pivot.x]).toEqual([[0, 18], 38, 30, 19]);
  label.text = '1'.repeat(30);
  // A label makes at most 24 glyphs, however long its text is.
  expect(label.children).toHaveLength(24);
});
