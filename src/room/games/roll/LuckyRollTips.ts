import { after, all, first, moved, played, type Script } from '../../../core/motion/script';
import { ease, sized, tween } from '../../../engine/tween';
import { GameBadge } from '../GameBadge';
import type { Reel } from '../Reel';
import { RollMachine } from './RollMachine';

const FISH = 5000;
const SIZE = 0.42;
/** Two rounds, and on to itself; the next digit begins meanwhile. */
const [CELL, ROUNDS, NEXT] = [50, 21, 500];

/** The same machine over another seat: it rolls along, and knows by itself what it multiplies to. */
export class LuckyRollTips extends GameBadge {
  protected override *script(): Script {
    const [value = 0, factor = 1] = this.param<number[]>() ?? [];
    yield first(played(this.roll(value, factor)), this.told);
    yield this.told;
    for (const shown of this.removeChildren()) shown.destroy();
    yield* this.pop(Math.floor(value * factor));
  }
  private *roll(value: number, factor: number): Script {
    const fish = this.fish();
    yield after(FISH);
    fish.destroy();
    const machine = this.addChild(new RollMachine(this.gid));
    machine.scale.set(0);
    yield moved(tween(machine).to(sized(SIZE), 250, ease.backOut));
    const spin = function* (reel: Reel, digit: number, begins: number): Script {
      yield after(begins);
      yield moved(reel.spin(digit, (digit + ROUNDS) * CELL));
    };
    yield all(...machine.rolls(value).map(([reel, digit], i) => played(spin(reel, digit, i * NEXT))));
    yield after(NEXT);
    yield moved(machine.factor.spin(factor, 2600));
  }
}
