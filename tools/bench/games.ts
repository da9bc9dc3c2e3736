import { inBrowser } from './_browser';
import { lines, live } from './_lines';
import type { RoomTimes } from './_room';

const WARM = 10;
/** Seconds of each game; what is left of it waits for the next one. */
const GAME = 20;

/** Four seats firing at full rate amid all bonus games. */
export const bench = (): Promise<Record<string, string | number>> =>
  inBrowser(['room'], async ([tab]) => {
    await live(tab, WARM);
    const games: RoomTimes[] = [];
    for (const type of await tab.evaluate<number[]>('games')) {
      await tab.evaluate(`play(${type})`);
      games.push(...(await live(tab, GAME)));
    }
    return lines('games', games);
  });
