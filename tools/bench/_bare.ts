/*
 * Moves and draws a crowd of plain sprites, one call of `frame` at a time, as a measure to hold
 * the engine's own bench against.
 */
import { Container, Sprite } from 'pixi.js';
import { CROWD, draw, measured, pictures, type Run, swim } from './_pictures';

/** The same pictures, moved by hand on PixiJS alone. */
const sea = new Container();
const textures = pictures();
const crowd = Array.from({ length: CROWD }, (_, i) => sea.addChild(new Sprite(textures[i % textures.length])));
let time = 0;

const frame = (): void => {
  time += 1 / 60;
  for (let i = 0; i < CROWD; i++) {
    swim(crowd[i], time + i);
    // Every third sprite changes its picture twelve times a second, which is every fifth frame.
    if (i % 3 === 1) crowd[i].texture = textures[Math.floor(time * 12 + i) % textures.length];
  }
  draw(sea);
};
Object.assign(window, { run: measured(frame) satisfies Run });
