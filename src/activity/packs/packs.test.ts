/*
 * Drives the pack windows as a player and a server would. Before each test a client is opened on a
 * fake server, the tables are parsed and the launchers are put on CONFIG. A test then opens a
 * window, waits until a known part can be found, speaks for the server with server.last.say and
 * moves time on with step. Results are read from texts, button modes, sent requests and calls of
 * the openShop mock.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { find, pass, step, tap, tapAt, texts } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { T_EquipEffect_Table } from '../../config/equipment';
import { EVENTS } from '../../config/eventList';
import { loadTables, parseTables } from '../../config/tables';
import { CenterEvent } from '../../core/CenterEvent';
import { CONFIG } from '../../core/CONFIG';
import { AutoFFPopUtils } from '../../core/guide/AutoFFPopUtils';
import { LimitModel } from '../../core/model/countdowns';
import { HDModel } from '../../core/model/HDModel';
import { EventCenter } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { getShop } from '../../core/session/purchases';
import { gains } from '../../core/ui/gains';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { launchers } from '../launchers';
import type { PackPager } from './PackPager';
import { SkillIcons } from './SkillIcons';

/** The pop-up behind a pack. */
const NEXT = 8888;

let server: FakeServer;
beforeEach(async () => {
  server = openClient();
  await loadTables();
  parseTables();
  // The pop-up NEXT ends in openShop, so a call of this mock is how the tests see that the queue
  // has moved on.
  Object.assign(CONFIG, launchers, {
    openShop: vi.fn(),
    openUnPropByQueue: () => {},
    openWanGunGift: () => launchers.openZeroGunGift(),
  });
  um().setMaxGunID(20);
  const events = Director.getModelByKey(HDModel);
  events.setXSLBSkin(1);
  events.setNSWZSkin(1);
  Director.getModelByKey(LimitModel).setLastTime(3600, () => {});
  Director.repleaceView(Director.curView!);
});

test.each([
  28, 58, 34, 90, 104, 111, 202, 216, 220, 307, 803, 807, 808, 1008, 1013, 1017, 1018, 1020, 1028, 1035, 9999,
])('pack %i closes without art and without an answer, and the next pop-up comes', async (id) => {
  // The pack comes first and NEXT waits behind it: openShop must stay silent while the window is
  // open and be called once after the cross is tapped.
  AutoFFPopUtils.resetPop([id, NEXT]);
  AutoFFPopUtils.isStart = true;
  AutoFFPopUtils.next();
  await vi.waitFor(() => find('closeBtn'));
  step(500);
  expect(CONFIG.openShop).not.toHaveBeenCalled();
  tap(find('closeBtn'));
  step(500);
  expect(CONFIG.openShop).toHaveBeenCalledTimes(1);
});

test.each([202, 1020])('pack %i gives its turn to the next pop-up once its event is over', (id) => {
  const events = Director.getModelByKey(HDModel);
  // With both events off there is no window to close, so NEXT has to come without any tap.
  events.setXSLBSkin(0);
  events.setNSWZSkin(0);
  AutoFFPopUtils.resetPop([id, NEXT]);
  AutoFFPopUtils.isStart = true;
  AutoFFPopUtils.next();
  step(100);
  expect(CONFIG.openShop).toHaveBeenCalledTimes(1);
});

test('a treasure that is in the bag already lets the player go', async () => {
  um().updateItem(60_053, 5);
  CONFIG.openEveryGiftView(1);
  await vi.waitFor(() => find('buyBtn'));
  server.last.say(Id.EveryGiftRes, new AppMsg.EveryGiftRes({ type: 1, giftid: 90 }));
  step(500);
  tap(find('buyBtn'));
  const items = [new AppMsg.EveryAwardItem({ id: 40_004, curcount: 5, newcount: 5, maxcount: 30 })];
  server.last.say(Id.EveryFAwardRes, new AppMsg.EveryFAwardRes({ code: 1, id: 90, resetcard: 4, items }));
  step(3000);
  tap(find('getBtn'));
  server.last.say(Id.EveryGetAwardRes, new AppMsg.EveryGetAwardRes({ state: 0, shopid: 90 }));
  step(500);
  // find throws when there is no such part, so a throw here means that the button is gone.
  expect(() => find('getBtn')).toThrow();
});

