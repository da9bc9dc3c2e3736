import { after, run, type Script, type Wait } from '../../core/motion/script';
import { isUsable } from '../../core/ui/usable';
import { Clip } from '../../engine/clip';
import type { Container, Group } from '../../engine/display';
import { ease, removeTweens, tween } from '../../engine/tween';

const [HIGH, FALL, STEP] = [26, 260, 90];
/** The light passes so often, in that time, and is brightest in this frame of its clip. */
const [EVERY, PASS, BRIGHT] = [3800, 620, 6];
const LIGHT = 'ef_ygsl_sao';
/** It keeps so far from both ends. */
const EDGE = 34;
const now: Wait = (go) => {
  go();
  return () => {};
};

/** How an offer comes on: its goods drop in one after the other, the price comes last, and a light sweeps over it from time to time. */
export class Entrance {
  private readonly moving = new Map<Container, number>();
  private readonly light = new Clip();
  private stop?: () => void;

  constructor(private readonly price: Group) {
    this.light.blendMode = 'add';
    this.light.eventMode = 'none';
  }
  /** `ready` comes with whom the goods belong to. */
  play(goods: readonly Container[], ready: Wait = now): void {
    this.end();
    for (const part of [...goods, this.price]) {
      this.moving.set(part, part.y);
      part.alpha = 0;
    }
    // Alpha alone lets touches through: nobody buys what he doesn't see.
    this.price.renderable = false;
    this.stop = run(this.script(ready));
  }
  /** Everything stands in its place at once. */
  end(): void {
    this.stop?.();
    removeTweens(this.light);
    this.light.removeFromParent();
    for (const [part, y] of this.moving) {
      removeTweens(part);
      if (!part.destroyed) Object.assign(part, { y, alpha: 1 });
    }
    this.moving.clear();
    if (!this.price.destroyed) this.price.renderable = true;
  }
  private *script(ready: Wait): Script {
    yield ready;
    // Tweens catch up with slow frames; a pause after each part would add them up.
    let late = 0;
    for (const [part, y] of this.moving) {
      part.y = y - HIGH;
      tween(part).wait(late).set({ renderable: true }).to({ y, alpha: 1 }, FALL, ease.backOut);
      late += STEP;
    }
    yield after(late + FALL);
    for (;;) {
      this.sweep();
      yield after(EVERY);
    }
  }
  private sweep(): void {
    const { light, price } = this;
    // What is sold doesn't call any more.
    if (!isUsable(price) || (!light.filled && !light.fill(LIGHT))) return;
    const { width, height } = price;
    light.stop(BRIGHT);
    // The frame lies somewhere in its clip.
    const { orig } = light.texture;
    light.pivot.set(orig.x + orig.width / 2, orig.y + orig.height / 2);
    light.scale.y = (height - 12) / (orig.height || 1);
    light.position.set(EDGE, height / 2 - 2);
    light.alpha = 0;
    price.addChild(light);
    removeTweens(light);
    tween(light)
      .to({ x: width / 2, alpha: 1 }, PASS / 2)
      .to({ x: width - EDGE, alpha: 0 }, PASS / 2)
      .call(() => light.removeFromParent());
  }
  destroy(): void {
    this.end();
    this.light.destroy();
  }
}
