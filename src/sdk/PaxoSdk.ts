import { PLATFORM_ID } from '../core/session/BaseSdk';
import { setOutTime } from '../core/session/GlobalManager';
import { getTimer } from '../engine/clock';
import type { AppMsg } from '../proto';
import { QESdk } from './QESdk';

/** A channel behind the same script that serves others in turn: the address names app and channel. */
export class PaxoSdk extends QESdk {
  override id = PLATFORM_ID.PAXO;
  override pLogin = true;
  private readonly isServed = this.getUrlParams('plat') === 'vlo';
  override kf = !this.isServed;

  protected override get appId(): string {
    return `${this.getUrlParams('appid')}`;
  }
  /** Who stays in the payment's page for long logs in anew. */
  protected override payOrder(order: AppMsg.QQXcxPay): void {
    setOutTime(getTimer());
    super.payOrder(order);
  }
  override asyncData(kind: string | number): void {
    super.asyncData(kind === '1' ? 1 : 2);
  }
  /** Of this script only the other channel logs in anew. */
  override replaceLogin(): void {}
  override getServerIndex(): number {
    return this.isServed ? 5 : -1;
  }
  override rmBind(): boolean {
    return this.isServed;
  }
}
