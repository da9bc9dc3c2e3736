// What the sage of office awards: the plaque of a rank, and the scroll that the sums stand on.
import { shades } from '../base/colour.mjs';
import { tones } from '../base/palette.mjs';
import { castShadow, contour, fillShape, hollow, pen, placed, slab, solid, vertical, within } from '../base/solid.mjs';
import { gem } from '../looks/motifs.mjs';

const { gold, red, wood, paper } = tones;
const jade = shades('#1FB88A');

/** Four corners, each as if it were the upper left one. */
const corners = (ctx, wide, high, draw) => {
  for (const x of [0, 1])
    for (const y of [0, 1]) placed(ctx, x * wide, y * high, 0, [x ? -1 : 1, y ? -1 : 1], () => draw(x, y));
};

const [WIDE, HIGH] = [330, 110];
function sign(ctx) {
  const at = (inset) => slab(inset, inset, WIDE - inset * 2, HIGH - inset * 2, 26 - inset * 0.6);
  solid(ctx, at(6), gold, { x: WIDE / 2, y: HIGH / 2, r: 170, rim: 3, edge: 1.3 });
  fillShape(ctx, at(14), gold.rim);
  fillShape(ctx, at(16), vertical(ctx, 16, HIGH - 16, '#0E8A6A', '#0A6E5C', '#06483E'));
  hollow(ctx, at(16), 'rgba(0,26,22,.85)', 9, 0, 4);
  contour(ctx, at(21), 'rgba(255,226,140,.75)', 2);
  corners(ctx, WIDE, HIGH, () => {
    // A cloud in gold grows out of each corner.
    solid(
      ctx,
      pen(
        'M5 33C1 26 3 17 9 15C8 7 18 2 25 7C32 4 40 9 37 16C35 21 28 20 26 16C27 24 21 29 15 27C19 31 18 38 12 38C9 38 6 36 5 33Z',
      ),
      gold,
      { x: 19, y: 19, r: 18, rim: 2.4, edge: 1 },
    );
    gem(ctx, 17.6, 17, 5.2, red);
  });
}

const [LONG, TALL] = [420, 130];
const rod = (ctx) => {
  solid(ctx, slab(9, 10, 20, TALL - 20, 7), wood, { x: 19, y: TALL / 2, r: 12, rim: 2.8, edge: 1.2 });
  for (const y of [3, TALL - 21])
    solid(ctx, slab(6, y, 26, 18, 7), gold, { x: 19, y: y + 9, r: 14, rim: 2.6, edge: 1.1 });
  for (const y of [24, TALL - 29]) solid(ctx, slab(8, y, 22, 5, 2), gold, { x: 19, y, r: 12, rim: 1.6, edge: 0.6 });
  gem(ctx, 19, 12, 4, red);
  gem(ctx, 19, TALL - 12, 4, red);
};
function scroll(ctx) {
  const sheet = slab(22, 18, LONG - 44, TALL - 36, 4);
  ctx.save();
  castShadow(ctx, 'rgba(20,30,10,.5)', 6, 0, 3);
  fillShape(ctx, sheet, paper.rim);
  ctx.restore();
  contour(ctx, sheet, paper.rim, 5);
  // Red silk between two bands of jade.
  fillShape(ctx, sheet, vertical(ctx, 18, TALL - 18, jade.light, jade.body, jade.shade));
  fillShape(ctx, slab(22, 28, LONG - 44, TALL - 56, 0), '#E0A83C');
  fillShape(
    ctx,
    slab(22, 30.4, LONG - 44, TALL - 60.8, 0),
    vertical(ctx, 30, TALL - 30, '#8E1030', '#C4243E', '#A0162E'),
  );
  within(ctx, sheet, () => {
    for (const x of [22, LONG - 22]) {
      const dim = ctx.createLinearGradient(x, 0, x === 22 ? x + 28 : x - 28, 0);
      dim.addColorStop(0, 'rgba(50,0,16,.65)');
      dim.addColorStop(1, 'rgba(50,0,16,0)');
      fillShape(ctx, slab(0, 0, LONG, TALL, 0), dim);
    }
  });
  rod(ctx);
  placed(ctx, LONG, 0, 0, [-1, 1], rod);
}

export const pictures = {
  luckyLuXing_sign: { size: [WIDE, HIGH], borders: 40, draw: sign },
  luckyLuXing_scroll: { size: [LONG, TALL], borders: 50, draw: scroll },
};
