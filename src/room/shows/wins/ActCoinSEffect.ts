import { whenOnStage } from '../../../engine/display';
import { ActCoinEffect } from './ActCoinEffect';

/** A counter that lies in somebody else's show: it springs up by itself, and its total goes on for as long as it lives. */
export class ActCoinSEffect extends ActCoinEffect {
  constructor(background: string) {
    super(background);
    // Without a plate of its own it lies in the middle of the other's.
    if (background) this.pivot.y = 117;
    whenOnStage(this, () => this.open(background)(() => {}));
  }
}
