import { groups } from '../../resource/groups/start.mjs';
import type { ResourceList } from '../../src/engine/resourceList';
import { hostOf, Player, startGame, stopGame } from '../../test/journey/browser';

const RUNS = 3;

/** The login can be touched and has really been drawn: a picture of the page waits for that. */
const loginStands = async (player: Player): Promise<void> => {
  await player.see('btnLogin', undefined, 30_000);
  await player.page.waitForSelector('#bgimgbg.gone', { state: 'attached' });
  await player.page.screenshot();
};

/** What ponds and panels have in the pack for themselves: it comes while the player still looks around. */
const laterFiles = async (): Promise<ReadonlySet<string>> => {
  const answer = await fetch(`http://${hostOf()}/resource/default.res.json`);
  const list = (await answer.json()) as ResourceList;
  const filesOf = (keys: readonly string[]): string[] =>
    keys.flatMap((key) => {
      // A group may hold another.
      if (key in list.groups) return filesOf(list.groups[key]);
      const entry = list.resources[key];
      return entry.type === 'frame' ? filesOf([entry.page]) : entry.url;
    });
  const early = new Set(Object.keys(groups).flatMap((name) => filesOf(list.groups[name])));
  return new Set(filesOf(Object.values(list.groups).flat()).filter((file) => !early.has(file)));
};

/** Everything that a first visit loads for login and hall. A page with routes has no cache: what it asks for twice counts once. */
const weigh = async (player: Player): Promise<number> => {
  const { page } = player;
  const later = await laterFiles();
  const sizes = new Map<string, number>();
  page.on('response', (response) => {
    const [, file = ''] = response.url().split('/resource/');
    if (!later.has(file)) sizes.set(response.url(), Number(response.headers()['content-length'] ?? 0));
  });
  await page.route('**/*', (route) => route.continue());
  await page.reload();
  await loginStands(player);
  return [...sizes.values()].reduce((sum, size) => sum + size, 0);
};

/** A newcomer goes on as he would: he agrees, logs in and holds the mouse where fish swim. */
const catchOne = async (player: Player): Promise<void> => {
  const { mouse } = player.page;
  await player.tap('tyBtn');
  await player.countCoins();
  await player.tap('btnLogin');
  await player.see('shrinkBtn');
  await mouse.move(640, 320);
  await mouse.down();
  for (let coins = await player.purse(); ; ) {
    const now = await player.purse();
    if (now > coins) break;
    coins = now;
    await player.page.waitForTimeout(100);
  }
  await mouse.up();
};

/** From an empty browser to a screen that can be touched, and what travels for it. */
export const bench = async (): Promise<Record<string, string | number>> => {
  const times: number[] = [];
  let [bytes, first] = [0, 0];
  for (let run = 0; run < RUNS; run++) {
    await startGame();
    const started = performance.now();
    const player = await Player.open('/');
    await loginStands(player);
    times.push(performance.now() - started);
    if (run === 0) {
      await catchOne(player);
      first = performance.now() - started;
    }
    if (run === RUNS - 1) bytes = await weigh(player);
    await stopGame();
  }
  return {
    start: `${(Math.min(...times) / 1000).toFixed(2)} s`,
    'first-catch': `${(first / 1000).toFixed(1)} s`,
    'first-load': `${(bytes / 1e6).toFixed(2)} MB`,
  };
};
