/*
 * Draws the corals, plants and animals of a pond, which callers look up by name in `GROWTH`. Each
 * drawer gets the canvas context and one object: x and y mark the foot, growth goes up towards
 * smaller y, and `size` scales the shape. Colours come from `tone`, with its steps from spark and
 * light through body and shade to rim. Parts are painted from back to front, so the order of the
 * steps decides what covers what. Chance comes from the caller's `rnd`; one call more or less
 * changes whatever is drawn from it afterwards.
 */
import { Path2D } from '@napi-rs/canvas';
import { fade, mix, shades } from '../base/colour.mjs';
import { disc, glow, linear, radial, softPolygon, within } from '../base/light.mjs';
import { limb, paintLimbs } from '../base/limbs.mjs';
import { between, lerp, pick, TAU } from '../base/numbers.mjs';

/**
 * Five stems fan out from the foot in two passes. The odd ones are grown and painted first, in
 * darker tones, so that the three even ones stand out before them.
 */
const branchCoral = (ctx, { x, y, size, tone, rnd }) => {
  // Adds one limb and then its children, which start at its tip. With depth 2 a stem has three
  // generations and at most 1 + 3 + 9 = 13 limbs. The factor 0.74 is given both to `limb` and to
  // the children's radius, so change the two together.
  const grow = (limbs, px, py, angle, length, r, depth) => {
    const points = limb(px, py, angle, length, r, r * 0.74, between(rnd, -0.35, 0.35), 5);
    limbs.push(points);
    if (!depth) return;
    const [tx, ty] = points[points.length - 1];
    const spread = between(rnd, 0.32, 0.55);
    grow(limbs, tx, ty, angle - spread, length * between(rnd, 0.6, 0.85), r * 0.74, depth - 1);
    grow(limbs, tx, ty, angle + spread, length * between(rnd, 0.6, 0.85), r * 0.74, depth - 1);
    if (rnd() > 0.5) {
      // The extra twig leaves from a point along the limb; the index has to fit the 5 passed to
      // `limb`.
      const [mx, my] = points[3];
      grow(limbs, mx, my, angle + pick(rnd, [-0.8, 0.8]), length * 0.5, r * 0.6, depth - 1);
    }
  };
  const stems = 5;
  for (const back of [true, false]) {
    const limbs = [];
    for (let i = 0; i < stems; i++) {
      if ((i % 2 === 1) !== back) continue;
      // From -0.75 to 0.75 radians: stem 0 leans furthest left, stem 2 stands upright. The same
      // value also moves the feet apart.
      const lean = (i / (stems - 1) - 0.5) * 1.5;
      grow(limbs, x + lean * size * 0.16, y, -Math.PI / 2 + lean, size * 0.36, size * 0.05, 2);
    }
    // The share of the next darker tone that is mixed into the back stems.
    const dim = back ? 0.45 : 0;
    paintLimbs(
      ctx,
      limbs,
      {
        rim: tone.rim,
        body: linear(ctx, x, y, x, y - size, [
          [0, tone.rim],
          [0.3, mix(tone.shade, tone.rim, dim)],
          [0.65, mix(tone.body, tone.shade, dim)],
          [1, mix(tone.light, tone.body, dim)],
        ]),
        light: linear(ctx, x, y, x, y - size, [
          [0.1, fade(tone.light, 0)],
          [0.5, tone.light],
          [1, tone.spark],
        ]),
      },
      Math.max(1, size * 0.012),
    );
  }
};

/**
 * Each of the five stems forks in two at every step. Depth 4 makes 1 + 2 + 4 + 8 + 16 = 31 limbs a
 * stem, 155 in all, and one level more would about double that. They are collected first and
 * painted together, over a faint web.
 */
