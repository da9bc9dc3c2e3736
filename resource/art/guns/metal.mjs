/*
 * Paints the metal, stone and feather shapes that guns and bases are put together from, on a
 * canvas whose y axis points down. A metal's name picks one palette, and every shape takes its
 * outline, shading and highlights from that. The trace function makes outlines for plate to fill,
 * turned stacks round parts, and platform combines turned rings with a well. The functions shard
 * and feather restore the context, while the others leave their fill and line settings behind, so
 * callers must set their own before drawing.
 */
import { Path2D } from '@napi-rs/canvas';
import { fade, mix, shades } from '../base/colour.mjs';
import { disc, linear, radial, through, within } from '../base/light.mjs';
import { lerp, TAU } from '../base/numbers.mjs';

// A gun is two pictures with one origin, the pivot: the base stands still, the barrel points up and turns.
export const METALS = {
  bronze: { rim: '#5A1E0E', dark: '#A3431B', body: '#E58A45', light: '#FFCF9A', spark: '#FFF1DC', bounce: '#F0955A' },
  steel: { rim: '#1C2A58', dark: '#5570A8', body: '#A6C0E8', light: '#E4F1FF', spark: '#FFFFFF', bounce: '#8FB8F0' },
  silver: { rim: '#26346E', dark: '#7D93CC', body: '#D2E0FA', light: '#F6FBFF', spark: '#FFFFFF', bounce: '#A9D4FF' },
  gold: { rim: '#7A3B00', dark: '#E08A00', body: '#FFC93C', light: '#FFF3B0', spark: '#FFFFFF', bounce: '#FFB84A' },
  navy: { rim: '#07133F', dark: '#123A94', body: '#2463D8', light: '#7FB8FF', spark: '#E4F4FF', bounce: '#3F8CF0' },
  ice: { rim: '#0A3C8C', dark: '#1C86DC', body: '#57D0FA', light: '#C4F6FF', spark: '#FFFFFF', bounce: '#7FE4FF' },
  frost: { rim: '#4FA4E0', dark: '#7CCBF4', body: '#B4EBFF', light: '#E8FCFF', spark: '#FFFFFF', bounce: '#D0F6FF' },
  ruby: { rim: '#560A26', dark: '#B3142F', body: '#F23D45', light: '#FFA08C', spark: '#FFF0E4', bounce: '#FF6A5A' },
  pearl: { rim: '#8A4212', dark: '#F0A640', body: '#FFE0A0', light: '#FFF8E0', spark: '#FFFFFF', bounce: '#FFD98A' },
  flame: { rim: '#6E0F1C', dark: '#E2331F', body: '#FF8A2E', light: '#FFE27A', spark: '#FFFBE0', bounce: '#FFB04A' },
  wood: { rim: '#4A1C10', dark: '#84401F', body: '#B8683A', light: '#E6A872', spark: '#FFE0BC', bounce: '#B8683A' },
  violet: { rim: '#2A0F6E', dark: '#5A2FD0', body: '#9468FF', light: '#DCC8FF', spark: '#FFFFFF', bounce: '#B08CFF' },
  rose: { rim: '#7A1046', dark: '#DC3F86', body: '#FF86B8', light: '#FFD4E6', spark: '#FFFFFF', bounce: '#FFA4CC' },
  jade: { rim: '#04463C', dark: '#0F8F6E', body: '#3FD0A0', light: '#C4FBE2', spark: '#FFFFFF', bounce: '#6FE8C0' },
  night: { rim: '#0E0B30', dark: '#2A2462', body: '#4B449C', light: '#A39CEC', spark: '#E8E4FF', bounce: '#6A60C8' },
};

/** Light on a round metal bar, from its left edge to its right one. */
const polish = (ctx, x, r, m) =>
  linear(ctx, x - r, 0, x + r, 0, [
    [0, m.dark],
    [0.1, m.body],
    [0.24, m.light],
    [0.32, m.spark],
    [0.42, m.light],
    [0.58, m.body],
    [0.8, m.dark],
    [0.92, mix(m.dark, m.rim, 0.5)],
    [1, m.bounce],
  ]);

