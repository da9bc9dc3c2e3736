import { inBrowser } from './_browser';

const ROUNDS = 40;
const FRAMES = 200;

/** Script time a frame of a thousand pictures that clips and tweens move, over the same on PixiJS alone. */
export const bench = (): Promise<Record<string, string | number>> =>
  inBrowser(['bare', 'engine'], async (tabs) => {
    const times: number[][] = tabs.map(() => []);
    for (let round = 0; round <= ROUNDS; round++) {
      for (const [i, tab] of tabs.entries()) {
        await tab.bringToFront();
        const time = await tab.evaluate<number>(`run(${FRAMES})`);
        // The first rounds only warm up.
        if (round > 3) times[i].push(time);
      }
    }
    const [bare, engine] = times.map((all) => Math.min(...all));
    return {
      'engine/bare': (engine / bare).toFixed(2),
      'engine/frame': `${engine.toFixed(2)} ms`,
      'bare/frame': `${bare.toFixed(2)} ms`,
    };
  });
