/*
 * Plays the server's part against the session code, from login through the hall into a room and
 * back, over a fake socket and a clock that is moved by hand. A test asks GlobalManager or
 * NetManager for something, answers through server.last, the newest line, and then reads the
 * scene, the player's numbers, the messages sent and the layers over the scene. beforeEach ends on
 * the login screen, so login has to run before walk, which starts from the hall. The managers are
 * shared by the tests: what one test changes in them has to be put back in beforeEach or at its
 * own end.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { texts } from '../../../test/stage';
import { FakeServer } from '../../../test/stage/socket';
import { fill } from '../../config/table';
import { Group, stage } from '../../engine/display';
import { handClock } from '../../engine/handClock';
import { setFetcher } from '../../engine/http';
import { download } from '../../engine/line';
import { setPlatform } from '../../engine/platform';
import { isGroupLoaded, useResourceList } from '../../engine/resources';
import { forgetText } from '../../engine/storage';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { App } from '../App';
import { CONFIG } from '../CONFIG';
import * as bag from '../config/bag';
import * as guns from '../config/guns';
import { registerModels } from '../model';
import { CacheModel } from '../model/CacheModel';
import { AchieveModel } from '../model/tasks';
import { MessageDispatcher } from '../net/MessageDispatcher';
import { NetManager } from '../net/NetManager';
import { Director } from '../screens/Director';
import { MediatorBase } from '../screens/MediatorBase';
import type { ConfirmView } from '../ui/ConfirmView';
import { closeDialogs, tellPlayer } from '../ui/dialogs';
import { BaseSdk, PLATFORM_ID } from './BaseSdk';
import * as GlobalManager from './GlobalManager';
import { QDModel } from './QDModel';

const ROOM = 2;
const FISH = 501;

/** A scene that does for the session what the real ones do. */
class Scene extends MediatorBase {
  constructor(private readonly kind: 'login' | 'hall' | 'room') {
    super(new Group(), kind);
  }
  override init(): void {
    if (this.kind === 'hall') GlobalManager.addListenerIntoRoom();
    if (this.kind !== 'login') GlobalManager.addReconnectListener();
    if (this.kind === 'room') GlobalManager.closeLoadRoomUI();
  }
  override destroy(): void {
    // The login scene adds no listeners in init, so it has none to take away here. The other kinds
    // give theirs back, which lets a test compare the number of listeners after many trips.
    if (this.kind === 'login') return;
    GlobalManager.removeListenerIntoRoom();
    MessageDispatcher.unregister(Id.LoginRes);
    if (this.kind === 'room') MessageDispatcher.unregister(Id.FishingHitRes);
  }
}

let server: FakeServer;
let clock: ReturnType<typeof handClock>;
const scene = (): string => Director.curView?.getName() ?? '';
/**
 * Lets promises and timers both move on. Each await gives one turn to waiting promises, so a chain
 * of up to ten steps gets through, and then 20 ms pass for short timers. A longer chain needs
 * several calls.
 */
const flush = async (): Promise<void> => {
  for (let i = 0; i < 10; i++) await Promise.resolve();
  clock.pass(20);
};
/** What lies over the scene: a layer that stays is a screen that can't be touched. */
const covers = (): number => Director.getTopLayer().children.length;

const player = { userId: 7, nickName: '小丑', coins: 5000, gems: 3, maxGunId: 9, position: 0, gunId: 9 };
/**
 * A login that succeeds, with more spread last so that a test can override a single field. The 12
 * pieces of item 40014 are what the login test reads back from getStone.
 */
const welcome = (more: object = {}): AppMsg.LoginRes =>
  new AppMsg.LoginRes({
    state: 1,
    lsk: 'key.1',
    isReal: 1,
    newbieGuideId: -1,
    systemTime: 1_000_000,
    playerInfo: new AppMsg.PlayerInfo(player),
    itemInfo: [new AppMsg.ItemInfo({ itemId: 40014, totalCount: 12 })],
    ...more,
  });

