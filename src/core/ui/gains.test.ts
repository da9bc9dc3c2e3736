/*
 * Drives the reward pop-ups through taps on a test stage and checks two things: which texts show,
 * and which end callbacks run in which order. Callbacks write names into `heard`, which
 * `beforeEach` empties. The queue and the views live at module level in gains.ts, so a view built
 * by one test serves the later ones; it then opens at once instead of waiting for its pictures.
 * Tests therefore call `arrive` wherever a pop-up may still have to load.
 */
import { beforeEach, expect, test } from 'vitest';
import { freshStage, tapAt, texts } from '../../../test/stage';
import { fill } from '../../config/table';
import { Component } from '../../engine/display';
import { useResourceList } from '../../engine/resources';
import { UserModel } from '../model/UserModel';
import { Director } from '../screens/Director';
import { MediatorBase } from '../screens/MediatorBase';
import { ViewBase } from '../screens/ViewBase';
import { gains, holdGains, multGainView, openCommonGainByPos, openCommonGameGain, openMultGainByPos } from './gains';

const hint = '点击屏幕继续';
let player: UserModel;
let heard: string[];
const tell = (name: string) => () => {
  heard.push(name);
};
/**
 * Coins show a hundredfold: a count of 1 reads "x100".
 */
const coins = (count: number) => [{ itemId: 10001, count }];

class Scene extends ViewBase {
  override destroy(): void {
    this.removeFromParent();
  }
}
class SceneMediator extends MediatorBase<Scene> {
  override destroy(): void {}
}

/** Pictures are there a moment after they were asked for. */
const arrive = async (): Promise<void> => {
  // Each round lets the promises settle that the round before has set off; one round would not
  // reach the end of a chain of them.
  for (let i = 0; i < 5; i++) await new Promise((done) => setImmediate(done));
};
/** Cuts the entrance short, then closes. */
const close = (): void => {
  // The first tap ends the entrance and brings the hint, the second one closes. Both go to the
  // middle of the stage, so whatever lies on top there takes them.
  tapAt(640, 360);
  expect(texts()).toContain(hint);
  tapAt(640, 360);
};

beforeEach(async () => {
  fill({ Item_Table: { 10001: { id: 10001, type: 1, bgcolor: 1 } } });
  useResourceList({ resources: {}, groups: { gainui: [], multgain: [], gamegainui: [] } }, '');
  Director.initFramework(freshStage());
  player = new UserModel();
  Director.registerModel(UserModel, player);
  player.setUserId(7);
  // The flag outlives a test. Left true by a pop-up that was never closed, it would make each
  // later request wait.
  gains.isGainShowIng = false;
  heard = [];
});

test('what is won while a game has the screen shows after it, and no game outlives its scene', async () => {
  // While this hold lasts, the request goes into the queue; `over` releases it and shows what
  // waits.
  const over = holdGains();
  openCommonGainByPos(null, coins(1), tell('won'));
  await arrive();
  expect(texts()).not.toContain('x100');
  over();
  await arrive();
  expect(texts()).toContain('x100');
  close();
  expect(heard).toEqual(['won']);

  // The answer is dropped on purpose: this game never reports its end, so the change of scene has
  // to clear it and tell the waiting callback.
  holdGains();
  openCommonGainByPos(null, coins(2), tell('left'));
  Director.repleaceView(new SceneMediator(new Scene()));
  expect(heard).toEqual(['won', 'left']);
  openCommonGainByPos(null, coins(3));
  await arrive();
  expect(texts()).toContain('x300');
  close();
});

test('rewards show one after the other, the newest first, and each end is told once', async () => {
  openCommonGainByPos(null, coins(1), tell('first'));
  openCommonGainByPos(null, coins(2), tell('second'));
  openCommonGainByPos(null, coins(3), tell('third'));
  // The first one found the screen free and is loading; the other two wait in the list, which is
  // emptied from its back: third, then second.
  await arrive();
  expect(texts()).toContain('x100');
  close();
  expect(texts()).toContain('x300');
  close();
  close();
  expect(heard).toEqual(['first', 'third', 'second']);
  expect(texts()).toEqual([]);
});

