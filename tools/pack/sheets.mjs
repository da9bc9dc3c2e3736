// Contact sheets: all pictures of a folder side by side, for looking at.
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { OUT, ROOT } from './sources.mjs';

const CELL = 170;
const ACROSS = 10;

export async function contactSheets() {
  const { resources } = JSON.parse(readFileSync(join(OUT, 'default.res.json'), 'utf8'));
  const home = join(ROOT, 'build/sheets');
  mkdirSync(home, { recursive: true });
  const pages = new Map();
  const pageOf = (key) => {
    if (!pages.has(key)) pages.set(key, loadImage(join(OUT, resources[key].url)));
    return pages.get(key);
  };
  const families = new Map();
  for (const [key, entry] of Object.entries(resources)) {
    if (entry.type !== 'frame' && (entry.type !== 'image' || /^page_|_page$/.test(key))) continue;
    const family = key.split('_')[0];
    if (!families.has(family)) families.set(family, []);
    families.get(family).push([key, entry]);
  }
  for (const [family, entries] of families) {
    const canvas = createCanvas(ACROSS * CELL, Math.ceil(entries.length / ACROSS) * CELL);
    const ctx = canvas.getContext('2d');
    ctx.fillStyle = '#2a5a8c';
    ctx.fillRect(0, 0, canvas.width, canvas.height);
    for (const [i, [key, entry]] of entries.entries()) {
      const page = await pageOf(entry.type === 'frame' ? entry.page : key);
      const [x, y, width, height] = entry.type === 'frame' ? entry.at : [0, 0, ...entry.size];
      const scale = Math.min(1, (CELL - 12) / width, (CELL - 24) / height);
      const [left, top] = [(i % ACROSS) * CELL, Math.floor(i / ACROSS) * CELL];
      ctx.drawImage(page, x, y, width, height, left + 6, top + 4, width * scale, height * scale);
      ctx.fillStyle = '#fff';
      ctx.font = '10px sans-serif';
      ctx.fillText(key, left + 4, top + CELL - 6);
    }
    writeFileSync(join(home, `${family}.png`), canvas.toBuffer('image/png'));
  }
  console.log(`Contact sheets: ${readdirSync(home).length} in build/sheets`);
}
