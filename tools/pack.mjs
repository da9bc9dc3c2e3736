// Builds the resource pack: node tools/pack.mjs [--sheets]
import { build } from './pack/build.mjs';

try {
  await build({ sheets: process.argv.includes('--sheets') });
} catch (error) {
  console.error(`The pack can't be built: ${error.message}`);
  process.exit(1);
}
