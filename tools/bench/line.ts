import { setTimeout as wait } from 'node:timers/promises';
import { AppMsg } from '../../src/proto';
import { decode } from '../../src/proto/envelope';
import { type Found, hostOf, Player, startGame, stopGame } from '../../test/journey/browser';
import { type Line, SlowLine } from './_slowLine';

const PHONE = { width: 812, height: 375, touch: true };
const LINES: Readonly<Record<string, Line>> = {
  '4g': { width: 9e6, delay: 85 },
  '3g': { width: 1.5e6, delay: 300 },
  'bad-3g': { width: 4e5, delay: 600, breaks: 33 },
};
/** Nobody waits for longer. */
const PATIENCE = 600_000;
/**
 * `LINE=3g npm run bench line` measures one. With `SHOTS=4` it takes a picture every so many seconds, for `STAY=60` seconds after
 * the first shot; with `FILES=1` it names what came.
 */
const { LINE, SHOTS, STAY = '0', FILES } = process.env;

/** Resolves when the page has sent its first shot. */
const firstShot = ({ page }: Player): Promise<void> =>
  new Promise((done) => {
    page.on('websocket', (socket) =>
      socket.on('framesent', ({ payload }) => {
        if (typeof payload !== 'string' && decode(payload)?.message instanceof AppMsg.FishingGunReq) done();
      }),
    );
  });

/** Taps a part until it has gone: it may have moved away under the finger. */
const press = async (player: Player, name: string): Promise<void> => {
  let part: Found | undefined = await player.see(name, undefined, PATIENCE);
  while (part) {
    await player.page.mouse.click(part.x, part.y, { delay: 40 });
    await player.page.waitForTimeout(300);
    part = await player.find(name);
  }
};
/** A newcomer does what he is asked to, and taps the water as soon as there is some. */
const play = async (player: Player, shot: Promise<void>): Promise<void> => {
  const { page } = player;
  await press(player, 'tyBtn');
  await press(player, 'btnLogin');
  await player.see('shrinkBtn', undefined, PATIENCE);
  let fires = false;
  shot.then(() => {
    fires = true;
  });
  while (!fires) await page.mouse.click(PHONE.width / 3, PHONE.height / 2, { delay: 300 });
};

const measure = async (name: string): Promise<Record<string, string | number>> => {
  await startGame();
  const line = new SlowLine(hostOf(), LINES[name]);
  const host = await line.start();
  const started = performance.now();
  const player = await Player.open('/', { ...PHONE, host });
  const seconds = (): string => ((performance.now() - started) / 1000).toFixed(1);
  const camera =
    SHOTS &&
    setInterval(() => player.shot(`${name}-${seconds().padStart(5, '0')}`).catch(() => {}), Number(SHOTS) * 1000);
  const shot = firstShot(player);
  await play(player, shot);
  const found = {
    [`first-shot/${name}`]: `${seconds()} s`,
    [`until-pond/${name}`]: `${(line.bytes / 1e6).toFixed(2)} MB`,
  };
  await wait(Number(STAY) * 1000);
  if (FILES) for (const { url, size, at } of line.files) console.log(`${(at / 1e6).toFixed(2)} ${size} ${url}`);
  clearInterval(camera || undefined);
  line.stop();
  await stopGame();
  return found;
};

/** From an empty browser to the first shot, on the lines that phones have. */
export const bench = async (): Promise<Record<string, string | number>> => {
  const found = {};
  for (const name of Object.keys(LINES)) if (!LINE || LINE === name) Object.assign(found, await measure(name));
  return found;
};
