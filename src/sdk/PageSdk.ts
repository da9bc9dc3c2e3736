import { CONFIG } from '../core/CONFIG';
import type { Order } from '../core/session/BaseSdk';
import { MD5 } from '../core/util/MD5';
import { buildSettings, refuseOnSplash } from '../engine/page';
import type { AppMsg } from '../proto';
import { ChannelSdk, type Done, type Reply } from './ChannelSdk';

const FORGED = '非法访问~';

/** A build that runs as a page of its channel: the page's address names the player and bears a sign. */
export abstract class PageSdk extends ChannelSdk {
  override isH5 = true;
  override loadType = 1;
  protected override readonly replies: readonly Reply[];

  /** One message asks for an order, and brings it. */
  constructor(private readonly payAction: number) {
    super();
    this.replies = [[payAction, (order: AppMsg.QQXcxPay) => this.payOrder(order)]];
  }

  protected get key(): string {
    return buildSettings().channel.key;
  }
  protected get appId(): string {
    return buildSettings().channel.appId;
  }
  /** Whether the address bears the sign of this text; who comes with a forged one gets no further. */
  protected isSigned(text: string): boolean {
    return MD5.hex_md5(text) === this.getUrlParams('sign');
  }

  /** Runs before anything is loaded. The login screen asks again, with nobody who waits. */
  override login(onDone?: Done): void {
    if (!onDone) return;
    this.hearReplies();
    if (!this.takeUser()) return;
    this.isLogin = true;
    onDone();
  }
  /** Takes the player from the address; false for who may not play, and has been told so. */
  protected abstract takeUser(): boolean;
  protected refuse(text = FORGED): false {
    refuseOnSplash(text);
    return false;
  }
  override startGame(onDone?: Done): void {
    this.isLogin = true;
    onDone?.();
  }
  override clearAD(): void {
    this.isLogin = false;
  }

  override getShop(order: Order): void {
    this.askForOrder(this.payAction, order);
  }
  protected abstract payOrder(order: AppMsg.QQXcxPay): void;
}

/** A player who comes with a token alone: the server learns from the channel who that is. */
export abstract class TokenPageSdk extends PageSdk {
  protected override takeUser(): boolean {
    const token = this.getUrlParams('token');
    CONFIG.PLATFORM_UID = '0';
    CONFIG.msgToken = `${token}`;
    const text = `appid=${this.appId}&time=${this.getUrlParams('time')}&token=${token}${this.key}`;
    return this.isSigned(text) || this.refuse();
  }
}
