import { defineConfig } from 'vite';
import { homeIcon } from './tools/homeIcon.mjs';
import { lateScripts } from './tools/lateScripts.mjs';
import { packReload } from './tools/packReload.mjs';
import { splashFont } from './tools/splash.mjs';

const server = process.env.GAME_SERVER ?? 'http://localhost:8081';
/** A room has a socket of its own. */
const SOCKETS = new Set(['/ws', '/r/']);
/** All but what the page imports. */
const PACK = '^/resource/(?!version\\.json)';
const ASKED = ['/getserinfo', '/clientPlayerErr', '/gmroast', '/lastAccount', '/notice', '/paid', '/order'];
const behind = [...SOCKETS, PACK, ...ASKED];

export default defineConfig({
  base: './',
  publicDir: false,
  plugins: [splashFont(), homeIcon(), lateScripts(), packReload()],
  build: {
    outDir: 'build/page',
    emptyOutDir: true,
    target: 'es2022',
    // What is loaded later is fetched by `lateScripts`.
    modulePreload: { resolveDependencies: (_file, needed, { hostType }) => (hostType === 'html' ? needed : []) },
    chunkSizeWarningLimit: 1500,
    rolldownOptions: { input: { index: 'index.html', stage: 'stage.html' } },
  },
  server: {
    host: true,
    // Whoever calls is told to the game server: not everybody who reaches this page is at home.
    proxy: Object.fromEntries(behind.map((path) => [path, { target: server, ws: SOCKETS.has(path), xfwd: true }])),
  },
});
