import type { Wait } from '../../../core/motion/script';
import { LabelEffect } from '../../../core/text/LabelEffect';
import type { Container } from '../../../engine/display';
import type { BitmapLabel } from '../../../engine/text';
import { ease, removeTweens, sized, tween } from '../../../engine/tween';

/** Where a boss's steps add up, beside the seat or at the foot of the stage. */
export interface StepPlate extends Container {
  /** Adds an amount; comes when the total has settled. */
  roll(amount: number): Wait;
  /** Comes when it has gone. */
  leave(): Wait;
}

const ROLL = 500;
const TICK = 50;
const REST = 0.9;

/** A total that rolls on by what each step brings. */
export class StepTotal {
  private readonly effect = new LabelEffect();
  private total = 0;

  constructor(
    private readonly label: BitmapLabel,
    /** Milliseconds until it has its own size again. */
    private readonly settles: number,
    /** How wide its plate is. */
    private readonly room: number,
  ) {}

  reset(): void {
    this.effect.clearEffect();
    removeTweens(this.label);
    this.total = 0;
    this.label.text = '0';
    this.label.scale.set(REST);
  }
  add(amount: number): Wait {
    return (go) => {
      const from = this.total;
      this.total += amount;
      const endCall = (): void => {
        const rest = Math.min(REST, this.room / this.label.width);
        tween<Container>(this.label)
          .to(sized(1.4 * rest), 200, ease.backIn)
          .to(sized(rest), this.settles)
          .call(go);
      };
      this.effect.playEffect(this.label, { time: ROLL, regulator: TICK, initNum: from, num: this.total, endCall });
      return () => {
        this.effect.clearEffect();
        removeTweens(this.label);
      };
    };
  }
}
