import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import type { Socket } from 'node:net';
import { homeOf } from './local';

/** So many sockets of one home may say nothing, or not read what they have asked for: more would leave no place for others. */
const MOST_STALLED = 1000;
const LOOK_EVERY = 5000;
/** Whoever sends or reads fewer bytes between two looks only keeps his place. */
const TRICKLE = 1000;

/** Sockets that aren't lines of the game, the oldest first, and what had gone over each when it was last looked at. */
const moved = new Map<Socket, number>();

/** Of each home's sockets on which next to nothing moves only the newest stay. */
export const endStalled = (): void => {
  const stalled = new Map<string, number>();
  for (const [socket, before] of [...moved].reverse()) {
    const bytes = socket.bytesRead + socket.bytesWritten;
    moved.set(socket, bytes);
    if (bytes - before >= TRICKLE) continue;
    const home = homeOf(socket.remoteAddress ?? '');
    const count = (stalled.get(home) ?? 0) + 1;
    stalled.set(home, count);
    if (count > MOST_STALLED) socket.destroy();
  }
};

/** Browsers ask for the next when they have the last: more requests that wait on one socket would only fill the memory. */
const MOST_AHEAD = 100;
const waiting = new WeakMap<Socket, number>();
const countRequest = ({ socket }: IncomingMessage, response: ServerResponse): void => {
  const count = (waiting.get(socket) ?? 0) + 1;
  waiting.set(socket, count);
  response.on('close', () => waiting.set(socket, waiting.get(socket)! - 1));
  if (count > MOST_AHEAD) socket.destroy();
};

export const watchSockets = (server: Server): void => {
  server.on('connection', (socket) => {
    moved.set(socket, Number.NEGATIVE_INFINITY);
    socket.on('close', () => moved.delete(socket));
  });
  server.on('request', countRequest);
  server.on('upgrade', ({ socket }) => moved.delete(socket));
  setInterval(endStalled, LOOK_EVERY).unref();
};
