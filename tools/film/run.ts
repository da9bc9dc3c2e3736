/*
 * Plays one game in a browser page and lays pictures of it on a single sheet. The options become
 * moments, each a time in milliseconds with something to do to the page: tap, end another seat's
 * game or take a picture. Once the game has begun, the moments run in order of time, and the page
 * is moved on by the gap before each. Pictures gather in one shared array, which is laid out after
 * the browser's work is done.
 */
import '../../test/stage/setup';
import { parseArgs } from 'node:util';
import type { Page } from 'playwright-core';
import { inBrowser } from '../bench/_browser';
import type { Film } from '../bench/_film';
import { layOut, type Picture } from './sheet';

const USAGE = `npm run film -- TYPE [options]       TYPE is the game's function type, as in src/config/enums/pond.ts,
                                         or a small boss's fish, by its number
  --param '[1234,5]'   plays it from these parameters; else the server's rules draw them
  --score 2000         for a fish of this worth
  --room 3001          in this kind of pond; else in the fourth
  --other              another seat plays it
  --end RATE@ms        the server tells how another seat's game ended
  --luck 0             how the dice fall for what its player decides, from 0 to 1
  --tap PART@ms        taps a part by its name; as often as you like
  --for 12 --from 0    seconds;  --every 500  milliseconds between two pictures
  --columns 4          so many pictures side by side
  --phone              on a phone's screen;  --name x  the sheet is build/shots/x.png`;
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    param: { type: 'string', default: '' },
    score: { type: 'string', default: '2000' },
    room: { type: 'string', default: '4' },
    other: { type: 'boolean', default: false },
    luck: { type: 'string', default: '-1' },
    end: { type: 'string' },
    tap: { type: 'string', multiple: true, default: [] },
    for: { type: 'string', default: '12' },
    from: { type: 'string', default: '0' },
    every: { type: 'string', default: '500' },
    phone: { type: 'boolean' },
    columns: { type: 'string', default: '4' },
    name: { type: 'string' },
    help: { type: 'boolean', default: false },
  },
});
const type = Number(positionals[0]);
// A missing type gives NaN, so it ends here with the usage and code 1, as 0 or a word does.
if (values.help || !type) {
  console.log(USAGE);
  process.exit(values.help ? 0 : 1);
}

const SHEET = 1560;
const viewport = values.phone ? { width: 812, height: 375 } : { width: 1280, height: 720 };
interface Moment {
  at: number;
  run(tab: Page): Promise<void>;
}
/**
 * Splits an option at its @: `claw@1500` runs with `claw` at 1500 ms, and without an @ it runs at
 * 0.
 */
const timed = (text: string, run: (tab: Page, what: string) => Promise<void>): Moment => {
  const [what, at] = text.split('@');
  return { at: Number(at ?? 0), run: (tab) => run(tab, what) };
};
const pictures: Picture[] = [];
/**
 * The call travels to the page as source text, so its arguments must survive JSON.
 */
const call = <K extends keyof Film>(tab: Page, name: K, ...args: Parameters<Film[K]>) =>
  tab.evaluate(`film.${name}(${args.map((one) => JSON.stringify(one)).join()})`) as Promise<
    Awaited<ReturnType<Film[K]>>
  >;

const imageOf = (url: string): Buffer => Buffer.from(url.split(',')[1], 'base64');
/**
 * Presses where the page finds the part at that moment; a part that isn't there is only reported,
 * and the film goes on.
 */
const tap = async (tab: Page, part: string): Promise<void> => {
  const at = await call(tab, 'find', part);
  console.log(at ? `taps ${part}` : `there is no ${part}`);
  if (!at) return;
  await tab.mouse.move(at.x, at.y);
  await tab.mouse.down();
  await tab.mouse.up();
};
const [from, every] = [Number(values.from) * 1000, Number(values.every)];
/**
 * Taps and the end stand before the pictures, and sorting keeps the order of equals: a picture at
 * 500 ms shows the game after a tap at 500 ms.
 */
const moments: Moment[] = [
  ...values.tap.map((text) => timed(text, tap)),
  ...(values.end ? [timed(values.end, (tab, rate) => call(tab, 'end', type, Number(rate)))] : []),
];
// Both ends are included: 12 seconds at every 500 ms make 25 pictures.
for (let at = from; at <= from + Number(values.for) * 1000; at += every) {
  moments.push({ at, run: async (tab) => void pictures.push({ at, image: imageOf(await call(tab, 'shoot')) }) });
}

await inBrowser(
  [`film?room=${Number(values.room)}`],
  async ([tab]) => {
    tab.on('console', (message) => console.log(message.text()));
    console.log(
      await call(tab, 'begin', type, {
        wish: values.param,
        score: Number(values.score),
        other: values.other,
        luck: Number(values.luck),
      }),
    );
    let now = 0;
    for (const { at, run } of moments.toSorted((a, b) => a.at - b.at)) {
      // The page is told the gap, not the time: moments at 0, 500 and 700 pass 0, 500 and 200.
      await call(tab, 'pass', at - now);
      now = at;
      await run(tab);
    }
  },
  { viewport },
);

const columns = Number(values.columns);
// Four columns share 1560 pixels, so each picture is 390 wide.
console.log(await layOut(pictures, values.name ?? `game-${type}`, viewport, [columns, Math.floor(SHEET / columns)]));
process.exit();
