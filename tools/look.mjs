// npm run look -- openShop […]: opens a window in the running game and lays its pictures on one sheet.
import { installPackages, run } from './setup.mjs';

await installPackages();
process.exitCode = await run(process.execPath, ['--import', 'tsx', 'tools/film/look.ts', ...process.argv.slice(2)]);
