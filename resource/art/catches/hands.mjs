// What celebrates a hand of cards: a rainbow, a flower, stairs, a pair of shells and bubbles.
import { bubble } from '../base/light.mjs';
import { tones } from '../base/palette.mjs';
import { contour, disc, fillShape, glint, pearl, pen, placed, radial, slab, solid } from '../base/solid.mjs';
import { scallop } from '../kit/ornaments.mjs';

const { gold } = tones;
const BANDS = ['#FF5A7A', '#FF9A3C', '#FFE04A', '#5CE08A', '#3CC8FF', '#8A7CFF'];

export const RAINBOW = 1900;
/** A band of light along the x axis, with foam on its crest. */
export function rainbow(ctx) {
  const wide = 26;
  const top = (-BANDS.length / 2) * wide;
  fillShape(ctx, slab(0, top - 6, RAINBOW, wide * BANDS.length + 18, 0), 'rgba(255,255,255,.3)');
  for (const [i, colour] of BANDS.entries()) {
    const y = top + i * wide;
    fillShape(ctx, slab(0, y, RAINBOW, wide + 1, 0), colour);
    fillShape(ctx, slab(0, y + 3, RAINBOW, wide * 0.3, 0), 'rgba(255,255,255,.4)');
  }
  const puffs = Array.from({ length: 52 }, (_, i) => [i * 37 + 8, top - 2 + (i % 3) * 3, 15 + ((i * 7) % 5) * 3]);
  for (const [x, y, r] of puffs) fillShape(ctx, disc(x + 3, y + 5, r), '#9AD4FF');
  for (const [x, y, r] of puffs) fillShape(ctx, disc(x, y, r), '#FFFFFF');
}

/** A petal that grows upwards from 0, 0. */
export function petal(ctx) {
  const tone = { light: '#FFF0F4', body: '#FF9CC0', shade: '#E8487E', rim: '#8A1450' };
  const shape = pen(
    'M0 0C-50 -60 -92 -160 -66 -236C-54 -272 -22 -282 0 -262C22 -282 54 -272 66 -236C92 -160 50 -60 0 0Z',
  );
  solid(ctx, shape, tone, {
    y: -150,
    r: 120,
    rim: 4,
    edge: 2,
    fill: radial(ctx, 0, -16, 270, '#FFE27A', '#FF6A9C', '#FF9CC4', '#FFE0EC'),
  });
  for (const x of [-30, 0, 30])
    contour(ctx, pen(`M${x * 0.3} -46Q${x * 1.1} -130 ${x} -214`), 'rgba(200,30,100,.34)', 4);
}

/** A floating step of gold that a card stands on. */
export function stair(ctx) {
  solid(ctx, slab(-100, 0, 200, 46, 14), gold, { y: 23, r: 90, rim: 4, edge: 1.6 });
  solid(
    ctx,
    slab(-86, 13, 172, 22, 9),
    { light: '#FF9CA4', body: '#E0304C', shade: '#980F38', rim: '#6E0A24' },
    {
      y: 24,
      r: 70,
      rim: 2,
    },
  );
  for (const x of [-62, 0, 62]) pearl(ctx, x, 24, 8);
  glint(ctx, -70, 6, 18, 3, 0, 0.9);
}

/** Half of a shell, hinge down, bigger than a card. */
export function valve(ctx) {
  scallop(ctx, 190, 9, { light: '#FFE9F0', body: '#FF9AB4', shade: '#E04E7E', rim: '#7D1039' });
  solid(ctx, disc(0, 4, 42, 24), gold, { r: 40, rim: 4 });
  pearl(ctx, 0, 2, 15);
}

export const ball = (ctx) => bubble(ctx, 0, 0, 160);

/** Soft darkness that lifts a show from whatever lies behind it. */
export function shade(ctx) {
  placed(ctx, 0, 0, 0, [900, 420], () =>
    fillShape(ctx, disc(0, 0, 1), radial(ctx, 0, 0, 1, 'rgba(16,4,44,.9)', 'rgba(16,4,44,.74)', 'rgba(16,4,44,0)')),
  );
}
