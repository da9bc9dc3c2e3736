import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { ROOT } from '../setup.mjs';

/** A moment of a show, as the page drew it. */
export interface Picture {
  /** In milliseconds. */
  at: number;
  image: Buffer;
}
const SHOTS = join(ROOT, 'build/shots');

/** Lays pictures side by side, each with its second, and tells where the sheet lies. */
export const layOut = async (
  pictures: readonly Picture[],
  name: string,
  window: { width: number; height: number },
  [columns, width]: readonly [columns: number, width: number] = [5, 400],
): Promise<string> => {
  const height = Math.round((width * window.height) / window.width);
  const across = Math.min(columns, pictures.length);
  const sheet = createCanvas(across * width, Math.ceil(pictures.length / columns) * height);
  const context = sheet.getContext('2d');
  context.font = '14px sans-serif';
  for (const [i, { at, image }] of pictures.entries()) {
    const [x, y] = [(i % columns) * width, Math.floor(i / columns) * height];
    context.drawImage(await loadImage(image), x, y, width, height);
    context.fillStyle = '#000a';
    context.fillRect(x, y, 50, 18);
    context.fillStyle = '#fff';
    context.fillText((at / 1000).toFixed(2), x + 4, y + 14);
  }
  const path = join(SHOTS, `${name}.png`);
  mkdirSync(SHOTS, { recursive: true });
  writeFileSync(path, sheet.toBuffer('image/png'));
  return path;
};
