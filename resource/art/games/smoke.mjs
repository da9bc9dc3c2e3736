// Smoke in curls, as it comes from dragons and from eggs that hold nothing.
import { contour, disc, fillShape, vertical } from '../base/solid.mjs';

const LOBES = [
  [-46, 14, 30],
  [42, 16, 32],
  [-18, -14, 36],
  [22, -10, 30],
  [0, 18, 38],
];
const all =
  (grow, dx = 0, dy = 0) =>
  (c) => {
    for (const [x, y, r] of LOBES) disc(x + dx, y + dy, r + grow)(c);
  };
const curls = (c) => {
  for (const [x, y, r] of LOBES) {
    c.moveTo(x + r * 0.62 * Math.cos(-2.9), y + r * 0.62 * Math.sin(-2.9));
    c.arc(x, y, r * 0.62, -2.9, -0.6);
  }
};

/** `lit` shines up from below; `body` runs from top to bottom. */
export const smoke =
  ({ lit, ink, body, curl }) =>
  (ctx) => {
    ctx.lineCap = 'round';
    if (lit) fillShape(ctx, all(4, 1, 3), lit);
    fillShape(ctx, all(3), ink);
    fillShape(ctx, all(0), vertical(ctx, -50, 56, ...body));
    contour(ctx, curls, ink, 5, 1, 3);
    contour(ctx, curls, curl, 3.4);
  };
