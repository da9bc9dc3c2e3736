/*
 * Drives tween chains with a clock moved by hand and compares what they write to plain objects, so
 * each expected value can be worked out from the milliseconds passed. The clock is new for each
 * test, but the list of chains belongs to the tween module and outlives a test, so endless loops
 * have to be ended where they were started.
 */
import { beforeEach, expect, test } from 'vitest';
import { handClock } from './handClock';
import { ticker } from './ticker';
import { ease, pauseTweens, removeTweens, resumeTweens, type Tween, tween } from './tween';

let clock: ReturnType<typeof handClock>;
beforeEach(() => {
  clock = handClock();
});

// Of the 16 ms, `to` takes 5 and `wait` takes 5, while `call` and `set` take none; the 6 left over
// move y by 6 of its 60.
test('time left over in a step carries into the next steps of the chain', () => {
  const ball = { x: 0, y: 0 };
  const calls: number[] = [];
  tween(ball)
    .to({ x: 10 }, 5)
    .call(() => calls.push(ball.x))
    .set({ x: 3 })
    .wait(5)
    .to({ y: 60 }, 60, ease.linear);
  clock.pass(16);
  expect([calls, ball]).toEqual([[10], { x: 3, y: 6 }]);
  clock.pass(54);
  expect(ball.y).toBe(60);
});

test.each(Object.entries(ease))('%s begins at 0 and ends exactly on the asked value', (_name, how) => {
  expect(how(0)).toBeCloseTo(0, 2);
  expect(how(1)).toBeCloseTo(1, 2);
  const ball = { x: 0.1 };
  tween(ball).to({ x: 0.3 }, 100, how);
  clock.pass(112);
  // The last write of a step is the goal itself and not a computed sum, so this can ask for
  // equality.
  expect(ball.x).toBe(0.3);
});

test('an endless loop replays the values of its first run', () => {
  const ball = { x: 5, y: 0, name: 'a' };
  const seen: unknown[] = [];
  const note = () => seen.push({ ...ball });
  tween(ball, { loop: true }).call(note).to({ x: 15 }, 50).set({ name: 'b' }).to({ y: 10 }, 50).call(note);
  clock.pass(100, 25);
  // The round ended with no time left over, so the rewind waits for the next step. It replaces
  // this 999 with 5, and 25 of 50 ms then bring x to 10.
  ball.x = 999;
  clock.pass(25);
  removeTweens(ball);
  const [start, end] = [
    { x: 5, y: 0, name: 'a' },
    { x: 15, y: 10, name: 'b' },
  ];
  expect(seen).toEqual([start, end, start]);
  expect(ball.x).toBe(10);
});

test('a loop that takes no time runs one round a step', () => {
  let rounds = 0;
  const target = {};
  tween(target, { loop: true }).call(() => rounds++);
  clock.pass(48);
  removeTweens(target);
  expect(rounds).toBe(3);
});

test('setters that cannot be read start at 0 and go on from what was written', () => {
  const written: number[] = [];
  const counter = {
    set shown(value: number) {
      written.push(value);
    },
  };
  tween(counter).to({ shown: 10 }, 20).to({ shown: 20 }, 20);
  // The second 10 is the next step beginning with 0 ms left over: it writes its start, which comes
  // from the last goal because the setter can't be read.
  clock.pass(40, 10);
  expect(written).toEqual([5, 10, 10, 15, 20]);
});

test('what is removed never calls back, also from inside its own callbacks and setters', () => {
  const calls: string[] = [];
  const one = {};
  tween(one)
    .call(() => removeTweens(one))
    .call(() => calls.push('after itself'));
  const two = {
    set x(_value: number) {
      removeTweens(two);
      // Takes the freed records at once: they must not be in use any more.
      tween({ y: 0 }).to({ y: 1 }, 1);
    },
  };
  tween(two, { onChange: () => calls.push('change') })
    .to({ x: 1 }, 0)
    .call(() => calls.push('after setter'));
  const three = {};
  const chain = tween(three).call(() => calls.push('chain'));
  tween(three).call(() => calls.push('beside'));
  chain.remove();
  // A removed chain takes no more steps, while the other chain on the same target still runs.
  chain.call(() => calls.push('extended'));
  clock.pass(64);
  expect(calls).toEqual(['beside']);
});

test('a pause holds all chains of the target where they are, also from inside a callback', () => {
  const ball = { x: 0, y: 0 };
  tween(ball).to({ x: 100 }, 100);
  tween(ball)
    .wait(50)
    .call(() => pauseTweens(ball))
    .to({ y: 50 }, 50);
  // The first chain was listed first and so runs first in each step: x has already reached 50 when
  // the callback pauses both.
  clock.pass(200, 25);
  expect(ball).toEqual({ x: 50, y: 0 });
  resumeTweens(ball);
  clock.pass(25, 25);
  expect(ball).toEqual({ x: 75, y: 25 });
});

test('a chain can be extended: while it runs, from its last callback, and after its end', () => {
  const ball = { x: 0 };
  const chain: Tween<typeof ball> = tween(ball)
    .to({ x: 10 }, 10)
    .call(() => chain.to({ x: 20 }, 10));
  clock.pass(20, 10);
  expect(ball.x).toBe(20);
  clock.pass(16);
  chain.to({ x: 30 }, 10);
  clock.pass(10);
  expect(ball.x).toBe(30);
});

test('a loop ends with its object, a chain that pays out does not', () => {
  const calls: string[] = [];
  const coin = { x: 0, destroyed: false };
  tween(coin, { loop: true })
    .wait(10)
    .call(() => calls.push('loop'));
  tween(coin)
    .to({ x: 1 }, 50)
    .call(() => calls.push('paid'));
  clock.pass(10);
  // `destroyed` is looked at only after the chains have run, so the loop gets one more round:
  // hence two of them.
  coin.destroyed = true;
  clock.pass(100, 10);
  expect(calls).toEqual(['loop', 'loop', 'paid']);
});

test('a chain that starts between late steps counts from its start', () => {
  const ball = { x: 0 };
  ticker.ahead = () => 900;
  tween(ball).to({ x: 100 }, 1000);
  // `ahead` is read once, when the first step is added. 900 of the coming 1000 ms had then passed,
  // so only 100 count, a tenth of the way.
  ticker.ahead = () => 0;
  ticker.step(1000);
  expect(ball.x).toBe(10);
  removeTweens(ball);
});
