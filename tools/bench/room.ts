import { inBrowser } from './_browser';
import type { RoomTimes } from './_room';

const WARM = 10;
const ROUNDS = 15;
const BEAM = 20;
/** Seconds of each bonus game; what is left of it waits for the next one. */
const GAME = 20;

const sorted = (values: number[]): number[] => values.toSorted((a, b) => a - b);
const lines = (name: string, rounds: readonly RoomTimes[]): Record<string, string | number> => {
  const frames = sorted(rounds.flatMap((round) => round.frames));
  const garbage = sorted(rounds.map((round) => round.garbage));
  return {
    [`${name}/frame`]: `${frames[frames.length >> 1].toFixed(2)} ms`,
    [`${name}/slow`]: `${frames[Math.floor(frames.length * 0.99)].toFixed(2)} ms`,
    [`${name}/garbage`]: `${(garbage[garbage.length >> 1] / 1e6).toFixed(2)} MB/s`,
    [`${name}/draws`]: Math.max(...rounds.map((round) => round.draws)),
  };
};

/** Four seats firing at full rate into sixty fish; the same with a beam, while a great boss falls, and amid bonus games. */
export const bench = (): Promise<Record<string, string | number>> =>
  inBrowser(['room'], async ([tab]) => {
    const play = async (seconds: number): Promise<RoomTimes[]> => {
      const rounds: RoomTimes[] = [];
      for (let second = 0; second < seconds; second++) rounds.push(await tab.evaluate<RoomTimes>('run(1)'));
      return rounds;
    };
    await play(WARM);
    const calm = await play(ROUNDS);
    const touch = await tab.evaluate<number>('touch()');
    // Its art comes with the first shots; later its fish may have been caught.
    for (let tries = 0; !(await tab.evaluate<boolean>('beam()')); tries++) {
      if (tries === BEAM) throw new Error('There is no beam');
      await play(1);
      await tab.waitForTimeout(500);
    }
    const beam: RoomTimes[] = [];
    for (let second = 0; second < BEAM; second++) {
      beam.push(...(await play(1)));
      await tab.evaluate('beam()');
    }
    await tab.evaluate('calm()');
    // The first time brings its art.
    for (const rounds of [ROUNDS, 0]) {
      await tab.evaluate('boss()');
      await tab.waitForTimeout(2000);
      await play(rounds);
    }
    const show = await play(ROUNDS);
    const games: RoomTimes[] = [];
    for (const type of await tab.evaluate<number[]>('games')) {
      await tab.evaluate(`play(${type})`);
      games.push(...(await play(GAME)));
    }
    return {
      ...lines('room', calm),
      'room/touch': `${touch} frames`,
      ...lines('beam', beam),
      ...lines('boss', show),
      ...lines('games', games),
    };
  });
