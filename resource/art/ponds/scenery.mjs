// What stands in the ponds besides coral: ships, palaces, crystals and weeds.

import { fade, mix, shades } from '../base/colour.mjs';
import { glint, glow, linear } from '../base/light.mjs';
import { between, dice, pick } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import { contour, disc, fillShape, pen, placed, slab, solid, tube } from '../base/solid.mjs';
import { shard } from '../guns/metal.mjs';
import { ridgeAt } from './grounds.mjs';

/**
 * The arguments run body, light, shade, rim, which is not the order of the keys in the result. All
 * four are plain strings, so two swapped colours raise no error and show up just as wrong shading.
 */
const toneOf = (body, light, shade, rim) => ({ light, body, shade, rim });

/**
 * Looked up by `look`. A name that is not here gives undefined, and the default parameter of
 * `wreck` then falls back to violet without a word.
 */
const WRECKS = {
  violet: {
    hull: toneOf('#7262D6', '#A08EF0', '#5142B2', '#43359E'),
    sail: toneOf('#9482EA', '#BCAAFA', '#7564D4', '#5344B4'),
    light: '#8FD8F8',
  },
  teal: {
    hull: toneOf('#1C5C84', '#4FA0B8', '#10446C', '#0A3058'),
    sail: toneOf('#3A88A4', '#7CC4CC', '#236A8C', '#14507A'),
    light: '#FFE9A0',
  },
};

/** A sunken ship in the haze, its bow broken. */
function wreck(ctx, x, y, scale, { hull, sail, light } = WRECKS.violet) {
  // Everything inside shares one tilt of -0.13 radians, about 7.4 degrees. Masts and sail come
  // before the hull, so the hull hides the foot of the mast at (-62, 10).
  placed(ctx, x, y, -0.13, scale, () => {
    tube(
      ctx,
      (c) => {
        c.moveTo(-62, 10);
        c.lineTo(-34, -226);
      },
      9,
      hull,
    );
    tube(
      ctx,
      (c) => {
        c.moveTo(-96, -196);
        c.lineTo(34, -202);
      },
      6,
      hull,
    );
    solid(
      ctx,
      pen('M-92 -192C-78 -170 -84 -136 -94 -108L-72 -118L-60 -98L-40 -114L-22 -96L22 -120C10 -146 20 -176 30 -198Z'),
      sail,
      { x: -30, y: -150, r: 56, edge: 0.5 },
    );
    solid(
      ctx,
      pen(
        'M-112 -16L-96 -20L-88 -6L-70 -10L60 0L66 -14L84 -10L92 -26L116 -30C112 10 96 44 70 56L-64 56C-92 44 -108 14 -112 -16Z',
      ),
      hull,
      { y: 16, r: 70, rim: 3, edge: 0.6 },
    );
    // The seams shorten as the hull narrows: level 14 runs from x -93.6 to 91, level 44 from -75.6
    // to 76.
    for (const level of [14, 30, 44])
      contour(
        ctx,
        (c) => {
          c.moveTo(-102 + level * 0.6, level - 4);
          c.lineTo(98 - level * 0.5, level);
        },
        hull.shade,
        2,
      );
    // The light disc of 5.4 on the rim disc of 8 leaves a ring 2.6 wide. Painting them after the
    // seams keeps the planks from crossing the glass.
    for (const port of [-62, -26, 10, 46]) {
      fillShape(ctx, disc(port, 20, 8), hull.rim);
      fillShape(ctx, disc(port, 20, 5.4), light);
    }
  });
}

const PALACES = {
  near: { wall: tones.red, roof: toneOf('#1FA8B8', '#8FF0E8', '#0E6A90', '#063A5C'), light: '#FFE27A' },
  // The farther off, the more the water takes of the colours.
  far: {
    wall: toneOf('#6A5CB8', '#9A8CE0', '#4A4A9C', '#2E3F88'),
    roof: toneOf('#2F8CC8', '#7FD0F0', '#1F68A8', '#174E8C'),
    light: '#FFF0B0',
  },
};

