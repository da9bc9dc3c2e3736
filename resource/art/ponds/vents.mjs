/*
 * Paints the hot sea floor onto a canvas context: basalt, vents, a volcano, lava and embers, all
 * sized for a frame 1280 by 720. Shapes go from back to front, smoke and halos before the rock
 * that covers them. The scattered parts draw their variation from a generator made from a seed,
 * and a vent passes its generator on to its pipes, so one more or one fewer draw changes
 * everything painted after it from that seed.
 */
import { Path2D } from '@napi-rs/canvas';
import { fade, mix, shades } from '../base/colour.mjs';
import { disc, glow, linear, radial, through, within } from '../base/light.mjs';
import { between, dice, lerp } from '../base/numbers.mjs';
import { ridgeAt, ridgePath } from './grounds.mjs';
import { caustics } from './light.mjs';

/** A bank of six-sided basalt pillars, lit from above left and from the fire below. */
export const basalt = (ctx, { ridge, r, rows, color, lit, fire, haze, depth, seed }) => {
  const rnd = dice(seed);
  // The ridge must be ordered by x, as its first and last points set the span to fill.
  const [from, to] = [ridge[0][0], ridge[ridge.length - 1][0]];
  for (let row = 0; row < rows; row++) {
    // Pillars stand 1.74 r apart and odd rows shift by half of that, so each row fills the gaps of
    // the one behind.
    for (let x = from + (row % 2) * r * 0.87; x < to; x += r * 1.74) {
      // Back rows take more haze: with four rows the extra is 0.12, 0.09, 0.06 and 0.03.
      const sunk = depth + (1 - row / rows) * 0.12;
      const tone = shades(mix(color, '#3A3FC0', rnd() * 0.4), haze, sunk);
      const crown = mix(mix(lit, color, rnd() * 0.3), haze, sunk);
      const top = ridgeAt(ridge, x) + row * r * 0.9 + between(rnd, -1, 1) * r * 1.1;
      // The foot lies below the 720 pixel frame, so the lower ends of the pillars stay out of
      // sight.
      const [w, h, foot] = [r * 0.87, r * 0.3, 760];
      const face = (x0, y0, x1, y1, c) => {
        ctx.fillStyle = linear(ctx, 0, top, 0, Math.min(720, top + r * 9), [
          [0, c],
          [0.55, mix(c, tone.rim, 0.5)],
          [1, mix(tone.rim, fire, 0.5)],
        ]);
        ctx.beginPath();
        ctx.moveTo(x0, y0);
        ctx.lineTo(x1, y1);
        // The extra half pixel overlaps the next face and hides the seam between them.
        ctx.lineTo(x1 + 0.5, foot);
        ctx.lineTo(x0, foot);
        ctx.fill();
      };
      // The faces meet at -0.3 w and 0.45 w, the same corners as the lower edge of the crown
      // below. Change both together, or the crown comes loose from its pillar.
      face(x - w, top, x - w * 0.3, top + h, tone.body);
      face(x - w * 0.3, top + h, x + w * 0.45, top + h, tone.shade);
      face(x + w * 0.45, top + h, x + w, top, tone.rim);
      ctx.beginPath();
      [
        [-1, 0],
        [-0.45, -1],
        [0.3, -1],
        [1, 0],
        [0.45, 1],
        [-0.3, 1],
      ].forEach(([px, py]) => {
        ctx.lineTo(x + px * w, top + py * h);
      });
      ctx.closePath();
      // The crown is filled after the faces, so it covers their upper edges.
      ctx.fillStyle = linear(ctx, x - w, top - h, x + w, top + h, [
        [0, mix(crown, '#FFFFFF', 0.3)],
        [0.45, crown],
        [1, mix(crown, tone.body, 0.65)],
      ]);
      ctx.fill();
    }
  }
};

