import { clearTimer, setTimer } from '../../engine/ticker';

type Play = () => void;

/**
 * One show at a time: what is asked for meanwhile waits, and the newest goes first. A show that is to begin later keeps its
 * place from the moment it is asked for.
 */
export class Turns {
  private waiting: { play: Play; delay: number }[] = [];
  private timer = -1;

  constructor(private readonly isPlaying: () => boolean | undefined) {}

  ask(play: Play, delay = 0): void {
    if (this.timer !== -1 || this.isPlaying()) this.waiting.push({ play, delay });
    else this.start(play, delay);
  }
  /** Called by a show that has ended. */
  next(): void {
    const newest = this.waiting.pop();
    if (newest) this.start(newest.play, newest.delay);
  }
  /** Nothing follows any more; what plays goes on. */
  clear(): void {
    this.waiting = [];
    clearTimer(this.timer);
    this.timer = -1;
  }

  private start(play: Play, delay: number): void {
    if (!(delay > 0)) {
      play();
      return;
    }
    this.timer = setTimer(() => {
      this.timer = -1;
      play();
    }, delay);
  }
}
