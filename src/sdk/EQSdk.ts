import { NetManager } from '../core/net/NetManager';
import { type Order, PLATFORM_ID } from '../core/session/BaseSdk';
import { AppMsg, MsgActionDefine } from '../proto';
import type { Reply } from './ChannelSdk';
import { EQFile } from './EQFile';
import { EqSDKAPI } from './EqSDKAPI';
import { MessengerSdk } from './MessengerSdk';

/** The mini-game whose runtime pays with a currency of its own, for an order that the server has prepared. */
export class EQSdk extends MessengerSdk {
  override id = PLATFORM_ID.EQ;
  protected api!: EqSDKAPI;
  protected override readonly replies: readonly Reply[] = [
    [MsgActionDefine.QQXcxPay, ({ prepayId, starCurrency }: AppMsg.QQXcxPay) => this.api.pay(prepayId, starCurrency)],
  ];

  override registEvent(): void {
    EQFile.regist();
    this.api = new EqSDKAPI();
    this.api.init();
    this.api.updateApp();
  }
  /** Tickets and vouchers don't count here: the server reckons what is missing. */
  override getShop({ shopid }: Order): void {
    this.hearReplies();
    NetManager.send(new AppMsg.QQXcxPay({ shopId: Number(shopid) }), MsgActionDefine.QQXcxPay);
  }
}
