import { Path2D } from '@napi-rs/canvas';
import { fade } from './colour.mjs';
import { clamp, polar, TAU } from './numbers.mjs';

const ramp = (gradient, stops) => {
  stops.forEach(([at, color]) => {
    gradient.addColorStop(clamp(at), color);
  });
  return gradient;
};

export const linear = (ctx, x0, y0, x1, y1, stops) => ramp(ctx.createLinearGradient(x0, y0, x1, y1), stops);

export const radial = (ctx, x, y, r0, r1, stops, fx = x, fy = y) =>
  ramp(ctx.createRadialGradient(fx, fy, r0, x, y, r1), stops);

/** A soft round light: far cheaper than any blur. */
export const glow = (ctx, x, y, r, color, alpha = 1, blend = 'lighter') => {
  ctx.save();
  ctx.globalCompositeOperation = blend;
  ctx.fillStyle = radial(ctx, x, y, 0, r, [
    [0, fade(color, alpha)],
    [0.25, fade(color, alpha * 0.55)],
    [0.6, fade(color, alpha * 0.14)],
    [1, fade(color, 0)],
  ]);
  ctx.fillRect(x - r, y - r, r * 2, r * 2);
  ctx.restore();
};

/** Leads a path, or the context's own one, through points. */
export const through = (path, points) => {
  for (const [x, y] of points) path.lineTo(x, y);
};

/** A closed, round path through the middles of the given corners. */
export const softPolygon = (points, path = new Path2D()) => {
  const mid = (i) => {
    const [a, b] = [points[i % points.length], points[(i + 1) % points.length]];
    return [(a[0] + b[0]) / 2, (a[1] + b[1]) / 2];
  };
  path.moveTo(...mid(points.length - 1));
  points.forEach((p, i) => {
    path.quadraticCurveTo(...p, ...mid(i));
  });
  path.closePath();
  return path;
};

export const disc = (ctx, x, y, rx, ry = rx) => {
  ctx.beginPath();
  ctx.ellipse(x, y, Math.abs(rx), Math.abs(ry), 0, 0, TAU);
};

/** Runs `draw` inside the given path only. */
export const within = (ctx, path, draw) => {
  ctx.save();
  ctx.clip(path);
  draw();
  ctx.restore();
};

/** A round air bubble: clear in the middle, bright at the rim, with two lights. */
export const bubble = (ctx, x, y, r, alpha = 1) => {
  ctx.save();
  ctx.globalAlpha *= alpha;
  disc(ctx, x, y, r);
  ctx.fillStyle = radial(
    ctx,
    x,
    y,
    r * 0.3,
    r,
    [
      [0, 'rgba(189,246,240,0.04)'],
      [0.7, 'rgba(160,236,248,0.16)'],
      [0.93, 'rgba(214,252,255,0.55)'],
      [1, 'rgba(255,255,255,0.85)'],
    ],
    x + r * 0.12,
    y + r * 0.14,
  );
  ctx.fill();
  ctx.fillStyle = 'rgba(255,255,255,0.95)';
  ctx.beginPath();
  ctx.ellipse(x - r * 0.42, y - r * 0.45, r * 0.24, r * 0.14, -0.75, 0, TAU);
  ctx.fill();
  disc(ctx, x + r * 0.46, y + r * 0.5, r * 0.09);
  ctx.fill();
  ctx.restore();
};

/** A burst of uneven spikes; `reach(i)` is the length of spike i as a part of r. */
export const spikes = (count, r, core, reach) => {
  const tip = (i) => {
    const a = (i / count) * TAU - Math.PI / 2;
    return polar(a, r * reach(i % count, a));
  };
  const path = new Path2D();
  path.moveTo(...tip(0));
  for (let i = 0; i < count; i++) {
    const dip = ((i + 0.5) / count) * TAU - Math.PI / 2;
    path.quadraticCurveTo(...polar(dip, core * 0.9), ...polar(dip, core));
    path.quadraticCurveTo(...polar(dip, core * 0.9), ...tip(i + 1));
  }
  path.closePath();
  return path;
};

/** A four-pointed glint. */
export const glint = (ctx, x, y, r, alpha = 1) => {
  ctx.save();
  ctx.translate(x, y);
  ctx.globalAlpha *= alpha;
  ctx.fillStyle = '#FFFFFF';
  ctx.fill(spikes(4, r, r * 0.12, (i) => (i % 2 ? 0.62 : 1)));
  ctx.restore();
};
