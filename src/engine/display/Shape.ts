import { Graphics, GraphicsContext } from 'pixi.js';
import { bury, resized } from './Group';

/** A vector shape; `clear` and draw it anew as often as needed. Its size is that of what is drawn, before its own scale. */
export class Shape extends Graphics {
  #w?: number;
  #h?: number;

  constructor() {
    super();
    // However large, it takes on the colours of what holds it.
    this.context.batchMode = 'batch';
  }

  override get width(): number {
    return this.#w ?? Math.max(0, this.bounds.maxX);
  }
  /** Keeps a place of that size for it; the drawing stays as it is. */
  override set width(value: number) {
    this.#w = value;
    resized(this);
  }
  override get height(): number {
    return this.#h ?? Math.max(0, this.bounds.maxY);
  }
  override set height(value: number) {
    this.#h = value;
    resized(this);
  }
  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    // Who draws it anew in every frame may be the last to learn.
    this.context = new GraphicsContext();
    bury(this);
  }
}
