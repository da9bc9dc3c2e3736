import { join } from 'node:path';
import { type Browser, type BrowserContextOptions, chromium, type Page } from 'playwright-core';
import { createServer, type Plugin } from 'vite';
import { findBrowser } from '../browser.mjs';
import { ROOT } from '../setup.mjs';

/** What follows a question mark is for the page itself. */
const pageOf = (url: string): string => url.replace(/^\/|\?.*/g, '');

/** Serves each page as nothing but its script. */
const pages: Plugin = {
  name: 'bench-pages',
  configureServer: ({ middlewares }) => {
    middlewares.use('/bench', (request, response) => {
      response.setHeader('content-type', 'text/html');
      // The server's rules, which some pages play by, read their settings from the process.
      response.end(
        `<!doctype html><link rel="icon" href="data:,"><script>globalThis.process={env:{}}</script><script type="module" src="/tools/bench/_${pageOf(request.url ?? '')}.ts"></script>`,
      );
    });
  },
};

/** Opens bench pages in a browser, waits until each has its `run`, and closes everything after the measure. */
export const inBrowser = async <T>(
  names: readonly string[],
  measure: (tabs: Page[]) => Promise<T>,
  window?: BrowserContextOptions,
): Promise<T> => {
  const server = await createServer({
    configFile: false,
    root: ROOT,
    cacheDir: join(ROOT, 'build/cache/bench'),
    appType: 'custom',
    logLevel: 'error',
    plugins: [pages],
    server: { port: 0, hmr: false, watch: null },
    optimizeDeps: { entries: names.map((name) => `tools/bench/_${pageOf(name)}.ts`) },
  });
  let browser: Browser | undefined;
  try {
    const { args, ...where } = await findBrowser();
    const more = ['--enable-unsafe-swiftshader', '--enable-precise-memory-info', '--js-flags=--expose-gc'];
    browser = await chromium.launch({ ...where, args: [...args, ...more] });
    await server.listen();
    const address = server.httpServer?.address();
    if (!address || typeof address === 'string') throw new Error('The bench pages are not served');
    const tabs: Page[] = [];
    for (const name of names) {
      const tab = await browser.newPage(window);
      tab.on('pageerror', (error) => console.error(error));
      await tab.goto(`http://localhost:${address.port}/bench/${name}`);
      // Not by frames: some pages draw only when they are told.
      await tab.waitForFunction('window.run', null, { timeout: 60_000, polling: 100 });
      tabs.push(tab);
    }
    return await measure(tabs);
  } finally {
    await browser?.close();
    await server.close();
  }
};
