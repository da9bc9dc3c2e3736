/*
 * Draws the small things that creatures share, such as eyes, mouths, teeth, jewels and hair, in
 * two ways. Some functions paint on the context at once, so what they draw later covers what came
 * before. Others return parts, plain objects with a shape or outlines, a fill and callbacks, which
 * are painted later by the figure code; `jaws` and `toothRow` return just such a callback, taking
 * the context and the line width. Sizes are in the caller's units, and offsets and borders grow
 * with `r` or `line`. Several steps reuse the context's current path, so their order matters.
 */
import { fade, mix } from '../base/colour.mjs';
import { area, disc, group, halo, outline, paintOf, ramp, shine, stroke } from '../base/figure.mjs';
import { TAU } from '../base/numbers.mjs';
import { asDrawn, curve, evenly, round, trail, tube } from '../base/points.mjs';

/** A lively eye. `lid` 0 is wide open; `frown` tilts the lid: angry above 0, gentle below. */
export function eye(ctx, x, y, r, { iris, ink, skin, lid = 0, frown = 0, look = [0.16, 0.06] }) {
  ctx.save();
  ctx.translate(x, y);
  // The ink disc is larger than the white and sits slightly low and to the right, so the rim comes
  // out heavier there.
  disc(ctx, r * 0.05, r * 0.08, r * 1.16, r * 1.18, ink);
  ctx.beginPath();
  ctx.arc(0, 0, r, 0, TAU);
  ctx.fillStyle = paintOf(
    ctx,
    ramp(
      [
        [0, '#B9D4EE'],
        [0.4, '#FFFFFF'],
        [1, '#FFFFFF'],
      ],
      [0, -r],
      [0, r],
    ),
  );
  ctx.fill();
  // Clips to the circle just filled. Iris, glints and lid may overrun the eyeball from here on,
  // until `restore` lifts the clip.
  ctx.clip();
  // `look` is in parts of the radius: 0.26 with r 7 moves iris and pupil 1.82 to the right.
  const [ix, iy] = [look[0] * r, look[1] * r];
  disc(ctx, ix, iy, r * 0.76, r * 0.8, mix(iris, '#12062E', 0.7));
  disc(
    ctx,
    ix,
    iy,
    r * 0.68,
    r * 0.72,
    ramp([mix(iris, '#12062E', 0.55), iris, mix(iris, '#FFFFFF', 0.55)], [0, -r * 0.6], [0, r * 0.85]),
  );
  disc(ctx, ix, iy - r * 0.02, r * 0.42, r * 0.46, '#140A2B');
  disc(ctx, ix - r * 0.25, iy - r * 0.32, r * 0.25, r * 0.27, '#FFFFFF');
  disc(ctx, ix + r * 0.28, iy + r * 0.3, r * 0.13, r * 0.13, '#FFFFFF');
  if (lid) {
    // Turned after the iris is painted, so that the lid alone tilts. On a face looking right, a
    // positive angle lowers the lid's front end.
    ctx.rotate(frown);
    // Lid 0 puts the edge at the top of the eye, 1 at the bottom. With r 7 and lid 0.2 it lies at
    // -4.2; the ink reaches 1.12 lower than the skin and stays visible as the lash line. The
    // rectangles are 4r wide so that a tilted lid still covers the sides.
    const edge = -r + lid * r * 2;
    ctx.fillStyle = ink;
    ctx.fillRect(-2 * r, -3 * r, 4 * r, edge + 3 * r + r * 0.16);
    ctx.fillStyle = skin;
    ctx.fillRect(-2 * r, -3 * r, 4 * r, edge + 3 * r);
  }
  ctx.restore();
}

