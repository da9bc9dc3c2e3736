/*
 * Plays losses, silences and late messages against NetManager, with a fake server and a clock
 * moved by hand. The connection state is static, so it is put back before each test and an open
 * hall line is made. The hooks stand in for the session: the player is logged in, room 0 is the
 * hall, and a question to reconnect is answered with yes at once, which opens the next socket
 * within the same call.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { FakeServer } from '../../../test/stage/socket';
import { stage } from '../../engine/display';
import { handClock } from '../../engine/handClock';
import { AppMsg, MsgActionDefine } from '../../proto';
import { App } from '../App';
import { Director } from '../screens/Director';
import { MessageDispatcher } from './MessageDispatcher';
import { NetManager } from './NetManager';

let server: FakeServer;
let clock: ReturnType<typeof handClock>;
let room = 0;
const hooks = {
  isLogin: vi.fn(() => true),
  roomType: () => room,
  giveUp: vi.fn(),
  askToReconnect: vi.fn((again: () => void) => again()),
  backInHall: vi.fn(),
  backInRoom: vi.fn(),
  lost: vi.fn(),
};

beforeEach(() => {
  vi.clearAllMocks();
  clock = handClock();
  server = new FakeServer();
  Director.initFramework(stage);
  MessageDispatcher.removeAll();
  App.SERVER_IP = 'hall:1';
  NetManager.hooks = hooks;
  NetManager.reconnNum = 0;
  // A loss leaves this false, and checkLine would then ignore any silence.
  NetManager.settled = true;
  // A room reconnection still pending from the test before would otherwise open a socket in this
  // one.
  NetManager.clearTimerFlag();
  room = 0;
  NetManager.initNet('hall:1', 0);
  server.last.open();
});

test('a message reaches the first who asked for it, broken ones nobody', () => {
  const [first, second] = [vi.fn(), vi.fn()];
  MessageDispatcher.register(MsgActionDefine.LevelUp, first);
  MessageDispatcher.register(MsgActionDefine.LevelUp, second);
  // onReceive drops what it can't decode and goes on, so the next message must still arrive.
  server.last.sayBytes(Uint8Array.from([0x12, 0xff]));
  server.last.say(MsgActionDefine.LevelUp, new AppMsg.LevelUp({ newLevel: 3 }));
  expect(first).toHaveBeenCalledWith(expect.objectContaining({ newLevel: 3 }));
  expect(second).not.toHaveBeenCalled();
});

test('the fourth loss in the hall that nothing mends leads to the login screen', () => {
  // Opening alone doesn't reset reconnNum in the hall: it goes 1, 2, 3, and the fourth loss
  // exceeds MOST_CLOSES.
  for (let i = 0; i < 3; i++) {
    server.last.drop();
    server.last.open();
  }
  expect(hooks.backInHall).toHaveBeenCalledTimes(3);
  server.last.drop();
  expect(hooks.giveUp).toHaveBeenCalledOnce();
  expect(NetManager.reconnNum).toBe(0);
});

test('a room is entered again after a pause, as often as it takes', () => {
  room = 2;
  NetManager.resetNet('room:2/r/ticket', 0);
  server.last.open();
  for (let i = 0; i < 6; i++) {
    server.last.drop();
    // ROOM_PAUSE is 2000 ms: after 1900 the old socket is still the last one, after 2100 a new one
    // waits to be opened.
    clock.pass(1900);
    expect(server.last.readyState).toBe(3);
    clock.pass(200);
    server.last.open();
  }
  expect(server.last.url).toMatch(/room:2\/r\/ticket\/ws$/);
  expect(hooks.backInRoom).toHaveBeenCalledTimes(6);
  expect(hooks.giveUp).not.toHaveBeenCalled();
});

test('a pond is looked for during a minute; then its player is asked, three times', () => {
  // An older search has nothing to do with it.
  server.last.drop();
  server.last.open();
  // Any message sets lostAt back to 0. Without it the search below would count from the hall's
  // loss, 70 seconds ago, and the player would be asked at once.
  server.last.say(MsgActionDefine.LevelUp, {});
  clock.pass(70_000);
  hooks.askToReconnect.mockClear();
  NetManager.reconnNum = 0;
  room = 2;
  NetManager.resetNet('room:2/r/ticket', 0);
  server.last.fail();
  // The first failure starts the minute. The 28th round fails at 28 × 2100 = 58,800 ms, still
  // under SEARCH, so nobody is asked and nothing is counted.
  for (let tries = 0; tries < 28; tries++) {
    clock.pass(2100);
    server.last.fail();
  }
  expect([hooks.askToReconnect.mock.calls.length, hooks.giveUp.mock.calls.length]).toEqual([0, 0]);
  clock.pass(2100);
  // Now 60,900 ms have passed: three failures each ask and reconnect at once, and the fourth gives
  // up.
  for (let tries = 0; tries < 4; tries++) server.last.fail();
  expect([hooks.askToReconnect.mock.calls.length, hooks.giveUp.mock.calls.length]).toEqual([3, 1]);
  // Each time he was led to his seat.
  expect(server.last.url).toMatch(/room:2\/r\/ticket\/ws$/);
});

test('on the login screen a connection that never opens ends the search at once', () => {
  // One false is enough: checkLine asks isLogin only over a connected line, so onError is the one
  // that gets it.
  hooks.isLogin.mockReturnValueOnce(false);
  NetManager.initNet('hall:1', 0);
  clock.pass(8100);
  expect(hooks.giveUp).toHaveBeenCalledOnce();
});

test('what is left behind stays silent', () => {
  const old = server.last;
  const heard = vi.fn();
  MessageDispatcher.register(MsgActionDefine.LevelUp, heard);
  NetManager.resetNet('room:2', 0);
  // resetNet has detached the old socket, so neither its message nor its end may reach the new
  // connection.
  old.say(MsgActionDefine.LevelUp, {});
  old.drop();
  expect(heard).not.toHaveBeenCalled();
  expect(hooks.lost).not.toHaveBeenCalled();
});

// In a room the silence counts from the last message, in the hall from the first unanswered
// request; with none, it never grows.
test.each([
  ['a silent pond', 2, () => {}, ['probe'], 15],
  [
    'a hall that answers nothing',
    0,
    () => NetManager.send(new AppMsg.MailReq(), MsgActionDefine.MailReq),
    ['probe'],
    15,
  ],
  ['a hall that nobody asks', 0, () => {}, [], 0],
] as const)('%s counts as a lost connection', (_what, type, act, probes, seconds) => {
  room = type;
  clock.pass(16);
  act();
  // The line is checked once a second. The pond is probed at about 8 s and given up at 15 s, the
  // first check at least 6.5 s later; the hall, asked slightly after the start, comes a second
  // later in both.
  clock.pass(14_000);
  expect(hooks.lost).not.toHaveBeenCalled();
  expect(server.last.sent.filter(({ id }) => id === MsgActionDefine.SynCoinItem)).toHaveLength(probes.length);
  clock.pass(2500);
  expect(hooks.lost).toHaveBeenCalledTimes(seconds ? 1 : 0);
});

test('a device that wakes asks before it gives its line up', () => {
  room = 2;
  const probes = (): number => server.last.sent.filter(({ id }) => id === MsgActionDefine.SynCoinItem).length;
  // The minute has to pass in one leap: in small steps the unanswered probe would already have
  // ended the line.
  clock.pass(60_000, 60_000);
  expect([probes(), hooks.lost.mock.calls.length]).toEqual([1, 0]);
  server.last.say(MsgActionDefine.MajorParameterChange, new AppMsg.MajorParameterChange());
  clock.pass(7000);
  expect(hooks.lost).not.toHaveBeenCalled();
  // 16 seconds after the answer: probed again at 8, lost at 15.
  clock.pass(9000);
  expect([probes(), hooks.lost.mock.calls.length]).toEqual([2, 1]);
});
