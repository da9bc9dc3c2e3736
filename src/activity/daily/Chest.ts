import { gold, words } from '../../core/kit';
import { ScreenFit } from '../../core/motion/ScreenFit';
import { AwardShowView } from '../../core/ui/AwardShowView';
import type { Shown } from '../../core/ui/ItemUI';
import { popTips } from '../../core/ui/tips';
import { UIWrap } from '../../core/ui/UIWrap';
import { MathUtils } from '../../core/util/MathUtils';
import type { Clip } from '../../engine/clip';
import { group, picture, skinned } from '../../engine/skin';
import { ease, removeTweens, sized, tween } from '../../engine/tween';
import { lit } from '../parts/lights';
import type { Step } from '../parts/TaskList';

const BEAT = 350;
const GROWN = 1.1;

const chestSkin = (size: number, textY = size + 3) =>
  group({ width: size, height: size + 28 }).with({
    box: group({ x: size / 2, y: size / 2, width: size, height: size, middle: true }).with({
      iconBmp: picture('', { width: size, height: size }),
    }),
    targetLab: gold('', { centerX: 0, y: textY, size: ScreenFit.legible(20, ScreenFit.window), align: 'center' }),
    getedBmp: words('已领取', { centerX: 0, centerY: -12, size: 22, bold: true, outline: 0x17407d }),
  });
class ChestUI extends skinned(chestSkin(96)) {}

export interface ChestLook {
  size: number;
  art: string;
  text: string;
  /** How low it stands, if not on a bar below. */
  textY?: number;
  /** Under what it is announced before it can be opened. */
  tips: string;
  award: readonly Shown[];
  /** How large a light plays round it while it can be opened. */
  glow?: number;
  /** Which one, if not the usual. */
  light?: string;
  open(): void;
  /** Told when it is tapped once more. */
  taken?: string;
  /** Told when it is tapped too early. */
  early?: string;
}

let preview: AwardShowView | undefined;

/** A chest that opens when enough is done; until then it shows what it holds. */
export class Chest extends ChestUI {
  private state: Step = 'open';
  private readonly press = new UIWrap(this);
  private readonly light?: Clip;

  constructor({ size, art, text, textY, tips, award, glow, light, open, taken, early }: ChestLook) {
    super(chestSkin(size, textY));
    if (glow) {
      this.light = lit(light ?? 'wb2mc', { x: size / 2, y: size / 2 }, false, light ?? 'get');
      this.light.scale.set(glow);
      this.addChildAt(this.light, 0);
    }
    this.iconBmp.key = art;
    this.targetLab.text = text;
    this.press.onClick = () => {
      if (this.state === 'due') open();
      if (this.state === 'taken' && taken) popTips(taken);
      if (this.state !== 'open') return;
      if (early) popTips(early);
      const [offsetX, offsetY] = MathUtils.localToGlobal(this, size / 2, 0);
      const look = { list: award, offsetX, offsetY, tips };
      if (!preview || preview.destroyed) preview = new AwardShowView(look);
      else preview.setData(look);
      preview.show();
    };
    this.show('open');
  }
  show(state: Step): void {
    this.state = state;
    const { box } = this;
    this.getedBmp.visible = state === 'taken';
    if (this.light) this.light.visible = state === 'due';
    box.alpha = state === 'taken' ? 0.45 : 1;
    removeTweens(box);
    box.scale.set(1);
    if (state !== 'due') return;
    tween(box, { loop: true }).to(sized(GROWN), BEAT, ease.sineInOut).to(sized(1), BEAT, ease.sineInOut);
  }
  override destroy(): void {
    if (this.destroyed) return;
    preview?.removeFromParent();
    removeTweens(this.box);
    this.press.destroy();
    super.destroy({ children: true });
  }
}
