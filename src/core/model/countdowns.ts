import { ModelBase } from '../screens/ModelBase';
import { TimeUtil } from '../util/TimeUtil';

/** The seconds that an activity has left. Whoever sets them says what happens at the end. */
class Countdown {
  left = 0;
  private onEnd?: () => void;

  set(seconds: number, onEnd?: () => void): void {
    this.left = seconds;
    this.onEnd = onEnd;
  }
  reduce(seconds: number): number {
    this.left -= seconds;
    if (this.left <= 0) this.onEnd?.();
    return this.left;
  }
  /** Days and hours, or all down to the seconds. */
  text(kind = 1): string {
    if (this.left <= 0) return '';
    return kind === 1 ? TimeUtil.dayHoursStr(this.left) : TimeUtil.dayHoursMinSecondStr(this.left);
  }
}

class TimedModel extends ModelBase {
  private readonly time = new Countdown();
  override destroy(): void {}
  setLastTime(seconds: number, onEnd?: () => void): void {
    this.time.set(seconds, onEnd);
  }
  getLastTime(): number {
    return this.time.left;
  }
  reduceLastTime(seconds: number): number {
    return this.time.reduce(seconds);
  }
  getTimerDesc(kind?: number): string {
    return this.time.text(kind);
  }
}

/** The limited gift. */
export class LimitModel extends TimedModel {}
/** The divine-weapon show. */
export class NswzModel extends TimedModel {}
/** The sky tower. */
export class TttaModel extends TimedModel {}
/** The zero-price gift packs: their time may run out and they stay until the server says otherwise. */
export class ZeroBuyModel extends TimedModel {}
/** The two divine-weapon gifts. */
export class GBGfitModel extends TimedModel {
  private readonly second = new Countdown();
  setLastGB1Time(seconds: number, onEnd?: () => void): void {
    this.second.set(seconds, onEnd);
  }
  getLastGB1Time(): number {
    return this.second.left;
  }
  reduceLastGB1Time(seconds: number): number {
    return this.second.reduce(seconds);
  }
  getTimerDesc1(kind?: number): string {
    return this.second.text(kind);
  }
}
