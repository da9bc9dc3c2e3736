/*
 * Runs the pass against a fake server with small tables: three levels and two tasks of the first
 * week. Each test says a state, taps what the player would tap, checks the request that went out
 * and then gives the answer. What counts is the result on the stage and in the player's items, so
 * the way from message to window is covered too.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { find, step, tap, texts } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { T_Btpstask_Table } from '../../config/events';
import { CONFIG } from '../../core/CONFIG';
import { Director } from '../../core/screens/Director';
import { isUsable } from '../../core/ui/usable';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { launchers } from '../launchers';

const [CARD, STONE] = [40001, 40014];
let server: FakeServer;
/**
 * Empties the list of sent messages, also of those with other ids, so each call sees only what
 * went out since the one before.
 */
const sent = (id: number): object[] =>
  server.last.sent
    .splice(0)
    .filter((one) => one.id === id)
    .map(({ message }) => message);

beforeEach(async () => {
  server = openClient([], {
    Item_Table: [CARD, STONE].map((id) => ({ id, type: 4, bgcolor: 1 })),
    Btpslv_Table: [1, 2, 3].map((id) => ({ id, levelUpExp: 1000, muAward: [CARD, id], tsAward: [[STONE, id]] })),
    Btpstask_Table: [1, 2].map((id) => ({ id: 10 + id, weekNum: 1, target: 1, giveExp: 1000, desc: `${id}` })),
  });
  T_Btpstask_Table.parse();
  Director.repleaceView(Director.curView!);
  launchers.openTytpView();
  await vi.waitFor(() => find('contentGroup'));
  step(600);
});
const say = (info: Partial<AppMsg.BtpsInfo>): void =>
  server.last.say(Id.BtpsInfo, new AppMsg.BtpsInfo({ curLv: 2, seasonNum: 1, ...info }));
const answer = (claim: Partial<AppMsg.BtpsGetAward>): void => {
  server.last.say(Id.BtpsGetAward, new AppMsg.BtpsGetAward({ curLv: 2, ...claim }));
  step(100);
};

test('a tap takes the level that was tapped, and its mark goes with the answer', () => {
  say({ isHas: 1 });
  const cells = find('awardGroup');
  // The result is dropped; the call clears away what was sent before the tap.
  sent(Id.BtpsGetAward);
  const glow = () => cells.getChildByLabel('glow', true)!;
  tap(glow().parent!);
  expect(sent(Id.BtpsGetAward)).toEqual([expect.objectContaining({ type: 1, typeId: 1 })]);
  answer({ type: 1, typeId: 1 });
  expect([CONFIG.getPropNum(CARD), CONFIG.getPropNum(STONE), glow().visible]).toEqual([1, 0, false]);
  // All that is left of two levels.
  answer({ type: 4, typeId: 1, endId: 2 });
  // The free reward of level 1 is already taken, so two cards of level 2 join the first. On the
  // paid track both levels still wait: 1 + 2 stones.
  expect([CONFIG.getPropNum(CARD), CONFIG.getPropNum(STONE)]).toEqual([3, 3]);
});

test('a task that was taken loses its key', () => {
  // With the free rewards taken up to level 2 and no paid track, only the two tasks are left to
  // claim.
  say({ taskInfo: [11, 12].map((itemId) => new AppMsg.GetItem({ itemId, count: 1 })), muAwardId: 2 });
  tap(find('tabGroup').children[0].children[1]);
  const keys = () =>
    find('taskGroup')
      .getChildrenByLabel('getBtn', true)
      .filter(({ visible }) => visible);
  expect(keys().length).toBe(2);
  tap(keys()[1]);
  expect(sent(Id.BtpsGetAward)).toEqual([expect.objectContaining({ type: 3, typeId: 12, endId: 1 })]);
  answer({ type: 3, typeId: 12, endId: 1, curExp: 500 });
  expect(keys().length).toBe(1);
  // The answer names no experience for the week. The client adds the task's 1000 to 0 itself,
  // below the cap of 15000 without the paid track.
  expect(texts()).toContain('本周累计获得经验:   1000/15000');
});

test('the second track is for sale until it is bought, and the window below learns of it', async () => {
  launchers.openACTTypassPopView();
  const key = await vi.waitFor(() => find('award1Group').parent!.parent!.getChildByLabel('getBtn')!);
  const before = isUsable(key);
  server.last.say(Id.ChargeLogReq, new AppMsg.ChargeLogReq({ state: 1, shopId: 119 }));
  // The pass window lies below the offer and must still take in the new state.
  say({ curLv: 7, isHas: 1 });
  expect([before, isUsable(key), texts().includes('Lv.7')]).toEqual([true, false, true]);
});
