// Builds the resource pack: node tools/pack.mjs [--sheets]
import { build } from './pack/build.mjs';
import { contactSheets } from './pack/sheets.mjs';

try {
  await build();
  if (process.argv.includes('--sheets')) await contactSheets();
} catch (error) {
  console.error(`The pack can't be built: ${error.message}`);
  process.exit(1);
}
