import { colours, type Filter } from '../../engine/looks';

const OPAQUE = [0, 0, 0, 1, 0];
/** Every colour as it is, with something added to each. */
const shifted = (red: number, green = red, blue = red): number[] => [
  ...[1, 0, 0, 0, red],
  ...[0, 1, 0, 0, green],
  ...[0, 0, 1, 0, blue],
  ...OPAQUE,
];
const reddened = (red: number, more: number): number[] => [
  ...[red, 0, 0, 0, more],
  ...[0, 0.45, 0, 0, 0],
  ...[0, 0, 0.45, 0, 0],
  ...OPAQUE,
];
const GREY = [0.3, 0.6, 0, 0, 0];

/** Looks that any picture can take on: grey for what is off, dark for what is pressed. */
export class FilterEnmu {
  static readonly GRAY = 1;
  static readonly LESS_LIGTH = 2;
  static readonly LIGHT = 3;
  static readonly DARK = 4;
  static readonly RED = 5;
  static readonly FISH_TYPE_1 = 6;
  static readonly FISH_TYPE_2 = 7;
  static readonly BLACK = 8;
  static readonly SHADOW = 9;

  private static readonly matrices: Readonly<Record<number, readonly number[]>> = {
    [FilterEnmu.GRAY]: [...GREY, ...GREY, ...GREY, ...OPAQUE],
    [FilterEnmu.LESS_LIGTH]: [...[1, 0, 0, 0, 0], ...[0, 1, 0.25, 0, 0], ...[0, 50, 1, 0, 0], ...OPAQUE],
    [FilterEnmu.LIGHT]: shifted(100),
    [FilterEnmu.DARK]: shifted(-40),
    [FilterEnmu.RED]: shifted(100, 0, 0),
    [FilterEnmu.FISH_TYPE_1]: reddened(1, 0),
    [FilterEnmu.FISH_TYPE_2]: reddened(1.3, 160),
    [FilterEnmu.BLACK]: shifted(-120),
    [FilterEnmu.SHADOW]: [...Array(15).fill(0), ...[0, 0, 0, 0.7, -100]],
  };
  private static readonly cache = new Map<number, Filter[]>();

  /** The `filters` of a look; all objects that wear it share them, so nobody changes the list. */
  static getFilter(kind: number): Filter[] | null {
    const known = FilterEnmu.cache.get(kind);
    if (known) return known;
    const matrix = FilterEnmu.matrices[kind];
    if (!matrix) return null;
    const filters = colours(matrix);
    FilterEnmu.cache.set(kind, filters);
    return filters;
  }
}
