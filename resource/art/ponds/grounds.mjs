import { Path2D } from '@napi-rs/canvas';
import { fade, mix, shades } from '../base/colour.mjs';
import { bubble, disc, linear, radial, within } from '../base/light.mjs';
import { between, clamp, dice, lerp, pick } from '../base/numbers.mjs';
import { GROWTH } from './growth.mjs';
import { caustics } from './light.mjs';

/** The height of a ridge line at x; the line is a row of [x, y] and runs softly between them. */
export const ridgeAt = (ridge, x) => {
  const i = Math.max(
    1,
    ridge.findIndex(([px]) => px >= x),
  );
  const [[x0, y0], [x1, y1]] = [ridge[i - 1], ridge[i]];
  const t = clamp((x - x0) / (x1 - x0));
  return lerp(y0, y1, t * t * (3 - 2 * t));
};

export const ridgePath = (ridge, bottom, rough = 0, seed = 1) => {
  const [from, to] = [ridge[0][0], ridge[ridge.length - 1][0]];
  const path = new Path2D();
  path.moveTo(from, bottom);
  for (let x = from; x <= to; x += 5) {
    const [wide, round, small] = [0.021, 0.043, 0.11].map((k, i) => Math.sin(x * k + seed * (i + 1)));
    path.lineTo(x, ridgeAt(ridge, x) - (wide + Math.abs(round) + Math.abs(small) * 0.4) * rough);
  }
  path.lineTo(to, bottom);
  path.closePath();
  return path;
};

/** Hazy hills far away: a light crest that melts into the water below. */
export const hills = (ctx, { ridge, rough, color, crest, seed, melt }) => {
  const top = Math.min(...ridge.map((p) => p[1]));
  ctx.fillStyle = linear(ctx, 0, top - rough, 0, top + melt, [
    [0, crest],
    [0.4, color],
    [1, fade(color, 0)],
  ]);
  ctx.fill(ridgePath(ridge, top + melt, rough, seed));
};

/** Covers the ground under a ridge line with growth, back rows first, so that it reads as one lush bank. */
export const garden = (ctx, { ridge, size, rows, plants, haze, depth, seed, ground, spacing = 0.55, dapple }) => {
  const rnd = dice(seed);
  const [from, to] = [ridge[0][0], ridge[ridge.length - 1][0]];
  const top = Math.min(...ridge.map((p) => p[1]));
  const earth = shades(ground, haze, depth);
  ctx.fillStyle = linear(ctx, 0, top, 0, 720, [
    [0, earth.shade],
    [1, earth.rim],
  ]);
  ctx.fill(ridgePath(ridge, 760, size * 0.08, seed));
  for (let row = 0; row < rows; row++) {
    const near = row / Math.max(1, rows - 1);
    for (let x = from + rnd() * size * 0.4; x < to; x += size * spacing * between(rnd, 0.75, 1.3)) {
      const y = ridgeAt(ridge, x) + (row + 0.35 + rnd() * 0.4) * size * 0.42;
      if (y > 760) continue;
      const [kind, color] = pick(rnd, plants);
      GROWTH[kind](ctx, {
        x,
        y,
        rnd,
        size: size * between(rnd, 0.7, 1.15),
        tone: shades(color, haze, depth + (1 - near) * 0.16),
      });
    }
  }
  if (!dapple) return;
  // Light from the surface plays over the bank, strongest on its crown.
  within(
    ctx,
    ridgePath(
      ridge.map(([x, y]) => [x, y - size * 0.3]),
      760,
    ),
    () =>
      caustics(ctx, {
        tilesX: (to - from) / 260,
        tilesY: (760 - top) / 190,
        mesh: 34,
        phase: seed * 0.17,
        color: dapple,
        alpha: 0.3,
        place: (u, v) => [from + u * 260, top - size * 0.3 + v * 190],
      }),
  );
};

/** Single plants put where the composition wants them: [kind, x, y, size, colour]. */
export const planted = (ctx, { items, haze, depth = 0, seed }) => {
  const rnd = dice(seed);
  for (const [kind, x, y, size, color] of items)
    GROWTH[kind](ctx, { x, y, size, rnd, tone: shades(color, haze, depth) });
};

export const water = (ctx, { depths, sun }) => {
  ctx.fillStyle = linear(ctx, 0, 0, 0, 720, depths);
  ctx.fillRect(0, 0, 1280, 720);
  ctx.save();
  ctx.globalCompositeOperation = 'lighter';
  ctx.fillStyle = radial(ctx, sun.x, sun.y, 0, sun.reach, [
    [0, fade(sun.color, sun.alpha)],
    [0.35, fade(sun.color, sun.alpha * 0.42)],
    [0.7, fade(sun.color, sun.alpha * 0.1)],
    [1, fade(sun.color, 0)],
  ]);
  ctx.fillRect(0, 0, 1280, 720);
  ctx.restore();
};

