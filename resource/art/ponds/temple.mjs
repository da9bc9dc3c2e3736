/*
 * Paints the stonework of a scene straight onto a canvas context, and later shapes cover earlier
 * ones, so the order of calls and of list entries is the depth order. The avenue and the pavement
 * share one projection: an offset from the vanishing point is divided by the distance, so both
 * must get the same point to line up. The avenue works out position, scale and tone for each
 * column and hands them to a helper that knows nothing of perspective. Fill, stroke and line
 * settings are left changed on the context, so each shape sets the ones it needs.
 */
import { Path2D } from '@napi-rs/canvas';
import { fade, mix, shades } from '../base/colour.mjs';
import { disc, glow, linear, radial, through, within } from '../base/light.mjs';
import { clamp, lerp, TAU } from '../base/numbers.mjs';
import { caustics } from './light.mjs';

/** A fluted column with scrolls; a broken one ends in a slanting, lit fracture. */
const column = (ctx, { x, top, base, r, tone, broken }) => {
  // The ramp runs from a lit left side to a dark right edge. Drums and shaft share it, each
  // stretched to its own width, so that all parts of the column look lit from the same side.
  const round = [
    [0, tone.body],
    [0.2, tone.light],
    [0.45, tone.body],
    [0.82, tone.shade],
    [1, tone.rim],
  ];
  const drum = (y, half, height) => {
    ctx.fillStyle = linear(ctx, x - half, 0, x + half, 0, round);
    ctx.beginPath();
    ctx.roundRect(x - half, y, half * 2, height, height * 0.45);
    ctx.fill();
    ctx.fillStyle = fade(tone.rim, 0.5);
    // The shadow under a drum has a floor of 0.7 pixels, because r shrinks with distance and the
    // line would otherwise fade out on far columns.
    ctx.fillRect(x - half * 0.94, y + height, half * 1.88, Math.max(0.7, r * 0.07));
  };
  const neck = r * 0.86;
  // Points go from left to right: x counts in neck half-widths, y in radii from the top, with
  // positive values lower. The break therefore falls from 0.3 r above the top on the left to 0.8 r
  // below it on the right.
  const fracture = [
    [-1, -0.3],
    [-0.62, 0.05],
    [-0.3, -0.12],
    [0.05, 0.5],
    [0.4, 0.34],
    [0.7, 0.95],
    [1, 0.8],
  ];
  const shaft = new Path2D();
  shaft.moveTo(x - r, base);
  shaft.quadraticCurveTo(x - r * 1.02, lerp(base, top, 0.5), x - neck, top);
  if (broken)
    fracture.forEach(([px, py]) => {
      shaft.lineTo(x + px * neck, top + py * r);
    });
  else shaft.lineTo(x + neck, top);
  shaft.quadraticCurveTo(x + r * 1.02, lerp(base, top, 0.5), x + r, base);
  shaft.closePath();
  ctx.fillStyle = linear(ctx, x - r, 0, x + r, 0, round);
  ctx.fill(shaft);
  within(ctx, shaft, () => {
    // Seven flutes sit at equal angles round the front half of the shaft, so they crowd and narrow
    // towards the edges. The middle one (i = 4) is 0.18 r wide at x, the first about 0.09 r wide
    // at x - 0.88 r.
    for (let i = 1; i < 8; i++) {
      const side = x - Math.cos((i / 8) * Math.PI) * r * 0.95;
      const w = r * (0.15 * Math.sin((i / 8) * Math.PI) + 0.03);
      ctx.fillStyle = fade(tone.rim, 0.38);
      // The strips start a full radius above the top because the left tip of a fracture rises past
      // it; the clip to the shaft trims the rest.
      ctx.fillRect(side - w / 2, top - r, w, base - top + r);
      ctx.fillStyle = fade(tone.spark, 0.26);
      ctx.fillRect(side + w / 2, top - r, r * 0.05, base - top + r);
    }
    for (let y = base - r * 2.6; y > top + r; y -= r * 2.6) {
      ctx.fillStyle = fade(tone.rim, 0.5);
      ctx.fillRect(x - r * 1.1, y, r * 2.2, r * 0.07);
      ctx.fillStyle = fade(tone.spark, 0.35);
      ctx.fillRect(x - r * 1.1, y + r * 0.07, r * 2.2, r * 0.05);
    }
    ctx.fillStyle = linear(ctx, 0, top, 0, base, [
      [0, fade(tone.rim, broken ? 0 : 0.5)],
      [0.07, fade(tone.rim, 0)],
      [0.5, fade(tone.rim, 0)],
      [1, fade(tone.rim, 0.8)],
    ]);
    ctx.fillRect(x - r * 1.2, top - r, r * 2.4, base - top + r);
  });
  drum(base - r * 0.2, r * 1.32, r * 0.42);
  drum(base - r * 0.52, r * 1.16, r * 0.34);
  if (broken) {
    ctx.strokeStyle = linear(ctx, x - r, 0, x + r, 0, [
      [0, tone.spark],
      [1, tone.shade],
    ]);
    ctx.lineWidth = r * 0.08;
    ctx.lineJoin = 'round';
    ctx.beginPath();
    fracture.forEach(([px, py]) => {
      // After beginPath the first lineTo only sets the starting point, so no moveTo is needed. The
      // line is pulled in by 3% and lowered a little to lie on the stone just inside the break.
      ctx.lineTo(x + px * neck * 0.97, top + py * r + r * 0.05);
    });
    ctx.stroke();
    // A broken column stops here and gets neither capital nor scrolls.
    return;
  }
  drum(top - r * 0.1, r * 0.98, r * 0.2);
  drum(top - r * 0.5, r * 1.1, r * 0.42);
  for (const side of [-1, 1]) {
    const [cx, cy, s] = [x + side * r * 1.02, top - r * 0.24, r * 0.42];
    disc(ctx, cx, cy, s);
    ctx.fillStyle = radial(
      ctx,
      cx,
      cy,
      0,
      s,
      [
        [0, tone.light],
        [0.5, tone.body],
        [1, tone.shade],
      ],
      cx - s * 0.4,
      cy - s * 0.4,
    );
    ctx.fill();
    ctx.strokeStyle = fade(tone.rim, 0.65);
    ctx.lineWidth = r * 0.07;
    ctx.beginPath();
    // The radius grows with the angle up to about 0.9 s, which keeps the spiral inside its disc
    // after some 1.7 turns. The sign of side reverses the winding, so the two scrolls mirror each
    // other.
    for (let a = 0; a < 11; a += 0.35)
      ctx.lineTo(cx + Math.cos(a * side) * s * (a / 12), cy + Math.sin(a * side) * s * (a / 12));
    ctx.stroke();
  }
  drum(top - r * 0.78, r * 1.5, r * 0.36);
};

