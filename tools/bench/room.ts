import { inBrowser } from './_browser';
import type { RoomTimes } from './_room';

const WARM = 10;
const ROUNDS = 15;

/** Four seats firing at full rate into sixty fish. */
export const bench = (): Promise<Record<string, string | number>> =>
  inBrowser(['room'], async ([tab]) => {
    const second = (): Promise<RoomTimes> => tab.evaluate<RoomTimes>('run(1)');
    for (let round = 0; round < WARM; round++) await second();
    const rounds: RoomTimes[] = [];
    for (let round = 0; round < ROUNDS; round++) rounds.push(await second());
    const sorted = (values: number[]): number[] => values.sort((a, b) => a - b);
    const frames = sorted(rounds.flatMap((round) => round.frames));
    const garbage = sorted(rounds.map((round) => round.garbage));
    return {
      'room/frame': `${frames[frames.length >> 1].toFixed(2)} ms`,
      'room/slow': `${frames[Math.floor(frames.length * 0.99)].toFixed(2)} ms`,
      'room/garbage': `${(garbage[garbage.length >> 1] / 1e6).toFixed(2)} MB/s`,
      'room/draws': Math.max(...rounds.map((round) => round.draws)),
    };
  });
