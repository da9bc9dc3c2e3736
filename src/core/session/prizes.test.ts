/*
 * Checks how payOut books and shows rewards, and how an Order holds its cost until the server
 * answers. The pop-ups are replaced by a list of pages, and a test closes a page by calling its
 * callback, as a player would. Each test starts in the hall with 1000 coins, 50 gems and a newly
 * opened client whose fake server records what is sent.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { step } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { BagItemType, PropEnum } from '../../config/enums/items';
import { RequesetRoomState as Room } from '../../config/enums/status';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { TimeUtil } from '../util/TimeUtil';
import { Order } from './orders';
import { refreshPlayer, um } from './player';
import { payOut } from './prizes';

const pages: { count: number; close?: () => void }[] = [];
vi.mock('../ui/gains', () => ({
  gains: {},
  // The parent is dropped; only the number of items and the callback matter to the tests.
  openCommonGainByPos: (_: unknown, items: unknown[], close?: () => void) => pages.push({ count: items.length, close }),
  openMultGainByPos: (items: unknown[], close?: () => void) => pages.push({ count: items.length, close }),
}));

const [WING, CARD, DAY] = [80_001, 40_001, 86_400];
let server: FakeServer;
beforeEach(() => {
  // The list is shared by the whole module, so pages that a test left open must go before the next
  // one.
  pages.length = 0;
  server = openClient([], {
    Item_Table: { [CARD]: { id: CARD, type: BagItemType.PROP_CARD }, [WING]: { id: WING, type: BagItemType.WING } },
  });
  refreshPlayer(new AppMsg.LoginRes(), new AppMsg.PlayerInfo({ userId: 7, coins: 1000, gems: 50 }));
  um().setRoomType(Room.HALL);
});
const gold = (count: number) => ({ itemId: PropEnum.GOLD, count });
const cards = (count: number) => ({ itemId: CARD, count });

test('cards are there at once, coins when the last page is seen, and all of it once', () => {
  const after = vi.fn();
  // 500 coins and 12 cards make 13 rewards. That is at least the 10 of `large`, so they come in
  // pages of 5, 5 and 3.
  const show = payOut([gold(500), ...Array(12).fill(cards(1))], { large: 10, page: 5, after });
  expect([um().getCoins(), um().getItemById(CARD)?.count, pages.length]).toEqual([1000, 12, 0]);
  show();
  // The second call must do nothing: one more run would add pages and book the coins again.
  show();
  const seen: number[] = [];
  // Closing a page pushes the next one, so the loop takes pages until none follows. The coins stay
  // at 1000 up to the last close and are 1500 after it.
  for (let page = pages.shift(); page; page = pages.shift()) {
    expect(um().getCoins()).toBe(1000);
    seen.push(page.count);
    page.close?.();
  }
  expect([seen, um().getCoins(), after.mock.calls.length]).toEqual([[5, 5, 3], 1500, 1]);
});

test('nothing to show is an end as well', () => {
  const after = vi.fn();
  // A count of 0 opens no payout and leaves nothing worth showing, so `after` runs straight from
  // the call.
  payOut([gold(0)], { after })();
  expect([pages.length, after.mock.calls.length]).toEqual([0, 1]);
});

test('equipment that is owned already lasts longer', () => {
  const wing = { itemId: WING, count: 1, expried: 7 };
  for (let i = 0; i < 2; i++) payOut([wing], { days: true });
  // The first wing ends 7 days from now and the second adds 7 to that end, which makes 14. The
  // precision of -1 allows nearly 5 seconds either way for a clock that moves on.
  expect((um().getItemById(WING)?.expried ?? 0) - TimeUtil.getCurrTime()).toBeCloseTo(14 * DAY, -1);
  // An end of 0 means for ever, and 7 more days must not turn that into a date.
  um().updateItem(WING, 1, 0);
  payOut([wing], { days: true });
  expect(um().getItemById(WING)?.expried).toBe(0);
});

test('an order costs once; a refusal gives back, silence asks for the totals', () => {
  const sync = vi.fn();
  _Notification_.subscrib(NotifyEnum.SYNC_MAJOR, sync);
  const order = new Order();
  const ask = (): boolean => order.ask([{ itemId: PropEnum.GEM, count: 20 }], new AppMsg.VipWheelReq(), Id.VipWheelReq);
  // Drops what the login has sent, so that the length below counts the order alone.
  server.last.sent.splice(0);
  // The first ask takes 20 of the 50 gems and sends one message; the second is refused while that
  // order is open and takes nothing.
  expect([ask(), ask(), um().getMoney(), server.last.sent.length]).toEqual([true, false, 30, 1]);
  order.end(true);
  expect([um().getMoney(), ask(), um().getMoney()]).toEqual([50, true, 30]);
  // Long enough for the order to give up waiting. It closes and asks for the totals, but doesn't
  // give the 20 gems back, since the server may have taken them.
  step(5100);
  expect([sync.mock.calls.length, order.isOpen, um().getMoney()]).toEqual([1, false, 30]);
  // A refusal that still comes changes nothing: the totals hold it.
  order.end(true);
  expect(um().getMoney()).toBe(30);
});

test('gold that is spent in a pond of energy leaves the energy alone', () => {
  um().setRoomType(Room.EnergyRoom_Normal);
  const order = new Order();
  // In this room getCoins stands for the energy, so neither the cost in gold nor its return may
  // change it.
  const energy = um().getCoins();
  order.ask([gold(20)], new AppMsg.VipWheelReq(), Id.VipWheelReq);
  expect(um().getCoins()).toBe(energy);
  order.end(true);
  expect(um().getCoins()).toBe(energy);
});
