import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { find, pass, step, tap, tapAt, texts } from '../../../test/stage';
import { openClient, Scene } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { PropEnum } from '../../config/enums/items';
import { loadTables, parseTables } from '../../config/tables';
import { CONFIG } from '../../core/CONFIG';
import { Director } from '../../core/screens/Director';
import { showScene } from '../../core/session/GlobalManager';
import { um } from '../../core/session/player';
import { MsgActionDefine as Id } from '../../proto';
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
  expect(before).toBeGreaterThan(10);

  // A hidden page takes long steps.
  leave();
  step(90_000, 1000);
  expect(left()).toBe(before);
  tap(find(CONFIG.CANNEL_STR));
  step(3000);
  expect(before - left()).toBe(3);

  Object.assign(Director.curView?.getView() ?? {}, { score: 5000 });
  leave();
  expect(texts()).toContain('是否确认领取当前奖励并退出?');
  step(90_000, 1000);
  tap(find('okBtn'));
  expect(server.last.sent.at(-1)).toMatchObject({ id: Id.SGameReq, message: { type: end, cost: 5000 } });
  expect(um().getCoins()).toBe(5000);
});

const grant = (type: number): void => server.last.say(Id.SGameRes, { state: 1, type, dds: [] });
const isPlaying = (): boolean => !find('startBtn').visible;
const take = (): unknown => {
  Object.assign(Director.curView?.getView() ?? {}, { score: 5000 });
  tapAt(46, 44);
  tap(find('okBtn'));
  return server.last.sent.at(-1);
};
const ended = (type: number) => expect.objectContaining({ id: Id.SGameReq, message: { type, cost: 5000 } });
/** Asks for the game of shots and closes it before the answer. */
const leaveShots = async (): Promise<void> => {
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
  grant(1);
  expect([isPlaying(), take()]).toEqual([true, ended(4)]);
});

test("a late grant of the other game doesn't begin the one that is asked for", async () => {
  await leaveShots();
  launchers.openFindTreasure();
  await vi.waitFor(() => find('startBtn'));
  tap(find('startBtn'));
  grant(1);
  expect(isPlaying()).toBe(false);
  grant(3);
  expect([isPlaying(), take()]).toEqual([true, ended(4)]);
});

test('what is granted after its game has closed is played in the next one, and paid as what it is', async () => {
  await leaveShots();
  grant(1);
  launchers.openFindTreasure();
  await vi.waitFor(() => expect(isPlaying()).toBe(true));
  await pass(6);
  expect(take()).toEqual(ended(2));
});

test('a game that was refused after it had closed holds up no other', async () => {
  await leaveShots();
  server.last.say(Id.SGameRes, { state: 0 });
  launchers.openFindTreasure();
  await vi.waitFor(() => find('startBtn'));
  tap(find('startBtn'));
  server.last.say(Id.SGameRes, { state: 1, dds: [] });
  expect([isPlaying(), take()]).toEqual([true, ended(4)]);
});

test('what is granted after all games were left is paid as what it is, whichever is open by then', async () => {
  await leaveShots();
  Director.popView();
  launchers.openFindTreasure();
  await vi.waitFor(() => find('startBtn'));
  grant(1);
  await pass(6);
  expect(take()).toEqual(ended(2));
});

test('what was won as the line was broken is paid once it is back', async () => {
  um().setIsLogin(true);
  launchers.openFindTreasure();
  await vi.waitFor(() => find('startBtn'));
  tap(find('startBtn'));
  grant(3);
  await pass(6);
  Object.assign(Director.curView?.getView() ?? {}, { score: 5000 });
  server.last.drop();
  await pass(60);
  expect(isPlaying()).toBe(false);
  tap(find('okOneBtn'));
  server.last.open();
  showScene(new Scene());
  expect(server.last.sent).toEqual([ended(4)]);
});
