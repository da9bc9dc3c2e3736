import type { Roomer } from '../../../core/model/Roomer';
import type { BaseRoomUI } from '../BaseRoomUI';

/** The side menu, panels of seats, hints, and what a bankrupt seat shows. */
export class SidePanels {
  constructor(protected readonly hud: BaseRoomUI) {}

  addBgResource(): void {}
  setShrinkStatus(_open: boolean): void {}
  /** Asks before the player leaves. */
  exitRoom(): void {}

  setShowChakan(_roomer: Roomer, _flip: boolean): void {}
  setHideChakan(): void {}
  /** The seat that is looked at, or -1. */
  getChakanPos(): number {
    return -1;
  }
  getIsChakan(): boolean {
    return false;
  }
  openChatView(): void {}
  showVipJoin(_name: string, _vipLevel: number): void {}

  openLockTips(_flip: boolean): void {}
  hideLockTips(): void {}
  showWeakGuide(_index = 0): void {}

  setBankrupt(_screenSeat: number, _withRelief = false): void {}
  removeBankrupt(_screenSeat: number): void {}

  freshYKStatus(): void {}
  playYKLGEffect(): void {}
  stopYKLGEffect(_roomer: Roomer | null): void {}
}
