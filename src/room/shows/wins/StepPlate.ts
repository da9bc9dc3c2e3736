import { CONFIG } from '../../../core/CONFIG';
import type { Wait } from '../../../core/motion/script';
import { LabelEffect } from '../../../core/text/LabelEffect';
import { StringUtils } from '../../../core/util/StringUtils';
import type { Container } from '../../../engine/display';
import type { BitmapLabel } from '../../../engine/text';
import { ease, removeTweens, sized, tween } from '../../../engine/tween';
import { fitAmount } from '../plates/WinPlate';

/** Where a boss's steps add up, beside the seat or at the foot of the stage. */
export interface StepPlate extends Container {
  /** Adds an amount; comes when the total has settled. */
  roll(amount: number): Wait;
  /** Comes when it has gone. */
  leave(): Wait;
}

const ROLL = 500;
const TICK = 50;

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
    private readonly written = (amount: number): string => StringUtils.toEnInLocaleString(amount),
  ) {}

  reset(): void {
    this.effect.clearEffect();
    removeTweens(this.label);
    this.total = 0;
    this.label.text = '0';
    fitAmount(this.label, '0', this.room);
  }
  add(amount: number): Wait {
    return (go) => {
      const from = this.total;
      this.total += amount;
      // It is as large from the start as it may be in the end.
      const { written } = this;
      const rest = fitAmount(this.label, written(CONFIG.expandCurrency(this.total)), this.room);
      const endCall = (): void => {
        tween<Container>(this.label)
          .to(sized(1.4 * rest), 200, ease.backIn)
          .to(sized(rest), this.settles)
          .call(go);
      };
      const roll = { time: ROLL, regulator: TICK, initNum: from, num: this.total, written, endCall };
      this.effect.playEffect(this.label, roll);
      return () => {
        this.effect.clearEffect();
        removeTweens(this.label);
      };
    };
  }
}
