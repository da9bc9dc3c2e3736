import type { PointData } from 'pixi.js';
import { Group, whenOnStage } from './Group';

/** A group that takes touches on its whole rectangle, drawn or not, and learns when it first stands on the stage. */
export class Component extends Group {
  constructor() {
    super();
    this.eventMode = 'static';
    whenOnStage(this, () => this.childrenCreated());
  }
  containsPoint({ x, y }: PointData): boolean {
    return x >= 0 && y >= 0 && x < this.width && y < this.height;
  }
  /** Runs once, when the component first stands on the stage. */
  protected childrenCreated(): void {}
}
