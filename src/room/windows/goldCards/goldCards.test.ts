/*
 * Plays the gold card window against a fake server and checks when cards, winnings and news are
 * counted and shown. Each test starts with a fresh client and seven gold cards; open brings up the
 * window, and step moves the time on. The last test works on a Jackpot alone, without the window.
 */
import { beforeEach, expect, test } from 'vitest';
import { find, step, tap, tapAt, texts } from '../../../../test/stage';
import { openClient, Scene } from '../../../../test/stage/session';
import type { FakeServer } from '../../../../test/stage/socket';
import { PropEnum } from '../../../config/enums/items';
import { CONFIG } from '../../../core/CONFIG';
import { Director } from '../../../core/screens/Director';
import { showScene } from '../../../core/session/GlobalManager';
import { um } from '../../../core/session/player';
import { syncItem } from '../../../core/session/rewards';
import { Label } from '../../../engine/text';
import { MsgActionDefine as Id } from '../../../proto';
import { JPSLCtr, JPSLView } from './JPSLView';
import { Jackpot } from './jackpot';
import { GOLD_CARD, LUCKY_COIN } from './parts';

let server: FakeServer;
beforeEach(() => {
  server = openClient([], {
    Pog_Table: [],
    Jpslrank_Table: [],
    Item_Table: Object.fromEntries([GOLD_CARD, LUCKY_COIN, PropEnum.GOLD].map((id) => [id, { id, type: 1, name: 1 }])),
  });
  showScene(new Scene());
  syncItem(um().getUserId(), [{ itemId: GOLD_CARD, count: 7 }]);
});
const asked = (id: number): number => server.last.sent.filter((one) => one.id === id).length;
const held = (): number => CONFIG.getPropNum(GOLD_CARD);

/**
 * The empty log answers the first request, and 600 ms let the tabs and panels slide into place.
 */
const open = (): void => {
  Director.pushView(new JPSLCtr(new JPSLView(0)));
  server.last.say(Id.PogPlayLogRes, { list: [] });
  step(600);
};

test('a deal that is refused costs nothing', () => {
  open();
  tap(find('startBtn'));
  // The three cards are taken at the tap, before any answer: 7 - 3 = 4.
  expect([asked(Id.JPSLLotteryReq), held()]).toEqual([1, 4]);
  server.last.say(Id.JPSLLotteryRes, { state: 0 });
  // A state of 0 gives them back.
  expect(held()).toBe(7);
});
test('what a hand has won is kept when the window goes before the last card has turned', () => {
  open();
  const coins = um().getCoins();
  tap(find('startBtn'));
  const items = [
    { itemId: PropEnum.GOLD, count: 500 },
    { itemId: LUCKY_COIN, count: 2 },
  ];
  server.last.say(Id.JPSLLotteryRes, { state: 1, cost: 3, card: [209, 210, 211], items, typeid: 2 });
  step(100);
  // The window goes 100 ms after the answer, while the cards are still being turned. The long step
  // after it would bring out anything lost or paid twice.
  Director.popView(false);
  step(60_000);
  expect([um().getCoins() - coins, CONFIG.getPropNum(LUCKY_COIN), held()]).toEqual([500, 2, 4]);
});
test('nothing tells what a hand has won before its last card has turned', () => {
  const pool = new Jackpot(new Label());
  pool.setData(900, [[10, 500]]);
  open();
  // A function, so that the same two things can be read before, during and after the play.
  const told = () => [texts(find('poolGroup')), find('recodeGroup').children.length];
  const before = told();
  tap(find('startBtn'));
  const items = [{ itemId: LUCKY_COIN, count: 2 }];
  server.last.say(Id.JPSLLotteryRes, { state: 1, cost: 3, card: [209, 210, 211], items, typeid: 5 });
  // The answer, the log entry under the player's own name and the new pool all arrive early; none
  // of them may show yet.
  server.last.say(Id.PogPlayLogRes, { isFuture: 1, list: [{ name: um().getUserName(), coins: 500, typeid: 5 }] });
  pool.setData(400, [[10, 500]]);
  // Enough for ten looks at the queue and for the 500 ms in which the pool grows.
  step(1000);
  expect(told()).toEqual(before);
  step(20_000);
  // Once the cards have had their time, a tap moves the show on; then the new pool and the single
  // line of news must both be there.
  tapAt(640, 600);
  step(1000);
  expect(told()).toEqual([['41，000'], 1]);
  pool.destroy();
});
test('a pool that grows in no time is asked for once a second at most', () => {
  const pool = new Jackpot(new Label());
  pool.ask();
  for (let second = 0; second < 5; second++) {
    // Growth of 0 ms is used up at once, so just the pause in Jackpot holds the next request back.
    pool.setData(1000, [[10, 0]]);
    step(1000);
  }
  // One request made by hand and at most one for each of the five seconds make 6. The lower bound
  // proves that the asking goes on.
  expect(asked(Id.PogPlayPoolReq)).toBeLessThanOrEqual(6);
  expect(asked(Id.PogPlayPoolReq)).toBeGreaterThan(3);
  pool.destroy();
});
