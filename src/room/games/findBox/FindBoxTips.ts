import { after, first, type Script } from '../../../core/motion/script';
import { GameBadge } from '../GameBadge';
import { inWindows, LOOKS } from './looks';

/** The fish turns over the seat that opens its boxes; then the number they held springs up, also when nobody tells. */
export class FindBoxTips extends GameBadge {
  override readonly flyNum = 50;

  protected override *script(): Script {
    const fish = this.fish();
    yield first(this.told, after(LOOKS[this.gid].patience));
    fish.destroy();
    yield* this.pop(inWindows(this.param<number>() ?? 0));
  }
}
