// Slips of paper on the hunters' board, in the colour of what the boss is worth. Only their middles stretch.
import { fade } from '../base/colour.mjs';
import { tones } from '../base/palette.mjs';
import { contour, disc, fillShape, glint, hollow, pen, placed, slab, solid, vertical, within } from '../base/solid.mjs';

const { gold, silver, violet, sky } = tones;
const [WIDE, HIGH, BORDER] = [120, 140, 24];

/** Worn paper: its edge runs in and out near the corners and is straight where it stretches. */
const SHEET = pen(
  'M6 12L10 5L18 8L24 6L96 6L103 8L109 4L115 11L112 18L114 24L114 116L112 122L116 129L109 135L102 132L96 134L24 134L17 132L11 136L5 128L8 121L6 116L6 24L8 18Z',
);

const slip = ({ paper, deep, nail, trim }) => ({
  size: [WIDE, HIGH],
  borders: BORDER,
  draw(ctx) {
    solid(ctx, SHEET, deep, { x: 60, y: 70, r: 80, rim: 2.4, edge: 1, fill: vertical(ctx, 4, 136, ...paper) });
    within(ctx, SHEET, () => {
      // The edge has darkened, and a corner is turned up.
      hollow(ctx, SHEET, fade(deep.shade, 0.75), 9, 0, 0);
      const frame = slab(13, 13, WIDE - 26, HIGH - 26, 7);
      contour(ctx, frame, fade(deep.rim, 0.42), 3.4);
      contour(ctx, frame, trim, 1.8);
      fillShape(ctx, slab(17, 17, WIDE - 34, HIGH - 34, 5), 'rgba(255,255,255,.34)');
      placed(ctx, WIDE - 6, HIGH - 6, 0, 1, () => {
        fillShape(ctx, pen('M-18 8L8 -18L8 8Z'), fade(deep.rim, 0.5));
        solid(ctx, pen('M-18 6Q-16 -8 -17 -15Q-8 -14 6 -18Z'), deep, { x: -10, y: -8, r: 12, rim: 1.6, edge: 0.6 });
      });
    });
    for (const x of [14, WIDE - 14]) {
      solid(ctx, disc(x, 14, 5.4), nail, { x, y: 14, r: 5, rim: 1.8, edge: 0.7 });
      glint(ctx, x - 1.6, 12.2, 1.8, 1.2, 0, 1);
    }
  },
});

export const pictures = {
  bml_bg8: slip({ paper: ['#FFF3B8', '#FFD66A', '#F2A834'], deep: gold, nail: tones.red, trim: '#FFFBE0' }),
  bml_bg9: slip({ paper: ['#F0DCFF', '#C49AF8', '#9468E4'], deep: violet, nail: gold, trim: '#FBEFFF' }),
  bml_bg10: slip({ paper: ['#DCF4FF', '#9CD2FA', '#62A4EA'], deep: sky, nail: silver, trim: '#F4FCFF' }),
};
