import { T_SQShow_Table } from '../../config/equipment';
import type { T_Item } from '../../config/general';
import { CONFIG } from '../../core/CONFIG';
import { UserModel } from '../../core/model/UserModel';
import { Director } from '../../core/screens/Director';
import { SimpleMediator } from '../../core/screens/SimpleMediator';
import { ViewBase } from '../../core/screens/ViewBase';
import { syncItemByRoomid } from '../../core/session/rewards';
import { openTextFlowConfirmByTwoButton } from '../../core/ui/dialogs';
import { Item } from '../../core/util/Item';
import { nameOf, PieceStage } from './stage';

/** What another copy of an artifact becomes. */
const CHIPS = 10;

/** An artifact was won: the player takes it home, or its fragments when he has it for good. */
export class GetSWView extends ViewBase {
  private readonly ui = new PieceStage();

  constructor(private readonly item: T_Item) {
    super();
  }
  initView(): void {
    const { id } = this.item;
    const ui = this.addChild(this.ui);
    ui.show(id, nameOf(id));
    const artifact = T_SQShow_Table.getVoByKey(id);
    if (artifact) {
      ui.iconBmp.visible = false;
      ui.equipGroup.visible = true;
      ui.equipGroup.showBao(artifact, false);
    }
    ui.btnLab.text = '收下';
    ui.crossBtn.visible = false;
    ui.bindUIClick(ui.btnGet, this.take, this);
  }
  private take(): void {
    const { id } = this.item;
    const held = CONFIG.getPropItem(id);
    const userId = Director.getModelByKey(UserModel).getUserId();
    Director.popViewOf(this, false);
    if (!held || held.expried > 0) {
      syncItemByRoomid(userId, [new Item(id, 0)], false, true);
      CONFIG.openSuperWeapon();
      return;
    }
    const chip = T_SQShow_Table.getVoByKey(id)?.chip ?? 0;
    syncItemByRoomid(userId, [new Item(chip, CHIPS)], false, true);
    const text = [
      { text: '您已拥有该神器，系统将为你转换成' },
      { text: `${CHIPS}个`, color: 0xfb8f20 },
      { text: '升级碎片' },
    ];
    openTextFlowConfirmByTwoButton(null, () => CONFIG.openSuperWeapon(), null, text).setOkBtnLabel('前去升级');
  }
  override destroy(): void {
    this.ui.rest();
    this.ui.destroy();
    this.removeFromParent();
  }
}
export class GetSWMediator extends SimpleMediator<GetSWView> {
  constructor(view: GetSWView) {
    super(view, 'GetSWMediator');
  }
  override onAdded(): void {
    this.getView().initView();
  }
  override destroy(): void {
    this.getView().destroy();
  }
  override noEffectDestory(): void {
    this.destroy();
  }
}
