/*
 * Plays bought energy games against a fake server and checks what the client asks for, which views
 * stay open and how much energy is paid. The set-up opens the centre first, because the purchases
 * that follow are to be played from there. A test then sends a purchase through buy, or bet for
 * the guess, and lets the server answer, refuse or stay silent. An answer counts only if its
 * typeid is that of the running game and a request is waiting for it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { find, givePictures, pass, step, tap, texts } from '../../../test/stage';
import { openClient, Scene } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { PropEnum } from '../../config/enums/items';
import { loadTables, parseTables } from '../../config/tables';
import { CONFIG } from '../../core/CONFIG';
import { Director } from '../../core/screens/Director';
import { showScene } from '../../core/session/GlobalManager';
import { MsgActionDefine as Id } from '../../proto';
import { launchers } from '../launchers';

const PACK = 511;
const GRID = 501;
const FEAST = 521;
let server: FakeServer;
const asked = (): object[] =>
  server.last.sent.filter(({ id }) => id === Id.EnegryGamePlayStart).map(({ message }) => message);
const energy = (): number => CONFIG.getPropNum(PropEnum.ENERGY);
/**
 * PlayView reads param1 as JSON and drops an answer whose typeid isn't its own game's, so these
 * fit the guess alone; the other tests say their answers themselves.
 */
const answer = (items: object[] = [{ itemId: PropEnum.ENERGY, count: 700 }]): void =>
  server.last.say(Id.EnegryGamePlayStart, { typeid: 2, param1: '{"results":[3,4],"resultId":101}', items });

beforeEach(async () => {
  server = openClient();
  await loadTables();
  parseTables();
  Object.assign(CONFIG, launchers);
  await givePictures({ enxxsc_bet1_png: [250, 290] });
  showScene(new Scene());
  // It also comes by itself, in the very moment in which the player opens it.
  for (const game of [1, 0]) launchers.openEnergyGame(game);
  await vi.waitFor(() => find('closeBtn'));
  const info = [1, 2, 3].map((id) => ({ id, st: 1, et: 2, lbBought: [], param: id === 2 ? '[0,0,0]' : 'own' }));
  server.last.say(Id.EnergyGameInfo, { info });
  await pass(1);
});
/** Bought while the centre is open, and told twice. */
const buy = async (shopId: number): Promise<void> => {
  const bought = { state: 1, shopId, rndItems: [{ itemId: 10013, count: 68 }] };
  // The repeated message mustn't start a second play: after it the first test still finds one
  // single request.
  for (let i = 0; i < 2; i++) server.last.say(Id.ChargeLogReq, bought);
  await pass(1);
};
const bet = async (): Promise<void> => {
  await buy(PACK);
  tap(find('s1Btn'));
  step(1000);
};

// The launchers remember the open centre in a module variable that outlives a test. While one is
// held there, openEnergyGame without a purchase opens nothing, and the next set-up would wait for
// its button in vain.
afterEach(() => Director.repleaceView(new Scene()));

test('a guess whose answer was lost is asked for again, and pays once', async () => {
  await bet();
  expect(asked()).toMatchObject([{ typeid: 2, shopId: PACK, param1: '101' }]);
  // Long enough for the waiting to run out, which makes PlayView put its question.
  step(5500);
  expect(texts()).toContain('没有收到游戏结果，是否重试？');
  tap(find('okBtn'));
  expect(asked()).toHaveLength(2);
  // The first answer clears the waiting listener, so the second finds nobody and is dropped. Paid
  // twice, the energy would be 1400.
  answer();
  answer();
  expect(energy()).toBe(700);
  await pass(12);
  expect(server.last.sent.filter(({ id }) => id === Id.EnegryGamePlayEnd)).toHaveLength(1);
  expect([Director.isOpenView('EGXXSCBigMediator'), Director.isOpenView('EGCenterMediator')]).toEqual([false, true]);
  expect(energy()).toBe(700);
});

test.each([
  ['its answer', () => answer()],
  ['the play that a new scene ends', () => showScene(new Scene())],
])('whether to ask again goes with %s', async (_with, come) => {
  await bet();
  step(5500);
  // Both ways end in endWaiting, which destroys the open question: an answer through answered, a
  // new scene through the view's destroy.
  come();
  await pass(1);
  expect(texts()).not.toContain('没有收到游戏结果，是否重试？');
});

test('a refused guess leads back to the centre', async () => {
  await bet();
  // A refusal brings no items, so the view leaves with the purchase alone and energy stays at 0.
  server.last.say(Id.CommonErr, { errId: 11 });
  await pass(1);
  expect([Director.isOpenView('EGXXSCBigMediator'), energy()]).toEqual([false, 0]);
});

test('a full board opens its columns, lets the great signs gather, and sums up what all are worth', async () => {
  await buy(GRID);
  const plain = (from: number, to: number) => {
    const cells = Array.from({ length: to - from + 1 }, (_, i) => from + i);
    return cells.filter((cell) => ![26, 32, 38].includes(cell)).map((cell) => [1, 10, cell]);
  };
  const rounds = [
    // One sign lands in a column that is still locked, one beside the board, and two in one cell: the smaller stays.
    [...plain(1, 15), [1, 10, 40], [5, 10, 41], [1, 99, 1]],
    [...plain(16, 30), [5, 10, 26]],
    [...plain(31, 39), [6, 380, 32], [7, 760, 38]],
  ];
  const param1 = JSON.stringify({ data: { list: rounds.map((list) => ({ list })) } });
  server.last.say(Id.EnegryGamePlayStart, { typeid: 1, param1, items: [{ itemId: PropEnum.ENERGY, count: 9 }] });
  // A set keeps the order in which texts were first seen, so its last entry is the newest total.
  // The loop stops once the view has closed by itself, or after 90 rounds if it doesn't.
  const totals = new Set<string>();
  for (let i = 0; i < 90 && Director.isOpenView('EGFMDZBigMediator'); i++) {
    totals.add(texts(find('mul_all_desc')).join(''));
    await pass(1);
  }
  // Cells 1 to 40 without the three great ones give 37 times 10, and cell 26 makes it 380. With
  // 380 and 760 on top that is 1520. Counting cell 41 would give 1530, and keeping the 99 in cell
  // 1 would give 1609.
  expect([[...totals].at(-1), Director.isOpenView('EGFMDZBigMediator')]).toEqual(['1520倍', false]);
});

test('a draw ends where its list has no round', async () => {
  await buy(GRID);
  const param1 = JSON.stringify({ data: { list: [{ list: [[1, 10, 1]] }, null] } });
  server.last.say(Id.EnegryGamePlayStart, { typeid: 1, param1, items: [{ itemId: PropEnum.ENERGY, count: 9 }] });
  await pass(20);
  expect([Director.isOpenView('EGFMDZBigMediator'), energy()]).toEqual([false, 9]);
});

test('a feast that was broken off goes on with the turn that the server names', async () => {
  await buy(FEAST);
  const param1 = JSON.stringify({ type: 1, maxCoin: 1e12, time: 3 });
  server.last.say(Id.EnegryGamePlayStart, { typeid: 3, param1, items: [] });
  // Nobody stops the wheels: after a minute they do it by themselves.
  await pass(75);
  // The length is compared too: exactly two requests, the second with the 3 that the answer gave
  // as time.
  expect(asked()).toMatchObject([{ param1: '1', param2: '1' }, { param1: '3' }]);
});
