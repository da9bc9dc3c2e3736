import { join } from 'node:path';
import { chromium } from 'playwright-core';
import { createServer, type Plugin } from 'vite';
import { findBrowser, ROOT } from '../setup.mjs';

const ROUNDS = 40;
const FRAMES = 200;
const PAGES = ['bare', 'engine'] as const;

/** Serves each page as nothing but its script. */
const pages: Plugin = {
  name: 'bench-pages',
  configureServer: ({ middlewares }) => {
    middlewares.use('/bench', (request, response) => {
      response.setHeader('content-type', 'text/html');
      response.end(`<!doctype html><script type="module" src="/tools/bench/_${request.url?.slice(1)}.ts"></script>`);
    });
  },
};

/** Script time a frame of a thousand pictures that clips and tweens move, over the same on PixiJS alone. */
export async function bench(): Promise<Record<string, string | number>> {
  const server = await createServer({
    configFile: false,
    root: ROOT,
    cacheDir: join(ROOT, 'build/cache/bench'),
    appType: 'custom',
    logLevel: 'error',
    plugins: [pages],
    server: { port: 0, hmr: false, watch: null },
    optimizeDeps: { entries: PAGES.map((name) => `tools/bench/_${name}.ts`) },
  });
  const { executablePath, args } = await findBrowser();
  const browser = await chromium.launch({ executablePath, args: [...args, '--enable-unsafe-swiftshader'] });
  try {
    await server.listen();
    const address = server.httpServer?.address();
    if (!address || typeof address === 'string') throw new Error('The bench pages are not served');
    const tabs = await Promise.all(
      PAGES.map(async (name) => {
        const tab = await browser.newPage();
        tab.on('pageerror', (error) => console.error(error));
        await tab.goto(`http://localhost:${address.port}/bench/${name}`);
        await tab.waitForFunction('window.run', null, { timeout: 30_000 });
        return tab;
      }),
    );
    const times: number[][] = PAGES.map(() => []);
    for (let round = 0; round <= ROUNDS; round++) {
      for (const [i, tab] of tabs.entries()) {
        await tab.bringToFront();
        const time = await tab.evaluate<number>(`run(${FRAMES})`);
        // The first rounds only warm up.
        if (round > 3) times[i].push(time);
      }
    }
    const [bare, engine] = times.map((all) => Math.min(...all));
    return {
      'engine/bare': (engine / bare).toFixed(2),
      'engine/frame': `${engine.toFixed(2)} ms`,
      'bare/frame': `${bare.toFixed(2)} ms`,
    };
  } finally {
    await browser.close();
    await server.close();
  }
}
