/*
 * Tests who gets the place in a `Spotlight`, and when, with time moved on by hand. Groups on the
 * stage play the shows; taking them off is what frees the place.
 */
import { expect, test } from 'vitest';
import { freshStage, step } from '../../../test/stage';
import { Group } from '../../engine/display';
import { Rank, Spotlight } from './Spotlight';

test('all wait for a win and come one after the other, but for who loses his patience', () => {
  const stage = freshStage();
  const middle = new Spotlight();
  const told: string[] = [];
  const ask = (name: string, rank: Rank, patience?: number) =>
    middle.turn(
      rank,
      patience,
    )(() => {
      told.push(name);
      middle.take(stage.addChild(Object.assign(new Group(), { label: name })));
    });
  const leave = (): void => {
    stage.removeChildren();
    // Longer than the 300 ms of calm that most ranks need, shorter than the 2000 of a lesson.
    step(600, 100);
  };
  middle.take(stage.addChild(new Group()));
  ask('lesson', Rank.LESSON);
  ask('guest', Rank.NEWS, 1000);
  ask('task', Rank.TASK);
  ask('level', Rank.LEVEL);
  const giveUp = ask('left', Rank.LEVEL);
  giveUp();
  // The first group still stands, so nobody's turn has come; the guest alone, with his patience of
  // 1000, goes ahead of better ranks.
  step(2000, 100);
  expect(told).toEqual(['guest']);
  leave();
  leave();
  expect(told).toEqual(['guest', 'level', 'task']);
  leave();
  expect(told.length).toBe(3);
  step(2000, 100);
  expect(told.at(-1)).toBe('lesson');
});

test('a hint that stands in the middle keeps others waiting, and hides from what takes its place', () => {
  const stage = freshStage();
  const middle = new Spotlight();
  const hint = middle.stand(stage.addChild(new Group()));
  let news = 0;
  middle.turn(Rank.NEWS)(() => news++);
  step(2000, 100);
  const win = middle.take(stage.addChild(new Group()));
  // `take` looks at once, so the hint is hidden without another step.
  expect([news, hint.visible]).toEqual([0, false]);
  win.removeFromParent();
  step(400, 100);
  // The hint is back, and still blocks the news.
  expect([news, hint.visible]).toEqual([0, true]);
  hint.removeFromParent();
  step(1000, 100);
  expect(news).toBe(1);
});
