/*
 * Drives the book on a test stage with a fake server and checks when its list can be dragged. Each
 * test starts from an empty collection with the book open; `shine` feeds in the server's answer
 * that starts the light, and `scrolls` tells whether a drag moved the list.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { drag, find, pass, step, tap } from '../../../test/stage';
import { openClient, Scene } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { loadTables, parseTables } from '../../config/tables';
import { CONFIG } from '../../core/CONFIG';
import { ShoujiData } from '../../core/model/ShoujiData';
import { Director } from '../../core/screens/Director';
import { showScene } from '../../core/session/GlobalManager';
import type { Scroller } from '../../engine/scroller';
import { MsgActionDefine as Id } from '../../proto';
import { ShoujiMediator, ShoujiView } from './ShoujiView';

let server: FakeServer;
/**
 * A drag on the locked list that counted as a tap on a card would call this spy.
 */
const openFish = vi.fn();
beforeEach(async () => {
  server = openClient();
  await loadTables();
  parseTables();
  Object.assign(CONFIG, { openSHoujiPopup: openFish });
  showScene(new Scene());
  server.last.say(Id.CollectInitPush, { cfgJson: '{}', fishInfo: [], pbIdx: 0 });
  Director.pushView(new ShoujiMediator(new ShoujiView()));
  step(500);
});
afterEach(() => Director.repleaceView(new Scene()));

/** Whether a finger moves the cards. */
const scrolls = (): boolean => {
  // The drag goes back if the list has already moved and forward if it stands at the top, so a
  // free list has room to move.
  const scroller = find<Scroller>('scroller');
  const before = scroller.scrollV;
  drag(scroller, 0, before ? 150 : -150);
  step(1000);
  return scroller.scrollV !== before;
};
const shine = (): void => {
  const [{ fishId }] = ShoujiData.ins.boardOfKind(1);
  server.last.say(Id.GetManyFishTaskRes, { awardList: [{ fishId, items: [], success: true }] });
};

test('the book stands still while new stars shine, and is free once they have, or the tab is changed', async () => {
  shine();
  expect(scrolls()).toBe(false);
  await pass(4);
  expect(scrolls()).toBe(true);
  shine();
  // The second tab is chosen while the light still plays, which has to free the list at once.
  tap(find('toggleGroup').children[0].children[1]);
  expect(scrolls()).toBe(true);
  expect(openFish).not.toHaveBeenCalled();
});
