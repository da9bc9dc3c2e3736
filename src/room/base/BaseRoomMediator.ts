import { MediatorBase } from '../../core/screens/MediatorBase';
import type { AppMsg } from '../../proto';
import type { RoomBase } from './RoomBase';

/**
 * The controller of a pond: it turns what happens there into messages, and what the server says into play. Each duty is an
 * object of its own; a kind of room overrides what stands here.
 */
export abstract class BaseRoomMediator extends MediatorBase<RoomBase> {
  /** The HUD stands: the room can be filled, heard and started. */
  protected uiLoadEnd(): void {}
  /** Takes the room's messages away from whoever hears them. */
  protected unregist(): void {}
  /** Once a second. */
  protected timerFunc(): void {}

  protected updateMainState(_kind?: string): void {}
  protected setPropNum(): void {}
  protected hideDrawer(_kind: string): void {}
  protected onHandStage(): void {}
  protected gunSend(_shot: { angle: number; gunIndex: number; bulletId: number }): void {}
  protected updateOrForgeBack(_answer: AppMsg.UpgradeOrForgeRes): void {}
  protected roomItemAddBack(_given: AppMsg.RoomItemAdd): void {}
  protected setRoomGunRate(_seat: number, _gunId: number): void {}
  /** How long a boss waits before it stands in the pond. */
  protected getCreateTiem(_fishId: number): number {
    return 0;
  }
}
