import type { EventGood } from '../seasons';
import { numbered } from './rewards';

/** A row of packs, each with its twin for energy rooms so many ids further on; 0 sets no limit. */
export const twins = (first: number, step: number, limits: number[]): EventGood[] =>
  numbered(limits.map((times, place) => ({ shopidc: first + place, shopidp: first + place + step, times })));