const fanCoral = (ctx, { x, y, size, tone, rnd }) => {
  const limbs = [];
  const grow = (px, py, angle, length, r, depth) => {
    const points = limb(px, py, angle, length, r, r * 0.78, between(rnd, -0.2, 0.2), 3);
    limbs.push(points);
    if (!depth) return;
    // Here index 3 is the tip, in keeping with the 3 passed to `limb`.
    const [tx, ty] = points[3];
    for (const turn of [-0.3, 0.3]) {
      grow(tx, ty, angle + turn * between(rnd, 0.5, 1.2), length * between(rnd, 0.78, 0.95), r * 0.72, depth - 1);
    }
  };
  for (let i = -2; i <= 2; i++) grow(x, y, -Math.PI / 2 + i * 0.36, size * 0.23, size * 0.034, 4);
  // The web between the branches fades out towards the foot and the rim, so the edge of its wedge
  // hardly shows. It has to be filled before the limbs to lie behind them.
  ctx.fillStyle = radial(ctx, x, y, size * 0.1, size, [
    [0, fade(tone.shade, 0)],
    [0.5, fade(tone.body, 0.28)],
    [1, fade(tone.light, 0)],
  ]);
  ctx.beginPath();
  // Starting at the foot turns the arc into a wedge, as the arc joins on to the current point with
  // a straight line.
  ctx.moveTo(x, y);
  ctx.arc(x, y, size * 0.95, -Math.PI / 2 - 1.15, -Math.PI / 2 + 1.15);
  ctx.fill();
  paintLimbs(
    ctx,
    limbs,
    {
      rim: tone.rim,
      body: radial(ctx, x, y, size * 0.1, size, [
        [0, tone.shade],
        [0.5, tone.body],
        [1, tone.light],
      ]),
      light: fade(tone.spark, 0.7),
    },
    0.8,
  );
};

/**
 * The flat base reaches 0.86 of `rx` to either side, while the control points at 1.2 push the
 * flanks out to about 0.96 before they close in at the top, `ry` above y. The two halves differ
 * slightly, which keeps the dome from looking machine-made.
 */
const domePath = (x, y, rx, ry) => {
  const path = new Path2D();
  path.moveTo(x - rx * 0.86, y);
  path.bezierCurveTo(x - rx * 1.2, y - ry * 0.75, x - rx * 0.7, y - ry * 1.02, x, y - ry);
  path.bezierCurveTo(x + rx * 0.72, y - ry, x + rx * 1.2, y - ry * 0.7, x + rx * 0.86, y);
  path.closePath();
  return path;
};

/**
 * Fills a dome with its brightest spot up on the left. It expects the same x, y, rx and ry that
 * shaped the path, or the light will not sit on the form.
 */
const domeBody = (ctx, path, x, y, rx, ry, tone) => {
  ctx.fillStyle = radial(
    ctx,
    x,
    y - ry * 0.4,
    0,
    rx * 1.25,
    [
      [0, tone.light],
      [0.3, tone.body],
      [0.7, tone.shade],
      [1, tone.rim],
    ],
    x - rx * 0.4,
    y - ry * 0.78,
  );
  ctx.fill(path);
};

/** A dome with winding grooves. */
const brainCoral = (ctx, { x, y, size, tone, rnd }) => {
  const [rx, ry] = [size * 0.62, size * 0.78];
  const path = domePath(x, y, rx, ry);
  domeBody(ctx, path, x, y, rx, ry, tone);
  // The outermost grooves swing beyond the outline, so they need the clip.
  within(ctx, path, () => {
    ctx.lineCap = 'round';
    const grooves = new Path2D();
    for (let i = 0; i < 8; i++) {
      // Taking the middle of each eighth spreads the grooves from about 0.22 to 1.04 of the
      // radius, before the wobble.
      const t = (i + 0.5) / 8;
      const start = rnd() * 9;
      // Point k of a groove: 0 to 26 runs over the upper half from left to right. The random start
      // shifts the wobble, so that neighbouring grooves do not run in step.
      const at = (k) => {
        const a = Math.PI * (1 + k / 26);
        const r = 0.16 + t * 0.94 + Math.sin(k * 1.25 + start) * 0.05;
        return [x + Math.cos(a) * rx * r * 1.1 + rx * 0.1 * (1 - t), y + ry * 0.04 + Math.sin(a) * ry * r];
      };
      grooves.moveTo(...at(0));
      // Samples serve as control points and the curve passes through the midpoints between them,
      // which leaves no corners. The loop ends at 25 because it also reads k + 1.
      for (let k = 1; k < 26; k++) {
        const [p, q] = [at(k), at(k + 1)];
        grooves.quadraticCurveTo(...p, (p[0] + q[0]) / 2, (p[1] + q[1]) / 2);
      }
    }
    ctx.lineJoin = 'round';
    ctx.lineWidth = size * 0.035;
    ctx.strokeStyle = fade(tone.rim, 0.55);
    ctx.stroke(grooves);
    // The same path is stroked again, thinner, lighter and a little down to the right. The dark
    // stroke stays visible beside it, and the grooves look carved.
    ctx.translate(size * 0.014, size * 0.02);
    ctx.lineWidth = size * 0.014;
    ctx.strokeStyle = fade(tone.light, 0.75);
    ctx.stroke(grooves);
  });
};

