/*
 * Checks that only a plain run, without hurry, brings a Swimmer back from its death animation.
 */
import { expect, test, vi } from 'vitest';
import { freshStage } from '../../../test/stage';
import { DBFactory } from '../../core/armature/DBFactory';
import { Armature } from '../../engine/armature/Armature';
import { Swimmer } from './Swimmer';

// Loading finishes at once, so the body is in place when the constructor returns.
vi.mock('../../core/res/ResUtils', () => ({ ResUtils: { loadDBRes: (_key: string, done: () => void) => done() } }));

test('a caught great one stays limp, whatever hurries it, and swims again when it comes back', () => {
  freshStage();
  const body = new Armature();
  const played = vi.spyOn(body, 'play');
  vi.spyOn(DBFactory.instance, 'getDB').mockReturnValue(body);
  const swimmer = new Swimmer('jinlong', () => {});
  swimmer.die();
  swimmer.run(25);
  swimmer.wince();
  expect(body.animation).toBe('die');
  swimmer.halt();
  swimmer.run();
  // halt left the time scale at 0, so run must restore the speed as well as the endless stroke.
  expect(played.mock.lastCall).toEqual(['swim', 0]);
  expect(body.timeScale).toBe(1);
});
