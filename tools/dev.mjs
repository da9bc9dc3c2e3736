// npm run dev: the page reloads while you work; the game server runs beside it.
import { endAll, generate, installPackages, run, tool } from './setup.mjs';

await installPackages();
await generate();
const port = Number(process.env.PORT ?? 8080);
const env = { ...process.env, PORT: String(port + 1), TRYOUTS: '1', GAME_SERVER: `http://localhost:${port + 1}` };
await Promise.race([
  run(tool('tsx'), ['watch', '--clear-screen=false', 'server/main.ts'], { env }),
  run(process.execPath, ['tools/pack.mjs', '--watch']),
  run(tool('vite'), ['--port', String(port), '--strictPort'], { env }),
]);
endAll();