beforeEach(() => {
  // Stored text outlives a test. An account left there would break the check that a refused login
  // leaves no record.
  for (const key of ['catchKey', 'catchKey7']) forgetText(key);
  clock = handClock();
  server = new FakeServer();
  App.SERVER_IP = 'hall:1';
  fill({ Item_Table: { 40014: { id: 40014, type: 3 } }, Fish_Table: { [FISH]: { id: FISH, resRunUrl: 'fish' } } });
  Object.assign(CONFIG, bag, guns, { checkNewGunPopup: () => {}, CACHE_ROOMID: -1 });
  Director.initFramework(stage);
  MessageDispatcher.removeAll();
  // These two belong to the module, not to a session, so a test that ended in the middle of a
  // reconnection would hand its state to the next one.
  NetManager.reconnNum = 0;
  NetManager.reconning = false;
  registerModels();
  // Writes into the shared scenes object. bringRooms is set to undefined on purpose, because one
  // test puts a promise there that would hold up later entries.
  Object.assign(GlobalManager.scenes, {
    login: () => new Scene('login'),
    hall: () => new Scene('hall'),
    room: () => new Scene('room'),
    bringRooms: undefined,
  });
  QDModel.init(Object.assign(new BaseSdk(), { id: PLATFORM_ID.LOCAL }));
  GlobalManager.openSession();
  GlobalManager.reLogin();
});

/**
 * Works from the login screen and also after a refused login. The line has to be opened before the
 * answer, since LoginReq goes out only once it stands.
 */
const login = (): void => {
  GlobalManager.login2hall();
  server.last.open();
  server.last.say(Id.LoginRes, welcome());
};
/** The way into a room, as a server that says yes walks it. */
const STEPS = [
  () => server.last.say(Id.RoomFishVoIdRes, new AppMsg.RoomFishVoIdRes({ roomid: ROOM, fishes: [FISH] })),
  () => {
    // The two numbers differ: type is the 2 that sendIntoRoom asked for and that getRoomType gives
    // back, while roomId 31 belongs to this one seat. A return after a break has to send both.
    const info = new AppMsg.RoomInfoRes({ flag: 1, ip: 'room:2/r/ticket', roomId: 31, type: ROOM });
    server.last.say(Id.RoomInfoRes, info);
  },
  () => server.last.open(),
  () =>
    server.last.say(Id.IntoRoomRes, new AppMsg.IntoRoomRes({ flag: 1, playerInfo: [new AppMsg.PlayerInfo(player)] })),
  () => server.last.say(Id.PondFishes, new AppMsg.PondFishes()),
];
/**
 * Walks the first steps of STEPS and stops there, so walk(3) ends with the room's line open and no
 * seat given, and walk(0) only asks. Every step is flushed, because the client does part of its
 * work in promises before it can take the next answer.
 */
const walk = async (steps = STEPS.length): Promise<void> => {
  GlobalManager.sendIntoRoom(ROOM);
  for (const step of STEPS.slice(0, steps)) {
    step();
    await flush();
  }
};
/**
 * Comes back over a new hall line with a login that succeeds at once. It does not go through
 * GlobalManager.backToHall, which is the session's own way out of a room.
 */
const backToHall = (): void => {
  NetManager.reconnHall();
  server.last.open();
  server.last.say(Id.LoginRes, welcome());
};

test('a slow line brings a player into his room, a dead one takes him back', async () => {
  // A body that ends at its first read, so each download below finishes at once and counts as a
  // sign that the line is alive.
  const read = async () => ({ done: true });
  vi.stubGlobal('fetch', async () => ({ ok: true, headers: new Headers(), body: { getReader: () => ({ read }) } }));
  // The fishing group holds a file that never arrives. The player therefore keeps waiting on the
  // room's open line, and only progress in other downloads can tell slow from dead.
  useResourceList({ resources: { a_json: { type: 'json', url: 'a' } }, groups: { fishing: ['a_json'] } }, '', {
    fetch: () => new Promise(() => {}),
    picture: () => new Promise(() => {}),
  });
  login();
  await walk(3);
  const room = server.last;
  // Twelve rounds of 10 s make 120 s of waiting, each with a finished download, and the room's
  // line is kept. The 31 s after them bring no download, and then a new line has to appear.
  for (let seconds = 0; seconds < 120; seconds += 10) {
    clock.pass(10_000);
    await download('b');
  }
  expect(server.last).toBe(room);
  clock.pass(31_000);
  expect(server.last).not.toBe(room);
  vi.unstubAllGlobals();
  // Without this the group that never loads would hold up the entries of later tests.
  useResourceList({ resources: {}, groups: {} }, '');
});

