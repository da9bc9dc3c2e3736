import type { Server } from 'node:http';
import { WebSocketServer } from 'ws';
import { Connection } from './connection';
import { game } from './game';
import { addressOf, isLocal } from './local';

/** No client has more to say at once. */
const LARGEST = 8 * 1024;
const PING_EVERY = 20_000;

/** Opens the game's connections on the page's own port: every address that ends in /ws is one. */
export const openSockets = (server: Server): void => {
  const sockets = new WebSocketServer({ noServer: true, maxPayload: LARGEST, perMessageDeflate: false });
  const connections = new Set<Connection>();

  server.on('upgrade', (request, socket, head) => {
    // Read as it stands: strangers send what no parser takes.
    const [path] = (request.url ?? '').split('?');
    if (!path.endsWith('/ws')) {
      socket.destroy();
      return;
    }
    sockets.handleUpgrade(request, socket, head, (native) => {
      const connection = new Connection(native, path, request.headers.host ?? '', isLocal(request), addressOf(request));
      connections.add(connection);
      native.on('message', (data: Buffer) => game.receive(connection, data));
      native.on('pong', (mark: Buffer) => connection.hearPong(mark.toString()));
      native.on('error', () => connection.end());
      native.on('close', () => {
        connections.delete(connection);
        game.leave(connection);
      });
    });
  });

  // A dead line is found by pings: a hidden tab sends its own messages late.
  setInterval(() => {
    for (const connection of connections) {
      if (!connection.alive) connection.end();
      connection.alive = false;
      connection.ping();
    }
  }, PING_EVERY).unref();
};