/**
 * Turned metal: a stack of rings from the lowest to the highest, each [bottom, top, bottom radius,
 * top radius, metal, belly]. Seen from a little above, so every ledge shows its lit upper face;
 * `hollow` leaves the faces out, for the front of a cup that already holds something.
 */
export const turned = (ctx, rings, { x = 0, squash = 0.26, outline = 2, hollow = false } = {}) => {
  ctx.lineJoin = 'round';
  // Each ring paints over the upper face of the one below, and what stays visible of that face is
  // the ledge. Listing the rings from top to bottom would hide the upper ones' feet.
  for (const [y0, y1, r0, r1, metal, belly = 0] of rings) {
    const m = METALS[metal];
    const r = Math.max(r0, r1) + belly;
    const my = (y0 + y1) / 2;
    const side = new Path2D();
    side.moveTo(x - r0, y0);
    // A quadratic curve only goes halfway to its control point, hence belly * 2. Radii 31 and 29
    // with belly 1 put the control at 32, and the wall is 31 wide at half height, 1 more than the
    // mean.
    side.quadraticCurveTo(x - (r0 + r1) / 2 - belly * 2, my, x - r1, y1);
    // Running anticlockwise from Math.PI to 0 follows the near edge of the top ellipse, so the
    // wall ends there and the upper face stays out of this path.
    side.ellipse(x, y1, r1, r1 * squash, 0, Math.PI, 0, true);
    side.quadraticCurveTo(x + (r0 + r1) / 2 + belly * 2, my, x + r0, y0);
    side.ellipse(x, y0, r0, r0 * squash, 0, 0, Math.PI);
    side.closePath();
    ctx.strokeStyle = m.rim;
    ctx.lineWidth = outline * 2;
    ctx.stroke(side);
    ctx.fillStyle = polish(ctx, x, r, m);
    ctx.fill(side);
    // A second pass over the polish shades the height: a faint shine under the top edge and a
    // darker foot. It ends at y0 + r0 * squash, the lowest point of the curved front.
    ctx.fillStyle = linear(ctx, 0, y1, 0, y0 + r0 * squash, [
      [0, fade(m.spark, 0.3)],
      [0.3, fade(m.spark, 0)],
      [0.6, fade(m.rim, 0)],
      [1, fade(m.rim, 0.5)],
    ]);
    ctx.fill(side);
    if (hollow) continue;
    ctx.beginPath();
    ctx.ellipse(x, y1, r1, r1 * squash, 0, 0, TAU);
    ctx.fillStyle = linear(ctx, x - r1, y1, x + r1, y1 + r1 * squash, [
      [0, m.spark],
      [0.35, m.light],
      [1, m.body],
    ]);
    ctx.fill();
    ctx.strokeStyle = fade(m.rim, 0.55);
    ctx.lineWidth = outline * 0.5;
    ctx.stroke();
  }
};

/** The hole of a muzzle, with a glow deep inside. */
export const bore = (ctx, { x = 0, y, r, metal, light, squash = 0.26 }) => {
  ctx.beginPath();
  ctx.ellipse(x, y, r, r * squash, 0, 0, TAU);
  ctx.fillStyle = METALS[metal].rim;
  ctx.fill();
  ctx.beginPath();
  // The inner ellipse is smaller and sits lower, so the dark wall shows mostly at the far edge.
  // With r 21 it leaves about 2.9 there and under 0.2 in front.
  ctx.ellipse(x, y + r * squash * 0.25, r * 0.82, r * squash * 0.72, 0, 0, TAU);
  ctx.fillStyle = radial(ctx, x, y + r * squash * 0.6, 0, r, [
    [0, mix(light, '#FFFFFF', 0.6)],
    [0.4, light],
    [1, METALS[metal].rim],
  ]);
  ctx.fill();
};

