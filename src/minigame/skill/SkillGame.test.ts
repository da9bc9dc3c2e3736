/*
 * Checks how the two skill games are granted, paused, ended and claimed, with a fake server on the
 * other side. A game asks when its start button is tapped, the grant begins it, and leaving it
 * sends a claim whose type tells which game is paid: 2 for the shots, 4 for the treasure. The
 * later tests break the line and log in again to see which claims are repeated. Since claims reads
 * the last line alone, its result starts empty after each reconnect.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { find, pass, step, tap, tapAt, texts } from '../../../test/stage';
import { openClient, Scene } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { PropEnum } from '../../config/enums/items';
import { loadTables, parseTables } from '../../config/tables';
import { CenterEvent } from '../../core/CenterEvent';
import { CONFIG } from '../../core/CONFIG';
import { EventCenter } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { showScene } from '../../core/session/GlobalManager';
import { um } from '../../core/session/player';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { launchers } from '../launchers';

let server: FakeServer;
beforeEach(async () => {
  server = openClient();
  await loadTables();
  parseTables();
  Object.assign(CONFIG, launchers);
  showScene(new Scene());
  um().updateItem(PropEnum.GAME_CARD, 9);
});
afterEach(() => Director.repleaceView(new Scene()));

/** What was asked for at the end of games, over this line. */
const claims = (): AppMsg.SGameReq[] => {
  const asked = server.last.sent.filter(({ id }) => id === Id.SGameReq) as { message: AppMsg.SGameReq }[];
  // Requests with an odd type are no claims and are left out.
  return asked.flatMap(({ message }) => (message.type % 2 ? [] : message));
};

test.each([
  ['openShootingGold', 'MiNi_Timer', 2],
  ['openFindTreasure', 'timerLab', 4],
] as const)('%s rests while it asks, and pays what it named', async (open, clock, end) => {
  launchers[open]();
  await vi.waitFor(() => find('startBtn'));
  tap(find('startBtn'));
  server.last.say(Id.SGameRes, { state: 1, dds: [500, 700] });
  await pass(6);
  const left = (): number => Number.parseInt(texts(find(clock)).join(), 10);
  const leave = (): void => tapAt(46, 44);
  const before = left();
  // Shows that the clock really runs: an empty one would give NaN, which fails here as well.
  expect(before).toBeGreaterThan(10);

  // A hidden page takes long steps.
  leave();
  // 90 seconds are more than a round lasts, so a clock that went on behind the question would have
  // run out.
  step(90_000, 1000);
  expect(left()).toBe(before);
  tap(find(CONFIG.CANNEL_STR));
  step(3000);
  expect(before - left()).toBe(3);

  // Sets the score by hand, so that the amount claimed doesn't depend on luck.
  Object.assign(Director.curView?.getView() ?? {}, { score: 5000 });
  leave();
  expect(texts()).toContain('是否确认领取当前奖励并退出?');
  step(90_000, 1000);
  tap(find('okBtn'));
  expect(claims()).toMatchObject([{ type: end, cost: 5000 }]);
  expect(um().getCoins()).toBe(5000);
});

const grant = (type: number): void => server.last.say(Id.SGameRes, { state: 1, type, dds: [] });
/**
 * The start button is hidden as long as a game runs.
 */
const isPlaying = (): boolean => !find('startBtn').visible;
/** Ends the game, and tells as what it is claimed. */
const take = (): number | undefined => {
  Object.assign(Director.curView?.getView() ?? {}, { score: 5000 });
  tapAt(46, 44);
  tap(find('okBtn'));
  return claims().at(-1)?.type;
};
/** Asks for the game of shots and closes it before the answer. */
const leaveShots = async (): Promise<void> => {
  // The small games are opened beneath, so closing the shots leads back there and not out of the
  // feature.
  launchers.openSmallGame();
  await vi.waitFor(() => find('howLab'));
  launchers.openShootingGold();
  await vi.waitFor(() => find('startBtn'));
  tap(find('startBtn'));
  Director.popView();
};

test('a game begins whatever number its grant names', async () => {
  launchers.openFindTreasure();
  await vi.waitFor(() => find('startBtn'));
  tap(find('startBtn'));
  // Only one request is open, so the grant belongs to it although its number is that of the shots;
  // the claim still goes out as 4.
  grant(1);
  expect([isPlaying(), take()]).toEqual([true, 4]);
});