/**
 * Two rows of columns that run to one vanishing point, from far to near. Each pair is
 * [distance, left, right]; a side is 'whole', 'broken' or absent, and beams join whole neighbours.
 */
export const avenue = (ctx, { vanish: [vx, vy], half, rise, drop, r, color, haze, pairs }) => {
  // Holds the previous column of each row, or false after a gap. With a left row of whole, whole,
  // whole and a right row of whole, broken, whole, the left gets two beams and the right none.
  const last = {};
  for (const [z, ...sides] of pairs) {
    const tone = shades(color, haze, clamp((z - 1) * 0.27, 0, 0.82));
    sides.forEach((state, i) => {
      const sign = i ? 1 : -1;
      const [x, top] = [vx + (sign * half) / z, vy - rise / z];
      const far = last[i];
      last[i] = state === 'whole' && { x, top, z };
      if (far && last[i]) {
        // The inner faces of the beams run between the inner corners of the capitals.
        const [x0, x1] = [far.x - (sign * r * 1.3) / far.z, x - (sign * r * 1.3) / z];
        const [h0, h1] = [(r * 1.7) / far.z, (r * 1.7) / z];
        // The beam starts 0.74 r above the column top, just below the upper edge of the top slab
        // at 0.78 r, so no gap shows between them.
        const [y0, y1] = [far.top - (r * 0.74) / far.z, top - (r * 0.74) / z];
        const end = x + (sign * r * 1.3) / z;
        ctx.fillStyle = tone.rim;
        ctx.beginPath();
        through(ctx, [
          [x0, y0],
          [x1, y1],
          [end, y1],
          [far.x + (sign * r * 1.3) / far.z, y0],
        ]);
        ctx.fill();
        // Paints one strip along the beam, from and to being fractions of its height. The inner
        // face tapers towards the far column, while the front is a flat rectangle at the near end;
        // min and abs are needed because the outer end lies left of the inner one in the left row.
        const band = (from, to, inner, front) => {
          ctx.fillStyle = inner;
          ctx.beginPath();
          ctx.moveTo(x0, y0 - h0 * from);
          ctx.lineTo(x1, y1 - h1 * from);
          ctx.lineTo(x1, y1 - h1 * to);
          ctx.lineTo(x0, y0 - h0 * to);
          ctx.fill();
          ctx.fillStyle = front;
          ctx.fillRect(Math.min(x1, end), y1 - h1 * to, Math.abs(end - x1), h1 * (to - from));
        };
        // The right row turns its inner face to the sun, the left one stands in its own shade.
        band(
          0,
          1,
          i ? tone.body : tone.shade,
          linear(ctx, Math.min(x1, end), 0, Math.max(x1, end), 0, [
            [0, tone.light],
            [1, tone.body],
          ]),
        );
        band(0, 0.1, tone.rim, tone.shade);
        band(0.34, 0.4, fade(tone.rim, 0.6), fade(tone.rim, 0.5));
        band(0.8, 1, i ? tone.spark : tone.light, tone.spark);
      }
      // The column comes after its beam, so that it covers the beam's near end.
      if (state)
        column(ctx, {
          x,
          top: state === 'broken' ? lerp(top, vy, 0.55) : top,
          base: vy + drop / z,
          r: r / z,
          tone,
          broken: state === 'broken',
        });
    });
  }
};

