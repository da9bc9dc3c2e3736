/*
 * Counts down to the moment when a player with an empty purse may claim coins, and sends the claim
 * on a tap. startTick takes the remaining time from the player's data, and a repeating timer then
 * lowers it second by second. The text on show doubles as the state: a tap claims only when it
 * reads READY.
 */
import { NetManager } from '../../core/net/NetManager';
import { um } from '../../core/session/player';
import { popTips } from '../../core/ui/tips';
import { DARKENS, UIWrap } from '../../core/ui/UIWrap';
import { TimeUtil } from '../../core/util/TimeUtil';
import { clearTimer, setRepeater } from '../../engine/ticker';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { SupplySkin } from './barSkins';

/** What a player's own message about his empty purse asks for. */
const CLAIM = 7;
const SECOND = 1000;
const READY = '点击领取';

/** Hangs over the own turret while the purse is empty: coins come when its time has run down. */
export class SupplyView extends SupplySkin {
  private seconds = 0;
  /**
   * Holds -1 until startTick sets the first timer.
   */
  private timer = -1;
  private readonly button = new UIWrap(this.root, ...DARKENS);

  constructor() {
    super();
    this.button.onClick = () => {
      if (this.timeTxt.text === READY) NetManager.send(new AppMsg.Bankrupt({ state: CLAIM }), Id.Bankrupt);
      else popTips('计时为零的时候才能领取哦~');
    };
  }
  startTick(): void {
    // A time already past gives 0, not a negative number. With an end at 1060 and the clock at
    // 1000 it starts from 60.
    this.seconds = Math.max(0, um().getBankruptTime() - TimeUtil.getCurrTime());
    this.show();
    // A second start replaces the running timer; two at once would count twice as fast.
    clearTimer(this.timer);
    this.timer = setRepeater(() => this.tick(), SECOND);
  }
  private tick(): void {
    // From 2 the first tick shows 1 and the second reaches 0, stops the timer and writes READY. A
    // start at 0 gets there on its first tick.
    this.seconds--;
    if (this.seconds > 0) {
      this.show();
      return;
    }
    clearTimer(this.timer);
    this.timeTxt.text = READY;
  }
  private show(): void {
    this.timeTxt.text = TimeUtil.sceonds2MinStr(this.seconds);
  }

  override destroy(): void {
    if (this.destroyed) return;
    // A timer left running would write to a destroyed text.
    clearTimer(this.timer);
    this.button.destroy();
    super.destroy({ children: true });
  }
}
