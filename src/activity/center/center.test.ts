import { expect, test, vi } from 'vitest';
import { find, step, tap, texts } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import { loadTables, parseTables } from '../../config/tables';
import { CONFIG } from '../../core/CONFIG';
import { Director } from '../../core/screens/Director';
import { refreshPlayer } from '../../core/session/player';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { ActivityCenterMediator, ActivityCenterView } from './ActivityCenterView';

const [DRAGON, SUMMON, TURNTABLE] = [1, 10, 12];
const [STAYS, STAYS_OPEN] = ['抽奖进行中,稍后切换~', '抽奖进行中,稍后关闭~'];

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
  const other = panel === TURNTABLE ? 1 : 0;
  tap(find('tabGroup').children[0].children[other]);
  tap(find('closeBtn'));
  step(100);
  expect([STAYS, STAYS_OPEN].filter((tip) => texts().includes(tip))).toEqual(refusals);
  // Nor does midnight close it.
  run(panel);
  expect(view.staged).toBe(true);
});

test('over midnight the center opens anew, where it was, if others run then', async () => {
  await openOn(TURNTABLE);
  const reopen = vi.fn();
  CONFIG.openActivityCenter = reopen;
  for (const running of [[SUMMON, TURNTABLE], [SUMMON, TURNTABLE], [TURNTABLE]]) run(...running);
  expect([reopen.mock.calls, Director.isOpenView('ActivityCenterMediator')]).toEqual([[[TURNTABLE]], false]);
});