/** A dome set with little cups, smaller towards its edge. */
const starCoral = (ctx, { x, y, size, tone }) => {
  const [rx, ry] = [size * 0.66, size * 0.7];
  const path = domePath(x, y, rx, ry);
  domeBody(ctx, path, x, y, rx, ry, tone);
  within(ctx, path, () => {
    for (let ring = 0; ring < 5; ring++) {
      // Rings are placed as on a ball seen from the front: the sine of the tilt gives the distance
      // from the middle, the cosine the size. From ring 0 to ring 4 the size factor falls from 1.2
      // to about 0.72.
      const tilt = (ring / 5) * 1.5;
      // Ring 0 is a single cup, for a count of 0 would draw none; with 6, 12, 18 and 24 around it
      // there are 61.
      const count = ring ? ring * 6 : 1;
      for (let i = 0; i < count; i++) {
        const a = (i / count) * TAU + ring * 0.4;
        const px = x - rx * 0.08 + Math.cos(a) * Math.sin(tilt) * rx * 1.02;
        const py = y - ry * 0.5 + Math.sin(a) * Math.sin(tilt) * ry * 0.62;
        const r = size * 0.052 * (0.45 + Math.cos(tilt) * 0.75);
        disc(ctx, px, py, r * 1.25, r);
        ctx.fillStyle = fade(tone.light, 0.9);
        ctx.fill();
        // The dark mouth is moved down to the right, which leaves a broader lit lip on the upper
        // left.
        disc(ctx, px + r * 0.15, py + r * 0.15, r * 0.75, r * 0.58);
        ctx.fillStyle = tone.rim;
        ctx.fill();
      }
    }
  });
};

/** A cluster of round tubes with open mouths. */
const tubeSponge = (ctx, { x, y, size, tone, rnd }) => {
  // The list runs from the back to the front: the outer tubes first, the tallest in the middle
  // last. Heights are matched to the leans by position, so both lists must change together.
  const tubes = [-1, 1, -0.45, 0.5, 0].map((lean, i) => ({
    lean,
    height: size * [0.62, 0.58, 0.86, 0.76, 1][i] * between(rnd, 0.85, 1),
    r: size * between(rnd, 0.1, 0.13),
  }));
  for (const { lean, height, r } of tubes) {
    // The mouth moves out about twice as far as the foot, which spreads the tubes from a narrow
    // base.
    const [tx, ty] = [x + lean * size * 0.42, y - height];
    const bx = x + lean * size * 0.2;
    const path = new Path2D();
    path.moveTo(bx - r * 0.7, y);
    path.quadraticCurveTo(bx - r * 0.9, lerp(y, ty, 0.6), tx - r, ty);
    path.lineTo(tx + r, ty);
    path.quadraticCurveTo(bx + r * 1.1, lerp(y, ty, 0.6), bx + r * 0.7, y);
    ctx.fillStyle = linear(ctx, tx - r, ty, tx + r, ty + r * 0.4, [
      [0, tone.body],
      [0.25, tone.light],
      [0.5, tone.body],
      [1, tone.shade],
    ]);
    ctx.fill(path);
    // A second fill over the same path sinks the foot into the dark while the mouth keeps its
    // colours.
    ctx.fillStyle = linear(ctx, x, ty, x, y, [
      [0, fade(tone.rim, 0)],
      [0.4, fade(tone.rim, 0.15)],
      [1, fade(tone.rim, 0.95)],
    ]);
    ctx.fill(path);
    ctx.lineWidth = Math.max(1, size * 0.014);
    ctx.strokeStyle = tone.rim;
    ctx.stroke(path);
    // This ellipse hides the straight upper edge of the tube. Its outline uses the line width and
    // colour set for the tube's own.
    disc(ctx, tx, ty, r * 1.16, r * 0.5);
    ctx.fillStyle = linear(ctx, tx - r, ty, tx + r, ty, [
      [0, tone.spark],
      [0.5, tone.light],
      [1, tone.body],
    ]);
    ctx.fill();
    ctx.stroke();
    // The opening is smaller than the lip and darkest at its far side, so one seems to look into
    // it.
    disc(ctx, tx, ty + r * 0.05, r * 0.78, r * 0.28);
    ctx.fillStyle = linear(ctx, tx, ty - r * 0.3, tx, ty + r * 0.3, [
      [0, tone.rim],
      [1, tone.shade],
    ]);
    ctx.fill();
  }
};

