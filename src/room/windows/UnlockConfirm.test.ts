/*
 * Checks the order of what shows in the middle of the screen after a gun's pack is confirmed. Each
 * test opens the window on a fresh scene, taps the confirm button, looks at the gains, then taps
 * them away and waits for a free screen.
 */
import { expect, test, vi } from 'vitest';
import { find, pass, tap, tapAt, texts } from '../../../test/stage';
import { openClient, Scene } from '../../../test/stage/session';
import { PropEnum } from '../../config/enums/items';
import { Director } from '../../core/screens/Director';
import { showScene } from '../../core/session/GlobalManager';
import { holdGains, isScreenFree } from '../../core/ui/gains';
import { middle, Rank, winSeen } from '../shows/Spotlight';
import { UnlockConfirm } from './UnlockConfirm';

/**
 * Resource id 1 leads to the `getAward` branch, so confirming opens the gains; the count of 5 is
 * what appears as `x5`.
 */
const pack = {
  id: 1,
  gunId: 14,
  roomid: [1],
  awardResid: [1],
  awardType: ['a'],
  awardName: [''],
  award: [{ itemId: PropEnum.LOCK, count: 5, time: 0 }],
  infoDes: [''],
  gotoRoom: 0,
};
const open = (): void => {
  openClient([], { Item_Table: { [PropEnum.LOCK]: { id: PropEnum.LOCK, type: 3, name: 1 } } });
  showScene(new Scene());
  middle.take(Director.getUILayer().addChild(new UnlockConfirm(pack)));
};

test('the next room is announced once what the last gun brought was seen', async () => {
  open();
  const announce = vi.fn();
  middle.turn(Rank.LEVEL)(announce);
  tap(find('okOneBtn'));
  await pass(3);
  // The callback must still be waiting here, and have run exactly once after the gains are gone.
  expect([isScreenFree(), announce.mock.calls.length]).toEqual([false, 0]);
  tapAt(640, 500);
  await pass(3);
  expect([isScreenFree(), announce.mock.calls.length]).toEqual([true, 1]);
});

test('what a gun brought shows at once, though a game has ended behind its window', async () => {
  open();
  winSeen(holdGains());
  tap(find('okOneBtn'));
  await pass(3);
  expect(texts()).toContain('x5');
  tapAt(640, 500);
  await pass(3);
  expect(isScreenFree()).toBe(true);
});