test('a login fills the player, remembers the account and keeps the heart beating', () => {
  const done = vi.fn();
  GlobalManager.login2hall(done);
  server.last.open();
  expect(server.last.sent[0].id).toBe(Id.LoginReq);
  server.last.say(Id.LoginRes, welcome());
  expect(done).toHaveBeenCalledExactlyOnceWith(true);
  expect(scene()).toBe('hall');
  const um = GlobalManager.um();
  expect([um.getUserId(), um.getCoins(), um.getStone(), um.getIsLogin()]).toEqual([7, 5000, 12, true]);
  expect(Director.getModelByKey(CacheModel).getCurRecord()).toMatchObject({ userid: 7, lsk: 'key.1' });
  // Two heartbeats fit into this time, one for every 10 s. The extra 50 ms keep the check off the
  // exact edge.
  clock.pass(20_050);
  expect(server.last.sent.filter(({ id }) => id === Id.Heartbeat)).toHaveLength(2);
});

test('a refused login leaves the login screen as it was, and the next one counts', () => {
  const done = vi.fn();
  GlobalManager.login2hall(done);
  server.last.open();
  server.last.say(Id.LoginRes, new AppMsg.LoginRes({ state: 2 }));
  expect(done).toHaveBeenCalledExactlyOnceWith(false);
  expect(Director.getModelByKey(CacheModel).getRecord()).toEqual([]);
  login();
  expect(scene()).toBe('hall');
});

test('a login that nobody answers is asked for again over a new line, and ends with a word', () => {
  const done = vi.fn();
  GlobalManager.login2hall(done);
  // Each round opens a line, finds a single LoginReq on it and lets 8100 ms go by unanswered. The
  // first two silences lead to a new line; the third ends the login with false and one dialog.
  for (let i = 0; i < 3; i++) {
    server.last.open();
    expect(server.last.sent.map(({ id }) => id)).toEqual([Id.LoginReq]);
    clock.pass(8100);
  }
  expect(done).toHaveBeenCalledExactlyOnceWith(false);
  expect(covers()).toBe(1);
});

test('whatever is asked for before the line stands is sent once it does', () => {
  GlobalManager.verifyCode('13800000000');
  GlobalManager.login2hall();
  server.last.open();
  expect(server.last.sent.map(({ id }) => id)).toEqual([Id.GetVerifyCodeReq, Id.LoginReq]);
});

test('fish of a room that nobody waits for any more lead nowhere', async () => {
  login();
  GlobalManager.sendIntoRoom(ROOM);
  // Just over 10 s without an answer ends the first wait. Only then is room 3 asked for, so the
  // late fish of room 2 meet a client that waits for another room.
  clock.pass(10_100);
  // The totals of the way in may have been missed.
  expect(server.last.sent.at(-1)?.id).toBe(Id.SynCoinItem);
  GlobalManager.sendIntoRoom(3);
  STEPS[0]();
  await flush();
  // The request for room 3 is still the last message: the answer for room 2 has not moved the
  // entry on.
  expect(server.last.sent.at(-1)?.id).toBe(Id.RoomFishVoIdReq);
});

test('the way into a room and back, ten times, leaves nothing behind', async () => {
  login();
  await walk();
  expect(scene()).toBe('room');
  expect(server.last.url).toBe('ws://room:2/r/ticket/ws');
  expect(server.last.sent.map(({ id }) => id)).toEqual([Id.IntoRoomReq, Id.PondFishes]);
  expect([GlobalManager.um().getRoomType(), CONFIG.CACHE_ROOMID]).toEqual([ROOM, ROOM]);
  // The numbers to compare with are taken after one whole round trip, so that whatever is set up
  // once, on the first visit, does not look like something left behind.
  backToHall();
  const listeners = (MessageDispatcher as unknown as { responseList: Map<number, unknown> }).responseList;
  const [heard, shown] = [listeners.size, covers()];
  for (let i = 0; i < 10; i++) {
    await walk();
    backToHall();
  }
  expect([scene(), listeners.size, covers()]).toEqual(['hall', heard, shown]);
  const sent = server.last.sent.length;
  // Longer than the 10 s after which an unanswered wait gives up. A wait still running from one of
  // the trips would show as a further message or another scene.
  clock.pass(10_050);
  // One heartbeat, and no wait that nobody ended.
  expect([server.last.sent.length - sent, scene()]).toEqual([1, 'hall']);
});