/** Soft arms with bright tips; `phase` lets them sway. */
const anemone = (ctx, { x, y, size, tone, rnd, phase = 0 }) => {
  const arms = 25;
  // Even arms, 13 of them, make the back row and the 12 odd ones the front. Back arms are longer,
  // 1.1 against 0.8, so that they show above the others.
  for (const back of [true, false]) {
    const limbs = [];
    for (let i = back ? 0 : 1; i < arms; i += 2) {
      const spread = (i / (arms - 1) - 0.5) * 2;
      // A phase from 0 to 1 is one full swing of 0.1 radians to each side, so the movement closes
      // without a jump. The offset for each arm lets the sway travel along the row.
      const sway = Math.sin(phase * TAU + i * 0.7) * 0.1;
      limbs.push(
        limb(
          x + spread * size * 0.2,
          y - size * 0.06,
          -Math.PI / 2 + spread * 1.25 + sway,
          size * between(rnd, 0.62, 0.86) * (back ? 1.1 : 0.8),
          size * 0.05,
          size * 0.034,
          -spread * between(rnd, 0.5, 1),
          8,
        ),
      );
    }
    const dim = back ? 0.55 : 0;
    paintLimbs(
      ctx,
      limbs,
      {
        rim: tone.rim,
        body: radial(ctx, x, y, size * 0.1, size * 0.85, [
          [0, tone.rim],
          [0.4, mix(tone.shade, tone.rim, dim)],
          [0.85, mix(tone.body, tone.shade, dim)],
          [1, tone.light],
        ]),
        light: fade(tone.spark, back ? 0.2 : 0.5),
      },
      Math.max(0.8, size * 0.01),
    );
    // Tips go on after the limbs of their own row but before the next row, so front arms can cover
    // the back tips. The third value of a point is its radius there.
    for (const points of limbs) {
      const [tx, ty, r] = points[points.length - 1];
      disc(ctx, tx, ty, r * 1.5);
      ctx.fillStyle = radial(
        ctx,
        tx,
        ty,
        0,
        r * 1.5,
        [
          [0, tone.spark],
          [0.5, back ? tone.light : tone.spark],
          [1, tone.body],
        ],
        tx - r * 0.4,
        ty - r * 0.5,
      );
      ctx.fill();
    }
  }
};