/** A polished round stone in a metal setting. */
export const cabochon = (ctx, { x, y, r, color, metal = 'gold' }) => {
  const [m, t] = [METALS[metal], shades(color)];
  // Four discs shrink over one another, so each leaves a ring of the last. For r 8 they measure
  // 11.4, 10.1, 8 and 7.2: dark rim, metal, dark edge, stone.
  disc(ctx, x, y, r * 1.42);
  ctx.fillStyle = m.rim;
  ctx.fill();
  disc(ctx, x, y, r * 1.26);
  ctx.fillStyle = linear(ctx, x - r, y - r, x + r, y + r, [
    [0, m.spark],
    [0.35, m.light],
    [0.65, m.body],
    [1, m.dark],
  ]);
  ctx.fill();
  disc(ctx, x, y, r);
  ctx.fillStyle = t.rim;
  ctx.fill();
  disc(ctx, x, y, r * 0.9);
  // The bright spot lies at the lower right, opposite the white highlight, as if light passed
  // through the stone.
  ctx.fillStyle = radial(ctx, x + r * 0.2, y + r * 0.35, 0, r * 1.1, [
    [0, t.light],
    [0.45, t.body],
    [1, t.shade],
  ]);
  ctx.fill();
  ctx.beginPath();
  ctx.ellipse(x - r * 0.3, y - r * 0.38, r * 0.38, r * 0.22, -0.6, 0, TAU);
  ctx.fillStyle = 'rgba(255,255,255,0.92)';
  ctx.fill();
};

/** Studs along the front of a round platform. */
export const studs = (ctx, { y, rx, ry, count, r, metal }) => {
  const m = METALS[metal];
  for (let i = 0; i < count; i++) {
    // Angles from 0.12 to 0.88 of Math.PI stay on the lower, near half of the ellipse, running
    // from right to left. A single stud goes in the middle, which also avoids dividing by 0.
    const a = lerp(0.12, 0.88, count > 1 ? i / (count - 1) : 0.5) * Math.PI;
    const [px, py] = [Math.cos(a) * rx, y + Math.sin(a) * ry];
    // Studs shrink towards the sides, where the platform turns away: r 3.2 stays 3.2 in the middle
    // and falls to about 2.5 at the ends.
    const s = r * (0.65 + 0.35 * Math.sin(a));
    disc(ctx, px, py, s * 1.3);
    ctx.fillStyle = m.rim;
    ctx.fill();
    disc(ctx, px, py, s);
    ctx.fillStyle = radial(
      ctx,
      px,
      py,
      0,
      s,
      [
        [0, m.spark],
        [0.4, m.body],
        [1, m.dark],
      ],
      px - s * 0.35,
      py - s * 0.4,
    );
    ctx.fill();
  }
};

/** A path from corners [x, y] and bends [cx, cy, x, y]; `side` -1 mirrors it while the light stays where it is. */
export const trace = (points, side = 1) => {
  const path = new Path2D();
  points.forEach(([a, b, c, d], i) => {
    // The first point only sets the start, so it has to be a corner. The test below is against
    // undefined because a bend may well end at x 0.
    if (i === 0) path.moveTo(a * side, b);
    else if (c === undefined) path.lineTo(a * side, b);
    else path.quadraticCurveTo(a * side, b, c * side, d);
  });
  path.closePath();
  return path;
};

