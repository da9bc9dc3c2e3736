/*
 * Draws a half-transparent pie over a container and redraws it each frame while time runs. `start`
 * records the length and callback and hooks `onTick` to the frames; `onTick` adds up the elapsed
 * time until it exceeds the total, then stops and calls back. `stop` ends a run early without the
 * callback.
 */
import { getTimer } from '../../engine/clock';
import { type Container, Shape } from '../../engine/display';
import { offFrame, onFrame } from '../../engine/ticker';

/**
 * Angle zero points right, so a quarter turn back is the top.
 */
const FIRST = -Math.PI / 2;
const FULL = 2 * Math.PI;

/** The shade over a skill button that shows how long it still cools down, or how far it is loaded. */
export class SkillMask {
  private readonly shape?: Shape;
  private readonly x: number = 0;
  private readonly y: number = 0;
  private readonly color: number;
  private total = 0;
  private count = 0;
  private last = 0;
  private done?: () => void;

  /** It fills up or empties out, clockwise from the top. */
  constructor(
    container: Container | null | undefined,
    private readonly radius: number,
    private readonly fillUp = false,
    scale = 1,
  ) {
    this.color = fillUp ? 0x05b131 : 0;
    if (!container) {
      console.error('技能模板參數有誤');
      return;
    }
    // For a scale near 1, `2 - scale` roughly undoes the shape's own scaling: width 100 at scale
    // 1.1 gives 45, drawn at 49.5.
    this.x = (container.width / 2) * (2 - scale);
    this.y = (container.height / 2) * (2 - scale);
    this.shape = new Shape();
    this.shape.scale.set(scale);
    container.addChild(this.shape);
  }

  start<P = undefined>(total: number, callback?: (param: P) => void, owner?: object | null, param?: P): void {
    if (total < 0) {
      console.error('start函數參數有誤');
      return;
    }
    // Drops a run still going, along with its callback, and keeps the tick from being hooked
    // twice.
    this.stop();
    this.total = total;
    this.count = 0;
    this.last = getTimer();
    this.done = () => callback?.call(owner, param as P);
    onFrame(this.onTick, this);
  }
  stop(): void {
    this.total = 0;
    this.done = undefined;
    offFrame(this.onTick, this);
    if (!this.shape?.destroyed) this.shape?.clear();
  }

  private onTick(): void {
    const now = getTimer();
    this.count += now - this.last;
    this.last = now;
    if (this.count > this.total) {
      // Taken out first because `stop` forgets it; stopping before the call lets the callback
      // start a new run.
      const { done } = this;
      this.stop();
      done?.();
      return;
    }
    // Without a shape nothing is drawn, yet the time still counts and the callback still comes.
    if (!this.shape || this.shape.destroyed) return;
    const turn = FIRST + (this.total ? this.count / this.total : 0) * FULL;
    // At 250 of 1000 the turn is at angle 0: filling covers the top right quarter, emptying the
    // other three.
    const [from, to] = this.fillUp ? [FIRST, turn] : [turn, FIRST + FULL];
    this.shape.clear();
    this.shape.moveTo(this.x, this.y).arc(this.x, this.y, this.radius, from, to).closePath();
    this.shape.fill({ color: this.color, alpha: 0.5 });
  }
}
