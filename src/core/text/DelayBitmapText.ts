import type { Container } from '../../engine/display';
import { BitmapLabel } from '../../engine/text';
import { removeTweens, tween } from '../../engine/tween';

const RISE = 130;
const TIME = 700;

/** Drawn numbers that float up from where they stand and are gone: what was just won. */
export class DelayBitmapText extends BitmapLabel {
  constructor(font: string) {
    super(font);
    this.eventMode = 'none';
  }
  /** Starts the float, anew if one runs. */
  setText(text: string | number): void {
    this.text = text;
    this.alpha = 1;
    this.pivot.set(Math.floor(this.width / 2), Math.floor(this.height / 2));
    removeTweens(this);
    tween<Container>(this)
      .to({ y: this.y - RISE, alpha: 0.6 }, TIME)
      .call(this.destroy, this);
  }
  /** Takes it off the stage; it can float again. */
  override destroy(): void {
    removeTweens(this);
    this.removeFromParent();
  }
}
