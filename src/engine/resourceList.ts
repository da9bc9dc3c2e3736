/** The resource pack's table of contents, as the pack builder writes it and the engine reads it. */
export interface ResourceList {
  resources: Record<string, ResourceEntry>;
  /** Group name to keys. */
  groups: Record<string, readonly string[]>;
}

/**
 * A picture of its own, or a place on a page shared with others. `trim` is what was cut off around it:
 * left, top, and the whole size.
 */
export type ResourceEntry =
  | { type: 'image'; url: string; size: readonly [width: number, height: number] }
  | {
      type: 'frame';
      /** The key of the page, an `image`. */
      page: string;
      at: readonly [x: number, y: number, width: number, height: number];
      trim?: readonly [left: number, top: number, width: number, height: number];
    }
  | { type: 'json' | 'text' | 'binary' | 'font'; url: string }
  /** `others` are sister takes that take turns with it; `loop` are the seconds between which it goes round. */
  | { type: 'sound'; url: string; others?: readonly string[]; loop?: readonly [start: number, end: number] };

/**
 * A sheet of frame clips: `name_json`. Frames lie on the picture `name_png`, wherever that lies itself.
 */
export interface ClipSheet {
  clips: Record<string, ClipData>;
  /** What is drawn once and moves by its points. */
  figures?: Record<string, FigureData>;
}
export interface FigureData {
  /** Where its picture begins in the frame it stands in. */
  at: readonly [x: number, y: number];
  /** How many frames a stroke takes. */
  beat: number;
  /** About this place it bends in a turn, more or less readily; things don't, at 0. */
  middle: readonly [x: number, y: number];
  bends: number;
  /** Pixels for each step of a swing. */
  unit: number;
  /** From the farthest to the nearest. */
  grids: ReadonlyArray<{
    /** Place on the picture, place in the frame, and how many columns and rows carry it from there to there. */
    at: readonly [x: number, y: number, width: number, height: number];
    box: readonly [x: number, y: number, width: number, height: number];
    cells: readonly [columns: number, rows: number];
    /** For each point x and y: the mean, then cosine and sine of one wave a stroke and of two. */
    swings: readonly number[];
    /** For each point how far an open mouth takes it, of those that open theirs. */
    gapes?: readonly number[];
    /** Closed eyes: seen only now and then. */
    shut?: boolean;
  }>;
}
export interface ClipData {
  /** Frames a second. */
  rate: number;
  /** For each frame x, y, width and height on the picture, then where it stands relative to the clip's origin. */
  frames: ReadonlyArray<
    readonly [x: number, y: number, width: number, height: number, offsetX: number, offsetY: number]
  >;
  /** How many pixels a frame has for each that it shows, when it is not one: soft lights need few. */
  detail?: number;
  /** First frame (from 1) of each label. */
  labels?: Record<string, number>;
  /** Frame (from 1) to the event it raises. */
  events?: Record<number, string>;
}

/** A bitmap font: `name_fnt`, its glyphs on the picture `name_png`. */
export interface FontSheet {
  /** Line height and the distance from the top to the baseline. */
  line: number;
  base: number;
  /** For each character x, y, width, height, offset x, offset y and advance. */
  glyphs: Record<string, readonly [number, number, number, number, number, number, number]>;
}
