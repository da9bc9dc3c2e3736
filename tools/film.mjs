// npm run film -- TYPE […]: plays a bonus game with a clock of its own and lays its pictures on one sheet.
import { generate, installPackages, run } from './setup.mjs';

await installPackages();
await generate();
process.exitCode = await run(process.execPath, ['--import', 'tsx', 'tools/film/run.ts', ...process.argv.slice(2)]);
