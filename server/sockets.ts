import type { Server } from 'node:http';
import { WebSocketServer } from 'ws';
import { Connection } from './connection';
import { game } from './game';
import { callerOf } from './local';
import { seatAt } from './room/rooms';

/** No client has more to say at once. */
const LARGEST = 8 * 1024;
const PING_EVERY = 20_000;
/**
 * So many lines of one address may wait for their player. The newest stay and none is refused: behind a proxy on another
 * machine all players share an address.
 */
const MOST_WAITING = 500;
/** A room's line has no player until all is loaded. It counts for its seat: no crowd at its address ends it. */
const MOST_AT_SEAT = 4;
const LONGEST_WAIT = 10 * 60_000;

/** All lines, the oldest first, and whom each counts for while it has no player: its address, or the ticket of its seat. */
const lines = new Map<Connection, string>();

const endLine = (line: Connection): void => {
  lines.delete(line);
  line.end();
};
const addLine = (line: Connection): void => {
  const ticket = seatAt(line.path)?.ticket;
  const owner = ticket ?? line.address;
  lines.set(line, owner);
  let waiting = 0;
  let oldest = line;
  for (const [other, of] of lines) {
    if (of !== owner || other.player) continue;
    if (!waiting++) oldest = other;
  }
  if (waiting > (ticket ? MOST_AT_SEAT : MOST_WAITING)) endLine(oldest);
};

/** Ends lines that are dead, or that have waited for too long; so many milliseconds have passed since the last time. */
export const checkLines = (ms: number): void => {
  for (const line of lines.keys()) {
    line.waited = line.player || seatAt(line.path) ? 0 : line.waited + ms;
    // A dead line is found by pings: a hidden tab sends its own messages late.
    if (!line.alive || line.waited >= LONGEST_WAIT) {
      endLine(line);
      continue;
    }
    line.ping();
  }
};

/** Opens the game's connections on the page's own port: every address that ends in /ws is one. */
export const openSockets = (server: Server): void => {
  const sockets = new WebSocketServer({ noServer: true, maxPayload: LARGEST, perMessageDeflate: false });

  server.on('upgrade', (request, socket, head) => {
    // Read as it stands: strangers send what no parser takes.
    const [path] = (request.url ?? '').split('?');
    if (!path.endsWith('/ws')) {
      socket.destroy();
      return;
    }
    sockets.handleUpgrade(request, socket, head, (native) => {
      const { local, address } = callerOf(request);
      const line = new Connection(native, path, request.headers.host ?? '', local, address);
      native.on('message', (data: Buffer) => game.receive(line, data));
      native.on('pong', (mark: Buffer) => line.hearPong(mark.toString()));
      native.on('error', () => line.end());
      native.on('close', () => {
        lines.delete(line);
        game.leave(line);
      });
      addLine(line);
    });
  });

  setInterval(() => checkLines(PING_EVERY), PING_EVERY).unref();
};
