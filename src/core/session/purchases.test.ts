/*
 * Follows purchases from GlobalManager.getShop to the server's answer and the pages of rewards.
 * The fake server records what the client sends and speaks the answers, while `pages` stands in
 * for the pop-ups. Two paths are covered: goods bought with money, reported by ChargeLogReq, and
 * goods that the game sells for its own currency, answered by FakeItemChargeRes. Both the server
 * and the list are set up anew before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { find, step, tap, texts } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { RequesetRoomState as Room } from '../../config/enums/status';
import { T_Shop_Table } from '../../config/general';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { CenterEvent } from '../CenterEvent';
import { CONFIG } from '../CONFIG';
import { RedPointModel } from '../model/RedPointModel';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_, EventCenter } from '../notify';
import { Director } from '../screens/Director';
import { TimeUtil } from '../util/TimeUtil';
import * as GlobalManager from './GlobalManager';
import { QDModel } from './QDModel';

/** Pages of rewards as the player sees them; closing one brings the next. */
const pages: { count: number; close?: () => void }[] = [];
vi.mock('../ui/gains', () => {
  const open = (items: readonly unknown[], close?: () => void) => pages.push({ count: items.length, close });
  return {
    gains: {},
    openCommonGainByPos: (_parent: unknown, items: readonly unknown[], close?: () => void) => open(items, close),
    openMultGainByPos: open,
    queueGain: open,
  };
});

const HIDDEN = 40015;
/**
 * A price joins the id of what is paid and the amount: '10002_60' asks for 60 of item 10002, which
 * the tests below count with getMoney.
 */
const good = (id: number, type: number, price: string) => ({ id, type, price, name: '', award: '', dayLimit: 0 });
let server: FakeServer;
const opened = { openVipLvUpView: vi.fn(), openEveryGiftView: vi.fn(), openRealVerifi: vi.fn() };
const um = GlobalManager.um;
/**
 * A number gives that many rewards of the same item, a list gives one reward for each id. The
 * answer carries 30 of vipExp unless `more` says otherwise.
 */
const bought = (shopId: number, rewards: number | number[], more: object = {}): void => {
  const ids = typeof rewards === 'number' ? Array(rewards).fill(10001) : rewards;
  const rndItems = ids.map((itemId) => new AppMsg.GetItem({ itemId, count: 1 }));
  server.last.say(Id.ChargeLogReq, new AppMsg.ChargeLogReq({ shopId, rndItems, vipExp: 30, ...more }));
};
const closeAll = (): number[] => {
  const seen: number[] = [];
  // Each close may push another page, so the list is read anew until it stays empty; the result
  // holds the sizes in the order of showing.
  for (let page = pages.shift(); page; page = pages.shift()) {
    seen.push(page.count);
    page.close?.();
  }
  return seen;
};

beforeEach(() => {
  pages.length = 0;
  server = openClient([], {
    Item_Table: { 40001: { id: 40001, type: 4 } },
    Shop_Table: [
      good(1, 1, '10012_6'),
      good(2, 2, '10002_60'),
      good(90, 6, '10012_6'),
      good(26, 3, '10012_30'),
      good(700, 3, '10012_6'),
    ],
    Every1_Table: [{ id: 700 }],
  });
  T_Shop_Table.parse();
  Object.assign(CONFIG, opened);
  // The spies live as long as the module, so calls from an earlier test must be cleared or the
  // exact counts would fail.
  for (const launcher of Object.values(opened)) launcher.mockClear();
});

// A page holds 12 rewards at most, so 25 come as 12, 12 and 1. The hidden item brings no page at
// all, yet its purchase must count like the others.
test.each([
  [1, [1]],
  [10, [10]],
  [11, [11]],
  [25, [12, 12, 1]],
  [[HIDDEN], []],
])('a purchase of %j shows its pages and counts once', (rewards, expected) => {
  um().setVipLevel(3);
  um().setVipWheelLeftTimes(2);
  bought(1, rewards, { isVipUp: 4 });
  expect(closeAll()).toEqual(expected);
  // The money and the level count once however many pages there were, and the 2 wheel turns that
  // were left stay untouched.
  expect([um().getTatolChargeRMB(), um().getVipLevel(), um().getVipWheelLeftTimes()]).toEqual([30, 4, 2]);
  expect(opened.openVipLvUpView).toHaveBeenCalledExactlyOnceWith(4);
});

test('nobody rises beyond the last level', () => {
  um().setVipLevel(12);
  // The answer names level 13, but the level stays at 12; the 30 of charge still count.
  bought(1, 1, { isVipUp: 13 });
  closeAll();
  expect([um().getTatolChargeRMB(), um().getVipLevel()]).toEqual([30, 12]);
});

test.each([Room.HALL, Room.ROOM1])(
  'a month card counts at once, so that nobody pays for it twice (room %i)',
  (room) => {
    um().setMonthEndTime(0);
    um().setRoomType(room);
    bought(26, 1);
    // No page has been closed at this point, and the end already lies 30 × 86,400 = 2,592,000
    // seconds ahead.
    expect(um().getMonthEndTime() - TimeUtil.getCurrTime()).toBeCloseTo(30 * 86_400);
  },
);

