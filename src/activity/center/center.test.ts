/*
 * Runs the whole activity center on a test stage, with real tables and server answers fed in by
 * hand. `openOn` opens it on a chosen panel and `run` tells it which activities are on. Since
 * pages load their code late, the tests wait for a button or label to turn up before they go on.
 * They then check how the center behaves when its list changes or a draw is under way.
 */
import { expect, test, vi } from 'vitest';
import { find, pass, step, tap, tapAt, texts } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import { loadTables, parseTables } from '../../config/tables';
import { BingoModel } from '../../core/model/lotteries';
import { Director } from '../../core/screens/Director';
import { refreshPlayer, um } from '../../core/session/player';
import { holdGains } from '../../core/ui/gains';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { ActivityCenterMediator, ActivityCenterView } from './ActivityCenterView';

const [DRAGON, TREASURE, SUMMON, TURNTABLE, DAY_TOTAL] = [1, 4, 10, 12, 14];
const [STAYS, STAYS_OPEN] = ['抽奖进行中,稍后切换~', '抽奖进行中,稍后关闭~'];

/**
 * The tables and the player have to be there before the view is built. The view is returned
 * because some tests answer it directly, while `run` goes through the `Director`.
 */
const openOn = async (panel: number): Promise<ActivityCenterView> => {
  openClient();
  await loadTables();
  parseTables();
  refreshPlayer(new AppMsg.LoginRes(), new AppMsg.PlayerInfo({ userId: 7 }));
  Director.repleaceView(Director.curView!);
  const view = new ActivityCenterView(panel);
  Director.pushView(new ActivityCenterMediator(view));
  return view;
};
const run = (...panels: readonly number[]): void => {
  const info = panels.map((id) => new AppMsg.ACItem({ id }));
  Director.answer(Id.ActivityCenter, new AppMsg.ActivityCenter({ info }));
};
const tabs = (): string[] => texts(find('tabGroup'));

test('after midnight the center shows what runs then, on the tab where it was, once all that was won is seen', async () => {
  const view = await openOn(DRAGON);
  // Whoever opens it while a bonus game plays doesn't wait for that.
  const gameOver = holdGains();
  run(DRAGON, SUMMON);
  await vi.waitFor(() => find('oneBtn'));
  gameOver();
  step(400);
  // Kept so that the end of the test can tell the old page's button from a new one of the same
  // name.
  const yesterday = find('oneBtn');
  // The draw has to be under way before the new list arrives, since the test is about a list that
  // must wait.
  view.answer(Id.DragonTicketLottery, new AppMsg.DragonTicketLottery({ ids: [1] }));
  run(DRAGON, TURNTABLE);
  await pass(20);
  // The new list has been answered by now, yet the tabs still name the old activities. They change
  // after the tap that follows.
  const before = tabs();
  tapAt(640, 360);
  await pass(2);
  expect([before, tabs()]).toEqual([
    ['神龙夺宝', '上古宝器'],
    ['福运转转台', '神龙夺宝'],
  ]);
  // The same activity stays chosen, but its page is built anew, so the button is a different
  // object.
  await vi.waitFor(() => expect(find('oneBtn')).not.toBe(yesterday));
});

test('an activity that begins anew each midnight says so, also while its page still loads', async () => {
  await openOn(DAY_TOTAL);
  const begin = (day: number): void => {
    // Months count from 0 in `Date`, so 4 is May, as the expected text says.
    const at = new Date(2026, 4, day).getTime();
    const info = [new AppMsg.ACItem({ id: DAY_TOTAL, st: at, et: at })];
    Director.answer(Id.ActivityCenter, new AppMsg.ActivityCenter({ info }));
  };
  // Two lists arrive in a row with no wait between them, so the second meets a page that is still
  // loading. The label has to show day 2, not day 1.
  begin(1);
  begin(2);
  await vi.waitFor(() => expect(texts(find('timeLab'))).toEqual(['活动时间：2026年5月2-5月2']));
  begin(3);
  await vi.waitFor(() => expect(texts(find('timeLab'))).toEqual(['活动时间：2026年5月3-5月3']));
});

test('the empty places of a small treasure board cover no tab', async () => {
  await openOn(TREASURE);
  um().setMaxGunID(50);
  Director.getModelByKey(BingoModel).setType(2);
  run(DAY_TOTAL, TURNTABLE, TREASURE, SUMMON);
  await vi.waitFor(() => find('startFiveBtn'));
  step(400);
  tap(find('tabGroup').children[0].children[3]);
  await vi.waitFor(() => find('startBtn'));
});

test.each([
  [DRAGON, Id.DragonTicketLottery, new AppMsg.DragonTicketLottery({ ids: [1] }), [STAYS, STAYS_OPEN]],
  [SUMMON, Id.SWLotteryRes, new AppMsg.SWLotteryRes({ type: 1, aids: [1] }), [STAYS]],
  [TURNTABLE, Id.ZZTRes, new AppMsg.ZZTRes({ type: 2, lid: 3, rid: 5 }), [STAYS_OPEN]],
])('while panel %i draws, the center refuses what would disturb it', async (panel, id, answer, refusals) => {
  const view = await openOn(panel);
  run(DRAGON, SUMMON, TURNTABLE);
  await vi.waitFor(() => find(panel === DRAGON ? 'oneBtn' : 'startBtn'));
  step(400);
  view.answer(id, answer);
  // The turntable's tab stands before the dragon's, as the first test shows, so tab 0 would be its
  // own; the other panels can use tab 0.
  const other = panel === TURNTABLE ? 1 : 0;
  tap(find('tabGroup').children[0].children[other]);
  tap(find('closeBtn'));
  step(100);
  // Filtering the two known tips keeps them in a fixed order, so the result can be compared with
  // the row's list whichever tip came up first.
  expect([STAYS, STAYS_OPEN].filter((tip) => texts().includes(tip))).toEqual(refusals);
});
