/*
 * Tells the player that an item was exchanged for gold or fragments, with both shown side by side.
 * `setData` fills the paper and pops the panel up; the button closes it with an animation, after
 * which `reset` clears the state and ConvertModel hears that the view has closed. `isMoving`
 * blocks the button during both animations, and `isShowing` tells a glow that loads late whether
 * to play.
 */
import { PropEnum } from '../../config/enums/items';
import { CONFIG } from '../../core/CONFIG';
import { button, gold, ink, panel, sheet } from '../../core/kit';
import { ConvertModel, type QueuedView } from '../../core/model/ConvertModel';
import { ResUtils } from '../../core/res/ResUtils';
import { Director } from '../../core/screens/Director';
import { UIBase } from '../../core/UIBase';
import { fitIcon } from '../../core/ui/fitIcon';
import * as UIUtil from '../../core/ui/UIUtil';
import type { Clip } from '../../engine/clip';
import { group, picture, skinned } from '../../engine/skin';
import type { AppMsg } from '../../proto';
import { lasting, nameOf } from './stage';

const ICON = 96;
/** The light behind what it became. */
const GLOW = 'ef_getprop2';
const AutoCSkin = panel('道具转换', 720, 450, {
  paper: sheet({ left: 40, right: 40, top: 66, height: 250 }).with({
    iconBmp: picture('', { x: 158, y: 78, middle: true }),
    arrow: ink({ text: '→', centerX: 0, y: 50, size: 50, bold: true }),
    guangGroup: group({ x: 482, y: 78, scale: 0.5 }),
    spBmp: picture('', { x: 482, y: 78, middle: true }),
    nameLab: ink({ x: 40, y: 138, width: 236, size: 22, bold: true, align: 'center' }),
    spLab: gold('', { x: 364, y: 134, width: 236, size: 28, align: 'center' }),
    descLab: ink({ left: 20, right: 20, y: 192, size: 21, align: 'center', color: 0x5a7fa8 }),
  }),
  btnGet: button('知道了', { centerX: 0, bottom: 36, width: 230, height: 76, size: 32 }),
});

/** What the player had already became something else. */
export class AutoCView
  extends skinned(AutoCSkin, UIBase)
  implements QueuedView<[number, AppMsg.EquipItem, AppMsg.EquipItem]>
{
  isShowing = false;
  private isMoving = false;
  private glow?: Clip;

  constructor() {
    super();
    this.bindUIClick(this.btnGet, this.close);
    // The glow may arrive before or after the first `setData`. If the panel is already showing, it
    // starts here; otherwise the next `setData` starts it.
    ResUtils.getFly(GLOW, GLOW, (glow) => {
      this.glow = this.guangGroup.addChild(glow);
      if (this.isShowing) glow.play();
    });
  }
  setData(_kind: number, item: AppMsg.EquipItem, became: AppMsg.EquipItem): void {
    this.isShowing = this.isMoving = true;
    // Whatever isn't gold is called fragments.
    const into = became.itemId === PropEnum.GOLD ? '金币' : '碎片';
    this.nameLab.text = nameOf(item.itemId) + lasting(item);
    this.descLab.text = `该道具已拥有，系统将为你自动转换成${into}`;
    this.spLab.text = `x${CONFIG.reconvertItemHB(became.itemId, Number(became.count))}`;
    this.glow?.play();
    fitIcon(this.iconBmp, item.itemId, ICON);
    fitIcon(this.spBmp, became.itemId, ICON);
    UIUtil.popView(this.root, () => {
      this.isMoving = false;
    });
  }
  private close(): void {
    // A second tap during the closing animation would otherwise start another one and report two
    // closings for one view.
    if (this.isMoving) return;
    this.isMoving = true;
    UIUtil.closeView(this.root, () => {
      // The state is cleared before the model hears of it, so that `reset` can't undo what the
      // model does next with this view.
      this.reset();
      Director.getModelByKey(ConvertModel).onViewClosed();
    });
  }
  reset(): void {
    this.isShowing = this.isMoving = false;
    this.glow?.stop();
    this.removeFromParent();
  }
}
