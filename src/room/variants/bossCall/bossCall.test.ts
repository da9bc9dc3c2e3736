/*
 * Drives the summon room through a fake server, from an open prize to the window that offers the
 * next boss. The setup seats player 7, puts the room on stage and answers with a reward, so each
 * test starts with the prize waiting for a tap. From there the tests tap, let time pass and read
 * the texts on screen or the requests that were sent.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { find, pass, tap, tapAt, texts } from '../../../../test/stage';
import { leavePond, sitDown } from '../../../../test/stage/pond';
import { Scene } from '../../../../test/stage/session';
import type { FakeServer } from '../../../../test/stage/socket';
import { RequesetRoomState } from '../../../config/enums/status';
import { CONFIG } from '../../../core/CONFIG';
import { Director } from '../../../core/screens/Director';
import { um } from '../../../core/session/player';
import { syncItem } from '../../../core/session/rewards';
import { MsgActionDefine as Id } from '../../../proto';
import { launchers } from '../../launchers';
import { NengHeRoomMediator } from './NengHeRoomMediator';
import { NengHeRoomView } from './NengHeRoomView';

let server: FakeServer;
const isOffered = (): boolean => texts().includes('超级召唤');

/** The prize of a hunt lies open. */
beforeEach(async () => {
  server = await sitDown([7], 1000);
  Object.assign(CONFIG, launchers);
  um().setRoomType(RequesetRoomState.BossNengHeCall_Normal);
  Director.repleaceView(new NengHeRoomMediator(new NengHeRoomView()));
  await pass(1);
  server.last.say(Id.BossNhCallRewardRes, { getItems: [{ itemId: 10005, count: 5000 }] });
  await pass(20);
  expect(texts()).toContain('点击屏幕继续');
});
afterEach(leavePond);

test('the next boss is offered once nobody taps any more', async () => {
  for (let i = 0; i < 10; i++) {
    tapAt(395, 515);
    await pass(1);
  }
  expect(isOffered()).toBe(false);
  await pass(2);
  expect(isOffered()).toBe(true);
});

test('a boss is hunted by who has called him alone, also when he is granted late', async () => {
  tapAt(395, 515);
  await pass(3);
  syncItem(7, [{ itemId: 60_081, count: 5 }]);
  // 1e10 is exactly the least energy for a call, and only less than that is refused.
  um().setCoins(1e10);
  um().setMaxGunID(40);
  // Counts all room changes sent so far, not just those of this grant, so the stranger's answer
  // has to come before the own one.
  const grant = (userId: number): number => {
    server.last.say(Id.CheckNdjUseRes, { itemId: 60_081, state: 1, userId });
    return server.last.sent.filter(({ id }) => id === Id.ChangeRoom).length;
  };
  tap(find('callBtn', find('scrollGroup')));
  // The window waits for the answer, but not for ever.
  tap(find('closeBtn', find('scrollGroup').parent!));
  await pass(6);
  // The window is still open because closeView does nothing while the order runs.
  expect([isOffered(), grant(8), grant(7)]).toEqual([true, 0, 1]);
});

test('who has left is offered no other boss', async () => {
  Director.repleaceView(new Scene());
  await pass(5);
  expect(isOffered()).toBe(false);
});
