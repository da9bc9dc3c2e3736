import { Group, Picture, Rect } from '../../engine/display';
import { ease, removeTweens, type Tween, tween } from '../../engine/tween';

const DIGIT = { width: 56, height: 72 };
const ROUND = 10;

/** A strip of digits behind a window. */
export class Reel extends Group {
  private readonly strip = this.addChild(new Group());
  private at = 0;

  constructor() {
    super();
    for (const y of [0, ROUND * DIGIT.height]) {
      this.strip.addChild(Object.assign(new Picture('luckySlot_font_png'), { y }));
    }
    this.mask = this.addChild(new Rect(DIGIT.width, DIGIT.height));
  }

  /** The digit in the window, fractions between two of them. */
  get turn(): number {
    return this.at;
  }
  set turn(value: number) {
    this.at = value;
    this.strip.y = -(((value % ROUND) + ROUND) % ROUND) * DIGIT.height;
  }
  /** Runs downwards and slows down onto its digit. */
  spin(digit: number, ms: number): Tween<Reel> {
    removeTweens(this);
    this.turn = digit + ROUND * Math.ceil(ms / 250);
    return tween<Reel>(this).to({ turn: digit }, ms, ease.quadOut);
  }
}
