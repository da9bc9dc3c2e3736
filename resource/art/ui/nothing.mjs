// Who sleeps where a list is empty.
import { lettering } from '../base/lettering.mjs';
import { inks } from '../base/palette.mjs';
import { placed } from '../base/solid.mjs';
import { octopus } from '../minigames/octopus.mjs';

/** Each dream rises and fades: where it is, how it leans and how large. */
const DREAMS = [
  [104, 46, 0.1, 20],
  [122, 26, 0.2, 27],
];
export const pictures = {
  cui_nothing: {
    size: [150, 118],
    draw(ctx) {
      placed(ctx, 66, 76, -0.05, 0.52, () => octopus(ctx, 'violet', ['laughing', 'oh']));
      for (const [x, y, lean, size] of DREAMS)
        placed(ctx, x, y, lean, 1, () => lettering(ctx, 'Z', 0, 0, { size, ink: inks.white, rim: 6 }));
    },
  },
};
