/*
 * Tests the screen stack from outside: scenes, panels, waits for data and windows that shrink
 * away. Screens write each call they get into `told`, and so does the subscription to CLOSE_PANEL,
 * so one list shows the order of everything. Time moves only where a test calls `step`. Each test
 * starts with the hall as its scene, which makes a depth of 2 before any panel is open.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { freshStage, shows, step, tap, texts } from '../../../test/stage';
import { Group } from '../../engine/display';
import { skinned } from '../../engine/skin';
import { MsgActionDefine as Id } from '../../proto';
import { cross, panel } from '../kit';
import { NotifyEnum } from '../NotifyEnum';
import { MessageDispatcher } from '../net/MessageDispatcher';
import { _Notification_ } from '../notify';
import { UIBase } from '../UIBase';
import * as UIUtil from '../ui/UIUtil';
import { Director } from './Director';
import { PanelMediator } from './PanelMediator';
import { PanelView } from './PanelView';
import { SimpleMediator } from './SimpleMediator';

/**
 * Replaced by an empty list for each test; the screens look it up at every call and so write into
 * the current one.
 */
let told: string[];
class Screen extends SimpleMediator<Group> {
  constructor(name = '') {
    super(new Group(), name);
  }
  private tell(what: string): void {
    told.push(`${this._name} ${what}`);
  }
  override init(): void {
    this.tell('init');
  }
  override onAdded(): void {
    this.tell('added');
  }
  override update(): void {
    this.tell('on top');
  }
  override destroy(): void {
    this.tell('gone');
    this.getView().removeFromParent();
  }
}
const open = (...names: string[]): Screen[] =>
  names.map((name) => {
    const panel = new Screen(name);
    Director.pushView(panel);
    return panel;
  });

beforeEach(() => {
  Director.initFramework(freshStage());
  UIUtil.closeLoading();
  told = [];
  // Subscriptions would add up from test to test, and one closing would then be told several
  // times.
  _Notification_.removeAll();
  _Notification_.subscrib(NotifyEnum.CLOSE_PANEL, (data: boolean) => told.push(`closed ${data}`));
  // Comes after the list was emptied, so `told` begins with the hall's own two entries.
  Director.repleaceView(new Screen('hall'));
});

test('a scene takes the place of everything', () => {
  open('bag');
  Director.getUILayer().addChild(new Group());
  Director.repleaceView(new Screen('room'));
  // A scene is initialised before it is added, a panel the other way round. The old scene and its
  // panels are gone before the new scene's init runs.
  expect(told).toEqual([
    'hall init',
    'hall added',
    'bag added',
    'bag init',
    'hall gone',
    'bag gone',
    'room init',
    'room added',
  ]);
  expect([Director.getUILayer().children.length, Director.depth]).toEqual([0, 2]);
});

test('a panel opens once while it is on top, and nameless ones as often as asked', () => {
  // The second bag is refused because a bag is on top; the last one lies over shop and counts.
  // Five panels on a depth of 2 make 7.
  open('bag', 'bag', 'shop', 'bag', '', '');
  expect(Director.depth).toBe(7);
});

// Only a plain `popView` sends CLOSE_PANEL. The screen on top afterwards is updated in each case
// where something closed, even when that lay further down. An unknown name, an empty one and the
// scene's own change nothing.
test.each([
  ['the top one', () => Director.popView(), ['mail gone', 'shop on top', 'closed false']],
  ['the top one, quietly', () => Director.popView(false), ['mail gone', 'shop on top']],
  ['one below', () => Director.popViewByName('bag'), ['bag gone', 'mail on top']],
  ['one that is not there', () => Director.popViewByName('rank'), []],
  ['a nameless one', () => Director.popViewByName(''), []],
  ['the scene', () => Director.popViewByName('hall'), []],
])('closing %s', (_, close, heard) => {
  open('bag', 'shop', 'mail');
  told = [];
  close();
  expect(told).toEqual(heard);
});

test('the scene stays, however often a panel is closed', () => {
  open('bag');
  // The first round closes bag, the other two find only the scene.
  for (let i = 0; i < 3; i++) Director.popView();
  expect([Director.curView?.getName(), Director.depth]).toEqual(['hall', 2]);
});

test('a panel whose data never comes closes itself, not what lies over it', () => {
  const [bag] = open('bag');
  bag.checkTimeout();
  open('shop');
  // Long enough for the wait to run out. It closes the view it was begun for, not whatever is on
  // top by then.
  step(5020);
  expect([Director.isOpenView('bag'), Director.isOpenView('shop')]).toEqual([false, true]);
  expect(texts()).toContain('网络连接不好获取数据异常');
});
test.each([
  ['comes', (bag: Screen) => bag.clearTimeout(), true],
  ['is no longer wanted', () => Director.popView(), false],
])('a panel whose data %s closes nothing later', (_, end, stays) => {
  const [, bag] = open('shop', 'bag');
  bag.checkTimeout();
  end(bag);
  // Well past the 5020 that ends a wait in the test above, so one that was still running would
  // show its tip here.
  step(6000);
  expect([Director.isOpenView('bag'), Director.isOpenView('shop'), texts()]).toEqual([stays, true, []]);
});

/**
 * The skin needs a closeBtn, as `PanelView` binds closing only to a cross that is there.
 */
class NoteUI extends skinned(panel('便签', 400, 300, { closeBtn: cross }), UIBase) {}
class NoteView extends PanelView<NoteUI> {
  initView(): void {
    this.open(new NoteUI());
  }
}
test('a window that shrinks away is gone, even if another has opened over it meanwhile', () => {
  const view = new NoteView();
  Director.pushView(new PanelMediator(view, 'note'));
  // The opening has to end first: while the window moves, a tap on the cross is ignored.
  step(300);
  tap(view.children[0].getChildByLabel('closeBtn', true) as Group);
  open('shop');
  // Shrinking ends only now, with shop on top. The window leaves by its view, so shop stays.
  step(300);
  expect([shows(view), Director.isOpenView('note'), Director.curView?.getName()]).toEqual([false, false, 'shop']);
});

test('what comes for a window that has closed is fetched with the totals', () => {
  const totals = vi.fn();
  _Notification_.subscrib(NotifyEnum.SYNC_MAJOR, totals);
  const mediator = new PanelMediator(new NoteView(), 'note');
  mediator.hear(Id.AchieveRes, () => {});
  Director.pushView(mediator);
  MessageDispatcher.dispatch(Id.AchieveRes, {});
  expect(totals).not.toHaveBeenCalled();
  // From here on nobody hears AchieveRes, and a message without a hearer makes the game ask for
  // the totals.
  Director.popView(false);
  // A server that answers the question with more of the same isn't asked without end.
  totals.mockImplementationOnce(() => MessageDispatcher.dispatch(Id.AchieveRes, {}));
  MessageDispatcher.dispatch(Id.AchieveRes, {});
  expect(totals).toHaveBeenCalledOnce();
  // The message that came during the first question is not lost but held back: it leads to one
  // more question later. That one brings no new message, so the count ends at 2.
  step(20_000);
  expect(totals).toHaveBeenCalledTimes(2);
});
