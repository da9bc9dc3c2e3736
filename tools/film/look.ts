/*
 * Opens a window or a room of the game in a browser, acts on it at given moments and lays the
 * pictures taken on one sheet. The steps run from top to bottom: arguments are checked before the
 * costly build, the player logs in, early orders are sent, the room is entered, and then one
 * sorted list of moments is worked off. The game's clock stands while a picture is taken, and the
 * waits between moments are lengthened by the time lost that way. Both failure and success leave
 * through process.exit after the game was stopped.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { Player, serverLog, startGame, stopGame, tellServer } from '../../test/journey/browser';
import { buildPage, generate, ROOT } from '../setup.mjs';
import { layOut, type Picture } from './sheet';

const USAGE = `npm run look -- LAUNCHER [options]   LAUNCHER is one of CONFIG's, also with what it takes: 'openEquip(0)'
  --order '给 ID 10002 50'  types this at the server's console before the room is entered; ID is the player; as often as you like
  --order '鱼 ID 3@0'       inside it, so many milliseconds later
  --room 1                 opens it in that room; without a LAUNCHER the room itself is shown
  --tap PART@ms            taps a part by its name; as often as you like
  --run 'CODE@ms'          runs this in the page
  --at 1000,3000           when pictures are taken; or --for 5 --every 500 (seconds, milliseconds)
  --new                    as a newcomer; else the account with everything
  --phone                  on a phone's screen;  --name x  the sheet is build/shots/x.png`;
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    order: { type: 'string', multiple: true, default: [] },
    room: { type: 'string' },
    tap: { type: 'string', multiple: true, default: [] },
    run: { type: 'string', multiple: true, default: [] },
    at: { type: 'string', default: '' },
    for: { type: 'string' },
    every: { type: 'string', default: '500' },
    new: { type: 'boolean', default: false },
    phone: { type: 'boolean', default: false },
    name: { type: 'string' },
    help: { type: 'boolean', default: false },
  },
});
const [launcher] = positionals;
if (values.help || (!launcher && !values.room)) {
  console.log(USAGE);
  process.exit(values.help ? 0 : 1);
}

/**
 * Only the leading word is the name: 'openEquip(0)' gives openEquip, and the rest is kept for the
 * call.
 */
const [name = ''] = /^\w+/.exec(launcher ?? '') ?? [];
const LAUNCHERS = join(ROOT, 'src/core/config/Launchers.ts');
// Finds a launcher by its text, as a line that begins with exactly two spaces, the name and a
// bracket. Launchers written with another indentation would not be found.
if (launcher && !new RegExp(`^  ${name}\\(`, 'm').test(readFileSync(LAUNCHERS, 'utf8'))) {
  console.error(`CONFIG has no launcher "${name}": src/core/config/Launchers.ts names them all.`);
  process.exit(1);
}
await generate(buildPage);

const viewport = values.phone ? { width: 812, height: 375 } : { width: 1280, height: 720 };
const every = Number(values.every);
/**
 * Both ends are taken: five seconds at every 500 ms give 11 pictures, from 0 to 5000. With --for,
 * --at is ignored.
 */
const times = values.for
  ? Array.from({ length: Math.floor((Number(values.for) * 1000) / every) + 1 }, (_, i) => i * every)
  : (values.at || '2500').split(',').map(Number);

/** Whatever doesn't come is told, and nothing keeps running. */
const give = (error: unknown): void => {
  // Stopping may fail too, hence finally: the process ends with 1 either way.
  console.error(error);
  void stopGame().finally(() => process.exit(1));
};
process.on('uncaughtException', give);
process.on('unhandledRejection', give);
// The limit grows with the latest picture, so a long series isn't cut off for its length alone.
setTimeout(() => give(new Error('That took too long')), 150_000 + Math.max(...times));

/**
 * Drawing in software is what takes the time. So the game goes on as ever but draws twice a second only, when it is
 * touched, since a finger meets what was drawn, and for a picture: while that is taken, its clock stands.
 */
const DRAW_SELDOM = `{
  const { renderer, stage } = __PIXI_APP__;
  const [draw, device, wall] = [renderer.render.bind(renderer), performance.now.bind(performance), Date.now];
  let [drawn, late, since] = [0, 0, 0];
  const now = () => (since || device()) - late;
  const drawNow = () => {
    drawn = device();
    draw(stage);
  };
  renderer.render = (...all) => {
    if (all[0] !== stage) return draw(...all);
    if (!since && device() - drawn > 500) drawNow();
  };
  addEventListener('pointerdown', drawNow, true);
  const ahead = wall() - device();
  performance.now = now;
  Date.now = () => Math.floor(now() + ahead);
  globalThis.stand = () => {
    since = device();
    drawNow();
  };
  globalThis.goOn = () => {
    late += device() - since;
    since = 0;
  };
}`;

