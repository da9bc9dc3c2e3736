// Builds the resource pack: node tools/pack.mjs [--sheets]
import { build } from './pack/build.mjs';
import { place } from './pack/sources.mjs';

try {
  await build({ sheets: process.argv.includes('--sheets') });
} catch (error) {
  console.error(`The pack can't be built: ${place(error.message)}`);
  process.exit(1);
}
