/*
 * Checks the models through their public methods, each test on newly registered instances, a faked
 * date and reset storage. The tests follow a player's data from the bag through the device's
 * records, customer service and mail to activities, tasks, draws and automatic play. Most feed a
 * model what a server or a user would give it and read the result back through its getters. Server
 * replies are faked with setFetcher, and time moves only where a test sets the clock, calls step
 * or reduces a countdown. Tables hold just the rows that a test fills in.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { freshStage, step } from '../../../test/stage';
import { BagItemType, PropEnum } from '../../config/enums/items';
import { fill } from '../../config/table';
import { setFetcher } from '../../engine/http';
import { readText, writeText } from '../../engine/storage';
import { AppMsg } from '../../proto';
import { CONFIG } from '../CONFIG';
import * as bag from '../config/bag';
import { NotifyEnum } from '../NotifyEnum';
import { NetManager } from '../net/NetManager';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { Item } from '../util/Item';
import { TimeUtil } from '../util/TimeUtil';
import { BossModel } from './BossModel';
import { CacheModel } from './CacheModel';
import { GBGfitModel } from './countdowns';
import { EmailItemModel, EmailModel } from './EmailModel';
import { HDModel } from './HDModel';
import { HistoryModel } from './HistoryModel';
import { registerModels } from './index';
import { KFModel } from './KFModel';
import { BingoModel, LotteryModel, RedPakModel } from './lotteries';
import { OnHookModel } from './OnHookModel';
import { Roomer } from './Roomer';
import { AchieveModel, KingTaskModel } from './tasks';
import { UserModel } from './UserModel';

const SKIN = 20001;
const VOUCHER = 61;
const PROP = 60010;
/**
 * In seconds, like the server's time; the faked clock below needs milliseconds, hence the factor
 * of 1000.
 */
const NOW = Date.UTC(2026, 2, 7, 4) / 1000;
/**
 * Called without Director in front of it, so getModelByKey must not depend on `this`.
 */
const model = Director.getModelByKey;

beforeEach(() => {
  // Only Date is faked. Real timers keep running, which vi.waitFor needs in the customer service
  // test.
  vi.useFakeTimers({ toFake: ['Date'], now: NOW * 1000 });
  NetManager.settled = true;
  fill({
    Item_Table: {
      [SKIN]: { id: SKIN, type: BagItemType.BATTERY },
      [VOUCHER]: { id: VOUCHER, type: BagItemType.YH_TICKET },
      [PROP]: { id: PROP, type: 3 },
    },
  });
  // The bag's functions are put on CONFIG, and the popup check becomes a no-op so that granting a
  // battery opens nothing.
  Object.assign(CONFIG, bag, { checkNewGunPopup: () => {} });
  // The records that the tests use, for the device and for players 7 and 8, are reset before the
  // models exist, so that no test sees what another one saved.
  for (const key of ['catchKey', 'catchKey7', 'catchKey8', 'kfKey7']) writeText(key, '');
  Director.initFramework(freshStage());
  registerModels();
  // The server's clock starts at the same instant as the faked Date, so end times can be written
  // as NOW plus an offset.
  TimeUtil.initServerTime(NOW);
});

// ── The bag ──────────────────────────────────────────────────────────────────

const held = (id: number) => (player: UserModel) => player.getItemById(id)?.count;
test.each<[string, (player: UserModel) => unknown, (player: UserModel) => unknown, unknown]>([
  ['a second grant adds up', (p) => p.addItem(new Item(PROP, 2)), held(PROP), 5],
  ['a report replaces', (p) => p.updateItem(PROP, 2), held(PROP), 2],
  ['equipment is there once', (p) => p.updateItem(SKIN, 5), held(SKIN), 1],
  ['equipment begins at level 1', (p) => p.updateItem(SKIN, 1), (p) => p.getItemById(SKIN)?.lv, 1],
  ['half a day is a time', (p) => p.updateItem(PROP, 3, 0.5), (p) => p.getItemById(PROP)?.expried, NOW + 43_200],
  ['nobody takes more than there is', (p) => expect(p.removeItem(PROP, 4)).toBe(false), held(PROP), 3],
  ['the last one leaves no entry', (p) => expect(p.removeItem(PROP, 3)).toBe(true), held(PROP), undefined],
  ['coins are no item', (p) => p.addItem(new Item(PropEnum.GOLD, 9)), (p) => p.getItemList().length, 1],
  [
    'each voucher has its own end',
    (p) => {
      // The two vouchers come in by different methods, and both must keep their own end instead of
      // merging into one entry with a count of 2.
      p.addTicketItem(VOUCHER, 1, 5);
      p.addItem(new Item(VOUCHER, 1, 9));
    },
    (p) => p.getTicketList().map(({ expried }) => expried),
    [5, 9],
  ],
])('the bag: %s', (_what, act, see, expected) => {
  const player = model(UserModel);
  player.addItem(new Item(PROP, 3));
  act(player);
  expect(see(player)).toEqual(expected);
});