test.each([
  ['Windows NT', true],
  ['Android', false],
])('on %s the art of a room is in the hall: %s', async (agent, stays) => {
  setPlatform({ runtime: 'web', system: '', agent });
  login();
  await walk();
  expect(isGroupLoaded(CONFIG.room_groupres_name)).toBe(true);
  backToHall();
  expect(isGroupLoaded(CONFIG.room_groupres_name)).toBe(stays);
  setPlatform();
});

test.each([
  [0, 'skin', 200],
  [91001, 'weapon', 200],
  [91001, 'weapon', 404],
])(
  'with the divine weapon %i a player finds his %s in the pond, which opens also after a %i',
  async (weaponId, art, status) => {
    // The player gets skin 80001 in both cases. With weapon 0 its art is asked for, with 91001 the
    // art of the weapon takes its place.
    fill({
      Gun_skin_Table: { 80001: { id: 80001, resUrl: 'skin' } },
      GBShow_Table: [{ id: 91001, resUrl: 'weapon' }],
    });
    const bones = ['skin', 'weapon'].map((url) => [`${url}_ske_dbbin`, { type: 'binary' as const, url }]);
    const asked: string[] = [];
    const fetch = async (url: string): Promise<Response> => {
      asked.push(url);
      return new Response('', { status });
    };
    useResourceList({ resources: Object.fromEntries(bones), groups: {} }, '', {
      fetch,
      picture: () => new Promise(() => {}),
    });
    login();
    GlobalManager.um().setCurSkinId(80001);
    GlobalManager.um().setGBId(weaponId);
    // Stops before the seat is given, because the art is fetched between the opening of the room's
    // line and IntoRoomReq.
    await walk(3);
    // The fetched answers take more turns than one flush gives. The set below drops repeats, so a
    // file asked for again after a 404 still counts once.
    for (let i = 0; i < 5; i++) await flush();
    expect([server.last.sent.map(({ id }) => id), new Set(asked)]).toEqual([[Id.IntoRoomReq], new Set([art])]);
    useResourceList({ resources: {}, groups: {} }, '');
  },
);

/** What may go wrong at each step, and where the player ends. */
test.each([
  ['no fish are named', 0, () => server.last.say(Id.RoomFishVoIdRes, new AppMsg.RoomFishVoIdRes()), 'stays'],
  ['nobody answers', 0, () => clock.pass(10_100), 'stays'],
  ['the room is refused', 1, () => server.last.say(Id.RoomInfoRes, new AppMsg.RoomInfoRes({ flag: 3 })), 'returns'],
  ['no address comes', 1, () => clock.pass(10_100), 'stays'],
  ['the seat is gone', 3, () => server.last.say(Id.IntoRoomRes, new AppMsg.IntoRoomRes({ flag: 2 })), 'returns'],
  ['the room stays silent', 3, () => clock.pass(10_100), 'returns'],
  ['the pond stays silent', 4, () => clock.pass(10_100), 'returns'],
] as const)('an entry ends well when %s', async (_what, steps, fail, end) => {
  // The number in each row says how many steps succeed before the failure. With 'stays' the hall's
  // line is still in use; with 'returns' the client has to open a new one and log in with the
  // remembered key.
  login();
  const shown = covers();
  await walk(steps);
  fail();
  if (end === 'returns') {
    server.last.open();
    expect(server.last.url).toBe('ws://hall:1/ws');
    expect(server.last.sent[0]).toMatchObject({ id: Id.LoginReq, message: { userId: 7, lsk: 'key.1', isFromQuit: 1 } });
    server.last.say(Id.LoginRes, welcome());
  }
  // Covers are counted only after 2 s, so one that goes away by itself within that time does not
  // matter.
  clock.pass(2000);
  expect([scene(), GlobalManager.um().getRoomType(), covers()]).toEqual(['hall', 0, shown]);
  // A second entry shows that the failed one left no wait or flag that blocks the next.
  await walk();
  expect(scene()).toBe('room');
});

