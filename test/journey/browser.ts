import { type ChildProcess, spawn } from 'node:child_process';
import { randomInt } from 'node:crypto';
import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { stripVTControlCharacters } from 'node:util';
import { type Browser, chromium, type Page } from 'playwright-core';
import { findBrowser } from '../../tools/browser.mjs';
import { ROOT } from '../../tools/setup.mjs';

/**
 * The whole game in a real browser against the real server, driven by touches.
 * Parts are found by the names they have in their skins, and tapped where they stand.
 */
const SHOTS = join(ROOT, 'build/shots');
/** Busy machines are slow, not wrong. */
const PATIENCE = 120_000;

const isFree = (port: number): Promise<boolean> =>
  new Promise((done) => {
    const server = createServer().on('error', () => done(false));
    server.listen(port, () => server.close(() => done(true)));
  });
/** A port that is free, as is the next one. The system gives none from down there to anybody who only calls. */
export const freePort = async (): Promise<number> => {
  for (;;) {
    const port = randomInt(11_000, 30_000);
    if ((await isFree(port)) && (await isFree(port + 1))) return port;
  }
};

let server: ChildProcess | undefined;
let browser: Browser | undefined;
let port = 0;
let players = '';
/** All that the server has written to its console. */
let said = '';

const SERVER = ['--import', 'tsx', 'server/main.ts'];
const serve = async (command: readonly string[] = SERVER): Promise<void> => {
  server = spawn(process.execPath, command, {
    cwd: ROOT,
    env: { ...process.env, TRYOUTS: '1', PORT: `${port}`, DATA_DIR: players },
    stdio: ['pipe', 'pipe', 'inherit'],
  });
  server.stdout?.on('data', (text) => {
    said += text;
  });
  await new Promise((done) => server?.stdout?.once('data', done));
};

/** Starts the game as it was built, or with another script of Node's that serves it. */
export const startGame = async (command?: readonly string[]): Promise<void> => {
  said = '';
  port = await freePort();
  players = mkdtempSync(join(tmpdir(), 'players-'));
  await serve(command);
  const { args, ...where } = await findBrowser();
  browser = await chromium.launch({ ...where, args: [...args, '--disable-background-networking'], timeout: PATIENCE });
};
/** The server dies without a word, and stands up again. */
export const killGame = async (): Promise<void> => {
  const ended = new Promise((done) => server?.once('exit', done));
  server?.kill('SIGKILL');
  await ended;
  await serve();
};
/** Waits for a line on the server's console: phone codes come there. */
export const serverSays = async (line: RegExp, ms = PATIENCE): Promise<string> => {
  for (const end = Date.now() + ms; Date.now() < end; await new Promise((done) => setTimeout(done, 60))) {
    // Tools colour their words where the environment asks for it, as build machines do.
    const found = line.exec(stripVTControlCharacters(said));
    if (found) return found[1] ?? found[0];
  }
  throw new Error(`The server doesn't say ${line}`);
};
/** All that stands there by now. */
export const serverLog = (): string => said;
/** Types an order at the server's console. */
export const tellServer = (order: string): void => {
  server?.stdin?.write(`${order}\n`);
};
/** What the server counts of an item; it tells the player as well. */
export const countedOf = async (playerId: number, itemId: number): Promise<number> => {
  said = '';
  tellServer(`给 ${playerId} ${itemId} 0`);
  return Number(await serverSays(/现有 (\d+)/));
};
export const hostOf = (): string => `localhost:${port}`;
export const stopGame = async (): Promise<void> => {
  await browser?.close();
  server?.kill();
  rmSync(players, { recursive: true, force: true });
};

/** Takes from a page what browsers of four years ago lack. */
const AGE = `
  for (const { prototype } of [Array, Object.getPrototypeOf(Int8Array), String])
    for (const name of ['at', 'findLast', 'findLastIndex', 'toReversed', 'toSorted', 'toSpliced', 'with']) delete prototype[name];
  delete Object.hasOwn;
  delete globalThis.structuredClone;
`;

