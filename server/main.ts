import { createServer, type RequestListener } from 'node:http';
import { join, resolve } from 'node:path';
import { runDays, runMinutes } from './days';
import { settleRuns } from './events';
import { sayGoodbye } from './features/maintenance';
import { serveFiles } from './files';
import { game } from './game';
import { hearOrders } from './orders';
import { answerRequest } from './requests';
import { vainDrops } from './room/finds';
import { runRooms } from './room/rooms';
import { openSockets } from './sockets';
import { watchSockets } from './stalled';
import { surviveFullDisk, UnusableFolder } from './store';
import { takingTurns } from './turns';

const ROOT = resolve(import.meta.dirname, '..');
const port = Number(process.env.PORT ?? 8080);
/** Where players find the game: while somebody works on the page another server brings it. */
const { PAGE = `http://localhost:${port}` } = process.env;

/** Nothing works until whoever starts the server has changed something. */
const giveUp = (why: string): never => {
  console.error(why);
  process.exit(1);
};

surviveFullDisk();
await game.open(process.env.DATA_DIR ?? join(ROOT, 'data')).catch((error) => {
  if (error instanceof UnusableFolder) giveUp(error.message);
  throw error;
});
for (const slip of vainDrops()) console.warn(slip);
const files = serveFiles({
  '/': join(ROOT, 'build/page'),
  '/resource/': join(ROOT, 'build/pack'),
  '/notice/': join(ROOT, 'resource/notice'),
  // Two channels ask for texts of their own: they read the same.
  '/notice/d9998/': join(ROOT, 'resource/notice/d9999'),
});

const answer: RequestListener = async (request, response) => {
  try {
    if ((await files(request, response)) || (await answerRequest(request, response))) return;
    response.writeHead(404).end();
  } catch (error) {
    console.error(error);
    if (!response.headersSent) response.writeHead(500);
    response.end();
  }
};
const server = createServer(takingTurns(answer));
// Whoever reads nothing for so long has gone, or keeps a place that others need.
server.timeout = 120_000;
watchSockets(server);
openSockets(server);
runRooms();
settleRuns();
runDays();
runMinutes();
hearOrders();

server.on('error', (error: NodeJS.ErrnoException) =>
  giveUp(
    error.code === 'EADDRINUSE'
      ? `Port ${port} is taken: choose another with PORT=…, and another folder for players with DATA_DIR=…`
      : error.message,
  ),
);
server.listen(port, () => console.log(`潮汐猎手: ${PAGE}`));

let isEnding = false;
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) {
  process.on(signal, async () => {
    // Ctrl+C comes from the terminal, and again from `npm start`: it must not cut off the goodbye.
    if (isEnding) return;
    isEnding = true;
    server.close();
    await sayGoodbye();
    await game.close().finally(() => process.exit());
  });
}
