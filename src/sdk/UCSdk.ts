/*
 * Logs in and pays through the runtime of a mini-game. startGame fetches a login code and goes on
 * with the callback it was given, or asks the player whether to try again. getShop sends the order
 * with a description of the device, and the server's reply arrives through replies in pay, which
 * opens the runtime's payment and tells the player how it ended.
 */
import { CONFIG } from '../core/CONFIG';
import { Log } from '../core/Log';
import { NetManager } from '../core/net/NetManager';
import { type Order, PLATFORM_ID } from '../core/session/BaseSdk';
import { popTips } from '../core/ui/tips';
import * as UIUtil from '../core/ui/UIUtil';
import { miniGame } from '../engine/miniGame';
import { buildSettings } from '../engine/page';
import { AppMsg, MsgActionDefine } from '../proto';
import type { Done, Reply } from './ChannelSdk';
import { MiniSdk } from './MiniSdk';

const [PAID, CANCELLED] = [1, 2];
/** The key is written as the runtime takes it. */
const LANDSCAPE = { orientaiton: 2 };
const AGAIN = { title: '登录失败', text: '是否重新登录？', cancel: '退出游戏' };

/** The browser maker's mini-game: the server prepares each payment with a token. */
export class UCSdk extends MiniSdk {
  override id = PLATFORM_ID.NEWUC;
  protected override readonly replies: readonly Reply[] = [
    [MsgActionDefine.UCXCXPayRes, (order: AppMsg.UCXCXPayRes) => this.pay(order)],
  ];

  constructor() {
    super();
    miniGame().orient(LANDSCAPE, (ok) => Log.info(`landscape: ${ok}`));
  }
  /**
   * Each confirmed retry passes the same onDone on, so the game goes on once a later attempt
   * succeeds; declining leaves the game.
   */
  override startGame(onDone?: Done): void {
    const failed = (): void =>
      miniGame().ask(AGAIN, (isConfirmed) => {
        if (isConfirmed) this.startGame(onDone);
        else miniGame().exit();
      });
    miniGame().login((code = '') => {
      // The runtime hands over a code and no user id, so the id is set to '-1' and the code
      // travels as the token.
      CONFIG.PLATFORM_UID = '-1';
      CONFIG.msgToken = code;
      onDone?.();
    }, failed);
  }
  override deleteShop(): boolean {
    return false;
  }

  override getShop({ shopid, buyDqNum, yhItem }: Order): void {
    // Listening starts before the request is sent, so the reply cannot come too early.
    this.hearReplies();
    // The message has no field of its own for the device here: its JSON, encoded as for an
    // address, travels in prepayId.
    const device = encodeURI(JSON.stringify(miniGame().deviceInfoNow()));
    const request = new AppMsg.QQXcxPay({ shopId: Number(shopid), prepayId: device, buyDqNum, yhItem });
    NetManager.send(request, MsgActionDefine.UCXCXPayReq);
  }
  private pay({ token, orderId }: AppMsg.UCXCXPayRes): void {
    const end = (text: string): void => {
      UIUtil.closeLoading();
      popTips(text);
    };
    // The two callbacks read their codes differently: 1 means paid in the first, 2 means cancelled
    // in the second, and a 7 there is shown as 'code=7'. Both remove the loading cover, and
    // neither grants any goods.
    miniGame().pay(
      { biz_id: buildSettings().channel.businessId, token, order_id: orderId },
      (code) => end(code === PAID ? '支付成功~' : '支付异常~'),
      (code) => end(code === CANCELLED ? '取消支付~' : `支付异常:code=${code}`),
    );
  }
  override stopCheckPay(): void {
    UIUtil.closeLoading();
  }

  override asyncData(kind: string | number): void {
    if (kind !== '1') return;
    miniGame().deviceInfo(
      ({ model, platform, system }) => {
        // Missing values drop out with their names: a model A and a system B without a platform
        // give 'model=A_sys=B'.
        const parts = [model && `model=${model}`, platform && `_plat=${platform}`, system && `_sys=${system}`];
        const modes = parts.filter(Boolean).join('');
        NetManager.send(new AppMsg.GameModel({ modes }), MsgActionDefine.GameModel);
      },
      () => Log.info('no device'),
    );
  }
}
