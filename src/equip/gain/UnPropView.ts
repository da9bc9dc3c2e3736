/*
 * Shows a piece that has ended and tells the server side of it as soon as the view opens.
 * PieceStage does the display; this class wires its two buttons. The cross leads on to the star
 * loss or to the next ended piece, while the other button leads to the place where such a piece
 * can be had.
 */
import { ShopIndex, BagItemType as Type } from '../../config/enums/items';
import { RequesetRoomState } from '../../config/enums/status';
import { CONFIG } from '../../core/CONFIG';
import { UserModel } from '../../core/model/UserModel';
import * as ProtobufUtil from '../../core/net/ProtobufUtil';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { ViewBase } from '../../core/screens/ViewBase';
import type { AppMsg } from '../../proto';
import { nameOf, Occasion, PieceStage, RESONANT, typeOf } from './stage';

const FELL = -1;
const TABS: Readonly<Record<number, number>> = { [Type.BATTERY]: 0, [Type.WING]: 1 };

/** Equipment has ended: what went with it, and the way to get it again. */
export class UnPropView extends ViewBase {
  private readonly ui = new PieceStage();

  constructor(
    private readonly item: AppMsg.EquipItem,
    private readonly isLast: boolean,
  ) {
    super();
  }
  initView(): void {
    const { itemId, oldStar, newStar } = this.item;
    const ui = this.addChild(this.ui);
    ui.btnLab.text = '立即获取';
    ui.show(itemId, nameOf(itemId), Occasion.Ended, () => {
      if (oldStar !== newStar) ui.tellStars(typeOf(itemId), '减少', this.item);
    });
    const isInHall = Director.getModelByKey(UserModel).getRoomType() === RequesetRoomState.HALL;
    // Asking to get it again leads away from the pop-ups, so it is offered on the last one, and in
    // the hall.
    ui.btnGet.visible = this.isLast && isInHall;
    ui.bindUIClick(ui.crossBtn, this.close, this);
    ui.bindUIClick(ui.btnGet, this.getAgain, this);
    ProtobufUtil.syncExpriedEquip([itemId]);
  }
  private close(): void {
    const { itemId, isLvUp, oldStar, newStar } = this.item;
    const resonance = RESONANT[typeOf(itemId)];
    Director.popViewOf(this, false);
    // When stars fell for a resonant kind, their show comes next; otherwise the queue goes on
    // directly.
    if (isLvUp === FELL && resonance) CONFIG.openGMUpLv(resonance.kind, false, 0, oldStar, newStar);
    else CONFIG.openUnPropByQueue();
  }
  private getAgain(): void {
    const tab = TABS[typeOf(this.item.itemId)];
    Director.popViewOf(this, false);
    // Batteries have tab 0, so the test is for `undefined` and not for a falsy value. Kinds
    // without a tab go to the gold shop.
    if (tab === undefined) CONFIG.openShop(ShopIndex.Gold);
    else CONFIG.openEquip(tab);
  }
  override destroy(): void {
    // The stage gives its armature back to the cache before it is destroyed.
    this.ui.rest();
    this.ui.destroy();
    this.removeFromParent();
  }
}
export class UnPropMediator extends PanelMediator<UnPropView> {
  constructor(view: UnPropView) {
    super(view, 'UnPropMediator');
  }
}
