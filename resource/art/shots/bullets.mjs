/*
 * Draws the fading tail and the shaded ball that bullets are made of, both around 0, 0 and in
 * colours the caller hands in.
 */
import { fade, mix } from '../base/colour.mjs';
import { disc, linear, radial } from '../base/light.mjs';
import { lerp } from '../base/numbers.mjs';
import { trace } from '../guns/metal.mjs';

/** The tail a bullet draws behind it: wide at the head, gone at the end. */
export const tail = (ctx, { width, length, color, hot }) => {
  for (let i = 0; i < 7; i++) {
    const t = i / 6;
    // Each of the seven passes is narrower, shorter and nearer to `hot`, so the brightest core
    // ends up on top.
    const [w, l, c] = [width * lerp(1.05, 0.25, t), length * lerp(1, 0.5, t), mix(color, hot, t)];
    ctx.fillStyle = linear(ctx, 0, 0, 0, l, [
      [0, fade(c, 0.36 + t * 0.4)],
      [1, fade(c, 0)],
    ]);
    ctx.fill(
      trace([
        [-w, 0],
        [-w * 0.9, l * 0.5, 0, l],
        [w * 0.9, l * 0.5, w, 0],
        [0, -w * 1.2, -w, 0],
      ]),
    );
  }
};

export const orb = (ctx, r, stops) => {
  disc(ctx, 0, 0, r);
  ctx.fillStyle = radial(ctx, 0, 0, 0, r, stops, -r * 0.3, -r * 0.35);
  ctx.fill();
};
