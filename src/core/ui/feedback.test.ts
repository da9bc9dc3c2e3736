/*
 * Checks what the player gets back from a touch: buttons that grow, darken and sound, tips under
 * the finger, windows that open and close, the waiting overlay and short messages. Each test works
 * on a fresh stage with real presses and releases, and steps the time on for what moves. Several
 * of these things are kept and used again, so the tests also look for what an earlier use leaves
 * behind.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { cancel, freshStage, press, release, shows, stage, step, tapAt, texts } from '../../../test/stage';
import { Group, Rect } from '../../engine/display';
import { FilterEnmu } from '../effects/FilterEnmu';
import { Director } from '../screens/Director';
import { SoundMgr } from '../sound/SoundMgr';
import { DisLongPress } from './LongPress';
import { RedTipsUitls } from './RedTipsUitls';
import { popTips } from './tips';
import * as UIUtil from './UIUtil';
import { UIWrap } from './UIWrap';

beforeEach(() => {
  // The overlay is held outside the stage and could still be up from an earlier test, so it goes
  // before the stage is replaced.
  UIUtil.closeLoading();
  Director.initFramework(freshStage());
});

test('a red dot outlives the screen that it hung on', () => {
  const dotOn = (): Group => {
    const screen = Director.getGameLayer().addChild(new Group());
    RedTipsUitls.addRed(screen, RedTipsUitls.GIFT, 10, 10);
    return screen;
  };
  // Destroys everything on the screen, which would take the dot along; the next screen must still
  // get a live one.
  dotOn().destroy({ children: true });
  expect(dotOn().children.map(({ x, destroyed }) => [x, destroyed])).toEqual([[10, false]]);
});

// ── Buttons ──────────────────────────────────────────────────────────────────

const button = (label = 'okBtn') => {
  const node = Director.getGameLayer().addChild(Object.assign(new Rect(100, 50), { label }));
  node.position.set(100, 100);
  return node;
};
/**
 * Inside the button, which covers 100 to 200 across and 100 to 150 down; `off` is far outside.
 */
const on = { x: 140, y: 120 };
const off = { x: 600, y: 500 };

// Sliding off still acts here, unlike on the buttons of a dialog. A touch that the system cancels
// does not, though the button returns to its size all the same.
test.each([
  ['lets go on it', () => release(on), 1],
  ['slides off it', () => release(off), 1],
  // It may buy something.
  ['is taken away by the phone', () => cancel(), 0],
])('when the finger %s, a button has acted as often as it should', (_how, end, times) => {
  const node = button();
  const act = vi.fn();
  new UIWrap(node).onClick = act;
  press(on);
  expect(node.scaleX).toBeCloseTo(1.1);
  end();
  expect([act.mock.calls.length, node.scaleX]).toEqual([times, 1]);
});

test('a finger that comes from elsewhere is only heard', () => {
  const play = vi.spyOn(SoundMgr, 'playSound');
  const act = vi.fn();
  new UIWrap(button('closeBtn')).onClick = act;
  // The press starts outside, so the release alone makes the sound, and nothing is done.
  press(off);
  release(on);
  expect([act.mock.calls.length, play.mock.lastCall]).toEqual([0, ['clickBtn1']]);
});

test('a button under many fingers keeps its size', () => {
  const node = button();
  node.scale.set(0.8);
  new UIWrap(node);
  for (let i = 0; i < 3; i++) {
    press(on, 1);
    press(on, 2);
    // Pressing adds 0.1 to the size and does not multiply it: 0.8 becomes 0.9, not 0.88. The
    // second finger adds nothing, and three rounds would show any drift.
    expect(node.scaleX).toBeCloseTo(0.9);
    release(on, 1);
    release(on, 2);
  }
  expect(node.scaleX).toBeCloseTo(0.8);
});

test('a button that darkens is bright again afterwards', () => {
  const node = button();
  // With 2 the button darkens under the finger.
  new UIWrap(node, false, 2);
  press(on);
  expect(node.filters).toEqual(FilterEnmu.getFilter(FilterEnmu.DARK));
  release(on);
  expect(node.filters ?? []).toHaveLength(0);
});

test.each([
  ['is let go', () => release(on)],
  ['goes under the finger', (held: DisLongPress) => held.destroy()],
])('what a part is called leaves when it %s', (_how, end) => {
  const held = new DisLongPress(button(), '锁定卡', '锁定一条鱼');
  press(on);
  expect(texts()).toContain('锁定卡');
  end(held);
  expect(texts()).not.toContain('锁定卡');
});

// ── Windows ──────────────────────────────────────────────────────────────────

test('a window grows about its middle and stands where it stood, however often it is cut short', () => {
  const window = stage.addChild(Object.assign(new Group(), { x: 200, y: 100, width: 400, height: 300 }));
  const done = vi.fn();
  UIUtil.popView(window);
  // A quarter larger means 100 wider and 75 higher; half of each goes to the left and top: 200 -
  // 50 = 150 and 100 - 37.5 = 62.5.
  expect([window.x, window.y, window.scaleX]).toEqual([150, 62.5, 1.25]);
  step(100);
  // Starts again in mid-move. The window must aim for its resting place, not for where it happens
  // to be.
  UIUtil.popView(window, done);
  step(290);
  expect([window.x, window.y, window.scaleX, done.mock.calls.length]).toEqual([200, 100, 1, 1]);
  UIUtil.closeView(window);
  step(220);
  // Shrinking about the middle shifts x, yet it is back at 200 in the end, ready for the next
  // opening.
  expect([window.x, window.scaleX]).toEqual([200, 0]);
});

// ── Waiting ──────────────────────────────────────────────────────────────────

test('waiting keeps fingers away at once, turns after half a second and ends by itself', () => {
  const act = vi.fn();
  Director.getUILayer().addChild(button()).on('pointertap', act);
  const reaches = (): boolean => {
    // Forgets earlier taps, so that the answer is about this one only.
    act.mockClear();
    tapAt(on.x, on.y);
    return act.mock.calls.length > 0;
  };
  for (const child of Director.getUILayer().children) child.eventMode = 'static';
  expect(reaches()).toBe(true);
  UIUtil.startLoading();
  const [overlay] = Director.getTopLayer().children;
  const ring = overlay.children[0];
  expect([reaches(), shows(ring)]).toEqual([false, false]);
  step(520, 20);
  expect(shows(ring)).toBe(true);
  // Two starts need only one close; they are not counted.
  UIUtil.startLoading();
  UIUtil.closeLoading();
  expect(reaches()).toBe(true);
  UIUtil.startLoading();
  step(14_000, 100);
  // Starts the limit anew: 28 seconds after the start it still waits, and it ends between 14 and
  // 15.2 seconds after the reset.
  UIUtil.resetLoading();
  step(14_000, 100);
  expect(reaches()).toBe(false);
  step(1_200, 100);
  expect(reaches()).toBe(true);
});

test('a tip rises, fades and is used again', () => {
  const tip = popTips('金币不足');
  expect([tip.x, tip.y, texts()]).toEqual([640, 360, ['金币不足']]);
  step(1300);
  expect([tip.parent, texts()]).toEqual([null, []]);
  expect(popTips('欢迎')).toBe(tip);
  // Lets the tip run out, so that none is still moving when the test ends.
  step(1300);
});
