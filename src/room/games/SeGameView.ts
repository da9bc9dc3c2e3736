import { amount } from '../../core/kit';
import { after, moved, type Script } from '../../core/motion/script';
import { readJson } from '../../core/util/json';
import type { Container } from '../../engine/display';
import { ease, removeTweens, sized, type Tween, tween } from '../../engine/tween';
import { Flash } from '../shows/plates/Flash';
import type { Win } from '../shows/Win';
import type { Reel } from './Reel';
import { SeatDraw } from './SeatDraw';

const SIZE = 1.5;
/** A counter shows each digit so long, and twenty before it looks for its own. */
const [TICK, LEAD] = [50, 20];
/** They start one after the other, from the left. */
const NEXT = 200;

/** Three numbers whose product is the multiple. */
export class SeGameView extends SeatDraw {
  private readonly product = this.addChild(amount({ middle: true, visible: false })({}));
  private readonly flash = new Flash(this);

  show(win: Win, results: string): void {
    const dice = readJson<unknown>(results);
    const numbers = [0, 1, 2].map((i) => Number(Array.isArray(dice) && dice[i]) || 1);
    this.product.text = `${numbers.reduce((product, number) => product * number, 1)}倍`;
    this.draw(numbers, win);
  }
  /** It counts up: the greater its number, the longer it runs. */
  protected spin(reel: Reel, number: number, i: number): Tween<Reel> {
    reel.turn = 0;
    return tween<Reel>(reel)
      .wait(NEXT * i)
      .to({ turn: LEAD + number }, TICK * (LEAD + number + 2));
  }
  /** They can be read for a while; then the product takes their place. */
  protected *result(): Script {
    const { drum, product } = this;
    yield after(1500);
    yield moved(tween<Container>(drum).to(sized(0.1), 300));
    drum.visible = false;
    Object.assign(product, { visible: true, scale: 0.1 });
    this.flash.play('bao', 0, 0);
    yield moved(tween<Container>(product).to(sized(SIZE), 300, ease.backOut));
    yield after(1000);
  }
  protected override clear(): void {
    const { drum, product } = this;
    for (const part of [drum, product]) removeTweens(part);
    Object.assign(drum, { visible: true, scale: 1 });
    product.visible = false;
    this.flash.stop();
    super.clear();
  }
}
