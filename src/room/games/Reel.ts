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
}
