// Makes a fresh machine ready: packages first, then what is generated. Needs nothing but Node and npm.
import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { accessSync, constants, existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:net';
import { join, resolve } from 'node:path';

export const ROOT = resolve(import.meta.dirname, '..');

/** Commands of the installed packages, each as the script that Node runs: this works alike on every system. */
export const TOOLS = {
  biome: 'node_modules/@biomejs/biome/bin/biome',
  tsc: 'node_modules/typescript/bin/tsc',
  tsx: 'node_modules/tsx/dist/cli.mjs',
  vite: 'node_modules/vite/bin/vite.js',
  vitest: 'node_modules/vitest/vitest.mjs',
};

const running = new Set();
/** Ends every command that still runs. */
export const endAll = (signal = 'SIGTERM') => {
  for (const child of running) child.kill(signal);
};

/** Whoever ends this script ends its commands. An npm that is ended says nothing: its script just loses its parent. */
const followEnds = () => {
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) {
    process.on(signal, () => {
      if (!running.size) process.exit(1);
      // Windows tells them by itself; a signal from here would cut off their goodbye.
      if (process.platform !== 'win32') endAll(signal);
    });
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

const taken = (port) =>
  [
    `Port ${port} is taken. Choose another with PORT; a second game also needs a folder of its own for its players, DATA_DIR.`,
    `端口 ${port} 已被占用：请用 PORT 另选端口；若同时运行两个游戏，还须用 DATA_DIR 另选存档文件夹。`,
  ].join('\n');
/** Says at once that a port can't be had, not after minutes of building. */
export const needPort = (port) =>
  new Promise((done, refuse) => {
    const server = createServer().on('error', refuse);
    server.listen(port, () => server.close(done));
  }).catch(({ code, message }) => fail(code === 'EADDRINUSE' ? taken(port) : message));

const needFolder = (name) => {
  const folder = join(ROOT, name);
  try {
    mkdirSync(folder, { recursive: true });
    accessSync(folder, constants.W_OK);
  } catch {
    fail(`${folder} can't be written. 无法写入该文件夹，请检查权限。`);
  }
};

/** Whether the lock file is that of `package.json`: else an install would quietly bring other packages. */
export const isLocked = () => {
  const read = (name) => JSON.parse(readFileSync(join(ROOT, name), 'utf8'));
  const listed = ({ dependencies, devDependencies }) => JSON.stringify([dependencies, devDependencies]);
  return listed(read('package.json')) === listed(read('package-lock.json').packages['']);
};

const INSTALL = 'npm install --no-save --include=dev --no-audit --no-fund --loglevel=error';

/** Installs the packages that the lock file names, once for each lock file. Answers whether they are there: else older ones are. */
export async function installPackages() {
  const mark = join(ROOT, 'node_modules/.installed');
  const wanted = createHash('sha256')
    .update(readFileSync(join(ROOT, 'package-lock.json')))
    .digest('hex');
  const installed = existsSync(mark) && readFileSync(mark, 'utf8');
  if (installed === wanted) return true;
  needFolder('node_modules');
  console.log('Installing packages …');
  const code = await run(INSTALL, [], { shell: true });
  if (!code) {
    writeFileSync(mark, wanted);
    return true;
  }
  if (code === 127) fail('npm is missing: it comes with Node.js. 找不到 npm，它随 Node.js 一起安装。');
  const message =
    'npm could not install the packages. Is the package registry within reach? 依赖安装失败，请检查网络。';
  if (!installed) fail(message);
  console.error(`${message}\nThose that are there stay. 已有的依赖保持不变。`);
  return false;
}

/** Builds what the browser loads. */
export const buildPage = () => run(process.execPath, [TOOLS.vite, 'build', '--logLevel', 'warn']);

/**
 * What the sources need before anything else can read them: the message schema and the resource pack. Drawing takes longest:
 * `beside` runs meanwhile, and may read the messages.
 */
export async function generate(beside) {
  needFolder('build');
  const make = (script) => run(process.execPath, [script]);
  const messages = make('tools/proto/build.mjs');
  const codes = await Promise.all([messages, make('tools/pack.mjs'), messages.then((code) => code || beside?.())]);
  if (codes.some(Boolean)) fail('The generated files could not be made: see above.');
}