test.each([
  [2, '当前活动暂未开启'],
  [3, '进入房间失败~'],
])('who is refused a room with %i reads why in the hall that is built anew', async (flag, reason) => {
  login();
  await walk(1);
  server.last.say(Id.RoomInfoRes, new AppMsg.RoomInfoRes({ flag }));
  server.last.open();
  server.last.say(Id.LoginRes, welcome());
  // The hall is built anew by the login, so the reason has to be kept until then and shown there.
  // It must be the only text on the stage.
  clock.pass(600);
  expect(texts()).toEqual([reason]);
});

/** A server that says yes to whatever still waits, until the client rests. */
const goOn = async (): Promise<void> => {
  // The line is picked once. If an answer makes the client open another, the remaining replies
  // still go to this one, and the new line needs a further call.
  const { last } = server;
  if (!last.readyState) last.open();
  await flush();
  const seat = new AppMsg.IntoRoomRes({ flag: 1, playerInfo: [new AppMsg.PlayerInfo(player)] });
  const replies: [number, number, object][] = [
    [Id.LoginReq, Id.LoginRes, welcome()],
    [Id.IntoRoomReq, Id.IntoRoomRes, seat],
    [Id.PondFishes, Id.PondFishes, new AppMsg.PondFishes()],
  ];
  // Whether a request was sent is looked up anew for each pair. A PondFishes that goes out in
  // reply to IntoRoomRes is thus answered in the same pass, which is why the order of the pairs
  // matters.
  for (const [request, id, reply] of replies) if (last.sent.some((one) => one.id === request)) last.say(id, reply);
  await flush();
};
test.each([
  [0, 'hall'],
  [1, 'hall'],
  [2, 'room'],
  [3, 'room'],
  [4, 'room'],
  [5, 'room'],
] as const)('a connection that breaks after step %i of an entry leads to the %s', async (steps, end) => {
  login();
  const shown = covers();
  await walk(steps);
  // After two steps the room's line is still being built, with readyState 0, so it fails instead
  // of dropping. In the other rows an open line breaks.
  if (server.last.readyState) server.last.drop();
  else server.last.fail();
  clock.pass(2100);
  // In the hall the player is asked first.
  if (end === 'hall') NetManager.reconnHall();
  await goOn();
  // Longer than the 10 s waits of an entry, so that one which nobody ended would still change the
  // scene or leave a cover.
  clock.pass(11_000);
  expect([scene(), covers(), NetManager.settled]).toEqual([end, shown, true]);
  if (end === 'room') {
    // The session's own way out, which only starts the return; goOn then gives the server's
    // answers.
    GlobalManager.backToHall();
    await goOn();
  }
  await walk();
  expect([scene(), covers()]).toEqual(['room', shown]);
});

test('a lost room is entered again in its seat, without a credit in between', async () => {
  login();
  await walk();
  const um = GlobalManager.um();
  server.last.drop();
  // Neither the credit nor the shot may survive the break: the coins are back at 5000, and the new
  // line carries IntoRoomReq alone, since toMatchObject also compares the length of a list. Once
  // the seat is given, the same credit counts and makes 5900.
  um.addCoins(900);
  NetManager.send(new AppMsg.FishingHitReq({ fishId: 1 }), Id.FishingHitReq);
  clock.pass(2100);
  server.last.open();
  await flush();
  expect(server.last.sent).toMatchObject([{ id: Id.IntoRoomReq, message: { reConnect: 1 } }]);
  expect(um.getCoins()).toBe(5000);
  for (const step of STEPS.slice(3)) step();
  expect(scene()).toBe('room');
  um.addCoins(900);
  expect(um.getCoins()).toBe(5900);
});

