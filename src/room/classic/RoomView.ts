import { NoticeManager } from '../../core/notices/NoticeManager';
import { RoomBase } from '../base/RoomBase';
import { RoomUI } from '../hud/RoomUI';

/** A classic pond. */
export class RoomView extends RoomBase {
  private readonly ui = new RoomUI();

  override getRoomUI(): RoomUI {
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
    NoticeManager.addMessage([`${kind}`, ...params]);
  }
  override destroy(): void {
    NoticeManager.clear();
    super.destroy();
  }
}
