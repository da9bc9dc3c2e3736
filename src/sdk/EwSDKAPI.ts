/*
 * Sends an order to the runtime's payment and then asks the server about it again and again. The
 * order at hand, the checking flag, the timer and the count of questions are shared by the steps:
 * pay fills in the order, checkPayResult starts the timer, and resetPayId ends the wait. An order
 * without buyDqNum skips the runtime and goes straight to the server.
 */
import { T_Shop_Table } from '../config/general';
import { NetManager } from '../core/net/NetManager';
import { type BaseSdk, type Order, PLATFORM_ID } from '../core/session/BaseSdk';
import { askPlayer } from '../core/ui/dialogs';
import { popTips } from '../core/ui/tips';
import * as UIUtil from '../core/ui/UIUtil';
import type { Launch } from '../engine/miniGame';
import { buildSettings } from '../engine/page';
import { clearTimer, setRepeater } from '../engine/ticker';
import { AppMsg, MsgActionDefine } from '../proto';
import { MessengerAPI } from './MessengerAPI';

const ASK_EVERY = 2000;
const MOST_ASKED = 10;
/** No order, also to the server: it then forgets the one that wasn't paid. */
const NONE = -1;
/** The runtime's own money for a yuan. */
const COINS = 10;

/** The messenger whose payments the server learns of late: it is asked until it knows. */
export class EwSDKAPI extends MessengerAPI {
  protected override readonly menuPicture = 'wx/share.jpg';
  private order: Order = { shopid: NONE, buyDqNum: NONE, yhItem: NONE };
  private checking = false;
  private timer = -1;
  private asked = 0;

  constructor(private readonly qd: BaseSdk) {
    super();
  }
  /** The way into the game names the channel, too. */
  protected override opened(launch: Launch): void {
    super.opened(launch);
    const { query } = launch;
    if (!query) return;
    // An entry without chid counts as PLATFORM_ID.EW; a launch without a query leaves both fields
    // as they were.
    this.qd.subCannelid = Number(query.chid ?? PLATFORM_ID.EW);
    this.qd.ext = query.channel ?? null;
  }

  payShopid(): number {
    return this.order.shopid;
  }
  pay(order: Order): void {
    if (!order.buyDqNum) {
      UIUtil.startLoading();
      this.send(MsgActionDefine.WXXcxPay, order);
    } else if (this.checking) popTips('支付结果请求中~');
    else if (!T_Shop_Table.getVoById(order.shopid)) popTips('支付信息获取失败~');
    else {
      // A copy, because resetPayId later overwrites shopid and the caller's order must not change
      // with it.
      this.order = { ...order };
      this.send(MsgActionDefine.WXPrePay, order);
      this.runtime.pay(
        {
          mode: 'game',
          env: 0,
          offerId: buildSettings().channel.offerId,
          platform: 'android',
          zoneId: '1',
          currencyType: 'CNY',
          buyQuantity: COINS * order.buyDqNum,
        },
        () => {
          UIUtil.resetLoading();
          this.checkPayResult();
        },
        () => {
          // This sets shopid to NONE, so the check that follows sends the empty order once and
          // then stops asking.
          this.resetPayId();
          this.checkPayResult();
        },
      );
    }
  }
  private send(action: number, { shopid, buyDqNum, yhItem }: Order): void {
    NetManager.send(new AppMsg.QQXcxPay({ shopId: shopid, buyDqNum, yhItem }), action);
  }

  /** Asks at once and every two seconds, until the goods arrive. */
  checkPayResult(): void {
    // An earlier timer has to go first, or two of them would raise the same count.
    this.cleartimer();
    this.checking = true;
    this.timer = setRepeater(() => {
      this.asked++;
      this.checkPay();
    }, ASK_EVERY);
    this.checkPay();
  }
  checkPay(): void {
    const { order } = this;
    const isPaid = order.shopid !== NONE;
    // Only the timer counts. While connected, questions go out at 0, 2 and so on up to 18 seconds;
    // the tenth tick, at 20 seconds, opens the panel instead.
    if (this.asked === MOST_ASKED) {
      this.popFailPanel(order.shopid);
      return;
    }
    if (isPaid) popTips('正在请求支付结果~');
    if (!this.checking || !NetManager.getConneStaus()) return;
    this.send(MsgActionDefine.WXXcxPay, order);
    if (!isPaid) this.endChecks();
  }
  popFailPanel(shopid: number): void {
    this.resetPayId();
    // Nothing was paid: there is nothing to wait for.
    if (shopid === NONE) return;
    const askAgain = (): void => {
      UIUtil.startLoading();
      // resetPayId wiped only shopid, so putting it back restores the whole order, and the count
      // starts from 0 again.
      this.order.shopid = shopid;
      this.checkPayResult();
    };
    askPlayer('充值已完成，如未到账请联系游戏客服！', askAgain).setOkBtnLabel('继续查询');
  }
  resetPayId(): void {
    UIUtil.closeLoading();
    this.endChecks();
    this.order.shopid = NONE;
  }
  private endChecks(): void {
    this.cleartimer();
    this.checking = false;
    this.asked = 0;
  }
  cleartimer(): void {
    clearTimer(this.timer);
    this.timer = -1;
  }
}
