import { BtnShowModel } from '../../core/model/BtnShowModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { BaseRoomUI } from './BaseRoomUI';

/** The HUD of the classic rooms. */
export class RoomUI extends BaseRoomUI {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.bindUIClick(this.getCoinsBtn, () => this.panels.getCoins());
    this.bindUIClick(this.unlockBtn, () => this.gunUnlock.clickGunUpdateBtn());
    this.panels.addBgResource();
    this.hideUnbuilt();
    this.checkFunBtnsShow();
    _Notification_.subscrib(NotifyEnum.BTN_SHOW_UPDATE, this.checkFunBtnsShow);
    this.gunUnlock.open();
    this.skills.frozenAndLock();
    this.gunUnlock.unlockGunUpdate();
    this.gunTemp();
  }

  /** What these keys open is still to come. */
  private hideUnbuilt(): void {
    const { findBtn, teHuiBtn, gbthBtn, activityBtn, lotteryBtn, openWarHeadBtn } = this;
    for (const part of [findBtn, teHuiBtn, gbthBtn, activityBtn, lotteryBtn, openWarHeadBtn]) {
      part.visible = false;
    }
  }
  private readonly checkFunBtnsShow = (): void => {
    this.unlockBtn.visible = Director.getModelByKey(BtnShowModel)._upGunShow;
  };

  override destory(): void {
    _Notification_.unsubscrib(NotifyEnum.BTN_SHOW_UPDATE, this.checkFunBtnsShow);
    super.destory();
  }
}
