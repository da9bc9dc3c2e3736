import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { ModelBase } from '../screens/ModelBase';
import { TimeUtil } from '../util/TimeUtil';

/** The offer that a newcomer gets with the first room, and how long it lasts. */
export class RoomFirstGiftMoedl extends ModelBase {
  readonly GiftIds = [27, 60, 61];
  giftIds = -1;
  /** Seconds left. */
  giftTimes = 0;

  override clear(): void {
    this.giftIds = -1;
    this.giftTimes = 0;
  }
  override destroy(): void {}

  /** Finds the offer in a push; its place there, or -1. */
  getHaveFirstGiftIds(shopIds: readonly number[], expireTimes: readonly number[]): number {
    const at = shopIds.findIndex((id) => this.GiftIds.includes(id));
    if (at < 0) return -1;
    this.giftIds = shopIds[at];
    this.giftTimes = Number(expireTimes[at]) / 1000;
    return at;
  }
  reduceFirstGiftLastTime(seconds: number): void {
    this.giftTimes -= seconds;
    if (this.giftTimes <= 0) _Notification_.send(NotifyEnum.FIRST_ROOMGIFT_FINISH);
  }
  IsHaveXG(): boolean {
    return this.giftIds > 0 && this.giftTimes > 0;
  }
  getTimerDesc(): string {
    return TimeUtil.sceonds2MinStr(this.giftTimes, false);
  }
}
