/*
 * Runs the bag, gun and touch helpers together with real models on a test stage and a fake server.
 * Before each test the helpers are copied onto CONFIG, the clock is set to NOW, and the player
 * gets 100 gems, 5 forge stones and a worn skin that is not yet in the bag. Each test then adds
 * the skin with the end it needs and reads the result from the models, the sent messages or the
 * texts on stage.
 */
import { beforeEach, expect, test } from 'vitest';
import { freshStage, step, tap, tapAt, texts } from '../../../test/stage';
import { FakeServer } from '../../../test/stage/socket';
import { BagItemType, GunUpdateType, PropEnum, UpdateOrForgeType } from '../../config/enums/items';
import { fill } from '../../config/table';
import { Rect } from '../../engine/display';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { CONFIG } from '../CONFIG';
import { registerModels } from '../model';
import { Roomer } from '../model/Roomer';
import { RoomModel } from '../model/RoomModel';
import { UserModel } from '../model/UserModel';
import { NotifyEnum } from '../NotifyEnum';
import { NetManager } from '../net/NetManager';
import * as ProtobufUtil from '../net/ProtobufUtil';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { UIWrap } from '../ui/UIWrap';
import { TimeUtil } from '../util/TimeUtil';
import * as bag from './bag';
import * as guns from './guns';
import * as touches from './touches';

const NOW = 1_000_000;
const DAY = 86_400;
const SKIN = 20001;
const ME = 7;

let player: UserModel;
let server: FakeServer;
/**
 * Messages of one kind that went out over the latest connection, without their envelope.
 */
const sent = (id: number): object[] => server.last.sent.filter((one) => one.id === id).map(({ message }) => message);

beforeEach(() => {
  Director.initFramework(freshStage());
  Object.assign(CONFIG, bag, guns, touches);
  // The battery type is what makes the skin count as equipment, so that its end is worked out at
  // all.
  fill({
    Item_Table: {
      [SKIN]: { id: SKIN, type: BagItemType.BATTERY },
      [PropEnum.FORGE_STONE]: { id: PropEnum.FORGE_STONE, type: BagItemType.FORGE_PROP },
    },
  });
  registerModels();
  server = new FakeServer();
  NetManager.initNet('hall', 1);
  server.last.open();
  NetManager.settled = true;
  TimeUtil.initServerTime(NOW);
  player = Director.getModelByKey(UserModel);
  player.setUserId(ME);
  player.setMoney(100);
  player.updateItem(PropEnum.FORGE_STONE, 5);
  player.setCurSkinId(SKIN);
  // The time of the last request lives in the module and outlasts a test; left alone, it could
  // make the next test's first shot wait.
  guns.gunChanged();
});

// ── The gun ──────────────────────────────────────────────────────────────────

test.each([
  ['a skin for ever', 0, true],
  ['a skin with a day left', NOW + DAY, true],
  ['a skin that has ended', NOW - 1, false],
])('%s: fires %s', (_, expried, fires) => {
  player.updateItem(SKIN, 1, expried);
  expect(guns.checkGunMature()).toBe(fires);
  // Only the ended skin may cost a request.
  expect(sent(Id.ChangeGunReq)).toHaveLength(fires ? 0 : 1);
});

test('a skin that ends during a lock lasts as long as the lock', () => {
  player.updateItem(SKIN, 1, NOW - 1);
  // Outside a room the seat is not consulted, and the lock would not count.
  player.setRoomType(1);
  // The seat carries the player's own id, by which the check finds it.
  const seat = new Roomer(ME, 0, '', 1, 1000, 5, [], [], 0, 0, 0, 1, 0, '', 0, 1);
  Director.getModelByKey(RoomModel).addRoomer(seat);
  seat.setIsLock(true);
  expect(guns.checkGunMature()).toBe(true);
  seat.setIsLock(false);
  expect(guns.checkGunMature()).toBe(false);
});

test('a held trigger asks once for another skin, and tells once when nothing comes of it', () => {
  player.updateItem(SKIN, 1, NOW - 1);
  // Twenty shots 200 ms apart take 4000 ms, inside the 5000 ms wait, so only the first one sends.
  for (let shot = 0; shot < 20; shot++) {
    expect(guns.checkGunMature()).toBe(false);
    step(200);
  }
  expect([sent(Id.ChangeGunReq).length, texts().includes('当前炮台已经过期!')]).toEqual([1, false]);
  // Now 6000 ms have passed without an answer and the skin is gone from the bag, so the warning
  // opens, once for all five shots.
  step(2000);
  for (let shot = 0; shot < 5; shot++) guns.checkGunMature();
  expect(texts().filter((text) => text === '当前炮台已经过期!')).toHaveLength(1);
});

