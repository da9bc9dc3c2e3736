/*
 * A tab button that reports its index when tapped and can be drawn as selected. It doesn't select
 * itself: the owner gets the index and calls `select` on all its tabs, which keeps a single one
 * marked.
 */
import { ALL } from '../../core/kit';
import { DARKENS, UIWrap } from '../../core/ui/UIWrap';
import { group, label, picture, skinned } from '../../engine/skin';

/**
 * `selectBmp` fills the same area as the plain background and is drawn over it, so showing it is
 * enough to mark the tab.
 */
const NoticeTabBtnSkin = group({ width: 190, height: 62 }, picture('cui_selbg2_png', { borders: 18, ...ALL })).with({
  selectBmp: picture('cui_selbg1_png', { borders: 18, ...ALL, visible: false }),
  btnLab: label({ centerX: 0, centerY: 0, size: 26, bold: true, color: 0xbddbef }),
});

/** A tab of the notice board or of customer service. */
export class NoticeTabBtn extends skinned(NoticeTabBtnSkin) {
  private readonly wrap = new UIWrap(this, ...DARKENS);

  constructor(
    text: string,
    private readonly index: number,
    onTap: (index: number) => void,
  ) {
    super();
    this.btnLab.text = text;
    this.wrap.onClick = () => onTap(index);
  }
  getIndex(): number {
    return this.index;
  }
  /**
   * Changes looks alone and doesn't call `onTap`, so owners can call it from their tap handler
   * without a loop.
   */
  select(on: boolean): void {
    this.selectBmp.visible = on;
    this.btnLab.color = on ? 0x6a2c00 : 0xbddbef;
  }
  override destroy(): void {
    this.wrap.destroy();
    this.removeFromParent();
  }
}
