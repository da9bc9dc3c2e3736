import { gold } from '../../core/kit';
import { after, moved, type Script } from '../../core/motion/script';
import { readJson } from '../../core/util/json';
import type { Label } from '../../engine/text';
import { ease, removeTweens, sized, tween } from '../../engine/tween';
import type { Win } from '../shows/Win';
import { SeatDraw } from './SeatDraw';

/** Three numbers whose product is the multiple. */
export class SeGameView extends SeatDraw {
  private readonly product = this.addChild(gold('', { x: 111, y: -30, size: 46, middle: true, visible: false })({}));

  show(win: Win, results: string): void {
    const dice = readJson<unknown>(results);
    const digits = [0, 1, 2].map((i) => Number(Array.isArray(dice) && dice[i]) || 1);
    this.product.text = `${digits.reduce((product, digit) => product * digit, 1)}倍`;
    this.draw(
      digits.map((digit) => digit % 10),
      win,
    );
  }
  protected *result(): Script {
    const { product } = this;
    product.visible = true;
    product.scale.set(0);
    yield moved(tween<Label>(product).to(sized(1), 300, ease.backOut));
    yield after(1000);
  }
  protected override clear(): void {
    removeTweens(this.product);
    this.product.visible = false;
    super.clear();
  }
}
