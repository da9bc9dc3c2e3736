/*
 * Runs tab bars, purse titles, paged views and sliders on a test stage. Before each test a client
 * is opened and pictures of known sizes are given, so that places can be expected to the pixel. A
 * test puts one widget on the shared stage, works it by touches, calls or messages, steps the time
 * on where something moves, and then reads places, texts and what the listeners heard.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { drag, givePictures, press, release, stage, step, tap, tapAt, texts } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import { PropEnum, ShopIndex } from '../../config/enums/items';
import { Group, Rect } from '../../engine/display';
import { CenterEvent } from '../CenterEvent';
import { CONFIG } from '../CONFIG';
import { EventCenter } from '../notify';
import { um } from '../session/player';
import { ButtonBar } from './ButtonBar';
import { HButtonBar } from './HButtonBar';
import { type IPageItem, PageView, PageViewNum } from './PageView';
import { SliderBar } from './SliderBar';
import { TitleNewUI } from './TitleNewUI';
import { TitleUI } from './TitleUI';

beforeEach(async () => {
  // Keeps the log quiet and is also the spy that the test of the missing tab pictures reads.
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  openClient();
  await givePictures({
    cui_bar5_png: [149, 60],
    cui_bar6_png: [149, 60],
    cui_barbg_png: [186, 93],
    cui_buttonBarbg_png: [186, 40],
    cui_backBtn_png: [76, 62],
    hall_coinBg_png: [200, 32],
    hall_addBtn_png: [38, 38],
    nhall_newAdd_png: [150, 35],
    tiny_png: [4, 4],
    dot_png: [20, 20],
    dot1_png: [20, 20],
  });
});

// ── Tabs ─────────────────────────────────────────────────────────────────────

test('tabs tell of a change, and only of a change', () => {
  const chosen: number[] = [];
  const bar = stage.addChild(new HButtonBar());
  // A tab is 149 wide and the gap is -30, so each one starts 119 after the last: 0, 119, 238.
  bar.setData(['全部', '道具', '礼包'], (index) => chosen.push(index), 0, -30);
  expect(bar.getBtns().map(({ x }) => x)).toEqual([0, 119, 238]);
  tap(bar.getBtns()[0]);
  tap(bar.getBtns()[2]);
  bar.setSelect(1);
  bar.setEnable(true);
  tap(bar.getBtns()[0]);
  bar.setEnable(false);
  tap(bar.getBtns()[1]);
  // The first tap is on the tab that already stands chosen and tells nothing; the second tells 2.
  // No 0 or 1 follows, so neither setSelect(1) nor the later taps report an index of their own.
  expect(chosen).toEqual([2, -1]);
});

test('a tab without a proper picture wears the usual one', () => {
  const bar = stage.addChild(new HButtonBar());
  // A picture of 4x4 is refused just like one that does not exist. The usual one is 149 wide,
  // which is how the width below shows that it was taken.
  bar.setSkin('tiny_png', 'nowhere_png', 0x164380, -1);
  bar.setData(['礼包'], null);
  const [tab] = bar.getBtns();
  expect(console.warn).toHaveBeenCalledWith('[HButtonBarItem] bg texture "tiny_png" invalid(4x4), using default');
  expect(console.warn).toHaveBeenCalledWith('[HButtonBarItem] top texture "nowhere_png" invalid(null), using default');
  expect([tab.width, tab.txt.outline]).toEqual([149, undefined]);
  // The outline colour belongs to the tab that is not chosen: the only tab starts chosen and has
  // none until it is deselected.
  tab.select(false);
  expect(tab.txt.outline).toBe(0x164380);
});

test('the tall tabs slide in one after the other', () => {
  const bar = stage.addChild(new ButtonBar());
  bar.setData(['a', 'b', 'c', 'd'], null);
  step(350);
  // After 350 ms three tabs have come in and the fourth is still left of 0; 80 ms later it rests
  // at 282, three steps of 94 down.
  expect(bar.btns.map(({ x }) => x < 0)).toEqual([false, false, false, true]);
  step(80);
  expect([bar.btns[3].x, bar.btns[3].y]).toEqual([0, 282]);
});

// ── Titles ───────────────────────────────────────────────────────────────────

test('purses come to rest, read amounts and lead to their shelf of the shop', () => {
  const shelves: number[] = [];
  CONFIG.openShop = (tab) => shelves.push(tab);
  const back = vi.fn();
  const bar = stage.addChild(new TitleUI());
  bar.initData('', back);
  bar.setCoins('-9999');
  bar.setStones(88);
  bar.setTickets(undefined);
  // The taps below aim at fixed points, so the purses must have reached their places first.
  step(320);
  expect(texts(bar)).toEqual(['9.999亿+', '88', '0', '0']);
  for (const x of [360, 580, 800, 1020]) tapAt(x + 184, 20 + 15);
  tap(bar.backBtn);
  // Four purses are tapped but three shelves open, so one purse leads nowhere.
  expect(shelves).toEqual([ShopIndex.Gold, ShopIndex.Prop, ShopIndex.Ticket]);
  expect(back).toHaveBeenCalledTimes(1);
});

test('purses hear of every change until the bar is gone, and one may count an item', () => {
  um().updateItem(PropEnum.GAME_CARD, 3);
  const bar = stage.addChild(new TitleUI());
  bar.initData('', null);
  // The key counts purses from 0, so 3 is the last one, which now reads the number of cards.
  bar.hold({ 3: PropEnum.GAME_CARD });
  expect(texts(bar)).toEqual(['0', '0', '0', '3']);
  um().updateItem(PropEnum.GAME_CARD, 2);
  // Amounts may come as text or as numbers. The 50 shows in no purse, as the last one goes on
  // counting its item.
  EventCenter.sendMsg(CenterEvent.UPDATE_ALLHB, { stones: '7', fishticket: 50 });
  expect(texts(bar)).toEqual(['0', '7', '0', '2']);
  bar.destory();
  expect(() => EventCenter.sendMsg(CenterEvent.UPDATE_ALLHB, { stones: 8 })).not.toThrow();
});

test('where energy is played for, the first purse shows that, as the table counts it', () => {
  // The room type is set before the bar is built. In this room 700 coins read 70000, a hundred
  // times as many, and the 3 of the energy item is not what shows.
  um().setRoomType(3001);
  um().setCoins(700);
  um().updateItem(PropEnum.ENERGY, 3);
  const bar = stage.addChild(new TitleNewUI());
  bar.initData('', null);
  expect(texts(bar)[0]).toBe('70000');
  um().setCoins(900);
  EventCenter.sendMsg(CenterEvent.UPDATE_ALLHB, CONFIG.getAllHB());
  expect(texts(bar)[0]).toBe('90000');
});

test('a bar without a way to buy opens nothing', () => {
  const shop = vi.fn();
  CONFIG.openShop = shop;
  const bar = stage.addChild(new TitleNewUI());
  bar.initData('', null, false);
  step(220);
  for (const x of [270, 490, 710, 930]) tapAt(x + 90, 35);
  expect(shop).not.toHaveBeenCalled();
});

// ── Pages ────────────────────────────────────────────────────────────────────

class Page extends Rect implements IPageItem {
  /**
   * The view calls this when it takes a touch for a tap.
   */
  readonly clicked = vi.fn();
  constructor(readonly letter: string) {
    super(800, 400);
  }
  /**
   * Page and rect are one object, so a filter that the view puts on either is found on the page.
   */
  getRect(): this {
    return this;
  }
}
/**
 * Sets up a view with one page per letter. `shown` reads the same array that setData got, and the
 * tests rely on the view turning that array in place, with the current page in front.
 */
