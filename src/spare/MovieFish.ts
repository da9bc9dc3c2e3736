/*
 * Takes a clip off the screen at its chosen event and then calls back once. The constructor
 * doesn't listen yet: initEvent or resetEvent has to be called for that.
 */
import { Clip } from '../engine/clip';

type Ending = 'complete' | 'frameEvent';

/** A clip that plays once, tells so and removes itself. */
export class MovieFish extends Clip {
  constructor(
    sheet: string,
    private ending: Ending = 'complete',
    private callback?: (() => void) | null,
  ) {
    super(sheet);
  }

  initEvent(): void {
    // Called twice, it still leaves a single listener.
    this.off(this.ending, this.finish, this);
    this.once(this.ending, this.finish, this);
  }
  resetEvent(ending: Ending = 'complete', callback?: (() => void) | null): void {
    // Must run before the ending changes, or the old event would keep its listener.
    this.off(this.ending, this.finish, this);
    this.ending = ending;
    this.callback = callback;
    this.initEvent();
  }
  /** Removes it without a word. */
  clear(): void {
    this.off(this.ending, this.finish, this);
    this.callback = undefined;
    this.stop();
    this.removeFromParent();
  }

  private finish(): void {
    // Kept aside because clear drops it; called last, it may set up the clip again.
    const { callback } = this;
    this.clear();
    callback?.();
  }
}