test("a late grant of the other game doesn't begin the one that is asked for", async () => {
  await leaveShots();
  launchers.openFindTreasure();
  await vi.waitFor(() => find('startBtn'));
  tap(find('startBtn'));
  // Two requests are open here, and the number decides: 1 answers the closed shots, 3 the
  // treasure.
  grant(1);
  expect(isPlaying()).toBe(false);
  grant(3);
  expect([isPlaying(), take()]).toEqual([true, 4]);
});

test('what is granted after its game has closed is played in the next one, and paid as what it is', async () => {
  await leaveShots();
  grant(1);
  launchers.openFindTreasure();
  // Nobody taps the start button: the grant kept from the shots begins the game by itself, and is
  // claimed as 2.
  await vi.waitFor(() => expect(isPlaying()).toBe(true));
  await pass(6);
  expect(take()).toEqual(2);
});

test('a game that was refused after it had closed holds up no other', async () => {
  await leaveShots();
  server.last.say(Id.SGameRes, { state: 0 });
  launchers.openFindTreasure();
  await vi.waitFor(() => find('startBtn'));
  tap(find('startBtn'));
  // The refusal has used up the request of the shots, so this grant without a number goes to the
  // treasure.
  server.last.say(Id.SGameRes, { state: 1, dds: [] });
  expect([isPlaying(), take()]).toEqual([true, 4]);
});

test('what is granted after all games were left is paid as what it is, whichever is open by then', async () => {
  await leaveShots();
  // Closes the small games as well. Unlike above, the grant comes only when the other game is
  // already open, and begins there without a tap.
  Director.popView();
  launchers.openFindTreasure();
  await vi.waitFor(() => find('startBtn'));
  grant(1);
  await pass(6);
  expect(take()).toEqual(2);
});

const [PURSE, WON] = [100, 5000];
const ME = { userId: 7, nickName: 'me' };
/** The line is found broken; over the next one he logs in, or somebody else, and the hall shows so much. */
const comeBack = async (coins: number, who = ME): Promise<void> => {
  // If the line has already been dropped, the notice is on screen and a second drop isn't needed.
  if (!texts().includes('点击重新连接')) server.last.drop();
  tap(find('okOneBtn'));
  server.last.open();
  server.last.say(Id.LoginRes, { state: 1, playerInfo: { ...who, coins } });
  // Makes the hall show the sum held now, as the login has just set it.
  EventCenter.sendMsg(CenterEvent.UPDATE_ALLHB, CONFIG.getAllHB());
  await pass(1);
};
const play = async (): Promise<void> => {
  um().setIsLogin(true);
  um().setUserId(ME.userId);
  um().setAccount(ME.nickName);
  // The first login gives the purse of 100 that later sums build on.
  await comeBack(PURSE);
  um().updateItem(PropEnum.GAME_CARD, 9);
  launchers.openFindTreasure();
  await vi.waitFor(() => find('startBtn'));
  tap(find('startBtn'));
  grant(3);
  await pass(6);
};
/**
 * What claims should give for this many claims of the treasure game.
 */
const claimed = (times: number): object[] => Array.from({ length: times }, () => ({ type: 4, cost: WON }));

test('what a dead line has swallowed is claimed over each that follows, until totals come', async () => {
  await play();
  // The client adds the win at once, 100 + 5000, before any word from the server.
  expect([take(), um().getCoins()]).toEqual([4, PURSE + WON]);
  for (let i = 0; i < 2; i++) {
    await comeBack(PURSE);
    // It may have been paid already: the totals tell.
    expect([claims(), um().getCoins()]).toMatchObject([claimed(1), PURSE]);
  }
  // Another player gets nothing of it, yet the claim isn't lost: it is still kept for its owner.
  await comeBack(PURSE, { userId: 8, nickName: 'other' });
  expect(claims()).toEqual([]);
  await comeBack(PURSE);
  // Totals from the server that include the win settle the claim, so the line after them carries
  // none.
  server.last.say(Id.MajorParameterChange, { ...ME, coins: PURSE + WON });
  await comeBack(PURSE + WON);
  expect([claims(), um().getCoins()]).toEqual([[], PURSE + WON]);
});

test('what is won while the line is known to be broken is claimed once it is back', async () => {
  await play();
  Object.assign(Director.curView?.getView() ?? {}, { score: WON });
  server.last.drop();
  // Long enough for the round to run out while the line is down: the game is over, but its win
  // isn't in the purse yet.
  await pass(60);
  expect([isPlaying(), um().getCoins()]).toEqual([false, PURSE]);
  await comeBack(PURSE);
  expect(claims()).toMatchObject(claimed(1));
});