// ── What the device remembers ────────────────────────────────────────────────

test('accounts: the newest first, ten at most, no login key in the open', () => {
  const cache = model(CacheModel);
  const account = (userid: number) => ({ userName: `u${userid}`, userid, lsk: `key-${userid}`, phoneid: '' });
  // Eleven accounts are one too many, so the oldest, 1, drops out.
  for (let id = 1; id <= 11; id++) cache.addRecord(account(id));
  // An account that is known already moves to the front with its new key and takes no second
  // place.
  cache.addRecord({ ...account(5), lsk: 'newer' });
  expect(cache.getRecord().map(({ userid }) => userid)).toEqual([5, 11, 10, 9, 8, 7, 6, 4, 3, 2]);
  expect(readText('catchKey')).not.toMatch(/key-|newer/);
  // Reads the store again: the keys, unreadable in the saved text, must come back intact.
  cache.init();
  expect(cache.getCurRecord()).toMatchObject({ userid: 5, lsk: 'newer' });
});

test.each(['oops', '[]', '"text"', '{"record":{"0":1},"threePl":null}', '{"record":[null,5],"agreeXY":1}'])(
  'a damaged store (%s) stops no start and no login',
  (text) => {
    // The same damaged text goes into the device's record and into that of player 7, so both
    // readers are tried with it.
    writeText('catchKey', text);
    writeText('catchKey7', text);
    const cache = model(CacheModel);
    cache.init();
    model(HistoryModel).getCache(7);
    // Everything falls back to its default. In the last row even the 5 has to go, since a bare
    // number is no account.
    expect([cache.getRecord(), cache.getThreePl(), model(HistoryModel).getExHistory()]).toEqual([[], false, []]);
  },
);

test('settings belong to one player; some last a day, some until the next login', () => {
  const history = model(HistoryModel);
  history.getCache(7);
  history.getCache(7);
  history.setUseLock(true);
  history.setkillSoonAutoLock(false);
  // 23 entries go in and 21 remain, which is the limit that the later checks see.
  for (let i = 0; i < 23; i++) history.setExHistory([`${i}`]);
  // Another player starts with defaults and sees nothing of what player 7 set.
  history.getCache(8);
  expect([history.getUseLock(), history.getExHistory().length]).toEqual([false, 0]);
  history.getCache(7);
  const seen = () => [history.getUseLock(), history.getKillSoonAutoLock(), history.getExHistory().length];
  // Back with player 7 on the same day: the lock setting has lasted, while the automatic lock,
  // switched off above, is on again because it holds only until the next login.
  expect(seen()).toEqual([true, true, 21]);
  // One day later the lock setting is back to its default too; the history stays.
  vi.setSystemTime((NOW + 86_400) * 1000);
  history.getCache(7);
  expect(seen()).toEqual([false, true, 21]);
});

