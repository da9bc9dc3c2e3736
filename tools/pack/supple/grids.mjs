// Grids that follow tracks: each corner swings on its own waves, and carries the picture with it.
import { TAU } from '../../../resource/art/base/numbers.mjs';
import { MOMENTS } from './tracks.mjs';

/** A point follows its mean, and so many waves of the stroke. */
const WAVES = 2;
const AXIS = 1 + 2 * WAVES;
/** The last two tell how far an opening mouth takes it. */
export const GAPE = 2 * AXIS;
const POINT = GAPE + 2;
/** Cells of a grid along the longer side of a figure. */
export const CELLS = 12;

export const boxOf = (points) =>
  [0, 1]
    .flatMap((axis) => {
      let [low, high] = [Number.POSITIVE_INFINITY, Number.NEGATIVE_INFINITY];
      for (const point of points) {
        low = Math.min(low, point[axis]);
        high = Math.max(high, point[axis]);
      }
      return [[low, high]];
    })
    .reduce(([left, right], [top, bottom]) => [left, top, right, bottom]);

/** The corners of the triangle a point lies in, each followed by how much it counts. */
function weights({ box: [left, top, right, bottom], columns, rows }, [x, y]) {
  const u = Math.min(columns - 1e-6, Math.max(0, ((x - left) / (right - left)) * columns));
  const v = Math.min(rows - 1e-6, Math.max(0, ((y - top) / (bottom - top)) * rows));
  const [column, row] = [Math.floor(u), Math.floor(v)];
  const [s, t] = [u - column, v - row];
  const at = row * (columns + 1) + column;
  const below = at + columns + 1;
  return s + t <= 1 ? [at, 1 - s - t, at + 1, s, below, t] : [below + 1, s + t - 1, below, 1 - s, at + 1, 1 - t];
}

/** Solves a symmetric system for many right sides at once; nothing in it lies further than `band` from its diagonal. */
function solved(matrix, sides, band) {
  const n = matrix.length;
  const width = sides[0].length;
  for (let i = 0; i < n; i++) {
    const row = matrix[i];
    for (let j = Math.max(0, i - band); j <= i; j++) {
      const other = matrix[j];
      let sum = row[j];
      for (let k = Math.max(0, i - band); k < j; k++) sum -= row[k] * other[k];
      row[j] = i === j ? Math.sqrt(Math.max(sum, 1e-9)) : sum / other[j];
    }
  }
  for (let i = 0; i < n; i++) {
    for (let s = 0; s < width; s++) {
      let sum = sides[i][s];
      for (let k = Math.max(0, i - band); k < i; k++) sum -= matrix[i][k] * sides[k][s];
      sides[i][s] = sum / matrix[i][i];
    }
  }
  for (let i = n - 1; i >= 0; i--) {
    for (let s = 0; s < width; s++) {
      let sum = sides[i][s];
      for (let k = i + 1; k < Math.min(n, i + band + 1); k++) sum -= matrix[k][i] * sides[k][s];
      sides[i][s] = sum / matrix[i][i];
    }
  }
  return sides;
}

/** Cosine and sine of each wave at each moment of a stroke. */
const TURNS = Array.from({ length: WAVES }, (_, wave) =>
  Array.from({ length: MOMENTS }, (_, moment) => {
    const angle = ((wave + 1) * moment * TAU) / MOMENTS;
    return [Math.cos(angle), Math.sin(angle)];
  }),
);

function measured(track) {
  const waves = new Array(POINT).fill(0);
  const gaping = track[MOMENTS] ?? track[0];
  for (let axis = 0; axis < 2; axis++) {
    waves[GAPE + axis] = gaping[axis] - track[0][axis];
    for (let moment = 0; moment < MOMENTS; moment++) {
      const value = track[moment][axis] / MOMENTS;
      let at = axis * AXIS;
      waves[at++] += value;
      for (const turns of TURNS) {
        const [cos, sin] = turns[moment];
        waves[at++] += 2 * value * cos;
        waves[at++] += 2 * value * sin;
      }
    }
  }
  return waves;
}
const known = new WeakMap();

