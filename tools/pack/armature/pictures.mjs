// Draws what slots show, cut to its edges.
import { createCanvas } from '@napi-rs/canvas';
import { cutOut, edgesOf, roomOf } from '../edges.mjs';

// A flash lasts a moment: its white shape needs few pixels.
const SHAPE = 1 / 2;
// Pictures of so few pixels may lie side by side: a clear line would show as a seam.
const SOFT = 1 / 2;

/** All pictures of one resource; a drawing that several slots share is kept once. */
export function castOf() {
  const pictures = [];
  const drawn = new Map();
  const canvases = [];

  /** Takes in a slot's pictures, with white shapes of them where it flashes. */
  const add = (name, { draw, frames = 1, detail = 1, box }, flashes) => {
    const known = drawn.get(draw) ?? Array.from({ length: frames }, (_, frame) => pictureOf(draw, frame, detail, box));
    drawn.set(draw, known);
    known.forEach((picture, frame) => {
      if (!picture.name) {
        const taken = pictures.some((other) => other.name === name) ? `${name}+` : name;
        picture.name = frames > 1 ? `${taken}.${frame}` : taken;
        picture.number = pictures.push(picture) - 1;
        canvases.push({ name: picture.name, canvas: picture.canvas });
      }
      if (flashes && !picture.shape) {
        picture.shape = `${picture.name}~`;
        canvases.push({ name: picture.shape, canvas: shapeOf(picture.canvas) });
      }
    });
    return known;
  };
  return { pictures, add, textures: () => canvases };
}

function pictureOf(draw, frame, detail, known) {
  const [left, top, right, bottom] = known ?? roomOf(draw, frame);
  const canvas = createCanvas(Math.ceil((right - left) * detail), Math.ceil((bottom - top) * detail));
  const ctx = canvas.getContext('2d');
  ctx.scale(detail, detail);
  ctx.translate(-left, -top);
  draw(ctx, frame);
  const edges = known ? [0, 0, canvas.width, canvas.height] : framed(edgesOf(canvas), detail > SOFT ? 1 : 0);
  const [x, y, width, height] = edges;
  const box = [left + x / detail, top + y / detail, left + (x + width) / detail, top + (y + height) / detail];
  return { canvas: cutOut(canvas, edges), box };
}

/** With a clear line around it, so that it stays smooth as it turns. */
const framed = ([left, top, width, height], line) => [left - line, top - line, width + 2 * line, height + 2 * line];

function shapeOf(picture) {
  const [width, height] = [picture.width, picture.height].map((side) => Math.max(2, Math.round(side * SHAPE)));
  const canvas = createCanvas(width, height);
  const ctx = canvas.getContext('2d');
  ctx.drawImage(picture, 0, 0, width, height);
  ctx.globalCompositeOperation = 'source-in';
  ctx.fillStyle = '#FFFFFF';
  ctx.fillRect(0, 0, width, height);
  return canvas;
}
