// The plain bar over small games, and the round button that explains a screen.
import { lettering } from '../base/lettering.mjs';
import { inks, tones } from '../base/palette.mjs';
import { fillShape, slab, tube, vertical } from '../base/solid.mjs';
import { BUTTONS, keycap } from '../kit/buttons.mjs';

/**
 * Draws a blue bar with a golden line along its foot, and a gold key with a question mark.
 */
export const pictures = {
  cui_gamebar: {
    size: [64, 78],
    borders: [20, 0, 20, 0],
    draw(ctx) {
      fillShape(ctx, slab(0, 0, 64, 69, 0), vertical(ctx, 0, 69, '#1F68CC', '#12469C', '#0B2F78'));
      // It runs from -20 to 84 on a picture 64 wide, so the ends of the line fall outside and do
      // not show.
      const foot = (c) => {
        c.moveTo(-20, 69);
        c.lineTo(84, 69);
      };
      tube(ctx, foot, 5, tones.gold, 1.8);
    },
  },
  cui_helpBtn: {
    size: [76, 62],
    draw(ctx) {
      keycap(ctx, 6, 2, 64, 55, 22, BUTTONS.gold);
      lettering(ctx, '?', 38, 28, { size: 40, ink: inks.onGold });
    },
  },
};
