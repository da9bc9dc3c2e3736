import type { Container } from '../../engine/display';
import { clearTimer, setRepeater } from '../../engine/ticker';
import { removeTweens, tween } from '../../engine/tween';
import { MathUtils } from '../util/MathUtils';

/** Shakes one layer at a time by random jumps around its parent's origin, where layers rest. */
export class ShakeUtils {
  static readonly Instance = new ShakeUtils();
  private target?: Container;
  private timer = -1;

  /** 0 seconds shake until `stop`; `rate` is jumps a second. */
  shakeObj(target: Container, seconds: number, rate: number, maxDis: number): void {
    this.stop();
    this.target = target;
    const count = seconds * rate;
    let jumps = 0;
    this.timer = setRepeater(() => {
      removeTweens(target);
      const [x, y] = [MathUtils.getRandomValue(-maxDis, maxDis), MathUtils.getRandomValue(-maxDis, maxDis)];
      target.position.set(x, y);
      tween(target).to({ x: 0, y: 0 }, 999 / rate);
      // The last jump finds home by itself; from then on the layer is its owner's again.
      if (count && ++jumps >= count) {
        this.rest();
        this.target = undefined;
      }
    }, 1000 / rate);
  }
  stop(): void {
    this.rest();
    if (!this.target) return;
    removeTweens(this.target);
    this.target.position.set(0, 0);
    this.target = undefined;
  }
  destroy(): void {
    this.stop();
  }

  private rest(): void {
    clearTimer(this.timer);
    this.timer = -1;
  }
}
