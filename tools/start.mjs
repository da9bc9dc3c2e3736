// npm start: installs, builds and serves the game with its server on one port.
import { generate, installPackages, run, tool } from './setup.mjs';

// An npm that is ended leaves its scripts running, and the port taken.
const parent = process.ppid;
if (process.env.npm_lifecycle_event) {
  setInterval(() => process.ppid === parent || process.kill(process.pid, 'SIGTERM'), 500).unref();
}

await installPackages();
await generate();
const built = await run(tool('vite'), ['build', '--logLevel', 'warn']);
if (built) process.exit(built);
process.exitCode = await run(process.execPath, ['--import', 'tsx', 'server/main.ts']);
