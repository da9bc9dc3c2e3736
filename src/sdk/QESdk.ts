/*
 * Passes orders and player reports of the game on to the script that the channel's page offers.
 * The constructor gives the parent PAXOPay as the message for orders; when the server has prepared
 * one, payOrder looks up its good and hands the price on in fen. Reports and a new login go
 * straight to the script. Where the page offers no script, these calls do nothing.
 */
import { PLATFORM_ID } from '../core/session/BaseSdk';
import { um } from '../core/session/GlobalManager';
import * as UIUtil from '../core/ui/UIUtil';
import { amountOf } from '../core/ui/vouchers';
import { pageObject } from '../engine/page';
import { type AppMsg, MsgActionDefine } from '../proto';
import { TokenPageSdk } from './PageSdk';
import { role } from './role';

/** The script of the channel's page. */
export interface PxSDK {
  pay(
    orderId: string,
    goodsName: string,
    fen: number,
    goodsId: string,
    productId: string,
    serverId: string,
    serverName: string,
    roleId: string,
    roleName: string,
    roleLevel: string,
  ): void;
  roleReport(
    serverId: string,
    serverName: string,
    roleId: string,
    roleName: string,
    type: number | string,
    level: number,
    vipLevel: number,
    a: number,
    b: number,
    c: string,
  ): void;
  reLogin(): void;
}
const script = (): PxSDK | undefined => pageObject<PxSDK>('PxSDK');

/** A page of a channel that logs in by token and pays in a page of its own. */
export class QESdk extends TokenPageSdk {
  override id = PLATFORM_ID.QE;

  constructor() {
    super(MsgActionDefine.PAXOPay);
  }

  protected override payOrder({ shopId, prepayId }: AppMsg.QQXcxPay): void {
    const good = this.goodOf(shopId);
    if (!good) return;
    UIUtil.closeLoading();
    const { zoneId, zoneName, roleId, roleName, roleLevel } = role();
    // The script counts in fen: a good of price '10012_30' has the amount 30 and is passed as
    // 3000.
    const fen = 100 * amountOf(good.price);
    const { name, id, productId } = good;
    script()?.pay(prepayId, name, fen, `${id}`, productId, zoneId, zoneName, roleId, roleName, roleLevel);
  }
  override asyncData(kind: string | number): void {
    const { zoneId, zoneName, roleId, roleName } = role();
    const player = um();
    const [level, vip] = [player.getLevel(), player.getVipLevel()];
    // The kind goes on unchanged, as number or text, so subclasses may translate it before they
    // call this.
    script()?.roleReport(zoneId, zoneName, roleId, roleName, kind, level, vip, 0, 0, '0');
  }
  override replaceLogin(): void {
    script()?.reLogin();
  }
}
