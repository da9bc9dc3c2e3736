// The great win, cut into a plaque, its carved letters and what surrounds them.
import { glow } from '../../art/base/light.mjs';
import { tones } from '../../art/base/palette.mjs';
import { castShadow, contour, disc, fillShape, placed, rays, slab, vertical, within } from '../../art/base/solid.mjs';
import { CARVINGS, HARVEST, sign } from '../../art/kit/carving.mjs';
import { finFan, scallop } from '../../art/kit/ornaments.mjs';
import { rollingAmount } from '../../art/kit/rolls.mjs';

const {
  plaque,
  deep,
  side,
  face,
  foot,
  heart: [across, down],
  bar: [top, bottom],
} = CARVINGS.win;
const { gold } = tones;

export const plate = (ctx) => {
  const shapes = HARVEST.map((parts) => sign(...parts));
  const ground = (path) => {
    for (const shape of shapes) shape(path);
    for (const [, x, y, scale] of HARVEST) disc(x, y + 12, across * scale, down * scale)(path);
    slab(-214, top, 432, bottom - top, 14)(path);
  };
  ctx.lineJoin = 'round';
  ctx.save();
  castShadow(ctx, `${deep}C8`, 26, 0, 12);
  contour(ctx, ground, gold.rim, 68, 0, 9);
  ctx.restore();
  contour(ctx, ground, vertical(ctx, -140, 160, gold.light, gold.body, gold.shade), 62, 0, 4);
  contour(ctx, ground, gold.rim, 51, 0, 4);
  contour(ctx, ground, deep, 47, 0, 4);
  contour(ctx, ground, vertical(ctx, -140, 150, ...plaque), 44, 0, 6);
  fillShape(ctx, ground, vertical(ctx, -146, 144, ...plaque));
};

const carved = (shape) => (ctx) => {
  const moved = (dx, dy) => (path) => placed(path, dx, dy, 0, 1, shape);
  ctx.lineJoin = 'round';
  for (let depth = 10; depth >= 0; depth -= 1) contour(ctx, shape, depth > 6 ? side[1] : side[0], 9, 0, depth);
  fillShape(ctx, shape, foot);
  within(ctx, moved(-1.4, -2.8), () => {
    fillShape(ctx, shape, '#fff');
    within(ctx, moved(1.8, 2.6), () => fillShape(ctx, shape, vertical(ctx, -114, 118, ...face)));
  });
  const shine = vertical(ctx, -120, -4, 'rgba(255,255,255,.1)', 'rgba(255,255,255,.42)');
  within(ctx, shape, () => fillShape(ctx, slab(-140, -160, 280, 148, 0), shine));
};

/** Each letter with its place on the plaque. */
export const letters = HARVEST.map(([name, x, y, scale, turn]) => ({
  at: [x, y],
  draw: carved(sign(name, 0, 0, scale, turn)),
}));

// Soft lights are drawn small and shown large.
export const light = (ctx) => rays(ctx, 0, 0, 420, '#8E7CFF', { count: 12 });
export const bloom = (ctx) => glow(ctx, 0, 0, 260, '#FFB02E', 0.9, 'source-over');
export const shell = (ctx) => scallop(ctx, 190);
export const fin = (ctx) => finFan(ctx, [130, 176, 206, 212, 198, 166, 120]);

/** Stands in for the live label that takes this slot in the game. */
export const ROLLS = 12;
export const amount = (ctx, frame) => {
  const won = Math.round(8888888 * (frame / (ROLLS - 1)) ** 1.6);
  rollingAmount(
    ctx,
    String(won)
      .padStart(7, '0')
      .replace(/(?=(...)+$)/g, ','),
    0,
    0,
    frame === ROLLS - 1 ? 0 : 5,
  );
};
