import { amount } from '../../../core/kit';
import { moved, type Wait } from '../../../core/motion/script';
import { MathUtils } from '../../../core/util/MathUtils';
import { Group, Picture, Rect } from '../../../engine/display';
import { ease, tween } from '../../../engine/tween';

const CELL = { width: 124, height: 122 };
const [SHOWN, STRIP] = [9, 26];
/** Which cell stops over each column. */
const LANDS = [15, 16, 18, 19, 21];
/** So many pass by in a round. */
const PASS = 14;
const FACTORS = { least: 2, most: 5 };

/** Factors run by above the board, and the one that counts stops over its column. */
export class FactorStrip extends Group {
  private factors: number[] = [];
  private at = 0;
  private readonly cells = Array.from({ length: SHOWN }, () => {
    const cell = this.addChild(Object.assign(new Group(), { y: CELL.height / 2 }));
    const back = cell.addChild(Object.assign(new Picture(), { middle: true }));
    const text = cell.addChild(amount({ middle: true, scale: 1.3 }, 'mu_yl_number_fnt')({}));
    return { cell, back, text };
  });

  constructor(width: number) {
    super();
    Object.assign(this, { width, height: CELL.height });
    this.mask = this.addChild(new Rect(width, CELL.height));
    this.fill();
    this.run = 0;
  }

  /** How far the strip has run, in pixels. */
  get run(): number {
    return this.at;
  }
  set run(value: number) {
    this.at = value;
    const first = Math.floor(value / CELL.width);
    for (const [i, { cell, back, text }] of this.cells.entries()) {
      const factor = this.factors[first + i] ?? FACTORS.least;
      cell.x = (first + i + 0.5) * CELL.width - value;
      back.key = `murvartyuelao_yl_bsbg${Math.min(factor, FACTORS.most) - 1}_png`;
      text.text = `x${factor}`;
    }
  }
  /** A factor comes to rest at x, over its column. */
  roll(column: number, x: number, factor: number, ms: number): Wait {
    const lands = LANDS[column];
    this.factors[lands] = factor;
    return moved(
      tween<FactorStrip>(this)
        .to({ run: (lands + 0.5) * CELL.width - x }, ms, ease.backOut)
        .call(() => this.rewind()),
    );
  }
  /** What shows now stands at the beginning again. */
  private rewind(): void {
    this.factors.splice(0, PASS);
    this.fill();
    this.run -= PASS * CELL.width;
  }
  private fill(): void {
    while (this.factors.length < STRIP) this.factors.push(MathUtils.random(FACTORS.least, FACTORS.most));
  }
}
