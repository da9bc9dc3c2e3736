/*
 * Freezes a view in the middle of a tween, a timer and an animation, and checks on a hand-driven
 * clock that each resumes with its remaining time.
 */
import { expect, test } from 'vitest';
import { Armature } from './armature/Armature';
import { Group } from './display';
import { freeze } from './freeze';
import { handClock } from './handClock';
import { setTimer } from './ticker';
import { tween } from './tween';

test('a frozen view stands still, and goes on with what was left', () => {
  const clock = handClock();
  const view = new Group();
  const part = view.addChild(new Group());
  const actor = part.addChild(new Armature());
  const heard: string[] = [];
  actor.on('complete', () => heard.push('act'));
  setTimer(() => heard.push('timer'), 100, part);
  tween(part).to({ x: 100 }, 100);
  clock.pass(40);
  const thaw = freeze(view);
  // Started during the freeze, the act must wait too: its armature, two levels down, has a time
  // scale of 0 until the thaw.
  actor.play('wave', 1);
  clock.pass(1000);
  expect([part.x, heard]).toEqual([40, []]);
  thaw();
  clock.pass(50);
  expect([part.x, heard]).toEqual([90, ['act']]);
  clock.pass(10);
  expect([part.x, heard]).toEqual([100, ['act', 'timer']]);
});
