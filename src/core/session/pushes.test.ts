import { beforeEach, expect, test } from 'vitest';
import { step, texts } from '../../../test/stage';
import { openClient, Scene } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { bookRules } from '../../config/collection';
import { BagItemType, PropEnum } from '../../config/enums/items';
import { DEFAULT_SKIN } from '../../config/guns';
import { fill } from '../../config/table';
import { Group } from '../../engine/display';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { CONFIG } from '../CONFIG';
import { AutoFFPopUtils } from '../guide/AutoFFPopUtils';
import { ConvertModel } from '../model/ConvertModel';
import { RedPakModel } from '../model/lotteries';
import { RedPointModel } from '../model/RedPointModel';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { Item } from '../util/Item';
import * as GlobalManager from './GlobalManager';
import { countDown, startTicks } from './ticks';

const WING = 80001;
const GUN = 20001;
let server: FakeServer;

beforeEach(() => {
  // The handlers skip items without a row here. Only the wing and the gun have types that are
  // announced when they end; the other two have type 3.
  server = openClient([], {
    Item_Table: {
      [WING]: { id: WING, type: BagItemType.WING },
      [GUN]: { id: GUN, type: BagItemType.BATTERY },
      [PropEnum.FORGE_STONE]: { id: PropEnum.FORGE_STONE, type: 3 },
      [PropEnum.ENERGY]: { id: PropEnum.ENERGY, type: 3 },
    },
  });
  GlobalManager.um().setUserId(7);
});

// Id 26 comes with state 0 and still gets dot 1, as the treasure event is given that dot on each
// push. Id 16 goes to the achievements, so the red point model holds nothing for it. Id 34 keeps
// its state 5, which is also the boss gift.
test('red dots: of some pushes more becomes than they say', () => {
  const dots: unknown[] = [];
  _Notification_.subscrib(NotifyEnum.FRESH_REDALERT, (key) => dots.push(key));
  const point = (id: number, state: number, subids: number[] = []) => new AppMsg.IdState({ id, state, subids });
  const redPoint = [point(26, 0), point(16, 3, [99999]), point(34, 5)];
  server.last.say(Id.RedPointPush, new AppMsg.RedPointPush({ redPoint }));
  const red = Director.getModelByKey(RedPointModel);
  expect([red.getRed(26, 1), red.getRedById(16), red.getRedById(34)]).toEqual([true, [], [5]]);
  // The order shows the two phases: the first two are refreshed while the list is read, the rest
  // once after it.
  expect(dots).toEqual(['wjbz', 'achieve', 'hsdsl', 'hsbsd', 'hdJnh', 'zn', 'all']);
});

test('totals: -1 leaves a purse and the vouchers alone; forge stones are announced', () => {
  const heard: unknown[] = [];
  _Notification_.subscrib(NotifyEnum.UPDATE_ROOM_UI_STONE, (data) => heard.push(data));
  const um = GlobalManager.um();
  um.setCoins(50);
  um.setMoney(6);
  // Put in directly, so that a cleared list would show: any coins other than -1 empty it before
  // the items are read.
  um.getTicketList().push(new Item(1, 1));
  // Item 1 has no row in the table and is passed over; the forge stones are booked as 9.
  const item = [
    new AppMsg.ItemInfo({ itemId: PropEnum.FORGE_STONE, totalCount: 9 }),
    new AppMsg.ItemInfo({ itemId: 1 }),
  ];
  server.last.say(Id.MajorParameterChange, new AppMsg.MajorParameterChange({ userId: 7, coins: -1, gems: -1, item }));
  expect([um.getCoins(), um.getMoney(), um.getTicketList().length, um.getStone()]).toEqual([50, 6, 1, 9]);
  expect(heard).toEqual([{ userId: 7 }]);
});

test('energy that comes after the login counts for the way into rooms', () => {
  // Works only because energy has a row in the item table; without it the loop would skip the item
  // before setting the energy.
  const item = [new AppMsg.ItemInfo({ itemId: PropEnum.ENERGY, totalCount: 900 })];
  server.last.say(Id.MajorParameterChange, new AppMsg.MajorParameterChange({ userId: 7, coins: 5, item }));
  expect(GlobalManager.um().getEnergys()).toBe(900);
});

test('what was used up yesterday is there again for who plays past midnight', () => {
  // Level 3 with 2 turns: the reset takes the turns from this row, so 0 becomes 2 below.
  fill({ VipLevel_Table: [{ vipLevel: 3, lottery: 2 }] });
  const um = GlobalManager.um();
  um.setVipLevel(3);
  um.setVipWheelLeftTimes(0);
  um.setIsMonthCardRwd(1);
  um.setHasExchangePetScore(5);
  // Set to 0 so that the test can see the reset filling it again.
  CONFIG.autoCD = 0;
  server.last.say(Id.DayResetMsg, new AppMsg.DayResetMsg());
  const day = [um.getVipWheelLeftTimes(), um.getIsMonthCardRwd(), um.getHasExchangePetScore(), CONFIG.autoCD > 0];
  expect(day).toEqual([2, false, 0, true]);
});

