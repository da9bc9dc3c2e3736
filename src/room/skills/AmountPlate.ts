import { amount } from '../../core/kit';
import { Group } from '../../engine/display';
import { picture } from '../../engine/skin';
import { ease, removeTweens, type Tween, tween } from '../../engine/tween';

/** A small dark plate with golden numbers that springs up about its middle. */
export class AmountPlate extends Group {
  private readonly number = amount({ centerX: 0, centerY: 0, scale: 0.8 })({});

  constructor() {
    super();
    this.eventMode = 'none';
    this.width = 250;
    this.height = 75;
    this.middle = true;
    this.addChild(picture('cui_txtbg_png', { centerX: 0, centerY: 0 })({}), this.number);
  }

  get text(): string {
    return this.number.text;
  }
  set text(text: string) {
    this.number.text = text;
    this.number.scale.set(Math.min(0.8, 190 / this.number.width));
  }
  pop(size = 1): Tween<Group> {
    removeTweens(this);
    this.scale.set(0);
    return tween<Group>(this).to({ scaleX: size, scaleY: size }, 250, ease.backOut);
  }
  /** Takes it off the stage, ready for another time. */
  stop(): void {
    removeTweens(this);
    this.removeFromParent();
  }
}