/** The round gate at the end of the avenue: carved stones around a pool of light, on steps. */
export const moonGate = (ctx, { x, y, r, color, haze, depth, light }) => {
  const tone = shades(color, haze, depth);
  glow(ctx, x, y, r * 3.6, light, 0.3);
  ctx.fillStyle = radial(ctx, x, y, 0, r, [
    [0, mix(light, haze, 0.1)],
    [0.6, mix(light, haze, 0.45)],
    [1, mix(light, haze, 0.75)],
  ]);
  disc(ctx, x, y, r);
  ctx.fill();
  const stones = 20;
  for (let i = 0; i < stones; i++) {
    const a = (i / stones) * TAU;
    // Each of the 20 stones has 18 degrees but fills 93% of them, which leaves dark joints of
    // about 1.3 degrees.
    const half = (Math.PI / stones) * 0.93;
    ctx.beginPath();
    ctx.arc(x, y, r * 1.3, a - half, a + half);
    // The inner arc runs backwards, so the outline closes as a ring segment instead of crossing
    // itself.
    ctx.arc(x, y, r, a + half, a - half, true);
    ctx.closePath();
    // With y pointing down, the cosine makes stones darkest at the lower right (45 degrees) and
    // lightest at the upper left (225 degrees).
    ctx.fillStyle = mix(tone.shade, tone.light, 0.5 - 0.5 * Math.cos(a - Math.PI * 0.25));
    ctx.fill();
    disc(ctx, x + Math.cos(a) * r * 1.15, y + Math.sin(a) * r * 1.15, r * 0.05);
    ctx.fillStyle = light;
    ctx.fill();
  }
  for (let i = 0; i < 4; i++) {
    // Each step begins 0.12 r below the last, exactly its own height, so they stack without gaps.
    // The first starts at 1.12 r and hides the foot of the ring, which reaches 1.3 r.
    const [w, top, high] = [r * (2.4 + i * 0.5), y + r * (1.12 + i * 0.12), r * 0.12];
    ctx.fillStyle = tone.shade;
    ctx.fillRect(x - w / 2, top, w, high);
    ctx.fillStyle = linear(ctx, x - w / 2, 0, x + w / 2, 0, [
      [0, tone.light],
      [0.5, tone.spark],
      [1, tone.body],
    ]);
    ctx.fillRect(x - w / 2, top, w, high * 0.35);
  }
};

