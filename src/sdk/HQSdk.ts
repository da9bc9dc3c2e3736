import type { Order } from '../core/session/BaseSdk';
import * as UIUtil from '../core/ui/UIUtil';
import { LocalSdk } from './LocalSdk';

/** A channel that names nobody: its players are known by the key of their last login. It sells nothing for money. */
export class HQSdk extends LocalSdk {
  override id = 10_000;
  override kf = false;

  override getShop(_order: Order): void {
    UIUtil.closeLoading();
  }
}