/** One crusted pipe of a vent, with a burning mouth and drips of fire below it. */
const spire = (ctx, { x, y, height, r, tone, fire, rnd }) => {
  const steps = 9;
  const top = y - height;
  const edge = (sign) =>
    Array.from({ length: steps + 1 }, (_, i) => {
      const t = i / steps;
      // The half-width falls quickly near the foot and slowly above, from 1.75 r to 0.72 r. Each
      // point gets its own jitter except the last, which is fixed at 0.92 r so that the rim drawn
      // later fits over it.
      return [
        x + sign * r * (lerp(1.75, 0.72, t ** 0.6) + (i < steps ? between(rnd, -0.14, 0.14) : 0.2)),
        lerp(y, top, t),
      ];
    });
  const [left, right] = [edge(-1), edge(1)];
  const path = new Path2D();
  // Both edges run from foot to top, so the right one is reversed to lead the outline back down;
  // the curve after it closes the foot with a rounded belly.
  through(path, [...left, ...right.reverse()]);
  path.quadraticCurveTo(x, y + r * 0.9, ...left[0]);
  ctx.fillStyle = linear(ctx, x - r * 1.2, 0, x + r * 1.3, 0, [
    [0, tone.light],
    [0.22, tone.body],
    [0.6, tone.shade],
    [1, tone.rim],
  ]);
  ctx.fill(path);
  within(ctx, path, () => {
    for (let i = 1; i < steps; i++) {
      const ly = lerp(y, top, i / steps) + between(rnd, -0.2, 0.2) * r;
      ctx.lineWidth = r * 0.16;
      for (const [drop, color] of [
        [0, fade(tone.rim, 0.7)],
        [r * 0.15, fade(tone.light, 0.35)],
      ]) {
        ctx.strokeStyle = color;
        ctx.beginPath();
        ctx.moveTo(x - r * 1.8, ly - r * 0.3 + drop);
        // The end point is drawn anew for each colour, so the dark line and its highlight differ
        // in length.
        ctx.quadraticCurveTo(x - r * 0.4, ly + r * 0.55 + drop, x + r * between(rnd, 0.1, 1.6), ly + r * 0.1 + drop);
        ctx.stroke();
      }
    }
    ctx.fillStyle = linear(ctx, 0, top, 0, y, [
      [0, fade(fire, 0.55)],
      [0.16, fade(fire, 0)],
      [0.72, fade(fire, 0)],
      [1, fade(fire, 0.5)],
    ]);
    // The extra r below the foot takes in the rounded belly, which sinks to about 0.45 r under y.
    ctx.fillRect(x - r * 2, top, r * 4, height + r);
  });
  // The drips are painted outside the clip, so they may hang past the crusted edge.
  ctx.lineCap = 'round';
  for (let i = 0; i < 3; i++) {
    const [dx, reach] = [between(rnd, -0.6, 0.6) * r, height * between(rnd, 0.12, 0.42)];
    for (const [w, color] of [
      [0.3, fire],
      [0.12, '#FFE07A'],
    ]) {
      ctx.strokeStyle = linear(ctx, 0, top, 0, top + reach, [
        [0, color],
        [1, fade(color, 0.2)],
      ]);
      ctx.lineWidth = r * w;
      ctx.beginPath();
      ctx.moveTo(x + dx, top + r * 0.2);
      ctx.quadraticCurveTo(x + dx * 1.5, top + reach * 0.5, x + dx * 1.25, top + reach);
      ctx.stroke();
    }
  }
  // The rim comes after the drips, so that it hides their upper ends. The smaller disc that
  // follows leaves a lip round the burning mouth.
  disc(ctx, x, top, r * 0.98, r * 0.36);
  ctx.fillStyle = linear(ctx, x - r, 0, x + r, 0, [
    [0, tone.spark],
    [0.4, tone.light],
    [1, tone.shade],
  ]);
  ctx.fill();
  disc(ctx, x, top + r * 0.03, r * 0.74, r * 0.24);
  ctx.fillStyle = radial(ctx, x, top, 0, r * 0.8, [
    [0, '#FFF8D0'],
    [0.45, '#FFC93C'],
    [1, fire],
  ]);
  ctx.fill();
};

