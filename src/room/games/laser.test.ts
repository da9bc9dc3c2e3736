/*
 * Runs the laser view on a fresh stage and records the step of each notification it sends. The
 * subscriber also plays the part of the game around it: on `fire` it calls `laser.fire()`, so the
 * own laser's shot depends on that answer.
 */
import { beforeEach, expect, test } from 'vitest';
import { freshStage, pass, stage } from '../../../test/stage';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { LaserGameView } from './LaserGameView';

let told: string[];
let laser: LaserGameView;

beforeEach(() => {
  Director.initFramework(freshStage());
  laser = stage.addChild(new LaserGameView());
  laser.position.set(330, 660);
  told = [];
  // Subscriptions outlive a test. Without this, an earlier subscriber would push into the same
  // `told` and every step would be listed twice.
  _Notification_.removebByType(NotifyEnum.SPECIAL_SKILL);
  _Notification_.subscrib(NotifyEnum.SPECIAL_SKILL, ({ step = '' }) => {
    told.push(step);
    if (step === 'fire') laser.fire();
  });
});

test('an own laser fires by itself after twenty seconds, and reports what burns twice', async () => {
  laser.show(0, true);
  await pass(19);
  expect(told).toEqual([]);
  await pass(4);
  expect([told, laser.getStart()]).toEqual([['fire', 'send_1', 'send_2', 'end'], false]);
});

test("another seat's laser waits for its shot, and reports nothing", async () => {
  laser.show(1, false);
  await pass(25);
  expect(told).toEqual([]);
  laser.fire();
  await pass(2);
  expect(told).toEqual(['end']);
});

test('the beam covers what it is aimed at', () => {
  // At 90 the beam points right from (330, 660): a point 40 below its axis is covered, one 260
  // above it or behind the gun is not.
  laser.setGunAngle(90);
  expect([laser.covers(900, 700), laser.covers(900, 400), laser.covers(100, 660)]).toEqual([true, false, false]);
});
