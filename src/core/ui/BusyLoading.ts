/*
 * Covers a wait and puts a limit on it. `playAni` starts the turning and two timers, one that
 * reveals the circle and one that calls `onTimeout`; `stopAni` ends all of them and takes the view
 * away, while `resetAni` begins the wait anew.
 */
import { group, picture, skinned } from '../../engine/skin';
import { clearTimer, setTimer } from '../../engine/ticker';
import { TweenTools } from '../effects/TweenTools';
import { UIBase } from '../UIBase';

const SHOWN_AFTER = 500;
const GIVES_UP_AFTER = 15_000;
const TURN = 1000;

const BusyLoadingSkin = group().with({
  root: group(
    { width: 180, height: 180, centerX: 0, centerY: 0 },
    picture('cui_busy_png', { centerX: 0, centerY: 0 }),
  ).with({
    circleBmp: group({ width: 150, height: 150, centerX: 0, centerY: 0, middle: true }, picture('cui_busyRing_png')),
  }),
});

/** Covers the stage at once and shows a turning circle when the waiting gets long. */
export class BusyLoading extends skinned(BusyLoadingSkin, UIBase) {
  private timerid = -1;
  private timer = -1;

  constructor(private readonly onTimeout: () => void) {
    super();
  }

  playAni(): void {
    // Without this a second call would leave the earlier timers running, and `onTimeout` would
    // come too early.
    this.stopTimers();
    // A wait that ends within 500 ms never shows the circle.
    this.root.visible = false;
    this.circleBmp.angle = 0;
    TweenTools.rotationLoop(this.circleBmp, TURN);
    this.timerid = setTimer(() => {
      this.root.visible = true;
    }, SHOWN_AFTER);
    this.timer = setTimer(this.onTimeout, GIVES_UP_AFTER);
  }
  playNoAni(): void {
    this.root.visible = false;
  }
  resetAni(): void {
    this.stopTimers();
    this.playAni();
  }
  stopAni(): void {
    this.stopTimers();
    this.removeFromParent();
  }

  private stopTimers(): void {
    clearTimer(this.timerid);
    clearTimer(this.timer);
    this.timerid = this.timer = -1;
    TweenTools.clearTween(this.circleBmp);
  }
}
