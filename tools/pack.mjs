// Builds the resource pack: node tools/pack.mjs [--sheets] [--watch] [KEY …]; a key is told where it is made, and what brings it.
import { spawn } from 'node:child_process';
import { watch } from 'node:fs';
import { join } from 'node:path';
import { build } from './pack/build.mjs';
import { originOf } from './pack/origin.mjs';
import { place, ROOT } from './pack/sources.mjs';

const wants = (option) => process.argv.includes(option);

try {
  const pack = await build({ sheets: wants('--sheets') });
  for (const key of process.argv.slice(2)) if (!key.startsWith('--')) console.log(await originOf(key, pack));
} catch (error) {
  console.error(`The pack can't be built: ${place(error.message)}`);
  if (!wants('--watch')) process.exit(1);
}
if (wants('--watch')) followChanges();

/** Builds anew whenever a source changes; in a process of its own, since a module is read only once in each. */
function followChanges() {
  const options = process.argv.slice(2).filter((option) => option !== '--watch');
  let timer;
  let building = false;
  const later = () => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      if (building) return later();
      building = true;
      spawn(process.execPath, [process.argv[1], ...options], { stdio: 'inherit' }).on('close', () => {
        building = false;
      });
    }, 200);
  };
  watch(join(ROOT, 'resource'), { recursive: true }, later);
  // What code names is drawn, or shows as a plate.
  watch(join(ROOT, 'src'), { recursive: true }, later);
}
