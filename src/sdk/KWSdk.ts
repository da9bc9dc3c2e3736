/*
 * Leads login and payment through a script object that the page provides. registEvent has to
 * initialise it before startGame asks it for the user, whose data fills CONFIG before the caller
 * goes on. A purchase first gets its order number from the server, and only that reply starts the
 * script's payment.
 */
import { App } from '../core/App';
import { CONFIG } from '../core/CONFIG';
import { NetManager } from '../core/net/NetManager';
import { type Order, PLATFORM_ID } from '../core/session/BaseSdk';
import { um } from '../core/session/GlobalManager';
import { buildSettings, pageObject } from '../engine/page';
import { AppMsg, MsgActionDefine } from '../proto';
import type { Done, Reply } from './ChannelSdk';
import { MiniSdk } from './MiniSdk';
import { role } from './role';

/** The aggregator's script, which stands between the game and the runtime. */
export interface QGManager {
  init(productCode: string): void;
  login(done: (user: { username: string; uid: string; token: string; openId: string }) => void): void;
  getModel(): string | null;
  setPaySuccess(done: Done): void;
  pay(order: Readonly<Record<string, string | number>>): void;
}
/**
 * Looked up at each use and possibly undefined, so each caller needs a check or an optional call.
 */
const manager = (): QGManager | undefined => pageObject<QGManager>('QGManager');

/** A mini-game whose login and payment go through the aggregator's script. */
export class KWSdk extends MiniSdk {
  override id = PLATFORM_ID.KW;
  protected override readonly replies: readonly Reply[] = [
    [MsgActionDefine.QuickSelfPay, (order: AppMsg.QQXcxPay) => this.payOrder(order)],
  ];

  override registEvent(): void {
    manager()?.init(buildSettings().channel.productCode);
  }
  override startGame(onDone?: Done): void {
    manager()?.login(({ username, uid, token, openId }) => {
      CONFIG.msgName = username;
      CONFIG.PLATFORM_UID = uid;
      CONFIG.msgToken = token;
      CONFIG.msgQdToken = openId;
      onDone?.();
    });
  }

  override getShop(order: Order): void {
    this.askForOrder(MsgActionDefine.QuickSelfPay, order);
  }
  private payOrder({ shopId, prepayId, buyDqNum }: AppMsg.QQXcxPay): void {
    const good = this.goodOf(shopId);
    const way = manager();
    if (!good || !way) return;
    // The app was away for the payment only: its connection still stands.
    way.setPaySuccess(() => {
      CONFIG.isQkDeactivate = true;
    });
    const { zoneId, roleName } = role();
    // The order number and the amount come from the server's reply; the good from the table gives
    // only its name and id. The callback address uses serverHost, or App.SERVER_IP when the build
    // sets none.
    way.pay({
      cpOrderNo: prepayId,
      subject: good.name,
      desc: good.name,
      goodsId: this.getShopID(good.id),
      amount: buyDqNum,
      extrasParams: this.id,
      userRoleId: um().getUserId(),
      userRoleName: roleName,
      serverId: zoneId,
      serverName: '1 区',
      userLevel: um().getMaxGunID(),
      callbackUrl: `https://${buildSettings().serverHost || App.SERVER_IP}/quickSelfPayNotify`,
    });
  }
  getShopID(id: number): string {
    // A fixed prefix before the good's id: 12 becomes murvmi12.
    return `murvmi${id}`;
  }

  override asyncData(): void {
    // Without the script or a model nothing is sent. The kind that callers pass plays no part
    // here.
    const modes = manager()?.getModel();
    if (modes) NetManager.send(new AppMsg.GameModel({ modes, scene: '' }), MsgActionDefine.GameModel);
  }
}
