import { glow } from '../base/light.mjs';
import { contour, placed, rays, slab, vertical, within } from '../base/solid.mjs';
import { drawCreature } from '../creatures/creatures.mjs';

/** Creatures in the water: [key, x, y, length, turn, phase]; a negative length swims to the left. */
export function swimmers(ctx, list) {
  for (const [key, x, y, length, turn = 0, phase = 0] of list) {
    placed(ctx, x, y, turn, [Math.sign(length), 1], () =>
      drawCreature(ctx, key, { x: 0, y: 0, size: Math.abs(length), phase }),
    );
  }
}

/** Soft light that fans out behind something great. */
export function sunburst(ctx, x, y, r, color, alpha) {
  ctx.save();
  ctx.globalCompositeOperation = 'lighter';
  ctx.globalAlpha = alpha;
  glow(ctx, x, y, r * 0.7, color, alpha);
  for (const phase of [0.35, 0.44, 0.53]) {
    ctx.globalAlpha = alpha * 0.4;
    rays(ctx, x, y, r, color, { count: 14, phase });
  }
  ctx.restore();
}

/** Tints the water from top to bottom. Multiplied, it grows deeper without turning grey; white leaves it as it is. */
export function deepen(ctx, ...colors) {
  ctx.save();
  ctx.globalCompositeOperation = 'multiply';
  ctx.fillStyle = vertical(ctx, 0, 720, ...colors);
  ctx.fillRect(0, 0, 1280, 720);
  ctx.restore();
}

/** Faint rows of waves, as on old silk, that keep wide blue grounds from looking empty. */
export function waveRows(ctx, x, y, w, h, r = 22) {
  const waves = (c) => {
    for (let row = 0; row * r * 0.5 < h + r; row++) {
      for (let left = x - (row % 2) * r; left < x + w + r; left += r * 2) {
        for (const part of [1, 0.66, 0.33]) {
          c.moveTo(left - r * part, y + row * r * 0.5);
          c.arc(left, y + row * r * 0.5, r * part, Math.PI, 0);
        }
      }
    }
  };
  within(ctx, slab(x, y, w, h, 0), () => contour(ctx, waves, 'rgba(140,215,255,.13)', 1.6));
}
