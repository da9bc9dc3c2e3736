import { PropEnum } from '../../config/enums/items';
import { clearTimer, setTimer } from '../../engine/ticker';
import type { MsgActionDefine } from '../../proto';
import type { Reward } from '../config/bag';
import { NotifyEnum } from '../NotifyEnum';
import { NetManager } from '../net/NetManager';
import { _Notification_ } from '../notify';
import * as UIUtil from '../ui/UIUtil';
import { Waiting } from '../ui/waiting';
import { coinsHere } from './payouts';
import { spend, syncBagItem } from './rewards';

const PATIENCE = 5000;
/** A purse that is set right between two payments would jump: that waits until nothing was paid for so long. */
const REST = 1000;
let catchingUp = -1;
/** What was paid or given back isn't certain: the totals tell. */
const catchUp = (): void => {
  clearTimer(catchingUp);
  catchingUp = setTimer(() => {
    catchingUp = -1;
    _Notification_.send(NotifyEnum.SYNC_MAJOR);
  }, REST);
};

const question = new Waiting();
/**
 * Asks for what the player waits for and needs no order. Fingers are kept away until somebody calls `answered`, as the pages
 * of events do. What a page only keeps up to date with is sent without it.
 */
export const askAndWait = (message: object, id: number): void => {
  question.begin();
  NetManager.send(message, id);
};
/** The server has spoken, or nobody wants to hear it any more. */
export const answered = (): void => {
  if (question.isOn) question.end();
};

/**
 * One request at a time: the next may go once the answer is there, or when none has come for long enough. What it costs
 * leaves the purses with it. Fingers are kept away meanwhile.
 */
export class Order {
  /** False where the pond goes on, or where whoever taps too early is told so. */
  covers = true;
  private timer = -1;
  private cost: readonly Reward[] = [];
  private isSent = false;
  /** One was given up. Its answer may still come, and be taken for that of the next. */
  private isInDoubt = false;
  /** Totals were on their way as it was paid: they come without it. */
  private isOvertaken = false;

  /** `onEnd` frees the controls, however it ended; before it `onLate` hears that no answer has come. */
  constructor(
    private readonly onEnd?: () => void,
    private readonly onLate?: () => void,
    private readonly patience = PATIENCE,
  ) {}

  get isOpen(): boolean {
    return this.timer !== -1;
  }
  /** False while another is on its way. */
  begin(): boolean {
    if (this.isOpen) return false;
    this.timer = setTimer(() => {
      this.onLate?.();
      this.leave();
    }, this.patience);
    return true;
  }
  /** Sends it, unless another is on its way. */
  ask(cost: readonly Reward[], message: object, id: (typeof MsgActionDefine)[keyof typeof MsgActionDefine]): boolean {
    if (!this.begin()) return false;
    // Where something else is played for, the counter of coins shows that.
    this.cost = cost.filter(({ itemId }) => itemId !== PropEnum.GOLD || itemId === coinsHere());
    this.isSent = true;
    if (cost.length) {
      this.isOvertaken = NetManager.totalsAsked > 0 || catchingUp !== -1;
      clearTimer(catchingUp);
      catchingUp = -1;
    }
    if (this.covers) UIUtil.startLoading();
    spend(this.cost);
    NetManager.send(message, id);
    return true;
  }
  /** The answer is there: a refusal gives the cost back. Tells whether it was still awaited. */
  end(refused = false): boolean {
    const awaited = this.isOpen;
    const { cost, isOvertaken } = this;
    if (this.isSent && this.covers) UIUtil.closeLoading();
    clearTimer(this.timer);
    this.timer = -1;
    this.cost = [];
    this.isSent = this.isOvertaken = false;
    if (refused) syncBagItem(cost);
    this.onEnd?.();
    if (this.isInDoubt) {
      // The totals that were asked for then don't know what was paid since. The last answer is one that nobody awaits.
      this.isInDoubt = awaited;
      _Notification_.send(NotifyEnum.SYNC_MAJOR);
      return awaited;
    }
    // A refusal names no request: it may have been meant for another.
    if (isOvertaken || (refused && cost.length)) catchUp();
    return awaited;
  }
  /** Nobody hears the answer any more: the window closes, or it took too long. The totals tell what became of it. */
  leave(): void {
    const { isSent } = this;
    this.isInDoubt = this.isOvertaken = false;
    this.end();
    if (!isSent) return;
    this.isInDoubt = true;
    _Notification_.send(NotifyEnum.SYNC_MAJOR);
  }
}
