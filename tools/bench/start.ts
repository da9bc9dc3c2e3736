import { Player, startGame, stopGame } from '../../test/journey/browser';

const RUNS = 3;

/** Everything that a first visit loads; a page with routes has no cache. */
const weigh = async (player: Player): Promise<number> => {
  const { page } = player;
  let bytes = 0;
  page.on('response', (response) => {
    bytes += Number(response.headers()['content-length'] ?? 0);
  });
  await page.route('**/*', (route) => route.continue());
  await page.reload();
  await player.see('btnLogin', undefined, 30_000);
  return bytes;
};

/** From an empty browser to a screen that can be touched, and what travels for it. */
export const bench = async (): Promise<Record<string, string | number>> => {
  const times: number[] = [];
  let bytes = 0;
  for (let run = 0; run < RUNS; run++) {
    await startGame();
    const started = performance.now();
    const player = await Player.open('/');
    await player.see('btnLogin', undefined, 30_000);
    times.push(performance.now() - started);
    if (run === RUNS - 1) bytes = await weigh(player);
    await stopGame();
  }
  return { start: `${(Math.min(...times) / 1000).toFixed(2)} s`, 'first-load': `${(bytes / 1e6).toFixed(2)} MB` };
};
