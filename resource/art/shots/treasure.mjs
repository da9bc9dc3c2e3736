import { Path2D } from '@napi-rs/canvas';
import { fade, mix, shades } from '../base/colour.mjs';
import { disc, glint, linear, within } from '../base/light.mjs';
import { lerp, TAU } from '../base/numbers.mjs';
import { METALS } from '../guns/metal.mjs';

/** The fish that every coin carries. */
const EMBLEM = new Path2D('M-11 0C-7 -7.5 3 -7.5 7 -2L12.5 -7C11 -2.5 11 2.5 12.5 7L7 2C3 7.5 -7 7.5 -11 0Z');

/** A coin turning on its upright axis; one turn of `phase` shows face to face. */
export const coin = (ctx, r, phase) => {
  const m = METALS.gold;
  const turn = phase * Math.PI;
  const wide = Math.max(0.04, Math.abs(Math.cos(turn)));
  const depth = r * 0.2 * Math.sin(turn) * (Math.cos(turn) >= 0 ? 1 : -1);
  const [fx, bx] = [depth / 2, -depth / 2];
  const face = (x, grow, style) => {
    disc(ctx, x, 0, r * grow * wide, r * grow);
    ctx.fillStyle = style;
    ctx.fill();
  };
  const edge = new Path2D();
  edge.ellipse(bx, 0, r * wide, r, 0, 0, TAU);
  edge.ellipse(fx, 0, r * wide, r, 0, 0, TAU);
  edge.rect(Math.min(fx, bx), -r, Math.abs(depth), r * 2);
  ctx.strokeStyle = m.rim;
  ctx.lineWidth = r * 0.13;
  ctx.lineJoin = 'round';
  ctx.stroke(edge);
  ctx.fillStyle = linear(ctx, 0, -r, 0, r, [
    [0, m.light],
    [0.3, m.body],
    [0.7, m.dark],
    [1, '#A85400'],
  ]);
  ctx.fill(edge);
  within(ctx, edge, () => {
    ctx.strokeStyle = fade(m.rim, 0.5);
    ctx.lineWidth = r * 0.035;
    ctx.beginPath();
    for (let i = -8; i <= 8; i++) {
      const y = Math.sin(((i / 8.5) * Math.PI) / 2) * r;
      ctx.moveTo(-r * 1.2, y);
      ctx.lineTo(r * 1.2, y);
    }
    ctx.stroke();
  });
  const w = r * wide;
  face(
    fx,
    1,
    linear(ctx, fx - w, -r, fx + w, r, [
      [0, '#FFFFFF'],
      [0.25, m.light],
      [0.55, m.body],
      [1, m.dark],
    ]),
  );
  face(fx, 0.82, m.rim);
  face(
    fx,
    0.79,
    linear(ctx, fx - w, -r, fx + w, r, [
      [0, m.dark],
      [0.5, '#FFB92E'],
      [1, m.light],
    ]),
  );
  ctx.save();
  ctx.translate(fx, 0);
  ctx.scale(wide, 1);
  ctx.save();
  ctx.scale(r * 0.052, r * 0.052);
  ctx.lineJoin = 'round';
  ctx.strokeStyle = m.rim;
  ctx.lineWidth = 2.4;
  ctx.stroke(EMBLEM);
  ctx.fillStyle = linear(ctx, -8, -9, 8, 9, [
    [0, '#FFFFFF'],
    [0.4, m.light],
    [1, m.body],
  ]);
  ctx.fill(EMBLEM);
  ctx.restore();
  disc(ctx, 0, 0, r);
  ctx.clip();
  // A band of light sweeps over the face as it turns.
  const sweep = lerp(-1.6, 1.6, phase) * r;
  ctx.fillStyle = linear(ctx, sweep - r * 0.5, -r * 0.3, sweep + r * 0.5, r * 0.3, [
    [0, 'rgba(255,255,255,0)'],
    [0.5, 'rgba(255,255,255,0.65)'],
    [1, 'rgba(255,255,255,0)'],
  ]);
  ctx.fillRect(-r, -r, r * 2, r * 2);
  ctx.restore();
};

/** A cut stone turning on its upright axis, seen a little from above; a sixth of a turn closes the loop. */
export const gem = (ctx, r, phase, color) => {
  const t = shades(color);
  const [cos, sin] = [Math.cos(0.5), Math.sin(0.5)];
  const point = (radius, y, i) => {
    const a = ((i + phase) / 6) * TAU;
    const z = Math.sin(a) * radius;
    return [Math.cos(a) * radius, y * cos + z * sin, z * cos - y * sin];
  };
  const facets = [[0, 1, 2, 3, 4, 5].map((i) => point(0.6, -0.5, i + 0.5))];
  for (let i = 0; i < 6; i++) {
    const [g0, g1, t0, t1] = [
      point(1, -0.12, i),
      point(1, -0.12, i + 1),
      point(0.6, -0.5, i - 0.5),
      point(0.6, -0.5, i + 0.5),
    ];
    const [mid, foot] = [point(0.87, -0.06, i + 0.5), point(0, 0.95, 0)];
    facets.push([g0, t1, t0], [g0, g1, t1], [g0, foot, mid], [mid, foot, g1]);
  }
  const shown = facets.map((f) => {
    const [u, v] = [f[1].map((c, i) => c - f[0][i]), f[2].map((c, i) => c - f[0][i])];
    const n = [u[1] * v[2] - u[2] * v[1], u[2] * v[0] - u[0] * v[2], u[0] * v[1] - u[1] * v[0]];
    const long = Math.hypot(...n);
    return { f, n: n.map((c) => c / long) };
  });
  const outline = (f) => {
    ctx.beginPath();
    f.forEach(([x, y]) => {
      ctx.lineTo(x * r, y * r);
    });
    ctx.closePath();
  };
  ctx.lineJoin = 'round';
  ctx.strokeStyle = t.rim;
  ctx.lineWidth = r * 0.15;
  shown.forEach(({ f }) => {
    outline(f);
    ctx.stroke();
  });
  const nearness = ({ f }) => f.reduce((sum, [, , z]) => sum + z, 0) / f.length;
  for (const { f, n } of shown.sort((p, q) => nearness(p) - nearness(q))) {
    // Light bounces inside the stone, so facets flash by angle instead of shading evenly.
    const flash = 0.5 + 0.5 * Math.sin(n[0] * 5.2 - n[1] * 3.4 + 1.1);
    const scale = [t.shade, t.body, t.light, t.spark];
    const step = Math.min(2, Math.floor(flash * 3));
    ctx.fillStyle = mix(scale[step], scale[step + 1], flash * 3 - step);
    outline(f);
    ctx.fill();
    ctx.strokeStyle = fade(t.spark, 0.35);
    ctx.lineWidth = r * 0.025;
    ctx.stroke();
  }
  glint(ctx, -r * 0.42, -r * 0.52, r * lerp(0.3, 0.62, Math.sin(phase * Math.PI)));
};
