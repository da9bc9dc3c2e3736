/*
 * Checks the timing and the bookkeeping of two draw pages: when a prize is shown, how often, and
 * what happens to the tickets. The pop-up for prizes is replaced by a recorder, so nothing opens
 * and a test closes a prize by calling the stored function. Each test first runs `openTables`,
 * directly or through `open`, which also empties the record the tests share. Time moves only
 * through `step`, which makes the animation lengths exact.
 */
import { expect, test, vi } from 'vitest';
import { find, step, tap } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import { T_Shop_Table } from '../../config/general';
import { loadTables, parseTables } from '../../config/tables';
import { CONFIG } from '../../core/CONFIG';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { refreshPlayer, um } from '../../core/session/player';
import * as gains from '../../core/ui/gains';
import { Item } from '../../core/util/Item';
import { AppMsg, MsgActionDefine as Id } from '../../proto';

const [RAGE, TICKETS] = [40004, 40013];

/** By the first prize that each pop-up has shown, and what its closing does. */
const shown: (readonly [itemId: number, close: () => void])[] = [];
const openTables = async (): Promise<void> => {
  openClient();
  await loadTables();
  parseTables();
  refreshPlayer(new AppMsg.LoginRes(), new AppMsg.PlayerInfo({ userId: 7 }));
  shown.length = 0;
  // The recorder keeps the first item's number and the `close` callback. Nothing calls that
  // callback by itself, so whatever follows a prize waits until the test does.
  vi.spyOn(gains, 'openCommonGainByPos').mockImplementation((_parent, items, close) => {
    shown.push([items[0].itemId, close as () => void]);
    return undefined;
  });
};
const open = async () => {
  await openTables();
  const { ACLotteryView } = await import('./ACLotteryView');
  return Director.getUILayer().addChild(new ACLotteryView('a', 'b'));
};

test('what comes back of the tickets is shown after the prize, and counted once', async () => {
  const page = await open();
  const sqAdd = [new AppMsg.GetItem({ itemId: TICKETS, count: 50, fromSq: 2 })];
  page.answer(Id.DragonTicketLottery, new AppMsg.DragonTicketLottery({ ids: [2], sqAdd }));
  step(20_000);
  expect(shown.map(([itemId]) => itemId)).toEqual([RAGE]);
  // Closing the prize is what brings up the returned tickets. Before this call the record holds
  // the prize alone.
  shown[0][1]();
  expect(shown.map(([itemId]) => itemId)).toEqual([RAGE, TICKETS]);
  shown[1][1]();
  page.destroy();
  // Both the second closing and the page's end could pay the tickets again; the count of 50 shows
  // that neither does.
  expect([shown.length, CONFIG.getPropNum(TICKETS)]).toEqual([2, 50]);
});

test('the light runs twice round the ring to the first place; an empty answer takes no ticket', async () => {
  const page = await open();
  um().addItem(new Item(TICKETS, 100));
  tap(find('oneBtn'));
  page.answer(Id.DragonTicketLottery, new AppMsg.DragonTicketLottery());
  // The empty answer has to free the page as well, or the second tap below could not start a draw.
  expect([page.busy, CONFIG.getPropNum(TICKETS)]).toEqual([false, 100]);
  tap(find('oneBtn'));
  page.answer(Id.DragonTicketLottery, new AppMsg.DragonTicketLottery({ ids: [1] }));
  // This makes 28 × 60 + 900 = 2580 ms, at which nothing may be shown yet. The 300 ms below bring
  // it to 2880, by which the prize has to be there and the 100 tickets gone.
  step(28 * 60 + 900);
  expect(shown).toHaveLength(0);
  step(300);
  expect([shown.length, CONFIG.getPropNum(TICKETS)]).toEqual([1, 0]);
  page.destroy();
});

test('a summon runs once round its places, then the center closes and the prize is shown, once', async () => {
  await openTables();
  const { ACSQLotteryView } = await import('./ACSQLotteryView');
  const page = Director.getUILayer().addChild(new ACSQLotteryView());
  // Stands in for the center, which would take the page down on this notice. The prize has to be
  // shown even though its page is destroyed.
  const closes = vi.fn(() => page.destroy());
  _Notification_.subscrib(NotifyEnum.CLOSE_AC, closes);
  page.answer(Id.SWLotteryRes, new AppMsg.SWLotteryRes({ type: 1, aids: [1] }));
  step(31 * 60 + 1200);
  expect([shown.length, closes.mock.calls.length]).toEqual([1, 1]);
});

test('who has paid too little for a summon is led to a pack that is enough', async () => {
  await openTables();
  const { ACSQLotteryView } = await import('./ACSQLotteryView');
  const page = Director.getUILayer().addChild(new ACSQLotteryView());
  const packs = vi.fn();
  // Catches the call that would open the packs, so that the chosen pack's number can be read from
  // its second argument.
  CONFIG.openGiftCenter = packs;
  tap(page.startBtn);
  step(500);
  tap(find('okBtn'));
  const [, id] = packs.mock.lastCall ?? [];
  // A price is written as two numbers joined by `_`, and the second is the amount: `10012_6` would
  // give 6, too little for the 30 needed here.
  expect(Number(T_Shop_Table.getVoById(id)?.price.split('_')[1])).toBeGreaterThanOrEqual(30);
  page.destroy();
});
