/*
 * Checks the script runner on a hand-driven clock: order, waiting, racing, failure and stopping.
 * Scripts and helper waits write into `told`, which each test compares after passing time.
 */
import { beforeEach, expect, test } from 'vitest';
import { handClock } from '../../engine/handClock';
import { onStepError } from '../../engine/ticker';
import { after, all, first, got, run, type Script, type Wait } from './script';

let clock: ReturnType<typeof handClock>;
let told: string[];
beforeEach(() => {
  clock = handClock();
  told = [];
});
/**
 * Answers before it has even returned its canceller, the hardest order for a runner; the canceller
 * leaves a trace if it is called.
 */
const said =
  (word: string): Wait<string> =>
  (go) => {
    go(word);
    return () => told.push(`${word} given up`);
  };

const late: Wait<string> = (go) => after(500)(() => go('late'));

test('a script plays in order and tells its end once, also when a step fails', () => {
  function* rounds(): Script<string> {
    const word = yield* got(said('at once'));
    yield after(100);
    told.push(yield* got(first(late, said('first'))));
    // Begins at 100 and lasts as long as its longer wait, to 300: no end yet at 250, but one at
    // 350.
    yield all(after(50), after(200));
    return word;
  }
  const ends: (string | undefined)[] = [];
  run(rounds(), (end) => ends.push(end));
  clock.pass(100);
  expect(told).toEqual(['first']);
  clock.pass(150);
  expect(ends).toEqual([]);
  clock.pass(100);
  expect(ends).toEqual(['at once']);

  onStepError((error) => told.push(String(error)));
  run(
    (function* (): Script<string> {
      yield after(10);
      throw new Error('a step that fails');
    })(),
    (end) => ends.push(end),
  );
  clock.pass(50);
  expect(told).toEqual(['first', 'Error: a step that fails']);
  // A failed script still ends, with `undefined` in place of a result.
  expect(ends).toEqual(['at once', undefined]);
});

test('a stopped script gives up what it waits for and never ends', () => {
  const stop = run(
    (function* (): Script {
      yield after(100);
      told.push('went on');
    })(),
    () => told.push('ended'),
  );
  // Stopped during its first wait, so neither the next step nor the end callback may leave a word.
  stop();
  clock.pass(500);
  expect(told).toEqual([]);
});