/** A hot vent: pipes of many heights under one plume of smoke lit from below. */
const vent = (ctx, { x, y, size, color, fire, smoke, haze, depth = 0, seed }) => {
  const rnd = dice(seed);
  const tone = shades(color, haze, depth);
  for (let i = 0; i < 26; i++) {
    const t = i / 26;
    const r = size * (0.13 + t * 0.36) * between(rnd, 0.75, 1.1);
    // The seed shifts the sway so that plumes differ between vents, while the t * t term bends the
    // smoke to the right as it climbs.
    const [px, py] = [x + Math.sin(t * 6 + seed) * size * 0.12 * t + t * t * size * 0.4, y - size * (1 + t * 1.3)];
    ctx.fillStyle = radial(ctx, px, py, 0, r, [
      [0, fade(mix(fire, smoke, Math.min(1, t * 2.4)), 0.34 * (1 - t))],
      [1, fade(smoke, 0)],
    ]);
    ctx.fillRect(px - r, py - r, r * 2, r * 2);
  }
  // Orange added to blue turns pink, so the core covers the water and only the halo adds to it.
  glow(ctx, x, y - size, size * 1.2, '#8A2AB0', 0.26);
  glow(ctx, x, y - size * 1.04, size * 0.38, fire, 1, 'source-over');
  // Tall pipes come first and the short outer ones last, so the short ones stand in front.
  for (const [side, height, r] of [
    [-0.2, 0.74, 0.085],
    [0.2, 0.82, 0.085],
    [0, 1, 0.115],
    [-0.34, 0.42, 0.07],
    [0.33, 0.5, 0.075],
    [-0.12, 0.46, 0.08],
    [0.14, 0.34, 0.07],
  ]) {
    spire(ctx, {
      x: x + side * size,
      y: y + size * 0.03 * (1 - height),
      height: height * size * between(rnd, 0.92, 1),
      r: r * size,
      tone,
      fire,
      rnd,
    });
  }
};

/** A far volcano under the sea, with streams of fire on its flank. */
export const volcano = (ctx, { x, y, width, height, color, crest, fire, halo }) => {
  const top = y - height;
  for (let i = 0; i < 18; i++) {
    const t = i / 18;
    const r = width * (0.05 + t * 0.17);
    const [px, py] = [x + t * t * width * 0.34 + Math.sin(t * 9) * width * 0.03, top - t * height * 1.1];
    ctx.fillStyle = radial(ctx, px, py, 0, r, [
      [0, fade(mix(fire, halo, Math.min(1, t * 3)), 0.32 * (1 - t))],
      [1, fade(halo, 0)],
    ]);
    ctx.fillRect(px - r, py - r, r * 2, r * 2);
  }
  glow(ctx, x, top, height * 1.7, halo, 0.32);
  glow(ctx, x, top, height * 0.62, fire, 0.9, 'source-over');
  const path = new Path2D();
  path.moveTo(x - width / 2, y);
  path.quadraticCurveTo(x - width * 0.15, y - height * 0.25, x - width * 0.07, top);
  // This dips the summit into a shallow crater.
  path.quadraticCurveTo(x, top + height * 0.07, x + width * 0.07, top);
  path.quadraticCurveTo(x + width * 0.16, y - height * 0.25, x + width / 2, y);
  path.closePath();
  ctx.fillStyle = linear(ctx, x - width * 0.22, top, x + width * 0.16, y, [
    [0, crest],
    [0.5, color],
    [1, fade(color, 0)],
  ]);
  ctx.fill(path);
  // Here lean runs from -1 on the left flank to 1 on the right, and reach is the share of the
  // height covered. Longer streams end further out: at reach 0.5 the end lies 0.315 of the width
  // from the middle, times lean.
  const flow = (lean, reach) => {
    const stream = new Path2D();
    stream.moveTo(x + lean * width * 0.13, top + 3);
    stream.quadraticCurveTo(
      x + lean * width * 0.17,
      top + height * reach * 0.6,
      x + lean * width * lerp(0.17, 0.46, reach),
      top + height * reach,
    );
    return stream;
  };
  ctx.lineCap = 'round';
  within(ctx, path, () => {
    // Fifteen streaks fan out evenly, with i = 7 straight down the middle, and alternate two
    // colours to give the flank its folds.
    for (let i = 0; i < 15; i++) {
      const lean = (i / 14 - 0.5) * 2;
      ctx.strokeStyle = linear(ctx, 0, top, 0, y, [
        [0, fade(i % 2 ? color : crest, 0.55)],
        [1, fade(i % 2 ? color : crest, 0)],
      ]);
      ctx.lineWidth = 5 + (i % 3) * 3;
      ctx.stroke(flow(lean, 1));
    }
    for (const [lean, reach] of [
      [-0.62, 0.55],
      [-0.14, 0.86],
      [0.34, 0.62],
      [0.74, 0.4],
    ]) {
      // Wide and faint comes first, thin and bright last, so each stream has a hot core inside a
      // glow.
      for (const [w, c, alpha] of [
        [12, fire, 0.2],
        [5, fire, 0.75],
        [2, '#FFE07A', 0.95],
      ]) {
        ctx.strokeStyle = linear(ctx, 0, top, 0, top + height * reach, [
          [0, fade(c, alpha)],
          [0.6, fade(c, alpha * 0.7)],
          [1, fade(c, 0)],
        ]);
        ctx.lineWidth = w;
        ctx.stroke(flow(lean, reach));
      }
    }
  });
};