/** The palace of the dragon king: roofs over roofs, with light in the windows. */
function palace(ctx, x, y, scale, { wall, roof, light } = PALACES.near) {
  placed(ctx, x, y, 0, scale, () => {
    // Storeys go from the ground up, so each wall covers the ridge of the roof below: the second
    // wall reaches down to -20, past the first ridge at -38.
    for (const [level, half] of [
      [0, 78],
      [-56, 58],
      [-106, 38],
    ]) {
      solid(ctx, slab(-half * 0.72, level - 8, half * 1.44, 44, 3), wall, { y: level + 12, r: half * 0.7 });
      // Windows are 14 wide and 0.4 of `half` apart, so they would touch once `half` fell below
      // 35; the top storey, 38, leaves a gap of 1.2.
      for (const door of [-0.4, 0, 0.4]) fillShape(ctx, slab(door * half - 7, level + 6, 14, 24, 6), light);
      // The roof hangs down to `level + 4` over the top of the wall, just clear of the windows
      // that start at `level + 6`.
      solid(
        ctx,
        pen(
          `M${-half - 22} ${level - 10}C${-half} ${level - 8} ${-half * 0.6} ${level - 24} ${-half * 0.5} ${level - 38}L${half * 0.5} ${level - 38}C${half * 0.6} ${level - 24} ${half} ${level - 8} ${half + 22} ${level - 10}C${half + 8} ${level + 4} ${half * 0.6} ${level + 4} 0 ${level + 4}C${-half * 0.6} ${level + 4} ${-half - 8} ${level + 4} ${-half - 22} ${level - 10}Z`,
        ),
        roof,
        { y: level - 18, r: half },
      );
    }
    solid(ctx, disc(0, -154, 9), tones.gold, { y: -154, r: 9 });
  });
}

export const wrecks = (ctx, { at, look }) => {
  // The mirror sits outside the ship, which is drawn at 0, 0, so a `way` of -1 flips its shape and
  // tilt but not its place.
  for (const [x, y, scale, way = 1] of at) placed(ctx, x, y, 0, [way, 1], () => wreck(ctx, 0, 0, scale, WRECKS[look]));
};

export const palaces = (ctx, { at, look }) => {
  for (const [x, y, scale] of at) palace(ctx, x, y, scale, PALACES[look]);
};

/** Clusters of crystals that grow from a ridge, small ones in front. */
export const crystals = (ctx, { ridge, size, rows, colors, haze, depth, seed, light }) => {
  // All draws come from one seeded row of numbers, so an added or dropped draw changes every
  // crystal after it.
  const rnd = dice(seed);
  const [from, to] = [ridge[0][0], ridge.at(-1)[0]];
  for (let row = 0; row < rows; row++) {
    // Runs from 0 at the back to 1 in front; the `Math.max` avoids 0 / 0 for a single row.
    const near = row / Math.max(1, rows - 1);
    // `size` must be above zero, or x would never reach the end. At 74 the steps are 22 to 46.
    for (let x = from; x < to; x += size * between(rnd, 0.3, 0.62)) {
      const y = ridgeAt(ridge, x) + row * size * 0.36;
      const { rim, shade, body, light: pale, spark } = shades(pick(rnd, colors), haze, depth + (1 - near) * 0.2);
      // Position alone gives -0.35 at the left end and 0.35 at the right, so the cluster fans
      // outwards before the jitter.
      const lean = ((x - (from + to) / 2) / (to - from)) * 0.7 + between(rnd, -0.35, 0.35);
      const long = size * between(rnd, 0.7, 1.6) * (1.25 - near * 0.4);
      shard(ctx, {
        x,
        y: y + size * 0.5,
        angle: lean,
        length: long + size * 0.5,
        width: long * 0.26,
        metal: { rim, dark: shade, body, light: pale, spark },
        outline: 1.4,
      });
    }
  }
  if (light) glow(ctx, (from + to) / 2, ridgeAt(ridge, (from + to) / 2), size * 3.4, light, 0.35);
};

