/*
 * Tests the scheduling of StageUtil and the waits of Delay against a clock moved by hand.
 * StageUtil is static, so its events and ids carry over from test to test; `told` gathers what ran
 * and starts empty for each.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { handClock } from '../../engine/handClock';
import { onStepError } from '../../engine/ticker';
import { Delay } from '../../spare/Delay';
import { StageUtil } from './StageUtil';

let clock: ReturnType<typeof handClock>;
let told: string[];
const tell = (name: string) => () => told.push(name);
beforeAll(() => {
  clock = handClock();
  StageUtil.Init();
  StageUtil.Init();
  // The first frame only sets StageUtil's `ticked` flag and schedules no pass, so it is used up
  // before the tests.
  clock.pass(16);
});
beforeEach(() => {
  told = [];
});

test('events run in the order of scheduling, once a pass, and ids are never used again', () => {
  const ids = [StageUtil.AddEvent(tell('a')), StageUtil.AddEvent(tell('b'), null, null, -5)];
  clock.pass(48);
  expect(told).toEqual(['a', 'b']);
  // Both have run their one time and left the dictionary, so nothing is there to cancel.
  expect(ids.map((id) => StageUtil.CancelEvent(id))).toEqual([false, false]);
  expect(ids).not.toContain(StageUtil.AddEvent(tell('c')));
  expect([StageUtil.AddEvent(null), StageUtil.CancelEvent(-1), StageUtil.CancelEvent(undefined)]).toEqual([
    -1,
    false,
    false,
  ]);
  // Lets 'c' run now, as it would otherwise write into the next test's list.
  clock.pass(16);
});

test('an interval counts from the last call: late ones are not made up for', () => {
  const id = StageUtil.AddEvent(tell('tick'), null, null, 1000, -1);
  clock.pass(2100, 100);
  expect(told.length).toBe(2);
  // One frame of 5000 ms brings one call, not five. The interval counts on from there, so 900 ms
  // more are too few for the next.
  clock.pass(5000, 5000);
  expect(told.length).toBe(3);
  clock.pass(900, 100);
  expect(told.length).toBe(3);
  StageUtil.CancelEvent(id);
  expect(StageUtil.checkEventActive(id)).toBe(false);
  clock.pass(2000);
  expect(told.length).toBe(3);
});

test('callbacks may schedule and cancel while the pass runs, and a broken one ends like the others', () => {
  onStepError((error) => told.push(`${error}`));
  let later = 0;
  StageUtil.AddEvent(() => {
    // `later` is filled in before the pass starts and its event comes after this one, so the
    // cancel still takes effect in the same pass.
    StageUtil.CancelEvent(later);
    StageUtil.AddEvent(tell('next pass'));
    throw 'broken';
  });
  later = StageUtil.AddEvent(tell('cancelled'));
  clock.pass(16);
  expect(told).toEqual(['broken']);
  clock.pass(32);
  expect(told).toEqual(['broken', 'next pass']);
});

test('owners get their parameter, and all they scheduled ends with one call', () => {
  const seen: unknown[] = [];
  function hear(this: unknown, ...given: unknown[]): void {
    seen.push(this, ...given);
  }
  const owner = {};
  // With an owner but no parameter the callback gets no argument at all: this adds one entry to
  // `seen`, the gift adds two.
  StageUtil.AddEvent(hear, owner);
  StageUtil.AddEvent(hear, owner, 'gift');
  clock.pass(16);
  expect(seen).toEqual([owner, owner, 'gift']);
  StageUtil.AddEvent(hear, owner, 'gone');
  StageUtil.AddEvent(tell('other'), {});
  StageUtil.CancelEventFromObj(owner);
  clock.pass(16);
  expect([seen.length, told]).toEqual([3, ['other']]);
});

test('a wait settles after its time, and never once its owner has gone', async () => {
  const [view, other] = [{}, {}];
  Delay.add(1000, view).then(tell('view'));
  Delay.add(1000, other).then(tell('other'));
  clock.pass(500);
  Delay.removeByKey(view);
  clock.pass(600);
  // Promise callbacks run as microtasks, so the test has to yield before it looks.
  await Promise.resolve();
  expect(told).toEqual(['other']);
});
