/*
 * Drives event windows on a staged client: a test opens one with a launcher, plays the server with
 * server.last.say, then compares the texts on screen, the messages sent or the items held.
 * beforeEach builds a new client with small tables, and the expected limits, sums and costs follow
 * from their numbers. The list of sent messages is emptied by reading it, so the place of a sent()
 * call decides what a later check sees. Windows load late, which is why the tests wait with shown
 * before they look for parts.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { find, middleOf, step, tap, tapAt, texts } from '../../test/stage';
import { openClient } from '../../test/stage/session';
import type { FakeServer } from '../../test/stage/socket';
import { PropEnum, ShopType } from '../config/enums/items';
import { EVENTS } from '../config/eventList';
import { CenterEvent } from '../core/CenterEvent';
import { CONFIG } from '../core/CONFIG';
import { HDModel } from '../core/model/HDModel';
import { RedPointModel } from '../core/model/RedPointModel';
import { NotifyEnum } from '../core/NotifyEnum';
import { _Notification_, EventCenter } from '../core/notify';
import { Director } from '../core/screens/Director';
import { um } from '../core/session/player';
import { Item } from '../core/util/Item';
import { Picture } from '../engine/display';
import { AppMsg, MsgActionDefine as Id } from '../proto';
import { launchers } from './launchers';

const COINS = 10001;
const CARD = 40001;
const STAR = 60063;
/**
 * Price and award are written as item_amount, with commas between several awards: pack(320, 6)
 * costs 10012_6. With its price of 0, 319 is the free gift.
 */
const pack = (id: number, price: number) => ({
  id,
  type: ShopType.TEST,
  price: `10012_${price}`,
  award: `${COINS}_1000000,${CARD}_5`,
  name: '',
});
let server: FakeServer;
/**
 * splice(0) empties the list, so a call returns only what went out since the last one. A bare
 * sent() throws away what opening a window has sent.
 */
const sent = (): [number, object][] => server.last.sent.splice(0).map(({ id, message }) => [id, message]);
/** Code comes when it is needed. */
const shown = async (part: string): Promise<void> => {
  // waitFor tries again as long as its callback throws, so a part that is still loading does not
  // fail the test.
  await vi.waitFor(() => find(part));
  step(300);
};

/**
 * Counts from 0: tab(3) is the fourth tab.
 */
const tab = (at: number) => find('tabGroup').children[0].children[at];

beforeEach(() => {
  server = openClient([], {
    Item_Table: [CARD, STAR, PropEnum.FORGE_STONE].map((id) => ({ id, type: 4, bgcolor: 1 })),
    Shop_Table: [pack(319, 0), pack(320, 6), pack(325, 98)],
    Ft_Shop_Table: [
      { id: 1, shopid: 320, times: 1 },
      { id: 2, shopid: 325, times: 0 },
    ],
    Gb_Rate_Table: [
      { id: 1, type: 1, season: 13, award: [[CARD, 1]], rate: [1] },
      { id: 2, type: 2, season: 13, award: [[CARD, 9]], rate: [30] },
    ],
    Gb_Sign_Table: [1, 2, 3].map((id) => ({ id, award: [[CARD, id]], signFs: 10 })),
    Gb_Charge_Table: [],
    Gb_Shop_Table: [],
    Gb_Rank_Table: [],
    ACtogether_Table: [{ id: 14, aname: '每日累充', sort: 4, res: 'total' }],
    JbpTask_Table: [1, 6].map((id) => ({ id, lun: 1, type: 21, typeId: 0, target: 10, award: [60082, 300] })),
    Jbptarget_Table: [],
    KingTask_Table: [1, 2, 3].map((id) => ({
      id,
      type: id,
      taskType: 7,
      target: 1,
      award: { itemId: CARD, count: 1 },
    })),
    KingTaskAward_Table: [],
    DayTotal_Table: [
      { id: 1, totalPrice: 6, award: `${CARD}_1` },
      { id: 2, totalPrice: 30, award: `${CARD}_2` },
      { id: 3, totalPrice: 68, award: `${CARD}_3` },
    ],
  });
  Director.repleaceView(Director.curView!);
});

