// What workers do: draw, lay out pages and cut fonts.
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { cutFont } from './fonts.mjs';
import { located } from './located.mjs';
import { standsAlone } from './pages.mjs';
import { armatureOf, fontOf, pictureOf, sheetOf } from './pieces.mjs';
import { plateOf } from './plates.mjs';
import { lookOver } from './sheets.mjs';
import { keep, markOf } from './sources.mjs';
import { webpOf } from './webp.mjs';

const MAKERS = { pictures: pictureOf, sheets: sheetOf, armatures: armatureOf, digits: fontOf, plates: plateOf };

// A drawing comes out the same on every machine and in every order.
Math.random = () => {
  throw new Error('Math.random gives another picture every time: use a dice of your own');
};

/** What a module offers: the names of each of the `kinds`, each with those of the fish on it. */
async function names({ file, kinds }) {
  const module = await import(pathToFileURL(file).href).catch((error) => {
    throw located(error, file);
  });
  const offered = (kind) =>
    Object.entries(module[kind]).map(([name, { figures = {} }]) => [name, Object.keys(figures)]);
  return Object.fromEntries(kinds.map((kind) => [kind, offered(kind)]));
}

/** Draws one thing and keeps it in the cache: ready to serve when it stands alone, else ready for its page. */
async function draw({ kind, name, file, cache }) {
  try {
    const module = await import(pathToFileURL(file).href);
    const { canvas, files = {}, ...piece } = MAKERS[kind](name, module[kind]?.[name], file);
    const made = { ...piece, size: canvas && [canvas.width, canvas.height], files: Object.keys(files) };
    if (canvas) {
      made.alone = standsAlone(made);
      const look =
        (made.opaque && 'opaque') || (made.stretches && 'stretching') || (kind === 'pictures' ? 'still' : 'moving');
      const bytes = made.alone ? webpOf(canvas, look) : canvas.encodeSync('png', { compressionLevel: 1 });
      keep(join(cache, made.alone ? 'picture.webp' : 'picture.png'), bytes);
      made.mark = markOf(bytes);
    }
    for (const [key, content] of Object.entries(files)) keep(join(cache, key), content);
    keep(join(cache, 'piece.json'), JSON.stringify(made));
    return made;
  } catch (error) {
    throw located(error, file, name);
  }
}

async function paint({ file, width, height, places, kind }) {
  const canvas = createCanvas(width, height);
  const ctx = canvas.getContext('2d');
  const pictures = await Promise.all(places.map(({ picture }) => loadImage(picture)));
  places.forEach(({ x, y }, i) => {
    ctx.drawImage(pictures[i], x, y);
  });
  keep(file, webpOf(canvas, kind));
}

const TASKS = { names, draw, paint, cutFont, lookOver };

process.on('message', async ([task, job]) => {
  try {
    process.send({ made: await TASKS[task](job) });
  } catch (error) {
    process.send({ error: error.message });
  }
});
