// How things look as items: each drawn around 0, 0 within 32 units, as icons are, and shown 100 pixels high.
import { lettering } from '../base/lettering.mjs';
import { fonts, tones } from '../base/palette.mjs';
import { fillShape, pen, placed, slab, solid } from '../base/solid.mjs';

export const item = (draw) => ({
  size: [104, 104],
  draw: (ctx) => placed(ctx, 52, 51, 0, 1.52, draw),
});

const PIECE = pen(
  'M-26 -19Q-26 -23 -22 -23L-8 -23C-4 -23 -9 -32 0 -32C9 -32 4 -23 8 -23L20 -23Q24 -23 24 -19L24 -7C24 -3 32 -8 32 1C32 10 24 5 24 9L24 22Q24 26 20 26L7 26C3 26 8 17 0 17C-8 17 -3 26 -7 26L-22 26Q-26 26 -26 22Z',
);

/** A piece of something, to be joined with others; its colour tells how dear the whole is. */
export const pieceOf = (draw, tone) => (c) => {
  solid(c, PIECE, tone, { r: 32, rim: 2.2 });
  fillShape(c, slab(-20, -17, 38, 37, 9), 'rgba(8,20,70,.22)');
  placed(c, -1, 2, 0, 0.6, draw);
};

/** A small flag in the lower right corner. */
export const flagged =
  (draw, text, tone = tones.red) =>
  (c) => {
    draw(c);
    const half = 4 + text.length * 5.2;
    solid(c, slab(28 - half * 2, 13, half * 2, 15, 5), tone, { x: 28 - half, y: 20, r: half, rim: 1.8 });
    lettering(c, text, 28 - half, 20.6, {
      size: 11.5,
      font: fonts.number,
      rim: 2.6,
      ink: { fill: ['#FFFFFF', '#FFF3C8'], rim: tone.rim },
    });
  };
