// npm run look -- openShop […]: opens a window in the running game and lays its pictures on one sheet.
import { generate, installPackages, run, tool } from './setup.mjs';

await installPackages();
await generate();
const built = await run(tool('vite'), ['build', '--logLevel', 'warn']);
process.exitCode =
  built || (await run(process.execPath, ['--import', 'tsx', 'tools/film/look.ts', ...process.argv.slice(2)]));