await startGame();
const player = await Player.open('/', viewport);
const { page } = player;
/** So long the game's clock stood for pictures. */
let stood = 0;
/**
 * Must not run before pictures is set up further down; it is only called from the moments. Clock
 * and screenshot go in this order so that the game doesn't move on while the picture is taken. The
 * time is measured here, trips to the page included, and added to stood.
 */
const shoot = async (at: number): Promise<void> => {
  const start = performance.now();
  await page.evaluate('stand()');
  pictures.push({ at, image: await page.screenshot() });
  await page.evaluate('goOn()');
  stood += performance.now() - start;
};
page.on('pageerror', (error) => console.error(error));
page.on('console', (message) => /error|warning/.test(message.type()) && console.log(message.text()));
await player.see('tyBtn');
// Needs the stage, so it waits until the first button is seen. It lives in the page and would be
// gone after a reload.
await page.evaluate(DRAW_SELDOM);
await player.tap('tyBtn');
if (!values.new) {
  await player.tap('btnNickLogin');
  await player.type('login_user', 'rich');
  await player.type('login_pwd', 'rich1234');
  await player.tap('btnStart');
} else {
  await player.tap('btnLogin');
  await player.toHall();
}
await player.see('start_btn');
// What comes by itself comes one after the other.
await player.clear(7);
const [id = ''] = /\d+/.exec((await player.see('user_id')).text) ?? [];
/**
 * Only the first ID in an order is replaced.
 */
const order = (text: string): void => tellServer(text.replace('ID', id));
/**
 * An order that ends in @ and digits waits for its moment; the others are sent now, before the
 * room is entered.
 */
const isLate = (text: string): boolean => /@\d+$/.test(text);
for (const text of values.order) if (!isLate(text)) order(text);
if (values.room) {
  await page.evaluate(`CONFIG.gotoRoom(${values.room}, ${Number(values.room) > 3000}, true)`);
  await player.see('shrinkBtn');
  await page.waitForTimeout(3000);
  await player.clear(1);
}

interface Moment {
  at: number;
  run(): Promise<unknown>;
}
/**
 * Splits at the last @ that has only digits after it: '鱼 ID 3@0' becomes '鱼 ID 3' at 0. Text
 * without such an end is kept whole and also runs at 0. The s flag lets code for --run hold line
 * breaks.
 */
const timed = (text: string, run: (what: string) => Promise<unknown>): Moment => {
  const [, what = text, at = '0'] = /^(.*)@(\d+)$/s.exec(text) ?? [];
  return { at: Number(at), run: () => run(what) };
};
const pictures: Picture[] = [];
/**
 * The order of these four matters where times are equal, since the sort keeps it: a tap at 1000
 * comes before the picture at 1000.
 */
const moments = [
  ...values.order.filter(isLate).map((text) => timed(text, async (what) => order(what))),
  ...values.run.map((text) => timed(text, (code) => page.evaluate(code))),
  ...values.tap.map((text) => timed(text, (part) => player.tap(part))),
  ...times.map((at) => ({ at, run: () => shoot(at) })),
];
const started = performance.now();
if (launcher) await page.evaluate(`CONFIG.${launcher}${launcher.includes('(') ? '' : '()'}`);
for (const { at, run } of moments.toSorted((a, b) => a.at - b.at)) {
  // Each wait is reckoned from the start, so delays don't add up. For a moment at 3000, with 400
  // ms stood and 2900 ms gone, 500 ms are left; a moment already past runs at once.
  await page.waitForTimeout(Math.max(0, at + stood - (performance.now() - started)));
  await run();
}
/**
 * Whatever can't stand in a word becomes a dash: 'openEquip(0)' is saved as openEquip-0-.
 */
const sheet = values.name ?? (launcher ?? `room-${values.room}`).replace(/\W+/g, '-');
const wide = pictures.length > 4 ? ([4, 500] as const) : ([Math.min(2, pictures.length), viewport.width] as const);
// Whether orders were understood.
if (values.order.length) console.log(serverLog());
console.log(await layOut(pictures, sheet, viewport, wide));
await stopGame();
// The timer for the limit is still pending and would keep the process alive until it fired.
process.exit();
