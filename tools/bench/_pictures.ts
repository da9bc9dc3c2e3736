import 'pixi.js/browser';
import { type Container, ImageSource, Rectangle, Texture, WebGLRenderer } from 'pixi.js';

export const CROWD = 1000;
export const FRAMES = 16;
export const SIDE = 60;

export const page = (): Texture => {
  const canvas = Object.assign(document.createElement('canvas'), { width: FRAMES * SIDE, height: SIDE });
  canvas.getContext('2d')?.fillRect(0, 0, FRAMES * SIDE, SIDE);
  return new Texture({ source: new ImageSource({ resource: canvas }) });
};
/** Sixteen pictures on one page. */
export const pictures = ({ source } = page()): Texture[] =>
  Array.from({ length: FRAMES }, (_, i) => new Texture({ source, frame: new Rectangle(i * SIDE, 0, SIDE, SIDE) }));

export const swim = (fish: Container, time: number): void => {
  const part = (Math.sin(time) + 1) / 2;
  fish.x = part * 900;
  fish.y = part * 300;
};

const renderer = new WebGLRenderer();
await renderer.init({ width: 64, height: 36, skipExtensionImports: true });
// Filling pixels is not the script's time; without a graphics card it takes the very processors that the script runs on.
/** How often the graphics card was asked to draw. */
export const drawn = { calls: 0 };
renderer.gl.drawElements = () => {
  drawn.calls++;
};
export const draw = (scene: Container): void => renderer.render(scene);

const BURST = 10;
const pixel = new Uint8Array(4);
/** Lets the graphics card catch up, so that no script waits for it. */
export const rest = ({ gl } = renderer): void => gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel);

export type Run = (frames: number) => number;
/** Milliseconds of script a frame. */
export const measured =
  (frame: () => void): Run =>
  (frames) => {
    let spent = 0;
    for (let i = 0; i < frames; i += BURST) {
      rest();
      const start = performance.now();
      for (let k = 0; k < BURST; k++) frame();
      spent += performance.now() - start;
    }
    return spent / frames;
  };
