/*
 * Hands a room's notices to the shared NoticeManager, which gets its three HUD parts once the
 * layers stand and is cleared before the room itself is torn down.
 */
import { NoticeManager } from '../../core/notices/NoticeManager';
import type { BaseRoomUI } from '../hud/BaseRoomUI';
import { RoomBase } from './RoomBase';

/** A pond whose HUD shows what is going on in the other rooms. */
export abstract class MarqueeRoom<Ui extends BaseRoomUI> extends RoomBase {
  constructor(private readonly ui: Ui) {
    super();
  }
  override getRoomUI(): Ui {
    return this.ui;
  }
  override initRoomUI(): void {
    this.addChild(this.ui);
  }
  override addBgResource(): void {
    super.addBgResource();
    const { msgItemGroup, messageSImg, messageImg } = this.ui;
    NoticeManager.initNotice(msgItemGroup, messageSImg, messageImg);
  }
  override addNotice(kind: number, params: readonly string[]): void {
    // The kind leads as a string: 3 with ['a', 'b'] becomes ['3', 'a', 'b'].
    NoticeManager.addMessage([`${kind}`, ...params]);
  }
  override destroy(): void {
    NoticeManager.clear();
    super.destroy();
  }
}
