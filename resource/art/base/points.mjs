/*
 * Geometry on lists of points, without any drawing. Rough points become a smooth line through
 * `curve`, or a line grows step by step in `trail`; `evenly` can space it anew, and `tube` gives
 * it a body. Turning and mirroring carry the corner mark along, so they can come before `curve`,
 * which uses the mark up. The lists passed in stay unchanged.
 */
import { lerp, TAU, wave } from './numbers.mjs';

export const between = ([ax, ay], [bx, by], t) => [lerp(ax, bx, t), lerp(ay, by, t)];

/** A smooth curve through the points; a third coordinate of 1 makes that point a sharp corner. */
export function curve(points, closed = false, detail = 8) {
  const count = points.length;
  // An open line yields undefined beyond its ends, which `slope` takes as a missing neighbour.
  const at = (i) => (closed ? points[(i + count) % count] : points[i]);
  // The square root of the distance keeps unevenly spaced points from causing loops; the tiny
  // fallback prevents division by zero where two points coincide.
  const knot = (a, b) => Math.sqrt(Math.hypot(b[0] - a[0], b[1] - a[1])) || 1e-6;
  const slope = (i, axis) => {
    const before = at(i - 1);
    const here = at(i);
    const after = at(i + 1);
    if (!before || !after || here[2]) return undefined;
    const d1 = knot(before, here);
    const d2 = knot(here, after);
    return (
      (here[axis] - before[axis]) / d1 - (after[axis] - before[axis]) / (d1 + d2) + (after[axis] - here[axis]) / d2
    );
  };
  const result = [];
  const segments = closed ? count : count - 1;
  for (let i = 0; i < segments; i++) {
    const a = at(i);
    const b = at(i + 1);
    const span = knot(a, b);
    const tangents = [0, 1].map((axis) => {
      const chord = b[axis] - a[axis];
      const out = slope(i, axis);
      // The remainder by Infinity leaves the index as it is, so only a closed curve wraps round to
      // its first point.
      const into = slope((i + 1) % (closed ? count : Infinity), axis);
      const m1 = out === undefined ? undefined : out * span;
      const m2 = into === undefined ? undefined : into * span;
      // A side without a slope, at an end or a corner, gets the tangent that leaves no bend there:
      // a chord of 10 and a far tangent of 4 give 13. With both missing, the segment is straight.
      return [
        m1 ?? (m2 === undefined ? chord : 1.5 * chord - 0.5 * m2),
        m2 ?? (m1 === undefined ? chord : 1.5 * chord - 0.5 * m1),
      ];
    });
    // Stops short of the segment's end, which the next one supplies. Four points give 32 when
    // closed, and 24 plus the last one when open.
    for (let step = 0; step < detail; step++) {
      const t = step / detail;
      const t2 = t * t;
      const t3 = t2 * t;
      result.push(
        [0, 1].map(
          (axis) =>
            (2 * t3 - 3 * t2 + 1) * a[axis] +
            (t3 - 2 * t2 + t) * tangents[axis][0] +
            (3 * t2 - 2 * t3) * b[axis] +
            (t3 - t2) * tangents[axis][1],
        ),
      );
    }
  }
  if (!closed) result.push(points[count - 1].slice(0, 2));
  return result;
}

/** The same line as `count` + 1 points at even distances. */
export function evenly(line, count) {
  // Running distances from the start; the line needs at least two points. For x at 0, 4 and 10 and
  // a count of 2, the middle point wants 5, a sixth of the way from 4 to 10.
  const lengths = [0];
  for (let i = 1; i < line.length; i++) {
    lengths.push(lengths[i - 1] + Math.hypot(line[i][0] - line[i - 1][0], line[i][1] - line[i - 1][1]));
  }
  const total = lengths.at(-1);
  const result = [];
  for (let i = 0, from = 0; i <= count; i++) {
    const want = (total * i) / count;
    // `from` never goes back, as the wanted distance only grows, and it stops while a next point
    // still exists.
    while (from < line.length - 2 && lengths[from + 1] < want) from++;
    const span = lengths[from + 1] - lengths[from] || 1;
    result.push(between(line[from], line[from + 1], (want - lengths[from]) / span));
  }
  return result;
}

