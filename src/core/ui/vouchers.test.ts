/*
 * Covers vouchers and the purchase window that uses them. The first two tables check the plain
 * choices: which vouchers fit a price, and which pack of tickets fills a gap. The other tests open
 * `GoodConfirmView` on a test stage, tap it at chosen moments and look at what reaches `buy` or at
 * the name of the goods. Time matters there: a tap too soon after another one must not count, so
 * pauses of 520 stand before those that should.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { find, step, tap, tapAt } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import { BagItemType, ShopType } from '../../config/enums/items';
import { shelfOf, type T_Shop } from '../../config/general';
import { fill } from '../../config/table';
import { toStage } from '../../engine/display';
import { CONFIG } from '../CONFIG';
import * as amounts from '../config/amounts';
import { Director } from '../screens/Director';
import { um } from '../session/player';
import { Item } from '../util/Item';
import { TimeUtil } from '../util/TimeUtil';
import { GoodConfirmView } from './GoodConfirmView';
import { offersFor, topUpFor } from './vouchers';

/**
 * `huishou` is the lowest price that the voucher can be used for, `worth` what it takes off.
 */
const voucher = (id: number, sort: number, huishou: number, worth: number) => ({
  id,
  sort,
  huishou,
  worth,
  type: BagItemType.YH_TICKET,
});
/**
 * A threshold of 0 fits any price. The type comes after the spread, or the voucher's own would
 * win.
 */
const discount = (id: number, sort: number, worth: number) => ({
  ...voucher(id, sort, 0, worth),
  type: BagItemType.DK_TICKET,
});
/**
 * The id equals the number of tickets, so an expected id below reads as a pack size.
 */
const pack = (tickets: number) => ({ id: tickets, price: `1_${tickets}`, award: `10012_${tickets}` });

// These tables serve the two table-driven tests; the later tests hand their own to `openClient`.
beforeAll(() => {
  const items = [
    voucher(1, 1, 68, 20),
    voucher(2, 2, 98, 40),
    discount(3, 3, 50),
    discount(4, 4, 5),
    discount(5, 5, 5),
  ];
  fill({
    Item_Table: Object.fromEntries(items.map((item) => [item.id, item])),
    Shop_Table: { [ShopType.Ticket]: [pack(30), pack(6), pack(18)] },
  });
});

// Columns: price, held ids, listed ids, chosen id. At 68 the voucher from 98 on drops out; at 98
// both fit and 40 beats 20. At 6, number 3 is worth 50 and would waste 44, so 4 or 5, worth 5
// each, goes first; 4 stands before 5 in the list although it was handed in later.
test.each([
  ['a voucher below its threshold is not listed', 68, [1, 2], [1], 1],
  ['the most valuable one that fits is chosen', 98, [1, 2], [1, 2], 2],
  ['one that is worth more than the price serves when nothing else does', 6, [3], [3], 3],
  ['a smaller one goes before it, the first among equals', 6, [3, 5, 4], [3, 4, 5], 4],
  ['nothing fits', 6, [1], [], undefined],
])('%s', (_what, price, held, listed, chosen) => {
  const offers = offersFor(
    price,
    held.map((itemId) => ({ itemId, count: 1 })),
  );
  expect([offers.list.map(({ id }) => id), offers.best?.id]).toEqual([listed, chosen]);
});

// The smallest pack that covers the gap wins: 30 - 13 = 17 takes 18, 30 - 10 = 20 takes 30. No gap
// needs no pack, and a gap of 290, which none covers, gets the largest.
test.each([
  [30, 30, undefined],
  [30, 13, 18],
  [30, 10, 30],
  [300, 10, 30],
])('a price of %i with %i at hand is topped up with the pack of %s', (price, funds, tickets) => {
  expect(topUpFor(price, funds)?.id).toBe(tickets);
});

test('a voucher at the edge of the list can be taken', () => {
  openClient([], { Item_Table: [voucher(1, 1, 6, 5), voucher(2, 2, 6, 4), voucher(3, 3, 6, 3)], Shop_Table: [] });
  for (const itemId of [1, 2, 3]) um().addItem(new Item(itemId, 1));
  const buy = vi.fn();
  const good = { id: 9, name: '', price: '10012_6', award: '' } as T_Shop;
  const view = Director.getUILayer().addChild(new GoodConfirmView(good, 1, buy));
  step(300);
  tap(view.changeBtn);
  // Four above the lower edge of the scroller lies the third voucher; `toStage` turns the place
  // into what `tapAt` expects.
  const { x, y } = toStage(view.scroller, { x: 60, y: view.scroller.height - 4 });
  tapAt(x, y);
  step(520);
  tap(view.getBtn);
  expect(buy.mock.lastCall?.[0].yhItem).toBe(3);
});

