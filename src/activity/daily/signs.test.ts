/*
 * Drives the sign-in, gift and card windows through a staged client and a fake server. A test
 * usually sets the player's record, opens a window by its launcher, taps parts found by label,
 * then compares the requests sent and the texts on stage. Server answers are spoken by hand, so a
 * test decides when a request counts as answered. Time moves by explicit steps, and the log of
 * sent messages is emptied as it is read.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { find, middleOf, step, tap, tapAt, texts } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { ShopType } from '../../config/enums/items';
import { T_Firstcharge_Table } from '../../config/welfare';
import { AutoFFPopUtils } from '../../core/guide/AutoFFPopUtils';
import { TomorrowModel } from '../../core/model/tasks';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { gains } from '../../core/ui/gains';
import { TimeUtil } from '../../core/util/TimeUtil';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { launchers } from '../launchers';

const [COINS, CARD, STONE] = [10001, 40001, 40014];
let server: FakeServer;
/**
 * splice empties the log, so each call returns only what was sent since the last one. A bare
 * sent() therefore throws away earlier traffic before the tap that matters.
 */
const sent = (): [number, object][] => server.last.sent.splice(0).map(({ id, message }) => [id, message]);
/**
 * Finding the part isn't enough: the extra step lets the opening run on before anything is tapped.
 */
const shown = async (part: string): Promise<void> => {
  await vi.waitFor(() => find(part));
  step(600);
};
/** All that was won has been looked at. */
const looked = () =>
  vi.waitFor(() => {
    // waitFor repeats this whole block until the expectation holds, so several gains in a row are
    // each tapped away.
    tapAt(640, 360);
    step(500);
    expect(gains.isGainShowIng).toBe(false);
  });
/**
 * Both packs bring the same award, a million coins and five cards, under different ids.
 */
const pack = (id: number) => ({
  id,
  type: ShopType.TEST,
  price: '10012_6',
  award: `${COINS}_1000000,${CARD}_5`,
  name: '',
});

// Rows shared by the tests: the first award pair is coins, as the day cells expect, and the second
// gives their award row one tile.
beforeEach(() => {
  const award = [
    [COINS, 2e9],
    [CARD, 10],
  ];
  server = openClient([], {
    Item_Table: [COINS, CARD, STONE].map((id) => ({ id, type: 4, bgcolor: 1 })),
    Shop_Table: [pack(291), pack(292)],
    Yxsign_Table: [...[1, 2, 3].map((id) => ({ id, type: 1, award })), { id: 4, type: 2, award: [[291]] }],
    GiftSign_Table: [award, award, []].map((award, i) => ({ id: i + 1, type: 0, award })),
    GiftSignContinue_Table: [
      ...[3e10, 5e10, 1e11].map((coins, i) => ({ id: i + 1, type: 1, coins, target: [] })),
      { id: 4, type: 2, coins: 0, target: [3] },
    ],
    VipLevel_Table: [{ id: 1, sevenSignMulti: 2 }],
    Zqhl_Table: [1, 2, 3].map((id) => ({ id, award1: award, award2: award })),
    Firstcharge_Table: [{ id: 1, shopid: 291, award: [award] }],
  });
  Director.repleaceView(Director.curView!);
});

test('a box deals cards; the chosen one is waited for and claimed', async () => {
  const model = Director.getModelByKey(TomorrowModel);
  // Plays the model's part: fills the cards, sets the wait, sends the notification with its kind,
  // then steps on so the window can settle.
  const tell = (kind: number, states: number[], cd = 0): void => {
    model.items = states.map((showType) => new AppMsg.TommoItem({ itemId: COINS, count: 5, getCd: 3, showType }));
    model.setCD(cd);
    _Notification_.send(NotifyEnum.FRESH_TOMORROW, kind);
    step(900);
  };
  launchers.openTomorrowGift();
  await shown('closeBtn');
  tell(0, []);
  // Drops what opening the window sent, so the next check sees the tap alone.
  sent();
  tap(find('cqBtn'));
  expect(sent()).toEqual([[Id.GetTomorrowReq, expect.objectContaining({ type: 1 })]]);
  tell(1, [0, 0, 0]);
  tap(find('itemGroup').children[1].getChildByLabel('btn')!);
  expect(sent()).toEqual([[Id.GetTomorrowReq, expect.objectContaining({ type: 2, index: 1 })]]);
  // The middle card has the state 3 and the others 4, with a wait of 1. Only the middle one may
  // claim, as the two taps below show.
  tell(2, [4, 3, 4], 1);
  tap(find('itemGroup').children[0].getChildByLabel('btn')!);
  // A card that wasn't chosen sends nothing at all.
  expect(sent()).toEqual([]);
  tap(find('itemGroup').children[1].getChildByLabel('btn')!);
  expect(sent()).toEqual([[Id.GetTomorrowReq, expect.objectContaining({ type: 3, index: 1 })]]);
});

