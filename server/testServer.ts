/*
 * Runs the real game inside the test's own process and gives tests the steps of a client. A test
 * file calls `testServer` at its top, then `newGuest` for a login and `enter` for a room, which
 * goes on to `load`. `atDesk` goes without the network and only records what handlers send.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect } from 'vitest';
import type { AppMsg } from '../src/proto';
import { Client } from './client';
import type { Session } from './connection';
import { game } from './game';
import type { PlayerData } from './player';
import { answerRequest } from './requests';
import { openSockets } from './sockets';

/** The whole game on a free port, with an empty store; its rooms stand still until they are stepped. */
export const startServer = async (): Promise<{ host: string; stop(): Promise<void> }> => {
  process.env.TRYOUTS = '1';
  const folder = mkdtempSync(join(tmpdir(), 'game-'));
  await game.open(folder);
  const server = createServer((request, response) => void answerRequest(request, response));
  openSockets(server);
  // Port 0 lets the system choose, so the number can be read only once the server listens.
  await new Promise<void>((done) => server.listen(0, done));
  return {
    host: `localhost:${(server.address() as AddressInfo).port}`,
    async stop() {
      server.closeAllConnections();
      server.close();
      await game.close();
      rmSync(folder, { recursive: true });
    },
  };
};

/** One server for all tests of a file. */
export const testServer = (): { host: string } => {
  // Callers hold this object before anything runs: host is '' until beforeAll fills it in, so it
  // has to be read within a hook or a test.
  const server = { host: '', stop: async () => {} };
  beforeAll(async () => {
    Object.assign(server, await startServer());
  });
  // stop is looked up when the hook runs; handed over directly, it would still be the empty one
  // from above.
  afterAll(() => server.stop());
  return server;
};

/** Somebody new, just logged in. */
export const newGuest = async (host: string): Promise<{ client: Client; player: PlayerData; lsk: string }> => {
  const client = await Client.connect(host);
  const { playerInfo, lsk } = await client.ask('LoginReq', {}, 'LoginRes');
  return { client, player: game.player(playerInfo?.userId ?? 0)!, lsk };
};

/** Speaks to a feature's own handlers, for draws by the thousand. */
export const atDesk = (player: PlayerData): { session: Session; heard<T>(name: string): T } => {
  // The last message of each name replaces those before it, and a name never sent gives undefined.
  // The session has nothing but player and send.
  const heard = new Map<string, unknown>();
  const session = { player, send: (name: string, message: unknown) => heard.set(name, message) };
  return { session: session as unknown as Session, heard: (name) => heard.get(name) as never };
};

/** Everything that a client does until its room stands. */
export const load = async (address: string, reConnect = 0): Promise<{ room: Client; pond: AppMsg.PondFishes }> => {
  const room = await Client.connect(address);
  expect((await room.ask('IntoRoomReq', { reConnect }, 'IntoRoomRes')).flag).toBe(1);
  const pond = await room.ask('PondFishes', {}, 'PondFishes');
  room.send('ChargeLogReq');
  await room.next('MajorParameterChange');
  return { room, pond };
};
export const enter = async (
  { client }: { client: Client },
  type = 1,
): Promise<{ address: string; room: Client; pond: AppMsg.PondFishes }> => {
  // The login's connection only asks where the room is; it is closed before a second one to that
  // address becomes the room.
  const { flag, ip } = await client.ask('RoomInfoReq', { type }, 'RoomInfoRes');
  expect(flag).toBe(1);
  client.close();
  return { address: ip, ...(await load(ip)) };
};
