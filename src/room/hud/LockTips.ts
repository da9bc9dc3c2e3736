import { TweenTools } from '../../core/effects/TweenTools';
import { Picture } from '../../engine/display';

const PULSE = 700;

/** Reminds who locks without a target that a tap chooses one. */
export class LockTips extends Picture {
  isPlaying = false;

  constructor() {
    super('roomui_locktips_png');
    this.middle = true;
    this.eventMode = 'none';
  }
  play(): void {
    this.isPlaying = true;
    TweenTools.alpha(this, PULSE, 0.5, 1);
  }
  hide(): void {
    this.isPlaying = false;
    TweenTools.clearTween(this);
    this.removeFromParent();
  }
}