/** Ruffled leaves around a dark heart, like a rose of stone. */
const leafCoral = (ctx, { x, y, size, tone, rnd }) => {
  // One leaf is a fan of 2.1 radians around its foot, squeezed to 0.85 in height. The wave lets
  // the edge vary between about 0.83 and 1.01 of r, so the bright end of the gradient falls on the
  // ruffle.
  const leaf = (lx, ly, angle, r) => {
    const wave = rnd() * 9;
    const points = [[lx, ly]];
    for (let i = 0; i <= 16; i++) {
      const a = angle + (i / 16 - 0.5) * 2.1;
      const edge = r * (0.92 + Math.sin(i * 1.9 + wave) * 0.09);
      points.push([lx + Math.cos(a) * edge, ly + Math.sin(a) * edge * 0.85]);
    }
    const path = softPolygon(points);
    ctx.fillStyle = radial(ctx, lx, ly, r * 0.1, r, [
      [0, tone.rim],
      [0.45, tone.shade],
      [0.8, tone.body],
      [0.93, tone.light],
      [1, tone.spark],
    ]);
    ctx.fill(path);
    ctx.lineWidth = Math.max(0.8, size * 0.011);
    ctx.strokeStyle = tone.rim;
    ctx.stroke(path);
    ctx.strokeStyle = fade(tone.rim, 0.3);
    ctx.beginPath();
    // Point 0 is the foot and 1 to 17 are the edge, so these seven veins leave out both sides.
    // They run from 30 to 86 per cent of the way and touch neither the foot nor the edge.
    for (let i = 2; i < 15; i += 2) {
      ctx.moveTo(lerp(lx, points[i][0], 0.3), lerp(ly, points[i][1], 0.3));
      ctx.lineTo(lerp(lx, points[i][0], 0.86), lerp(ly, points[i][1], 0.86));
    }
    ctx.stroke();
  };
  // Each row is its lift, number of leaves and leaf size. The highest row comes first, so that
  // lower leaves cover the feet of those above.
  const rows = [
    [0.62, 5, 0.56],
    [0.36, 4, 0.52],
    [0.12, 3, 0.46],
  ];
  rows.forEach(([lift, count, r]) => {
    for (let i = 0; i < count; i++) {
      // Runs from -1 to 1; five leaves get -1, -0.5, 0, 0.5 and 1. A row of one would divide by
      // zero, hence the check.
      const side = count > 1 ? (i / (count - 1) - 0.5) * 2 : 0;
      leaf(
        x + side * size * 0.36,
        y - size * lift * (1 - Math.abs(side) * 0.45) + size * 0.05,
        -Math.PI / 2 + side * 0.75,
        size * r * between(rnd, 0.85, 1.05),
      );
    }
  });
};

/** Flat plates on a short stem, lit from above. */
const tableCoral = (ctx, { x, y, size, tone, rnd }) => {
  // Each plate is its shift to the side, its height and its radius, all in parts of `size`. They
  // are listed from low to high, so upper plates lie over lower ones.
  const plates = [
    [-0.1, 0.42, 0.5],
    [0.28, 0.62, 0.42],
    [-0.05, 0.86, 0.62],
  ];
  for (const [side, lift, r] of plates) {
    const [px, py, rx] = [x + side * size, y - lift * size, r * size];
    ctx.fillStyle = linear(ctx, px - rx * 0.3, 0, px + rx * 0.3, 0, [
      [0, tone.shade],
      [1, tone.rim],
    ]);
    // The stem narrows to the common foot. It is drawn before its plate, which then hides the open
    // top.
    ctx.beginPath();
    ctx.moveTo(px - rx * 0.7, py + rx * 0.06);
    ctx.quadraticCurveTo(px - rx * 0.08, py + rx * 0.3, x - size * 0.08, y);
    ctx.lineTo(x + size * 0.08, y);
    ctx.quadraticCurveTo(px + rx * 0.12, py + rx * 0.3, px + rx * 0.7, py + rx * 0.06);
    ctx.fill();
    // Drawn once for each plate, so the dark underside and the top share one outline. The
    // underside, slightly larger and lower, shows as the thickness of the plate.
    const wave = rnd() * 9;
    const rimAt = (grow, drop) =>
      softPolygon(
        Array.from({ length: 22 }, (_, i) => {
          const a = (i / 22) * TAU;
          const edge = grow * (1 + Math.sin(i * 2.4 + wave) * 0.05);
          return [px + Math.cos(a) * rx * edge, py + drop + Math.sin(a) * rx * 0.24 * edge];
        }),
      );
    ctx.fillStyle = tone.rim;
    ctx.fill(rimAt(1.02, rx * 0.09));
    ctx.fillStyle = linear(ctx, px - rx, py, px + rx, py + rx * 0.2, [
      [0, tone.spark],
      [0.3, tone.light],
      [0.7, tone.body],
      [1, tone.shade],
    ]);
    ctx.fill(rimAt(1, 0));
    ctx.fillStyle = fade(tone.shade, 0.4);
    for (let i = 0; i < 26; i++) {
      // The square root spreads the specks evenly, where a plain random distance would crowd them
      // in the middle. At most 0.84 of the radius, they stay off the wavy rim.
      const [a, d] = [rnd() * TAU, Math.sqrt(rnd()) * 0.84];
      disc(ctx, px + Math.cos(a) * rx * d, py + Math.sin(a) * rx * 0.22 * d, rx * 0.035, rx * 0.015);
      ctx.fill();
    }
  }
};

