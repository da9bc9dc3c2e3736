import type { Page } from 'playwright-core';
import type { RoomTimes } from './_room';

const sorted = (values: number[]): number[] => values.toSorted((a, b) => a - b);

/** Lets the pond live for so many seconds, and measures each. */
export const live = async (tab: Page, seconds: number): Promise<RoomTimes[]> => {
  const rounds: RoomTimes[] = [];
  for (let second = 0; second < seconds; second++) rounds.push(await tab.evaluate<RoomTimes>('run(1)'));
  return rounds;
};

/** What these seconds took, in the words of the goals. */
export const lines = (name: string, rounds: readonly RoomTimes[]): Record<string, string | number> => {
  const frames = sorted(rounds.flatMap((round) => round.frames));
  const garbage = sorted(rounds.map((round) => round.garbage));
  return {
    [`${name}/frame`]: `${frames[frames.length >> 1].toFixed(2)} ms`,
    [`${name}/slow`]: `${frames[Math.floor(frames.length * 0.99)].toFixed(2)} ms`,
    [`${name}/garbage`]: `${(garbage[garbage.length >> 1] / 1e6).toFixed(2)} MB/s`,
    [`${name}/draws`]: Math.max(...rounds.map((round) => round.draws)),
  };
};
