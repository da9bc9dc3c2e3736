import type { FishPathStep } from './fish';

const FLIP = 2;

/** Where a fish is on its way, from where it began. */
export interface Place {
  x: number;
  y: number;
  /** In degrees. */
  turn: number;
  flipped: boolean;
  over: boolean;
}

/** Finds a fish on its path after so many milliseconds; writes into `place`, as this runs for every fish each frame. */
export const placeAt = (steps: readonly FishPathStep[], ms: number, place: Place): void => {
  place.x = place.y = place.turn = 0;
  place.flipped = false;
  place.over = false;
  let left = ms;
  for (const { x, y, r, d, e } of steps) {
    const part = left >= d ? 1 : left / d;
    place.x += x * part;
    place.y += y * part;
    place.turn += r * part;
    if (part < 1) return;
    left -= d;
    if (e === FLIP) place.flipped = !place.flipped;
  }
  place.over = true;
};