interface Window {
  width?: number;
  height?: number;
  touch?: boolean;
  /** A browser of four years ago. */
  old?: boolean;
  /** Where the game is reached, when something stands between. */
  host?: string;
}
/** A part that the page can see: where its middle is on the window, and what it says. */
export interface Found {
  x: number;
  y: number;
  width: number;
  height: number;
  text: string;
}

/** One player's page. */
export class Player {
  readonly errors: string[] = [];
  private constructor(readonly page: Page) {
    page.on('pageerror', (error) => this.errors.push(error.message));
    page.on('console', (message) => message.type() === 'error' && this.errors.push(message.text()));
  }

  static async open(
    path = '/',
    { width = 1280, height = 720, touch, old, host = hostOf() }: Window = {},
  ): Promise<Player> {
    if (!browser) throw new Error('startGame comes first');
    const page = await browser.newPage({ viewport: { width, height }, hasTouch: touch, isMobile: touch });
    // The benchmarks' compiler names functions with a helper of its own, which the page doesn't have.
    await page.addInitScript('globalThis.__name = (named) => named');
    page.setDefaultTimeout(PATIENCE);
    if (old) await page.addInitScript(AGE);
    const player = new Player(page);
    // Where it comes slowly, whoever looks for something waits for it.
    await page.goto(`http://${host}${path}`, { waitUntil: host === hostOf() ? 'load' : 'commit' });
    return player;
  }

