import { AlphaFilter, Container, extensions, type Filter } from 'pixi.js';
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

/** For the `filters` of a group that is drawn by itself: what erases within it cuts holes into nothing else. */
export const apart = (): Filter[] => [new AlphaFilter({ alpha: 1, resolution: 'inherit' })];
