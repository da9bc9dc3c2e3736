// What is drawn on a canvas, and cutting it out.
import { createCanvas } from '@napi-rs/canvas';

const CLEAR = 3;

/** The edges of what is drawn: left, top, width and height; nothing drawn leaves one pixel. */
export function edgesOf(canvas) {
  const { width, height } = canvas;
  const data = canvas.data();
  const clear = (from, step, count) => {
    for (let i = 0, at = from * 4 + 3; i < count; i++, at += step * 4) if (data[at] >= CLEAR) return false;
    return true;
  };
  let [top, bottom] = [0, height];
  while (top < height && clear(top * width, 1, width)) top++;
  if (top === height) return [0, 0, 1, 1];
  while (clear((bottom - 1) * width, 1, width)) bottom--;
  let [left, right] = [0, width];
  while (clear(top * width + left, width, bottom - top)) left++;
  while (clear(top * width + right - 1, width, bottom - top)) right--;
  return [left, top, right - left, bottom - top];
}

// Ample room for the largest drawing; its edges are looked for on a small copy first.
const FIELD = 2400;
const COARSE = 1 / 8;

/** Ample room around a drawing: left, top, right and bottom. */
export function roomOf(draw, frame) {
  const side = FIELD * COARSE;
  const canvas = createCanvas(side, side);
  const ctx = canvas.getContext('2d');
  ctx.translate(side / 2, side / 2);
  ctx.scale(COARSE, COARSE);
  draw(ctx, frame);
  const [left, top, width, height] = edgesOf(canvas);
  return [left - 1, top - 1, left + width + 1, top + height + 1].map((edge) => (edge - side / 2) / COARSE);
}

export function cutOut(canvas, [left, top, width, height]) {
  const cut = createCanvas(width, height);
  cut.getContext('2d').drawImage(canvas, -left, -top);
  return cut;
}
