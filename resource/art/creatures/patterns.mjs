/*
 * Paints body markings through a caller's place(t, v) function, where t runs along the body and v
 * across it, with the edges at -1 and 1. Because points go through place, the patterns bend with
 * the body. Bands and gills share one bowed cross line.
 */
import { area, disc, outline, paintOf, ramp, stroke, strokes } from '../base/figure.mjs';
import { lerp, TAU } from '../base/numbers.mjs';
import { curve } from '../base/points.mjs';

/**
 * The bow is full at v = 0 and fades to nothing at v = -1 and 1.
 */
export const column = (place, t, bow, from = -1, to = 1) =>
  Array.from({ length: 13 }, (_, i) => lerp(from, to, i / 12)).map((v) => place(t + bow * (1 - v * v), v));

/** A band around the body with dark borders. */
export function band(ctx, place, { t, width, bow = 0.05, colour, border }, line) {
  const shape = [...column(place, t - width / 2, bow), ...column(place, t + width / 2, bow * 0.6).reverse()];
  // The fill below has no path of its own, so it relies on outline leaving the band's path
  // current.
  outline(ctx, shape, border, line * 1.8);
  ctx.fillStyle = paintOf(ctx, colour);
  ctx.fill();
}

/** Rows of round scales that overlap towards the tail. */
export function scales(ctx, place, { from = 0.34, to = 1, rows = 7, size = 0.062, dark, pale }, line) {
  const arcs = [];
  const shines = [];
  // Needs at least two rows, since the spacing divides by rows - 1.
  for (let row = 0; row < rows; row++) {
    const v = lerp(-0.92, 0.92, row / (rows - 1));
    const half = 1.05 / rows;
    // Odd rows start half a scale later, like bricks. Size must be positive or the loop would not
    // end.
    for (let t = from + (row % 2) * size * 0.5; t < to; t += size) {
      arcs.push(
        curve(
          [-1, -0.7, 0, 0.7, 1].map((s) => place(t + size * 0.62 * Math.sqrt(1 - s * s), v + half * s)),
          false,
          3,
        ),
      );
      shines.push([place(t + size * 0.12, v - half * 0.25), place(t + size * 0.34, v - half * 0.2)]);
    }
  }
  strokes(ctx, arcs, dark, line * 0.6);
  strokes(ctx, shines, pale, line * 0.9);
}

export function spots(ctx, place, list, colour) {
  // The radius is not scaled by place.
  for (const [t, v, r] of list) {
    const [x, y] = place(t, v);
    disc(ctx, x, y, r, r * 0.86, colour);
  }
}

/** The pale underside, with a soft edge along the flank. */
export function underside(ctx, place, { v, dip, colour }) {
  const edge = Array.from({ length: 17 }, (_, i) => place(i / 16, v + dip * Math.sin((i / 16) * TAU)));
  // 1.1 lies past the edge, so no strip stays uncovered.
  const low = Array.from({ length: 17 }, (_, i) => place(i / 16, 1.1));
  area(ctx, [...edge, ...low.reverse()], colour);
}

export function gills(ctx, place, { t = 0.33, count = 1, gap = 0.035, reach = 0.5 }, colour, line) {
  for (let i = 0; i < count; i++) {
    stroke(ctx, column(place, t + i * gap, 0.04, -reach, reach * 1.1), colour, line * 0.8);
  }
}

export const whiteBand = { colour: ramp(['#FFFFFF', '#FFFFFF', '#B9B4F2'], [0, -26], [0, 26]), border: '#6B1526' };
