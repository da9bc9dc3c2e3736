import { CONFIG } from '../../core/CONFIG';
import { closeLoadRoomUI } from '../../core/session/loadViews';
import { BaseRoomMediator } from '../base/BaseRoomMediator';
import type { RoomView } from './RoomView';

/** After these guns the next room opens. */
const OPEN_ROOMS = [8, 15, 23, 30];

/** The controller of a classic pond. */
export class RoomMediator extends BaseRoomMediator<RoomView> {
  constructor(view: RoomView) {
    super(view);
    CONFIG.unlockRoomGunIds = OPEN_ROOMS;
  }

  protected override uiLoadEnd(): void {
    super.uiLoadEnd();
    closeLoadRoomUI();
    this.purses.checkBankrupt();
  }
}
