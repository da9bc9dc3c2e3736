import { T_Shop_Table } from '../config/general';
import { isForMoney } from '../config/packs';
import { CONFIG } from '../core/CONFIG';
import { MessageDispatcher } from '../core/net/MessageDispatcher';
import { NetManager } from '../core/net/NetManager';
import { BaseSdk, type Order, PLATFORM_ID } from '../core/session/BaseSdk';
import { reLogin } from '../core/session/GlobalManager';
import { askPlayer } from '../core/ui/dialogs';
import * as UIUtil from '../core/ui/UIUtil';
import { AppMsg, MsgActionDefine } from '../proto';

/** The game's own accounts, and a shop whose orders only the game server sees. */
export class LocalSdk extends BaseSdk {
  override id = PLATFORM_ID.LOCAL;
  override takesMoney = false;

  /** Whoever waits for the login goes on with the account that this device knows; a typed one stays as it is. */
  override login(onDone?: () => void): void {
    this.isLogin = true;
    if (!onDone) return;
    CONFIG.resetAccount();
    onDone();
  }
  override startGame(onDone?: () => void): void {
    CONFIG.resetAccount();
    onDone?.();
  }
  override loginOut(): void {
    this.isLogin = false;
    reLogin();
  }
  override getShop(order: Order): void {
    const good = T_Shop_Table.getVoById(order.shopid);
    // No payment page of a channel comes between the tap and the money.
    if (good && isForMoney(good)) {
      const text = `确定购买“${good.name}”（¥${order.buyDqNum}）吗？\n这是测试购买，不会真的扣款`;
      askPlayer(text, () => this.pay(order));
    } else this.pay(order);
  }
  /** What was bought comes as a push of its own. */
  private pay({ shopid, buyDqNum, yhItem }: Order): void {
    UIUtil.startLoading();
    if (!MessageDispatcher.hasByType(MsgActionDefine.QuickPay)) {
      MessageDispatcher.register(MsgActionDefine.QuickPay, () => {});
    }
    NetManager.send(new AppMsg.QQXcxPay({ shopId: shopid, buyDqNum, yhItem }), MsgActionDefine.QuickPay);
  }
  override clearEvent(): void {
    MessageDispatcher.unregister(MsgActionDefine.QuickPay);
  }
}
