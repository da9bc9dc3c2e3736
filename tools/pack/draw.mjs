// A worker that draws: it takes one drawing after the other and keeps what it made in the cache.
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { parentPort } from 'node:worker_threads';
import { armatureOf, fontOf, pictureOf, sheetOf } from './pieces.mjs';
import { keep } from './sources.mjs';

const MAKERS = { pictures: pictureOf, sheets: sheetOf, armatures: armatureOf, digits: fontOf };

async function draw({ kind, name, file, shown, cache }) {
  const module = await import(pathToFileURL(file).href);
  // What a maker returns besides its canvas and files goes into the note as it is.
  const { canvas, files = {}, ...piece } = MAKERS[kind](name, module[kind][name], shown);
  if (canvas) keep(join(cache, 'picture.png'), await canvas.encode('png'));
  for (const [key, content] of Object.entries(files)) keep(join(cache, key), content);
  const made = { ...piece, size: canvas && [canvas.width, canvas.height], files: Object.keys(files) };
  // The note is written last: `pieceOf` in drawings.mjs takes a piece.json in the cache as a sign
  // that the piece is made, so its picture and files must be there before it.
  keep(join(cache, 'piece.json'), JSON.stringify(made));
  return made;
}

parentPort.on('message', async (job) => {
  try {
    // Awaiting inside the try turns a failed drawing into an error message that names its job.
    parentPort.postMessage({ made: await draw(job) });
  } catch (error) {
    parentPort.postMessage({ error: `${job.shown}: "${job.name}": ${error.message}`, stack: error.stack });
  }
});
