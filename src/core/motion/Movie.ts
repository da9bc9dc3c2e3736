import { getTimer } from '../../engine/clock';
import { Picture } from '../../engine/display';
import { clearTimer, setRepeater } from '../../engine/ticker';

/** Milliseconds a picture stands. */
const STEP = 200;

/** A flip-book of numbered pictures: the chat's emojis. */
export class Movie extends Picture {
  private interval = -1;
  private index = 0;
  private playing = false;

  /** Shows `prefix0`, `prefix1` … in turn for so many milliseconds; ignored until `destroy` has ended the last show. */
  show(prefix: string, count: number, duration: number, done?: () => void): void {
    if (this.playing) return;
    this.playing = true;
    const start = getTimer();
    this.index = 0;
    this.key = prefix + this.index;
    this.interval = setRepeater(() => {
      if (getTimer() - start > duration) {
        clearTimer(this.interval);
        done?.();
        return;
      }
      this.index = (this.index + 1) % count;
      this.key = prefix + this.index;
    }, STEP);
  }

  /** Ends the show; the movie can show again. */
  override destroy(): void {
    clearTimer(this.interval);
    this.interval = -1;
    this.playing = false;
    this.key = '';
    this.removeFromParent();
  }
}
