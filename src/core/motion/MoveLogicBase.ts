import type { Container } from '../../engine/display';
import { removeTweens, tween } from '../../engine/tween';

/** Carries a bullet, or what moves like one, to a point in a straight line; used again for every leg. */
export class MoveLogicBase {
  private sprite?: Container;
  private x = 0;
  private y = 0;
  private duration = 0;
  private isEnd = false;
  private auto = false;

  /** With `autoEnd` the sprite leaves the stage as it arrives. Nothing moves before `start`. */
  create(sprite: Container, x: number, y: number, duration: number, autoEnd: boolean): void {
    this.sprite = sprite;
    this.x = x;
    this.y = y;
    this.duration = duration;
    this.auto = autoEnd;
    this.isEnd = false;
  }
  start(): void {
    const { sprite, x, y, duration } = this;
    if (!sprite) return;
    const leg = tween(sprite).to({ x, y }, duration);
    if (this.auto) leg.call(this.arrive, this);
  }
  end(): void {
    if (!this.sprite) return;
    this.isEnd = false;
    this.auto = false;
    removeTweens(this.sprite);
    this.sprite = undefined;
  }

  /** Whether it still has to end by itself. */
  get autoEnd(): boolean {
    return this.auto;
  }
  /** Whether a move that ends by itself has arrived. */
  getIsEnd(): boolean {
    return this.isEnd;
  }

  private arrive(): void {
    this.isEnd = true;
    this.auto = false;
    if (!this.sprite) return;
    removeTweens(this.sprite);
    this.sprite.removeFromParent();
  }
}