  /** The part of that name, innermost and on top; names can be a path, `TryWindow closeBtn` or `list 3`. */
  find(name: string): Promise<Found | undefined> {
    return this.page.evaluate((path) => {
      interface Node {
        label: string;
        children: Node[];
        visible: boolean;
        text?: unknown;
        getBounds(): { x: number; y: number; width: number; height: number };
      }
      const app = (globalThis as unknown as { __PIXI_APP__?: { stage: Node; canvas: HTMLCanvasElement } }).__PIXI_APP__;
      const all = (node: Node, wanted: string): Node[] =>
        node.children
          .filter((child) => child.visible)
          .flatMap((child) => [...(child.label === wanted ? [child] : []), ...all(child, wanted)]);
      if (!app) return undefined;
      let nodes = [app.stage];
      for (const step of path.split(' ')) {
        nodes = /^\d+$/.test(step)
          ? nodes.flatMap((node) => node.children[Number(step)] ?? [])
          : nodes.flatMap((node) => all(node, step));
      }
      const node = nodes.at(-1);
      if (!node) return undefined;
      const textOf = (one: Node): string =>
        typeof one.text === 'string' ? one.text : one.children.map(textOf).join('');
      const { x, y, width, height } = node.getBounds();
      const canvas = app.canvas.getBoundingClientRect();
      const at = (value: number): number => (value * canvas.width) / 1280;
      return {
        x: canvas.x + at(x + width / 2),
        y: canvas.y + at(y + height / 2),
        width: at(width),
        height: at(height),
        text: textOf(node),
      };
    }, name);
  }
  /** Waits until a part shows, and until it says what is asked. */
  async see(name: string, text?: string | RegExp, ms = PATIENCE): Promise<Found> {
    const end = Date.now() + ms;
    for (;;) {
      const found = await this.find(name);
      const says =
        text === undefined || (typeof text === 'string' ? found?.text.includes(text) : text.test(found?.text ?? ''));
      if (found && says) return found;
      if (Date.now() > end) {
        await this.shot(`missing-${name}`);
        throw new Error(`"${name}" ${found ? `says "${found.text}", not ${text}` : "doesn't show"}`);
      }
      await this.page.waitForTimeout(60);
    }
  }
  /** Waits until a part shows no more. */
  async gone(name: string, ms = PATIENCE): Promise<void> {
    const end = Date.now() + ms;
    while (await this.find(name)) {
      if (Date.now() > end) {
        await this.shot(`staying-${name}`);
        throw new Error(`"${name}" doesn't go`);
      }
      await this.page.waitForTimeout(60);
    }
  }
  /** Taps a part as soon as it stands still: windows pop in, lists roll. */
  async tap(name: string): Promise<void> {
    let { x, y } = await this.see(name);
    for (let moves = 0; moves < 40; moves++) {
      await this.frames(3);
      const now = await this.see(name);
      const still = Math.hypot(now.x - x, now.y - y) < 1;
      ({ x, y } = now);
      if (still) break;
    }
    await this.page.mouse.click(x, y, { delay: 40 });
  }
  /** Opens a menu by its key; on a busy machine a first tap can still meet a window that goes. */
  async unfold(key: string, part: string): Promise<void> {
    for (let tries = 0; tries < 5 && !(await this.find(part)); tries++) {
      await this.tap(key);
      await this.page.waitForTimeout(1000);
    }
  }
  /** Purses are written in five digits; what changes from here on shows every coin. */
  async countCoins(): Promise<void> {
    await this.page.evaluate('CONFIG.reconvertHB = String');
  }
  /** The own purse at the table; only there the stones stand beside it. */
  async purse(): Promise<number> {
    const seat = (await this.find('gemLab_num_0')) ? 0 : 1;
    return Number((await this.see(`goldLab_num_${seat}`)).text);
  }
  /** The same when all shots and shows have ended. */
  async purseAtRest(quiet = 4000, most = PATIENCE): Promise<number> {
    let coins = await this.purse();
    let since = Date.now();
    for (const end = since + most; Date.now() < Math.min(end, since + quiet); ) {
      await this.page.waitForTimeout(250);
      // A busy machine draws next to nothing in this time: shots and shows would only seem to rest.
      await this.frames(4);
      const now = await this.purse();
      if (now !== coins) since = Date.now();
      coins = now;
    }
    return coins;
  }
  /** The number that the server knows a guest by. */
  async ownId(): Promise<number> {
    const kept = await this.page.evaluate(() => JSON.stringify({ ...localStorage }));
    return Number(/游客(\d+)/.exec(kept)?.[1]);
  }
  /** From a pond to the hall. */
  async leavePond(): Promise<void> {
    // The menu folds by itself, so its button is tapped at once: a busy machine would be too late.
    for (let tries = 0; tries < 8 && !(await this.find('okBtn')); tries++) {
      if (!(await this.find('backBtn'))) await this.tap('shrinkBtn');
      await this.page.waitForTimeout(300);
      const back = await this.find('backBtn');
      if (back) await this.page.mouse.click(back.x, back.y, { delay: 40 });
      await this.page.waitForTimeout(500);
    }
    await this.tap('okBtn');
  }
  /** From the pond that a newcomer is led into to the hall; on his first visit nothing stands in his way. */
  async toHall(): Promise<void> {
    await this.leavePond();
    await this.see('start_btn');
  }
  /** Closes what came up by itself, until nothing more does. */
  async clear(calm = 3): Promise<void> {
    for (let quiet = 0; quiet < calm; quiet++) {
      for (const part of ['closeBtn', 'crossBtn', 'myKnowBtn', 'boxGroup takeLab', 'tipsLab']) {
        const found = await this.find(part);
        if (!found || (part === 'tipsLab' && !found.text.includes('继续'))) continue;
        await this.page.mouse.click(found.x, found.y, { delay: 40 });
        quiet = 0;
      }
      await this.page.waitForTimeout(600);
    }
  }
  /** Lets the page draw: on a busy machine that takes its time. */
  private frames(count: number): Promise<void> {
    return this.page.evaluate(
      (left) =>
        new Promise<void>((done) => {
          const next = (): void => {
            if (left-- > 0) requestAnimationFrame(next);
            else done();
          };
          next();
        }),
      count,
    );
  }
  async type(name: string, text: string): Promise<void> {
    await this.tap(name);
    await this.page.keyboard.type(text);
  }
  /** A picture for people, in build/shots. */
  async shot(name: string): Promise<void> {
    mkdirSync(SHOTS, { recursive: true });
    await this.page.screenshot({ path: join(SHOTS, `${name.replace(/\W+/g, '-')}.png`) });
  }
  close(): Promise<void> {
    return this.page.close();
  }
}