// ── The bag ──────────────────────────────────────────────────────────────────

test.each([
  [-100, 0],
  [43, 0],
  [44, 1],
  [86_443, 1],
  [86_444, 2],
])('equipment that ends in %i s has %i days left', (seconds, days) => {
  // The share of a day is rounded to three decimals before it is rounded up: 43 s is 0.0005 short
  // of counting and gives 0, 44 s becomes 0.001 and gives 1. The same margin applies after a full
  // day.
  expect(bag.getDayByExpried(NOW + seconds)).toBe(days);
});
// With 5 stones in the bag, 50 lacks 45, which the 100 gems cover; 200 lacks 195, which they
// don't.
test.each([
  [3, 0],
  [50, 45],
  [200, -1],
])('a price of %i stones needs %i gems besides', (cost, gems) => expect(bag.deductGem(cost)).toBe(gems));

test.each([
  ['a new skin', undefined, 7, NOW + 7 * DAY],
  ['more days', NOW + DAY, 7, NOW + 8 * DAY],
  ['days for one that lasts for ever', 0, 7, 0],
  ['one for ever', NOW + DAY, 0, 0],
])('%s: the skin ends as it should', (_, held, days, end) => {
  // Undefined stands for a skin that is not owned, 0 for one owned for ever.
  if (held !== undefined) player.updateItem(SKIN, 1, held);
  bag.resetRealEquipTime([{ itemId: SKIN, count: 1, expried: days }]);
  expect(player.getItemById(SKIN)).toMatchObject({ count: 1, expried: end });
});
test.each([
  [undefined, 60, NOW + 60],
  [undefined, 0, 0],
  [NOW + DAY, 60, NOW + DAY + 60],
  [0, 60, 0],
])('a reward beside a skin until %s that lasts %i s ends at %i', (held, expriedSec, end) => {
  if (held !== undefined) player.updateItem(SKIN, 1, held);
  const reward = { itemId: SKIN, count: 1, expried: 0, expriedSec };
  bag.addEquipExpried([reward]);
  // Only the reward is changed here. Beside a skin owned for ever it keeps its 0, and without
  // seconds it stays untouched.
  expect(reward.expried).toBe(end);
});

test.each([
  ['refused', UpdateOrForgeType.TYPE_NOENOUGH, [5, 100]],
  ['granted', UpdateOrForgeType.TYPE_SUC, [2, 90]],
])('an unlock that is %s costs what it should', (_, state, purses) => {
  ProtobufUtil.sendUpForge(3, 10);
  // The price is taken when the request goes out, before any answer.
  expect([player.getStone(), player.getMoney()]).toEqual([2, 90]);
  const answer = new AppMsg.UpgradeOrForgeRes({ type: GunUpdateType.UNLOCK, userId: ME, state });
  // Another player's success must not settle the own request, or the refusal that follows would
  // return nothing.
  ProtobufUtil.upForgeBack(new AppMsg.UpgradeOrForgeRes({ ...answer, userId: 8, state: UpdateOrForgeType.TYPE_SUC }));
  // The answer comes twice to show that a refusal refunds once: a second refund would leave 8
  // stones and 110 gems.
  for (let i = 0; i < 2; i++) ProtobufUtil.upForgeBack(answer);
  expect([player.getStone(), player.getMoney()]).toEqual(purses);
});

// ── Touches ──────────────────────────────────────────────────────────────────

test('a touch of the hall folds the drawers unless it presses a button', () => {
  let folded = 0;
  // Drops listeners left from elsewhere, so that only the counter below hears the notice.
  _Notification_.removebByType(NotifyEnum.HIDE_DRAWER);
  _Notification_.subscrib(NotifyEnum.HIDE_DRAWER, () => folded++);
  const button = Director.getGameLayer().addChild(new Rect(100, 50));
  new UIWrap(button);
  touches.addHallMouse();
  tap(button);
  expect(folded).toBe(0);
  tapAt(600, 500);
  touches.removeHallMouse();
  // The same spot after removal must not count, which keeps the total at 1.
  tapAt(600, 500);
  expect(folded).toBe(1);
});
