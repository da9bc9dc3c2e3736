import { FunctionKillType } from '../../../config/enums/pond';
import { amount } from '../../../core/kit';
import { Group, Picture, type PointData } from '../../../engine/display';
import type { Tween } from '../../../engine/tween';
import { Reel } from '../Reel';

/** Where the middles of the windows lie: digits side by side, and one apart. */
const LOOKS = {
  red: { art: 'luckyRoll_red_png', digits: 4, width: 780, first: 130, apart: 630 },
  blue: { art: 'luckyRoll_blue_png', digits: 3, width: 680, first: 136, apart: 524 },
};
const [PITCH, LEVEL, SCALE] = [112, 206, 1.7];
const HEIGHT = 370;

const CELL = { width: 56, height: 72 };
/** The digits up to 9, and round again. */
class DigitReel extends Reel {
  constructor(private readonly first = 0) {
    const cells = 10 - first;
    super({ ...CELL, cells });
    for (let cell = 0; cell < 2 * cells; cell++) {
      const place = { x: CELL.width / 2, y: (cell + 0.5) * CELL.height, middle: true, scale: 1.5 };
      const digit = this.shown.addChild(amount(place, 'font17_fnt')({}));
      digit.text = `${first + (cell % cells)}`;
    }
  }
  override spin(digit: number, ms: number): Tween<Reel> {
    return super.spin(digit - this.first, ms);
  }
}

/** The machine of the rolling numbers, by its game: a window for each digit, and one for what multiplies them. */
export class RollMachine extends Group {
  readonly digits: readonly Reel[];
  readonly factor: Reel;

  constructor(gid: number) {
    super();
    const { art, digits, width, first, apart } = gid === FunctionKillType.LUCKY_ROLL_1 ? LOOKS.red : LOOKS.blue;
    Object.assign(this, { width, height: HEIGHT, middle: true });
    this.addChild(new Picture(art));
    const windowAt = (x: number, from?: number): Reel => {
      const reel = Object.assign(new DigitReel(from), { scale: SCALE });
      reel.position.set(x - (SCALE * reel.width) / 2, LEVEL - (SCALE * reel.height) / 2);
      return this.addChild(reel);
    };
    this.digits = Array.from({ length: digits }, (_, i) => windowAt(first + i * PITCH));
    this.factor = windowAt(apart, 1);
  }
  middleOf({ x, y, width, height }: Reel): PointData {
    return { x: x + (SCALE * width) / 2, y: y + (SCALE * height) / 2 };
  }
  /** Its windows in the order in which they roll, the last digit first, each with what it shows then. */
  rolls(value: number): [reel: Reel, digit: number][] {
    const { digits } = this;
    const text = `${Math.max(0, Math.floor(value))}`.padStart(digits.length, '0').slice(-digits.length);
    return digits.map((reel, i): [Reel, number] => [reel, Number(text[i])]).reverse();
  }
}
