import type { Catch } from '../shows/Win';
import { CatchShow } from './CatchShow';

/** The show of a small boss, from where it was caught. */
export class SmallActEffect extends CatchShow {
  show(caught: Catch, from: readonly [number, number], onEnd: () => void): void {
    this.start(caught, from, onEnd);
  }
  protected flyNum(): number {
    return 50;
  }
}
