import { createServer } from 'vite';
import { ROOT } from '../setup.mjs';

/** The client and the server in one process, as the tests run them. */
export const bench = async (): Promise<Record<string, string | number>> => {
  const vite = await createServer({
    configFile: false,
    root: ROOT,
    appType: 'custom',
    logLevel: 'error',
    server: { middlewareMode: true, hmr: false, watch: null, ws: false },
    optimizeDeps: { noDiscovery: true },
  });
  try {
    const { measure } = (await vite.ssrLoadModule('/tools/bench/_pond.ts')) as typeof import('./_pond');
    return await measure();
  } finally {
    await vite.close();
  }
};