test('ended equipment leaves the bag and its wearer, and the last one is announced first', () => {
  const told: unknown[] = [];
  // Reads the queue at the moment the window would open, which proves that it is filled by then.
  // It does not empty the queue.
  CONFIG.openUnPropByQueue = () => told.push(...GlobalManager.getEquipUnQueue().map(({ itemId }) => itemId));
  const um = GlobalManager.um();
  for (const id of [WING, GUN, PropEnum.FORGE_STONE]) um.addItem(new Item(id, 1));
  um.setWingId(WING);
  um.setCurSkinId(GUN);
  // The stone stands between the two on purpose: it leaves the bag like them but is missing from
  // `told`, and the order of the others is kept.
  const expired = [WING, PropEnum.FORGE_STONE, GUN].map((itemId) => new AppMsg.EquipItem({ itemId }));
  server.last.say(Id.ExpriedItemRes, new AppMsg.ExpriedItemRes({ expired }));
  // The player is in the hall, so the skin falls back to the default at once.
  expect([um.getItemList(), um.getWingId(), um.getCurSkinId(), told]).toEqual([[], 0, DEFAULT_SKIN, [WING, GUN]]);
});

test('an ended wing that is bought again from a pop-up of the hall stays, and stays on', () => {
  const um = GlobalManager.um();
  // The two differ in the third argument, where an item keeps its expiry: 1 for the gun, 0 for the
  // wing. Both are then reported as ended, but only the gun is taken away.
  for (const id of [WING, GUN]) um.addItem(new Item(id, 1, id === GUN ? 1 : 0));
  um.setWingId(WING);
  um.setIsReal(1);
  AutoFFPopUtils.resetPop([]);
  AutoFFPopUtils.resetOverEquips([WING, GUN].map((itemId) => new AppMsg.EquipItem({ itemId })));
  AutoFFPopUtils.startPop();
  expect([um.getItemList().map(({ itemId }) => itemId), um.getWingId()]).toEqual([[WING], WING]);
});

test('doubles first, then new equipment, one at a time', () => {
  const shown: (string | number)[] = [];
  /** A pop-up that stays until the test closes it. */
  class View extends Group {
    isShowing = false;
    /**
     * Records each call flat: a number as it is, an item by its id. One double therefore appears
     * as type, old item, new item.
     */
    setData(...data: (number | AppMsg.EquipItem)[]): void {
      this.isShowing = true;
      shown.push(...data.map((entry) => (typeof entry === 'number' ? entry : entry.itemId)));
    }
    reset(): void {
      this.isShowing = false;
    }
  }
  const [doubles, equipment] = [new View(), new View()];
  ConvertModel.makeConversionView = () => doubles;
  ConvertModel.makeEquipView = () => equipment;
  const list = (...ids: number[]) => ids.map((itemId) => new AppMsg.EquipItem({ itemId }));
  // The lists are paired by position. The gun stays a gun and is new equipment, the card is
  // skipped, and the two wings turn into gold, which makes two doubles.
  const items = list(GUN, PropEnum.AUTOGUN_CARD, WING, WING);
  const citems = list(GUN, PropEnum.AUTOGUN_CARD, PropEnum.GOLD, PropEnum.GOLD);
  server.last.say(Id.AutoConvertProp, new AppMsg.AutoConvertProp({ type: 1, items, citems }));
  // Does something, lets one tick pass, and returns what was shown since the last call; `splice`
  // empties the record for the next one.
  const after = (act: () => void): unknown[] => {
    act();
    countDown();
    return shown.splice(0);
  };
  // The first double opens. The next tick shows nothing while it is still open, and only `reset`
  // lets the second one follow.
  expect(after(() => {})).toEqual([1, WING, PropEnum.GOLD]);
  expect(after(() => {})).toEqual([]);
  expect(after(() => doubles.reset())).toEqual([1, WING, PropEnum.GOLD]);
  expect(after(() => {})).toEqual([]);
  // Another scene takes the pop-up away, and nobody closes it.
  expect(after(() => Director.repleaceView(new Scene()))).toEqual([GUN]);
});

