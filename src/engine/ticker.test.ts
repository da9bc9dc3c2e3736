/*
 * Moves time by hand and checks the clock, the order and number of the ticker's calls, and the
 * pacing of frames. Most tests plan callbacks, let time go by through `clock.pass()` or
 * `ticker.step()`, and compare what was noted. The ticker's phases and timers live at module level
 * and outlast a test, so what joins a phase has to leave it again.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { getTimer, setClockSource } from './clock';
import { handClock } from './handClock';
import { pace, startLoop } from './loop';
import {
  callLater,
  clearOwner,
  clearTimer,
  offFrame,
  onFrame,
  onStepError,
  setRepeater,
  setTimer,
  ticker,
  wait,
} from './ticker';
import { tween } from './tween';

let clock: ReturnType<typeof handClock>;
beforeEach(() => {
  clock = handClock();
});

test('the clock takes in what the wall clock gained while the device slept, and no small corrections', () => {
  let own = 0.5;
  let wall = 5000;
  setClockSource(
    () => own,
    () => wall,
  );
  const at = (ownMs: number, wallMs: number): number => {
    own += ownMs;
    wall += wallMs;
    return getTimer();
  };
  expect(at(100, 100)).toBe(100);
  expect(at(100, 400)).toBe(200);
  expect(at(100, -3_600_000)).toBe(300);
  // Here the wall clock gained 60,000 more than the own one, which counts as sleep: 300 + 100 +
  // 60,000. The 300 gained and the hour lost above were left out.
  expect(at(100, 60_100)).toBe(60_400);
  expect(at(100, 100)).toBe(60_500);
});

test('a step runs tweens, timers, animations, frame callbacks and then what waits for the draw', () => {
  const order: string[] = [];
  // Registered nearly in reverse of the expected order, so that only the phases can bring it
  // about.
  callLater(() => order.push('draw'));
  const leave = ticker.add('animations', () => order.push('animation'));
  const frame = () => order.push('frame');
  onFrame(frame);
  setTimer(() => order.push('timer'), 10);
  tween({}).call(() => order.push('tween'));
  clock.pass(16);
  offFrame(frame);
  leave();
  expect(order).toEqual(['tween', 'timer', 'animation', 'frame', 'draw']);
});

test('a late step owes every call of a repeater, in the order in which timers were due', () => {
  const calls: string[] = [];
  const beat = setRepeater(() => calls.push('beat'), 100);
  // In one step up to 1000, `nextDue()` picks the smallest `due` each time: 50, 100, 200, 300,
  // 350. The beat due at 400 finds its `run` gone.
  setTimer(() => {
    calls.push('stop');
    clearTimer(beat);
  }, 350);
  setTimer(() => calls.push('first'), 50);
  clock.pass(1000, 1000);
  expect(calls).toEqual(['first', 'beat', 'beat', 'beat', 'stop']);
});

test('a timer that is set inside a step waits for the next one', () => {
  let calls = 0;
  const again = () => {
    calls++;
    // Due at once, but its id is above `newest`, which the step fixed beforehand. Without that
    // bound the timer loop would find a new one forever.
    setTimer(again, 0);
  };
  setTimer(again, 0, again);
  clock.pass(48);
  expect(calls).toBe(3);
});

test('timers that start between late steps count from their start', () => {
  let rung = false;
  // The timer is due at 900 + 500 = 1400 from now: a step of 1000 falls short, and 400 more just
  // reach it.
  ticker.ahead = () => 900;
  setTimer(() => {
    rung = true;
  }, 500);
  ticker.ahead = () => 0;
  ticker.step(1000);
  expect(rung).toBe(false);
  ticker.step(400);
  expect(rung).toBe(true);
});

test('a timer that starts as a device wakes waits for none of the hours that it slept', () => {
  const frames: ((now: number) => void)[] = [];
  vi.stubGlobal('document', new EventTarget());
  vi.stubGlobal('cancelAnimationFrame', () => {});
  vi.stubGlobal('requestAnimationFrame', (run: (now: number) => void) => frames.push(run));
  const stop = startLoop({ draw: () => {}, runsHidden: true });
  // Were these hours counted into `due`, two frames could not reach it, as a step takes in at most
  // `LONGEST_STEP`.
  clock.now += 8 * 3_600_000;
  let rung = false;
  setTimer(() => {
    rung = true;
  }, 10);
  for (const now of [0, 16]) {
    clock.now += 16;
    frames.shift()?.(now);
  }
  stop();
  vi.unstubAllGlobals();
  expect(rung).toBe(true);
});

test('clearing an owner ends its timers, waits, frames and deferred calls, and no others', async () => {
  const mine = {};
  const calls: string[] = [];
  const note = (name: string) => () => calls.push(name);
  setTimer(note('timer'), 10, mine);
  setRepeater(note('repeater'), 10, mine);
  onFrame(note('frame'), mine);
  callLater(note('later'), mine);
  wait(10, mine).then(note('wait'));
  wait(10, {}).then(note('other'));
  clearOwner(mine);
  clock.pass(32);
  // The step has resolved the other wait, but its `then` runs as a microtask; this lets it go
  // first.
  await Promise.resolve();
  expect(calls).toEqual(['other']);
});

test('a broken callback is reported and the rest of the step still runs', () => {
  const errors: unknown[] = [];
  // The default handler throws from a `setTimeout`, outside the step, where nothing here could
  // collect it.
  onStepError((error) => errors.push(error));
  const calls: string[] = [];
  setTimer(() => {
    throw 'timer';
  }, 0);
  setTimer(() => calls.push('timer'), 0);
  tween({}).call(() => {
    throw 'tween';
  });
  callLater(() => calls.push('draw'));
  clock.pass(16);
  expect([errors, calls]).toEqual([
    ['tween', 'timer'],
    ['timer', 'draw'],
  ]);
});

test.each([
  [30, 30],
  [60, 60],
  [75, 60],
  [120, 60],
  [144, 60],
])('a display of %i frames a second gets %i steps', (rate, steps) => {
  const onTime = pace();
  let taken = 0;
  for (let frame = 0; frame < rate * 10; frame++) {
    // Gaps grow and shrink by 1.4 ms in turn: at 60 frames about 18.1 and 15.3 ms, and both have
    // to bring a step.
    const jitter = frame % 2 ? 0.7 : -0.7;
    if (onTime((frame * 1000) / rate + jitter)) taken++;
  }
  // Allows less than half a step a second, so fewer than five over the ten seconds.
  expect(taken / 10).toBeCloseTo(steps, 0);
});
