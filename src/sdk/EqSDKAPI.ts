/*
 * Keeps the screen on from init onwards and passes a prepared order to the runtime's payment; here
 * only a failure is answered, by closing the loading display and showing a tip.
 */
import { popTips } from '../core/ui/tips';
import * as UIUtil from '../core/ui/UIUtil';
import { MessengerAPI } from './MessengerAPI';

/** The messenger whose runtime pays what the server has prepared. */
export class EqSDKAPI extends MessengerAPI {
  override init(): void {
    super.init();
    this.runtime.keepScreenOn();
  }
  pay(prepayId: string, starCurrency: number): void {
    const failed = (): void => {
      UIUtil.closeLoading();
      popTips('充值失败，错误：');
    };
    this.runtime.pay({ prepayId, starCurrency }, () => {}, failed);
  }
}
