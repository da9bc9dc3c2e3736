import { type T_Shop, T_Shop_Table } from '../config/general';
import { MessageDispatcher } from '../core/net/MessageDispatcher';
import { NetManager } from '../core/net/NetManager';
import { BaseSdk, type Order } from '../core/session/BaseSdk';
import { reLogin } from '../core/session/GlobalManager';
import { popTips } from '../core/ui/tips';
import * as UIUtil from '../core/ui/UIUtil';
import { AppMsg } from '../proto';

export type Done = () => void;
/** What the server answers to an order, and what becomes of it. */
export type Reply = readonly [action: number, then: (answer: never) => void];

/** A channel with users and payment of its own: the server opens an order, the channel has it paid, the goods are pushed. */
export abstract class ChannelSdk extends BaseSdk {
  protected readonly replies: readonly Reply[] = [];

  /** Once: they are let go with the session. */
  protected hearReplies(): void {
    for (const [action, then] of this.replies) {
      if (!MessageDispatcher.hasByType(action)) MessageDispatcher.register(action, then);
    }
  }
  override clearEvent(): void {
    for (const [action] of this.replies) MessageDispatcher.unregister(action);
  }
  override loginOut(): void {
    reLogin();
  }

  protected askForOrder(action: number, { shopid, buyDqNum, yhItem }: Order): void {
    this.hearReplies();
    NetManager.send(new AppMsg.QQXcxPay({ shopId: shopid, buyDqNum, yhItem }), action);
  }
  /** The record that is to be paid; the player hears when there is none. */
  protected goodOf(shopId: number): T_Shop | undefined {
    const good = T_Shop_Table.getVoById(shopId);
    if (good) return good;
    UIUtil.closeLoading();
    popTips('您要购买的商品不存在~');
    return undefined;
  }
}
