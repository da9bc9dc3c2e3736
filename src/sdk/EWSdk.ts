import { type Order, PLATFORM_ID } from '../core/session/BaseSdk';
import { EWFile } from './EQFile';
import { EwSDKAPI } from './EwSDKAPI';
import { MessengerSdk } from './MessengerSdk';

/** The mini-game of the other messenger; the way in names the channel that the player comes from. */
export class EWSdk extends MessengerSdk {
  override id = PLATFORM_ID.EW;
  protected api!: EwSDKAPI;

  override registEvent(): void {
    EWFile.regist();
    this.api = new EwSDKAPI(this);
    this.api.init();
  }
  override getCannelID(): number {
    return this.getIDBySubID(this.subCannelid);
  }
  override getShop(order: Order): void {
    this.api.pay(order);
  }
  override clearEvent(): void {
    this.api.resetPayId();
  }
  override stopCheckPay(): void {
    this.api.resetPayId();
  }
  protected override sceneText(): string {
    return this.ext ? `${super.sceneText()}_${this.ext}` : super.sceneText();
  }
}
