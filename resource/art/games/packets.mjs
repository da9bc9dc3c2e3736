// What falls from the sky when packets rain.
import { tones } from '../base/palette.mjs';
import { centred, pen, placed, solid } from '../base/solid.mjs';
import { packet } from '../draws/packets.mjs';
import { both } from '../looks/motifs.mjs';

/**
 * Drawn for the right wing; both adds the left.
 */
const FEATHERS = [
  'M16 10C24 14 34 12 39 4C32 4 26 2 18 0Z',
  'M15 4C26 6 37 0 41 -9C33 -6 26 -6 17 -6Z',
  'M14 -2C24 -6 34 -14 39 -26C29 -20 19 -18 13 -12Z',
];
const winged = (ctx) => {
  both(ctx, () => {
    for (const feather of FEATHERS) solid(ctx, pen(feather), tones.pearl, { x: 28, y: -4, r: 16, rim: 2, edge: 0.7 });
  });
  placed(ctx, 0, 4, 0, 0.36, () => {
    // The shift happens inside the 0.36 scale: it counts as 36 to the left and about 46 up, and
    // brings the packet's own point 100, 128 to 0, 4.
    ctx.translate(-100, -128);
    packet(ctx, 0);
  });
};

export const pictures = { pak_drop: centred([84, 80], winged) };