/** Flagstones that run to the vanishing point of the avenue. */
export const pavement = (ctx, { vanish: [vx, vy], near, far, joint, haze, light, alpha }, phase) => {
  const y = vy + 24;
  ctx.fillStyle = linear(ctx, 0, y, 0, 720, [
    [0, fade(haze, 0)],
    [0.2, mix(haze, far, 0.5)],
    [0.55, far],
    [1, near],
  ]);
  ctx.fillRect(0, y, 1280, 720 - y);
  // Distances of the cross joints, from far to near. Each is turned into a height by 150 /
  // distance, so 1.5 lies 100 pixels below the vanishing point.
  const rows = [5.2, 3.7, 2.7, 2, 1.5, 1.14, 0.86, 0.66];
  for (let i = 0; i < rows.length - 1; i++) {
    const [y0, y1] = [vy + 150 / rows[i], vy + 150 / rows[i + 1]];
    const strength = 0.14 + i * 0.08;
    const width = 0.7 + i * 0.4;
    // A dark line and a paler one shifted by its width make each joint look cut into the stone.
    for (const [shift, color] of [
      [0, fade(joint, strength)],
      [width, fade(light, strength * 0.55)],
    ]) {
      ctx.strokeStyle = color;
      ctx.lineWidth = width;
      ctx.beginPath();
      ctx.moveTo(0, y1 + shift);
      ctx.lineTo(1280, y1 + shift);
      for (let k = -12; k <= 12; k++) {
        // Odd rows move by half a stone, so the joints are staggered.
        const at = (k + (i % 2) * 0.5) * 150;
        ctx.moveTo(vx + at / rows[i] + shift, y0);
        ctx.lineTo(vx + at / rows[i + 1] + shift, y1);
      }
      ctx.stroke();
    }
  }
  caustics(ctx, {
    tilesX: 5,
    tilesY: 1.3,
    mesh: 36,
    color: light,
    alpha,
    phase: phase + 0.35,
    // Larger v spreads the net wider and lowers it. The clamp matters because a negative number
    // raised to 1.6 is NaN.
    place: (u, v) => [vx + (u - 2.5) * 1280 * (0.3 + v * 0.28), y + 20 + Math.max(0, v) ** 1.6 * (700 - y) * 0.8],
  });
};

/** A stone lantern with a living light. */
const lantern = (ctx, { x, y, size, color, light, haze, depth = 0 }) => {
  const tone = shades(color, haze, depth);
  // Here lift is the height of the slab's upper edge above the ground line y, and all measures are
  // in units of size.
  const slab = (lift, half, high, round) => {
    ctx.fillStyle = linear(ctx, x - half * size, 0, x + half * size, 0, [
      [0, tone.body],
      [0.25, tone.light],
      [0.5, tone.body],
      [1, tone.rim],
    ]);
    ctx.beginPath();
    ctx.roundRect(x - half * size, y - lift * size, half * size * 2, high * size, round * size);
    ctx.fill();
  };
  // The halo goes first so that the stone is painted over it.
  glow(ctx, x, y - size * 0.66, size * 1.5, light, 0.75);
  slab(0.1, 0.3, 0.12, 0.03);
  slab(0.42, 0.1, 0.34, 0.02);
  slab(0.5, 0.26, 0.1, 0.04);
  ctx.fillStyle = radial(ctx, x, y - size * 0.66, 0, size * 0.2, [
    [0, '#FFFFFF'],
    [0.5, light],
    [1, mix(light, tone.rim, 0.5)],
  ]);
  ctx.fillRect(x - size * 0.19, y - size * 0.8, size * 0.38, size * 0.3);
  // The bars come after the flame, so they stand dark against it.
  for (const side of [-0.19, -0.03, 0.13]) {
    ctx.fillStyle = tone.rim;
    ctx.fillRect(x + side * size, y - size * 0.8, size * 0.06, size * 0.3);
  }
  ctx.fillStyle = linear(ctx, x - size * 0.4, 0, x + size * 0.4, 0, [
    [0, tone.light],
    [0.4, tone.body],
    [1, tone.rim],
  ]);
  ctx.beginPath();
  ctx.moveTo(x - size * 0.42, y - size * 0.78);
  ctx.quadraticCurveTo(x - size * 0.12, y - size * 0.86, x, y - size * 1.06);
  ctx.quadraticCurveTo(x + size * 0.12, y - size * 0.86, x + size * 0.42, y - size * 0.78);
  ctx.closePath();
  ctx.fill();
  // The ball on the tip has no fill of its own and takes the roof's gradient, so it must stay
  // right after the roof.
  disc(ctx, x, y - size * 1.08, size * 0.06);
  ctx.fill();
};

export const lanterns = (ctx, { at, ...rest }) =>
  at.forEach(([x, y, size]) => {
    lantern(ctx, { x, y, size, ...rest });
  });
