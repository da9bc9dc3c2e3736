/*
 * Plays the world boss room and its ranking window against a fake server and reads the outcome
 * from the texts on the stage, the models and the auto fire counter. The room tests share one
 * path: sit down, set the room type, put the boss room in place, then feed WorldBoss1Message
 * states and let time run. What they pin down is mostly timing: when the countdown starts, what
 * ends it, and which life the boss has when it appears.
 */
import { expect, test } from 'vitest';
import { find, pass, step, tap, texts } from '../../../../test/stage';
import { leavePond, sitDown } from '../../../../test/stage/pond';
import { openClient, Scene } from '../../../../test/stage/session';
import { RequesetRoomState, WorldBossState } from '../../../config/enums/status';
import { CONFIG } from '../../../core/CONFIG';
import { WorldBoss1Model } from '../../../core/model/WorldBoss1Model';
import { Director } from '../../../core/screens/Director';
import { showScene } from '../../../core/session/GlobalManager';
import { um } from '../../../core/session/player';
import { TimeUtil } from '../../../core/util/TimeUtil';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { BossFishManager } from '../../boss/BossFishManager';
import { RoomView } from '../../classic/RoomView';
import { WB1RoomMediator } from './rooms';
import { WorldB1RankMediator, WorldB1RankView } from './WorldB1RankView';

test('the board shows who strikes hardest, what that brings, and who has felled the boss', () => {
  openClient([], { Worldb1rank_Table: [{ id: 1, caward: 500, eaward: 7 }], Language_Table: {} });
  showScene(new Scene());
  const entry = (rank: number, name: string) =>
    new AppMsg.RankDataMessage({ rank, name, rankValue: 900, roleLevel: 2, vipLevel: 1 });
  // Two strikes that differ in their state, 0 and 1; the window is expected to name just the one
  // with state 1 as the lucky one.
  const [wound, defeat] = [0, 1].map((state) => new AppMsg.CharIntInt({ name: `猎手${state}`, value: 1, state }));
  const board = new AppMsg.GetRankDataRes({ ranklist: [entry(1, '鱼王'), entry(2, '鱼民')] });
  const record = { hitAwardlistc: board, cHitlist: [wound, defeat], myC: entry(0, '我'), time: 1 };
  Director.getModelByKey(WorldBoss1Model).setRecord(new AppMsg.WorldBoss1Record(record));
  Director.pushView(new WorldB1RankMediator(new WorldB1RankView()));
  step(1000);
  // The prize table has a row for rank 1 alone. Its 500 times roleLevel 2 is 1000 and reads 10万,
  // as amounts are shown a hundredfold; rank 2 finds no prize and reads 0.
  expect(texts(find('rankGroup'))).toEqual(['鱼王', '9万', '10万', '(5万x2)', '鱼民', '9万', '0', '(0x2)']);
  expect(texts(find('luckyNameLab'))).toEqual(['猎手1']);
  tap(find('closeBtn'));
  step(1000);
  expect(Director.isOpenView('WorldB1RankMediator')).toBe(false);
});

test('the free minutes of auto fire stand still before the boss comes, and once it has gone', async () => {
  const server = await sitDown([7], 1000);
  um().setRoomType(RequesetRoomState.WorldB1Room_Classic);
  Director.repleaceView(new WB1RoomMediator(new RoomView()));
  // An etime this far off doesn't stretch the countdown: the wait is cut to 60 seconds, which the
  // 2.1 seconds below don't use up.
  server.last.say(Id.WorldBoss1Message, { status: WorldBossState.COMING, hpNum: 9e12, etime: 1e12 });
  CONFIG.autoCD = 60;
  server.last.say(Id.FreeAutoShootRes, { state: 1 });
  step(2100);
  expect(CONFIG.autoCD).toBe(60);
  server.last.say(Id.WorldBoss1Message, { status: WorldBossState.ON, hpNum: 9e12, etime: 0 });
  step(2100);
  // Two whole seconds fit into 2.1, so 60 falls to 58 once the boss can be shot at.
  expect(CONFIG.autoCD).toBe(58);
  server.last.say(Id.WorldBoss1Message, { status: WorldBossState.OFF });
  // Time for the boss to run away, since its end is what switches auto fire off. Had the counter
  // run through all 20 seconds it would stand near 38, so a value above 40 shows that it stopped
  // on the way.
  step(20_000, 100);
  const left = CONFIG.autoCD;
  step(5000, 100);
  expect([left > 40, CONFIG.autoCD]).toEqual([true, left]);
  leavePond();
});

