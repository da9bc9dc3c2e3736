import { defineConfig } from 'vite';
import { splashFont } from './tools/splash.mjs';

const server = process.env.GAME_SERVER ?? 'http://localhost:8081';
const behind = ['/resource', '/ws', '/getserinfo', '/clientPlayerErr', '/gmroast', '/notice'];

export default defineConfig({
  base: './',
  publicDir: false,
  plugins: [splashFont()],
  build: {
    outDir: 'build/page',
    emptyOutDir: true,
    target: 'es2022',
    chunkSizeWarningLimit: 1500,
    rolldownOptions: { input: { index: 'index.html', stage: 'stage.html' } },
  },
  server: {
    host: true,
    proxy: Object.fromEntries(behind.map((path) => [path, { target: server, ws: path === '/ws' }])),
  },
});
