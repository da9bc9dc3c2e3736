import type { Place } from '../../engine/display';
import { column, type Part, picture } from '../../engine/skin';

/** Stands where a list is empty: somebody sleeps there over what is said. */
export const nothing = (said: Part, place: Place) =>
  column({ gap: 8, across: 'middle', ...place }, picture('cui_nothing_png', { width: 150, height: 118 }), said);