export const MOUTHS = {
  // The point given is the front corner; the mouth runs back from it to x - 1.7r, which suits a
  // face looking right.
  laugh(ctx, [x, y], r, { ink }, line) {
    const lips = curve(
      [
        [x, y, 1],
        [x - r * 0.8, y + r * 0.25],
        [x - r * 1.7, y - r * 0.2, 1],
        [x - r * 1.1, y + r * 0.95],
        [x - r * 0.3, y + r * 0.85],
      ],
      true,
    );
    area(ctx, lips, '#8E1230');
    ctx.save();
    // The clip takes the path that `area` has left on the context, so no other path may be begun
    // in between. It keeps the tongue within the lips.
    ctx.clip();
    disc(ctx, x - r * 0.75, y + r * 1.05, r * 0.7, r * 0.45, '#FF7F9B');
    ctx.restore();
    // Repeating the first point closes the line. It comes after `restore`, or the clip would cut
    // off its outer half.
    stroke(ctx, [...lips, lips[0]], ink, line * 0.8);
  },
  pout(ctx, [x, y], r, { ink, lips }, line) {
    // The ink for both lips goes down before either lip. In a single loop the second lip's ink
    // would cover part of the first.
    for (const side of [-1, 1]) {
      disc(ctx, x + line * 0.2, y + side * r * 0.42 + line * 0.2, r * 0.62 + line * 0.5, r * 0.5 + line * 0.5, ink);
    }
    for (const side of [-1, 1]) {
      disc(
        ctx,
        x,
        y + side * r * 0.42,
        r * 0.62,
        r * 0.5,
        ramp([mix(lips, '#FFFFFF', 0.45), lips], [x, y - r], [x, y + r]),
      );
    }
    disc(ctx, x + r * 0.1, y, r * 0.3, r * 0.13, ink);
  },
};

/** A toothy mouth between an upper and a lower lip, both running from the nose to the corner. */
export function jaws({ upper, lower, teeth, size = 3 }, ink, bend = asDrawn) {
  // Two steps per tooth: 5 teeth need points 0 to 10, with the even ones as roots and the odd ones
  // as the base of the tips. `bend` comes after the even spacing, so it may stretch the teeth
  // along with the lips.
  const above = evenly(curve(upper), teeth * 2).map(bend);
  const below = evenly(curve(lower), teeth * 2).map(bend);
  // Neighbouring teeth share a root point. The first is cut to 0.7 of the length, and a negative
  // length makes the teeth point up, as for the lower lip.
  const row = (lip, length) => {
    const points = [];
    for (let i = 0; i + 2 <= teeth * 2; i += 2) {
      const [a, b, c] = [lip[i], lip[i + 1], lip[i + 2]];
      points.push([a, [b[0] - length * 0.15, b[1] + length * (i === 0 ? 0.7 : 1)], c]);
    }
    return points;
  };
  return (ctx, line) => {
    // `toReversed` copies, which matters here: `below` is read again for the teeth, and the
    // callback may run many times.
    const shape = [...above, ...below.toReversed()];
    area(ctx, shape, ramp(['#4A0A28', '#A3153A'], above[teeth], below[teeth]));
    ctx.save();
    ctx.clip();
    for (const tooth of [...row(below, -size), ...row(above, size)]) {
      area(ctx, tooth, '#FFFFFF');
      outline(ctx, tooth, fade(ink, 0.55), line * 0.35);
    }
    ctx.restore();
    outline(ctx, shape, ink, line * 0.9);
  };
}

/**
 * `y` is the gum line and a negative length points the tooth up. The tip sits 0.15 of the width to
 * the right of the middle: a tooth at 33, 0.6 with width 4.6 and length 8.5 ends at 33.69, 9.1.
 */
export const toothRow = (teeth, ink) => (ctx, line) => {
  for (const [x, y, width, length] of teeth) {
    const tooth = curve(
      [
        [x - width / 2, y, 1],
        [x - width * 0.1, y + length * 0.6],
        [x + width * 0.15, y + length, 1],
        [x + width * 0.45, y + length * 0.45],
        [x + width / 2, y, 1],
      ],
      true,
      3,
    );
    area(ctx, tooth, '#FFFFFF');
    outline(ctx, tooth, ink, line * 0.55);
  }
};

/**
 * Four curves run from point to point with the centre as their control point, which draws the
 * sides inwards into a star. The soft glow goes first, to lie beneath it.
 */
export function sparkle(ctx, x, y, r, colour = '#FFFFFF') {
  disc(ctx, x, y, r, r, halo([fade(colour, 0.6), fade(colour, 0)], [x, y], r));
  ctx.beginPath();
  ctx.moveTo(x + r, y);
  for (let i = 1; i <= 4; i++) {
    ctx.quadraticCurveTo(x, y, x + r * Math.cos((i * TAU) / 4), y + r * Math.sin((i * TAU) / 4));
  }
  ctx.fillStyle = colour;
  ctx.fill();
}

/**
 * `goldPart` and `trident` take just the ink from here. The coin and the crown's default write the
 * same colour out, so a change here does not reach them.
 */
export const GOLD = {
  ink: '#7A3B00',
  body: '#FFC93C',
  shade: '#FFB060',
  iris: '#12B886',
  // Metal mirrors its surroundings: bright and dark bands follow each other.
  flank: [
    [0, '#E58A00'],
    [0.2, '#FFC220'],
    [0.36, '#FFF6C4'],
    [0.46, '#FFDB58'],
    [0.75, '#F7A50F'],
    [1, '#FFE27A'],
  ],
};

