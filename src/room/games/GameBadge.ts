import { carved, gold } from '../../core/kit';
import { after, moved, run, type Script, type Wait } from '../../core/motion/script';
import { type Container, Group } from '../../engine/display';
import { picture } from '../../engine/skin';
import { ease, removeTweens, tween } from '../../engine/tween';

/** Tells over a seat that its player plays a bonus game, and in the end how often it has multiplied his shot. */
export class GameBadge extends Group {
  private readonly words = carved('游戏中…', 24, { centerX: 0, centerY: 0 })({});
  private readonly rate = gold('', { centerX: 0, centerY: 0, size: 34, visible: false })({});
  private readonly giveUp: () => void;
  private rated?: (rate: number) => void;

  constructor(over: () => void) {
    super();
    this.eventMode = 'none';
    this.width = 200;
    this.height = 64;
    this.middle = true;
    this.addChild(picture('cui_txtbg_png', { width: 200, height: 64 })({}), this.words, this.rate);
    this.giveUp = run(this.script(), over);
  }
  showResult(rate: number): void {
    this.rated?.(rate);
  }
  override destroy(): void {
    this.giveUp?.();
    removeTweens(this);
    super.destroy({ children: true });
  }

  private *script(): Script {
    this.scale.set(0);
    tween<Container>(this).to({ scaleX: 1, scaleY: 1 }, 250, ease.backOut);
    const told: Wait<number> = (go) => {
      this.rated = go;
      return () => {
        this.rated = undefined;
      };
    };
    const rate = (yield told) as number;
    this.words.visible = false;
    this.rate.visible = true;
    this.rate.text = `${rate}倍`;
    const swell = tween<Container>(this).to({ scaleX: 1.4, scaleY: 1.4 }, 200, ease.backOut);
    yield moved(swell.to({ scaleX: 1, scaleY: 1 }, 200));
    yield after(1200);
  }
}