export const round = (x, y, rx, ry = rx) =>
  Array.from({ length: 28 }, (_, i) => (i / 28) * TAU).map((a) => [x + rx * Math.cos(a), y + ry * Math.sin(a)]);

export const turned = (points, [px, py], angle) => {
  const [c, s] = [Math.cos(angle), Math.sin(angle)];
  return points.map(([x, y, corner]) => [px + (x - px) * c - (y - py) * s, py + (x - px) * s + (y - py) * c, corner]);
};

export const asDrawn = (point) => point;

/**
 * Flipping across the x axis also reverses the way an outline winds.
 */
export const mirrored = (points) => points.map(([x, y, corner]) => [x, -y, corner]);

/** A smooth course through [place, value] pairs, for widths along a body. */
export const profile = (keys) => (t) => {
  // Keys must be in rising order. Before the first and after the last, where the index is -1, the
  // end values hold. Between 0 and 1 with values 2 and 10, a quarter of the way gives 3.25.
  const next = keys.findIndex(([place]) => place >= t);
  if (next <= 0) return keys.at(next)[1];
  const [[from, a], [to, b]] = [keys[next - 1], keys[next]];
  const s = (t - from) / (to - from);
  return lerp(a, b, s * s * (3 - 2 * s));
};

/** A line with its sides and round ends: `at(i, v)` is a place across the body, from the back (-1) to the belly (1). */
export function tube(line, width) {
  const last = line.length - 1;
  const normals = line.map((_, i) => {
    const [a, b] = [line[Math.max(0, i - 1)], line[Math.min(last, i + 1)]];
    const length = Math.hypot(b[0] - a[0], b[1] - a[1]) || 1;
    // For a line running right this points up the canvas, so -1 lands on the upper side.
    return [(b[1] - a[1]) / length, (a[0] - b[0]) / length];
  });
  const at = (i, v) => {
    const half = -v * width(i / last);
    return [line[i][0] + normals[i][0] * half, line[i][1] + normals[i][1] * half];
  };
  const side = (v, from = 0, to = last) => Array.from({ length: to - from + 1 }, (_, i) => at(from + i, v));
  // A half circle beyond one end: `way` is 1 at the last point and -1 at the first. It runs so
  // that the outline continues without crossing itself.
  const cap = (i, way) =>
    [0.85, 0.5, 0, -0.5, -0.85].map((v) => {
      const beyond = way * Math.sqrt(1 - v * v) * width(i / last);
      const [x, y] = at(i, v * way * -1);
      return [x - normals[i][1] * beyond, y + normals[i][0] * beyond];
    });
  // Along the back, round the far end and home along the belly; the near end gets no cap, which
  // `shape` adds.
  const from = (start) => [...side(-1, start), ...cap(last, 1), ...side(1, start).reverse()];
  return { at, side, last, from, shape: [...from(0), ...cap(0, -1)] };
}

/** A path that starts at an angle; `bend` turns it all along, `curl` mostly at its end, `ripple` lets it wave. */
export function trail([x, y], angle, length, { bend = 0, curl = 0, ripple = 0, phase = 0 } = {}, steps = 22) {
  const points = [[x, y]];
  for (let i = 1; i <= steps; i++) {
    const t = i / steps;
    // The cube holds `curl` back: halfway along only an eighth of it acts. `ripple` grows from
    // nothing, so the start stays calm.
    const heading = angle + bend * t + curl * t ** 3 + ripple * t * wave(phase - t);
    x += (Math.cos(heading) * length) / steps;
    y += (Math.sin(heading) * length) / steps;
    points.push([x, y]);
  }
  return points;
}
