import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { freePort } from '../../test/journey/browser';
import { sitDown } from './_guest';

const CLIENTS = 200;
const WARM = 2000;
const MEASURED = 8000;

const pause = (ms: number): Promise<void> => new Promise((done) => setTimeout(done, ms));

/** A full house against the real server in a process of its own. */
export const bench = async (): Promise<Record<string, string>> => {
  const port = await freePort();
  const folder = mkdtempSync(join(tmpdir(), 'bench-'));
  const env = { ...process.env, TRYOUTS: '1', PORT: `${port}`, DATA_DIR: folder };
  const server = spawn(process.execPath, ['--import', 'tsx', 'server/main.ts'], {
    env,
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  await new Promise((done) => server.stdout.once('data', done));
  try {
    let answers: number[] = [];
    const leave = await Promise.all(
      Array.from({ length: CLIENTS }, () => sitDown(`localhost:${port}`, { onAnswer: (ms) => answers.push(ms) })),
    );
    await pause(WARM);
    answers = [];
    await pause(MEASURED);
    answers.sort((one, other) => one - other);
    for (const end of leave) end();
    const slow = answers[Math.floor(answers.length * 0.9)];
    return {
      server: `slowest tenth of ${answers.length} hit answers ${slow.toFixed(1)} ms, ${CLIENTS} clients firing`,
    };
  } finally {
    server.kill();
    rmSync(folder, { recursive: true, force: true });
  }
};
