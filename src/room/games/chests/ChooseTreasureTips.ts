import type { Script } from '../../../core/motion/script';
import { GameBadge } from '../GameBadge';

/** The others see nothing of the chests until the prize is there. */
export class ChooseTreasureTips extends GameBadge {
  protected override *script(): Script {
    yield this.told;
  }
}