test('only today can be signed beside the pack', async () => {
  launchers.openYxzl();
  await shown('contentGroup');
  // Two states for three table rows: the third day must fall back to 未开始. The bought pack shows
  // 1/1.
  server.last.say(Id.ActYxSignInfoRes, new AppMsg.ActYxSignInfoRes({ list: [-1, 0], isBuy: true }));
  expect(texts()).toEqual(expect.arrayContaining(['已过期', '签到', '未开始', '限购：1/1']));
});

test('the bought track offers every day that was reached', async () => {
  launchers.openZqhl();
  await shown('zlGroup');
  // Two days are reached and one paid day is taken, which leaves the second paid day due even
  // though its free day was missed.
  server.last.say(Id.ActZqhlInfoRes, new AppMsg.ActZqhlInfoRes({ list: [1, -1], zlId: 1, isBuy: true }));
  const labels = texts();
  // Counts exact matches, so a label that shows up on a second day fails the test as surely as a
  // missing one.
  expect(['已签到', '20符石补签', '已领取', '领取'].map((text) => labels.filter((one) => one === text).length)).toEqual(
    [1, 1, 1, 1],
  );
  // The day takes a tap as its key does, and either only once.
  const due = find('zlGroup').children[1];
  // getBtn lies within the day and dayLab outside the key. Either way exactly one request may go
  // out, which fails if both presses of the day act on one tap.
  for (const part of ['getBtn', 'dayLab']) {
    sent();
    tap(due.getChildByLabel(part, true)!);
    expect(sent()).toEqual([[Id.ActZqhlAwardReq, expect.anything()]]);
    // The same answer again settles the order, so the second round can send its own request.
    server.last.say(Id.ActZqhlInfoRes, new AppMsg.ActZqhlInfoRes({ list: [1, -1], zlId: 1, isBuy: true }));
  }
});

test('a first pack tells the coins of a bonus that another one has raised', async () => {
  launchers.openJxhl();
  await shown('coinsLab');
  // Kept to compare with, so the test needs no exact figure of the raised bonus.
  const before = texts(find('coinsLab'));
  const coinAdd = [new AppMsg.GetItem({ itemId: 20, count: 50 })];
  server.last.say(Id.AddShopMessage, new AppMsg.AddShopMessage({ coinAdd }));
  // An empty answer follows the bonus message, and the coins label must then differ from what it
  // read before.
  server.last.say(Id.ActFirstChargeInfoRes, new AppMsg.ActFirstChargeInfoRes());
  expect(texts(find('coinsLab'))).not.toEqual(before);
  // What it has raised since it was bought isn't what it has paid.
  const list = T_Firstcharge_Table.getAllVo().map(({ shopid }) => new AppMsg.GetItem({ itemId: shopid, count: 0 }));
  // Each pack is now listed with a count of 0, and the label must be empty despite the raised
  // bonus.
  server.last.say(Id.ActFirstChargeInfoRes, new AppMsg.ActFirstChargeInfoRes({ list }));
  expect(texts(find('coinsLab')).join('')).toBe('');
});

