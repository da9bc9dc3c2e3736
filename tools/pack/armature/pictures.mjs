// Draws what slots show, cut to its edges.
import { createCanvas } from '@napi-rs/canvas';

// Ample room for the largest drawing; its edges are looked for on a small copy first.
const FIELD = 2400;
const COARSE = 1 / 8;
// A flash lasts a moment: its white shape needs few pixels.
const SHAPE = 1 / 2;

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
  const [left, top, right, bottom] = known ?? edgesOf(draw, frame);
  const canvas = createCanvas(Math.ceil((right - left) * detail), Math.ceil((bottom - top) * detail));
  const ctx = canvas.getContext('2d');
  ctx.scale(detail, detail);
  ctx.translate(-left, -top);
  draw(ctx, frame);
  return { canvas, box: [left, top, left + canvas.width / detail, top + canvas.height / detail] };
}

/** Whole pixels, with a clear line around them against the neighbours' light. */
function edgesOf(draw, frame) {
  const side = FIELD * COARSE;
  const ctx = createCanvas(side, side).getContext('2d');
  ctx.translate(side / 2, side / 2);
  ctx.scale(COARSE, COARSE);
  draw(ctx, frame);
  const rough = edges(ctx, side, side).map((edge) => Math.round((edge - side / 2) / COARSE));
  const [left, top] = [rough[0] - 8, rough[1] - 8];
  const [width, height] = [rough[2] + 8 - left, rough[3] + 8 - top];
  const fine = createCanvas(width, height).getContext('2d');
  fine.translate(-left, -top);
  draw(fine, frame);
  const [l, t, r, b] = edges(fine, width, height);
  return [l + left - 1, t + top - 1, r + left + 1, b + top + 1];
}

function edges(ctx, width, height) {
  const { data } = ctx.getImageData(0, 0, width, height);
  let [left, top, right, bottom] = [width, height, 0, 0];
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      if (data[(y * width + x) * 4 + 3] < 3) continue;
      left = Math.min(left, x);
      right = Math.max(right, x + 1);
      top = Math.min(top, y);
      bottom = Math.max(bottom, y + 1);
    }
  }
  return right > left ? [left, top, right, bottom] : [0, 0, 1, 1];
}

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
