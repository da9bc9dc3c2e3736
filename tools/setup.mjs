// Makes a fresh machine ready: packages first, then what is generated. Needs nothing but Node and npm.
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';

export const ROOT = resolve(import.meta.dirname, '..');
const OLDEST = 20;

const running = new Set();
/** Ends every command that still runs. */
export const endAll = (signal = 'SIGTERM') => {
  for (const child of running) child.kill(signal);
};

/** Whoever ends this script ends its commands. An npm that is ended says nothing: its script just loses its parent. */
const followEnds = () => {
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) {
    process.on(signal, () => (running.size ? endAll(signal) : process.exit(1)));
  }
  const parent = process.ppid;
  if (!process.env.npm_lifecycle_event) return;
  setInterval(() => process.ppid === parent || endAll(), 500).unref();
};
let follows = false;

/** Runs a command to its end; its output goes where ours goes. */
export const run = (command, args, options = {}) =>
  new Promise((done) => {
    if (!follows) followEnds();
    follows = true;
    const child = spawn(command, args, { cwd: ROOT, stdio: 'inherit', ...options });
    running.add(child);
    const finish = (code) => {
      running.delete(child);
      done(code);
    };
    child.on('error', () => finish(127));
    child.on('exit', (code, signal) => finish(signal ? 1 : code));
  });

const fail = (message) => {
  console.error(message);
  process.exit(1);
};

/** Installs the packages that the lock file names, once for each lock file. */
export async function installPackages() {
  if (Number(process.versions.node.split('.')[0]) < OLDEST) {
    fail(
      `Node.js ${OLDEST} or newer is needed; this is ${process.versions.node}. 请安装 Node.js ${OLDEST} 或更新版本。`,
    );
  }
  const mark = join(ROOT, 'node_modules/.installed');
  const wanted = createHash('sha256')
    .update(readFileSync(join(ROOT, 'package-lock.json')))
    .digest('hex');
  if (existsSync(mark) && readFileSync(mark, 'utf8') === wanted) return;
  console.log('Installing packages …');
  const npm = process.platform === 'win32' ? 'npm.cmd' : 'npm';
  const code = await run(npm, ['ci', '--include=dev', '--no-audit', '--no-fund', '--loglevel=error'], {
    shell: process.platform === 'win32',
  });
  if (code === 127) fail('npm is missing: it comes with Node.js. 找不到 npm，它随 Node.js 一起安装。');
  if (code)
    fail('npm could not install the packages. Is the package registry within reach? 依赖安装失败，请检查网络。');
  mkdirSync(join(ROOT, 'node_modules'), { recursive: true });
  writeFileSync(mark, wanted);
}

/** Builds what the browser loads. */
export const buildPage = () => run(tool('vite'), ['build', '--logLevel', 'warn']);

/**
 * What the sources need before anything else can read them: the message schema and the resource pack. Drawing takes longest:
 * `beside` runs meanwhile, and may read the messages.
 */
export async function generate(beside) {
  const make = (script) => run(process.execPath, [script]);
  const messages = make('tools/proto/build.mjs');
  const codes = await Promise.all([messages, make('tools/pack.mjs'), messages.then((code) => code || beside?.())]);
  if (codes.some(Boolean)) fail('The generated files could not be made: see above.');
}

/** The path of a command of the installed packages. */
export const tool = (name) => join(ROOT, 'node_modules/.bin', process.platform === 'win32' ? `${name}.cmd` : name);

const BROWSERS = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'microsoft-edge'];
/** What a bare Linux lacks for the browser that comes as a package. */
const LIBRARIES = ['libnss3', 'libnspr4', 'libexpat1'];

/** The stage needs WebGL, also on machines without a graphics card. */
const GRAPHICS = ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist'];

const onPath = (name) => spawnSync('sh', ['-c', `command -v ${name}`], { encoding: 'utf8' }).stdout?.trim();
const starts = (path) => spawnSync(path, ['--version'], { stdio: 'ignore' }).status === 0;

/** A browser for journeys, as Playwright starts it: the machine's own, or the one that comes as a package. */
export async function findBrowser() {
  const executablePath = process.env.CHROMIUM_PATH || BROWSERS.map(onPath).find(Boolean);
  if (executablePath) return { executablePath, args: GRAPHICS };
  // Playwright knows where other systems keep theirs.
  if (process.platform !== 'linux') {
    return { channel: process.platform === 'win32' ? 'msedge' : 'chrome', args: GRAPHICS };
  }
  const { default: chromium } = await import('@sparticuz/chromium');
  return { executablePath: await chromium.executablePath(), args: GRAPHICS };
}

/** Sees to it that journeys have a browser that starts; the answer says what is missing, if anything is. */
export async function prepareBrowser() {
  const { executablePath } = await findBrowser();
  if (!executablePath || starts(executablePath)) return '';
  if (process.getuid?.() === 0 && onPath('apt-get')) {
    console.log('Installing what the browser needs …');
    const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
    const quiet = { env, stdio: ['ignore', 'ignore', 'inherit'] };
    await run('apt-get', ['update', '-qq'], quiet);
    await run('apt-get', ['install', '-y', '-qq', '--no-install-recommends', ...LIBRARIES], quiet);
    if (starts(executablePath)) return '';
  }
  return `The browser ${executablePath} doesn't start. Install Chromium, or name one in CHROMIUM_PATH. 请安装 Chromium 浏览器。`;
}
