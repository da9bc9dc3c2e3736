import { MatchStatus } from '../../../config/enums/status';
import { CONFIG } from '../../../core/CONFIG';
import { clearTimer, offFrame, onFrame, setTimer } from '../../../engine/ticker';
import { MarqueeRoom } from '../../base/MarqueeRoom';
import { DjsRoomUI } from './DjsRoomUI';

const PATIENCE = 5000;

/** The pond of a points match. */
export class DjsRoomView extends MarqueeRoom<DjsRoomUI> {
  /** Set by the controller: the last bullet has landed. */
  finish = (): void => {};
  private timer = -1;

  constructor() {
    super(new DjsRoomUI());
  }
  /** The last bullet is spent; others may still be under way. */
  override checkoutTime(): void {
    clearTimer(this.timer);
    this.timer = setTimer(() => this.checkout(), PATIENCE);
    onFrame(this.watch, this);
  }
  private watch(): void {
    if (!this.hits.updateSelfBullets()) this.checkout();
  }
  private checkout(): void {
    this.stopWatching();
    if (CONFIG.matchStatus === MatchStatus.END_MATCH) this.finish();
  }
  stopWatching(): void {
    clearTimer(this.timer);
    offFrame(this.watch, this);
  }
  override destroy(): void {
    this.stopWatching();
    super.destroy();
  }
}
