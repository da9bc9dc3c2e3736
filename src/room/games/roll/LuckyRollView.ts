import { FunctionKillType } from '../../../config/enums/pond';
import { after, moved, type Script } from '../../../core/motion/script';
import { Group, Picture } from '../../../engine/display';
import { ease, tween } from '../../../engine/tween';
import { BonusGame } from '../BonusGame';
import { Reel } from '../Reel';

/** Where the middles of the windows lie: digits side by side, and one apart. */
const MACHINES = {
  red: { art: 'luckyRoll_red_png', digits: 4, width: 780, first: 130, apart: 630 },
  blue: { art: 'luckyRoll_blue_png', digits: 3, width: 680, first: 136, apart: 524 },
};
const [PITCH, LEVEL, SCALE] = [112, 206, 1.7];
const HEIGHT = 370;
/** A digit rolls once round, and on to itself. */
const [CELL, ROUND] = [50, 11];

/** A number rolls digit by digit, the last one first; then what multiplies it. */
export class LuckyRollView extends BonusGame {
  protected override *script(): Script<number> {
    const { art, digits, width, first, apart } =
      this.gid === FunctionKillType.LUCKY_ROLL_1 ? MACHINES.red : MACHINES.blue;
    const [value = 0, factor = 1] = this.param<number[]>() ?? [];
    this.ground('ground_luckyRoll');
    const machine = this.board.addChild(Object.assign(new Group(), { width, height: HEIGHT, middle: true }));
    machine.addChild(new Picture(art));
    const windowAt = (x: number): Reel => {
      const reel = Object.assign(new Reel(), { scale: SCALE });
      reel.position.set(x - (SCALE * reel.width) / 2, LEVEL - (SCALE * reel.height) / 2);
      return machine.addChild(reel);
    };
    const reels = Array.from({ length: digits }, (_, i) => windowAt(first + i * PITCH));
    const last = windowAt(apart);

    this.sound('bsk_lucky_open');
    machine.scale.set(0);
    yield moved(tween(machine).to({ scaleX: 1, scaleY: 1 }, 400, ease.backOut).wait(300));
    const number = `${value}`.padStart(digits, '0');
    for (let i = digits - 1; i >= 0; i--) {
      const digit = Number(number[i]);
      yield* this.during('bsk_lucky_uproll', moved(reels[i].spin(digit, (digit + ROUND) * CELL)));
      this.sound('bsk_lucky_upboom');
      yield after(250);
    }
    yield* this.during('qie_bg', moved(last.spin(factor, 2600)));
    yield after(400);
    this.sound('bsk_lucky_downboom');
    yield after(600);
    this.sound('bsk_lucky_end');
    yield* this.plate(value * factor);
    return value * factor;
  }
}
