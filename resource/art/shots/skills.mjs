import { Path2D } from '@napi-rs/canvas';
import { fade } from '../base/colour.mjs';
import { disc, radial } from '../base/light.mjs';
import { between, dice, lerp, TAU } from '../base/numbers.mjs';
import { plate, shard, trace } from '../guns/metal.mjs';

/** The ring that holds on to a target; `phase` turns its parts against each other. */
export const lockOn = (ctx, r, phase = 0) => {
  const beat = 1 + Math.sin(phase * TAU) * 0.04;
  const turn = phase * TAU * 0.25;
  const arcs = (count, radius, width, filled, start) => {
    const path = new Path2D();
    const half = (TAU / count) * filled * 0.5;
    for (let i = 0; i < count; i++) {
      const a = start + (i / count) * TAU;
      path.moveTo(Math.cos(a - half) * (radius + width), Math.sin(a - half) * (radius + width));
      path.arc(0, 0, radius + width, a - half, a + half);
      path.arc(0, 0, radius, a + half, a - half, true);
      path.closePath();
    }
    return path;
  };
  ctx.save();
  ctx.scale(beat, beat);
  ctx.fillStyle = radial(ctx, 0, 0, r * 0.5, r * 1.15, [
    [0, 'rgba(255,70,50,0)'],
    [0.55, 'rgba(255,70,50,0.4)'],
    [1, 'rgba(255,70,50,0)'],
  ]);
  disc(ctx, 0, 0, r * 1.15);
  ctx.fill();
  const box = [-r * 0.7, -r * 0.8, r * 0.7, r * 0.8];
  plate(ctx, arcs(4, r * 0.78, r * 0.14, 0.62, turn + Math.PI / 4), 'ruby', box, {
    outline: r * 0.03,
    bevel: r * 0.025,
  });
  plate(ctx, arcs(16, r * 0.64, r * 0.05, 0.5, (-phase * TAU) / 16), 'gold', box, {
    outline: r * 0.018,
    bevel: r * 0.012,
  });
  for (let i = 0; i < 4; i++) {
    ctx.save();
    ctx.rotate((i / 4) * TAU + turn);
    plate(
      ctx,
      trace([
        [0, -r * 0.52],
        [-r * 0.1, -r * 0.8, -r * 0.2, -r * 1.08],
        [0, -r * 0.98, r * 0.2, -r * 1.08],
        [r * 0.1, -r * 0.8, 0, -r * 0.52],
      ]),
      'gold',
      [-r * 0.12, -r, r * 0.12, -r * 0.6],
      { outline: r * 0.03, bevel: r * 0.025 },
    );
    ctx.restore();
  }
  ctx.restore();
};

/** Frost that grows in from the edges of a picture and leaves its middle clear. */
export const frost = (ctx, w, h, seed = 3) => {
  const rnd = dice(seed);
  const unit = h / 10;
  const rim = 2 * (w + h);
  // A point on the way around the picture, and the direction from there inwards.
  const edge = (d) => {
    if (d < w) return [d, 0, Math.PI];
    if (d < w + h) return [w, d - w, -Math.PI / 2];
    if (d < w * 2 + h) return [w * 2 + h - d, h, 0];
    return [0, rim - d, Math.PI / 2];
  };
  ctx.save();
  ctx.beginPath();
  ctx.rect(0, 0, w, h);
  ctx.clip();
  ctx.save();
  ctx.translate(w / 2, h / 2);
  ctx.scale(w / h, 1);
  ctx.fillStyle = radial(ctx, 0, 0, h * 0.3, h * 0.72, [
    [0, 'rgba(170,236,255,0.1)'],
    [0.45, 'rgba(190,240,255,0.32)'],
    [0.8, 'rgba(232,251,255,0.86)'],
    [1, 'rgba(255,255,255,0.97)'],
  ]);
  ctx.fillRect(-h, -h, h * 2, h * 2);
  ctx.restore();
  // Feathers of ice first, then a few large crystals that gather in the corners.
  ctx.lineCap = 'round';
  ctx.strokeStyle = 'rgba(255,255,255,0.8)';
  for (let i = 0; i < 90; i++) {
    const [x, y, inward] = edge(((i + rnd()) / 90) * rim);
    const long = unit * between(rnd, 1, 2.4);
    ctx.save();
    ctx.translate(x, y);
    ctx.rotate(inward + between(rnd, -0.7, 0.7));
    ctx.lineWidth = unit * 0.03;
    ctx.beginPath();
    ctx.moveTo(0, 0);
    ctx.lineTo(0, -long);
    for (let k = 2; k < 9; k++) {
      const b = long * (1 - k / 10) * 0.42;
      for (const side of [-1, 1]) {
        ctx.moveTo(0, (-long * k) / 10);
        ctx.lineTo(side * b * 0.8, (-long * k) / 10 - b);
      }
    }
    ctx.stroke();
    ctx.restore();
  }
  for (let i = 0; i < 46; i++) {
    const [x, y, inward] = edge(((i + rnd()) / 46) * rim);
    const corner = (Math.abs(x / w - 0.5) * 2) ** 5 * (Math.abs(y / h - 0.5) * 2) ** 5;
    const size = unit * lerp(0.7, 2.5, corner) * between(rnd, 0.6, 1.15);
    shard(ctx, {
      x,
      y,
      angle: inward + between(rnd, -0.5, 0.5),
      length: size * 1.5,
      width: size * 0.42,
      metal: 'frost',
      outline: unit * 0.02,
    });
  }
  ctx.restore();
};

/** One tile of a lightning beam, running to the right; the next tile starts where it ends. */
export const lightning = (ctx, length, height, seed = 1, color = '#5C8CFF') => {
  const rnd = dice(seed);
  const bolt = (steps, swing) =>
    Array.from({ length: steps }, (_, i) => [
      ((i + (i ? between(rnd, -0.3, 0.3) : 0)) / steps) * length,
      i ? (i % 2 ? 1 : -1) * between(rnd, 0.25, 1) * height * swing : 0,
    ]);
  ctx.save();
  ctx.beginPath();
  ctx.rect(0, -height / 2, length, height);
  ctx.clip();
  ctx.globalCompositeOperation = 'lighter';
  ctx.lineJoin = 'round';
  for (const [points, weight, alpha] of [
    [bolt(9, 0.4), 0.32, 0.45],
    [bolt(7, 0.32), 0.4, 0.55],
    [bolt(11, 0.15), 1, 1],
  ]) {
    ctx.globalAlpha = alpha;
    // The strand runs on over both ends, so that its glow meets that of the next tile.
    const path = new Path2D();
    [-1, 0, 1].forEach((tile) => {
      points.forEach(([x, y]) => {
        path.lineTo(x + tile * length, y);
      });
    });
    path.lineTo(length * 2, 0);
    for (const [w, c] of [
      [0.42, fade(color, 0.1)],
      [0.3, fade(color, 0.14)],
      [0.2, fade(color, 0.25)],
      [0.12, fade(color, 0.55)],
      [0.06, '#BDE8FF'],
      [0.03, '#FFFFFF'],
    ]) {
      ctx.strokeStyle = c;
      ctx.lineWidth = height * w * weight;
      ctx.stroke(path);
    }
  }
  ctx.restore();
};
