/*
 * Feeds server answers to single event pages and reads back the labels, red dots, item counts and
 * requests that follow. Each test opens its own client with small hand-made tables, holding just
 * the rows its page needs. No server runs behind it: `answer` speaks to a page or a group of
 * pages, while `server.last.say` sends a message through the connection, as a real push would
 * come.
 */
import { expect, test } from 'vitest';
import { find, stage, step, texts } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import { EVENTS, OTHER_DOTS } from '../../config/eventList';
import { CONFIG } from '../../core/CONFIG';
import { HDModel } from '../../core/model/HDModel';
import { RedPointModel } from '../../core/model/RedPointModel';
import { Director } from '../../core/screens/Director';
import { Group } from '../../engine/display';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { Pages } from '../parts/Pages';
import { ACDisCountView } from './ACDisCountView';
import { ACHYExView } from './ACHYExView';
import { ChargeSevenPage } from './ChargeSevenPage';

test('an exchange counts at once, also where the server tells only of what was exchanged before', () => {
  // Both goods may be exchanged 3 times. The first has been exchanged once before, so one more
  // leaves 3 − 2 = 1; the second starts from nothing, so one leaves 3 − 1 = 2.
  const good = (id: number) => ({ id, item: [40001], price: 1, times: 3, award: [[40001, 1]], sort: 1, bg: 1 });
  openClient([], { Item_Table: [{ id: 40001, type: 4, bgcolor: 1 }], Acex_Table: [1, 2].map(good) });
  Director.getModelByKey(HDModel).parse({ type: 0, params: [{ key: EVENTS.holiday.key, value: 1 }] as never });
  const page = stage.addChild(new ACHYExView('', ''));
  // Good 2 is left out on purpose: the page has to take a missing entry as 0 and still count the
  // exchange that follows.
  page.answer(Id.ACHYExRes, new AppMsg.ACHYExRes({ kucun: [{ itemId: 1, count: 1 }] as never }));
  for (const exid of [1, 2]) page.answer(Id.ACHYExAwardRes, new AppMsg.ACHYExAwardRes({ exid }));
  expect(texts().filter((text) => text.startsWith('还可兑换'))).toEqual(['还可兑换1次', '还可兑换2次']);
});

test('the packet of the day and the prize of the seventh put out a red dot each', () => {
  openClient([], { Item_Table: [], Sevencharge_Table: [] });
  const dots = Director.getModelByKey(RedPointModel);
  // Part 1 is the packet of the day, part 2 the prize of the seventh, as the answers below put
  // them out one by one.
  const lit = () => [1, 2].map((part) => dots.getRed(OTHER_DOTS.sevenDays, part));
  for (const part of [1, 2]) dots.setRed(OTHER_DOTS.sevenDays, part);
  const page = stage.addChild(new ChargeSevenPage(19));
  page.answer(Id.ChargeSevenRes, new AppMsg.ChargeSevenRes({ times: 7 }));
  // Seven days of charging alone must not put out either dot; that takes the answer to a claim.
  expect(lit()).toEqual([true, true]);
  page.answer(Id.ChargeSevenAwardRes, new AppMsg.ChargeSevenAwardRes());
  expect(lit()).toEqual([true, false]);
  page.answer(Id.ChargeSevenEveryDayRes, new AppMsg.ChargeSevenEveryDayRes());
  expect(lit()[0]).toBe(false);
});

test('where two such events run, a packet is paid once, and a new day asks for the one in sight alone', () => {
  const server = openClient([], { Item_Table: [{ id: 40001, type: 4, bgcolor: 1 }], Sevencharge_Table: [] });
  const pages = new Pages(stage.addChild(new Group()), (id) => new ChargeSevenPage(id));
  // The page shown last is the one in sight, here 20, while 21 stays behind it and can still hear
  // answers.
  for (const id of [21, 20]) pages.show(id);
  const addItem = [new AppMsg.GetItem({ itemId: 40001, count: 1 })];
  // The answer doesn't say which event it is for, so both pages could pay it. A count of 1 proves
  // that one did.
  pages.answer(Id.ChargeSevenEveryDayRes, new AppMsg.ChargeSevenEveryDayRes({ addItem }));
  expect(CONFIG.getPropNum(40001)).toBe(1);
  // Empties the log in place, so that what the pages asked for on opening isn't mistaken for what
  // the new day makes them ask.
  server.last.sent.splice(0);
  server.last.say(Id.DayResetMsg, {});
  const asked = server.last.sent.map(({ message }) => (message as AppMsg.ChargeSevenReq).type);
  // Type 1 is what page 20 asks with and type 2 what page 21 does.
  expect([1, 2].map((type) => asked.includes(type))).toEqual([true, false]);
});

test('a shop that stays open tells the coins of a bonus that has just risen', () => {
  const good = { id: 9, type: 501, price: '10012_6', award: '10001_1000000', name: '' };
  // The tiers need 0, 1, 2 and 3 for types 501 to 504. Goods exist for 501 alone, the tier that
  // needs nothing.
  const tiers = [501, 502, 503, 504].map((ctype, i) => ({ id: i + 1, ctype, needVal: i }));
  const server = openClient([], { Item_Table: [], Shop_Table: { 501: [good] }, Discountshop_Table: tiers });
  const page = stage.addChild(new ACDisCountView('', ''));
  // It answers the page anew before each reading, so both amounts are taken in the same way and
  // differ by the bonus alone.
  const amount = () => {
    page.answer(Id.DiscountHd, new AppMsg.DiscountHd());
    step(2000);
    return texts(find('coinLab'));
  };
  const before = amount();
  const coinAdd = [new AppMsg.GetItem({ itemId: 20, count: 50 })];
  server.last.say(Id.AddShopMessage, new AppMsg.AddShopMessage({ coinAdd }));
  expect(amount()).not.toEqual(before);
});