export const goldPart = (shape, from, to) => ({
  shape,
  ink: GOLD.ink,
  fill: ramp(['#FFF6BE', '#FFC93C', '#E58A00'], from, to),
  depth: 1.6,
  shade: '#FFA050',
});

/**
 * The dark disc beneath is shifted down and right, so the rim is thicker on the side away from the
 * light.
 */
export function gem(ctx, x, y, r, colour, line) {
  disc(ctx, x + line * 0.1, y + line * 0.2, r + line * 0.5, r + line * 0.5, mix(colour, '#3A0020', 0.6));
  disc(
    ctx,
    x,
    y,
    r,
    r,
    ramp([mix(colour, '#FFFFFF', 0.45), colour, mix(colour, '#2A0030', 0.35)], [x - r, y - r], [x + r, y + r]),
  );
  disc(ctx, x - r * 0.3, y - r * 0.35, r * 0.36, r * 0.26, 'rgba(255,255,255,.95)');
}

/** An old coin with a square hole; `turn` 0 shows its face, towards 1 its edge. */
export function coin(ctx, x, y, r, line, { angle = 0, turn = 0 } = {}) {
  ctx.save();
  ctx.translate(x, y);
  ctx.rotate(angle);
  // Scaled after the rotation, so the coin narrows along its own axis. Turn 1 leaves a quarter of
  // the width; the scale does not reach zero between 0 and 1.
  ctx.scale(1 - 0.75 * turn, 1);
  disc(ctx, line * 0.25, line * 0.4, r + line * 0.8, r + line * 0.8, '#7A3B00');
  disc(ctx, 0, 0, r, r, ramp(['#FFF6BE', '#FFC93C', '#E58A00'], [-r * 0.7, -r * 0.8], [r * 0.7, r * 0.8]));
  // The ramp runs the other way from the rim's, dark at the upper left, which makes the field look
  // sunk.
  disc(
    ctx,
    0,
    0,
    r * 0.76,
    r * 0.76,
    ramp(['#F0A010', '#FFD95E', '#FFF0A0'], [-r * 0.6, -r * 0.6], [r * 0.6, r * 0.6]),
  );
  ctx.fillStyle = '#7A3B00';
  ctx.fillRect(-r * 0.3, -r * 0.3, r * 0.6, r * 0.6);
  ctx.strokeStyle = '#FFF3B0';
  ctx.lineWidth = r * 0.1;
  ctx.strokeRect(-r * 0.34, -r * 0.34, r * 0.68, r * 0.68);
  disc(ctx, -r * 0.46, -r * 0.56, r * 0.26, r * 0.12, 'rgba(255,255,255,.9)', -0.7);
  ctx.restore();
}

export function crown([x, y], size, angle, ink = '#7A3B00') {
  // The lower rim, which `points` repeats in its end points and its 0, 6.4; `marks` draws it again
  // 4.4 higher as an engraved line.
  const band = [
    [-12, 3],
    [-9, 5.2],
    [0, 6.4],
    [9, 5.2],
    [12, 3],
  ];
  const points = [
    [-12, 3, 1],
    [-15, -10, 1],
    [-8, -4],
    [-7, -14, 1],
    [-2, -6],
    [0, -18, 1],
    [2, -6],
    [7, -14, 1],
    [8, -4],
    [15, -10, 1],
    [12, 3, 1],
    [0, 6.4],
  ];
  return group(
    [
      {
        shape: curve(points, true, 5),
        ink,
        depth: 4,
        shade: '#FF9A3A',
        fill: ramp(['#FFF6BE', '#FFC93C', '#F09000'], [-10, -16], [8, 8]),
        marks(ctx, line) {
          stroke(ctx, curve(band.map(([bx, by]) => [bx, by - 4.4])), '#C86A00', line * 0.7);
        },
        draw(ctx, line) {
          // These are the five spike tips from `points`; move both together, or the balls leave
          // their spikes.
          for (const [gx, gy] of [
            [-15, -10],
            [-7, -14],
            [0, -18],
            [7, -14],
            [15, -10],
          ]) {
            disc(ctx, gx + line * 0.15, gy + line * 0.25, 2.1 + line * 0.6, 2.1 + line * 0.6, ink);
            disc(ctx, gx, gy, 2.1, 2.1, halo(['#FFFFFF', '#FFE27A', '#F0A010'], [gx - 0.7, gy - 0.8], 3.2));
          }
          gem(ctx, 0, -1.2, 3.2, '#FF2E55', line);
          gem(ctx, -7.4, -0.6, 1.9, '#23C48E', line);
          gem(ctx, 7.4, -0.6, 1.9, '#2E8BFF', line);
        },
      },
    ],
    [x, y],
    size,
    angle,
  );
}

