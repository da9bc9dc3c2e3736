/*
 * Shows a number as four labels that rise and fade in turn, and shakes a view meanwhile. The
 * constructor and any later reuse both go through `refresh`, which starts everything anew; the
 * last label's movement ends in `Clear`, and that hands the effect to `onClear`.
 */
import type { Container } from '../../engine/display';
import { digits, group, skinned } from '../../engine/skin';
import { type Ease, ease, removeTweens, sized, tween } from '../../engine/tween';
import { ShakeUtils } from './ShakeUtils';

const WIDTH = 240;
const number = () => digits('superBoss_fnt', { x: WIDTH / 2 });
const lianji = group({ width: WIDTH, height: 110 }).with({
  lab2: number(),
  lab1: number(),
  lab0: number(),
  lab: number(),
});

/** A combo's rate, four times over: the copies pop up one after the other and float away. */
export class LianJiEffect extends skinned(lianji) {
  /** Where it goes when it is over: the room's pool takes it back. */
  static onClear: (effect: LianJiEffect) => void = (effect) => effect.destory();

  constructor(rate: number, x: number, y: number, parent: Container, view: Container) {
    super();
    this.eventMode = 'none';
    this.refresh(rate, x, y, parent, view);
  }

  refresh(rate: number, x: number, y: number, parent: Container, view: Container): void {
    parent.addChild(this);
    this.position.set(x, y);
    this.pivot.x = WIDTH / 2;
    const copies: [label: Container & { text: string }, start: number, to: number, how: Ease][] = [
      [this.lab, 0, -250, ease.backOut],
      [this.lab0, 100, -220, ease.backOut],
      [this.lab1, 200, -190, ease.linear],
      [this.lab2, 300, -150, ease.backOut],
    ];
    // Each copy moves for 1650 ms after its own wait, so the one that starts at 300 ms is the last
    // to end, at 1950 ms, and it alone calls `Clear`.
    copies.forEach(([label, start, to, how], i) => {
      removeTweens(label);
      // A quarter of the rate, rounded down: 50 shows 12 on each copy.
      label.text = `${Math.floor(rate / 4)}`;
      label.pivot.set(label.width / 2, label.height / 2);
      label.y = 0;
      label.alpha = 1;
      label.scale.set(0);
      const move = tween(label).wait(start).to(sized(1.2), 100).to(sized(1), 50).to({ y: to, alpha: 0 }, 1500, how);
      if (i === copies.length - 1) move.call(this.Clear, this);
    });
    // 0.3 seconds at 100 jumps a second make 30 jumps, after which the view glides to 0, 0.
    ShakeUtils.Instance.shakeObj(view, 0.3, 100, 10);
  }
  Clear(): void {
    LianJiEffect.onClear(this);
  }
  /**
   * Only stops the labels and leaves the parent, so `refresh` can show the effect again.
   */
  destory(): void {
    for (const label of [this.lab, this.lab0, this.lab1, this.lab2]) removeTweens(label);
    this.removeFromParent();
  }
}
