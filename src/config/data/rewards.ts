import type { Pair, Reward } from '../table';

/** Rewards side by side, without the brackets of a list of lists. */
export const pairs = (...list: Pair[]): Pair[] => list;
export const toReward = ([itemId, count]: Pair): Reward => ({ itemId, count });
export const rewards = (...list: Pair[]): Reward[] => list.map(toReward);

/** Records with their places as ids. */
export const numbered = <T extends object>(records: readonly T[], first = 1): (T & { id: number })[] =>
  records.map((record, place) => ({ id: first + place, ...record }));

export const repeat = <T>(times: number, make: (place: number) => T): T[] =>
  Array.from({ length: times }, (_, place) => make(place));