/** Weeds as high as the water, leaning with the current. */
export const kelp = (ctx, { at, color, haze, depth, seed }) => {
  const rnd = dice(seed);
  const tone = shades(color, haze, depth);
  for (const [x, y, high] of at) {
    const lean = between(rnd, -0.1, 0.22);
    // Sway and lean are both multiplied by t, so the root stays exactly at x, y and the tip moves
    // most.
    const stem = Array.from({ length: 15 }, (_, i) => {
      const t = i / 14;
      return [x + Math.sin(t * 5 + x) * 12 * t + lean * high * t * t, y - high * t];
    });
    ctx.lineCap = 'round';
    for (const [color, width] of [
      [tone.rim, 7],
      [tone.shade, 4.4],
    ]) {
      ctx.strokeStyle = color;
      ctx.lineWidth = width * (high / 420);
      ctx.beginPath();
      // On an empty path the first `lineTo` acts as a `moveTo`, so the root needs no case of its
      // own.
      for (const point of stem) ctx.lineTo(...point);
      ctx.stroke();
    }
    for (let i = 1; i < 15; i++) {
      const [lx, ly] = stem[i];
      for (const side of [-1, 1]) {
        const long = (46 - i * 1.6) * (high / 420) * between(rnd, 0.8, 1.2);
        // `turn` carries the sign of `side`, so `side * turn` below is the bare draw from 0.5 to
        // 1, and leaves that spread past 0.75 get the darker tone.
        const turn = side * between(rnd, 0.5, 1);
        placed(ctx, lx, ly, turn - Math.PI / 2, long / 40, () => {
          const leaf = pen('M0 -2C10 -9 28 -8 42 0C28 7 10 6 0 2Z');
          fillShape(ctx, leaf, side * turn > 0.75 ? tone.shade : tone.body);
          contour(ctx, leaf, tone.rim, 1.4);
          contour(
            ctx,
            (c) => {
              c.moveTo(3, 0);
              c.lineTo(34, 0);
            },
            tone.light,
            1.2,
          );
        });
      }
    }
  }
};

/** Stars and clouds of colour, as if the pond lay open to the night. */
export const nebula = (ctx, { clouds, stars, seed }) => {
  const rnd = dice(seed);
  for (const [x, y, r, color, alpha] of clouds) glow(ctx, x, y, r, color, alpha);
  for (let i = 0; i < stars; i++) {
    const [x, y, r] = [rnd() * 1280, rnd() * 560, between(rnd, 0.6, 1.9)];
    glow(ctx, x, y, r * 4, '#DDF0FF', 0.7);
    if (i % 9 === 0) glint(ctx, x, y, r * 7, 0.9);
  }
};

/** Towers of light on the far ground. */
export const towers = (ctx, { base, colors, haze, seed }) => {
  const rnd = dice(seed);
  for (let i = 0; i < 34; i++) {
    const x = (i / 33) * 1280 + between(rnd, -14, 14);
    // 0 in the middle and about 1 at the sides: towers are 40 to 110 high at the centre and some
    // 230 more at the edges.
    const edge = Math.abs(x - 640) / 640;
    const high = between(rnd, 40, 110) + edge ** 1.6 * 230;
    const wide = between(rnd, 22, 46);
    const color = pick(rnd, colors);
    const body = mix(haze, color, 0.22);
    ctx.fillStyle = linear(ctx, 0, base - high, 0, base, [
      [0, mix(body, '#FFFFFF', 0.12)],
      [1, fade(haze, 0.2)],
    ]);
    ctx.fillRect(x - wide / 2, base - high, wide, high);
    ctx.fillStyle = fade(color, 0.85);
    ctx.fillRect(x - wide / 2, base - high, wide, 2.4);
    for (let y = base - high + 12; y < base - 16; y += 13) {
      for (let k = 0; k < 3; k++) {
        // The draw is made for dark windows too, so a change in the number of rows shifts all
        // later towers.
        if (rnd() > 0.5) continue;
        ctx.fillStyle = fade(color, 0.55);
        // Three cells share the width less 8; the narrowest tower, 22, still gets windows about
        // 1.7 wide.
        ctx.fillRect(x - wide / 2 + 4 + (k * (wide - 8)) / 3, y, (wide - 8) / 3 - 3, 5);
      }
    }
    if (i % 6 === 0) glow(ctx, x, base - high, 40, color, 0.6);
  }
};
