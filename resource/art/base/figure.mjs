import { fade } from './colour.mjs';
import { TAU } from './numbers.mjs';
import { turned } from './points.mjs';

/** A gradient from one point to another; colours are spread evenly unless they come as [place, colour]. */
export const ramp = (colours, from, to) => (ctx) => fillStops(ctx.createLinearGradient(...from, ...to), colours);

export const halo =
  (colours, [x, y], radius) =>
  (ctx) =>
    fillStops(ctx.createRadialGradient(x, y, 0, x, y, radius), colours);

function fillStops(gradient, colours) {
  colours.forEach((stop, i) => {
    const [place, colour] = Array.isArray(stop) ? stop : [i / (colours.length - 1), stop];
    gradient.addColorStop(place, colour);
  });
  return gradient;
}

export const paintOf = (ctx, fill) => (typeof fill === 'function' ? fill(ctx) : fill);

export function trace(ctx, points, closed = true) {
  ctx.beginPath();
  for (const [x, y] of points) ctx.lineTo(x, y);
  if (closed) ctx.closePath();
}

export function area(ctx, points, fill) {
  trace(ctx, points);
  ctx.fillStyle = paintOf(ctx, fill);
  ctx.fill();
}

export function outline(ctx, points, colour, width, closed = true) {
  trace(ctx, points, closed);
  ctx.strokeStyle = colour;
  ctx.lineWidth = width;
  ctx.stroke();
}

export function disc(ctx, x, y, rx, ry, fill, turn = 0) {
  ctx.beginPath();
  ctx.ellipse(x, y, rx, ry, turn, 0, TAU);
  ctx.fillStyle = paintOf(ctx, fill);
  ctx.fill();
}

/** Many lines in one go. */
export function strokes(ctx, lines, colour, width) {
  ctx.beginPath();
  for (const [[x, y], ...rest] of lines) {
    ctx.moveTo(x, y);
    for (const point of rest) ctx.lineTo(point[0], point[1]);
  }
  ctx.strokeStyle = colour;
  ctx.lineWidth = width;
  ctx.stroke();
}

export const stroke = (ctx, points, colour, width) => strokes(ctx, [points], colour, width);

// Beyond the widest picture, atlas pages included.
const FAR_AWAY = 10000;

/** Blurred paint: the shape is drawn far outside the picture and only its shadow lands here. */
function soften(ctx, colour, blur, draw) {
  const { a, b, c, d, e, f } = ctx.getTransform();
  ctx.save();
  ctx.setTransform(a, b, c, d, e - FAR_AWAY, f);
  ctx.shadowOffsetX = FAR_AWAY;
  ctx.shadowBlur = blur * 2 * Math.hypot(a, b);
  ctx.shadowColor = colour;
  draw();
  ctx.restore();
}

/** Light that brightens what lies behind it. */
export function shine(ctx, [x, y], r, colour, strength) {
  ctx.globalCompositeOperation = 'screen';
  disc(
    ctx,
    x,
    y,
    r,
    r,
    halo(
      [1, 0.56, 0.25, 0.06, 0].map((part) => fade(colour, strength * part)),
      [x, y],
      r,
    ),
  );
  ctx.globalCompositeOperation = 'source-over';
}

export const outlinesOf = ({ shape, outlines }) => outlines ?? (shape ? [shape] : []);

const windsLeft = (points) =>
  points.reduce((area, [x, y], i) => area + x * points.at(i - 1)[1] - points.at(i - 1)[0] * y, 0) < 0;

/** Light around the whole figure. Outlines that wind opposite ways would cancel out where they overlap. */
export function glowAround(ctx, parts, colour, reach) {
  soften(ctx, colour, reach * 1.3, () => {
    ctx.beginPath();
    for (const points of parts.flatMap(outlinesOf)) {
      const [[x, y], ...rest] = windsLeft(points) ? points.toReversed() : points;
      ctx.moveTo(x, y);
      for (const point of rest) ctx.lineTo(point[0], point[1]);
      ctx.closePath();
    }
    ctx.lineWidth = reach * 0.9;
    ctx.fill();
    ctx.stroke();
  });
}

