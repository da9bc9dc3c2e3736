import type { T_GunLvUp } from '../../../config/guns';
import type { BaseRoomUI } from '../BaseRoomUI';

/** The way to the next gun: its cost, its reward, and the next room. */
export class GunUnlock {
  constructor(protected readonly hud: BaseRoomUI) {}

  unlockGunUpdate(): void {}
  setUpdateGunNum(_gunId: number, _held: number, _needed: number): void {}
  setHideUnlock(): void {}
  setNextBmp(): void {}
  /** Nothing more can be unlocked here. */
  checkMaxGun(): boolean {
    return false;
  }
  openGunUpdateGroup(): void {}
  openGunUpdateGroupByEnough(): void {}
  openGunUpdateGroupByNoEnough(): void {}
  clearEFLotteryHint(): void {}
  checkGunUpLvTips(_refresh = true): boolean {
    return false;
  }
  playGunLvUpEffect(_screenSeat: number): void {}
  openUnLockView(_step: T_GunLvUp): void {}
  openForgeView(): void {}
  openNextTipsView(): void {}
  removeWanGift(): void {}
}