test('a treasure whose answer was missed stays chosen, and can be opened again', async () => {
  um().updateItem(60_053, 50);
  CONFIG.openEveryGiftView(1);
  await vi.waitFor(() => find('buyBtn'));
  const tell = (giftid: number): void => server.last.say(Id.EveryGiftRes, new AppMsg.EveryGiftRes({ type: 1, giftid }));
  tell(91);
  step(500);
  const price = texts(find('buyBtn'));
  tap(find('buyBtn'));
  // No answer to the request is given; 5.1 seconds pass instead.
  step(5100);
  // It has cost all that he had.
  um().updateItem(60_053, 0);
  // The server now names another treasure, yet the button must keep the price of 91.
  tell(92);
  expect(texts(find('buyBtn'))).toEqual(price);
  tap(find('buyBtn'));
  // One request for each of the two taps; the second must go out although the item count is 0 by
  // then.
  expect(server.last.sent.filter(({ id }) => id === Id.EveryFAwardReq)).toHaveLength(2);
});

test('a treasure that is open at midnight stays chosen, and counts for the last day', async () => {
  um().updateItem(60_053, 50);
  CONFIG.openEveryGiftView(1);
  await vi.waitFor(() => find('buyBtn'));
  /** The server would choose the first. */
  const tell = (giftid = 90): void => server.last.say(Id.EveryGiftRes, new AppMsg.EveryGiftRes({ type: 1, giftid }));
  tell(91);
  step(500);
  const shown = texts(find('buyBtn'));
  tap(find('buyBtn'));
  const items = [new AppMsg.EveryAwardItem({ id: 40_004, curcount: 5, newcount: 5, maxcount: 30 })];
  server.last.say(Id.EveryFAwardRes, new AppMsg.EveryFAwardRes({ code: 1, id: 91, resetcard: 4, items }));
  // Midnight falls between the answer to the opening and the answer that hands over the prize.
  server.last.say(Id.DayResetMsg, {});
  tell();
  // Emptying the log leaves only what the next message causes to be sent.
  server.last.sent.splice(0);
  server.last.say(Id.EveryGetAwardRes, new AppMsg.EveryGetAwardRes({ state: 1, shopid: 91 }));
  // The server speaks only if it was asked, so the test holds whether or not the window asks again
  // here.
  if (server.last.sent.some(({ id }) => id === Id.EveryGiftReq)) tell();
  // The price must still be that of 91, and the count must still be full, since the opening
  // belonged to the day before.
  expect([texts(find('buyBtn')), texts(find('limitLab'))]).toEqual([shown, ['今日剩余次数：2/2']]);
});

test('the price that is looked at over midnight stays chosen', async () => {
  CONFIG.openEveryGiftView(2);
  await vi.waitFor(() => find('buyBtn'));
  const tell = (giftid: number): string[] => {
    server.last.say(Id.EveryGiftRes, new AppMsg.EveryGiftRes({ type: 2, giftid }));
    return texts(find('buyBtn'));
  };
  const price = tell(3);
  server.last.say(Id.DayResetMsg, {});
  // The first answer after midnight must not move the choice; the second one is followed and shows
  // the cheapest price. The array is filled from left to right, so the two calls run in that
  // order.
  expect([tell(0), tell(0)]).toEqual([price, ['1元购买']]);
});

// Each row gives the period, the pack, how many purchases use it up, how to open its window and
// the text shown when it is sold out.
test.each([
  ['week', 309, 2, () => launchers.openEssence(), '每周限购2/2次'],
  ['day', 111, 1, () => launchers.openZSGift(111), '每日限购：1/1'],
])('the last pack of a %s can be bought again after midnight', async (_period, shopId, times, open, soldOut) => {
  open();
  await vi.waitFor(() => find('limitLab'));
  const isGone = (): boolean => texts().includes(soldOut);
  // Setting the count alone tells nobody; the BOUGHT message after it lets the window draw the
  // pack as sold out.
  um().updateXgLbBouhtCountWithId(shopId, times);
  EventCenter.sendMsg(CenterEvent.BOUGHT, { shopId });
  const before = isGone();
  server.last.say(Id.DayResetMsg, { clearItemIds: [shopId] });
  // The first value proves that the pack did look sold out, without which the second would prove
  // nothing.
  expect([before, isGone()]).toEqual([true, false]);
});

