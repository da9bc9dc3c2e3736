// npm run look -- openShop […]: opens a window in the running game and lays its pictures on one sheet.
import { buildPage, generate, installPackages, run } from './setup.mjs';

await installPackages();
await generate(buildPage);
process.exitCode = await run(process.execPath, ['--import', 'tsx', 'tools/film/look.ts', ...process.argv.slice(2)]);
