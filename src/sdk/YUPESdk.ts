/*
 * Admits players by a signed address and their stated age, then pays through the channel's script.
 * takeUser checks the signature before the age and fills the login data only when both pass.
 * payOrder answers a prepared order with a signature of its own, made from the same values that
 * the script receives.
 */
import { CONFIG } from '../core/CONFIG';
import { PLATFORM_ID } from '../core/session/BaseSdk';
import * as UIUtil from '../core/ui/UIUtil';
import { amountOf } from '../core/ui/vouchers';
import { MD5 } from '../core/util/MD5';
import { TimeUtil } from '../core/util/TimeUtil';
import { pageObject } from '../engine/page';
import { type AppMsg, MsgActionDefine } from '../proto';
import type { Done } from './ChannelSdk';
import { PageSdk } from './PageSdk';

/** The script of the channel's page. */
export interface Ropvale {
  payV3(
    appId: number,
    orderId: string,
    _a: string,
    goodsId: number,
    goodsName: string,
    fen: number,
    time: number,
    _b: string,
    sign: string,
    done: Done,
  ): void;
  /** The channel's own page for minors. */
  goWallow(): void;
}
const script = (): Ropvale | undefined => pageObject<Ropvale>('ropvale');

const MINOR = '您为未满18周岁未成年人\n现根据相关规定,无法向您提供服务。';

/** A page of a channel that tells of each player whether he is of age. */
export class YUPESdk extends PageSdk {
  override id = PLATFORM_ID.YUPE;
  override kf = false;

  constructor() {
    super(MsgActionDefine.GOH5PAY);
  }

  protected override takeUser(): boolean {
    const [userId, time] = ['userId', 'time'].map((key) => `${this.getUrlParams(key)}`);
    // Time comes before user id and key, with nothing between them; another order gives another
    // hash and refuses everybody.
    if (!this.isSigned(time + userId + this.key)) return this.refuse();
    // A missing, empty or unreadable value becomes 0 and counts as unknown age, so a gap in the
    // address never lets anybody in.
    const isAdult = Number(this.getUrlParams('isAdult')) || 0;
    if (isAdult === -1) return this.refuse(MINOR);
    if (isAdult === 0) {
      script()?.goWallow();
      // That page says the rest: nothing loads behind it, and nothing has failed.
      return this.refuse('');
    }
    // Written only after the checks, so a refused visitor leaves no login data behind.
    CONFIG.PLATFORM_UID = userId;
    CONFIG.msgName = this.getUrlParams('username') ?? '';
    CONFIG.msgToken = `${this.getUrlParams('sign')}`;
    CONFIG.msgSignTs = time;
    return true;
  }

  protected override payOrder({ shopId, prepayId }: AppMsg.QQXcxPay): void {
    const good = this.goodOf(shopId);
    if (!good) return;
    UIUtil.closeLoading();
    const fen = 100 * amountOf(good.price);
    const time = Math.floor(TimeUtil.getCurrTime());
    // Good 125 at 30 yuan signs the key, then '125', '3000' and the time, without separators. The
    // very same fen and time must go to payV3, so the time is rounded down once and kept.
    const sign = MD5.hex_md5(`${this.key}${good.id}${fen}${time}`);
    const done = (): void => UIUtil.closeLoading();
    script()?.payV3(Number(this.appId), prepayId, '', good.id, good.name, fen, time, '', sign, done);
  }
}
