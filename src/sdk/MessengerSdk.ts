/*
 * Carries login, shares and start reports through the api, which a subclass must create before
 * these methods run; EWSdk does so in registEvent. The reward promised in clickAD waits until
 * checkAD learns whether the share counted.
 */
import { App } from '../core/App';
import { CONFIG } from '../core/CONFIG';
import { NetManager } from '../core/net/NetManager';
import { AppMsg, MsgActionDefine } from '../proto';
import type { Done } from './ChannelSdk';
import type { MessengerAPI } from './MessengerAPI';
import { MiniSdk } from './MiniSdk';

/** What a share brings, by the kind that was promised. */
const REWARDS: Readonly<Record<number, () => void>> = {
  1: () => CONFIG.openWelfaceView(),
  2: () => CONFIG.openGiftCenter(0, -1),
  3: () => NetManager.send(new AppMsg.Bankrupt({ state: 7, isAd: 3 }), MsgActionDefine.Bankrupt),
};

/** What mini-games of both great messengers share: a login by code, shares, and the report of whose share was followed. */
export abstract class MessengerSdk extends MiniSdk {
  protected abstract readonly api: MessengerAPI;

  override startGame(onDone?: Done): void {
    this.api.login((code) => {
      // The runtime yields a code and no account id, so the code travels as the token beside an id
      // of '0'.
      CONFIG.PLATFORM_UID = '0';
      CONFIG.msgToken = code;
      onDone?.();
    });
  }
  override getUserInfo(...asked: Parameters<MessengerAPI['getUserInfo']>): void {
    this.api.getUserInfo(...asked);
  }
  override clickAD(kind: number): void {
    // The promise is stored before the share opens, so that checkAD finds it afterwards.
    super.clickAD(kind);
    this.api.share();
  }
  override checkAD(): void {
    // A kind without an entry in REWARDS, such as 0, brings nothing.
    if (this.api.getShareSuc()) REWARDS[this.reward]?.();
    else this.clearAD();
  }

  override asyncData(kind: string | number): void {
    const { userid } = App.query ?? {};
    if (userid) NetManager.send(new AppMsg.QQInvInfo({ cardUserId: Number(userid) }), MsgActionDefine.QQInvInfo);
    // Emptied so that a later call doesn't report the same sender again.
    App.query = undefined;
    const modes = this.api.getModel();
    if (kind !== '1' || !modes) return;
    NetManager.send(new AppMsg.GameModel({ modes, scene: this.sceneText() }), MsgActionDefine.GameModel);
  }
  protected sceneText(): string {
    return `${App.scene}`;
  }
}
