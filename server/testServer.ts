import { mkdtempSync, rmSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Client } from './client';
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

/** Somebody new, just logged in. */
export const newGuest = async (host: string): Promise<{ client: Client; player: PlayerData; lsk: string }> => {
  const client = await Client.connect(host);
  const { playerInfo, lsk } = await client.ask('LoginReq', {}, 'LoginRes');
  return { client, player: game.player(playerInfo?.userId ?? 0)!, lsk };
};