/** Long blades that lean with the current. */
const seaGrass = (ctx, { x, y, size, tone, rnd, phase = 0 }) => {
  const blades = 11;
  for (let i = 0; i < blades; i++) {
    const side = i / (blades - 1) - 0.5;
    const height = size * between(rnd, 0.6, 1);
    // The lean adds up from the place in the tuft, the sway and chance. The random part runs from
    // -0.15 to 0.25, so on average the tuft leans a little to the right.
    const bend = side * 0.7 + Math.sin(phase * TAU + i) * 0.12 + between(rnd, -0.15, 0.25);
    const w = size * between(rnd, 0.028, 0.045);
    const bx = x + side * size * 0.4;
    // Outer blades start higher, by 0.06 of the size at both ends, which gives the tuft a rounded
    // foot.
    const foot = y - (side * 2) ** 2 * size * 0.06;
    const [mx, my] = [bx + bend * height * 0.12, y - height * 0.55];
    const [tx, ty] = [bx + bend * height * 0.75, y - height];
    const path = new Path2D();
    path.moveTo(bx - w, foot);
    // Up one side and down the other: the control points lie 1.5 widths out, so the blade swells
    // in the middle and ends in a point.
    path.quadraticCurveTo(mx - w * 1.5, my, tx, ty);
    path.quadraticCurveTo(mx + w * 1.5, my, bx + w, foot);
    path.quadraticCurveTo(bx, foot + w * 1.2, bx - w, foot);
    ctx.fillStyle = linear(ctx, bx, y, tx, ty, [
      [0, tone.rim],
      [0.45, i % 2 ? tone.shade : tone.body],
      [0.8, tone.body],
      [1, tone.light],
    ]);
    ctx.fill(path);
    ctx.lineWidth = Math.max(0.7, size * 0.007);
    ctx.strokeStyle = fade(tone.light, 0.7);
    ctx.beginPath();
    ctx.moveTo(bx - w * 0.3, y - height * 0.12);
    ctx.quadraticCurveTo(mx - w * 0.5, my, tx, ty);
    ctx.stroke();
  }
};

/** Round pearls of flesh, like grapes. */
const bubbleCoral = (ctx, { x, y, size, tone, rnd }) => {
  const pearls = [];
  for (let i = 0; i < 30; i++) {
    // Between half a turn and a full one the sine is not positive, and so the centres stay above
    // the foot.
    const a = between(rnd, Math.PI, TAU);
    const d = Math.sqrt(rnd());
    pearls.push([
      x + Math.cos(a) * size * 0.52 * d,
      y + Math.sin(a) * size * 0.56 * d - size * 0.06,
      size * between(rnd, 0.1, 0.16),
    ]);
  }
  // Lower pearls count as nearer and must be painted later, so all are collected before the first
  // is drawn.
  pearls.sort((a, b) => a[1] - b[1]);
  for (const [px, py, r] of pearls) {
    disc(ctx, px, py, r);
    ctx.fillStyle = radial(
      ctx,
      px,
      py,
      0,
      r,
      [
        [0, tone.spark],
        [0.25, tone.light],
        [0.6, tone.body],
        [0.88, tone.shade],
        [1, tone.rim],
      ],
      px - r * 0.35,
      py - r * 0.4,
    );
    ctx.fill();
  }
};