test('a voucher that ends while its player reads buys nothing: the price is told anew', () => {
  openClient([], { Item_Table: [voucher(1, 1, 6, 5)], Shop_Table: { [ShopType.Ticket]: [pack(1), pack(6)] } });
  um().addItem(new Item(1, 1, TimeUtil.getCurrTime() + 60));
  const buy = vi.fn();
  const good = { id: 9, name: '', price: '10012_6', award: '' } as T_Shop;
  const view = Director.getUILayer().addChild(new GoodConfirmView(good, 1, buy));
  step(520);
  // The price of 6 less the voucher's 5 leaves 1 ticket to buy, which the pack of 1 covers.
  expect(view.btnLab.text).toBe('¥1补券');
  // Moves the end into the distant past while the window still offers the voucher.
  um().getTicketList()[0].expried = 1;
  // Who taps again, because nothing was bought, reads why.
  const { x, y } = toStage(view.getBtn, { x: 120, y: 38 });
  // The pause of 600 keeps the second tap from being ignored as hasty. The first finds the voucher
  // gone and renews the price, now the full 6; the second brings up the notice that is closed
  // below.
  for (let taps = 0; taps < 2; taps++) {
    tapAt(x, y);
    step(600);
  }
  expect([buy.mock.calls.length, view.btnLab.text]).toEqual([0, '¥6补券']);
  tap(find('okOneBtn'));
  // Follows the tap on the notice without a pause, so it must not buy at the new price.
  tapAt(x, y);
  expect(buy).not.toHaveBeenCalled();
  step(520);
  tap(view.getBtn);
  // All 6 tickets are bought, and 0 says that no voucher is used.
  expect(buy.mock.lastCall?.[0]).toMatchObject({ buyDqNum: 6, yhItem: 0 });
});

test('taps that were meant for something else buy nothing, a calm one does', () => {
  openClient([], { Item_Table: [], Shop_Table: [] });
  const buy = vi.fn();
  const good = { id: 9, name: '', price: '10012_6', award: '' } as T_Shop;
  // A tap elsewhere just before the window opens, as if the player were still busy with what was
  // there.
  tapAt(5, 5);
  const view = Director.getUILayer().addChild(new GoodConfirmView(good, 1, buy));
  step(300);
  const { x, y } = toStage(view.getBtn, { x: 120, y: 38 });
  // Each tap comes 300 after the last and starts the wait anew, so even 3600 of steady tapping
  // buys nothing.
  for (let taps = 0; taps < 12; taps++) {
    tapAt(x, y);
    step(300);
  }
  expect(buy).not.toHaveBeenCalled();
  // With the 300 that ended the loop this makes 520 of calm.
  step(220);
  tapAt(x, y);
  expect(buy).toHaveBeenCalledOnce();
});

test('a second tap that a slow phone hears only after a long frame buys nothing', () => {
  openClient([], { Item_Table: [], Shop_Table: [] });
  const buy = vi.fn();
  const good = { id: 9, name: '', price: '10012_6', award: '' } as T_Shop;
  tapAt(5, 5);
  const view = Director.getUILayer().addChild(new GoodConfirmView(good, 1, buy));
  // The whole 1200 pass as a single frame, so elapsed time alone must not count as calm: the
  // player has seen just one picture.
  step(1200, 1200);
  const { x, y } = toStage(view.getBtn, { x: 120, y: 38 });
  tapAt(x, y);
  step(450);
  expect(view.getBtn.visible).toBe(false);
  step(100);
  tapAt(x, y);
  // Counted over both taps, which lie 550 apart on the same spot: together they make one purchase.
  expect(buy).toHaveBeenCalledOnce();
});

test('the second tap of a double one opens no list of vouchers', () => {
  openClient([], { Item_Table: [voucher(1, 1, 6, 5)], Shop_Table: [] });
  um().addItem(new Item(1, 1));
  const good = { id: 9, name: '', price: '10012_6', award: '' } as T_Shop;
  tapAt(5, 5);
  const view = Director.getUILayer().addChild(new GoodConfirmView(good, 1, () => {}));
  // Too soon after the tap before the window; the same button works after a further 520.
  step(100);
  const { x, y } = toStage(view.changeBtn, { x: 60, y: 27 });
  tapAt(x, y);
  expect(view.changeGroup.visible).toBe(false);
  step(520);
  tap(view.changeBtn);
  expect(view.changeGroup.visible).toBe(true);
});

test('a first purchase is asked for with all that it brings, and the next one without its welcome', () => {
  const good = {
    id: 3,
    name: '金币',
    type: ShopType.Gold,
    price: '10012_6',
    award: '10001_900',
    firstAward: '10001_900',
  };
  openClient([], { Item_Table: [], Shop_Table: { [ShopType.Gold]: [good] } });
  Object.assign(CONFIG, amounts);
  // Assigned after the amounts module, so these fixed values win over anything it brings under the
  // same names.
  Object.assign(CONFIG, { getGunAddValue: () => 0, GetJiaCheng: () => 1.5 });
  const [record] = shelfOf(ShopType.Gold);
  const view = Director.getUILayer().addChild(new GoodConfirmView(record, 1, () => {}));
  const first = view.giftName.text;
  um().updateXgLbBouhtCountWithId(record.id, 1);
  view.setData(record, 1);
  // 900 show as 90,000 coins, and the factor 1.5 makes them 135,000, or 13.5万. The welcome adds a
  // plain 90,000 without the factor: 225,000, or 22.5万.
  expect([first, view.giftName.text]).toEqual(['金币 x22.5万', '金币 x13.5万']);
  // Gems carry their amount in the name.
  const gems = {
    id: 7,
    name: '60钻石',
    type: ShopType.Gem,
    price: '10012_6',
    award: '10002_60',
    firstAward: '10002_60',
  };
  fill({ Shop_Table: { [ShopType.Gem]: [gems] } });
  view.setData(shelfOf(ShopType.Gem)[0], 1);
  // 60 and a welcome of 60 replace the number in the name; the factor of 1.5 does not touch gems.
  expect(view.giftName.text).toBe('120钻石');
});
