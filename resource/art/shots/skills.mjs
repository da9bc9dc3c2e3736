/*
 * Draws a red glow, four ruby arcs, a ring of sixteen gold dashes and four gold arrowheads around
 * the origin, so the caller moves the context to the target first. A phase from 0 to 1 loops
 * without a jump: the fourfold parts make a quarter turn, the dashes go back by one sixteenth, and
 * the beat returns to 1.
 */
import { Path2D } from '@napi-rs/canvas';
import { disc, radial } from '../base/light.mjs';
import { TAU } from '../base/numbers.mjs';
import { plate, trace } from '../guns/metal.mjs';

/** The ring that holds on to a target; `phase` turns its parts against each other. */
export const lockOn = (ctx, r, phase = 0) => {
  const beat = 1 + Math.sin(phase * TAU) * 0.04;
  const turn = phase * TAU * 0.25;
  const arcs = (count, radius, width, filled, start) => {
    const path = new Path2D();
    // Half the angle of one piece: 4 pieces filled to 0.62 cover about 56 of their 90 degrees.
    const half = (TAU / count) * filled * 0.5;
    for (let i = 0; i < count; i++) {
      const a = start + (i / count) * TAU;
      path.moveTo(Math.cos(a - half) * (radius + width), Math.sin(a - half) * (radius + width));
      path.arc(0, 0, radius + width, a - half, a + half);
      // Running the inner arc backwards closes a band instead of crossing it.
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
  // The extra eighth of a turn sets the arcs between the arrowheads.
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
