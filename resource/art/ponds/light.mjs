import { Path2D } from '@napi-rs/canvas';
import { fade } from '../base/colour.mjs';
import { lerp, TAU } from '../base/numbers.mjs';

// Whole numbers of waves across the tile, so that it repeats in both directions.
const RIPPLES = [
  [1, 2],
  [2, -1],
  [-2, 2],
  [3, 1],
  [1, -3],
  [-3, -2],
  [4, -2],
  [2, 4],
  [-4, 3],
  [5, 2],
  [-1, 5],
  [5, -4],
].map(([kx, ky], i) => ({ kx, ky, height: Math.hypot(kx, ky) ** -1.9, start: i * 2.399, speed: i % 2 ? 1 : -1 }));

/**
 * The net of light that waves throw on the sea bed: a grid of light bent by the waves above, bright
 * where it is squeezed together. `place` puts a point of the flat net (one tile is 1 wide and high)
 * on the picture, so the same net lies on a floor, hangs under the surface or fills a tile.
 */
export const caustics = (
  ctx,
  { tilesX = 1, tilesY = 1, mesh = 70, phase = 0, focus = 0.032, color = '#BDF6F0', alpha = 0.6, place },
) => {
  const [cols, rows] = [Math.round(mesh * tilesX), Math.round(mesh * tilesY)];
  const bent = [];
  for (let j = 0; j <= rows; j++) {
    for (let i = 0; i <= cols; i++) {
      let [u, v] = [i / mesh, j / mesh];
      const [u0, v0] = [u, v];
      for (const w of RIPPLES) {
        const push = Math.cos((w.kx * u0 + w.ky * v0 + w.speed * phase) * TAU + w.start) * w.height * focus;
        u += push * w.kx;
        v += push * w.ky;
      }
      bent.push([u, v]);
    }
  }
  const levels = Array.from({ length: 16 }, () => new Path2D());
  for (let j = 0; j < rows; j++) {
    for (let i = 0; i < cols; i++) {
      const k = j * (cols + 1) + i;
      const [a, b, c, d] = [bent[k], bent[k + 1], bent[k + cols + 2], bent[k + cols + 1]];
      const area = ((c[0] - a[0]) * (d[1] - b[1]) - (c[1] - a[1]) * (d[0] - b[0])) / 2;
      const level = Math.floor((1 / (mesh * mesh * Math.abs(area)) - 1.05) * 5);
      if (level < 0) continue;
      const path = levels[Math.min(15, level)];
      // A folded patch would cut a hole into its neighbours unless it is turned back.
      const [p, q, r, s] = (area > 0 ? [a, b, c, d] : [d, c, b, a]).map((point) => place(...point));
      path.moveTo(...p);
      path.lineTo(...q);
      path.lineTo(...r);
      path.lineTo(...s);
      path.closePath();
    }
  }
  ctx.save();
  ctx.globalCompositeOperation = 'lighter';
  levels.forEach((path, i) => {
    ctx.fillStyle = fade(color, ((i + 1) / 16) ** 0.9 * alpha);
    ctx.fill(path);
  });
  ctx.restore();
};

/**
 * Shafts of sun from a point above the picture; each ray is [angle, width, strength]. One gradient
 * turns around the sun, laid down in thin rings that fade with the distance: soft edges without blur.
 */
export const godRays = (ctx, { x, y, from, to, color, alpha, rays }, phase = 0) => {
  const fan = ctx.createConicGradient(0, x, y);
  const slices = 720;
  for (let i = 0; i <= slices; i++) {
    const angle = (i / slices) * TAU;
    const light = rays.reduce((sum, [at, width, strength], k) => {
      const beat = 1 + 0.35 * Math.sin(phase * TAU + k * 2.3);
      return sum + strength * beat * Math.exp(-(((angle - at) / width) ** 2) * 6);
    }, 0);
    if (light > 0.004 || i === 0 || i === slices) fan.addColorStop(i / slices, fade(color, light * alpha));
  }
  const rings = 60;
  ctx.save();
  ctx.globalCompositeOperation = 'lighter';
  ctx.fillStyle = fan;
  for (let i = 0; i < rings; i++) {
    const t = (i + 0.5) / rings;
    ctx.globalAlpha = Math.min(1, t * 5) * (1 - t) ** 1.1;
    ctx.beginPath();
    ctx.arc(x, y, lerp(from, to, i / rings), 0, Math.PI);
    ctx.arc(x, y, lerp(from, to, (i + 1) / rings), Math.PI, 0, true);
    ctx.fill();
  }
  ctx.restore();
};