test('the chest waits for its day, and opens once', async () => {
  // One day in a row falls short of the target 3 in the chest's table row, so the tap on the chest
  // gives a hint instead of a request.
  const record = new AppMsg.SignInfo({ signTimes: 1, isTodaySign: 0, continueDay: 1 });
  um().setEveryWeekActive(record);
  launchers.openWelfaceSign();
  await shown('chestBtn');
  sent();
  tap(find('chestBtn'));
  expect(texts()).toContain('连续签到天数不够~');
  // One day is signed already, so today's card is the second, at index 1.
  tap(find('awardGroup').children[1].getChildByLabel('getBtn')!);
  expect(sent()).toEqual([[Id.GiftSignReq, expect.objectContaining({ isAd: 0 })]]);
  const addItems = [new AppMsg.GetItem({ itemId: CARD, count: 10 })];
  server.last.say(Id.GiftSignRes, new AppMsg.GiftSignRes({ times: 1, isTodaySign: 1, addItems }));
  // The window writes into the very record it was given: the answer takes signTimes and
  // continueDay from 1 to 2.
  expect(record).toMatchObject({ signTimes: 2, isTodaySign: 1, continueDay: 2 });
  await looked();
  Director.popView(false);

  // Three days in a row meet the chest's target. The window is opened anew to read the changed
  // record.
  Object.assign(record, { isTodaySign: 0, continueDay: 3 });
  launchers.openWelfaceSign();
  await shown('chestBtn');
  tap(find('chestBtn'));
  // The request's isAd tells the kinds apart: 0 signs the day, 2 opens the chest, and 1, in the
  // test of the roll, multiplies.
  expect(sent()).toEqual([[Id.GiftSignReq, expect.objectContaining({ isAd: 2 })]]);
  server.last.say(Id.GiftSignRes, new AppMsg.GiftSignRes({ isAd: 2, times: 2, isTodaySign: 2 }));
  // isConSing is what keeps the record that the chest has been opened.
  expect(record).toMatchObject({ isTodaySign: 2, isConSing: 1 });
  // The chest opens first.
  await vi.waitFor(() => {
    step(500);
    expect(gains.isGainShowIng).toBe(true);
  });
  // Clears the gains away, so that they don't reach into the next test.
  await looked();
});

// Each row gives the end of the title, the errId of the refusal, and the expected isTodaySign with
// the key's text. An errId of 0 marks the day as signed, while 11 leaves it as it was.
test.each([
  ['without a reason says that today is signed: its answer was missed', 0, [1, ['已签到']]],
  ['for a reason leaves today open', 11, [0, ['签到']]],
])('in a month, a refusal %s', async (_what, errId, told) => {
  const record = new AppMsg.MonthSignActiveInfo({ isTodaySign: 0 });
  um().setMonthSignActive(record);
  launchers.openWelfaceMonth();
  await shown('signBtn');
  tap(find('signBtn'));
  // The refusal names no request, so the window has to relate it to the sign it has just sent.
  server.last.say(Id.CommonErr, { errId });
  expect([record.isTodaySign, texts(find('signBtn'))]).toEqual(told);
});

test('a month of which no login has told can be signed all the same', async () => {
  // With no record at all, the window must still open and send its request.
  um().setMonthSignActive(null);
  launchers.openWelfaceMonth();
  await shown('signBtn');
  tap(find('signBtn'));
  // toContainEqual allows other messages in the log, since it wasn't emptied after opening.
  expect(sent()).toContainEqual([Id.GiftMonthSignReq, expect.objectContaining({ type: 1 })]);
  server.last.say(Id.GiftMonthSignRes, new AppMsg.GiftMonthSignRes({ isSign: 1, reSignTimes: 4 }));
  // The space after 已签到 picks out the tally, not a plain label with the same word.
  expect(texts().find((text) => text.startsWith('已签到 '))).toMatch(/^已签到 8 /);
});

test('a roll multiplies the day that was signed last', async () => {
  // The first of the two signed days has a rate of 4 and the second 0, so only the second can
  // still be rolled.
  um().setEveryWeekActive(new AppMsg.SignInfo({ signTimes: 2, isTodaySign: 2, multiRate: [4, 0] }));
  launchers.openWelfaceSign();
  await shown('chestBtn');
  sent();
  const card = find('awardGroup').children[1];
  tap(card.getChildByLabel('rollBtn')!);
  expect(sent()).toEqual([[Id.GiftSignReq, expect.objectContaining({ isAd: 1 })]]);
  server.last.say(Id.GiftSignRes, new AppMsg.GiftSignRes({ isAd: 1, rate: 3 }));
  // The answer alone must not show the result; it appears only after the roll has run, within the
  // step of 3000.
  expect(texts(card)).not.toContain('已翻倍');
  step(3000);
  expect(texts(card)).toEqual(expect.arrayContaining(['x3', '已翻倍']));
});

