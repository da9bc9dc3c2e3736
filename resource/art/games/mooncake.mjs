// Sixteen mooncakes in their box. They show as large as a thumb, so everything on them is plain and bold.
import { polar, TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
  contour,
  disc,
  fillShape,
  glint,
  hollow,
  pen,
  placed,
  radial,
  slab,
  solid,
  star,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';

const CRUST = { light: '#FFE9A0', body: '#F7AE3C', shade: '#C8651C', rim: '#5E220C' };
const BOX = { light: '#FF9A86', body: '#D42C44', shade: '#8A0E34', rim: '#4A0420' };

/**
 * Ten discs of 0.3 r sit at 0.86 r, close enough to overlap, and the middle disc fills the rest;
 * the bumps reach 1.16 r, about 51 for r 44.
 */
const rimmed = (r) => (c) => {
  for (let i = 0; i < 10; i++) {
    const [x, y] = polar((i / 10) * TAU + 0.1, r * 0.86);
    disc(x, y, r * 0.3)(c);
  }
  disc(0, 0, r * 0.9)(c);
};
const FLOWER = Array.from({ length: 4 }, (_, i) => (i / 4) * TAU + TAU / 8);

export const cake = (ctx) => {
  // The scale is still on the context when cake ends, so a caller has to save and restore around
  // it.
  ctx.scale(1.1, 0.95);
  const shape = rimmed(44);
  // The rim comes first because it also runs along the discs' inner arcs, which the fill then
  // hides.
  contour(ctx, shape, CRUST.rim, 9, 0, 1);
  fillShape(ctx, shape, radial(ctx, -12, -18, 74, CRUST.light, CRUST.body, CRUST.body, CRUST.shade));
  contour(ctx, disc(0, 0, 32), '#B4561C', 5);
  for (const turn of FLOWER)
    placed(ctx, 0, 0, turn, 1, () => {
      fillShape(ctx, disc(14, 0, 12, 8.5), '#B4561C');
      fillShape(ctx, disc(14, 1.4, 9, 6), '#FFD66A');
    });
  fillShape(ctx, disc(0, 0, 6.5), '#B4561C');
  glint(ctx, -24, -29, 13, 5.5, -0.7, 0.95);
};

/** A quarter of the cake, with its filling. */
export const piece = (ctx) => {
  const cut = pen('M2 2L60 2L60 -60L2 -60Z');
  ctx.translate(-18, 18);
  within(ctx, cut, () => cake(ctx));
  ctx.lineCap = 'round';
  contour(ctx, pen('M3 -42L3 0L46 0'), CRUST.rim, 13);
  // The filling's line is thinner and stops 4 short of the crust's at both ends, so crust shows
  // around it.
  contour(ctx, pen('M3 -38L3 0L42 0'), '#A8341C', 6);
};

/** A coin with a dark field for its number. */
export const prize = (ctx) => {
  ctx.scale(1, 0.84);
  contour(ctx, disc(0, 1, 50), tones.gold.rim, 9);
  fillShape(ctx, disc(0, 0, 50), radial(ctx, -16, -22, 84, '#FFFBD0', '#FFD23C', '#F09A14'));
  fillShape(ctx, disc(0, 0, 41), '#7A3B00');
  // Smaller by 2 and lower by 2 than the dark disc, so a dark crescent 4 deep stays at the top and
  // none at the bottom.
  fillShape(ctx, disc(0, 2, 39), vertical(ctx, -40, 40, '#8A1230', '#D42C44'));
  glint(ctx, -30, -35, 10, 4.5, -0.75);
};

export const steam = (ctx) => {
  for (const [x, y, r] of [
    [-14, 4, 17],
    [13, 6, 15],
    [0, -9, 19],
  ])
    fillShape(ctx, disc(x, y, r), radial(ctx, x - 4, y - 5, r * 1.3, '#FFFFFF', '#FFF0C8F0', '#FFC87AC0'));
};

const [WELL, HIGH] = [130, 114];
/**
 * Four wells of 130 from x 50 end at 570, which leaves 50 on the right of the 620 wide picture
 * too.
 */
const [LEFT, TOP] = [50, 114];

const screen = (ctx, x, y, w, h) => {
  const shape = slab(x, y, w, h, 22);
  fillShape(ctx, shape, vertical(ctx, y, y + h, '#2A0618', '#5E0A2A'));
  hollow(ctx, shape, 'rgba(20,0,16,.9)', 12, 0, 5);
  tube(ctx, shape, 9, tones.gold, 3.4);
};

export const pictures = {
  luckyJz_board: {
    size: [620, 600],
    draw(ctx) {
      const box = slab(9, 8, 602, 584, 46);
      solid(ctx, box, BOX, { x: 310, y: 300, r: 400, rim: 8, edge: 2 });
      tube(ctx, slab(21, 20, 578, 560, 36), 11, tones.gold, 3.6);
      screen(ctx, 52, 38, 132, 68);
      screen(ctx, 238, 38, 330, 68);
      placed(ctx, 211, 72, 0, 1, () => solid(ctx, star(0, 0, 22, 9, 4), tones.gold, { r: 20, rim: 4 }));
      for (let i = 0; i < 16; i++) {
        // Well 6 is in column 2 and row 1, both counted from 0: x is 50 + 260 = 310 and y is 114 +
        // 114 = 228.
        const [x, y] = [LEFT + (i % 4) * WELL, TOP + Math.floor(i / 4) * HIGH];
        const well = slab(x + 5, y + 4, WELL - 10, HIGH - 8, 22);
        // The same slab 3 lower goes under the well and shows as a bright lip along its lower
        // edge.
        fillShape(ctx, slab(x + 5, y + 7, WELL - 10, HIGH - 8, 22), '#FF8A7A');
        fillShape(ctx, well, radial(ctx, x + WELL / 2, y + HIGH / 2, 80, '#8A1238', '#5E0628'));
        hollow(ctx, well, 'rgba(30,0,20,.9)', 14, 0, 7);
      }
    },
  },
};
