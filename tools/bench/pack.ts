/*
 * Times two runs of tools/pack.mjs in a child process, both with the same temporary PACK_HOME,
 * which is removed even when a run fails.
 */
import { execFile } from 'node:child_process';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { ROOT } from '../setup.mjs';

const run = promisify(execFile);

/** How long the resource pack takes from nothing, and when nothing has changed. */
export async function bench(): Promise<Record<string, string | number>> {
  const home = await mkdtemp(join(tmpdir(), 'pack-'));
  const build = async (): Promise<string> => {
    const started = performance.now();
    const env = { ...process.env, PACK_HOME: home };
    await run(process.execPath, ['tools/pack.mjs'], { cwd: ROOT, env });
    return `${((performance.now() - started) / 1000).toFixed(1)} s`;
  };
  try {
    // The properties are evaluated in order, so the first build has ended before the second starts
    // on the same folder.
    return { 'pack/fresh': await build(), 'pack/unchanged': await build() };
  } finally {
    await rm(home, { recursive: true });
  }
}
