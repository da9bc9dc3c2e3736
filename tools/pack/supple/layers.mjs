// A figure as pictures that lie over each other, each carried by a grid of its own.
import { createCanvas } from '@napi-rs/canvas';
import { glowAround, outlinesOf, paint, paintInside, paintRim } from '../../../resource/art/base/figure.mjs';
import { TAU } from '../../../resource/art/base/numbers.mjs';
import { TWINKLES } from '../../../resource/art/creatures/creatures.mjs';
import { sparkle } from '../../../resource/art/creatures/details.mjs';
import { edgesOf } from '../edges.mjs';
import { boxOf, CELLS, gridOf, isRestless, wavesOf } from './grids.mjs';
import { MOMENTS, tracksOf } from './tracks.mjs';

/** Where a part is seen, on a coarse net. */
const NET = 96;
function maskOf(figure, part, rest) {
  const ctx = createCanvas(NET, NET).getContext('2d');
  ctx.scale(NET / figure.size[0], NET / figure.size[1]);
  figure.stand(ctx, rest / MOMENTS);
  paint(ctx, [part], figure.line);
  const { data } = ctx.getImageData(0, 0, NET, NET);
  return Uint8Array.from({ length: NET * NET }, (_, i) => Number(data[i * 4 + 3] > 60));
}
const meet = (a, b) => a.some((on, i) => on && b[i]);
const areaOf = (mask) => mask.reduce((sum, on) => sum + on, 0);

/** The moment of which a grid makes all others best: there the picture is drawn. */
function bestMoment(tracks, cell) {
  const misses = Array.from({ length: MOMENTS }, (_, rest) => gridOf(tracks, rest, cell).miss);
  return misses.indexOf(Math.min(...misses));
}

/** Parts that one grid can carry lie on one layer, as long as nothing between them would be covered. */
function layersOf(figure, tracks, jumps, cell) {
  const tolerance = 0.6 + 0.006 * Math.max(...figure.size);
  const layers = [];
  figure.parts(0).forEach((part, number) => {
    const its = tracks[number];
    const restless = jumps[number];
    const mask = maskOf(figure, part, 0);
    let home;
    for (const layer of restless ? [] : layers.toReversed()) {
      const miss = its.length ? gridOf([...layer.tracks, ...its], 0, cell).miss : 0;
      if (miss <= Math.max(tolerance, layer.miss) && !layer.restless) home = layer;
      if (meet(layer.mask, mask)) break;
    }
    if (!home) layers.push((home = { numbers: [], tracks: [], mask: new Uint8Array(NET * NET), restless }));
    home.numbers.push(number);
    home.tracks.push(...its);
    home.miss = home.tracks.length ? gridOf(home.tracks, 0, cell).miss : 0;
    home.mask = home.mask.map((on, i) => on | mask[i]);
  });
  return layers;
}

/** What lies on a larger layer grows out of it, and has no thick contour there. */
function paintLayer(ctx, layer, below, parts, line) {
  const its = layer.numbers.map((number) => parts[number]);
  paintRim(ctx, its, line);
  ctx.save();
  ctx.globalCompositeOperation = 'destination-out';
  for (const points of below
    .filter(({ mask }) => areaOf(mask) >= areaOf(layer.mask))
    .flatMap(({ numbers }) => numbers.flatMap((number) => outlinesOf(parts[number])))) {
    ctx.beginPath();
    for (const [x, y] of points) ctx.lineTo(x, y);
    ctx.fill();
  }
  ctx.restore();
  paintInside(ctx, its, line);
}

/** What closed eyes change. */
function lidsOf(open, shut, detail) {
  const { width, height } = open;
  const [was, is] = [open, shut].map((canvas) => canvas.getContext('2d').getImageData(0, 0, width, height).data);
  const changed = [];
  for (let i = 0; i < was.length; i += 4) {
    const off = Math.abs(was[i] - is[i]) + Math.abs(was[i + 1] - is[i + 1]) + Math.abs(was[i + 2] - is[i + 2]);
    if (off > 24) changed.push([(i / 4) % width, Math.floor(i / 4 / width)]);
  }
  if (!changed.length) return undefined;
  const [left, top, right, bottom] = boxOf(changed);
  const canvas = createCanvas(right - left + 3, bottom - top + 3);
  canvas.getContext('2d').drawImage(shut, 1 - left, 1 - top);
  return { canvas, box: [left - 1, top - 1, right + 2, bottom + 2].map((each) => each / detail) };
}

/** Small fish are many, and need few cells. */
const FINEST = 13;
/** Soft light needs few pixels. */
const SOFT = 0.35;
const GLOW = 2.5;
const SPARK = 24;

