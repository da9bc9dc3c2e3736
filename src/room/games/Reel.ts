import { Group, Picture, Rect } from '../../engine/display';
import { ease, removeTweens, type Tween, tween } from '../../engine/tween';

/** A picture with cells of one size, one under the other. */
export interface Strip {
  /** Without one, who builds on the reel fills its cells. */
  key?: string;
  width: number;
  height: number;
  cells: number;
}
/** Pixels a frame at full speed, and how many frames it takes to get there. */
const [FAST, RISES] = [20, 40];
const FRAME = 1000 / 60;
/** The last cells pass ever more slowly. */
const CREEP = [18, 16, 14, 12, 10, 8, 6, 4, 2];
const DIGITS: Strip = { key: 'luckySlot_font_png', width: 56, height: 72, cells: 10 };

/** A strip behind a window: it shows one of its cells. */
export class Reel extends Group {
  protected readonly shown = this.addChild(new Group());
  private at = 0;

  constructor(private readonly strip = DIGITS) {
    super();
    const { key, width, height, cells } = strip;
    for (const y of [0, cells * height]) this.shown.addChild(Object.assign(new Picture(key), { y }));
    this.mask = this.addChild(new Rect(width, height));
    this.width = width;
    this.height = height;
  }

  /** The cell in the window, fractions between two of them. */
  get turn(): number {
    return this.at;
  }
  set turn(value: number) {
    const { cells, height } = this.strip;
    this.at = value;
    this.shown.y = -(((value % cells) + cells) % cells) * height;
  }
  /** Runs downwards and slows down onto its cell. */
  spin(cell: number, ms: number): Tween<Reel> {
    removeTweens(this);
    this.turn = cell + this.strip.cells * Math.ceil(ms / 250);
    return tween<Reel>(this).to({ turn: cell }, ms, ease.quadOut);
  }
  /** Runs at full speed for so many milliseconds at least, and creeps over the last cells before its own. */
  runTo(cell: number, least: number): Tween<Reel> {
    const { cells, height } = this.strip;
    const [rise, pace] = [(FAST * RISES) / 2 / height, FAST / FRAME / height];
    const from = Math.round(this.turn);
    const soonest = from - Math.ceil(rise + Math.max(0, least - RISES * FRAME) * pace);
    // The first cell of its kind that comes by after that.
    const to = cell + cells * Math.floor((soonest - CREEP.length - cell) / cells);
    removeTweens(this);
    this.turn = from;
    const slow = to + CREEP.length;
    const move = tween<Reel>(this)
      .to({ turn: from - rise }, RISES * FRAME, ease.quadIn)
      .to({ turn: slow }, (from - rise - slow) / pace);
    for (const [i, speed] of CREEP.entries()) move.to({ turn: slow - i - 1 }, (height / speed) * FRAME);
    return move;
  }
}
