// From drawings to pieces: pictures cut to their edges, and the frames of clips and armatures laid out on one picture.
import { createCanvas } from '@napi-rs/canvas';
// The package's own entry is not a module.
import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import { baseline, lettering } from '../../resource/art/base/lettering.mjs';
import { fonts as faces } from '../../resource/art/base/palette.mjs';
import { buildArmature } from './armature/index.mjs';
import { cutOut, edgesOf } from './edges.mjs';
import { suppleFigure } from './supple/index.mjs';

const GAP = 2;

/**
 * Draws in the caller's own units on a canvas `detail` times as large: a size of 100 by 50 with
 * detail 2 gives 200 by 100 pixels, while `draw` still counts to 100. Broken sides are rounded up.
 */
function drawn([width, height], detail, draw, ...args) {
  const canvas = createCanvas(Math.ceil(width * detail), Math.ceil(height * detail));
  const ctx = canvas.getContext('2d');
  ctx.scale(detail, detail);
  draw(ctx, ...args);
  return canvas;
}

/** Sides of a picture for many frames: the larger one is all that every phone can hold. */
const SIDES = [2048, 4096];

/**
 * Takes the larger side only when the smaller one made the packer open a second bin. The index of
 * each canvas travels along as `data`. No canvases means no bin, and so undefined as well.
 */
function packed(canvases) {
  for (const side of SIDES) {
    const packer = new MaxRectsPacker(side, side, GAP, { smart: true, pot: false, square: false, border: 1 });
    for (const [data, { width, height }] of canvases.entries()) packer.add({ width, height, data });
    if (packer.bins.length === 1) return packer.bins[0];
  }
  return undefined;
}

/** Lays canvases out on one picture; answers with it and the place of each. */
function laidOut(canvases) {
  const bin = packed(canvases);
  if (!bin) throw new Error(`the frames don't fit on one picture of ${SIDES.at(-1)} pixels`);
  const { width, height, rects } = bin;
  const whole = createCanvas(width, height);
  const ctx = whole.getContext('2d');
  const places = [];
  // The packer hands rects back in an order of its own; `data` puts each place at the index of its
  // canvas, which is what callers look up.
  for (const { x, y, data } of rects) {
    ctx.drawImage(canvases[data], x, y);
    places[data] = [x, y, canvases[data].width, canvases[data].height];
  }
  return { canvas: whole, places };
}

export function pictureOf(_name, { size, draw, opaque, like, borders }) {
  // The same picture under another name.
  if (like) return { like };
  if (!size || !draw) throw new Error('a picture needs a size and a drawing');
  const canvas = drawn(size, 1, draw);
  const whole = [canvas.width, canvas.height];
  if (opaque) return { canvas, whole, opaque: true };
  // What stretches by its borders keeps its whole size, or the borders would lie elsewhere.
  if (borders) return { canvas, whole, stretches: true };
  const edges = edgesOf(canvas);
  const [left, top, width, height] = edges;
  if (width === whole[0] && height === whole[1]) return { canvas, whole };
  // If the ink of a 100 by 80 drawing fills 60 by 40 pixels from (10, 20), the canvas becomes 60
  // by 40 and trim is [10, 20, 100, 80]: enough to put it back where it was drawn.
  return { canvas: cutOut(canvas, edges), whole, trim: [left, top, ...whole] };
}

/**
 * Works in two passes, because no place is known before everything is laid out: first figures and
 * clips collect canvases and remember their numbers, then the numbers are exchanged for places on
 * the shared picture.
 */