/** Grows out of its middle and shrinks back once in a stroke, `late` by a part of it. */
function pulsing([left, top, right, bottom], late) {
  const middle = [(left + right) / 2, (top + bottom) / 2];
  const grown = Array.from(
    { length: MOMENTS },
    (_, moment) => (0.5 + 0.5 * Math.sin((moment / MOMENTS + late) * TAU)) ** 2,
  );
  const swings = [top, bottom].flatMap((y) =>
    [left, right].map((x) => {
      const corner = [x, y];
      const track = grown.map((size) => corner.map((place, axis) => middle[axis] + (place - middle[axis]) * size));
      return wavesOf(track, corner);
    }),
  );
  return { box: [left, top, right, bottom], columns: 1, rows: 1, swings };
}

/** Stars that come and go around what is dear. */
function twinkles({ room: [left, top, right, bottom], stand, detail }) {
  const canvas = createCanvas(SPARK * 2, SPARK * 2);
  sparkle(canvas.getContext('2d'), SPARK, SPARK, SPARK - 1);
  const ctx = createCanvas(1, 1).getContext('2d');
  stand(ctx, 0);
  const { a: scale, e, f } = ctx.getTransform();
  return TWINKLES.map(([u, v, reach], i) => {
    const [x, y] = [e + scale * (left + u * (right - left)), f + scale * (top + v * (bottom - top))];
    const r = Math.min(SPARK / detail, reach * scale);
    return { canvas, ...pulsing([x - r, y - r, x + r, y + r], i / TWINKLES.length) };
  });
}

/**
 * The pictures of a figure with their grids, the farthest first. `parts` is told the phase of the stroke and how far the
 * eyes are closed and the mouth is open, `stand` puts the pen where the figure stands.
 */
export function piecesOf(figure) {
  const { size, detail, glow, line, stand } = figure;
  const tracks = tracksOf(figure);
  const cell = Math.max(FINEST, Math.max(...size) / CELLS);
  const jumps = tracks.map((its) => isRestless(its, cell));
  const all = tracks.filter((_, number) => !jumps[number]).flat();
  const drawn = (sharp, rest, draw, lid = 0) => {
    const canvas = createCanvas(Math.ceil(size[0] * sharp), Math.ceil(size[1] * sharp));
    const ctx = canvas.getContext('2d');
    ctx.scale(sharp, sharp);
    stand(ctx, rest / MOMENTS);
    draw(ctx, figure.parts(rest / MOMENTS, lid));
    return canvas;
  };
  const cut = (canvas, sharp) => {
    const [left, top, width, height] = edgesOf(canvas);
    const own = createCanvas(width, height);
    own.getContext('2d').drawImage(canvas, -left, -top);
    return { canvas: own, box: [left, top, left + width, top + height].map((each) => each / sharp) };
  };
  const carried = ({ canvas, box }, its, rest, fine = cell) => ({ canvas, ...gridOf(its, rest, fine, box) });

  const pieces = [];
  const calm = bestMoment(all, cell);
  if (glow) {
    const light = drawn(SOFT, calm, (ctx, parts) =>
      glowAround(
        ctx,
        parts.filter((_, number) => !jumps[number]),
        glow,
        GLOW,
      ),
    );
    // An open mouth must not draw its light out between the jaws.
    pieces.push(
      carried(
        cut(light, SOFT),
        all.map((track) => track.slice(0, MOMENTS)),
        calm,
      ),
    );
  }
  const layers = layersOf(figure, tracks, jumps, cell);
  layers.forEach((layer, i) => {
    const its = layer.tracks.length ? layer.tracks : all;
    const rest = layer.restless ? 0 : bestMoment(its, cell);
    const picture = cut(
      drawn(detail, rest, (ctx, parts) => paintLayer(ctx, layer, layers.slice(0, i), parts, line)),
      detail,
    );
    pieces.push(
      layer.restless ? { ...picture, ...pulsing(picture.box, i / layers.length) } : carried(picture, its, rest),
    );
  });
  if (glow) pieces.push(...twinkles(figure));
  const [open, shut] = [0, 1].map((lid) => drawn(detail, calm, (ctx, parts) => paint(ctx, parts, line), lid));
  const lids = lidsOf(open, shut, detail);
  if (lids) {
    const [left, top, right, bottom] = lids.box;
    const near = all.filter((track) => {
      const [x, y] = track[calm];
      return x >= left && x <= right && y >= top && y <= bottom;
    });
    pieces.push({ shut: true, ...carried(lids, near.length ? near : all, calm, Number.POSITIVE_INFINITY) });
  }
  return pieces;
}
