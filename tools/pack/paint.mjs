// A worker that puts pieces on a page and stores it as WebP.
import { parentPort } from 'node:worker_threads';
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { keep } from './sources.mjs';

parentPort.on('message', async ({ file, width, height, places, quality }) => {
  try {
    const canvas = createCanvas(width, height);
    const ctx = canvas.getContext('2d');
    // The pictures load side by side, but are drawn in the order of `places`, so index i pairs
    // each with its spot.
    const pictures = await Promise.all(places.map(({ picture }) => loadImage(picture)));
    places.forEach(({ x, y }, i) => {
      ctx.drawImage(pictures[i], x, y);
    });
    keep(file, await canvas.encode('webp', quality));
    parentPort.postMessage({ made: true });
  } catch (error) {
    // Sent as an answer, since an uncaught rejection here would end the worker.
    parentPort.postMessage({ error: `${file}: ${error.message}`, stack: error.stack });
  }
});