/** A track as its mean, seen from `home`, and the waves of a stroke: for x, then for y. */
export function wavesOf(track, [x, y]) {
  if (!known.has(track)) known.set(track, measured(track));
  const waves = known.get(track).slice();
  waves[0] -= x;
  waves[AXIS] -= y;
  return waves;
}

/** Where a point is at a moment of the stroke, for x and y. */
const placeOf = (swing, moment) =>
  [0, AXIS].map((from) => {
    let at = swing[from];
    TURNS.forEach((turns, wave) => {
      const [cos, sin] = turns[moment];
      at += swing[from + wave * 2 + 1] * cos + swing[from + wave * 2 + 2] * sin;
    });
    return at;
  });

/** What jumps about, as lightning does, can't be followed. */
export function isRestless(tracks, cell) {
  const off = tracks.map((track) => {
    const swing = wavesOf(track, [0, 0]);
    const misses = track.slice(0, MOMENTS).map((at, moment) => {
      const [x, y] = placeOf(swing, moment);
      return Math.hypot(at[0] - x, at[1] - y);
    });
    return misses.reduce((sum, miss) => sum + miss, 0) / MOMENTS;
  });
  return off.reduce((sum, miss) => sum + miss, 0) > off.length * cell * RESTLESS;
}

const RESTLESS = 0.12;
const SMOOTH = 0.02;

/** A grid over the tracks that follows them as well as it can, and how far it misses them at most points. */
export function gridOf(tracks, rest, cell, box = boxOf(tracks.map((track) => track[rest]))) {
  const [left, top, right, bottom] = box;
  const columns = Math.min(CELLS, Math.max(1, Math.round((right - left) / cell)));
  const rows = Math.min(CELLS, Math.max(1, Math.round((bottom - top) / cell)));
  const grid = { box, columns, rows };
  const count = (columns + 1) * (rows + 1);
  const matrix = Array.from({ length: count }, () => new Float64Array(count));
  const sides = Array.from({ length: count }, () => new Float64Array(POINT));
  const share = 1 / tracks.length;
  // Thousands of tracks are tried at every moment: plain loops over flat arrays are several times as fast here.
  const aims = new Float64Array(tracks.length * POINT);
  const places = tracks.map((track, i) => {
    aims.set(wavesOf(track, track[rest]), i * POINT);
    return weights(grid, track[rest]);
  });
  for (let i = 0, aim = 0; i < places.length; i++, aim += POINT) {
    const place = places[i];
    for (let a = 0; a < place.length; a += 2) {
      const row = matrix[place[a]];
      const side = sides[place[a]];
      const much = place[a + 1];
      for (let b = 0; b < place.length; b += 2) row[place[b]] += much * place[b + 1] * share;
      for (let s = 0; s < POINT; s++) side[s] += much * aims[aim + s] * share;
    }
  }
  // Neighbours move alike where nothing else is known; a bend costs more than a slope.
  const bind = (points, factors, strength) => {
    points.forEach((a, i) => {
      points.forEach((b, j) => {
        matrix[a][b] += (factors[i] * factors[j] * strength) / count;
      });
    });
  };
  for (let row = 0; row <= rows; row++) {
    for (let column = 0; column <= columns; column++) {
      const at = row * (columns + 1) + column;
      for (const [step, room] of [
        [1, columns - column],
        [columns + 1, rows - row],
      ]) {
        if (room >= 1) bind([at, at + step], [1, -1], SMOOTH * 0.02);
        if (room >= 2) bind([at, at + step, at + 2 * step], [1, -2, 1], SMOOTH);
      }
    }
  }
  const swings = solved(matrix, sides, 2 * (columns + 1));
  const misses = new Float64Array(places.length);
  for (let i = 0, aim = 0; i < places.length; i++, aim += POINT) {
    const place = places[i];
    const first = swings[place[0]];
    const second = swings[place[2]];
    const third = swings[place[4]];
    let sum = 0;
    for (let s = 0; s < POINT; s++) {
      const off = aims[aim + s] - place[1] * first[s] - place[3] * second[s] - place[5] * third[s];
      sum += off * off;
    }
    misses[i] = Math.sqrt(sum);
  }
  misses.sort();
  grid.swings = swings;
  grid.miss = misses[Math.floor(misses.length * 0.97)];
  return grid;
}