/** A raised plate: lit on its upper left edge, shaded on the lower right one. `box` is where its gradient runs. */
export const plate = (ctx, path, metal, [x0, y0, x1, y1], { outline = 2, bevel = 1.4 } = {}) => {
  // Takes a name from METALS or a palette object with the same keys.
  const m = typeof metal === 'string' ? METALS[metal] : metal;
  ctx.lineJoin = 'round';
  ctx.strokeStyle = m.rim;
  // Twice the outline, because the fill covers the inner half of the stroke.
  ctx.lineWidth = outline * 2;
  ctx.stroke(path);
  ctx.fillStyle = linear(ctx, x0, y0, x1, y1, [
    [0, m.light],
    [0.35, m.body],
    [1, m.dark],
  ]);
  ctx.fill(path);
  within(ctx, path, () => {
    ctx.lineWidth = bevel * 2;
    // Inside the clip, the outline moved up and left shows only along the lower right edge, and
    // moved down and right only along the upper left one. That gives the dark and the bright
    // bevel. Each pass restores the context so that the two shifts don't add up.
    for (const [shift, color] of [
      [-bevel, fade(m.rim, 0.55)],
      [bevel, fade(m.spark, 0.9)],
    ]) {
      ctx.save();
      ctx.translate(shift, shift);
      ctx.strokeStyle = color;
      ctx.stroke(path);
      ctx.restore();
    }
  });
};

/** A six-sided crystal growing from (x, y) along `angle`. */
export const shard = (ctx, { x, y, angle = 0, length, width, metal = 'ice', outline = 1.6 }) => {
  const m = typeof metal === 'string' ? METALS[metal] : metal;
  ctx.save();
  ctx.translate(x, y);
  ctx.rotate(angle);
  // The crystal is widest at the neck and tapers from there to its tip. Length 124 and width 31
  // put the neck at -97.65. The length must exceed 0.85 * width, or the neck falls below the root.
  const [w, neck] = [width / 2, -length + width * 0.85];
  const facet = (points, style) => {
    ctx.fillStyle = style;
    ctx.beginPath();
    through(ctx, points);
    ctx.fill();
  };
  const hull = [
    [-w * 0.7, 0],
    [-w, neck],
    [-w * 0.1, -length],
    [w, neck],
    [w * 0.7, 0],
  ];
  ctx.lineJoin = 'round';
  ctx.strokeStyle = m.rim;
  ctx.lineWidth = outline * 2;
  ctx.beginPath();
  through(ctx, hull);
  ctx.closePath();
  ctx.stroke();
  const long = (top, foot) =>
    linear(ctx, 0, neck, 0, 0, [
      [0, top],
      [1, foot],
    ]);
  // The facets reuse the corners of the hull and of each other, so a corner moved in one must move
  // in all. Three long ones darken from left to right, and three short ones above them meet at the
  // tip.
  facet(
    [
      [-w * 0.7, 0],
      [-w, neck],
      [-w * 0.35, neck + w * 0.25],
      [-w * 0.25, 0],
    ],
    long(m.light, m.body),
  );
  facet(
    [
      [-w * 0.25, 0],
      [-w * 0.35, neck + w * 0.25],
      [w * 0.45, neck + w * 0.2],
      [w * 0.32, 0],
    ],
    long(m.body, m.dark),
  );
  facet(
    [
      [w * 0.32, 0],
      [w * 0.45, neck + w * 0.2],
      [w, neck],
      [w * 0.7, 0],
    ],
    long(m.dark, m.rim),
  );
  facet(
    [
      [-w, neck],
      [-w * 0.1, -length],
      [-w * 0.35, neck + w * 0.25],
    ],
    m.spark,
  );
  facet(
    [
      [-w * 0.35, neck + w * 0.25],
      [-w * 0.1, -length],
      [w * 0.45, neck + w * 0.2],
    ],
    m.light,
  );
  facet(
    [
      [w * 0.45, neck + w * 0.2],
      [-w * 0.1, -length],
      [w, neck],
    ],
    m.body,
  );
  // A bright line follows the ridge between the left and middle facets up to the tip. Its width
  // never drops below 0.6, so it still shows on thin shards.
  ctx.strokeStyle = fade(m.spark, 0.85);
  ctx.lineWidth = Math.max(0.6, width * 0.05);
  ctx.beginPath();
  ctx.moveTo(-w * 0.25, -length * 0.08);
  ctx.lineTo(-w * 0.35, neck + w * 0.25);
  ctx.lineTo(-w * 0.1, -length);
  ctx.stroke();
  ctx.restore();
};

