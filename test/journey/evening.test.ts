import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { carryOut } from '../../server/orders';
import { kindsOf } from '../../server/room/kinds';
import { seatOf, stepRooms } from '../../server/room/rooms';
import { sure } from '../../server/room/shots';
import { startServer } from '../../server/testServer';
import { PropEnum } from '../../src/config/enums/items';
import { T_RoomType_Table } from '../../src/config/rooms';
import { App } from '../../src/core/App';
import { CONFIG } from '../../src/core/CONFIG';
import * as touches from '../../src/core/config/touches';
import type { Roomer } from '../../src/core/model/Roomer';
import { RoomModel } from '../../src/core/model/RoomModel';
import { NotifyEnum } from '../../src/core/NotifyEnum';
import { _Notification_ } from '../../src/core/notify';
import { Director } from '../../src/core/screens/Director';
import * as GlobalManager from '../../src/core/session/GlobalManager';
import { um } from '../../src/core/session/player';
import type { PointData } from '../../src/engine/display';
import { type NativeSocket, setSocketMaker } from '../../src/engine/socket';
import { launchers } from '../../src/launchers';
import { fishIsScreen } from '../../src/room/actors/targets';
import { RoomMediator } from '../../src/room/classic/RoomMediator';
import { RoomView } from '../../src/room/classic/RoomView';
import { move, press, release, step } from '../stage';
import { openClient, Scene } from '../stage/session';

/**
 * The whole client, without a renderer, at a table of the whole server, and the test lets time pass for both: an hour takes
 * half a minute. `ROUNDS=60 ROOM=4 npx vitest run test/journey/evening.test.ts` plays that long in the fourth pond.
 */
const { ROUNDS = '4', ROOM = '1' } = process.env;

let server: Awaited<ReturnType<typeof startServer>>;
let room: RoomView;

class Hall extends Scene {
  override init(): void {
    GlobalManager.addListenerIntoRoom();
    GlobalManager.addReconnectListener();
  }
}

beforeAll(async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(console, 'log').mockImplementation(() => {});
  openClient();
  server = await startServer();
  App.SERVER_IP = server.host;
  App.PROTOCOL = 'ws://';
  // Windows would lie over the water.
  const closed = Object.fromEntries(Object.keys(launchers).map((name) => [name, () => {}]));
  Object.assign(CONFIG, touches, closed, { ratioW: 1, ratioH: 1 });
  Object.assign(GlobalManager.scenes, {
    hall: () => new Hall('hall'),
    room: () => {
      room = new RoomView();
      return new RoomMediator(room);
    },
  });
  setSocketMaker((url) => new WebSocket(url) as unknown as NativeSocket);
}, 120_000);
afterAll(async () => {
  Director.repleaceView(new Scene());
  await server.stop();
});

// ── Time ─────────────────────────────────────────────────────────────────────

const FRAME = 1000 / 30;
let now = Date.now();
const live = async (ms: number): Promise<void> => {
  for (let left = ms; left > 0; left -= FRAME) {
    now += FRAME;
    stepRooms(FRAME);
    for (let turn = 0; turn < 4; turn++) await new Promise((done) => setImmediate(done));
    step(FRAME, FRAME);
  }
};
/** The server speaks once its disk has written, and that takes real time. */
const hear = async (ms = 300): Promise<void> => {
  await new Promise((done) => setTimeout(done, ms));
  step(FRAME);
};
const until = async (done: () => unknown, what: string): Promise<void> => {
  for (let tries = 0; tries < 1000; tries++) {
    if (done()) return;
    await hear(FRAME);
    await live(FRAME);
  }
  throw new Error(`Nothing came of ${what}`);
};

// ── What a hand can do ───────────────────────────────────────────────────────

const roll = (sides: number): number => Math.floor(Math.random() * sides);
const oneIn = (chances: number): boolean => roll(chances) === 0;
const somewhere = (): PointData => ({ x: 300 + roll(680), y: 150 + roll(300) });
const CARDS = [PropEnum.LOCK, PropEnum.RAGE, PropEnum.CLONE, PropEnum.FROZEN];
const SHOWS = [0, 1, 2, 6, 12, 14];
const VIP = 12;
/** For the deeper ponds. */
const PURSE = 1e13;
/** Until the last mode and the longest show have ended. */
const REST = 50_000;

const own = (): Roomer | null => Director.getModelByKey(RoomModel).getRoomerById(um().getUserId());
/** Fish in sight that the server doesn't know. */
const strangers = (): number[] =>
  room
    .getFishList()
    .map((action) => action.getActor())
    .filter((fish) => fishIsScreen(fish) && !seatOf(um().getUserId())?.room.pond.fish.has(fish.getUniqId()))
    .map((fish) => fish.getUniqId());

test("purse and pond are the server's after every round, whatever happens in it", async () => {
  GlobalManager.login2hall();
  await until(() => um().getIsLogin(), 'the login');
  const id = um().getUserId();
  const [gun] = T_RoomType_Table.getVoByKey(ROOM)!.gunInterval;
  carryOut(`等级 ${id} ${gun} ${VIP}`);
  for (const card of CARDS) carryOut(`给 ${id} ${card} 500`);
  carryOut(`给 ${id} ${PropEnum.GOLD} ${PURSE}`);
  await hear();
  um().setVipLevel(VIP);
  um().setMaxGunID(gun);
  CONFIG.openGuide = false;
  GlobalManager.gotoRoom(Number(ROOM), false, true);
  await until(own, 'the way into the room');
  // The server measures how much a client says in a second.
  vi.spyOn(Date, 'now').mockImplementation(() => now);
  const kinds = kindsOf(Number(ROOM));
  const before = own()?.getCoins();
  for (let round = 0; round < Number(ROUNDS); round++) {
    press(somewhere());
    for (let turn = 0; turn < 20; turn++) {
      move(somewhere());
      if (oneIn(3)) sure.set(id, { effect: SHOWS[roll(SHOWS.length)] });
      if (oneIn(3)) seatOf(id)?.room.arrivals.send(kinds[roll(kinds.length)]);
      if (oneIn(5)) _Notification_.send(NotifyEnum.USE_PROP_ITEM, CARDS[roll(CARDS.length)]);
      if (oneIn(50)) carryOut(`断线 ${id}`);
      await live(500);
    }
    release(somewhere());
    sure.delete(id);
    await live(REST);
    await hear();
    const gone = strangers();
    // A moment later, all that had reached the end of their way have left here as well.
    await live(2000);
    await hear();
    expect([round, own()?.getCoins()]).toEqual([round, seatOf(id)?.coins]);
    expect(strangers().filter((uid) => gone.includes(uid))).toEqual([]);
  }
  expect(own()?.getCoins()).not.toBe(before);
}, 600_000);