test('packs that were sold out when their window opened are on show after midnight', async () => {
  const packs = [111, 112, 113, 214, 215];
  // With all five packs bought the window opens without a single board, and only the tip is shown.
  for (const shopId of packs) um().updateXgLbBouhtCountWithId(shopId, 1);
  launchers.openZSGift();
  await vi.waitFor(() => expect(texts()).toContain('真厉害,礼包都被你买空了~'));
  server.last.say(Id.DayResetMsg, { clearItemIds: packs });
  expect(texts()).toContain('每日限购：0/1');
});

test('packs that are looked at over a pond close with their event, and the next pop-up comes', async () => {
  const events = Director.getModelByKey(HDModel);
  // Sets the event on or off, announces the new day and tells whether the window is open after
  // that.
  const isOpenAfter = (value: number): boolean => {
    events.parse({ type: 0, params: [{ key: EVENTS.showpieces.key, value }] as never });
    EventCenter.sendMsg(CenterEvent.DAY_TURNED);
    return Director.isOpenView('LsxlMediator');
  };
  // Called only to switch the event on before the queue starts; its result isn't needed.
  isOpenAfter(1);
  AutoFFPopUtils.resetPop([1017, NEXT]);
  AutoFFPopUtils.isStart = true;
  AutoFFPopUtils.next();
  await vi.waitFor(() => find('closeBtn'));
  um().setIsReal(1);
  // This puts the purchase question on top of the window, so the test covers a dialog that is open
  // when the event ends.
  getShop(285);
  const isAsked = (): boolean => texts().includes('购买确认');
  // The order matters: a new day with the event still on leaves window and question alone, and one
  // with it off closes both.
  expect([isOpenAfter(1), isAsked(), isOpenAfter(0), isAsked()]).toEqual([true, true, false, false]);
  expect(CONFIG.openShop).toHaveBeenCalledOnce();
});

test('a window whose event ends as its player closes it calls one pop-up', async () => {
  const turn = (value: number): void => {
    Director.getModelByKey(HDModel).parse({ type: 0, params: [{ key: EVENTS.showpieces.key, value }] as never });
    EventCenter.sendMsg(CenterEvent.DAY_TURNED);
  };
  turn(1);
  // NEXT is queued twice on purpose. With only one, a second call to the queue would find nothing
  // and go unnoticed.
  AutoFFPopUtils.resetPop([1017, NEXT, NEXT]);
  AutoFFPopUtils.isStart = true;
  AutoFFPopUtils.next();
  await vi.waitFor(() => find('closeBtn'));
  step(500);
  tap(find('closeBtn'));
  step(50);
  // The event ends 50 ms after the tap, so both reasons to close fall together.
  turn(0);
  step(500);
  expect(CONFIG.openShop).toHaveBeenCalledOnce();
});

test.each([
  ["a room's packs", () => launchers.openRoomGift(1), 'priceBtn', Id.RoomGiftStateReq],
  ['treasures', () => CONFIG.openEveryGiftView(1), 'buyBtn', Id.EveryGiftReq],
])('%s, which only the server counts, are asked for after midnight', async (_what, open, key, id) => {
  open();
  await vi.waitFor(() => find(key));
  // The window has already sent this request on opening; without clearing the log the test would
  // pass on that one.
  server.last.sent.splice(0);
  server.last.say(Id.DayResetMsg, {});
  expect(server.last.sent.map((sent) => sent.id)).toContain(id);
});

