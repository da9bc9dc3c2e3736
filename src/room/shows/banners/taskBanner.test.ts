/*
 * Tests when task banners get to play. Loading is replaced, so that files arrive when a test says
 * so, and `Announcement.play` only records the names it is given.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { freshStage, step } from '../../../../test/stage';
import { Announcement } from '../../../core/effects/Announcement';
import { ResUtils } from '../../../core/res/ResUtils';
import { Director } from '../../../core/screens/Director';
import { middle, Rank } from '../Spotlight';
import { clearTaskAnimaion, playTaskAnimaion } from './taskBanner';

const [BEGUN, DONE] = [0, 1];
let come: (() => void)[];
/**
 * The list is emptied before the callbacks run, so loads they ask for wait for the next call.
 */
const files = (): void => {
  for (const ready of come.splice(0)) ready();
};
/**
 * The files still arrive after the room has closed, and must start nothing.
 */
const leave = (): void => {
  clearTaskAnimaion();
  files();
};
const played = vi.spyOn(Announcement.prototype, 'play').mockImplementation(() => {});

beforeEach(() => {
  Director.initFramework(freshStage());
  come = [];
  played.mockClear();
  vi.spyOn(ResUtils, 'loadDBRes').mockImplementation((_name, ready) => void come.push(ready!));
});

test('others speak in the middle while a banner still loads', () => {
  playTaskAnimaion(BEGUN);
  const guest = vi.fn();
  middle.turn(Rank.NEWS)(guest);
  // Past the 300 ms of calm that news needs: the guest would be missing if the loading banner
  // already held a turn.
  step(400, 100);
  expect(guest).toHaveBeenCalledOnce();
});

test.each([
  ['however late its files come', 20_000, files, ['ef_taskStart', 'ef_taskComplete']],
  ['no more when its room has closed', 2000, leave, []],
])('a banner plays %s', (_when, ms, happen, banners) => {
  playTaskAnimaion(BEGUN);
  playTaskAnimaion(DONE);
  step(ms, 100);
  happen();
  // Enough for two turns, as the replaced `play` puts nothing in the middle.
  step(1500, 100);
  expect(played.mock.calls.flat()).toEqual(banners);
});

test('a task that is done by then has no beginning', () => {
  playTaskAnimaion(BEGUN, () => true);
  playTaskAnimaion(DONE);
  files();
  step(1000, 100);
  expect(played.mock.calls.flat()).toEqual(['ef_taskComplete']);
});
