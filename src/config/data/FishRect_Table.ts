/*
 * Turns the hit areas of each art from bare [x, y, w, h] lists into named rectangles, keyed by
 * art.
 */
import type { T_FishRect } from '../fish';
import { FISH_ART } from './fishArt.mjs';

export const FishRect_Table: Record<string, T_FishRect[]> = Object.fromEntries(
  Object.entries(FISH_ART).map(([art, { areas }]) => [art, areas.map(([x, y, w, h]) => ({ x, y, w, h }))]),
);
