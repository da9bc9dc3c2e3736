/*
 * Logs players in without asking the shell for an account and lets them pick how to pay. A
 * purchase for money opens the choice view; a prepared order comes back through one of three
 * replies, which all end in payChosen, where the view closes and the order goes on to payment. The
 * channel number, payment type and flags come from events of the shell, and the channel number
 * then decides what getCannelID and getServerIndex return.
 */
import { ShopType } from '../config/enums/items';
import { T_Shop_Table } from '../config/general';
import { CenterEvent } from '../core/CenterEvent';
import { CONFIG } from '../core/CONFIG';
import { NetManager } from '../core/net/NetManager';
import { Director } from '../core/screens/Director';
import { type Order, PLATFORM_ID } from '../core/session/BaseSdk';
import { reLogin, um } from '../core/session/GlobalManager';
import * as UIUtil from '../core/ui/UIUtil';
import { amountOf } from '../core/ui/vouchers';
import { readJson } from '../core/util/json';
import { AppMsg, MsgActionDefine } from '../proto';
import type { Done, Reply } from './ChannelSdk';
import { ShellSdk } from './ShellSdk';
import { ShopPopView } from './ShopPopView';

/** The official site's app: the game's own accounts, and a choice of ways to pay. */
export class GWSdk extends ShellSdk {
  override id = PLATFORM_ID.GW;
  override subCannelid = 2;
  private choice?: ShopPopView;
  protected override readonly replies: readonly Reply[] = [
    [
      MsgActionDefine.GWMessage,
      ({ params }: AppMsg.GWMessage) => {
        const order = readJson<object>(params);
        // Nothing is paid when readJson yields no order. The type is written last, so it wins over
        // a type inside the parsed order.
        if (order) this.payChosen({ ...order, type: 0 });
      },
    ],
    [
      MsgActionDefine.GWMessage1,
      ({ params, apid }: AppMsg.GWMessage) => this.payChosen({ type: 1, context: params, apid }),
    ],
    [MsgActionDefine.YINLIANPAY, ({ params }: AppMsg.GWMessage) => this.payChosen(params)],
  ];

  override registEvent(): void {
    super.registEvent();
    this.hear<{ channelID: number | string }>(CenterEvent.NATIVE_CANNEL_ID, ({ channelID }) => {
      this.subCannelid = Number(channelID);
    });
    this.hear<{ zf_type: number | string }>(CenterEvent.NATIVE_CANNEL_ZFTYPE, ({ zf_type }) => {
      this.zfType = Number(zf_type);
    });
    this.hear<{ flag1: string; flag2: string }>(CenterEvent.NATIVE_FLAG, ({ flag1, flag2 }) => {
      this.flags = [flag1, flag2];
    });
    // The listeners above must stand before this question, or its answer could find nobody.
    this.askForChannel();
  }
  override getCannelID(): number {
    return this.getIDBySubID(this.subCannelid);
  }
  override getServerIndex(): number {
    const sub = this.subCannelid;
    // 2 and the range from 280 to 2099 give -1, while 279 and 2100 already give 5.
    return sub === 2 || (sub >= 280 && sub < 2100) ? -1 : 5;
  }

  // ── Accounts: the game's own ───────────────────────────────────────────────

  override login(onDone?: Done): void {
    this.isLogin = true;
    this.hearReplies();
    // With nobody waiting, the account stays as it is; otherwise startGame resets it first and
    // then calls back.
    if (onDone) this.startGame(onDone);
  }
  override startGame(onDone?: Done): void {
    CONFIG.resetAccount();
    onDone?.();
  }
  override loginOut(): void {
    this.isLogin = false;
    reLogin();
  }
  protected override onLoginBack(): void {}

  // ── The payment ────────────────────────────────────────────────────────────

  override getShop(order: Order): void {
    this.hearReplies();
    const { shopid: shopId, buyDqNum, yhItem } = order;
    // An order without buyDqNum goes straight to the server, except for a TEST good, which gets
    // the choice view even then.
    if (!buyDqNum && T_Shop_Table.getVoById(shopId)?.type !== ShopType.TEST) {
      UIUtil.startLoading();
      NetManager.send(new AppMsg.GWMessage({ shopId, buyDqNum, yhItem }), MsgActionDefine.GWMessage);
      return;
    }
    UIUtil.closeLoading();
    // One view serves all orders: an existing one takes the new data, and only the first order
    // builds it.
    if (this.choice) this.choice.setData(order);
    this.choice ??= new ShopPopView(order, this);
    Director.getTopLayer().addChild(this.choice);
  }
  /** Another player chooses for himself. */
  override clearEvent(): void {
    this.choice?.removeFromParent();
    super.clearEvent();
  }
  private payChosen(order: object | string): void {
    this.choice?.closeUI();
    this.pay(order);
  }
  override stopCheckPay(shopId: number, discount: number): void {
    const good = T_Shop_Table.getVoById(shopId);
    if (!good) return;
    const price = Math.trunc(amountOf(good.price));
    // The discount is the percentage left to pay, and 0 means the full price: 30 at 85 gives 2550
    // / 100, floored to 25.
    const shopPrice = discount ? Math.floor((price * discount) / 100) : price;
    this.report({ code: 'paySuccess', shopName: good.name, shopPrice });
  }

  override asyncData(kind: string | number): void {
    // The comparison is strict: the text '1' reports the name, the number 1 doesn't.
    if (kind === '1') this.report({ code: '1', roleName: um().getUserName() });
  }
}