/**
 * Height of the platform's ellipses for a width of 1. It is larger than the 0.26 that turned uses
 * by default, so the platform shows more of its top than a barrel does.
 */
const BASE = 0.46;

/** The platform all bases share: foot, drum, top plate and a lit well for the barrel. */
export const platform = (ctx, { foot, drum, top, light }) => {
  ctx.beginPath();
  ctx.ellipse(4, 46, 82, 34, 0, 0, TAU);
  ctx.fillStyle = radial(ctx, 4, 46, 20, 82, [
    [0, 'rgba(4,14,50,0.55)'],
    [0.7, 'rgba(4,14,50,0.4)'],
    [1, 'rgba(4,14,50,0)'],
  ]);
  ctx.fill();
  // The drum's foot has radius 61 on a step of radius 70, so a ledge stays visible all round.
  turned(
    ctx,
    [
      [40, 28, 74, 70, foot],
      [26, 12, 61, 58, drum, 1],
      [12, 3, 64, 61, top],
    ],
    { squash: BASE },
  );
  disc(ctx, 0, 3, 49, 49 * BASE);
  ctx.fillStyle = METALS[top].rim;
  ctx.fill();
  // Moved down by 1.5 and smaller by 3, so the dark edge is about 2.9 thick at the back and
  // vanishes in front, which makes the well look sunken.
  disc(ctx, 0, 4.5, 46, 46 * BASE);
  ctx.fillStyle = radial(ctx, 0, 4, 8, 46, [
    [0, METALS[drum].rim],
    [0.6, METALS[drum].dark],
    [1, light],
  ]);
  ctx.fill();
};

export const feather = (ctx, { x, y, angle, length, width, metal }) => {
  const m = METALS[metal];
  // Maps a place on the feather, px widths across and t of the way along, to coordinates. The
  // sideways drift grows with t * t: for width 21 and a positive angle it is -3.7 halfway and
  // -14.7 at the tip, which curves the feather back against its turn. An angle of 0 leaves it
  // straight.
  const bend = (px, t) => [px * width - Math.sign(angle) * t * t * width * 0.7, -t * length];
  const path = trace([
    [0, 0],
    [...bend(0.5, 0.3), ...bend(0.5, 0.7)],
    [...bend(0.46, 0.97), ...bend(0, 1)],
    [...bend(-0.46, 0.97), ...bend(-0.5, 0.7)],
    [...bend(-0.5, 0.3), 0, 0],
  ]);
  ctx.save();
  ctx.translate(x, y);
  ctx.rotate(angle);
  ctx.strokeStyle = m.rim;
  ctx.lineWidth = 2.6;
  ctx.stroke(path);
  // Half of the length stays dark, so feathers that overlap near their roots keep apart and only
  // the ends shine.
  ctx.fillStyle = linear(ctx, 0, 0, 0, -length, [
    [0, m.dark],
    [0.5, m.dark],
    [0.72, m.body],
    [0.9, m.light],
    [1, m.spark],
  ]);
  ctx.fill(path);
  ctx.lineCap = 'round';
  // Start, end, offset from the middle, colour and width: a thin dark shaft, then a wider
  // highlight to its left. Both go through bend, so they follow the curve of the outline.
  for (const [from, to, side, color, w] of [
    [0.45, 0.9, 0, fade(m.rim, 0.5), 0.9],
    [0.5, 0.93, -0.28, fade(m.spark, 0.95), 1.8],
  ]) {
    ctx.strokeStyle = color;
    ctx.lineWidth = w;
    ctx.beginPath();
    ctx.moveTo(...bend(side, from));
    ctx.quadraticCurveTo(...bend(side, (from + to) / 2), ...bend(side * 0.7, to));
    ctx.stroke();
  }
  ctx.restore();
};