test('an event shop counts what was bought, and gives its free pack once: then its red dots go out', async () => {
  const dots = Director.getModelByKey(RedPointModel);
  const inHall: boolean[] = [];
  // Records the state at the moment of each notice. A last entry of false therefore proves that
  // the hall was told after the dot had gone out, not just that the model had changed.
  _Notification_.subscrib(NotifyEnum.FRESH_REDALERT, () => inHall.push(dots.isDue('laurel')));
  // The picture may stay on the tab while it is hidden, so its visible flag counts as well. A tab
  // without such a picture is not lit.
  const lit = (at = 3) =>
    tab(at).children.some((part) => part instanceof Picture && part.key === 'alertPoint_png' && part.visible);
  dots.setRed(35, 1);
  dots.setRed(35, 4);
  launchers.openYgsl();
  await shown('tenBtn');
  const litWith = (ghj: number) => {
    server.last.say(Id.ActYgslDrawInfoRes, new AppMsg.ActYgslDrawInfoRes({ ghj }));
    return [lit(0), lit()];
  };
  // The tree calls as long as there is wine.
  expect([litWith(1), litWith(0)]).toEqual([
    [true, true],
    [false, true],
  ]);
  tap(tab(3));
  expect(sent()).toContainEqual([Id.ActYgslInfoReq, expect.objectContaining({ type: 4 })]);
  const limits = () => texts().filter((text) => text.includes('限购'));
  // 319 has no row in Ft_Shop_Table and still shows a limit of one; 320 has times 1; the times 0
  // of 325 means no limit.
  expect(limits()).toEqual(['每日限购：0/1', '每日限购：0/1', '不限购']);
  step(1500);
  tap(find('priceBtn'));
  // The label counts the gift as soon as it is asked for, but the dots stay lit until the server's
  // list confirms it.
  expect([sent()[0][0], limits()[0], lit(), inHall.at(-1)]).toEqual([
    Id.ActYgslGetFreeGiftReq,
    '每日限购：1/1',
    true,
    true,
  ]);
  server.last.say(
    Id.ActYgslShopInfoRes,
    new AppMsg.ActYgslShopInfoRes({
      list: [
        // A gift that is listed is taken.
        { itemId: 319 },
        { itemId: 320, count: 1 },
      ] as never,
    }),
  );
  // 319 came without a count and still reads 1/1: neither back to 0 nor counted twice.
  expect([limits(), lit(), inHall.at(-1)]).toEqual([['每日限购：1/1', '每日限购：1/1', '不限购'], false, false]);
  server.last.say(Id.ActYgslAwardRes, new AppMsg.ActYgslAwardRes({ type: 0 }));
  expect(texts()).toContain('当前活动已结束~');
});

test('a window that is open over midnight stays as long as its event, and closes with it', async () => {
  const events = Director.getModelByKey(HDModel);
  // Sets the event's value, turns the day and tells whether its window is still there. The calls
  // before a launcher only set the value; their result is not used.
  const isOpenAfter = (event: 'laurel' | 'season', value: number): boolean => {
    events.parse({ type: 0, params: [{ key: EVENTS[event].key, value }] as never });
    EventCenter.sendMsg(CenterEvent.DAY_TURNED);
    return Director.isOpenView(event === 'laurel' ? 'YgslMediator' : 'PrivilegeMediator');
  };
  isOpenAfter('laurel', 1);
  launchers.openYgsl();
  await shown('tenBtn');
  expect([isOpenAfter('laurel', 1), isOpenAfter('laurel', 0)]).toEqual([true, false]);
  expect(texts()).toContain('当前活动已结束~');
  // One season follows the other in the same dress.
  isOpenAfter('season', 24);
  launchers.openHsbsd();
  await shown('bossGroup');
  // 34 is no zero, yet the window has to close: what matters is that the season is another one,
  // not only that some season runs.
  expect([isOpenAfter('season', 24), isOpenAfter('season', 34)]).toEqual([true, false]);
});

test('a new day is asked for behind other windows, too', async () => {
  launchers.openKingTask();
  await shown('dayGroup');
  launchers.openYgsl();
  await shown('tenBtn');
  // Opening both windows has sent requests of its own. They are dropped here, so that the list
  // request found below can only come from the day's reset.
  sent();
  server.last.say(Id.DayResetMsg, {});
  expect(sent().map(([id]) => id)).toContain(Id.KingTaskListReq);
});