test('a gun that was unlocked as the line broke is there on the way back', async () => {
  login();
  await walk();
  server.last.drop();
  clock.pass(2100);
  server.last.open();
  await flush();
  // The player left with gun 9, and the seat answer names 10. The return has to take both gun
  // numbers from that answer instead of keeping the old ones.
  const playerInfo = [new AppMsg.PlayerInfo({ ...player, maxGunId: 10, gunId: 10 })];
  server.last.say(Id.IntoRoomRes, new AppMsg.IntoRoomRes({ flag: 1, playerInfo, reConnect: 1 }));
  const um = GlobalManager.um();
  expect([um.getMaxGunID(), um.getCurGunID()]).toEqual([10, 10]);
});

test('a room is asked for its pond once the scripts are there; without them the way leads back', async () => {
  const scripts = { come: (): void => {}, fail: (): void => {} };
  GlobalManager.scenes.bringRooms = () =>
    new Promise((come, fail) => {
      // The promise calls this at once, so scripts holds the two ends of the latest request. The
      // second entry replaces them, and fail then belongs to a promise that is still open.
      Object.assign(scripts, { come, fail });
    });
  login();
  await walk(3);
  expect(server.last.sent).toEqual([]);
  scripts.come();
  await flush();
  expect(server.last.sent.map(({ id }) => id)).toEqual([Id.IntoRoomReq]);
  backToHall();
  await walk(3);
  scripts.fail();
  await flush();
  server.last.open();
  expect(server.last.url).toBe('ws://hall:1/ws');
});

test('a server that sends a player out of a room meets him in the hall', async () => {
  login();
  await walk();
  server.last.say(Id.CommonStatus, new AppMsg.CommonStatus({ code: 1 }));
  server.last.open();
  expect(server.last.url).toBe('ws://hall:1/ws');
  server.last.say(Id.LoginRes, welcome());
  expect([scene(), GlobalManager.um().getRoomType()]).toEqual(['hall', 0]);
});

test('a change of room that breaks on its way leads back to the old seat', async () => {
  login();
  await walk();
  // The change is asked for but never answered. The return must name seat 31 of room type 2, not
  // the 3001 that was only wished for.
  GlobalManager.sendIntoRoom(3001);
  server.last.drop();
  clock.pass(2100);
  server.last.open();
  await flush();
  expect(server.last.sent).toMatchObject([{ id: Id.IntoRoomReq, message: { roomId: 31, type: ROOM, reConnect: 1 } }]);
  for (const step of STEPS.slice(3)) step();
  expect([scene(), GlobalManager.um().getRoomType()]).toEqual(['room', ROOM]);
});

test('a player who comes back by another way is not asked to connect again', () => {
  login();
  const shown = covers();
  server.last.drop();
  expect(covers()).toBe(shown + 1);
  // No time passes between leaving and coming back, so resetGame reconnects by itself and the open
  // question has to go with it.
  GlobalManager.setOutTime(clock.now);
  GlobalManager.resetGame();
  server.last.open();
  server.last.say(Id.LoginRes, welcome());
  expect([scene(), covers()]).toEqual(['hall', shown]);
});

test('however often the line breaks in the hall, who came back each time stays', () => {
  login();
  for (let breaks = 0; breaks < 6; breaks++) {
    server.last.drop();
    NetManager.reconnHall();
    server.last.open();
    server.last.say(Id.LoginRes, welcome());
    expect(scene()).toBe('hall');
  }
});

test('a hall that logs in again after midnight offers the matches of the new day', () => {
  login();
  NetManager.reconnHall();
  server.last.open();
  server.last.say(Id.LoginRes, welcome({ matching: 1 }));
  expect(GlobalManager.um().getMatching()).toBe(1);
});

test('who has proven his age while the line broke is not asked again', () => {
  login();
  GlobalManager.um().setIsReal(0);
  backToHall();
  expect(GlobalManager.um().getIsReal()).toBe(true);
});

