/*
 * Paints one moment of an explosion around 0, 0, with `t` running from 0 to 1 and `r` scaling it.
 * The lobes are worked out first, then painted tone by tone, and coins and glints fly over them.
 * No draw from the dice depends on `t`, so with one seed each lobe and spark keeps its own chances
 * through all frames; a draw inside one of the timed branches would break that.
 */
import { fade, mix } from '../base/colour.mjs';
import { glint, glow, radial, spikes } from '../base/light.mjs';
import { between, clamp, dice, easeOut, lerp, polar, TAU } from '../base/numbers.mjs';
import { coin } from './treasure.mjs';

/** A cloud of golden fire: it flares white, swells, opens in the middle and drifts apart among coins and sparks. */
export const explosion = (ctx, t, r = 70, seed = 5) => {
  const rnd = dice(seed);
  const out = easeOut(t);
  ctx.save();
  glow(ctx, 0, 0, r * 1.8, '#FFB52E', 0.95 * (1 - t) ** 3);
  if (t < 0.6) {
    ctx.globalAlpha = 1 - t / 0.6;
    ctx.fillStyle = radial(ctx, 0, 0, 0, r * 1.9, [
      [0, '#FFFFFF'],
      [0.45, '#FFF3B0'],
      [1, fade('#FFC93C', 0.25)],
    ]);
    ctx.fill(spikes(16, r * lerp(1.1, 1.95, out), r * 0.34, (i) => (i % 2 ? 0.7 : 1)));
    ctx.globalAlpha = 1;
  }
  const lobes = [];
  for (const [count, far, fat, gone] of [
    [6, 0.3, 0.46, 0.5],
    [12, 0.74, 0.36, 1],
  ]) {
    for (let i = 0; i < count; i++) {
      const angle = ((i + between(rnd, -0.3, 0.3)) / count) * TAU;
      const d = r * far * lerp(0.45, 1.2, out) * between(rnd, 0.88, 1.16);
      // A lobe stays full for a while and then shrinks. With even chances an inner one, gone at
      // 0.5, holds until about 0.29.
      const life = clamp((1 - t / (gone * between(rnd, 0.85, 1.12))) * 2.4);
      lobes.push({
        x: Math.cos(angle) * d,
        y: Math.sin(angle) * d - t * r * 0.14,
        angle,
        s: r * fat * between(rnd, 0.8, 1.2) * life ** 0.5 * lerp(0.75, 1, out),
      });
    }
  }
  // The fire burns out from the middle: every lobe is eaten away to a crescent that faces outwards.
  const eaten = clamp((t - 0.4) * 2);
  const puff = ({ x, y, angle, s }, scale, grow, lift) => {
    const [cx, cy, radius] = [x - s * lift * 0.8, y - s * lift, s * scale + grow];
    // Half an opening of pi is a full circle; as `eaten` grows, the arc narrows to 1.75 on each
    // side of the outward direction.
    const open = lerp(Math.PI, 1.75, eaten);
    ctx.beginPath();
    ctx.arc(cx, cy, radius, angle - open, angle + open);
    if (eaten) {
      // The closing curve is pulled from behind the lobe to its outer side, which hollows it into
      // a crescent.
      const [bx, by] = polar(angle, radius * lerp(-1.6, 1.1, eaten));
      const [hx, hy] = polar(angle - open, radius);
      ctx.quadraticCurveTo(cx + bx, cy + by, cx + hx, cy + hy);
    }
    ctx.fill();
  };
  // Every tone covers the whole cloud before the next begins, so the lobes melt into one body.
  const cool = (hot, cold) => mix(hot, cold, clamp(t * 1.25));
  // Full until about 0.69, then down to 0 at the end.
  ctx.globalAlpha = clamp(3.2 - t * 3.2);
  for (const [scale, grow, lift, color] of [
    [1, 2.6, 0, '#8A2A08'],
    [1, 0, 0, cool('#FF9A1E', '#E8581A')],
    [0.84, 0, 0.12, cool('#FFC93C', '#FF9A1E')],
    [0.6, 0, 0.26, cool('#FFF0A0', '#FFC93C')],
    [0.32, 0, 0.4, cool('#FFFFFF', '#FFE88A')],
  ]) {
    ctx.fillStyle = color;
    lobes.forEach((lobe) => {
      // Lobes of 1.5 or less are left out, or the dark layer's extra 2.6 would still show them as
      // dots.
      lobe.s > 1.5 && puff(lobe, scale, grow, lift * (1 - eaten));
    });
  }
  ctx.globalAlpha = 1;
  if (t < 0.4) glow(ctx, 0, 0, r * 1.1, '#FFF3B0', 1 - t / 0.4);
  for (let i = 0; i < 18; i++) {
    const a = (i / 18) * TAU + between(rnd, -0.2, 0.2);
    const d = r * lerp(0.3, between(rnd, 1.15, 1.75), out);
    const s = r * between(rnd, 0.07, 0.13) * (1.25 - t * 0.8);
    ctx.save();
    ctx.translate(Math.cos(a) * d, Math.sin(a) * d + t * t * r * 0.2);
    // Every third piece is a coin, six of the eighteen, and spins two rounds from its own starting
    // point.
    if (i % 3) glint(ctx, 0, 0, s * 1.1, 1.3 - t);
    else coin(ctx, s, (t * 2 + i * 0.13) % 1);
    ctx.restore();
  }
  ctx.restore();
};