const pages = (names: string, loop = false) => {
  const view = stage.addChild(new PageView());
  const list = [...names].map((name) => new Page(name));
  const turns: string[] = [];
  view.init(800, 400, 800, 40, loop, 2);
  view.startRegistEvent();
  view.setData(list);
  view.on('turned', (way) => turns.push(way));
  return { view, turns, list, shown: () => list.map(({ letter }) => letter).join('') };
};

test('a swipe turns a page, a short touch is a tap, and the first page stays first', () => {
  const { view, turns, list, shown } = pages('ABC');
  const [a, b] = list;
  // Moves a finger sideways by `by`, or to `to` if given, and then waits until a turn is over.
  const swipe = (by: number, to = 400 + by): void => {
    press({ x: 400, y: 200 });
    release({ x: to, y: 200 });
    step(160);
  };
  // 30 pixels are still a tap and 31 are a swipe. To the right there is nothing before the first
  // page, so neither 31 nor 600 pixels turn it.
  swipe(30);
  expect(a.clicked).toHaveBeenCalledTimes(1);
  swipe(31);
  swipe(0, 1000);
  expect([turns, view.getCurrentPageIndex()]).toEqual([[], 0]);
  swipe(-31);
  expect([turns, shown(), view.getCurrentPageIndex(), b.x, a.visible]).toEqual([['left'], 'BCA', 1, 0, false]);
  swipe(31);
  expect([turns, shown()]).toEqual([['left', 'right'], 'ABC']);
});

