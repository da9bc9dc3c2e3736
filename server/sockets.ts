import type { Server } from 'node:http';
import { WebSocketServer } from 'ws';
import { Connection } from './connection';
import { game } from './game';
import { crowdOf, MOST_LINES } from './limits';
import { callerOf } from './local';
import type { PlayerData } from './player';
import { seatAt } from './room/rooms';
import { inTurn, isCrowded } from './turns';

/** No client has more to say at once. */
const LARGEST = 8 * 1024;
const PING_EVERY = 20_000;
const LONGEST_WAIT = 10 * 60_000;

/**
 * All lines, the oldest first. A room's line has no player until all is loaded: it counts for the one whose seat it leads
 * to.
 */
const lines = new Map<Connection, PlayerData | undefined>();

const endLine = (line: Connection): void => {
  lines.delete(line);
  line.end();
};
/** When there are too many, whoever has most of them at the address with the most loses his oldest: no newcomer stays out. */
const addLine = (line: Connection): void => {
  lines.set(line, seatAt(line.path)?.player);
  if (lines.size <= MOST_LINES) return;
  const crowd = crowdOf(lines.keys(), ({ address }) => address);
  const [oldest] = crowdOf(crowd, (one) => one.player ?? lines.get(one));
  endLine(oldest);
};

/** Ends lines that are dead, or that have waited for too long; so many milliseconds have passed since the last time. */
export const checkLines = (ms: number): void => {
  for (const [line, expected] of lines) {
    line.waited = line.player || (expected && seatAt(line.path)) ? 0 : line.waited + ms;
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
  const sockets = new WebSocketServer({
    noServer: true,
    maxPayload: LARGEST,
    perMessageDeflate: false,
    autoPong: false,
  });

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
      native.on('message', (data: Buffer) => {
        // Counted as it comes: what is one too many must not wait, and fill the memory.
        if (!line.takes(data) || isCrowded(address)) return;
        // What came along with it isn't kept.
        const bytes = new Uint8Array(data);
        inTurn(address, () => {
          const said = line.read(bytes);
          if (said) game.receive(line, said);
        });
      });
      // As text it keeps nothing of what came along with it.
      native.on('ping', (mark: Buffer) => line.hearPing(mark.toString('latin1')));
      native.on('pong', (mark: Buffer) => line.hearPong(mark.toString()));
      native.on('error', () => line.end());
      native.on('close', () => {
        lines.delete(line);
        // After all that he has said.
        inTurn(address, () => game.leave(line));
      });
      addLine(line);
    });
    // Whoever reads has his refusal by now; anybody else would keep his socket for ever.
    if (socket.writableEnded) setImmediate(() => socket.destroy());
  });

  setInterval(() => checkLines(PING_EVERY), PING_EVERY).unref();
};