test('a window that opened over a reward hides no later one', async () => {
  openCommonGainByPos(null, coins(1), tell('first'));
  await arrive();
  // Covers the whole stage and would catch the taps of `close`. The next request lifts the open
  // pop-up above it again.
  const window = Director.getUILayer().addChild(new Component());
  Object.assign(window, { width: 1280, height: 720 });
  openCommonGainByPos(null, coins(2), tell('second'));
  close();
  close();
  expect(heard).toEqual(['first', 'second']);
});

test('nothing worth showing holds nobody up', async () => {
  openCommonGainByPos(null, coins(1), tell('first'));
  await arrive();
  openCommonGainByPos(null, coins(2), tell('second'));
  // A count of zero and item 60037 leave nothing to show, so `setData` refuses the list. Its
  // callback is dropped, and the queue goes straight on to the second request.
  openCommonGainByPos(null, [...coins(0), { itemId: 60037, count: 5 }], tell('never'));
  close();
  expect(texts()).toContain('x200');
  close();
  // Opens at once, which proves that the refused list has not left the screen marked as busy.
  openCommonGainByPos(null, coins(4), tell('fourth'));
  close();
  expect(heard).toEqual(['first', 'second', 'fourth']);
});

test('who opens another reward at the end of one keeps it, and the waiting ones come after', async () => {
  // The flag is freed before the callback runs, so the inner request shows directly. The queue is
  // looked at after that, finds the screen taken and leaves "waiting" where it is.
  openCommonGainByPos(null, coins(1), () => openCommonGainByPos(null, coins(5), tell('opened')));
  await arrive();
  openCommonGainByPos(null, coins(2), tell('waiting'));
  close();
  expect(texts()).toContain('x500');
  close();
  close();
  expect(heard).toEqual(['opened', 'waiting']);
});

test('a new list in the large pop-up takes nobody along: both ends are told', async () => {
  openMultGainByPos(coins(1), tell('first'));
  await arrive();
  openMultGainByPos(coins(2), tell('second'));
  // One close is enough for both lists, since they share one view.
  close();
  expect(heard).toEqual(['first', 'second']);
});

test('further pages keep their ends, whoever else forgets his own meanwhile', async () => {
  const more = (name: string) => () => {
    // `multGainView` is a live import: undefined until the first large pop-up is built, and the
    // current view by the time this callback runs. The call clears callbacks in the middle of an
    // end, and the page opened next must still report its own.
    multGainView?.clearCallBack();
    openMultGainByPos(coins(3), tell(name));
  };
  openMultGainByPos(coins(1), more('first'));
  await arrive();
  openMultGainByPos(coins(2), more('second'));
  close();
  close();
  expect(heard).toEqual(['first', 'second']);
});

test('a change of scene ends all rewards, pages that follow included', async () => {
  openCommonGainByPos(null, coins(1), tell('open'));
  openCommonGainByPos(null, coins(2), tell('waiting'));
  // Ending page 1 opens page 2 while the scene is being left. One pass over the open pop-ups would
  // miss it, so the clean-up repeats until nothing is busy.
  openMultGainByPos(coins(3), () => {
    heard.push('page 1');
    openMultGainByPos(coins(4), tell('page 2'));
  });
  await arrive();
  Director.repleaceView(new SceneMediator(new Scene()));
  // Sorted, because it matters that each end is told once, not in which order.
  expect(heard.sort()).toEqual(['open', 'page 1', 'page 2', 'waiting']);
  openCommonGainByPos(null, coins(5));
  expect(texts()).toContain('x500');
  close();
});

test('pictures that come after the scene has gone show nothing, though the end is told', async () => {
  // No other test here opens this pop-up, so it isn't built yet and has to load. Leaving the scene
  // gives up that load and tells the end.
  openCommonGameGain(null, null, tell('game'));
  Director.repleaceView(new SceneMediator(new Scene()));
  expect(heard).toEqual(['game']);
  // The load finishes now, but its request was already given up: no second "game", and nothing on
  // the layer.
  await arrive();
  expect([heard, Director.getUILayer().children]).toEqual([['game'], []]);
});

test('nobody else is credited with what a player has won', async () => {
  openCommonGainByPos(null, coins(1), tell('open'));
  await arrive();
  openCommonGainByPos(null, coins(2), tell('waiting'));
  // Both callbacks are bound to player 7. The open one closes silently, and the waiting one is
  // thrown away instead of shown.
  player.setUserId(8);
  close();
  expect([heard, texts()]).toEqual([[], []]);
});