test('totals change what they name: none left takes it away, and gives nothing that was never there', () => {
  const um = GlobalManager.um();
  um.updateItem(PropEnum.FORGE_STONE, 3);
  const say = (coins: number, itemId: number, totalCount: number): void => {
    const item = [new AppMsg.ItemInfo({ itemId, totalCount })];
    server.last.say(Id.MajorParameterChange, new AppMsg.MajorParameterChange({ userId: 7, coins, gems: 1, item }));
  };
  // The gun was never in the bag, so a total of 0 must not create it. The 3 stones aren't named
  // and stay.
  say(-1, GUN, 0);
  expect([um.getItemById(GUN), um.getStone()]).toEqual([null, 3]);
  say(5, WING, 1);
  expect([um.getItemById(WING)?.getCount(), um.getStone()]).toEqual([1, 3]);
  // A total of 0 for something that is there removes the entry itself, so the wing is all that
  // remains.
  say(5, PropEnum.FORGE_STONE, 0);
  expect(um.getItemList().map(({ itemId }) => itemId)).toEqual([WING]);
});

test('a double that nobody shows is paid all the same', () => {
  // Without a factory there is no window that could pay when it closes.
  ConvertModel.makeConversionView = undefined;
  const [items, citems] = [
    [new AppMsg.EquipItem({ itemId: WING })],
    [new AppMsg.EquipItem({ itemId: 10001, count: 9 })],
  ];
  // Both pushes carry 9, yet the purse ends at 9 and not at 18: only one of the two types is
  // booked here.
  for (const type of [0, 1]) {
    server.last.say(Id.AutoConvertProp, new AppMsg.AutoConvertProp({ type, items, citems }));
  }
  expect(GlobalManager.um().getCoins()).toBe(9);
});

test('a fish of the book walks its tasks round and round; rules that the server brings stay', () => {
  const task = (id: number, taskType: number[], typeId: number[], num: number[]) => {
    return { id, type: 9, subId: id, taskType, typeId, num, award: [[PropEnum.GOLD, id]] };
  };
  // Two fish, 501 and 502, with five steps each but only three tasks. The tasks are listed as 3,
  // 1, 2 to show that the result goes by id.
  fill({
    Collect_Table: [1, 2].map((id) => ({ id, voId: 500 + id, type: 3, taskCondType: 9, maxProgress: 5 })),
    Collectmain_Table: [{ id: 1, starts: 7, award: [[60001, 2]], coinAddPercent: 0 }],
    Collecttask_Table: [task(3, [3, 4], [6, 0], [80, 90]), task(1, [1], [0], [10]), task(2, [2], [5], [20])],
  });
  const given = { toHpId: 1, taskConfigList: {} };
  const rules = bookRules({ taskInfo: { 502: given } });
  expect(rules.bossTypes).toEqual({ 3: { fishIds: [501, 502] } });
  expect(rules.totalPbAward).toEqual([{ pbIdx: 1, totalStar: 7, propId: 60001, propNum: 2, goldAddPercent: 0 }]);
  // Checked by identity: what the server sent for fish 502 is the same object afterwards, while
  // 501 gets generated steps.
  expect(rules.taskInfo?.[502]).toBe(given);
  const steps = rules.taskInfo?.[501].taskConfigList ?? {};
  // Five steps from three tasks run 1, 2, 3, 1, 2. The place of the fish depends on the task type:
  // alone before the number for type 1, after the type id for type 2, before it for type 3. Type 4
  // holds only the number.
  expect(Object.values(steps).map((conditions) => JSON.stringify(conditions))).toEqual([
    '{"1":[501,10]}',
    '{"2":[5,501,20]}',
    '{"3":[501,6,80],"4":[90]}',
    '{"1":[501,10]}',
    '{"2":[5,501,20]}',
  ]);
  // Checked on its own because `JSON.stringify` leaves out named properties of an array. Steps
  // count from 0, so 2 is the third.
  expect(steps[2][3]._displayType).toBe(15);
  expect(rules.taskAwdCfg?.[9][0]).toEqual({ normalAwdId: PropEnum.GOLD, normalAwdNum: 1 });
});

test('a hidden tab, whose steps are long, loses no second', () => {
  const packets = Director.getModelByKey(RedPakModel);
  packets.setRedPakLastTime(100);
  const stop = startTicks();
  // Ten steps of 1.4 seconds make 14 seconds, so 100 becomes 86. Counting one second per step
  // would give 90.
  step(14_000, 1400);
  stop();
  // Reducing by 0 reads the remaining time without changing it.
  expect(packets.reduceRedPakLastTime(0)).toBe(86);
});

test.each([
  [0, '', '发送成功，感谢您的支持'],
  [1, '发送失败~', '发送失败~'],
])('a comment that was answered with %i "%s" says so', (result, msg, said) => {
  server.last.say(Id.GiftSendBarrageRes, new AppMsg.GiftSendBarrageRes({ result, msg }));
  // Gives the tip a moment to get onto the stage before the texts are read.
  step(20);
  expect(texts()).toContain(said);
});
