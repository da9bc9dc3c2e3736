import { RequesetRoomState as Room } from '../../../config/enums/status';
import { T_Call_Table } from '../../../config/fish';
import { CONFIG } from '../../../core/CONFIG';
import { ButtonDrawer, DrawerType } from '../../../core/entries/ButtonDrawer';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import * as LoaderUtils from '../../../core/res/LoaderUtils';
import { um } from '../../../core/session/player';
import { removeTweens, tween } from '../../../engine/tween';
import { HaojiaoView } from '../../windows/HaojiaoView';
import type { BaseRoomUI } from '../BaseRoomUI';

const UNFOLD = 200;

/** Horns call a boss. */
export class Horns {
  private view?: HaojiaoView;
  private drawer?: ButtonDrawer;
  private closed = false;

  constructor(protected readonly hud: BaseRoomUI) {}

  /** The great horn is for rooms that play for energy. */
  haojiaoLoaded(): void {
    const { callBtn, callBigBtn } = this.hud;
    const room = um().getRoomType();
    const has = !!T_Call_Table.getVoByKey(room) && room !== Room.NoBankruptRoom;
    callBigBtn.visible = has && CONFIG.isEnergy(room);
    callBtn.visible = has && !callBigBtn.visible;
    this.hud.bindUIClick(callBtn, () => this.openHaojiaoView());
    this.hud.bindUIClick(callBigBtn, () => (this.drawer ? this.hideCall() : this.showCall()));
  }
  private showCall(): void {
    _Notification_.send(NotifyEnum.HIDE_DRAWER, 'call');
    this.drawer = this.hud.callGroup.addChild(new ButtonDrawer(DrawerType.Call));
    this.drawer.scale.x = 0;
    tween<ButtonDrawer>(this.drawer).to({ scaleX: 1 }, UNFOLD);
  }
  hideCall(): void {
    if (this.drawer) removeTweens(this.drawer);
    this.drawer?.destroy();
    this.drawer = undefined;
  }
  openBigHaoJiaoView(): void {
    this.hideCall();
    this.openHaojiaoView();
  }
  openHaojiaoView(): void {
    const record = T_Call_Table.getVoByKey(um().getRoomType());
    if (this.view || !record) {
      this.view?.openView();
      return;
    }
    LoaderUtils.loadGroup(HaojiaoView.resGroups, undefined, () => {
      LoaderUtils.clearCallBack();
      if (this.closed) return;
      this.view ??= new HaojiaoView(record);
      this.view.openView();
    });
  }
  hideHaojiaoView(): void {
    this.view?.hideView();
  }
  setHaojiaoCount(): void {
    this.view?.setNum();
  }

  destroy(): void {
    this.closed = true;
    this.hideCall();
    if (!this.view) return;
    this.view.destroy();
    LoaderUtils.destoryGroups(HaojiaoView.resGroups);
  }
}
