import { CenterEvent } from '../core/CenterEvent';
import { Log } from '../core/Log';
import { NetManager } from '../core/net/NetManager';
import type { Order } from '../core/session/BaseSdk';
import { reLogin } from '../core/session/GlobalManager';
import { popTips } from '../core/ui/tips';
import * as UIUtil from '../core/ui/UIUtil';
import { readJson } from '../core/util/json';
import { shell } from '../engine/shell';
import { AppMsg, MsgActionDefine } from '../proto';
import { ChannelSdk, type Done } from './ChannelSdk';

/** What shells say of their user: each channel has its own names for it. */
export type ShellUser = Readonly<Record<string, string | undefined>>;
/** How a payment ended; shells write numbers as numbers or as texts. */
export interface Payment {
  code: number | string;
}

/** A build inside a phone's app, whose shell carries the channel: calls with a text out, answers with data in a text back. */
export abstract class ShellSdk extends ChannelSdk {
  private onLogin?: Done;

  override registEvent(): void {
    this.hear<ShellUser>(CenterEvent.NATIVE_LOGIN_QD, (answer) => this.onLoginBack(answer));
    this.hear<Payment>(CenterEvent.NATIVE_PAY_QD, (answer) => this.onPayBack(answer));
    this.hear<{ code: number; modes: string }>(CenterEvent.NATIVE_DATA_QD, ({ code, modes }) => {
      if (Number(code) === 1) NetManager.send(new AppMsg.GameModel({ modes }), MsgActionDefine.GameModel);
    });
  }
  protected hear<T extends object>(name: string, then: (answer: T) => void): void {
    shell().listen(name, (text) => {
      const answer = readJson<T>(text);
      if (answer) then(answer);
    });
  }
  protected call(name: string, content: object | string): void {
    shell().call(name, typeof content === 'string' ? content : JSON.stringify(content));
  }
  /** The shell answers with what it knows of channel, payment and device. */
  protected askForChannel(): void {
    this.call(CenterEvent.SNATIVE_CANNEL_DATA, 'getID');
  }
  protected report(role: object | string): void {
    this.call(CenterEvent.SNATIVE_DATA_QD, role);
  }

  // ── The login ──────────────────────────────────────────────────────────────

  override login(onDone?: Done): void {
    this.isLogin = false;
    this.onLogin = onDone;
    this.hearReplies();
    this.call(CenterEvent.SNATIVE_LOGIN_QD, 'login');
  }
  protected onLoginBack(answer: ShellUser): void {
    if (answer.key === 'login') {
      this.isLogin = true;
      this.takeUser(answer);
      if (this.onLogin) this.startGame(this.onLogin);
    } else if (answer.key === 'logout') {
      Log.debug('登出');
      this.isLogin = false;
      reLogin();
    }
  }
  /** Puts the user where the login request finds him. */
  protected takeUser(_user: ShellUser): void {}
  override startGame(onDone?: Done): void {
    if (!this.isLogin) {
      popTips('您还未登陆账号哦~');
      return;
    }
    this.onLogin = undefined;
    onDone?.();
  }
  override loginOut(): void {
    this.isLogin = false;
    this.call(CenterEvent.SNATIVE_LOGIN_QD, 'logout');
    reLogin();
  }
  override clearAD(): void {
    this.isLogin = false;
  }

  // ── The payment ────────────────────────────────────────────────────────────

  /** Shells that need no order of the server take them by themselves. */
  override getShop({ shopid, buyDqNum, yhItem }: Order): void {
    this.pay({ shopid, buyDqNum, yhItem });
  }
  protected pay(order: object | string): void {
    this.call(CenterEvent.SNATIVE_PAY_QD, order);
  }
  /** What was bought comes from the server. */
  protected onPayBack(_payment: Payment): void {
    UIUtil.closeLoading();
  }
}