test('the activity center lists what runs, and a reward that was taken stays in its place', async () => {
  launchers.openActivityCenter();
  await shown('closeBtn');
  // 99 has no row in ACtogether_Table; the list must still show 14, which has one.
  server.last.say(
    Id.ActivityCenter,
    new AppMsg.ActivityCenter({ info: [{ id: 14, st: 0, et: 0 }, { id: 99 }] as never }),
  );
  await shown('timeLab');
  expect(texts()).toContain('每日累充');
  // Gives gift 1 the status 2, taken, and gift 2 the status 1, ready. Gift 3 is not mentioned,
  // since 30 of its 68 are paid.
  const items = [2, 1].map((status, i) => ({ id: i + 1, status }));
  server.last.say(Id.TotalGiftRes, new AppMsg.TotalGiftRes({ count: 30, items }));
  const rows = () => texts().filter((text) => text.startsWith('单日累计'));
  // What is ready comes first, then what is still to be reached, and what was taken goes last. The
  // 38 below is the rest to the next goal, 68 - 30.
  expect(rows()).toEqual(['单日累计30元', '单日累计68元', '单日累计6元']);
  expect(texts()).toContain('38元');
  sent();
  tap(find('getBtn'));
  expect(sent()).toEqual([[Id.TotalGiftReq, expect.objectContaining({ type: 2, id: 2 })]]);
  server.last.say(
    Id.TotalGiftGetAwardRes,
    new AppMsg.TotalGiftGetAwardRes({ state: 2, id: 2, items: [{ itemId: CARD, count: 2 }] as never }),
  );
  // Gift 2 is now taken like gift 1, hence two labels, but it keeps the top row: sorting again at
  // once would move the rows under the player's finger.
  expect([rows()[0], texts().filter((text) => text === '已领取').length]).toEqual(['单日累计30元', 2]);
});

test("the king's road marks the days with something to take, tomorrow's until it was seen, and closes with its time", async () => {
  const inHall: boolean[] = [];
  const { king } = await import('./king/road');
  _Notification_.subscrib(NotifyEnum.FRESH_REDALERT, () => inHall.push(king().isRed().length > 0));
  king().setKingTaskLastTime(1);
  launchers.openKingTask();
  await shown('dayGroup');
  // Task 2 gets the value 1, which meets its target of 1, and task 3 gets 0.
  const kingTaskInfo = [2, 3].map((taskId) => ({ taskId, taskStatus: 0, curParameterValue: 3 - taskId })) as never;
  server.last.say(Id.KingTaskListRes, new AppMsg.KingTaskListRes({ dayNum: 1, kingTaskInfo }));
  const days = find('dayGroup').children[0].children;
  // Gives days as the player counts them, from 1, so days[1] is day 2. The empty array makes
  // flatMap drop a day without a mark.
  const marked = () =>
    days.flatMap((day, i) =>
      day.children.some((part) => part instanceof Picture && part.key === 'alertPoint_png' && part.visible)
        ? i + 1
        : [],
    );
  expect([marked(), inHall.at(-1)]).toEqual([[2], true]);
  tap(days[1]);
  // Looking at day 2 is enough to clear its mark, as nothing has been claimed; the hall has to
  // hear of it too.
  expect([marked(), inHall.at(-1)]).toEqual([[], false]);
  // One second was set at the start, so this leaves none, and the next second must close the
  // window.
  king().reduceKingTaskLastTime(1);
  step(1000);
  expect(texts()).toContain('当前活动已结束~');
});

test('a draw pays once, also when the window closes during the show, and a refusal gives the tickets back', async () => {
  um().addItem(new Item(STAR, 12));
  Director.getModelByKey(HDModel).setYDNJLSession(13);
  launchers.openYdnjl();
  await shown('tenBtn');
  // Functions, not values, because the counts are read again after each step.
  const [stars, cards] = [() => CONFIG.getPropNum(STAR), () => CONFIG.getPropNum(CARD)];
  tap(find('tenBtn'));
  // The price is taken with the request, 12 - 10 = 2, before any answer. That is why an error has
  // to bring the ten back.
  expect([stars(), sent().at(-1)]).toEqual([2, [Id.ActYDNZlReq, expect.objectContaining({ count: 10 })]]);
  server.last.say(Id.CommonErr, new AppMsg.CommonErr({ errId: 11 }));
  expect(stars()).toBe(12);
  tap(find('oneBtn'));
  const addItem = [{ itemId: CARD, count: 3 }] as never;
  server.last.say(Id.ActYDNAwardRes, new AppMsg.ActYDNAwardRes({ type: 1, addItem }));
  // The window goes while the show is still due. The five seconds after it give a second payment
  // time to happen: it would make 6 cards instead of 3.
  Director.popView();
  step(5000);
  expect([stars(), cards()]).toEqual([11, 3]);
});

