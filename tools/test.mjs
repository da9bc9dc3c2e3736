// npm test: every check, on a fresh machine too. The last line counts what passed.
import { spawn } from 'node:child_process';
import { prepareBrowser } from './browser.mjs';
import { generate, installPackages, isLocked, ROOT, TOOLS } from './setup.mjs';

if (!isLocked()) {
  console.error('package-lock.json is not that of package.json: npm install mends it.');
  process.exit(1);
}
if (!(await installPackages())) process.exit(1);
const [noBrowser] = await Promise.all([prepareBrowser(), generate()]);

/** Runs a check quietly; its output is shown when it is over. */
const check = (name, ...command) =>
  new Promise((done) => {
    const started = performance.now();
    const child = spawn(process.execPath, command, { cwd: ROOT });
    let output = '';
    child.stdout.on('data', (text) => (output += text));
    child.stderr.on('data', (text) => (output += text));
    child.on('error', (error) => (output += error.message));
    child.on('close', (code) => {
      const seconds = ((performance.now() - started) / 1000).toFixed(1);
      console.log(`${code === 0 ? '✓' : '✗'} ${name} (${seconds} s)`);
      if (code !== 0) console.log(output);
      done({ name, passed: code === 0, output });
    });
  });

/** The tests that a run of Vitest counts. */
const counted = ({ passed, output }) => {
  const line = output.split('\n').findLast((text) => /^\s*Tests\s/.test(text)) ?? '';
  const number = (word) => Number(new RegExp(`(\\d+) ${word}`).exec(line)?.[1] ?? 0);
  const failures = number('failed');
  return { passed: number('passed'), failed: passed ? failures : Math.max(1, failures) };
};

const vitest = (...args) => [TOOLS.vitest, 'run', '--no-color', ...args];
const [types, lint, units, build] = await Promise.all([
  check('types', TOOLS.tsc, '-p', '.'),
  check('lint, imports and format', TOOLS.biome, 'check', '--error-on-warnings', '.'),
  check('unit tests', ...vitest('--exclude', 'test/journey/**')),
  check('build', TOOLS.vite, 'build', '--logLevel', 'warn'),
]);
const results = [types, lint, build].map(({ passed }) => ({ passed: Number(passed), failed: Number(!passed) }));
results.push(counted(units));
if (noBrowser) {
  console.log(`✗ journeys in a browser\n${noBrowser}`);
  results.push({ passed: 0, failed: 1 });
} else if (build.passed) {
  // A busy machine may let a step of a journey time out: it then gets one more chance.
  results.push(counted(await check('journeys in a browser', ...vitest('test/journey', '--retry=1', '--maxWorkers=2'))));
}
const sum = (part) => results.reduce((all, result) => all + result[part], 0);
console.log(`${sum('passed')} passed, ${sum('failed')} failed`);
process.exit(sum('failed') ? 1 : 0);
