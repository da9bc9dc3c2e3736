/*
 * Draws a coin in flat layers: the outline and ridged edge, then the near face with its rim, the
 * fish and a sweep of light. The turn is faked by squeezing circles sideways and moving the face
 * off the middle by half the visible thickness. Both faces look alike, so a phase from 0 to 1 is
 * only half a turn.
 */
import { Path2D } from '@napi-rs/canvas';
import { fade } from '../base/colour.mjs';
import { disc, linear, within } from '../base/light.mjs';
import { lerp, TAU } from '../base/numbers.mjs';
import { METALS } from '../guns/metal.mjs';

/** The fish that every coin carries. */
const EMBLEM = new Path2D('M-11 0C-7 -7.5 3 -7.5 7 -2L12.5 -7C11 -2.5 11 2.5 12.5 7L7 2C3 7.5 -7 7.5 -11 0Z');

/** A coin turning on its upright axis; one turn of `phase` shows face to face. */
export const coin = (ctx, r, phase) => {
  const m = METALS.gold;
  const turn = phase * Math.PI;
  // At phase 0.5 the face is edge-on; the floor of 0.04 keeps its width, and the scale used for
  // the fish, above zero.
  const wide = Math.max(0.04, Math.abs(Math.cos(turn)));
  // The sign flips past the middle, so the near face moves from the right side to the left. At
  // phase 0.25 the depth is about 0.14 r.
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
  // Stroked before the fill, which then hides the lines where the two ellipses and the box cross.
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
      // The sine crowds the ridges towards top and bottom, as on a round edge: the first gap is
      // about 0.18 r, the last about 0.03 r.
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