/** An open giant clam that shows its pearl. */
const clam = (ctx, { x, y, size, tone }) => {
  const s = size * 0.6;
  const ribs = 7;
  // A point on the edge of the lid, from 0 on the left to `ribs` on the right. Halves are allowed:
  // i + 0.5 with a `grow` of 1.26 gives the control point that bulges each scallop between two
  // ribs.
  const rimAt = (i, grow) => {
    const a = lerp(-Math.PI + 0.32, -0.32, i / ribs);
    return [x + Math.cos(a) * s * grow, y - s * 0.2 + Math.sin(a) * s * 0.98 * grow];
  };
  const lid = new Path2D();
  lid.moveTo(x, y);
  lid.lineTo(...rimAt(0, 1));
  for (let i = 0; i < ribs; i++) lid.quadraticCurveTo(...rimAt(i + 0.5, 1.26), ...rimAt(i + 1, 1));
  lid.closePath();
  ctx.lineJoin = 'round';
  ctx.lineWidth = Math.max(1.5, size * 0.03);
  ctx.strokeStyle = tone.rim;
  // Stroked before it is filled, so the fill covers the inner half of the line and only the outer
  // half remains. The bowl is done in the same way.
  ctx.stroke(lid);
  ctx.fillStyle = radial(ctx, x, y - s * 0.2, s * 0.1, s * 1.15, [
    [0, '#7A3FA8'],
    [0.5, '#E8A0D8'],
    [0.82, '#FFE4F0'],
    [0.9, tone.light],
    [1, tone.spark],
  ]);
  ctx.fill(lid);
  ctx.strokeStyle = fade('#8A4FB0', 0.4);
  ctx.lineWidth = size * 0.014;
  ctx.beginPath();
  for (let i = 1; i < ribs; i++) {
    ctx.moveTo(x, y - s * 0.1);
    ctx.lineTo(...rimAt(i, 0.96));
  }
  ctx.stroke();
  const flesh = shades('#3FA8F0');
  // The discs are 0.156 s apart with a radius of 0.16 s, so they overlap into one frilled band.
  for (let i = 0; i < 11; i++) {
    const px = x + (i / 10 - 0.5) * s * 1.56;
    const py = y - s * 0.2 - Math.sin((i / 10) * Math.PI) * s * 0.1;
    disc(ctx, px, py, s * 0.16, s * 0.13);
    ctx.fillStyle = radial(
      ctx,
      px,
      py,
      0,
      s * 0.16,
      [
        [0, flesh.light],
        [0.6, flesh.body],
        [1, flesh.rim],
      ],
      px - s * 0.05,
      py - s * 0.06,
    );
    ctx.fill();
  }
  const [px, py, pr] = [x, y - s * 0.42, s * 0.25];
  // The glow comes before the pearl, which keeps its clear edge. The bowl follows both and so lies
  // in front.
  glow(ctx, px, py, pr * 3, '#FFF0F8', 0.7);
  disc(ctx, px, py, pr);
  ctx.fillStyle = radial(
    ctx,
    px,
    py,
    0,
    pr,
    [
      [0, '#FFFFFF'],
      [0.4, '#FFF0F6'],
      [0.75, '#E4C8F4'],
      [1, '#9A84D8'],
    ],
    px - pr * 0.35,
    py - pr * 0.4,
  );
  ctx.fill();
  const bowl = new Path2D();
  // A point on the front lip, also for halves. The ends sit 0.16 s above y and the middle only
  // 0.04 s, so the lip sags and leaves the inside open to view.
  const lip = (i) => [x + (i / ribs - 0.5) * s * 1.98, y - s * 0.16 + Math.sin((i / ribs) * Math.PI) * s * 0.12];
  bowl.moveTo(...lip(0));
  for (let i = 0; i < ribs; i++) {
    const [mx, my] = lip(i + 0.5);
    bowl.quadraticCurveTo(mx, my - s * 0.3, ...lip(i + 1));
  }
  bowl.bezierCurveTo(x + s * 0.9, y + s * 0.42, x + s * 0.4, y + s * 0.5, x, y + s * 0.5);
  // Ending on lip(0) closes the outline, so the stroke has no gap.
  bowl.bezierCurveTo(x - s * 0.4, y + s * 0.5, x - s * 0.9, y + s * 0.42, ...lip(0));
  ctx.lineWidth = Math.max(1.5, size * 0.03);
  ctx.strokeStyle = tone.rim;
  ctx.stroke(bowl);
  ctx.fillStyle = radial(
    ctx,
    x,
    y,
    0,
    s * 1.25,
    [
      [0, tone.spark],
      [0.35, tone.light],
      [0.7, tone.body],
      [1, tone.shade],
    ],
    x - s * 0.4,
    y - s * 0.1,
  );
  ctx.fill(bowl);
  within(ctx, bowl, () => {
    for (let i = 1; i < ribs; i++) {
      // Ribs start where two scallops meet and draw together towards the foot. Each is a dark line
      // with a thinner light one beside it, which makes it look raised.
      const [mx, my] = lip(i);
      for (const [shift, color, w] of [
        [0, fade(tone.rim, 0.6), 0.035],
        [0.03, fade(tone.spark, 0.8), 0.02],
      ]) {
        ctx.strokeStyle = color;
        ctx.lineWidth = size * w;
        ctx.beginPath();
        ctx.moveTo(mx + shift * size, my - s * 0.2);
        ctx.quadraticCurveTo(lerp(mx, x, 0.2) + shift * size, y + s * 0.2, lerp(mx, x, 0.62), y + s * 0.52);
        ctx.stroke();
      }
    }
    // Darkens the underside down to the bowl's lowest point. The rectangle is wider than the bowl
    // and relies on the clip.
    ctx.fillStyle = linear(ctx, 0, y, 0, y + s * 0.5, [
      [0, fade(tone.rim, 0)],
      [1, fade(tone.rim, 0.6)],
    ]);
    ctx.fillRect(x - s * 1.2, y, s * 2.4, s);
  });
};

