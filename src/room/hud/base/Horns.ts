/*
 * Offers the horn that suits the room and opens the window for calling a boss. The plain horn
 * opens the window directly, the great one first unfolds a drawer. The window is built on first
 * use, after its resources have loaded, and is kept from then on.
 */
import { RequesetRoomState as Room } from '../../../config/enums/status';
import { T_Call_Table } from '../../../config/fish';
import { CONFIG } from '../../../core/CONFIG';
import { DrawerType } from '../../../core/entries/ButtonDrawer';
import { FoldOut } from '../../../core/entries/FoldOut';
import * as LoaderUtils from '../../../core/res/LoaderUtils';
import { um } from '../../../core/session/player';
import { HaojiaoView } from '../../windows/HaojiaoView';
import type { BaseRoomUI } from '../BaseRoomUI';

/** Horns call a boss. */
export class Horns {
  private view?: HaojiaoView;
  private readonly drawer: FoldOut;
  private closed = false;

  constructor(protected readonly hud: BaseRoomUI) {
    // The side is passed as a function, so it is read when asked for and not fixed here.
    this.drawer = new FoldOut('call', hud.callGroup, DrawerType.Call, 4, false, () => hud.isLeft);
  }

  /** The great horn is for rooms that play for energy. */
  haojiaoLoaded(): void {
    const { callBtn, callBigBtn } = this.hud;
    const room = um().getRoomType();
    // Without a call record, or in the room excepted here, both horns stay hidden; otherwise
    // exactly one shows.
    const has = !!T_Call_Table.getVoByKey(room) && room !== Room.NoBankruptRoom;
    callBigBtn.visible = has && CONFIG.isEnergy(room);
    callBtn.visible = has && !callBigBtn.visible;
    this.hud.bindUIClick(callBtn, () => this.openHaojiaoView());
    this.hud.bindUIClick(callBigBtn, () => this.drawer.press());
  }
  hideCall(): void {
    this.drawer.close(0);
  }
  openBigHaoJiaoView(): void {
    this.hideCall();
    this.openHaojiaoView();
  }
  openHaojiaoView(): void {
    const record = T_Call_Table.getVoByKey(um().getRoomType());
    // An existing window is simply opened again. With neither window nor record nothing happens.
    if (this.view || !record) {
      this.view?.openView();
      return;
    }
    LoaderUtils.loadGroup(HaojiaoView.resGroups, undefined, () => {
      LoaderUtils.clearCallBack();
      // Loading may end after the HUD is gone; a window built then would have no owner to destroy
      // it.
      if (this.closed) return;
      // Two quick taps can start two loads, and the second must not build another window.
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
    this.drawer.destroy();
    if (!this.view) return;
    this.view.destroy();
    LoaderUtils.destoryGroups(HaojiaoView.resGroups);
  }
}
