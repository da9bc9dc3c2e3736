import { expect, test, vi } from 'vitest';
import { freshStage, step } from '../../../../test/stage';
import { ResUtils } from '../../../core/res/ResUtils';
import { Director } from '../../../core/screens/Director';
import { middle, Rank } from '../Spotlight';
import { clearTaskAnimaion, playTaskAnimaion } from './taskBanner';

test('nobody speaks in the middle while a banner whose turn has come still loads', () => {
  Director.initFramework(freshStage());
  const load = vi.spyOn(ResUtils, 'loadDBRes').mockImplementation(() => {});
  playTaskAnimaion(0);
  step(400, 100);
  expect(load).toHaveBeenCalledOnce();
  const guest = vi.fn();
  middle.turn(Rank.NEWS)(guest);
  step(3000, 100);
  expect(guest).not.toHaveBeenCalled();
  clearTaskAnimaion();
  step(1000, 100);
  expect(guest).toHaveBeenCalledOnce();
});
