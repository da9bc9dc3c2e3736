// The ways to pay at the official site, on the cards of their choice.
import { tones } from '../base/palette.mjs';
import { disc, fillShape, pen, placed, slab, solid } from '../base/solid.mjs';
import { icons } from '../icons/icons.mjs';

export const pictures = {
  /** A purse with a coin that looks out of it. */
  pay_purse: {
    size: [96, 84],
    draw(ctx) {
      placed(ctx, 50, 24, 0.2, 0.62, icons.金币);
      solid(ctx, slab(10, 26, 74, 48, 12), tones.wood, { x: 47, y: 50, r: 40 });
      solid(ctx, pen('M10 38Q10 26 22 26L72 26Q84 26 84 38L84 42L10 42Z'), tones.wood, {
        x: 47,
        y: 30,
        r: 34,
        rim: 1.6,
      });
      solid(ctx, slab(60, 42, 30, 20, 9), tones.gold, { x: 75, y: 52, r: 16, rim: 1.8 });
      fillShape(ctx, disc(71, 52, 4), tones.gold.rim);
    },
  },
  /** A card with its chip. */
  pay_card: {
    size: [96, 84],
    draw(ctx) {
      placed(ctx, 48, 42, -0.08, 1, () => {
        solid(ctx, slab(-38, -26, 76, 52, 9), tones.sky, { r: 40 });
        fillShape(ctx, slab(-38, -15, 76, 10, 0), tones.sky.rim);
        solid(ctx, slab(-29, 2, 18, 13, 4), tones.gold, { x: -20, y: 8, r: 10, rim: 1.2 });
        for (const x of [2, 14]) fillShape(ctx, slab(x, 10, 9, 4, 2), tones.sky.light);
      });
    },
  },
};