export function sheetOf(name, { clips = {}, figures = {} }) {
  const canvases = [];
  const sheet = { clips: {} };
  // Canvases are compared by identity, so one that several figures hand back is laid out once, and
  // they all hold the same number.
  const living = Object.entries(figures).map(([own, declared]) => {
    const { canvases: its, told } = suppleFigure(declared);
    // Stars share one picture.
    const numbers = its.map((canvas) =>
      canvases.includes(canvas) ? canvases.indexOf(canvas) : canvases.push(canvas) - 1,
    );
    return { own, numbers, told };
  });
  for (const [clip, declared] of Object.entries(clips)) {
    const { rate = 12, frames, size, origin = [0, 0], detail = 1, draw, labels, events } = declared;
    if (!(frames > 0) || !size || !draw) throw new Error(`clip "${clip}" needs frames, a size and a drawing`);
    // Labels name frames in their values, events in their keys. Both count from 1, whereas `draw`
    // gets its frame counted from 0.
    for (const frame of [...Object.values(labels ?? {}), ...Object.keys(events ?? {}).map(Number)]) {
      if (!(frame >= 1 && frame <= frames)) throw new Error(`clip "${clip}" has no frame ${frame}`);
    }
    // Progress runs from 0 to just short of 1: with 12 frames the last is drawn at 11/12, so a
    // clip that repeats doesn't show its start twice.
    const own = Array.from({ length: frames }, (_, frame) => {
      const canvas = drawn(size, detail, draw, frame / frames, frame);
      const edges = edgesOf(canvas);
      const [left, top] = edges;
      // `at` leads from the origin to the cut frame, in the clip's units: at detail 2, a left edge
      // at pixel 30 and an origin of 10 give 30 / 2 - 10 = 5.
      return {
        number: canvases.push(cutOut(canvas, edges)) - 1,
        at: [left / detail - origin[0], top / detail - origin[1]],
      };
    });
    sheet.clips[clip] = { rate, frames: own, ...(detail !== 1 && { detail }), labels, events };
  }
  const { canvas, places } = laidOut(canvases);
  for (const clip of Object.values(sheet.clips)) {
    // A frame ends as [x, y, width, height, at x, at y]: the first four in pixels of the picture,
    // the last two in the clip's units.
    clip.frames = clip.frames.map(({ number, at }) => [...places[number], ...at]);
  }
  if (living.length) {
    sheet.figures = Object.fromEntries(
      living.map(({ own, numbers, told }) => [own, told(numbers.map((number) => places[number]))]),
    );
  }
  return { canvas, whole: [canvas.width, canvas.height], files: { [`${name}_json`]: JSON.stringify(sheet) } };
}

export function armatureOf(name, declaration, file) {
  const { bytes, textures } = buildArmature(name, declaration, file);
  const { canvas, places } = laidOut(textures.map((texture) => texture.canvas));
  const frames = Object.fromEntries(textures.map((texture, i) => [texture.name, places[i]]));
  return {
    canvas,
    whole: [canvas.width, canvas.height],
    files: { [`${name}_ske_dbbin`]: Buffer.from(bytes), [`${name}_tex_json`]: JSON.stringify({ frames }) },
  };
}

const GLYPHS = '0123456789+-,，.x%/: 倍万亿';

/** Numbers in one look: every glyph is drawn as art letters are, and keeps its rim. */
export function fontOf(name, { size, ink, font = faces.number, more = '' }) {
  // The rim reaches beyond the letter, so whole pixels are kept free for it: size 40 has a rim of
  // 6.8, a room of 7 and a line of 48 + 7 = 55.
  const rim = size * 0.17;
  const room = Math.ceil(rim);
  const line = Math.ceil(size * 1.2) + room;
  const pen = createCanvas(1, 1).getContext('2d');
  baseline(pen, font, size, 0);
  const glyphs = {};
  const cuts = [];
  for (const letter of GLYPHS + more) {
    // Amounts may be grouped with either comma; a wide one would tear them apart.
    const shape = letter === '，' ? ',' : letter;
    const advance = Math.round(pen.measureText(shape).width);
    const canvas = drawn([advance + room * 2, line], 1, (ctx) =>
      lettering(ctx, shape, room, line / 2, { size, ink, font, rim, align: 'left' }),
    );
    const edges = edgesOf(canvas);
    const [left, top] = edges;
    // The offset takes the room off again: ink from column 2 with a room of 7 gives -5, so the rim
    // begins before the pen. `advance` leaves the rim out, and rims of neighbours may overlap.
    glyphs[letter] = { number: cuts.push(cutOut(canvas, edges)) - 1, offset: [left - room, top], advance };
  }
  const { canvas, places } = laidOut(cuts);
  const sheet = {
    line,
    base: baseline(pen, font, size, line / 2),
    glyphs: Object.fromEntries(
      Object.entries(glyphs).map(([letter, { number, offset, advance }]) => [
        letter,
        [...places[number], ...offset, advance],
      ]),
    ),
  };
  return { canvas, whole: [canvas.width, canvas.height], files: { [`${name}_fnt`]: JSON.stringify(sheet) } };
}