/** The moving surface seen from below, running away towards the horizon. */
export const surface = (ctx, { color, alpha, depth }, phase) =>
  caustics(ctx, {
    tilesX: 3,
    tilesY: 1.6,
    mesh: 44,
    color,
    alpha,
    phase: phase + 0.2,
    place: (u, v) => [640 + ((u - 1.5) * 960) / (0.55 + v * 1.4), depth * 1.45 * (v * 0.62) ** 0.6 - 12],
  });

export const pebbles = (ctx, { y, spread, colors, count, seed }) => {
  const rnd = dice(seed);
  const stones = Array.from({ length: count }, () => [between(rnd, 0, 1280), y + rnd() ** 0.7 * spread]).sort(
    (a, b) => a[1] - b[1],
  );
  for (const [px, py] of stones) {
    const r = lerp(1.5, 9, (py - y) / spread) * between(rnd, 0.5, 1.3);
    const tone = shades(pick(rnd, colors));
    disc(ctx, px + r * 0.3, py + r * 0.3, r * 1.25, r * 0.6);
    ctx.fillStyle = 'rgba(16,40,90,0.28)';
    ctx.fill();
    disc(ctx, px, py, r * 1.15, r * 0.72);
    ctx.fillStyle = radial(
      ctx,
      px,
      py,
      0,
      r * 1.2,
      [
        [0, tone.spark],
        [0.5, tone.body],
        [1, tone.shade],
      ],
      px - r * 0.4,
      py - r * 0.35,
    );
    ctx.fill();
  }
};

/** Sand that rises out of the haze, with ripples and the net of light on it. */
export const seaBed = (ctx, { y, colors, haze, ripple, light, alpha }, phase) => {
  const ground = ridgePath(
    [
      [-20, y + 14],
      [300, y + 5],
      [640, y],
      [980, y + 5],
      [1300, y + 14],
    ],
    740,
    2,
    3,
  );
  ctx.fillStyle = linear(ctx, 0, y - 4, 0, 720, [
    [0, fade(haze, 0)],
    [0.12, fade(mix(haze, colors[0], 0.4), 0.8)],
    [0.4, colors[0]],
    [1, colors[1]],
  ]);
  ctx.fill(ground);
  within(ctx, ground, () => {
    for (let i = 0; i < 15; i++) {
      const near = (i / 14) ** 1.7;
      const ly = y + 14 + near * (706 - y);
      ctx.lineWidth = 0.8 + near * 4;
      ctx.strokeStyle = fade(ripple, 0.1 + near * 0.2);
      ctx.beginPath();
      for (let x = -20; x <= 1300; x += 20) {
        ctx.lineTo(
          x,
          ly + Math.sin((x * 0.011) / (0.4 + near) + i * 1.7) * (2 + near * 9) + Math.sin(x * 0.031 + i * 3) * near * 3,
        );
      }
      ctx.stroke();
    }
  });
  caustics(ctx, {
    tilesX: 5,
    tilesY: 1.3,
    mesh: 40,
    color: light,
    alpha,
    phase: phase + 0.6,
    place: (u, v) => [640 + (u - 2.5) * 1280 * (0.3 + v * 0.28), y + 6 + Math.max(0, v) ** 1.6 * (714 - y) * 0.8],
  });
};

/** Water between the viewer and what lies behind: lifts the distance and calms it. */
export const mist = (ctx, { y, height, color, alpha }) => {
  ctx.fillStyle = linear(ctx, 0, y, 0, y + height, [
    [0, fade(color, 0)],
    [0.5, fade(color, alpha)],
    [1, fade(color, 0)],
  ]);
  ctx.fillRect(0, y, 1280, height);
};

/** Columns of bubbles that widen as they rise; each is [x, y, height, count]. */
export const bubbleStreams = (ctx, { streams, seed, alpha = 0.8 }) => {
  const rnd = dice(seed);
  for (const [x, y, height, count] of streams) {
    for (let i = 0; i < count; i++) {
      const t = rnd();
      bubble(
        ctx,
        x + Math.sin(t * 9) * 9 + between(rnd, -1, 1) * (6 + t * 26),
        y - t * height,
        between(rnd, 1.6, 4 + t * 6),
        alpha * (1 - t * 0.5),
      );
    }
  }
};

export const motes = (ctx, { color, count, seed }) => {
  const rnd = dice(seed);
  ctx.fillStyle = fade(color, 0.35);
  for (let i = 0; i < count; i++) {
    disc(ctx, rnd() * 1280, rnd() * 640, between(rnd, 0.6, 1.8));
    ctx.fill();
  }
};

/** Darkens the corners and the foot of the picture, which leads the eye to the fish. */
export const vignette = (ctx, { color, alpha }) => {
  ctx.fillStyle = radial(ctx, 640, 300, 420, 860, [
    [0, fade(color, 0)],
    [0.6, fade(color, alpha * 0.3)],
    [1, fade(color, alpha)],
  ]);
  ctx.fillRect(0, 0, 1280, 720);
};
