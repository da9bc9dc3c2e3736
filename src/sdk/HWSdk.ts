/*
 * Takes a purchase from order to confirmation: the server prepares the order, the shell charges
 * for it, and the receipt goes to the server every two seconds until the HuaweiPay reply ends the
 * checks. At most one receipt and one timer exist at a time, and endChecks drops both together.
 */
import { T_Shop_Table } from '../config/general';
import { CenterEvent } from '../core/CenterEvent';
import { CONFIG } from '../core/CONFIG';
import { NetManager } from '../core/net/NetManager';
import { type Order, PLATFORM_ID } from '../core/session/BaseSdk';
import { popTips } from '../core/ui/tips';
import * as UIUtil from '../core/ui/UIUtil';
import { amountOf } from '../core/ui/vouchers';
import { clearTimer, setRepeater } from '../engine/ticker';
import { AppMsg, MsgActionDefine } from '../proto';
import type { Reply } from './ChannelSdk';
import { type Payment, ShellSdk, type ShellUser } from './ShellSdk';

const CHECK_EVERY = 2000;

/** What the shell's shop gives for a payment; the server has it confirmed. */
interface Receipt extends Payment {
  productId: string;
  purchaseToken: string;
  accountFlag: number;
}

/** A phone maker's shop: the server asks it about each payment, and the client asks the server until it knows. */
export class HWSdk extends ShellSdk {
  override id = PLATFORM_ID.HW;
  override autoLogin = false;
  private receipt?: Receipt;
  private timer = -1;
  protected override readonly replies: readonly Reply[] = [
    [MsgActionDefine.HWPrePay, (order: AppMsg.QQXcxPay) => this.payOrder(order)],
    [MsgActionDefine.HuaweiPay, () => this.endChecks()],
  ];

  override registEvent(): void {
    super.registEvent();
    this.hear<{ flag1: string }>(CenterEvent.NATIVE_FLAG, ({ flag1 }) => {
      this.flags = [flag1];
    });
    this.askForChannel();
  }
  override clearEvent(): void {
    // Otherwise the timer would go on sending the old receipt after the events are cleared.
    this.endChecks();
    super.clearEvent();
  }
  protected override takeUser({ userID = '', token = '', level, signTS = '', playName = '' }: ShellUser): void {
    CONFIG.PLATFORM_UID = userID;
    CONFIG.msgToken = token;
    // A shell that tells no level leaves the player at 0.
    CONFIG.msgLv = Number(level ?? 0);
    CONFIG.msgSignTs = signTS;
    CONFIG.msgName = playName;
  }

  override getShop(order: Order): void {
    this.askForOrder(MsgActionDefine.HWPrePay, order);
  }
  private payOrder({ shopId }: AppMsg.QQXcxPay): void {
    const good = T_Shop_Table.getVoById(shopId);
    // The shell gets a whole amount: the fraction is cut off, not rounded.
    if (good) this.pay({ name: good.name, count: Math.trunc(amountOf(good.price)), shopid: good.id });
  }
  /** Payments of earlier visits come the same way, when the shell finds them. */
  protected override onPayBack(payment: Payment): void {
    UIUtil.closeLoading();
    // The loading display closes after a failure too, but only code 0, as a number or as text,
    // starts the checks.
    if (Number(payment.code) !== 0) return;
    // Must come before the new receipt is stored, since it empties that field; it also stops the
    // old timer, so that only one runs.
    this.endChecks();
    this.receipt = payment as Receipt;
    this.check();
    this.timer = setRepeater(() => this.check(), CHECK_EVERY);
    popTips('正在请求支付结果~');
  }
  private check(): void {
    // Without a connection this turn is skipped; the timer stays and tries again two seconds
    // later.
    if (!this.receipt || !NetManager.getConneStaus()) return;
    const { productId, purchaseToken: token, accountFlag } = this.receipt;
    NetManager.send(new AppMsg.HuaweiPay({ productId, token, accountFlag }), MsgActionDefine.HuaweiPay);
  }
  private endChecks(): void {
    clearTimer(this.timer);
    this.timer = -1;
    this.receipt = undefined;
  }

  override asyncData(kind: string | number): void {
    // Every kind but the text '1' makes the shell look for purchases, and those it finds arrive in
    // onPayBack.
    if (kind !== '1') this.report('queryPurchases');
  }
}
