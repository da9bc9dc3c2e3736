/*
 * Links the game to a shell that stands for many channels. registEvent asks the shell which
 * channel it carries, and the answer is kept in subCannelid; getCannelID translates that number,
 * and prices, ids, descriptions and binding depend on the result. A payment goes to the server
 * first: getShop asks for an order, the QuickPay reply comes back through replies into payOrder,
 * and only then is the shell called.
 */
import { ShopType } from '../config/enums/items';
import type { T_Shop } from '../config/general';
import { CenterEvent } from '../core/CenterEvent';
import { CONFIG } from '../core/CONFIG';
import { type Order, PLATFORM_ID } from '../core/session/BaseSdk';
import { amountOf } from '../core/ui/vouchers';
import { type AppMsg, MsgActionDefine } from '../proto';
import type { Reply } from './ChannelSdk';
import { role } from './role';
import { ShellSdk, type ShellUser } from './ShellSdk';

/** The number by which the aggregator knows a channel that logs in by itself. */
const LOGS_IN = 32;

/** The aggregator: one app for many channels, which are told apart by its own numbers. */
export class QuickSdk extends ShellSdk {
  override id = PLATFORM_ID.QUICK;
  override autoLogin = false;
  protected override readonly replies: readonly Reply[] = [
    [MsgActionDefine.QuickPay, (order: AppMsg.QQXcxPay) => this.payOrder(order)],
  ];

  /**
   * The parent's listeners for login, payment and device data stay in place. The one for the
   * channel is added before askForChannel, so that even an immediate answer finds somebody
   * listening.
   */
  override registEvent(): void {
    super.registEvent();
    this.hear<{ cannelID: number | string }>(CenterEvent.NATIVE_CANNEL_ID, ({ cannelID }) => {
      this.subCannelid = Number(cannelID);
      // Tells on the way whether that channel has a customer service.
      this.getCannelID();
      // This only ever switches autoLogin on; for other channels it stays as it was.
      if (this.subCannelid === LOGS_IN) this.autoLogin = true;
    });
    this.askForChannel();
  }
  override getCannelID(): number {
    return this.getIDBySubID(this.subCannelid);
  }

  /**
   * Fields the shell leaves out become empty texts, so the login request never carries undefined.
   * Both flags are stored apart, since getIsGuest needs the two together.
   */
  protected override takeUser({ userID = '', token = '', playName = '', qdReal, isGuest }: ShellUser): void {
    CONFIG.PLATFORM_UID = userID;
    CONFIG.msgToken = token;
    CONFIG.msgName = playName;
    this.qdReal = Boolean(qdReal);
    this.isGuest = Boolean(isGuest);
  }
  override getIsGuest(): boolean {
    return this.qdReal && this.isGuest;
  }
  override rmBind(): boolean {
    return [PLATFORM_ID.OMBE, PLATFORM_ID.HW].includes(this.getCannelID());
  }

  /**
   * Unlike the parent, which calls the shell at once, this waits for the server's order number.
   */
  override getShop(order: Order): void {
    this.askForOrder(MsgActionDefine.QuickPay, order);
  }
  /**
   * The good is the one the server names in its reply, which may differ from the one asked for: an
   * order for good 1 can come back as good 125, and then 125 is charged. Gems are counted by their
   * award, so '10002_60' gives a goodCount of 60; other goods count as one.
   */
  private payOrder({ shopId, prepayId }: AppMsg.QQXcxPay): void {
    const good = this.goodOf(shopId);
    if (!good) return;
    const { zoneId, zoneName, roleName, roleId, coin, roleVipLevel, roleCTime, roleLevel } = role();
    this.pay({
      roleInfo: { zoneId, zoneName, roleName, roleId, coin, roleVipLevel, roleCTime, roleLevel },
      orderInfo: {
        orderID: prepayId,
        goodsDesc: this.describe(good),
        goodName: good.name,
        goodCount: good.type === ShopType.Gem ? amountOf(good.award) : 1,
        goodPrice: amountOf(good.price),
        goodId: this.getShopID(good.id),
        ext: this.getCannelID(),
      },
    });
  }
  protected describe({ name }: T_Shop): string {
    return name;
  }
  /**
   * Good 125 is 'murvmi125' on the MI channel and '125' on others.
   */
  getShopID(id: number): string {
    return this.getCannelID() === PLATFORM_ID.MI ? `murvmi${id}` : `${id}`;
  }

  override asyncData(kind: string | number): void {
    const { zoneId, zoneName, roleName, roleId, coin, roleVipLevel, roleLevel, roleCTime } = role();
    // The comparison is strict: the text '1' marks a new role, the number 1 does not.
    const isNew = kind === '1';
    this.report({ zoneId, zoneName, roleName, roleId, coin, roleVipLevel, roleLevel, roleCTime, isNew });
  }
}

/** The same in its build for one maker's phones, whose shop takes no descriptions. */
export class HWQuickSdk extends QuickSdk {
  override id = PLATFORM_ID.HWQUICK;

  protected override describe(good: T_Shop): string {
    return this.getCannelID() === PLATFORM_ID.HW ? '0' : super.describe(good);
  }
}
