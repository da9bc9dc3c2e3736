/*
 * Holds the channel's SDK and builds the login that fits it. Channels in `selfQDs` log in with
 * account and password, the others with what the channel left in CONFIG. `init` has to put the
 * real SDK in place before `toLogin`, since every choice here reads `qd`.
 */
import { AppMsg, MsgActionDefine } from '../../proto';
import { CONFIG } from '../CONFIG';
import { Log } from '../Log';
import { CacheModel } from '../model/CacheModel';
import { NetManager } from '../net/NetManager';
import { Director } from '../screens/Director';
import { BaseSdk, PLATFORM_ID } from './BaseSdk';
import { getUserId } from './player';

/** The channel that this build is given out on, and the login that belongs to it. */
export class QDModel {
  /**
   * Until `init` this is a plain channel with id 1, which is not among `selfQDs`.
   */
  static qd = new BaseSdk();
  /** Channels whose players have the game's own accounts. */
  static readonly selfQDs: readonly number[] = [
    PLATFORM_ID.LOCAL,
    PLATFORM_ID.GW,
    PLATFORM_ID.HQ,
    PLATFORM_ID.FE,
    PLATFORM_ID.JU,
  ];

  static init(sdk: BaseSdk): void {
    // Set before its events are registered, so that a handler finds the new channel here.
    QDModel.qd = sdk;
    sdk.registEvent();
  }
  static mySelf(): boolean {
    return QDModel.selfQDs.includes(QDModel.qd.id);
  }
  /** Whose talk with customer service is kept on this device. */
  static getUID(): number {
    // With own accounts the id comes from the cached record, and is 0 when there is none.
    return QDModel.mySelf() ? (Director.getModelByKey(CacheModel).getCurRecord()?.userid ?? 0) : getUserId();
  }

  static toLogin(): void {
    const { qd } = QDModel;
    if (QDModel.mySelf()) {
      const request = new AppMsg.LoginReq({
        userId: CONFIG.USER_ID,
        account: CONFIG.ACCOUNT,
        platformId: qd.getCannelID(),
        password: CONFIG.PASSWORD,
        lsk: CONFIG.LSK,
      });
      if (qd.id === PLATFORM_ID.GW) {
        const [flag1, flag2] = qd.flags;
        Object.assign(request, { flag1, flag2, flag3: qd.zfType });
      }
      NetManager.send(request, MsgActionDefine.LoginReq);
    } else {
      // The fields are the same for both; only the message id differs for HWQUICK.
      const action = qd.id === PLATFORM_ID.HWQUICK ? MsgActionDefine.LoginQDReqTT : MsgActionDefine.LoginQDReq;
      NetManager.send(QDModel.channelLogin(), action);
    }
    Log.info(`发送了登陆消息${qd.id}`);
  }
  private static channelLogin(): AppMsg.LoginQDReq {
    const { qd } = QDModel;
    // A build that must not sell reports level 1, whatever `msgLv` holds.
    const request = new AppMsg.LoginQDReq({
      platformUId: CONFIG.PLATFORM_UID,
      platformId: qd.getCannelID(),
      token: CONFIG.msgToken,
      lsk: CONFIG.LSK,
      isYK: qd.getIsGuest() ? 1 : 0,
      sdkLevel: qd.deleteShop() ? 1 : CONFIG.msgLv,
    });
    // The optional fields stay unset when CONFIG has nothing for them.
    if (CONFIG.msgSignTs) request.sdkTs = CONFIG.msgSignTs;
    if (CONFIG.msgName) request.sdkName = CONFIG.msgName;
    if (qd.id === PLATFORM_ID.HW) request.flag1 = qd.flags[0];
    // Neither of the two sends an openId, but only HW sends its first flag.
    const huawei = qd.id === PLATFORM_ID.HW || qd.id === PLATFORM_ID.HWQUICK;
    if (CONFIG.msgQdToken && !huawei) request.openId = CONFIG.msgQdToken;
    return request;
  }

  static resetGame(fromPay = false): void {
    if (fromPay && QDModel.qd.isH5) QDModel.qd.closePay();
  }
}
