import { vi } from 'vitest';
import { game } from '../../server/game';
import { stepRooms } from '../../server/room/rooms';
import { startServer } from '../../server/testServer';
import { App } from '../../src/core/App';
import { CONFIG } from '../../src/core/CONFIG';
import * as touches from '../../src/core/config/touches';
import type { Roomer } from '../../src/core/model/Roomer';
import { RoomModel } from '../../src/core/model/RoomModel';
import { Director } from '../../src/core/screens/Director';
import * as GlobalManager from '../../src/core/session/GlobalManager';
import { um } from '../../src/core/session/player';
import { launchers } from '../../src/launchers';
import type { RoomBase } from '../../src/room/base/RoomBase';
import { roomOf } from '../../src/room/rooms';
import { step } from '../stage';
import { talk, useRealLines } from '../stage/realLine';
import { openClient, Scene } from '../stage/session';

/** The whole client, without a renderer, at a table of the whole server; the test lets time pass for both. */
export const table = {
  room: undefined as unknown as RoomBase,
  roomType: 0,
  /** From here on the server measures by the test's time how much a client says in a second. */
  takeClock: (): void => void vi.spyOn(Date, 'now').mockImplementation(() => now),
};

class Hall extends Scene {
  override init(): void {
    GlobalManager.addListenerIntoRoom();
    GlobalManager.addReconnectListener();
  }
}

/** What it returns ends everything. */
export const openTable = async (): Promise<() => Promise<void>> => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(console, 'log').mockImplementation(() => {});
  openClient();
  const server = await startServer();
  App.SERVER_IP = server.host;
  App.PROTOCOL = 'ws://';
  // Windows would lie over the water.
  const closed = Object.fromEntries(Object.keys(launchers).map((name) => [name, () => {}]));
  Object.assign(CONFIG, touches, closed, { ratioW: 1, ratioH: 1 });
  Object.assign(GlobalManager.scenes, {
    hall: () => new Hall('hall'),
    room: (type: number) => {
      const mediator = roomOf(type);
      table.room = mediator.getView();
      table.roomType = type;
      return mediator;
    },
  });
  useRealLines();
  return async () => {
    Director.repleaceView(new Scene());
    await server.stop();
  };
};

// ── Time ─────────────────────────────────────────────────────────────────────

const FRAME = 1000 / 30;
let now = Date.now();
export const live = async (ms: number, frame = FRAME): Promise<void> => {
  for (let left = ms; left > 0; left -= frame) {
    now += frame;
    stepRooms(frame);
    await talk();
    step(frame, frame);
  }
};
const travel = (): Promise<void> => new Promise((done) => setTimeout(done, 20));
/** Until every question has its answer: the server speaks once its disk has written, and that takes real time. */
export const hear = async (): Promise<void> => {
  const player = game.player(um().getUserId())!;
  for (let turn = 0; turn < 5; turn++) {
    await travel();
    await game.isKept(player);
  }
  await travel();
  step(FRAME);
};
export const until = async (done: () => unknown, what: string): Promise<void> => {
  for (let tries = 0; tries < 3000; tries++) {
    if (done()) return;
    await travel();
    await live(FRAME);
  }
  throw new Error(`Nothing came of ${what}`);
};

export const own = (): Roomer | null => Director.getModelByKey(RoomModel).getRoomerById(um().getUserId());
/** A new player, in the hall; answers his id. */
export const arrive = async (): Promise<number> => {
  GlobalManager.login2hall();
  await until(() => um().getIsLogin(), 'the login');
  CONFIG.openGuide = false;
  return um().getUserId();
};
/** Until the player sits in a pond of this kind. */
export const seated = (roomType: number): Promise<void> =>
  until(() => table.roomType === roomType && own(), `the way to room ${roomType}`);