test('a draw that nobody answers says so, and the next may go', async () => {
  um().addItem(new Item(STAR, 12));
  Director.getModelByKey(HDModel).setYDNJLSession(13);
  launchers.openYdnjl();
  await shown('tenBtn');
  // The place is taken once, so that the second tap lands on the same spot, whatever lies over the
  // button by then.
  const { x, y } = middleOf(find('oneBtn'));
  tapAt(x, y);
  sent();
  tapAt(x, y);
  // The second tap neither sends a draw nor brings up the warning against hasty tapping: it does
  // not get through to the button.
  expect([sent(), texts()]).toEqual([[], expect.not.arrayContaining(['不要疯狂点击哦'])]);
  step(5100);
  expect(texts()).toContain('网络请求异常,稍后再试~');
  tap(find('oneBtn'));
  expect(sent().at(-1)?.[0]).toBe(Id.ActYDNZlReq);
});

test('a missed day costs forge stones, and what the server does not tell of is locked', async () => {
  um().addItem(new Item(PropEnum.FORGE_STONE, 9));
  Director.getModelByKey(HDModel).setYDNJLSession(13);
  launchers.openYdnjl();
  await shown('tenBtn');
  tap(tab(1));
  // Two entries for the three days of Gb_Sign_Table: -1 is the missed day, and the third day is
  // not told of.
  server.last.say(Id.ActYDNSignInfoRes, new AppMsg.ActYDNSignInfoRes({ list: [-1, 0] }));
  sent();
  tap(find('buSign'));
  expect([sent(), texts()]).toEqual([[], expect.arrayContaining(['符石不足~'])]);
  // The day costs signFs, 10 stones: 9 were refused without a request, and this one makes the sum
  // exact, so 0 must be left.
  um().addItem(new Item(PropEnum.FORGE_STONE, 1));
  tap(find('buSign'));
  expect([sent(), CONFIG.getPropNum(PropEnum.FORGE_STONE)]).toEqual([
    [[Id.ActYDNSignReq, expect.objectContaining({ id: 1 })]],
    0,
  ]);
  // A server may tell only what the day has brought: nothing lies over that.
  const open = Director.windows.length;
  server.last.say(Id.ActYDNAwardRes, new AppMsg.ActYDNAwardRes({ type: 2 }));
  // One window less than before the answer: something has closed, and no prize window may have
  // opened in its stead.
  expect(Director.windows.length).toBe(open - 1);
});

test('one tap claims the tasks of the bowl as they get ready, and its coins at last', async () => {
  launchers.openJBPView();
  await shown('getAllBtn');
  // A message tells of a single task, with its value at the target of 10. Status 1 is ready to
  // claim, -1 is done with.
  const say = (taskId: number, taskStatus: number): void =>
    server.last.say(
      Id.JbpInfoRes,
      new AppMsg.JbpInfoRes({ todayGotGold: 5, tasks: [{ taskId, taskStatus, curParameterValue: 10 }] as never }),
    );
  say(1, 1);
  sent();
  tap(find('getAllBtn'));
  expect(texts()).toContain('已完成');
  // What each task adds is seen first.
  step(2000);
  say(6, 1);
  step(2000);
  say(6, -1);
  step(200);
  const claims = sent().map(([id, message]) => [id, Object.values(message)[0]]);
  // The whole list is compared, so a task claimed twice would fail, too. A claim is followed by a
  // request with 0, and the one with 1 for the coins comes only after both tasks, all from a
  // single tap.
  expect(claims).toEqual([
    [Id.JbpTaskRewardReq, 1],
    [Id.JbpInfoReq, 0],
    [Id.JbpTaskRewardReq, 6],
    [Id.JbpInfoReq, 0],
    [Id.JbpInfoReq, 1],
  ]);
});
