import type { BaseRoomUI } from '../BaseRoomUI';

/** Horns call a boss. */
export class Horns {
  constructor(protected readonly hud: BaseRoomUI) {}

  haojiaoLoaded(): void {
    this.hud.callBtn.visible = false;
    this.hud.callBigBtn.visible = false;
  }
  openBigHaoJiaoView(): void {}
  hideHaojiaoView(): void {}
  setHaojiaoCount(): void {}
  /** Folds the drawer of horns. */
  hideCall(): void {}

  destroy(): void {}
}
