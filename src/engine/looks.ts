import {
  CanvasSource,
  Container,
  extensions,
  type Filter,
  Rectangle,
  type Renderer,
  Texture,
  TextureSource,
} from 'pixi.js';
import { Tone } from './render/TonePipes';
import { Window } from './render/WindowPipe';

export type { Filter } from 'pixi.js';

/**
 * A colour matrix for the `filters` of any number of objects: four rows of five, the factors of red, green, blue and
 * alpha and what is added on the scale to 255. Groups hand it on to what they hold. As the only filter of an object it
 * costs no pass of its own; the alpha row then stays unused.
 */
export const colours = (matrix: readonly number[]): Filter[] => [new Tone(matrix) as unknown as Filter];

// A picture that masks another does so by what it covers, whatever its colours.
extensions.mixin(Container, { _maskOptions: { inverse: false, channel: 'alpha' } });

/** An object's whole rectangle, however large it gets. */
export const areaOf = (object: Container) => ({
  x: 0,
  y: 0,
  get width(): number {
    return object.width;
  },
  get height(): number {
    return object.height;
  },
});

const windows = new WeakMap<Container, Window>();
/** Shows only what lies in a rectangle of the object's own pixels; without one everything again. */
export const crop = (object: Container, area?: { x: number; y: number; width: number; height: number }): void => {
  const old = windows.get(object);
  if (old && area) {
    old.area = area;
    return;
  }
  if (old) object.removeEffect(old);
  windows.delete(object);
  if (!area) return;
  const window = new Window(area);
  windows.set(object, window);
  object.addEffect(window);
};

/** Who draws; nobody in tests. */
export const drawing: { renderer?: Renderer } = {};
/** Draws an object once, into a texture of that size: what erases within it cuts holes into nothing else. */
export const drawn = (object: Container, width: number, height: number): Texture => {
  const { renderer } = drawing;
  if (!renderer) return new Texture({ source: new TextureSource({ width, height }) });
  const { resolution } = renderer;
  const frame = new Rectangle(0, 0, width, height);
  // A picture that lived on the graphics card alone would be gone when it is long unseen, or the card is taken away.
  const resource = renderer.extract.canvas({ target: object, frame, resolution }) as HTMLCanvasElement;
  return new Texture({ source: new CanvasSource({ resource, resolution }) });
};
