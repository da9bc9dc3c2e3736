import { FunctionKillType } from '../../../config/enums/pond';
import { amount } from '../../../core/kit';
import { after, moved, type Script } from '../../../core/motion/script';
import { type Container, Group, Picture } from '../../../engine/display';
import { ease, sized, tween } from '../../../engine/tween';
import { GameBadge } from '../GameBadge';
import { type Stops, worthOf } from './ring';

const WHEEL = 0.36;
/** Its rings lie in the dark: what it came to stands before them. */
const DIM = 0x7a829c;
/** Score and rate stand above and below its hub. */
const [LEVELS, SIZE] = [[-42, 42], 0.8];

/** The wheel over another seat: its fish turns until the game is over, then score and rate spring up, and their product. */
export class LuckyWTips extends GameBadge {
  protected override *script(): Script {
    const { score, rate, total } = worthOf(this.gid, this.param<Stops>());
    const fish = this.fish();
    yield this.told;
    fish.destroy();
    const root = this.addChild(new Group());
    const game = this.gid === FunctionKillType.LUCKY_WHEEL_1 ? 1 : 2;
    for (const ring of ['luckyW_out_png', `luckyW_in${game}_png`]) {
      root.addChild(Object.assign(new Picture(ring), { middle: true, scale: WHEEL, tint: DIM }));
    }
    root.addChild(Object.assign(new Picture(`luckyW_rim${game}_png`), { middle: true, scale: WHEEL }));
    root.scale.set(0);
    yield moved(tween<Container>(root).to(sized(1), 200, ease.backOut));
    for (const [i, text] of [`${score}`, `x${rate.toFixed(1)}`].entries()) {
      const label = root.addChild(amount({ middle: true, y: LEVELS[i], scale: 0 })({}));
      label.text = text;
      yield moved(
        tween<Container>(label)
          .to(sized(1.5 * SIZE), 300, ease.circInOut)
          .to(sized(SIZE), 200, ease.circOut),
      );
    }
    yield after(500);
    root.destroy({ children: true });
    yield* this.pop(total);
  }
}