test('some goods have panels of their own; a good that nobody knows is still shown', () => {
  um().setVipLevel(3);
  bought(700, 2, { isVipUp: 4 });
  // Good 700 is listed in Every1_Table, so its own panel gets the rewards and no common page may
  // open beside it.
  expect([opened.openEveryGiftView.mock.calls, pages.length]).toEqual([[[1, 700, true, expect.any(Function)]], 0]);
  // Whoever shows the goods: the money counts.
  expect([um().getTatolChargeRMB(), um().getVipLevel()]).toEqual([30, 4]);
  // Shop_Table has no row 304, but the rewards have been paid for, so they still come on a page.
  bought(304, 2);
  expect(closeAll()).toEqual([2]);
  expect(Director.getModelByKey(RedPointModel).getRed(31, 1)).toBe(true);
});

test('each price has its way', () => {
  const pay = vi.spyOn(QDModel.qd, 'getShop').mockImplementation(() => {});
  const sent = (): number[] => server.last.sent.splice(0).map(({ id }) => id);
  const covers = (): number => Director.getTopLayer().children.length;
  // Drops what opening the client has sent, so that the later checks see only what the purchases
  // send.
  sent();
  GlobalManager.getShop('90');
  // The id may come as text and reaches the payment as a number; 6 is the amount out of the price
  // '10012_6'.
  expect(pay).toHaveBeenCalledExactlyOnceWith({ shopid: 90, buyDqNum: 6, yhItem: 0 }, expect.anything());
  GlobalManager.getShop(2, 3);
  expect(sent()).toEqual([Id.FakeItemChargeReq]);
  GlobalManager.getShop(404);
  // Taken after the unknown good, so that whatever that call puts on the layer isn't counted for
  // the next one.
  const before = covers();
  GlobalManager.getShop(1);
  // Good 1 adds one child to the top layer, but sends and pays nothing yet: the single payment is
  // still that of good 90.
  expect([covers() - before, sent(), pay.mock.calls.length]).toEqual([1, [], 1]);
});

test('money is paid after a yes to the sum, and for nothing else', () => {
  const sent = (): number[] => server.last.sent.splice(0).map(({ id }) => id);
  sent();
  for (const [answer, orders] of [
    ['cannelBtn', []],
    ['okBtn', [Id.QuickPay]],
  ] as const) {
    GlobalManager.getShop(90);
    // The sum is on the screen and nothing has been sent: an order may leave only after the tap on
    // okBtn.
    expect([texts().some((text) => text.includes('¥6')), sent()]).toEqual([true, []]);
    step(400);
    tap(find(answer));
    step(400);
    expect(sent()).toEqual(orders);
  }
});

test('what the game itself sells is asked for once, paid for once and booked once', () => {
  const buy = (): number[] => {
    // Emptied before each purchase, so the result tells whether this call has sent an order or was
    // held back.
    server.last.sent.splice(0);
    GlobalManager.getShop(2, 3);
    return server.last.sent.map(({ id }) => id);
  };
  const answer = (more: object): void => {
    const rndItems = [
      { itemId: 10001, count: 500 },
      { itemId: 40001, count: 3 },
    ].map((item) => new AppMsg.GetItem(item));
    // The cost comes back in the answer as well. It must not be taken a second time from gems that
    // were already reduced by the order.
    const cosetItems = [new AppMsg.GetItem({ itemId: 10002, count: 60 })];
    server.last.say(
      Id.FakeItemChargeRes,
      new AppMsg.FakeItemChargeRes({ shopId: 2, state: 1, rndItems, cosetItems, ...more }),
    );
  };
  const held = () => [um().getCoins(), um().getMoney(), um().getItemById(40001)?.count ?? 0];
  const heard: unknown[] = [];
  EventCenter.addMsg(CenterEvent.BOUGHT, ({ data }) => heard.push(data), heard);
  um().setCoins(1000);
  um().setMoney(100);

  // The second purchase sends nothing while the first is still unanswered.
  expect([buy(), buy()]).toEqual([[Id.FakeItemChargeReq], []]);
  answer({ state: 3, rndItems: [], cosetItems: [] });
  // State 3 brings no goods: the 100 gems are whole again, and the next order may go out.
  expect([held(), buy()]).toEqual([[1000, 100, 0], [Id.FakeItemChargeReq]]);
  answer({});
  // The cost of 60 leaves 40 gems and the 3 cards are in the bag at once, but the 500 coins wait
  // for the page to close.
  expect(held()).toEqual([1000, 40, 3]);
  expect(closeAll()).toEqual([2]);
  expect(held()).toEqual([1500, 40, 3]);
  expect(heard).toMatchObject([{ shopId: 2 }]);

  // A good that came to the server after this page did.
  answer({ shopId: 99_999, cosetItems: [] });
  expect(texts()).toContain('数据表异常');
  expect(closeAll()).toEqual([2]);
  // The good is unknown, so a message appears, but its rewards are booked like the others: 1500 +
  // 500 coins and 3 + 3 cards.
  expect(held()).toEqual([2000, 40, 6]);

  // Nobody answers: the next order may go, and the totals are asked for.
  const sync = vi.fn();
  _Notification_.subscrib(NotifyEnum.SYNC_MAJOR, sync);
  buy();
  // Once this time has passed without an answer, the order no longer blocks the next one, and the
  // totals settle what really happened.
  step(5100);
  expect([sync.mock.calls.length, buy()]).toEqual([1, [Id.FakeItemChargeReq]]);
});
