// The great win, cut into a plaque, its carved letters and what surrounds them.
import { glow } from '../../art/base/light.mjs';
import { fillShape, rays, slab, vertical, within } from '../../art/base/solid.mjs';
import { carve, HARVEST, plaque, sign } from '../../art/kit/carving.mjs';
import { finFan, scallop } from '../../art/kit/ornaments.mjs';
import { rollingAmount } from '../../art/kit/rolls.mjs';

export const plate = (ctx) => plaque(ctx, HARVEST, 'win');

const carved = (shape) => (ctx) => {
  carve(ctx, [shape], 'win');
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
