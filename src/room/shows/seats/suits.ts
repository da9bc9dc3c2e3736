import type { Dictionary } from '../../../core/util/Dictionary';

/** Suits of these kinds multiply by their own power, all others by two. */
const POWERED: ReadonlySet<number> = new Set([3, 5]);

export const timesOf = (kind: number, power?: number | null): number =>
  POWERED.has(Number(kind)) ? Math.round((power ?? 1) * 100) / 100 || 1 : 2;
/** The coins before the suits of a kill list multiplied them: so many are counted until the suits have their turn. */
export const beforeSuits = (coins: number, killList?: Dictionary<number, number>): number =>
  killList ? Math.round(killList.keys.reduce((left, kind) => left / timesOf(kind, killList.get(kind)), coins)) : coins;
