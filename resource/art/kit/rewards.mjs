import { fillShape, slab } from '../base/solid.mjs';

/** A band of calm water across the screen, on which rewards lie. */
export function rewardBand(ctx, y, w, h) {
  const across = (...colors) => {
    const fade = ctx.createLinearGradient(0, 0, w, 0);
    colors.forEach((color, i) => {
      fade.addColorStop(i / (colors.length - 1), color);
    });
    return fade;
  };
  fillShape(ctx, slab(0, y, w, h, 0), across('#0A2F8000', '#0A2F80D8', '#123F9EE8', '#0A2F80D8', '#0A2F8000'));
  for (const level of [y, y + h - 3])
    fillShape(ctx, slab(0, level, w, 3, 0), across('#FFC93C00', '#FFC93C', '#FFF3B0', '#FFC93C', '#FFC93C00'));
}
