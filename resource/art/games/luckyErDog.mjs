// The button that lends the axe its strength: a fist in a ring.
import { glow } from '../base/light.mjs';
import { tones } from '../base/palette.mjs';
import {
  centred,
  contour,
  disc,
  fillShape,
  glint,
  hollow,
  pen,
  placed,
  radial,
  sheen,
  slab,
  solid,
} from '../base/solid.mjs';
import { around } from '../looks/motifs.mjs';

const { gold, red } = tones;
const skin = { light: '#FFF4E2', body: '#FFD0A6', shade: '#EE9670', rim: '#6E2416' };

/**
 * Built from back to front: cuff, palm, four fingers and then the thumb, which comes late because
 * it crosses the lower ends of the fingers.
 */
function fist(ctx) {
  solid(ctx, slab(-21, 22, 43, 23, 8), gold, { y: 32, r: 24, rim: 3, edge: 1.2 });
  contour(ctx, pen('M-20 33L21 33'), red.body, 5);
  contour(ctx, pen('M-20 30L21 30M-20 36L21 36'), gold.rim, 1.6);
  solid(ctx, pen('M-29 -10C-32 14 -24 26 -14 28L18 28C28 24 32 8 30 -10Z'), skin, { y: 8, r: 32, rim: 3, edge: 1.2 });
  // The fingers are 15.4 wide and start 15.6 to 15.8 apart, so they almost touch; their tops
  // differ in height to form a knuckle line.
  for (const [x, y, high] of [
    [-31, -28, 30],
    [-15.4, -33, 34],
    [0.4, -32, 33],
    [16, -27, 29],
  ])
    solid(ctx, slab(x, y, 15.4, high, 7.4), skin, { x: x + 8, y: y + high / 2, r: 15, rim: 2.8, edge: 1.1 });
  solid(
    ctx,
    pen('M-33 2C-34 -8 -24 -10 -14 -6C-2 -3 12 -4 16 1C20 8 14 14 4 13C-6 13 -10 16 -18 15C-28 14 -32 9 -33 2Z'),
    skin,
    {
      x: -8,
      y: 4,
      r: 22,
      rim: 2.8,
      edge: 1.1,
    },
  );
  contour(ctx, pen('M8 2Q13 4 11 9'), skin.shade, 2);
}

const tap = (ctx) => {
  // The radius of 75 is half the picture's 150, so the glow ends right at the edge.
  glow(ctx, 0, 0, 75, '#FFC23C', 0.8, 'source-over');
  solid(ctx, disc(0, 0, 64), gold, { r: 64, rim: 3.4, edge: 1.6 });
  fillShape(ctx, disc(0, 0, 53), gold.rim);
  // This disc is 2.4 smaller than the dark one beneath, which stays visible as a thin line inside
  // the gold.
  fillShape(ctx, disc(0, 0, 50.6), radial(ctx, 0, -8, 58, '#FFB45A', '#F05A28', '#A81A2A'));
  hollow(ctx, disc(0, 0, 50.6), 'rgba(70,0,16,.75)', 9, 0, 4);
  // The blow is felt all around.
  around(ctx, 12, (_, i) => fillShape(ctx, pen(i % 2 ? 'M38 -3L49 0L38 3Z' : 'M33 -4L49 0L33 4Z'), '#FFE9A0'), 0.13);
  around(ctx, 8, () => {
    fillShape(ctx, disc(58.6, 0, 3.2), gold.rim);
    fillShape(ctx, disc(58.4, -0.4, 2.1), '#FFF8D0');
  });
  // The fist follows the rays, which it partly covers, and precedes the sheen, so that the gloss
  // lies over it too.
  placed(ctx, 1, -3, -0.12, 0.98, fist);
  sheen(ctx, -18, -36, 26, 11, '#FFFFFF', 0.45);
  glint(ctx, -43, -42, 9, 2.4, -0.8);
};

export const pictures = { luckyErDog_tap: centred(150, tap) };