test('a page that is pressed while it moves does not stay dark', () => {
  const { view, list } = pages('AB');
  view.startRegistEvent(true);
  const isDark = (): boolean => list.some(({ filters }) => filters?.length);
  view.prevPosition();
  // The finger has to come down in the middle of the move, before the page stands.
  step(100);
  press({ x: 400, y: 200 });
  expect(isDark()).toBe(true);
  release({ x: 400, y: 200 });
  step(160);
  expect(isDark()).toBe(false);
});

test('a jump is silent and goes both ways', () => {
  const { view, turns, shown } = pages('ABCD');
  // The array turns until the wanted page is in front, ABCD to CDAB, while the index still counts
  // in the first order. No 'turned' is sent.
  view.gotoPage(2);
  expect([shown(), view.getCurrentPageIndex()]).toEqual(['CDAB', 2]);
  view.gotoPage(1);
  expect([shown(), view.getCurrentPageIndex(), turns]).toEqual(['BCDA', 1, []]);
});

test('dots stand around their middle', () => {
  const dots = new PageViewNum('dot');
  dots.resetUI(3, 1);
  // Dots of 20 stand 25 apart, so three take up 70 and their middle is at 35.
  expect([dots.children.map(({ x }) => x), dots.pivot.x]).toEqual([[0, 25, 50], 35]);
});

// ── Sliders ──────────────────────────────────────────────────────────────────

test('a thumb picks whole numbers between its bounds', () => {
  const thumb = new Rect(20, 20);
  thumb.pivot.set(10, 10);
  const slider = new SliderBar(new Rect(250, 20), new Rect(250, 20), thumb);
  const at = stage.addChild(new Group());
  at.position.set(100, 100);
  at.addChild(slider);
  slider.setMinValue = 1;
  slider.setMaxValue = 10;
  slider.value = 1;
  const told: number[][] = [];
  // Listeners run before the slider takes the new value: on the way from 1 to 2 they hear 2 while
  // slider.value still says 1. They must use what they are told.
  slider.on('slide', (value) => told.push([value, slider.value]));
  // At 4 of 10 the thumb stands at 100 of 250. By that measure 1 stands at 25, and 99 more make
  // 124, just short of the 125 of a 5.
  drag(thumb, 99, 0);
  expect([told, slider.value, thumb.x]).toEqual([
    [
      [2, 1],
      [3, 2],
      [4, 3],
    ],
    4,
    100,
  ]);
  drag(thumb, 900, 0);
  expect(slider.value).toBe(10);
  slider.setEnable(false);
  // Takes hold where the thumb stands at 10, at the right end of the track, and pulls it to the
  // left end; a disabled slider stays at 10.
  press({ x: 350, y: 110 });
  release({ x: 100, y: 110 });
  expect(slider.value).toBe(10);
});
