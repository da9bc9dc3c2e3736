// npm run bench [name …]: measures what the game promises, one line a value.
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { generate, installPackages, ROOT, run } from './setup.mjs';

await installPackages();
await generate();
const wanted = process.argv.slice(2);
const names = readdirSync(join(ROOT, 'tools/bench'))
  .filter((name) => name.endsWith('.ts') && !name.startsWith('_'))
  .map((name) => name.replace('.ts', ''))
  .filter((name) => !wanted.length || wanted.includes(name));
for (const name of names) {
  const code = await run(process.execPath, ['--expose-gc', '--import', 'tsx', 'tools/bench/_run.ts', name]);
  if (code) process.exitCode = code;
}
