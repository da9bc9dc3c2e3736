// Coins that spring up behind an amount, and the light on the key that deals.
import { crowd, sine } from '../../../tools/pack/armature/moves.mjs';
import { glow } from '../../art/base/light.mjs';
import { TAU } from '../../art/base/numbers.mjs';
import { fillShape, pen, radial, rays } from '../../art/base/solid.mjs';
import { coin, star } from '../parts/lights.mjs';

const LOOP = 2.4;
const coins = crowd('coin', 34, { parent: 'stage', draw: coin });
const glints = crowd('glint', 8, { parent: 'stage', draw: star('#FFF3B0'), detail: 0.6 });
/**
 * Gives a fraction from 0 up to 1 that is the same on every run. Coin 1 with a step of 0.618 gets
 * 1.236 % 1 = 0.236.
 */
const scattered = (i, step) => ((i + 1) * step) % 1;

/** Each coin flies its own arc over and over; all are home again after the loop. */
const springing = coins.names.map((each, i) => {
  // A flight takes half of LOOP, so two whole flights fit and the value at 2.4 equals the one at
  // 0: the idle repeats without a jump.
  const time = (now) => ((now / LOOP) * 2 + scattered(i, 0.618)) % 1;
  const side = scattered(i, 0.3028) * 2 - 1;
  // The power below 1 pushes coins outwards: coin 0 has a side of -0.39 and reaches -188, where a
  // straight scale would give -142. The sign is taken off first because a fractional power of a
  // negative number is NaN.
  const reach = 360 * Math.sign(side) * Math.abs(side) ** 0.7;
  const high = 400 - 130 * Math.abs(side) - 90 * scattered(i, 0.414);
  return {
    [each]: {
      x: (now) => reach * time(now),
      // A parabola with its top at time 0.41, where y is 196 - high. It starts at about 196 and
      // ends more than a full height below that, past the bottom of the box.
      y: (now) => 196 - high * (1 - (2 * time(now) - 0.82) ** 2 / 0.67),
      turn: (now) => 360 * (scattered(i, 0.3) + time(now) * Math.sign(side)),
      wide: (now) => Math.max(0.2, Math.abs(Math.cos(TAU * (time(now) * 1.5 + scattered(i, 0.1459))))),
      size: 0.75 + 0.5 * scattered(i, 0.57),
      // Zero at both ends of a flight, which hides the leap from the end of the arc back to its
      // start.
      alpha: (now) => Math.min(1, time(now) * 9, (1 - time(now)) * 7),
    },
  };
});

const jpsl_jb = {
  box: [-350, -210, 350, 210],
  bones: {
    stage: {},
    rays: { parent: 'stage', at: [0, 20] },
    spring: { parent: 'stage', at: [0, 176] },
    ...coins.bones,
    ...glints.bones,
  },
  slots: {
    rays: { draw: (ctx) => rays(ctx, 0, 0, 330, '#FFC84A', { count: 14 }), detail: 0.3, additive: true },
    spring: { draw: (ctx) => glow(ctx, 0, 0, 190, '#FFC23C', 1, 'source-over'), detail: 0.25, additive: true },
    ...coins.slots,
    ...glints.slots,
  },
  animations: {
    idle: {
      length: LOOP,
      times: 0,
      moves: [
        springing,
        {
          rays: {
            // One loop turns the rays by two fourteenths of a circle; with 14 rays the next loop
            // can start on the same picture.
            turn: (time) => ((time / LOOP) * 360) / 7,
            wide: 1.1,
            size: (time) => 1 + sine(0.05, LOOP / 2)(time),
          },
          spring: {
            wide: (time) => 1.5 + sine(0.12, LOOP / 4)(time),
            high: (time) => 0.7 + sine(0.08, LOOP / 4, 0.3)(time),
          },
        },
        glints.names.map((each, i) => {
          const part = (time) => (time / LOOP + i * 0.382) % 1;
          return {
            [each]: {
              x: Math.cos(i * 2.4) * 270,
              y: Math.sin(i * 2.4) * 120 - 20,
              turn: (time) => part(time) * 90,
              size: 0.5 + (i % 3) * 0.12,
              // The second half of the sine is cut to 0, so the turn jumps back from 90 while the
              // glint is dark.
              alpha: (time) => Math.max(0, Math.sin(part(time) * TAU)) ** 2,
            },
          };
        }),
      ],
    },
  },
};