test('customer service: replies join in their order, and twenty questions are enough', async () => {
  const service = model(KFModel);
  // The ids arrive out of order and the texts carry line breaks. The checks below expect them
  // sorted, with the breaks removed and 7 as the highest id.
  const answers: object[] = [{ errno: 0, data: [7, 5, 6].map((id) => ({ id, roast: `${id}\r\n!` })) }];
  const asked: string[] = [];
  setFetcher(async (_url, init) => {
    asked.push(`${init?.body}`);
    // Only the first request gets the replies; later ones get a bare success.
    return new Response(JSON.stringify(answers.shift() ?? { errno: 0 }));
  });
  service.getCache(7);
  service.getKFList();
  // The request runs in the background, so the list has to be awaited before it is read.
  await vi.waitFor(() => expect(service.getKFCache()).toHaveLength(3));
  expect([service.getKFCache().map(([, text]) => text), service.getMaxId()]).toEqual([['5!', '6!', '7!'], 7]);
  // The limit is asked before each question, so it must still allow the twentieth and refuse only
  // after it. The cache grows by one each round on top of the 3 replies.
  for (let i = 1; i <= 20; i++) {
    expect(service.checkLimit()).toBe(false);
    service.setSubCache(`question ${i}`);
    service.kfInfo('…');
    await vi.waitFor(() => expect(service.getKFCache()).toHaveLength(3 + i));
  }
  expect(service.checkLimit()).toBe(true);
  // The first request starts from id 0. Only the form of the signature is checked, 32 hexadecimal
  // digits, not its value.
  expect(asked[0]).toMatch(/^\{"pid":0,"platid":1,"maxId":0,"sign":"[\da-f]{32}"/);
});

test('mail: unread and new ones first; a repeated one only learns that it was read', () => {
  const box = model(EmailModel);
  const mail = (id: number, time: number, isRead: boolean) => Object.assign(new EmailItemModel(), { id, time, isRead });
  for (const one of [mail(1, 100, false), mail(2, 300, true), mail(3, 200, false)]) box.addItem(one);
  box.sortItem();
  // Mail 2 is the newest but has been read, so it comes after the unread 3 and 1, which are
  // ordered by time.
  expect(box.getItemList().map(({ id }) => id)).toEqual([3, 1, 2]);
  // The repeat carries time 0, yet mail 3 must keep its 200 and take over only the read mark. It
  // then sorts behind mail 2 among those that were read.
  box.addItem(mail(3, 0, true));
  box.sortItem();
  expect(box.getItemList().map(({ id, time }) => [id, time])).toEqual([
    [1, 100],
    [2, 300],
    [3, 200],
  ]);
});

// ── Activities ───────────────────────────────────────────────────────────────

const params = (type: number, ...list: Partial<AppMsg.KeyIntValueInt>[]) => ({
  type,
  params: list.map((one) => new AppMsg.KeyIntValueInt(one)),
});
// The same key can mean different activities under different types, so a row gives both. Several
// values pack two numbers into their digits: 23 is session 2 with skin 3, and 30 is session 3 with
// skin 0. In that last case the extra skin is 0 as well, although subState says 4.
test.each<[number, Partial<AppMsg.KeyIntValueInt>, (hd: HDModel) => unknown[], unknown[]]>([
  [0, { key: 18, value: 23 }, (hd) => [hd.getWJBZSession(), hd.getWJBZSkin()], [2, 3]],
  [
    0,
    { key: 22, value: 12, subState: 5 },
    (hd) => [hd.getYDNJLSession(), hd.getYDNJLSkin(), hd.getYDNKZShow()],
    [1, 2, 2],
  ],
  [0, { key: 22, value: 12 }, (hd) => [hd.getYDNKZShow()], [0]],
  [
    0,
    { key: 27, value: 31, subState: 4 },
    (hd) => [hd.getHSDSLSession(), hd.getHSDSLSkin(), hd.getHSBSDSkin()],
    [3, 1, 4],
  ],
  [0, { key: 27, value: 30, subState: 4 }, (hd) => [hd.getHSDSLSkin(), hd.getHSBSDSkin()], [0, 0]],
  [0, { key: 3, value: 3, st: 5, et: 9 }, (hd) => [hd.getZNProp(60036), hd.znST, hd.znET], [60050, 5, 9]],
  [1, { key: 1, value: 2 }, (hd) => [hd.getHDSkin(), hd.getZZGiftActivity()], [0, 1]],
  [1, { key: 33, value: 2 }, (hd) => [hd.getZeroBuySkin()], [2]],
  [1, { key: 16, value: 2 }, (hd) => [hd.getHYSkin()], [2]],
])('an answer of type %i with %o sets its own activity', (type, param, read, expected) => {
  const hd = model(HDModel);
  hd.parse(params(type, param));
  expect(read(hd)).toEqual(expected);
  // A new start must leave none of the activities on, whichever row was parsed.
  hd.init();
  expect([hd.getHDSkin(), hd.getWJBZSession(), hd.getHSDSLSkin(), hd.getZeroBuySkin()]).toEqual([0, 0, 0, 0]);
});

test('an offer that runs out switches itself off, and only itself', () => {
  const hd = model(HDModel);
  // parse also hands the two times to GBGfitModel, whose countdowns are reduced by hand below.
  hd.parse(params(0, { key: 11, value: 1, countDown: 2 }, { key: 12, value: 1, countDown: 9 }));
  const time = model(GBGfitModel);
  // After two seconds the first countdown reaches 0 and its end callback clears the skin. The
  // second has 9 - 2 = 7 seconds left and keeps its own.
  for (let i = 0; i < 2; i++) {
    time.reduceLastTime(1);
    time.reduceLastGB1Time(1);
  }
  expect([hd.getGBGiftSkin(), time.getTimerDesc(), hd.getGBGift1Skin(), time.getTimerDesc1()]).toEqual([
    0,
    '',
    1,
    '00:00:07',
  ]);
});

// ── Tasks, boards and draws ──────────────────────────────────────────────────

test('the king has something for the days that are done, the locked one included only once it is news', () => {
  fill({
    KingTask_Table: [
      { id: 1, type: 2, taskType: 1, target: 10 },
      { id: 2, type: 3, taskType: 2, target: 5 },
    ],
  });
  const king = model(KingTaskModel);
  const task = (taskId: number, value: number) => new AppMsg.GiftTaskInfo({ taskId, curParameterValue: value });
  king.setDay(2);
  king.setNextRedNow(false);
  // Both tasks are at their target or about to be: the first holds a time 600 seconds back, the
  // second 5 out of 5.
  king.setKingTaskInfo([task(1, NOW - 600), task(2, 5)]);
  // Task 2 is done but belongs to day 3, which is still locked on day 2, so it does not show.
  expect(king.isRed()).toEqual([]);
  step(1000);
  expect(king.isRed()).toEqual([2]);
  // The news about the next day is what lets day 3 join the list.
  king.setNextRed([task(2, 5)]);
  expect(king.isRed()).toEqual([2, 3]);
  // Once its reward is taken, day 2 leaves and day 3 is unaffected.
  king.setTaskStatus(1, KingTaskModel.GET);
  expect(king.isRed()).toEqual([3]);
});

test('achievements: what is collected puts its dot out', () => {
  const achievements = model(AchieveModel);
  const entry = (itemId: number, fromSq: number) => new AppMsg.GetItem({ itemId, fromSq });
  achievements.addAchieveInfo(new AppMsg.AchieveInfoRes({ cjid: 2, cjtype: 1, taskInfo: [entry(4, 0)] }));
  // State 1 lights the dot for id 2 and for no other id.
  achievements.updateAchieveInfo(2, 1, entry(5, 1));
  expect([achievements.isRedByCjId(2), achievements.isRedByCjId(1)]).toEqual([true, false]);
  // The same item with state 2 replaces its entry, so the dot goes out and the list still has 2
  // entries, not 3.
  achievements.updateAchieveInfo(2, 1, entry(5, 2));
  expect([achievements.isRed(), achievements.getAchieveInfo(2, 1).length]).toEqual([false, 2]);
  achievements.setRed([99999]);
  // After an empty list no dot may remain, whatever the list before it held.
  achievements.setRed([]);
  expect(achievements.isRed()).toBe(false);
});

test.each([
  ['not ranked', 0, 500, '差500分进前1000名'],
  ['in a middle bracket', 15, 100, '差500分进前10名'],
  ['in the first bracket', 1, 100, undefined],
  ['ahead already', 15, 900, undefined],
])('how far the next bracket is: %s', (_what, rank, score, text) => {
  const bands = ['1', '2', '3', '4-6', '7-10', '11-15', '16-20'].map((desc) => ({ desc }));
  // One score for each bracket, in the same order. Rank 15 is in 11-15, so the bracket above is
  // 7-10 with 600: a score of 100 lacks 500, and a score of 900 lacks nothing. Without a rank the
  // last score, 1000, is the goal, and 500 are missing.
  const list = [1600, 1500, 1400, 1200, 600, 800, 1000].map((rankValue) => new AppMsg.RankDataMessage({ rankValue }));
  const runs = model(BossModel).getUpRank(rank, score, list, 1000, bands);
  expect(runs?.map((run) => run.text).join('')).toBe(text);
});

test('draws: boards end with their last line, packets with their level, winners with the fiftieth', () => {
  const board = model(BingoModel);
  board.setType(2);
  board.addTotalines([1, 2, 3, 4, 5].map((id) => new AppMsg.IdOneInt32({ id })));
  expect([board.descLine(), board.isEnd()]).toEqual(['5/6', false]);
  board.updateTotalLines(6);
  // The repeat must not make it 7/6.
  board.updateTotalLines(6);
  expect([board.descLine(), board.isEnd()]).toEqual(['6/6', true]);

  fill({ RedPak_Table: [10, 20, 30].map((cost, i) => ({ id: i + 1, roomId: 1, cost })) });
  const packets = model(RedPakModel);
  // Untouched, the first packet costs 10; after two the third costs 30; after three there is no
  // further level, so the third stays. setPakNum comes first because initRoom reads the count.
  const costs = [0, 2, 3].map((taken) => {
    packets.setPakNum(taken);
    packets.initRoom();
    return packets.getRoomMaxCost();
  });
  // 25 + 9 would be 34, but the current packet ends at 30.
  packets.setHbCost(25);
  packets.addHbCost(9);
  packets.setMaxCount(12.34);
  packets.addMaxCount(0.06);
  expect([costs, packets.lastTime(), packets.getHbCost(), packets.getMaxCount()]).toEqual([[10, 30, 30], 0, 30, 12.4]);

  const winners = model(LotteryModel);
  const page = (from: number, count: number) =>
    Array.from({ length: count }, (_, i) => new AppMsg.RankDataMessage({ otherParam: `${from + i}` }));
  // 48 and 5 make 53, so the first three fall out and the list begins with 4. The empty page
  // changes nothing.
  for (const list of [page(1, 48), page(49, 5), []]) winners.setRankData(list);
  expect([winners.getRankData()[0].otherParam, winners.getRankData().length, winners.getRankMaxId()]).toEqual([
    '4',
    50,
    53,
  ]);
});

// ── In the room ──────────────────────────────────────────────────────────────

test('playing by itself ends with the first kind of card that is used up', () => {
  const player = model(UserModel);
  for (const id of [PropEnum.RAGE, PropEnum.CLONE]) player.addItem(new Item(id, 60));
  const hook = model(OnHookModel);
  const heard: unknown[] = [];
  // Other listeners to this notice are removed, so that only the one below reacts to it.
  _Notification_.removebByType(NotifyEnum.ON_HOOK_STATUS);
  _Notification_.subscrib(NotifyEnum.ON_HOOK_STATUS, (on) => heard.push(on));
  // Called once the cards are in the bag, because the run is planned from what is there.
  hook.asyncData();
  hook.setAutoStatus(PropEnum.CLONE, true);
  hook._cur3Num = 2;
  // Starting again during a run is accepted but announces nothing: the listener hears a single
  // true.
  expect([hook.start(), hook.start()]).toEqual([true, true]);
  hook.setAutoStatus(PropEnum.CLONE, false);
  // Two clone cards are planned, so the second one ends the run. The rage card between them does
  // not, and neither does switching the option off on the way.
  for (const card of [PropEnum.CLONE, PropEnum.RAGE, PropEnum.CLONE]) hook.useCount(card);
  expect([hook.getUseing(), hook.cloneStatus, heard]).toEqual([false, true, [true, false]]);
});

test('a run takes the free cards, if they are enough, and the next one those that are paid for', () => {
  const player = model(UserModel);
  player.addItem(new Item(PropEnum.RAGE, 60));
  player.addItem(new Item(PropEnum.FREE_RAGE, 24));
  const hook = model(OnHookModel);
  hook.asyncData();
  // The run wants 25 free cards and there are 24, so it does not start, even though 60 paid ones
  // are in the bag.
  expect([hook.start(), hook._autoFreeRage, hook._cur2Num]).toEqual([false, true, 25]);
  // The one missing card is enough; the plan need not be made again.
  player.addItem(new Item(PropEnum.FREE_RAGE, 1));
  expect(hook.start()).toBe(true);
  hook.stop();
  // Stopping uses up no cards, so the free ones are taken out by hand. The new plan then falls to
  // the paid kind.
  player.removeItem(PropEnum.FREE_RAGE, 25);
  hook.asyncData();
  expect([hook.start(), hook._autoFreeRage, hook._autoRage]).toEqual([true, false, true]);
});

test('a seat fires by itself in one rhythm, whatever the frames do', () => {
  const seat = new Roomer(7, 0, '', 1, 0, 0, [PropEnum.LOCK], [], 0, 0, 0, 1, 0, '', 0, 1);
  const shots = (frame: number, frames: number): number => {
    let count = 0;
    for (let i = 0; i < frames; i++) {
      // Time moves first and the seat is asked once per frame, so a frame can count one shot at
      // most.
      step(frame, frame);
      if (seat.isGunFire()) count++;
    }
    return count;
  };
  const { GUN_FRAME_TIME } = CONFIG;
  // Starts the rhythm afresh, so the first frame already fires. The 100 frames of a tenth each
  // then cover ten full intervals, which makes 11 shots.
  seat.resetGunFire();
  // The first one leaves at once.
  expect(shots(GUN_FRAME_TIME / 10, 100)).toBe(1 + 10);
  // After a pause one shot leaves, not all that were missed; a slow phone fires in every frame.
  expect([shots(400, 1), shots(16, 1), shots(350, 10)]).toEqual([1, 0, 10]);
});