/**
 * Paints a figure made of parts, the farthest first. The thick contour of all parts comes before any colour,
 * so it shows only around the figure; where parts overlap, a thin line remains. A part with an `open` line is
 * drawn without the rest of its contour: there it grows out of the part below. Giants are drawn with a `fine` line.
 */
export function paint(ctx, parts, line) {
  paintRim(ctx, parts, line);
  paintInside(ctx, parts, line);
}

/** The thick contour around all parts. */
export function paintRim(ctx, parts, line) {
  ctx.lineJoin = 'round';
  ctx.lineCap = 'round';
  for (const { shape, ink, fine = 1 } of parts) {
    if (!ink) continue;
    trace(ctx, shape);
    ctx.save();
    ctx.translate(line * 0.25, line * 0.4);
    ctx.strokeStyle = ink;
    ctx.lineWidth = line * 2 * fine;
    ctx.stroke();
    ctx.restore();
  }
}

export function paintInside(ctx, parts, line) {
  ctx.lineJoin = 'round';
  ctx.lineCap = 'round';
  for (const part of parts) {
    if (part.shape) paintPart(ctx, part, line);
    part.draw?.(ctx, line);
  }
}

const SHADE = '#9C7BE0';

function paintPart(ctx, { shape, open, fill, ink, fine = 1, shade = SHADE, depth = 0, inside, marks }, line) {
  const contour = open ?? shape;
  area(ctx, shape, fill);
  ctx.save();
  ctx.clip();
  inside?.(ctx, line);
  if (depth) {
    ctx.globalCompositeOperation = 'multiply';
    soften(ctx, shade, depth * 0.5, () => {
      ctx.translate(-depth * 0.25, -depth * 0.45);
      trace(ctx, contour, !open);
      ctx.lineWidth = depth;
      ctx.stroke();
    });
    ctx.globalCompositeOperation = 'source-over';
  }
  marks?.(ctx, line);
  if (depth) {
    edgeLight(ctx, contour, !open, 'rgba(255,255,255,.6)', line, 0.5);
    edgeLight(ctx, contour, !open, 'rgba(150,240,255,.55)', line, -0.45);
  }
  ctx.restore();
  if (ink) {
    outline(ctx, contour, ink, line * fine * (open ? 0.95 : 0.7), !open);
  }
}

/** A thin light just inside the contour: from above with a positive shift, from the water below with a negative one. */
function edgeLight(ctx, shape, closed, colour, line, shift) {
  ctx.save();
  ctx.translate(line * shift, line * shift * 1.6);
  outline(ctx, shape, colour, line * 1.1, closed);
  ctx.restore();
}

/** Parts with a place of their own: turned, scaled, with their own contour. */
export const group = (parts, [x, y], scale = 1, angle = 0) => ({
  outlines: parts
    .flatMap(outlinesOf)
    .map((points) => turned(points, [0, 0], angle).map(([px, py]) => [x + px * scale, y + py * scale])),
  draw(ctx, line) {
    ctx.save();
    ctx.translate(x, y);
    ctx.rotate(angle);
    ctx.scale(scale, scale);
    paint(ctx, parts, line / scale);
    ctx.restore();
  },
});

/** Parts of a figure, `size` pixels to its unit, drawn around a place of theirs: the pieces of an armature. */
export const drawn =
  (parts, size, [x, y] = [0, 0]) =>
  (ctx) => {
    ctx.scale(size, size);
    ctx.translate(-x, -y);
    paint(ctx, parts, 3.2 / size);
  };

/** A part that grows out of another one: it is gone at `from` and whole at `to`, so that no seam shows. */
export const growing = (draw, from, to) => (ctx) => {
  ctx.save();
  draw(ctx);
  ctx.restore();
  const veil = ctx.createLinearGradient(...from, ...to);
  veil.addColorStop(0, '#000');
  veil.addColorStop(1, 'transparent');
  ctx.globalCompositeOperation = 'destination-out';
  ctx.fillStyle = veil;
  ctx.fillRect(-999, -999, 1998, 1998);
};
