import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import type { Socket } from 'node:net';
import { crowdOf, MOST_CALLS, MOST_STALLED } from './limits';
import { homeOf } from './local';

const LOOK_EVERY = 5000;
/** Whoever sends or reads fewer bytes between two looks only keeps his place. */
const TRICKLE = 1000;

/** Sockets that aren't lines of the game, the oldest first: whose each is, and what had gone over it at the last look. */
const calls = new Map<Socket, { home: string; moved: number }>();

/** Of each home's sockets on which next to nothing moves only the newest stay. */
export const endStalled = (): void => {
  const stalled = new Map<string, number>();
  for (const [socket, call] of [...calls].reverse()) {
    const { home, moved } = call;
    call.moved = socket.bytesRead + socket.bytesWritten;
    if (call.moved - moved >= TRICKLE) continue;
    const count = (stalled.get(home) ?? 0) + 1;
    stalled.set(home, count);
    if (count > MOST_STALLED) socket.destroy();
  }
};

/** Browsers ask for the next when they have the last: more requests that wait on one socket would only fill the memory. */
const MOST_AHEAD = 8;
const waiting = new WeakMap<Socket, number>();
const countRequest = ({ socket }: IncomingMessage, response: ServerResponse): void => {
  const count = (waiting.get(socket) ?? 0) + 1;
  waiting.set(socket, count);
  response.on('close', () => waiting.set(socket, waiting.get(socket)! - 1));
  if (count > MOST_AHEAD) socket.destroy();
};

export const watchSockets = (server: Server): void => {
  server.on('connection', (socket) => {
    calls.set(socket, { home: homeOf(socket.remoteAddress ?? ''), moved: Number.NEGATIVE_INFINITY });
    socket.on('close', () => calls.delete(socket));
    if (calls.size <= MOST_CALLS) return;
    const [[oldest]] = crowdOf(calls, ([, { home }]) => home);
    calls.delete(oldest);
    oldest.destroy();
  });
  server.on('request', countRequest);
  server.on('upgrade', ({ socket }) => {
    // Nobody counts it from now on, and what is still sent over it would never end.
    if (waiting.get(socket)) socket.destroy();
    calls.delete(socket);
  });
  setInterval(endStalled, LOOK_EVERY).unref();
};
