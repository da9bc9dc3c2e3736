/*
 * Runs the drawing scripts of the art folder on throwaway canvases whose fillText only measures,
 * to learn how small the letters painted into a picture are. The scripts are gathered once; each
 * picture is then measured when it is first asked for, and its size is remembered.
 */
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import { ROOT } from '../setup.mjs';

interface Drawing {
  size?: [width: number, height: number];
  draw?(ctx: SKRSContext2D): void;
  like?: string;
}

/** All drawn pictures by their names. */
const drawings = async (): Promise<Map<string, Drawing>> => {
  const { filesBelow } = await import('../pack/sources.mjs');
  const all = new Map<string, Drawing>();
  for (const file of filesBelow(join(ROOT, 'resource/art'), '.mjs')) {
    const { pictures = {} } = await import(pathToFileURL(file).href);
    for (const [name, drawing] of Object.entries<Drawing>(pictures)) all.set(name, drawing);
  }
  return all;
};

/** Tells how large the smallest letters are that a picture has painted on it, in its own pixels; 0 when there are none. */
export const paintedLetters = async (): Promise<(key: string) => number> => {
  const all = await drawings();
  const known = new Map<string, number>();
  const measure = (name: string): number => {
    const { like, size, draw } = all.get(name) ?? {};
    if (like) return measure(like);
    if (!size || !draw) return 0;
    const ctx = createCanvas(Math.ceil(size[0]), Math.ceil(size[1])).getContext('2d');
    let smallest = Number.POSITIVE_INFINITY;
    // The second column of the transform gives the vertical scale, turned or not: a 20px font at
    // scale 0.5 counts as 10.
    ctx.fillText = (): void => {
      const { c, d } = ctx.getTransform();
      smallest = Math.min(smallest, Number.parseFloat(ctx.font) * Math.hypot(c, d));
    };
    draw(ctx);
    return Number.isFinite(smallest) ? smallest : 0;
  };
  return (key) => {
    // Keys end in _png or _jpg, the names of drawings don't.
    const size = known.get(key) ?? measure(key.replace(/_(png|jpg)$/, ''));
    known.set(key, size);
    return size;
  };
};
