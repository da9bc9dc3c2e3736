/*
 * Rolls the digits of a value on a RollMachine one after another, then the factor, and returns
 * their floored product. The result art is asked for before the machine appears, and the board is
 * hidden for the finale only after arrived and at least 700 ms.
 */
import { after, all, moved, type Script } from '../../../core/motion/script';
import { ease, sized, tween } from '../../../engine/tween';
import { BonusGame } from '../BonusGame';
import { RollMachine } from './RollMachine';

/** A digit rolls once round, and on to itself. */
const [CELL, ROUND] = [50, 11];
const RESULT = 'luckyW_get';

/** A number rolls digit by digit, the last one first; then what multiplies it. */
export class LuckyRollView extends BonusGame {
  protected override *script(): Script<number> {
    const [value = 0, factor = 1] = this.param<number[]>() ?? [];
    const rate = Math.floor(value * factor);
    this.expect(RESULT);
    this.ground('ground_luckyRoll');
    const machine = this.board.addChild(new RollMachine(this.gid));

    this.sound('bsk_lucky_open');
    machine.scale.set(0);
    yield moved(tween(machine).to(sized(1), 400, ease.backOut).wait(300));
    for (const [reel, digit] of machine.rolls(value)) {
      // The time grows with the digit: a 7 takes (7 + 11) * 50 = 900 ms, a 0 only 550, and the
      // next reel waits for it.
      yield* this.during('bsk_lucky_uproll', moved(reel.spin(digit, (digit + ROUND) * CELL)));
      this.sound('bsk_lucky_upboom');
      this.burst(machine.middleOf(reel), 1.1, machine);
      yield after(250);
    }
    yield after(400);
    yield* this.during('qie_bg', moved(machine.factor.spin(factor, 2600)));
    yield after(400);
    this.sound('bsk_lucky_downboom');
    this.burst(machine.middleOf(machine.factor), 2.2, machine);
    this.shake();
    yield all(after(700), this.arrived);
    this.board.visible = false;
    yield* this.finale(rate, RESULT, RESULT, 'bsk_lucky_end');
    return rate;
  }
}
