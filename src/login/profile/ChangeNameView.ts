/*
 * Asks for a new nickname, which costs a rename card. On confirming, the card and then the name
 * are checked; a fault is shown as a tip and keeps the panel open. Otherwise the request is sent
 * and the panel leaves without waiting for an answer.
 */
import { PropEnum } from '../../config/enums/items';
import { App } from '../../core/App';
import { CONFIG } from '../../core/CONFIG';
import { button, cross, field, panel, sheet, words } from '../../core/kit';
import { NetManager } from '../../core/net/NetManager';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { QDModel } from '../../core/session/QDModel';
import { emptied } from '../../core/text/EditText';
import { UIBase } from '../../core/UIBase';
import { popTips } from '../../core/ui/tips';
import { skinned } from '../../engine/skin';
import { AppMsg, MsgActionDefine } from '../../proto';
import { nameFault } from '../account/AccountLoginView';

const ChangeNameSkin = panel('修改昵称', 640, 380, {
  paper: sheet({ left: 40, right: 40, top: 70, height: 176 }).with({
    nameEditText: field({ left: 40, right: 40, centerY: -16, prompt: '包含中文、数字和字母' }),
    cost: words('消耗改名卡x1', { centerX: 0, bottom: 22, size: 22, color: 0xd2571a }),
  }),
  btnCancel: button('取消', { color: 'blue', width: 200, height: 72, centerX: -120, bottom: 36 }),
  btnSure: button('确定', { width: 200, height: 72, centerX: 120, bottom: 36 }),
  closeBtn: cross,
});
class ChangeNameUI extends skinned(ChangeNameSkin, UIBase) {}

/** Takes a new name for a card. */
export class ChangeNameView extends PanelView<ChangeNameUI> {
  initView(): void {
    const ui = this.open(new ChangeNameUI());
    emptied(ui.nameEditText);
    // Where mySelf holds, the line about the cost grows by a warning that the new name is the one
    // to log in with from now on.
    if (QDModel.mySelf()) ui.cost.text += '，改名后请用新昵称登录';
    ui.bindUIClick(ui.btnCancel, () => this.closeView());
    ui.bindUIClick(ui.btnSure, this.rename, this);
  }
  private rename(): void {
    const name = this.ui.nameEditText.text;
    // The card comes first: with none held, the player is told so whatever he has typed, and the
    // name is not looked at.
    const fault = CONFIG.getPropNum(PropEnum.RENAME_CARD)
      ? nameFault(name, '昵称只能包含中文、数字或字母')
      : '改名卡道具不足';
    if (fault) {
      popTips(fault);
      return;
    }
    App.checkTimeout();
    // The player model is not touched here; the name only travels in the request.
    NetManager.send(new AppMsg.ChangeUserNameReq({ name }), MsgActionDefine.ChangeUserNameReq);
    this.leave();
  }
}
export class ChangeNameMediator extends PanelMediator<ChangeNameView> {
  constructor(view: ChangeNameView) {
    super(view, 'ChangeNameMediator');
  }
}
