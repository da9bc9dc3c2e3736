/*
 * Shows the newcomer's gift, asks the server for it on a tap and, once answered, closes the panel
 * and goes on to the first room. The mediator passes the answer to the view. The order tracks the
 * request between tap and answer, and the hint to tap is hidden meanwhile.
 */
import { T_NewPlayerGift_Table } from '../config/welfare';
import { CONFIG } from '../core/CONFIG';
import { panel, words } from '../core/kit';
import { PanelMediator } from '../core/screens/PanelMediator';
import { PanelView } from '../core/screens/PanelView';
import { Order } from '../core/session/orders';
import { UIBase } from '../core/UIBase';
import { AwardRow } from '../core/ui/AwardRow';
import { own, skinned } from '../engine/skin';
import { enterFirstRoom, showPurse } from '../hall/FirstEntry';
import { MsgActionDefine as Id } from '../proto';

const GIFT = 1;
const STEP = 140;

const NewPlayerGiftActivity = panel('新手礼包', 820, 330, {
  awardGroup: own(() => new AwardRow(STEP), { centerX: 0, y: 86 }),
  tipsLab: words('点击任意位置领取', { centerX: 0, y: 258, size: 28, bold: true }),
});
class NewPlayerGiftUI extends skinned(NewPlayerGiftActivity, UIBase) {}

/** What a newcomer finds: a tap anywhere takes it and leads into his first room. */
export class NewPlayerGiftView extends PanelView<NewPlayerGiftUI> {
  /**
   * The order's callback brings back the hint that claim has hidden.
   */
  private readonly order = new Order(() => {
    this.ui.tipsLab.visible = true;
  });

  initView(): void {
    const ui = this.open(new NewPlayerGiftUI());
    // Without a row in the table the panel opens with an empty row of awards.
    ui.awardGroup.show(T_NewPlayerGift_Table.getVoByKey(GIFT)?.award ?? []);
    ui.on('pointertap', this.claim, this);
  }
  private claim(): void {
    // Taps do nothing while the panel moves, and the hint goes only if the order took the request.
    if (!this.moving && this.order.ask([], {}, Id.GetNewPlayerGift)) this.ui.tipsLab.visible = false;
  }
  answered(): void {
    if (this.moving) return;
    this.order.end();
    this.ui.tipsLab.visible = false;
    showPurse();
    // Entering the room is handed over as what follows the closing, with the flag set before the
    // entry.
    this.closeView(() => {
      CONFIG.isFirstEnterRoom = true;
      enterFirstRoom();
    });
  }
  override destroy(): void {
    // After an answer the order has ended already, so just an open one is left.
    if (this.order.isOpen) this.order.leave();
    super.destroy();
  }
}

export class NewPlayerMediator extends PanelMediator<NewPlayerGiftView> {
  constructor(view: NewPlayerGiftView) {
    super(view, 'NewPlayerGiftMediator');
    this.hear(Id.GetNewPlayerGift, () => view.answered());
  }
}
