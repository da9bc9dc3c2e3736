// npm start: installs, builds and serves the game with its server on one port.
import { buildPage, generate, installPackages, needPort, run } from './setup.mjs';

await needPort(Number(process.env.PORT ?? 8080));
await installPackages();
await generate(buildPage);
// Orders and test accounts are for developers: a public server sets NODE_ENV=production.
const env = { TRYOUTS: process.env.NODE_ENV === 'production' ? '' : '1', ...process.env };
process.exitCode = await run(process.execPath, ['--import', 'tsx', 'server/main.ts'], { env });
