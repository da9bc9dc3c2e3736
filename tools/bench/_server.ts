import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { freePort } from '../../test/journey/browser';

const SERVER = [process.execPath, '--import', 'tsx', 'server/main.ts'];

/** Measures the real server, in a process of its own and with an empty store. A shell may first narrow what that gets. */
export const whileServing = async <T>(measure: (host: string) => Promise<T>, first?: string): Promise<T> => {
  const port = await freePort();
  const folder = mkdtempSync(join(tmpdir(), 'bench-'));
  const env = { ...process.env, TRYOUTS: '1', PORT: `${port}`, DATA_DIR: folder };
  const [command, ...more] = first ? ['sh', '-c', `${first}; exec "$0" "$@"`, ...SERVER] : SERVER;
  const server = spawn(command, more, { env, stdio: ['ignore', 'pipe', 'inherit'] });
  await new Promise((done) => server.stdout.once('data', done));
  server.stdout.resume();
  try {
    return await measure(`localhost:${port}`);
  } finally {
    server.kill('SIGKILL');
    rmSync(folder, { recursive: true, force: true });
  }
};
