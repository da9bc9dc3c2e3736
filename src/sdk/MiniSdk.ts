import { PlatUtils } from '../core/util/PlatUtils';
import { ChannelSdk } from './ChannelSdk';

/** A build inside the runtime of mini-games: the runtime knows its user from the start. */
export abstract class MiniSdk extends ChannelSdk {
  override isLogin = true;
  override firstStart = true;
  override loadType = 1;
  /** What the player is promised for a share; 0 is nothing. */
  protected reward = 0;

  /** The login itself waits for the player to start the game. */
  override login(): void {
    this.hearReplies();
  }
  /** These runtimes sell nothing on iOS. */
  override deleteShop(): boolean {
    return PlatUtils.isIos;
  }

  override clickAD(kind: number): void {
    this.reward = kind;
  }
  override getAD(): number {
    return this.reward;
  }
  override clearAD(): void {
    this.reward = 0;
  }
}
