// A phone's home screen wants a picture where a browser's tab takes a drawing, and no clear corners.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { ROOT } from './setup.mjs';

const FILE = 'home-icon.png';
const SIZE = 180;
const RIM = 20;
const SEA = ['#8fe9f6', '#1680c6', '#0a3f7d'];

/** The page's own icon in the sea. */
const drawn = async () => {
  // The pattern needs `rel` right before `href` in index.html; without a match, taking the result
  // apart throws.
  const [, drawing] = /rel="icon" href="data:image\/svg\+xml,([^"]+)"/.exec(
    readFileSync(join(ROOT, 'index.html'), 'utf8'),
  );
  const canvas = createCanvas(SIZE, SIZE);
  const ctx = canvas.getContext('2d');
  const sea = ctx.createLinearGradient(0, 0, 0, SIZE);
  // Three colours stand at 0, 0.5 and 1 from top to bottom.
  for (const [place, colour] of SEA.entries()) sea.addColorStop(place / (SEA.length - 1), colour);
  ctx.fillStyle = sea;
  ctx.fillRect(0, 0, SIZE, SIZE);
  const icon = await loadImage(Buffer.from(decodeURIComponent(drawing)));
  // The rim is left on both sides, so the icon is 180 - 2 * 20 = 140 pixels wide.
  ctx.drawImage(icon, RIM, RIM, SIZE - 2 * RIM, SIZE - 2 * RIM);
  return canvas.encode('png');
};

export const homeIcon = () => {
  let isBuild = false;
  return {
    name: 'home-icon',
    // Vite settles its configuration before `buildStart`, which the development server runs too;
    // there the picture is answered by the middleware instead of emitted.
    configResolved({ command }) {
      isBuild = command === 'build';
    },
    async buildStart() {
      if (isBuild) this.emitFile({ type: 'asset', fileName: FILE, source: await drawn() });
    },
    configureServer({ middlewares }) {
      // Drawn anew for each request, so a changed icon shows without a restart.
      middlewares.use(`/${FILE}`, async (_, answer) =>
        answer.setHeader('Content-Type', 'image/png').end(await drawn()),
      );
    },
  };
};