/** Dark crust with fire in its cracks: the net of light again, this time from below. */
export const lavaBed = (ctx, { y, crust, haze, fire }) => {
  ctx.fillStyle = linear(ctx, 0, y, 0, 720, [
    [0, fade(haze, 0)],
    [0.15, mix(haze, crust, 0.6)],
    [1, crust],
  ]);
  ctx.fill(
    ridgePath(
      [
        [-20, y + 8],
        [640, y],
        [1300, y + 8],
      ],
      740,
      3,
      6,
    ),
  );
  // The passes share tiles, phase and placement, so they build up on the same stretch of ground.
  for (const [color, alpha, focus, mesh] of [
    [fire, 0.55, 0.022, 30],
    [fire, 0.9, 0.032, 44],
    ['#FFB030', 0.8, 0.036, 44],
  ]) {
    caustics(ctx, {
      tilesX: 4,
      tilesY: 1.3,
      mesh,
      color,
      alpha,
      focus,
      phase: 0.15,
      // The power of 1.6 packs the net towards the far edge: v = 0.5 covers only a third of the
      // drop that v = 1 does.
      place: (u, v) => [640 + (u - 2) * 1500 * (0.3 + v * 0.28), y + 8 + Math.max(0, v) ** 1.6 * (714 - y) * 0.8],
    });
  }
};

export const vents = (ctx, { at, ...rest }) =>
  at.forEach(([x, y, size], i) => {
    // The seed follows the position in the list, so inserting a vent changes the look of those
    // after it. A seed in the shared options comes later in the spread and would replace it for
    // all of them.
    vent(ctx, { x, y, size, seed: i + 3, ...rest });
  });

export const embers = (ctx, { color, count, seed }) => {
  const rnd = dice(seed);
  for (let i = 0; i < count; i++) {
    // The power gathers embers near the floor: a draw of 0.5 gives y of about 515, and the highest
    // reach 100.
    const [x, y] = [rnd() * 1280, 720 - rnd() ** 1.6 * 620];
    const r = between(rnd, 0.8, 2.4);
    glow(ctx, x, y, r * 5, color, 0.5);
    // The core is painted over its own glow, so it stays sharp.
    disc(ctx, x, y, r);
    ctx.fillStyle = '#FFE9A0';
    ctx.fill();
  }
};