// ── The start key ────────────────────────────────────────────────────────────

const KEY = [280, 110];
/** A bright edge that fades inwards, so that the caption stays clear. */
const rim = (ctx) => {
  // Each narrower and stronger stroke goes over the last. The widest reaches 11 beyond its
  // outline, within the inset of 14, so none crosses the key's border.
  for (const [width, alpha] of [
    [22, 0.12],
    [13, 0.22],
    [6, 0.5],
    [2.4, 0.9],
  ]) {
    ctx.beginPath();
    ctx.roundRect(14 - KEY[0] / 2, 14 - KEY[1] / 2, KEY[0] - 28, KEY[1] - 28, 30);
    ctx.lineWidth = width;
    ctx.strokeStyle = `rgba(255,226,130,${alpha})`;
    ctx.stroke();
  }
};
const SWEEPS = 9;
/** A slanted light that never leaves the key. */
const sweep = (ctx, frame) => {
  // Frames 0 and 8 put x at -200 and 200, where the band lies wholly outside the clip, so the
  // sweep begins and ends unseen.
  const x = (frame / (SWEEPS - 1)) * 400 - 200;
  ctx.beginPath();
  ctx.roundRect(16 - KEY[0] / 2, 16 - KEY[1] / 2, KEY[0] - 32, KEY[1] - 32, 28);
  ctx.clip();
  const light = ctx.createLinearGradient(x - 46, 0, x + 46, 20);
  for (const [at, alpha] of [
    [0, 0],
    [0.5, 0.85],
    [1, 0],
  ])
    light.addColorStop(at, `rgba(255,250,214,${alpha})`);
  fillShape(ctx, pen(`M${x - 26} -55L${x + 58} -55L${x + 26} 55L${x - 58} 55Z`), light);
};
const runner = (ctx) =>
  fillShape(ctx, (c) => c.arc(0, 0, 26, 0, TAU), radial(ctx, 0, 0, 26, '#FFFFFF', '#FFE27AB0', '#FFC23C00'));
const runners = crowd('runner', 2, { parent: 'stage', draw: runner, additive: true });
/** Once round the key's edge, its ends included. */
const round = (part) => {
  const [flat, r] = [94, 41];
  const whole = 4 * flat + TAU * r;
  // The double remainder brings a negative part into the range from 0 up to 1 as well. Part 0
  // gives [-94, -41], the left end of the top edge; 0.5 gives [94, 41], the right end of the
  // bottom one.
  let way = (((part % 1) + 1) % 1) * whole;
  if (way < 2 * flat) return [way - flat, -r];
  way -= 2 * flat;
  if (way < Math.PI * r) return [flat + r * Math.sin(way / r), -r * Math.cos(way / r)];
  way -= Math.PI * r;
  if (way < 2 * flat) return [flat - way, r];
  way -= 2 * flat;
  return [-flat - r * Math.sin(way / r), r * Math.cos(way / r)];
};

const jpsl_sg = {
  box: [-140, -55, 140, 55],
  bones: { stage: {}, rim: { parent: 'stage' }, ...runners.bones },
  slots: {
    rim: { draw: rim, detail: 0.7, additive: true },
    sweep: { bone: 'stage', draw: sweep, frames: SWEEPS, detail: 0.35, alpha: 0, additive: true },
    ...runners.slots,
  },
  animations: {
    idle: {
      length: 2,
      times: 0,
      moves: [
        { rim: { alpha: (time) => 0.7 + sine(0.3, 1)(time) } },
        { sweep: { alpha: [0.3, 0, 0.34, 1, 0.84, 1, 0.88, 0], frame: [0.32, 0, 0.86, SWEEPS - 1, 'linear'] } },
        runners.names.map((each, i) => ({
          [each]: {
            alpha: 1,
            // One lap in the length of 2, with the second runner half a lap ahead. x and y must
            // ask for the same part, or the light leaves the edge.
            x: (time) => round(time / 2 + i / 2)[0],
            y: (time) => round(time / 2 + i / 2)[1],
            size: (time) => 0.9 + sine(0.15, 0.5, i / 2)(time),
          },
        })),
      ],
    },
  },
};

export const armatures = { jpsl_jb, jpsl_sg };
