/*
 * Lets a second process hold a store open, and checks that its folder is refused here until that
 * process is gone.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { Store } from './store';

const HOLDER = `
  import('./server/store.ts').then(({ Store }) => {
    new Store(process.argv[1]);
    console.log('open');
    setInterval(() => {}, 1000);
  });`;

test('a folder of players belongs to one server, until that one ends in whatever way', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'store-'));
  const other = spawn(process.execPath, ['--import', 'tsx', '-e', HOLDER, folder], {
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  // The holder prints only after its Store is built, so its number is in the list of readers by
  // now.
  await once(other.stdout, 'data');
  expect(() => new Store(folder)).toThrow(`Process ${other.pid} has these players open`);
  // Killed like this the holder can't close its store; the next one has to strike it out.
  other.kill('SIGKILL');
  await once(other, 'exit');
  await new Store(folder).close();
  rmSync(folder, { recursive: true });
});
