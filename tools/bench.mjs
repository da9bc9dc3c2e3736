// npm run bench [name …]: measures what the game promises, one line a value. Without a name the goals of every day, `all` for everything.
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { buildPage, generate, installPackages, ROOT, run } from './setup.mjs';

await installPackages();
await generate(buildPage);
/** Together they take eight minutes: a bad line is slow. */
const DAILY = ['start', 'line', 'room', 'phone', 'server'];
const asked = process.argv.slice(2);
const wanted = asked.length ? asked : DAILY;
const names = readdirSync(join(ROOT, 'tools/bench'))
  .filter((name) => name.endsWith('.ts') && !name.startsWith('_'))
  .map((name) => name.replace('.ts', ''))
  .filter((name) => wanted.includes('all') || wanted.includes(name));
for (const name of names) {
  const code = await run(process.execPath, ['--expose-gc', '--import', 'tsx', 'tools/bench/_run.ts', name]);
  if (code) process.exitCode = code;
}