test('a pond that is told nothing of the boss goes by what the hall has heard, until it is', async () => {
  const server = await sitDown([7], 1000);
  um().setRoomType(RequesetRoomState.WorldB1Room_Classic);
  const news = { status: WorldBossState.COMING, etime: TimeUtil.getCurrTime() + 10 };
  // This goes straight into the model, not through the server, so the room itself hears no message
  // and falls back on the model after its 3 seconds of silence.
  Director.getModelByKey(WorldBoss1Model).setMessage(new AppMsg.WorldBoss1Message(news));
  Director.repleaceView(new WB1RoomMediator(new RoomView()));
  // Five seconds are past the silence but short of the announced 10, so the countdown must be
  // showing.
  await pass(5);
  expect(texts().some((text) => text.startsWith('首领即将来袭'))).toBe(true);
  await pass(10);
  expect(texts()).toContain('x90');
  server.last.say(Id.WorldBoss1Message, { status: WorldBossState.ON, hpNum: 5e13 });
  // Shape 3 belongs to the last third of the life, so the message's 5e13 has replaced the full
  // life that was assumed before.
  expect(BossFishManager.getBoss()).toMatchObject({ shape: 3 });
  leavePond();
});

test('a boss that comes a little before its time is waited for no more', async () => {
  const server = await sitDown([7], 1000);
  um().setRoomType(RequesetRoomState.WorldB1Room_Classic);
  Director.repleaceView(new WB1RoomMediator(new RoomView()));
  server.last.say(Id.WorldBoss1Message, { status: WorldBossState.COMING, etime: TimeUtil.getCurrTime() + 5 });
  await pass(2);
  // Three seconds ahead of the announced time. The message has to end the countdown and start the
  // boss at once; a countdown left running would start it a second time within the next ten
  // seconds.
  server.last.say(Id.WorldBoss1Message, { status: WorldBossState.ON, hpNum: 5e13 });
  await pass(10);
  server.last.say(Id.WorldBoss1Message, { status: WorldBossState.OVER });
  await pass(10);
  expect(Director.getModelByKey(WorldBoss1Model).getWBStatus()).toBe(WorldBossState.OVER);
  leavePond();
});

test.each([
  ['by its state alone', undefined],
  ['with the end of its fight', 960],
])('a boss that is told of %s comes after a minute, and is whole', async (_what, ends) => {
  const server = await sitDown([7], 1000);
  um().setRoomType(RequesetRoomState.WorldB1Room_Classic);
  // A remnant of an earlier fight. While the boss can't be struck yet, its life counts as full, so
  // this low value must not reach the bar.
  Director.getModelByKey(WorldBoss1Model).setHitNum(1e12);
  Director.repleaceView(new WB1RoomMediator(new RoomView()));
  // Without an end the wait is 60 seconds; with one 960 seconds away the smaller of the two
  // counts, which is 60 again. Hence the countdown still shows after 50 seconds and the boss is
  // there after 70.
  const etime = ends && TimeUtil.getCurrTime() + ends;
  server.last.say(Id.WorldBoss1Message, { status: WorldBossState.COMING, etime });
  await pass(50);
  expect(texts().some((text) => text.startsWith('首领即将来袭'))).toBe(true);
  await pass(20);
  expect(texts()).toContain('x90');
  // No hpNum is told here, so the life known so far has to stay and the bar still reads x90.
  server.last.say(Id.WorldBoss1Message, { status: WorldBossState.ON });
  await pass(1);
  expect(texts()).toContain('x90');
  leavePond();
});