test('whoever is shut out reads what the server says now, and the last word when it says nothing', async () => {
  const texts = ['服务器将于23:00关闭。', '服务器将于7:00开放。', undefined];
  // shift runs before the length is read. The first two calls leave 2 and 1 texts and answer with
  // 200; the third takes the undefined, leaves 0 and answers with 502.
  setFetcher(async () => new Response(texts.shift(), { status: texts.length ? 200 : 502 }));
  const read: string[] = [];
  while (texts.length) {
    GlobalManager.versionInfo();
    await vi.waitFor(() => expect(covers()).toBe(1));
    read.push((Director.getTopLayer().children[0] as ConfirmView).showTips.text);
    // The next round waits until one layer is there. A dialog left open would satisfy that at
    // once, and its old text would be read again.
    closeDialogs();
  }
  expect(read).toEqual(['服务器将于23:00关闭。', '服务器将于7:00开放。', '服务器将于7:00开放。']);
});

test('a refused return keeps the account and leads to the login screen', () => {
  login();
  NetManager.reconnHall();
  server.last.open();
  server.last.say(Id.LoginRes, new AppMsg.LoginRes({ state: 5 }));
  expect(scene()).toBe('login');
  expect(Director.getModelByKey(CacheModel).getCurRecord()).toMatchObject({ userid: 7, lsk: 'key.1' });
  login();
  NetManager.reconnHall();
  server.last.open();
  // The second half of the test: silence after the return leads to the login screen just as a
  // refusal does.
  clock.pass(10_100);
  expect(scene()).toBe('login');
});

test('a question of the old session is not asked on the login screen', () => {
  login();
  const shown = covers();
  tellPlayer('?');
  server.last.say(Id.CommonStatus, new AppMsg.CommonStatus({ code: 5 }));
  // The reason stands there alone.
  expect([scene(), covers()]).toEqual(['login', shown + 1]);
});

// The limit is 180 s and belongs to the long side: one second less still opens a new line to the
// hall, while exactly 180,000 ms opens none.
test.each([
  [179_000, 'hall', 1],
  [180_000, 'login', 0],
])('after %i ms in the background the player finds the %s', (away, end, connections) => {
  login();
  const before = server.lines.length;
  GlobalManager.setOutTime(clock.now);
  clock.pass(away);
  GlobalManager.resetGame();
  expect(server.lines.length - before).toBe(connections);
  expect(scene()).toBe(end);
});

test('achievements that wait stay marked when the app comes back', () => {
  login();
  const achievements = Director.getModelByKey(AchieveModel);
  achievements.updateAchieveTop(true);
  GlobalManager.setOutTime(clock.now);
  GlobalManager.resetGame();
  expect(achievements.isRed()).toBe(true);
});

test('who has logged out stays so, also when the app comes back from reading a code', () => {
  login();
  GlobalManager.reLogin();
  // Asking for a code opens a line without a login. Coming back to the app must not take that line
  // for a session and send LoginReq over it.
  GlobalManager.verifyCode('13800000000');
  server.last.open();
  GlobalManager.setOutTime(clock.now);
  clock.pass(20_000);
  GlobalManager.resetGame();
  server.last.open();
  expect([scene(), server.last.sent]).toEqual(['login', []]);
});

test('totals of the hall count there only; a damaged message hurts nobody', async () => {
  login();
  const um = GlobalManager.um();
  const change = new AppMsg.MajorParameterChange({ userId: 7, coins: 42, gems: 8, coupon: 2 });
  server.last.say(Id.MajorParameterChange, change);
  expect([um.getCoins(), um.getMoney(), um.getFishTicket()]).toEqual([42, 8, 2]);
  // Both texts are broken JSON. The handlers must not throw, or say would end the test here.
  server.last.say(Id.CommonStatus, new AppMsg.CommonStatus({ code: 68, msg: '[1,' }));
  server.last.say(Id.CollectInitPush, new AppMsg.CollectInitPush({ cfgJson: 'oops' }));
  await walk();
  // In the room the coins stay at the 5000 of the seat answer although the message says 1, while
  // the gems are taken over as 9.
  server.last.say(Id.MajorParameterChange, new AppMsg.MajorParameterChange({ userId: 7, coins: 1, gems: 9 }));
  expect([um.getCoins(), um.getMoney()]).toEqual([player.coins, 9]);
});
