// Contact sheets: all drawings of a folder side by side, for looking at.
import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { label } from '../../resource/art/base/lettering.mjs';
import { OUT } from './sources.mjs';

const HOME = join(OUT, '../sheets');
const CELL = 170;
/**
 * Leaves 158 by 144 pixels for the drawing; the rest of a cell is margin and the line for its
 * name.
 */
const ROOM = { width: CELL - 12, height: CELL - 26 };
/** Small enough to be seen whole. */
const [ACROSS, DOWN] = [9, 9];
/** How many frames of a clip are shown, from its whole run. */
const FRAMES = 4;

/**
 * The folder is emptied and made anew before any task goes out, as `lookOver` writes into it
 * without making it. Workers get only names and cache folders, and load the pictures themselves.
 */
export async function contactSheets(crew, pieces) {
  rmSync(HOME, { recursive: true, force: true });
  mkdirSync(HOME, { recursive: true });
  const folders = [...new Set(pieces.map(({ folder }) => folder))];
  await Promise.all(
    folders.map((folder) => {
      const its = pieces.filter((piece) => piece.folder === folder).map(({ name, cache }) => ({ name, cache }));
      return crew.work('lookOver', { folder, pieces: its });
    }),
  );
  console.log(`Contact sheets: ${folders.length} in build/sheets`);
}

/** A worker's task. */
export async function lookOver({ folder, pieces }) {
  const cells = (await Promise.all(pieces.map(cellsOf))).flat();
  // `splice` takes the cells away, which is what ends the loop: 200 cells make sheets of 81, 81
  // and 38.
  for (let number = 1; cells.length; number++) {
    writeFileSync(join(HOME, `${folder}-${number}.png`), sheetOf(cells.splice(0, ACROSS * DOWN)));
  }
}

function sheetOf(cells) {
  const canvas = createCanvas(ACROSS * CELL, Math.ceil(cells.length / ACROSS) * CELL);
  const ctx = canvas.getContext('2d');
  ctx.fillStyle = '#2A5A8C';
  ctx.fillRect(0, 0, canvas.width, canvas.height);
  cells.forEach(({ name, picture, parts }, i) => {
    const [left, top] = [(i % ACROSS) * CELL + 6, Math.floor(i / ACROSS) * CELL + 4];
    // Frames stand in two rows, so that each stays large enough to be judged.
    const across = Math.min(parts.length, 2);
    // One part gets the whole 158 by 144, two stand side by side, and three or four get 79 by 72
    // each.
    const [width, height] = [ROOM.width / across, ROOM.height / Math.ceil(parts.length / across)];
    parts.forEach(([x, y, w, h], at) => {
      // Shrinks to fit, but never enlarges, so small drawings show at their own size.
      const scale = Math.min(1, width / w, height / h);
      const place = [left + (at % across) * width, top + Math.floor(at / across) * height, w * scale, h * scale];
      ctx.drawImage(picture, x, y, w, h, ...place);
    });
    label(ctx, name, left, top + CELL - 14, { size: 10 });
  });
  return canvas.toBuffer('image/png');
}

/** One cell for a picture, one for each clip of a sheet. */
async function cellsOf({ name, cache }) {
  const file = ['png', 'webp'].map((ending) => join(cache, `picture.${ending}`)).find(existsSync);
  const picture = await loadImage(file);
  const sheet = join(cache, `${name}_json`);
  if (!existsSync(sheet)) return [{ name, picture, parts: [[0, 0, picture.width, picture.height]] }];
  const { clips, figures = {} } = JSON.parse(readFileSync(sheet, 'utf8'));
  const films = Object.entries(clips).map(([clip, { frames }]) => {
    // Picks evenly from the start: 10 frames give 0, 2, 5 and 7. A clip shorter than `FRAMES`
    // shows each of its frames once.
    const count = Math.min(FRAMES, frames.length);
    const parts = Array.from({ length: count }, (_, i) => frames[Math.floor((i * frames.length) / count)].slice(0, 4));
    return { name: clip, picture, parts };
  });
  return [...films, ...Object.entries(figures).map(([own, figure]) => ({ name: own, ...whole(figure, picture) }))];
}

/** A figure that moves by its points, put together as its stroke begins: each picture lies between three of its corners. */
function whole({ grids, unit }, picture) {
  const places = grids
    .filter(({ shut }) => !shut)
    .map(({ at, box: [x, y, width, height], cells: [columns, rows], swings }) => {
      // `swings` is flat, with ten numbers for each corner: for x, then for y, a mean and the
      // cosine and sine of two waves. As the stroke begins every cosine is 1 and every sine 0, so
      // the mean and the numbers at 1 and 3 add up to the offset, counted in `unit`.
      const corner = (column, row) => {
        const from = (row * (columns + 1) + column) * 10;
        const [dx, dy] = [0, 5].map((axis) => swings[from + axis] + swings[from + axis + 1] + swings[from + axis + 3]);
        return [x + (width * column) / columns + dx * unit, y + (height * row) / rows + dy * unit];
      };
      return { at, corners: [corner(0, 0), corner(columns, 0), corner(0, rows)] };
    });
  // The fourth corner isn't stored: it is across + down - at, as in a parallelogram. The canvas
  // reaches to the furthest of all corners.
  const size = [0, 1].map((axis) =>
    Math.max(
      ...places
        .flatMap(({ corners: [at, across, down] }) => [at, across, down, across.map((to, i) => to + down[i] - at[i])])
        .map((corner) => corner[axis]),
    ),
  );
  const canvas = createCanvas(...size.map(Math.ceil));
  const ctx = canvas.getContext('2d');
  for (const { at, corners } of places) {
    const [[x, y], across, down] = corners;
    const [, , width, height] = at;
    // Maps the picture's own pixels onto the three corners: (width, 0) lands on `across`, (0,
    // height) on `down`. Bends inside a grid don't show.
    ctx.setTransform(
      (across[0] - x) / width,
      (across[1] - y) / width,
      (down[0] - x) / height,
      (down[1] - y) / height,
      x,
      y,
    );
    ctx.drawImage(picture, ...at, 0, 0, width, height);
  }
  return { picture: canvas, parts: [[0, 0, canvas.width, canvas.height]] };
}