test('where a room has no packs of its own, the next pop-up comes at once', async () => {
  // The queue holds only NEXT, and the room's window is opened directly. Room 7 has to pass the
  // turn on by itself.
  AutoFFPopUtils.resetPop([NEXT]);
  AutoFFPopUtils.isStart = true;
  launchers.openRoomGift(7);
  await vi.waitFor(() => expect(CONFIG.openShop).toHaveBeenCalledTimes(1));
  step(500);
  expect(Director.isOpenView('RoomGiftMediator')).toBe(false);
});
test("the great pack can't be bought again", async () => {
  um().setZeroGiftId(803);
  launchers.openNwanGift();
  await vi.waitFor(() => find('priceBtn'));
  // Both purchases are told, and 803 must still count as bought after the message for 308.
  for (const shopId of [803, 308]) server.last.say(Id.ChargeLogReq, new AppMsg.ChargeLogReq({ state: 1, shopId }));
  expect(um().getLbBoughtById(803)).toBe(true);
  // In Pixi a part with eventMode 'none' takes no pointer events, so the button can't be tapped.
  expect(find('priceBtn').eventMode).toBe('none');
});

test('a first pack that was bought takes no second tap', async () => {
  launchers.openFirstGift();
  await vi.waitFor(() => find('buyBtn'));
  step(1000);
  // A function, because the modes have to be read afresh after the purchase.
  const keys = () => find('columns').children.map((column) => find('buyBtn', column).eventMode);
  expect(keys()).toEqual(['static', 'static', 'static']);
  server.last.say(Id.ChargeLogReq, new AppMsg.ChargeLogReq({ state: 1, shopId: 105 }));
  step(100);
  // Only the column of the bought pack goes dead; its neighbours can still be tapped.
  expect(keys()).toEqual(['static', 'none', 'static']);
});

test('a skill tells what it does until the next touch, and that may be on another skill', async () => {
  launchers.openZeroBuyView();
  await vi.waitFor(() => find('closeBtn'));
  step(3000);
  const tales = [13, 14].map((id) => T_EquipEffect_Table.getVoByKey(id)?.lv1Desc ?? '');
  // Of all texts on the UI layer only the two skill descriptions are kept, so other labels can't
  // disturb the count.
  const told = (): string[] => texts(Director.getUILayer()).filter((text) => tales.includes(text));
  const skills = find('stageGroup').children.find((part) => part instanceof SkillIcons)!;
  tap(skills.children[0]);
  const [first] = told();
  tap(skills.children[1]);
  expect(told()).toHaveLength(1);
  // One text is left and it differs from the first, so the second tap both closed the old
  // description and opened the new one.
  expect(told()[0]).not.toBe(first);
  tap(find('nameLab').parent!);
  expect(told()).toEqual([]);
});

test('the treasure chain goes on once a link that was bought has been seen', async () => {
  CONFIG.openWjbz();
  await vi.waitFor(() => find('closeBtn'));
  const tell = (pos: number): void => server.last.say(Id.EndlessInfoRes, new AppMsg.EndlessInfoRes({ pos }));
  // Finds the label of the link that is next, which is either free or costs 6.
  const next = (): string | undefined => texts().find((text) => /^(免费领取|6)$/.test(text));
  tell(2);
  step(2000);
  tell(3);
  server.last.say(Id.EndlessAwardRes, { addItem: [{ itemId: 10_001, count: 7 }] });
  await pass(2);
  // The server is already at link 3, but while the goods are on show the chain must still stand at
  // the old one.
  expect(next()).toBe('6');
  // This tap closes the show of goods, and only then may the chain move on.
  tapAt(640, 600);
  step(2000);
  expect(next()).toBe('免费领取');
});

test('a link that was bought is seen and paid once, also when its window has closed', async () => {
  const give = async (): Promise<void> => {
    server.last.say(Id.EndlessAwardRes, { addItem: [{ itemId: 40_004, count: 7 }] });
    await pass(2);
    expect(gains.isGainShowIng).toBe(true);
    tapAt(640, 600);
    step(500);
    expect(gains.isGainShowIng).toBe(false);
  };
  CONFIG.openWjbz();
  await vi.waitFor(() => find('closeBtn'));
  await give();
  // The second round runs without the window, so the goods must be shown and added by something
  // that outlives it.
  Director.popView(false);
  await give();
  // Two rounds of 7 make 14; paying a round twice or not at all would give another number.
  expect(CONFIG.getPropNum(40_004)).toBe(14);
});

