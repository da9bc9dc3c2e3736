/*
 * Plays the boss fight's result, rank board and core count against a fake server, reading texts
 * and visibility from the staged scene. The step calls move time on, so timers and animations run
 * without real waiting.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { find, shows, stage, step, texts } from '../../../../test/stage';
import { leavePond, sitDown } from '../../../../test/stage/pond';
import { openClient, Scene } from '../../../../test/stage/session';
import type { FakeServer } from '../../../../test/stage/socket';
import { PropEnum } from '../../../config/enums/items';
import { RequesetRoomState } from '../../../config/enums/status';
import { BossFightModel } from '../../../core/model/BossFightModel';
import { Director } from '../../../core/screens/Director';
import { showScene } from '../../../core/session/GlobalManager';
import { um } from '../../../core/session/player';
import { payOut } from '../../../core/session/prizes';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { BossFightRankMediator, BossFightRankView } from './BossFightRankView';
import { BossFightResultMediator, BossFightResultView } from './BossFightResultView';
import { BossFightRoomMediator } from './BossFightRoomMediator';
import { BossFightRoomView } from './BossFightRoomView';

const WARHEAD = 50_003;
let server: FakeServer;
// Each test gets a fresh client and scene, with a single item in the item table.
beforeEach(() => {
  server = openClient([], { Item_Table: { [WARHEAD]: { id: WARHEAD, type: 3, name: 1 } }, Language_Table: {} });
  showScene(new Scene());
});

test('the result closes by itself and hands out once what was won', () => {
  const model = Director.getModelByKey(BossFightModel);
  // Player 0 gets 3 and player 1 gets 9; the list below expects the higher award first.
  model.setEndInfo([3, 9].map((award, pid) => new AppMsg.BossFightEndInfo({ pid, name: `玩家${pid}`, award })));
  const show = vi.fn(payOut([{ itemId: WARHEAD, count: 2 }]));
  model.prize = show;
  Director.pushView(new BossFightResultMediator(new BossFightResultView(stage)));
  // After 29 seconds the window must still be open; 5 more take it past its closing time.
  step(29_000);
  expect(texts(find('itemGroup'))).toEqual(['玩家1', '9', '玩家0', '3']);
  expect(shows(find('closeBtn'))).toBe(true);
  step(5000);
  expect(Director.isOpenView('BossFightResultMediator')).toBe(false);
  expect([um().getItemById(WARHEAD)?.count, show.mock.calls.length, model.prize]).toEqual([2, 1, undefined]);
});

test('the board counts by places and keeps the last entry for the player', () => {
  Director.pushView(new BossFightRankMediator(new BossFightRankView()));
  step(400);
  expect(server.last.sent.at(-1)).toMatchObject({ id: Id.GetRankDataReq, message: { rankType: 22 } });
  // The server sends rank 0 for all three. The first two fill the list, and the last, with value
  // 0, appears in the player's own row as not ranked.
  const ranklist = [5, 4, 0].map((rankValue, i) => new AppMsg.RankDataMessage({ name: `鱼${i}`, rankValue, rank: 0 }));
  server.last.say(Id.GetRankDataRes, new AppMsg.GetRankDataRes({ ranklist }));
  expect(texts(find('list'))).toEqual(['鱼0', '5', '鱼1', '4']);
  expect(texts(find('selfGroup'))).toEqual(['未上榜', '鱼2', '0']);
});

test('won cores that are still to be shown count once', async () => {
  // sitDown brings its own server, and the messages below must go through that one.
  server = await sitDown([7], 40);
  um().setRoomType(RequesetRoomState.BossFightRoom_Normal);
  Director.repleaceView(new BossFightRoomMediator(new BossFightRoomView()));
  server.last.say(Id.BossFightRewardRes, { list: [{ itemId: PropEnum.ENERGY_WARHEAD, count: 9 }] });
  // The 48 already contains the 9 won cores, so 39 are shown at first. Calling the prize adds the
  // 9 and gives 48; counting them twice would give 57.
  server.last.say(Id.BossFightBulletChangeRes, { pid: 7, bulletNum: 1, coin: 48, syncSelf: true });
  const fired = um().getCoins();
  Director.getModelByKey(BossFightModel).prize?.();
  step(30_000, 100);
  expect([fired, um().getCoins()]).toEqual([39, 48]);
  leavePond();
});
