// What workers do: draw, lay out pages and cut fonts.
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { parentPort } from 'node:worker_threads';
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { whereIs } from './armature/where.mjs';
import { cutFont } from './fonts.mjs';
import { standsAlone } from './pages.mjs';
import { armatureOf, fontOf, pictureOf, sheetOf } from './pieces.mjs';
import { plateOf } from './plates.mjs';
import { lookOver } from './sheets.mjs';
import { keep, place } from './sources.mjs';
import { webpOf } from './webp.mjs';

const MAKERS = { pictures: pictureOf, sheets: sheetOf, armatures: armatureOf, digits: fontOf, plates: plateOf };

// A drawing comes out the same on every machine and in every order.
Math.random = () => {
  throw new Error('Math.random gives another picture every time: use a dice of your own');
};

/** Draws one thing and keeps it in the cache: ready to serve when it stands alone, else ready for its page. */
async function draw({ kind, name, file, cache }) {
  try {
    const module = await import(pathToFileURL(file).href);
    const { canvas, files = {}, ...piece } = MAKERS[kind](name, module[kind]?.[name], place(file));
    const made = { ...piece, size: canvas && [canvas.width, canvas.height], files: Object.keys(files) };
    if (canvas) {
      made.alone = standsAlone(made);
      const still = kind === 'pictures';
      if (made.alone) keep(join(cache, 'picture.webp'), await webpOf(canvas, { still, opaque: made.opaque }));
      else keep(join(cache, 'picture.png'), await canvas.encode('png'));
    }
    for (const [key, content] of Object.entries(files)) keep(join(cache, key), content);
    keep(join(cache, 'piece.json'), JSON.stringify(made));
    return made;
  } catch (error) {
    // The line that went wrong if a drawing broke, else the one that names it.
    const [, line] = /(resource\/[^\s():]+:\d+)/.exec(error.stack?.slice(error.stack.indexOf('\n')) ?? '') ?? [];
    const known = /^resource\/\S+:/.test(error.message);
    throw known ? error : new Error(`${line ?? place(whereIs(file, name))}: "${name}": ${error.message}`);
  }
}

async function paint({ file, width, height, places }) {
  const canvas = createCanvas(width, height);
  const ctx = canvas.getContext('2d');
  const pictures = await Promise.all(places.map(({ picture }) => loadImage(picture)));
  places.forEach(({ x, y }, i) => {
    ctx.drawImage(pictures[i], x, y);
  });
  keep(file, await webpOf(canvas, { still: true }));
}

const TASKS = { draw, paint, cutFont, lookOver };

parentPort.on('message', async ([task, job]) => {
  try {
    parentPort.postMessage({ made: await TASKS[task](job) });
  } catch (error) {
    parentPort.postMessage({ error: error.message });
  }
});
