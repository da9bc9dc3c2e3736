// npm run dev: the page reloads while you work; the game server runs beside it, messages and pack follow their sources.
import { watch } from 'node:fs';
import { join } from 'node:path';
import { endAll, generate, installPackages, needPort, ROOT, run, TOOLS } from './setup.mjs';

const port = Number(process.env.PORT ?? 8080);
await needPort(port);
await needPort(port + 1);
await installPackages();
await generate();
/** Messages are compiled anew after a change of their files, or of the events that number them. */
const followMessages = () => {
  let timer;
  const compile = () => run(process.execPath, ['tools/proto/build.mjs']);
  for (const folder of ['src/proto', 'src/config']) {
    watch(join(ROOT, folder), { persistent: false }, (_, file) => {
      if (!/\.proto$|^eventList\.ts$/.test(file ?? '')) return;
      clearTimeout(timer);
      timer = setTimeout(compile, 200);
    });
  }
};

followMessages();
const env = {
  ...process.env,
  PORT: String(port + 1),
  PAGE: `http://localhost:${port}`,
  GAME_SERVER: `http://localhost:${port + 1}`,
  TRYOUTS: '1',
};
await Promise.race([
  run(process.execPath, [TOOLS.tsx, 'watch', '--clear-screen=false', 'server/main.ts'], { env }),
  run(process.execPath, ['tools/pack.mjs', '--watch']),
  run(process.execPath, [TOOLS.vite, '--port', String(port), '--strictPort'], { env }),
]);
endAll();
