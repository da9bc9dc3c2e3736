// Lights and coins that many armatures share.
import { fade } from '../../art/base/colour.mjs';
import { bubble as bubbleOf, glint, glow } from '../../art/base/light.mjs';
import { icon } from '../../art/icons/icons.mjs';
import { explosion } from '../../art/shots/hits.mjs';

export const coin = (ctx) => icon(ctx, '金币', 0, 0, 60);
/** The same where energy is played for. */
export const charge = (ctx) => icon(ctx, '能量', 0, 0, 60);
export const bubble = (ctx) => bubbleOf(ctx, 0, 0, 16);

export const star = (colour) => (ctx) => {
  glow(ctx, 0, 0, 60, colour, 0.9, 'source-over');
  glint(ctx, 0, 0, 70);
};

/** A ring of light; `high` presses it flat, as if it lay on the ground. */
export const ring =
  (colour, high = 1) =>
  (ctx) => {
    for (const [width, alpha] of [
      [34, 0.14],
      [18, 0.28],
      [6, 0.85],
    ]) {
      ctx.beginPath();
      ctx.ellipse(0, 0, 200, 200 * high, 0, 0, Math.PI * 2);
      ctx.lineWidth = width;
      ctx.strokeStyle = fade(colour, alpha);
      ctx.stroke();
    }
  };

/** A cloud of golden fire in ten frames. */
export const blast = (size) => (ctx, frame) => explosion(ctx, 0.02 + frame * 0.1, size, 3);