/** A golden trident, upright, its grip at the origin. */
export const trident = (at, size, angle) =>
  group(
    [
      {
        shape: [
          [-1.5, -30],
          [1.5, -30],
          [1.5, 36],
          [-1.5, 36],
        ],
        ink: GOLD.ink,
        fill: ramp(['#FFF6BE', '#FFC93C', '#D97A00'], [-2, 0], [2.5, 0]),
      },
      {
        shape: curve(
          [
            [-1.6, -30, 1],
            [-9, -33],
            [-11, -42],
            [-13, -47, 1],
            [-8, -44, 1],
            [-7.5, -38],
            [-2, -36, 1],
            [-2.2, -48, 1],
            [-4, -48, 1],
            [0, -58, 1],
            [4, -48, 1],
            [2.2, -48, 1],
            [2, -36, 1],
            [7.5, -38],
            [8, -44, 1],
            [13, -47, 1],
            [11, -42],
            [9, -33],
            [1.6, -30, 1],
          ],
          true,
          4,
        ),
        ink: GOLD.ink,
        fill: ramp(['#FFFBD8', '#FFD24A', '#E58A00'], [-10, -56], [8, -30]),
        depth: 2,
        shade: '#FFA050',
        draw: (ctx, line) => gem(ctx, 0, -32, 2.8, '#12C5A8', line),
      },
    ],
    at,
    size,
    angle,
  );

/**
 * There is no `shape`, so `outlines` gives the edge. The shine, 3.2 times the radius, lies outside
 * it and does not count towards the measured room.
 */
export const pearl = ([x, y], r) => ({
  outlines: [round(x, y, r)],
  draw(ctx, line) {
    shine(ctx, [x, y], r * 3.2, '#FFD98A', 0.9);
    disc(ctx, x + line * 0.2, y + line * 0.3, r + line * 0.9, r + line * 0.9, '#A04A10');
    disc(ctx, x, y, r, r, halo(['#FFFFFF', '#FFF9DC', '#FFD9E8', '#B7C8FF'], [x - r * 0.3, y - r * 0.35], r * 1.35));
    disc(ctx, x - r * 0.35, y - r * 0.42, r * 0.3, r * 0.2, '#FFFFFF', -0.5);
  },
});

/** A lock of hair, a flame or a leaf: full at its root, pointed at its tip. */
export function lock(from, angle, length, width, colours, ink, way = {}) {
  const path = trail(from, angle, length, way, 16);
  // The width starts at 0.55, grows until t is about 0.28 and then falls to 0 at the tip. A width
  // of 10 gives 5.5 at the root and about 7.8 at its fullest.
  const { shape } = tube(path, (t) => width * Math.min(1, 0.55 + t * 1.6) * (1 - t) ** 0.75);
  return {
    shape,
    ink,
    fill: ramp(colours, from, path.at(-1)),
    draw: (ctx, line) =>
      stroke(
        ctx,
        path.slice(3, 11).map(([x, y]) => [x - width * 0.2, y - width * 0.25]),
        'rgba(255,255,255,.4)',
        Math.max(line * 0.5, width * 0.16),
      ),
  };
}

/** An ice crystal: a straight spike with a bright and a dark face. */
export function shard(from, angle, length, width, colours, ink) {
  // `along` counts in lengths and `across` in widths, at right angles to the way. A negative
  // `along` lies behind `from`, which sinks the root into what it grows from.
  const place = (along, across) => [
    from[0] + Math.cos(angle) * along * length - Math.sin(angle) * across * width,
    from[1] + Math.sin(angle) * along * length + Math.cos(angle) * across * width,
  ];
  const tip = place(1, 0.1);
  return {
    shape: [place(-0.08, 0), place(0.06, -0.8), place(0.62, -0.9), tip, place(0.5, 1), place(0.06, 0.8)],
    ink,
    fill: ramp(colours, from, tip),
    // The bright face shares the shape's first four points, then returns from the tip along a
    // ridge near the middle.
    inside(ctx) {
      area(
        ctx,
        [place(-0.08, 0), place(0.06, -0.8), place(0.62, -0.9), tip, place(0.5, -0.15)],
        'rgba(255,255,255,.45)',
      );
    },
  };
}
