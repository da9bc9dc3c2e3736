/*
 * Takes the user from the page's address, checks its signature, and pays and reports through the
 * channel's script. takeUser runs first and fills uid, channel, openId and the two return
 * addresses, which payOrder and asyncData read later. Each order gets a signature of its own
 * before it goes to the script. A visitor whose address is not signed is sent back to the channel,
 * or refused when there is no acceptable way back.
 */
import { App } from '../core/App';
import { CONFIG } from '../core/CONFIG';
import { HttpAPI } from '../core/net/HttpAPI';
import { PLATFORM_ID } from '../core/session/BaseSdk';
import { um } from '../core/session/GlobalManager';
import * as UIUtil from '../core/ui/UIUtil';
import { amountOf } from '../core/ui/vouchers';
import { MD5 } from '../core/util/MD5';
import { PlatUtils } from '../core/util/PlatUtils';
import { buildSettings, leaveFor, pageObject, safeAddress } from '../engine/page';
import { type AppMsg, MsgActionDefine } from '../proto';
import type { Done } from './ChannelSdk';
import { PageSdk } from './PageSdk';
import { role } from './role';

/** The script of the channel's page. */
export interface Ruv {
  chooseRUVPay(order: Readonly<Record<string, string | number | Done>>): void;
  closeRUVPay(): void;
  postGameInfo(role: Readonly<Record<string, string | number>>): void;
}
/**
 * Looked up anew at each use, so a script that appears late is still found; without one the calls
 * are skipped.
 */
const script = (): Ruv | undefined => pageObject<Ruv>('ruv');

/**
 * The names that enter an order's signature, in the order in which they are joined. Moving, adding
 * or dropping one changes the sign of orders that carry it.
 */
const SIGNED = [
  'accountId',
  'amount',
  'appId',
  'call_back_url',
  'channel',
  'cpOrderId',
  'merchant_url',
  'subject',
  'timestamp',
  'wxopenid',
];
const [DESKTOP, ANDROID, IOS, OTHER] = [1, 2, 3, 0];
/**
 * The desktop is asked about first, so a device that also counts as Android or iOS is still
 * reported as 1.
 */
const deviceKind = (): number => {
  if (PlatUtils.isPC) return DESKTOP;
  if (PlatUtils.isAndroid) return ANDROID;
  return PlatUtils.isIos ? IOS : OTHER;
};

/** A page of a channel that names its user in the address, and offers its payments over the game. */
export class RuvSdk extends PageSdk {
  override id = PLATFORM_ID.RUV;
  override pLogin = true;
  private uid = '';
  private channel = '';
  private openId = '';
  private payResult = '';
  private wayBack = '';

  constructor() {
    super(MsgActionDefine.RUVPay);
  }

  protected override takeUser(): boolean {
    const { hosts } = buildSettings().channel;
    this.uid = `${this.getUrlParams('uid')}`;
    this.channel = `${this.getUrlParams('channel')}`;
    this.openId = this.getUrlParams('openid') ?? '';
    // Anybody can write an address: the page leaves for the channel's own hosts only.
    this.payResult = safeAddress(this.getUrlParams('cburl'), hosts);
    this.wayBack = safeAddress(this.getUrlParams('reurl'), hosts);
    CONFIG.PLATFORM_UID = this.uid;
    const time = this.getUrlParams('time');
    // The text has to be put together exactly so, with the key straight after the uid and no '&'
    // between them, or the check fails for honest visitors too.
    if (this.isSigned(`channel=${this.channel}&appid=${this.appId}&time=${time}&uid=${this.uid}${this.key}`))
      return true;
    if (!this.wayBack) return this.refuse();
    // Leaving doesn't stop the code that runs here, so false also tells the caller not to go on
    // with the login.
    leaveFor(this.wayBack);
    return false;
  }

  protected override payOrder({ shopId, prepayId, starCurrency }: AppMsg.QQXcxPay): void {
    const good = this.goodOf(shopId);
    if (!good) return;
    const order = {
      subject: good.name,
      appId: this.appId,
      gameName: '潮汐猎手H5',
      accountId: this.uid,
      amount: 100 * amountOf(good.price),
      cpOrderId: prepayId,
      paychannel: '',
      call_back_url: this.payResult,
      merchant_url: this.wayBack,
      sign: '',
      timestamp: starCurrency,
      channel: this.channel,
      wxopenid: this.openId,
      // The loading cover stays until the script reports the end of its payment.
      complete: () => UIUtil.closeLoading(),
    };
    // Signed last, when the other fields are set. The empty sign in the object does no harm, as
    // that name isn't in SIGNED.
    order.sign = this.signOf(order);
    script()?.chooseRUVPay(order);
  }
  /**
   * Follows the order of SIGNED, not that of the object, and leaves out empty or missing values
   * together with their names: without an openId there is no 'wxopenid=' in the text. The key
   * follows the last pair directly. gameName, paychannel and complete never enter it.
   */
  private signOf(order: Readonly<Record<string, unknown>>): string {
    const pairs = SIGNED.filter((name) => order[name]).map((name) => `${name}=${order[name]}`);
    return MD5.hex_md5(pairs.join('&') + this.key);
  }
  override closePay(): void {
    script()?.closeRUVPay();
  }

  override asyncData(kind: string | number): void {
    const player = um();
    const { roleName, zoneName } = role();
    script()?.postGameInfo({
      appid: this.appId,
      channel: this.channel,
      uid: this.uid,
      sid: 0,
      id: player.getUserId(),
      sname: roleName,
      nick: zoneName,
      level: player.getLevel(),
      type: '棋牌',
      vip: player.getMoney(),
      power: player.getCoins(),
      new: Number(kind === '1'),
    });
  }
  /** Tells the channel on what the game was opened. */
  override asyncModeData(): void {
    const { statistics } = buildSettings().channel;
    // Builds without such an address send nothing. The word 'pbi' is appended as it stands, so the
    // setting has to bring its own separator.
    if (!statistics) return;
    const [u, s] = [this.getUrlParams('uid'), this.getUrlParams('sex')];
    HttpAPI.HttpGET(`${statistics}pbi`, { m: deviceKind(), p: App.PLATFORM_ID, u, s });
  }
}