test('the level that a link has paid for is celebrated once its goods are seen', async () => {
  CONFIG.openVipLvUpView = vi.fn();
  server.last.say(Id.ChargeLogReq, new AppMsg.ChargeLogReq({ state: 1, shopId: 278, isVipUp: 1 }));
  server.last.say(Id.EndlessAwardRes, { addItem: [{ itemId: 40_004, count: 7 }] });
  await pass(2);
  // The level was reported before the goods, yet its window has to wait until they have been
  // tapped away.
  expect(CONFIG.openVipLvUpView).not.toHaveBeenCalled();
  tapAt(640, 600);
  step(500);
  expect(CONFIG.openVipLvUpView).toHaveBeenCalledExactlyOnceWith(1);
});

test("a room's packs close once a purchase of theirs has been seen, not with another", async () => {
  launchers.openRoomGift(4);
  await vi.waitFor(() => find('priceBtn'));
  const buy = (shopId: number): void => {
    server.last.say(Id.ChargeLogReq, new AppMsg.ChargeLogReq({ state: 1, shopId }));
    step(500);
  };
  server.last.say(Id.RoomGiftStateRes, new AppMsg.RoomGiftStateRes());
  // Pack 105 isn't one of this room's, so the button has to stay alive.
  buy(105);
  expect(find('priceBtn').eventMode).toBe('static');
  // The flag is set by hand to play a show of goods that is still running. The bought pack goes
  // dead at once, but the window closes only when the flag is cleared.
  gains.isGainShowIng = true;
  buy(265);
  expect(find('priceBtn').eventMode).toBe('none');
  gains.isGainShowIng = false;
  step(500);
  expect(Director.isOpenView('RoomGiftMediator')).toBe(false);
});

// A freeCountDown of 31 picks that pack; 0 picks none, and the gun of 20 set before each test
// leads to 28.
test.each([
  ['the pack that the server names', 31, 31],
  ["the pack that fits the player's gun", 0, 28],
])('the gift centre opens on %s', async (_what, freeCountDown, shopId) => {
  launchers.openGiftCenter(0, 0);
  await vi.waitFor(() => find('closeBtn'));
  // The list is sent in this same order, so the pager's index can be turned back into a pack id.
  const ids = [33, 31, 28];
  const lbList = ids.map((id) => ({ id, count: 0 }));
  server.last.say(Id.GetLibaoListRes, new AppMsg.GetLibaoListRes({ isLimit: 0, lbList, freeCountDown }));
  const pager = find('dotGroup').parent as PackPager;
  expect(ids[pager.at]).toBe(shopId);
});

test.each(['openRoomGift', 'openYdnkz', 'openGqjs', 'openHsbsd', 'openWjbz'] as const)(
  'in %s the coins of a pack hold what the badge beside them tells',
  async (open) => {
    launchers[open](2);
    await vi.waitFor(() => find('closeBtn'));
    // The treasure chain shows nothing before it.
    server.last.say(Id.EndlessInfoRes, new AppMsg.EndlessInfoRes({ pos: 0 }));
    step(1000);
    // Takes the first text that starts with a number and 万亿; parseFloat reads the number and drops
    // the rest.
    const amount = (): number => Number.parseFloat(texts().find((text) => /^[\d.]+万亿/.test(text))!);
    const before = amount();
    const coinAdd = [new AppMsg.GetItem({ itemId: 20, count: 50 })];
    server.last.say(Id.AddShopMessage, new AppMsg.AddShopMessage({ coinAdd }));
    step(600);
    expect(texts()).toContain('50%');
    // A bonus of 50 shows as 50% and must raise the amount by half. Comparing with the amount
    // before keeps the test free of the numbers in the tables.
    expect(amount() / before).toBeCloseTo(1.5);
  },
);
