// How a drawing moves: the pen is watched at several moments of a stroke, and every point that it touches leaves a track.
import { createCanvas } from '@napi-rs/canvas';
import { outlinesOf, paint } from '../../../resource/art/base/figure.mjs';
import { TAU } from '../../../resource/art/base/numbers.mjs';

/** So many moments of a stroke are looked at. */
export const MOMENTS = 16;
/** Points beyond this belong to shadows that are drawn far outside. */
const FAR = 4000;
const SAMPLES = 500;

const PATHS = {
  moveTo: ([x, y]) => [[x, y]],
  lineTo: ([x, y]) => [[x, y]],
  quadraticCurveTo: ([a, b, x, y]) => [
    [a, b],
    [x, y],
  ],
  bezierCurveTo: ([a, b, c, d, x, y]) => [
    [a, b],
    [c, d],
    [x, y],
  ],
  ellipse: ([x, y, rx, ry, turn]) =>
    [0, 1, 2, 3].map((i) => {
      const [u, v] = [rx * Math.cos((i * TAU) / 4), ry * Math.sin((i * TAU) / 4)];
      return [x + u * Math.cos(turn) - v * Math.sin(turn), y + u * Math.sin(turn) + v * Math.cos(turn)];
    }),
  arc: ([x, y, r]) => [
    [x - r, y],
    [x, y - r],
    [x + r, y],
    [x, y + r],
  ],
  rect: ([x, y, w, h]) => [
    [x, y],
    [x + w, y + h],
  ],
  roundRect: ([x, y, w, h]) => [
    [x, y],
    [x + w, y + h],
  ],
};

/** What moves or turns the paper. */
const TURNS = new Set(['translate', 'rotate', 'scale', 'transform', 'setTransform', 'resetTransform', 'restore']);

/** All points that a drawing touches, in their order. */
function pointsOf(draw) {
  const real = createCanvas(1, 1).getContext('2d');
  const points = [];
  let paper = real.getTransform();
  const pen = new Proxy(real, {
    get(target, name) {
      const value = target[name];
      if (typeof value !== 'function') return value;
      return (...args) => {
        if (PATHS[name]) {
          const { a, b, c, d, e, f } = (paper ??= target.getTransform());
          for (const [x, y] of PATHS[name](args)) points.push([a * x + c * y + e, b * x + d * y + f]);
          return undefined;
        }
        if (TURNS.has(name)) paper = undefined;
        return value.apply(target, args);
      };
    },
    set(target, name, value) {
      target[name] = value;
      return true;
    },
  });
  draw(pen);
  return points;
}

const thinned = (tracks) => {
  const step = Math.max(1, tracks.length / SAMPLES);
  return Array.from({ length: Math.floor(tracks.length / step) }, (_, i) => tracks[Math.floor(i * step)]);
};

/** Where the points of each part are at every moment, and at last with an open mouth; a part that changes its shape has only its outlines, or nothing. */
export function tracksOf({ parts, stand, line }) {
  const moments = [...Array.from({ length: MOMENTS }, (_, i) => parts(i / MOMENTS)), parts(0, 0, 1)];
  return moments[0].map((_, number) => {
    const at = (each) =>
      moments.map((moment, i) =>
        pointsOf((ctx) => {
          stand(ctx, (i % MOMENTS) / MOMENTS);
          each(ctx, moment[number]);
        }),
      );
    const alike = (lists) => lists.every(({ length }) => length === lists[0].length) && lists[0].length > 0;
    let lists = at((ctx, part) => paint(ctx, [part], line));
    if (!alike(lists)) {
      lists = at((ctx, part) => {
        for (const [x, y] of outlinesOf(part).flat()) ctx.lineTo(x, y);
      });
    }
    if (!alike(lists)) return [];
    const tracks = lists[0].map((_, i) => lists.map((list) => list[i]));
    return thinned(tracks.filter((track) => track.every(([x, y]) => Math.abs(x) < FAR && Math.abs(y) < FAR)));
  });
}
