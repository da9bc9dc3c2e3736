/*
 * One foldable entry of the common questions: a bar with the question and, below it, the answer. A
 * tap doesn't open the item itself but calls `onTap`, so the owner decides which items are open
 * and calls `open` on them.
 */
import { bar, words } from '../../core/kit';
import { DARKENS, UIWrap } from '../../core/ui/UIWrap';
import { group, picture, skinned } from '../../engine/skin';

const CLOSED = 50;
const KFItemSkin = group({ width: 700, height: CLOSED }).with({
  head: bar({ left: 0, right: 0, top: 0, height: CLOSED }).with({
    descLab: words('', { x: 20, centerY: 0, size: 22 }),
    arrowBmp: picture('kf_arrow_png', { right: 34, centerY: 0, middle: true }),
  }),
  descGroup: group({ left: 0, right: 0, top: CLOSED + 5, visible: false }).with({
    descALab: words('', { x: 24, width: 650, size: 22, color: 0xffe9b0, lineSpacing: 8, wrap: true }),
  }),
});

/** A question; a tap shows or hides its answer. */
export class KFItemView extends skinned(KFItemSkin) {
  /**
   * Wraps just the bar, so a tap on the answer doesn't fold it.
   */
  private readonly wrap = new UIWrap(this.head, ...DARKENS);

  constructor(question: string, answer: string, onTap: (item: KFItemView) => void) {
    super();
    this.arrowBmp.scale.y = -1;
    this.descLab.text = question;
    this.descALab.text = answer;
    this.wrap.onClick = () => onTap(this);
  }
  get isOpen(): boolean {
    return this.descGroup.visible;
  }
  open(on: boolean): void {
    this.descGroup.visible = on;
    this.arrowBmp.scale.y = on ? 1 : -1;
    // The height must follow the state for the items below to move. An answer 60 high gives 50 + 5
    // + 60 + 20 = 135; closed, it is 50 again.
    this.height = on ? CLOSED + 5 + this.descALab.textHeight + 20 : CLOSED;
  }
  override destroy(): void {
    this.wrap.destroy();
    this.removeFromParent();
  }
}
