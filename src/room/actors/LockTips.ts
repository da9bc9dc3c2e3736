/*
 * Pulses between half and full opacity from play() until hide(), which also takes it off its
 * parent; play() doesn't put it back on one.
 */
import { Picture } from '../../engine/display';
import { removeTweens, tween } from '../../engine/tween';

/** Asks to choose a fish, while lock mode has none. */
export class LockTips extends Picture {
  isPlaying = false;

  constructor() {
    super('roomui_locktips_png');
    this.eventMode = 'none';
    this.middle = true;
  }
  play(): void {
    // A second call would lay another endless loop over the first.
    if (this.isPlaying) return;
    this.isPlaying = true;
    this.alpha = 0.5;
    tween<Picture>(this, { loop: true }).to({ alpha: 1 }, 700).to({ alpha: 0.5 }, 700);
  }
  hide(): void {
    this.isPlaying = false;
    removeTweens(this);
    this.removeFromParent();
  }
}
