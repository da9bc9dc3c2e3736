/*
 * Plays the alchemy window against a fake server. Before a test a client is opened, four pills are
 * booked, the window is pushed and its start key tapped, so a test begins with one refine already
 * paid for. The cases then feed in answers or pop the window, and compare what the bag holds or
 * what is left on the top layer.
 */
import { beforeEach, expect, test } from 'vitest';
import { find, step, tap } from '../../../../test/stage';
import { openClient, Scene } from '../../../../test/stage/session';
import type { FakeServer } from '../../../../test/stage/socket';
import { PropEnum } from '../../../config/enums/items';
import { CONFIG } from '../../../core/CONFIG';
import { Director } from '../../../core/screens/Director';
import { showScene } from '../../../core/session/GlobalManager';
import { um } from '../../../core/session/player';
import { syncItem } from '../../../core/session/rewards';
import { MsgActionDefine as Id } from '../../../proto';
import { LjlMediator, LjlView } from './LjlView';
import { PILL } from './pills';

const { RAGE } = PropEnum;
/**
 * A furnace at rest. Told right after a start, it is the answer that refuses the pills; the claim
 * test spreads it and sets curid and isGet on top.
 */
const IDLE = { maxid: 0, curid: 0, curScore: 0, getTime: 0, maxTime: 3, isGet: 0, ranklist: [] };
let server: FakeServer;
beforeEach(() => {
  server = openClient([], {
    Ljl_Level_Table: [],
    Ljl_Rank_Table: [],
    Item_Table: Object.fromEntries([PILL, RAGE].map((id) => [id, { id, type: 1, name: 1 }])),
  });
  showScene(new Scene());
  syncItem(um().getUserId(), [{ itemId: PILL, count: 4 }]);
  Director.pushView(new LjlMediator(new LjlView()));
  step(600);
  server.last.say(Id.LjlInfoRes, IDLE);
  tap(find('startBtn'));
});
/**
 * Pills first, rage second: after the start 4 - 3 leaves [1, 0].
 */
const held = (): number[] => [PILL, RAGE].map((id) => CONFIG.getPropNum(id));

test('pills come back when the furnace refuses them', () => {
  expect(held()).toEqual([1, 0]);
  server.last.say(Id.LjlInfoRes, IDLE);
  expect(held()).toEqual([4, 0]);
});
test('a refine that is answered late brings its prize while the next one burns', () => {
  step(5000);
  syncItem(um().getUserId(), [{ itemId: PILL, count: 4 }]);
  tap(find('startBtn'));
  // Two refines are under way, so two answers come in, and 1 + 2 makes the 3 expected below.
  for (const count of [1, 2]) {
    server.last.say(Id.LjlLottery, { type: 2, addItem: [{ itemId: RAGE, count }] });
    step(100);
  }
  expect(held()[1]).toBe(3);
});
test('what a refine brings is kept when the line goes while the reels run', () => {
  server.last.say(Id.LjlLottery, { type: 2, addItem: [{ itemId: RAGE, count: 1 }] });
  step(100);
  // The window goes soon after the answer, yet the prize must already count: one pill left, one
  // rage won.
  Director.popView(false);
  expect(held()).toEqual([1, 1]);
});
test('the question of a claim goes with its window', () => {
  server.last.say(Id.LjlInfoRes, { ...IDLE, curid: 5, isGet: 1 });
  tap(find('getBtn'));
  expect(Director.getTopLayer().children.length).toBe(1);
  Director.popView(false);
  expect(Director.getTopLayer().children.length).toBe(0);
});
