// The browser in which journeys, films and benchmarks play.
import { spawnSync } from 'node:child_process';
import { run } from './setup.mjs';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'microsoft-edge'];
/** The browser that comes as a package knows one kind of processor, and lacks these on a bare Linux. */
const HAS_PACKAGE = process.platform === 'linux' && process.arch === 'x64';
const DEBIAN = HAS_PACKAGE ? ['libnss3', 'libnspr4', 'libexpat1'] : ['chromium'];
const USUAL = { darwin: 'Google Chrome', win32: 'Microsoft Edge' }[process.platform] ?? 'Chromium';

/** The stage needs WebGL, also on machines without a graphics card. */
const GRAPHICS = ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist'];

const onPath = (name) => spawnSync('sh', ['-c', `command -v ${name}`], { encoding: 'utf8' }).stdout?.trim();

/** As Playwright starts it: the machine's own, or the one that comes as a package. */
export async function findBrowser() {
  const executablePath = process.env.CHROMIUM_PATH || NAMES.map(onPath).find(Boolean);
  if (executablePath) return { executablePath, args: GRAPHICS };
  if (HAS_PACKAGE) {
    const { default: chromium } = await import('@sparticuz/chromium');
    return { executablePath: await chromium.executablePath(), args: GRAPHICS };
  }
  // Playwright knows where each system keeps them.
  return { channel: process.platform === 'win32' ? 'msedge' : 'chrome', args: GRAPHICS };
}

async function starts() {
  const { chromium } = await import('playwright-core');
  try {
    const browser = await chromium.launch({ ...(await findBrowser()), timeout: 120_000 });
    await browser.close();
    return true;
  } catch {
    return false;
  }
}

/** Sees to it that journeys have a browser that starts; the answer says what is missing, if anything is. */
export async function prepareBrowser() {
  if (await starts()) return '';
  if (process.getuid?.() === 0 && onPath('apt-get')) {
    console.log('Installing what the browser needs …');
    const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
    const quiet = { env, stdio: ['ignore', 'ignore', 'inherit'] };
    await run('apt-get', ['update', '-qq'], quiet);
    await run('apt-get', ['install', '-y', '-qq', '--no-install-recommends', ...DEBIAN], quiet);
    if (await starts()) return '';
  }
  return `No browser starts. Install ${USUAL}, or name another in CHROMIUM_PATH. 请安装 ${USUAL} 浏览器。`;
}