/** A starfish lying on the ground. */
const starfish = (ctx, { x, y, size, tone, rnd }) => {
  const turn = rnd() * TAU;
  const r = size * 0.5;
  // Turns an angle and a distance in radii into a point. Heights shrink to 0.72, as the star is
  // seen lying flat.
  const at = (a, d) => [x + Math.cos(a + turn) * r * d, y - r * 0.3 + Math.sin(a + turn) * r * d * 0.72];
  const points = [];
  for (let i = 0; i < 5; i++) {
    const a = (i / 5) * TAU;
    // Two points close together make a blunt tip, and the third, halfway to the next arm at 0.36,
    // makes the notch.
    points.push(at(a - 0.13, 1.05), at(a + 0.13, 1.05), at(a + TAU / 10, 0.36));
  }
  const path = softPolygon(points);
  // The shift is for the shadow alone; without the restore the star would move along and cover it.
  ctx.save();
  ctx.translate(r * 0.08, r * 0.12);
  ctx.fillStyle = 'rgba(16,40,90,0.35)';
  ctx.fill(path);
  ctx.restore();
  ctx.strokeStyle = tone.rim;
  ctx.lineWidth = Math.max(1.2, size * 0.05);
  ctx.stroke(path);
  ctx.fillStyle = radial(
    ctx,
    x,
    y - r * 0.3,
    0,
    r,
    [
      [0, tone.light],
      [0.5, tone.body],
      [1, tone.shade],
    ],
    x - r * 0.2,
    y - r * 0.5,
  );
  ctx.fill(path);
  ctx.fillStyle = tone.spark;
  for (let i = 0; i < 5; i++) {
    // Dots run out along each arm and shrink with it: the factor falls from 1.04 to 0.62.
    for (const d of [0.26, 0.48, 0.68]) {
      disc(ctx, ...at((i / 5) * TAU, d), r * 0.07 * (1.3 - d));
      ctx.fill();
    }
  }
};

/** Everything that can grow in a pond, by name. */
export const GROWTH = {
  branch: branchCoral,
  fan: fanCoral,
  brain: brainCoral,
  star: starCoral,
  tube: tubeSponge,
  anemone,
  leaf: leafCoral,
  table: tableCoral,
  grass: seaGrass,
  bubble: bubbleCoral,
  clam,
  starfish,
};