test('a rebate is asked for once, and only when it is due', async () => {
  // The end time is in seconds, hence the division of the milliseconds from Date.UTC.
  um().setSuperMonthEndTime(Date.UTC(2026, 0, 11) / 1000);
  launchers.openYKZhaoCai();
  await shown('getBtn');
  // Opening the window asks for the rebate by itself, before any tap.
  expect(sent()).toEqual([[Id.MonthZhaoCai, expect.anything()]]);
  tap(find('getBtn'));
  // Before the answer nothing is due, so the key only gives a hint.
  expect(texts()).toContain('明日领取~');
  server.last.say(Id.MonthZhaoCai, new AppMsg.MonthZhaoCai({ code: 1, coin: 500, maxCoin: 5e10 }));
  // The place is measured once and tapped twice, so the second tap lands there whatever the first
  // has changed. One request may come of both.
  const { x, y } = middleOf(find('getBtn'));
  tapAt(x, y);
  tapAt(x, y);
  expect(sent()).toEqual([[Id.GetMonthZhaoCai, expect.anything()]]);
  server.last.say(Id.GetMonthZhaoCai, new AppMsg.GetMonthZhaoCai({ code: 1, coin: 500 }));
  expect(texts()).toContain('明日可领');
});

test('a rebate whose card ends in sight sells the next one, which pays it', async () => {
  // The card has a minute left when the window opens, so the rebate is offered at first.
  um().setSuperMonthEndTime(TimeUtil.getCurrTime() + 60);
  launchers.openYKZhaoCai();
  await shown('getBtn');
  server.last.say(Id.MonthZhaoCai, new AppMsg.MonthZhaoCai({ code: 1, coin: 500, maxCoin: 5e10 }));
  // The end is moved to the present without any message to the window, so the tap itself has to
  // notice it: nothing is sent and lockGroup appears.
  um().setSuperMonthEndTime(TimeUtil.getCurrTime());
  sent();
  tap(find('getBtn'));
  expect([sent(), find('lockGroup').visible]).toEqual([[], true]);
});

test('the first reward on a device ends the queue of pop-ups, a later one does not', async () => {
  const record = new AppMsg.SignInfo({ signTimes: 0, isTodaySign: 0 });
  um().setEveryWeekActive(record);
  // The spy counts calls over both rounds of the loop; its totals are never reset.
  const dropped = vi.spyOn(AutoFFPopUtils, 'resetPop');
  for (const times of [0, 1]) {
    // The answer of the first round has signed the day, so it is opened again for the second.
    record.isTodaySign = 0;
    launchers.openWelfaceThree();
    await shown('getAwardBtn');
    tap(find('closeBtn'));
    const addItems = [new AppMsg.GetItem({ itemId: CARD, count: 5 })];
    server.last.say(Id.GiftSignRes, new AppMsg.GiftSignRes({ times, isTodaySign: 1, addItems }));
    // In the first round nothing has been dropped before the gain is looked at, so the count is 0,
    // and afterwards 1. In the second it is 1 already and must stay so.
    expect(dropped).toHaveBeenCalledTimes(times);
    await looked();
    expect(dropped).toHaveBeenCalledTimes(1);
  }
});

test('a month card that is looked at as midnight passes can be claimed again', async () => {
  // 864,000 seconds are ten days, so the card is well within its time.
  um().setMonthEndTime(TimeUtil.getCurrTime() + 864_000);
  // Marks today's reward as claimed, which the card shows as 明日再领.
  um().setIsMonthCardRwd(1);
  launchers.openMonthGift();
  await shown('mCard');
  expect(texts(find('mCard'))).toContain('明日再领');
  // The reset message has to redraw the open window; nothing is closed or opened again here.
  server.last.say(Id.DayResetMsg, {});
  expect(texts(find('mCard'))).toContain('领取奖励');
  sent();
  tap(find('mCard').getChildByLabel('buyBtn')!);
  expect(sent()).toEqual([[Id.GetMonthCardRwd, expect.objectContaining({ type: 1 })]]);
});

test('a month card that has ended while its player stayed is on sale again', async () => {
  // An end time equal to the present already counts as ended.
  um().setMonthEndTime(TimeUtil.getCurrTime());
  launchers.openMonthGift();
  await shown('mCard');
  expect(texts(find('mCard')).some((text) => text.endsWith('购买'))).toBe(true);
});

test('a month card that ends while it is looked at claims nothing, and the next one pays today', async () => {
  um().setMonthEndTime(TimeUtil.getCurrTime() + 864_000);
  launchers.openMonthGift();
  await shown('mCard');
  // Only the player's data changes and no message is sent, so the card still looks claimable until
  // the tap checks it.
  um().setMonthEndTime(TimeUtil.getCurrTime());
  tap(find('mCard').getChildByLabel('buyBtn')!);
  // Other requests are allowed; only the claim must not go out.
  expect(sent().map(([id]) => id)).not.toContain(Id.GetMonthCardRwd);
  expect(texts(find('mCard')).some((text) => text.endsWith('购买'))).toBe(true);
});
