/*
 * Opens the dialogs on a fresh stage, finds their buttons by name, taps them and checks who was
 * told what. An empty texts() means that nothing readable is left on the stage, so it stands for a
 * closed dialog. Where a window moves or waits, the test steps the time on before it taps or
 * looks.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { find, freshStage, middleOf, press, release, shows, stage, step, tap, texts } from '../../../test/stage';
import type { Scroller } from '../../engine/scroller';
import { Director } from '../screens/Director';
import { MediatorBase } from '../screens/MediatorBase';
import { ViewBase } from '../screens/ViewBase';
import { CareTipsMediator, CareTipsView } from './CareTipsView';
import type { CheckBoxConfirmView } from './CheckBoxConfirmView';
import * as dialogs from './dialogs';
import { ItemUI } from './ItemUI';
import { openRules } from './RuleView';

beforeEach(() => {
  Director.initFramework(freshStage());
});

const cells = (row: string): ItemUI[] => find(row).children.filter((child) => child instanceof ItemUI);
const context = { name: 'room' };

test.each([
  ['okOneBtn', [['ok', context]]],
  ['closeBtn', []],
])('a message that is left by %s tells %j', (button, told) => {
  const heard: unknown[] = [];
  // A parent of null means the top layer. The owner comes back to `onOk` as the same value, while
  // the cross tells nobody.
  dialogs.openConfirm(null, (it) => heard.push(['ok', it]), context, '网络断开');
  tap(find(button));
  expect(heard).toEqual(told);
  expect(texts()).toEqual([]);
});

// A seat of 0 counts as false, so a plain truth check on the owner would lose the answer; only a
// missing owner means none.
test('an owner of 0 is one', () => {
  const heard: unknown[] = [];
  dialogs.openConfirm(null, (seat) => heard.push(seat), 0, '换座位？');
  tap(find('okOneBtn'));
  dialogs.openItemConfirm(null, (seat) => heard.push(seat), 0, '换座位？', []);
  tap(find('okBtn'));
  expect(heard).toEqual([0, 0]);
});

test.each([
  ['okBtn', ['yes']],
  ['cannelBtn', ['no']],
])('a question answered by %s tells %j, once', (button, told) => {
  const heard: string[] = [];
  const view = dialogs.openSmallConfirmByTwoButton(
    () => heard.push('yes'),
    () => heard.push('no'),
    '退出房间？',
  );
  expect(shows(view.cfmCloseBtn)).toBe(false);
  const answer = find(button);
  // Two fingers let go of it at the same time.
  const at = middleOf(answer);
  // The first release answers and takes the dialog away; the second comes when it is gone and must
  // add nothing. The point is measured beforehand for that reason.
  press(at, 1);
  press(at, 2);
  release(at, 1);
  release(at, 2);
  expect(heard).toEqual(told);
  expect(view.parent).toBeNull();
});

test('a finger that slides off a button has not answered', () => {
  const ok = vi.fn();
  dialogs.askPlayer('退出房间？', ok);
  press(middleOf(find('okBtn')));
  release({ x: 5, y: 5 });
  expect(ok).not.toHaveBeenCalled();
  expect(texts()).toContain('退出房间？');
});

test('the second tap of two answers no question that has just opened under it', () => {
  const ok = vi.fn();
  const question = dialogs.askPlayer('重复获得？', ok);
  const at = middleOf(find('okBtn'));
  // Makes the question deaf for a short time, so that the tap that led to it is not taken for its
  // answer. After 400 ms it listens.
  question.outlastTap();
  const tapThere = (): void => {
    press(at);
    release(at);
  };
  tapThere();
  expect([ok.mock.calls.length, texts().includes('重复获得？')]).toEqual([0, true]);
  step(400);
  tapThere();
  expect(ok).toHaveBeenCalledOnce();
});

test('a dialog closes even when its answer fails', () => {
  dialogs.tellPlayer('进入房间？', () => {
    throw new Error('no room');
  });
  // The error still reaches the caller, but it must not keep the dialog on the stage.
  expect(() => tap(find('okOneBtn'))).toThrow('no room');
  expect(texts()).toEqual([]);
});

test('a window grows with its message and stays on the lowest stage', () => {
  // Replaces the stage from beforeEach with one that is only 576 high.
  Director.initFramework(freshStage(576));
  const view = dialogs.tellPlayer('短');
  const short = view.root.height;
  view.setTips('您的账号长时间未开炮，系统出于安全考虑将您退到大厅。'.repeat(5));
  expect(view.root.height).toBeGreaterThan(short);
  // Five times the text makes the window grow, fifty times must stop below the stage height. The
  // short text then brings back exactly the first height, so nothing adds up.
  view.setTips('您的账号长时间未开炮，系统出于安全考虑将您退到大厅。'.repeat(50));
  expect(view.root.height).toBeLessThan(stage.height);
  view.setTips('短');
  expect(view.root.height).toBe(short);
});

test('the box tells with the yes whether it was ticked', () => {
  const ticked: boolean[] = [];
  const ask = (): CheckBoxConfirmView =>
    dialogs.oopenCheckBoxConfirm([{ text: '使用狂暴？' }], (on) => ticked.push(on));
  ask();
  tap(find('okBtn'));
  // The second dialog starts unticked: one tap on the box is enough for true.
  ask();
  tap(find('agreeBtn'));
  tap(find('okBtn'));
  expect(ticked).toEqual([false, true]);
});

// Each further item moves the start 65 to the left, half of a step of 130: 279.5 - 4 * 65 = 19.5.
// Five fill the plain row; six go to the other one, which starts at 0.
test.each([
  [1, 'awardGroup', 279.5],
  [5, 'awardGroup', 19.5],
  [6, 'awardGroup1', 0],
])('%d items stand in %s from x %d on', (count, row, x) => {
  const items = Array.from({ length: count }, () => ({ itemId: 40001, count: 2 }));
  dialogs.openItemConfirm(null, null, null, '打开宝箱？', items);
  expect([find(row).x, cells(row).length, shows(cells(row)[0])]).toEqual([x, count, true]);
});

test('rules open at their beginning each time, and close only once they stand', () => {
  openRules('规则\n'.repeat(60));
  const [scroll, close] = [find<Scroller>('scroller'), find('closeBtn')];
  // Comes while the window is still opening and is ignored; the same tap works once 300 ms have
  // passed.
  tap(close);
  step(300);
  expect(shows(scroll)).toBe(true);
  scroll.scrollV = 200;
  tap(close);
  step(300);
  expect(texts()).toEqual([]);
  openRules('别的规则\n'.repeat(60));
  step(300);
  // `scroll` was found at the first opening, so the window is used again and has to put its scroll
  // position back to 0.
  expect([scroll.scrollV, shows(scroll), texts()[1].slice(0, 4)]).toEqual([0, true, '别的规则']);
});
test('advice lies on the stack of panels until its cross is tapped', () => {
  const scene = new MediatorBase(new ViewBase());
  Director.repleaceView(scene);
  Director.pushView(new CareTipsMediator(new CareTipsView([{ text: '您携带' }, { text: '金币', color: 0xffc02f }])));
  expect(texts()).toContain('您携带金币');
  // The panel has to finish opening before its cross is tapped, and closing before the scene is
  // current again.
  step(300);
  tap(find('closeBtn'));
  step(300);
  expect([texts(), Director.curView]).toEqual([[], scene]);
});
