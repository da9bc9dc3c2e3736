import { clearTimer, setTimer } from '../../engine/ticker';
import type { Spotlight } from './Spotlight';

type Play = () => void;

/**
 * One show at a time: what is asked for meanwhile waits, and the newest goes first; those of one `line` keep their order. A
 * show that is to begin later keeps its place from the moment it is asked for.
 */
export class Turns {
  private waiting: { play: Play; delay: number; line?: string }[] = [];
  private timer = -1;

  /** `place` is theirs from the catch on until the last of them has ended. */
  constructor(
    private readonly isPlaying: () => boolean | undefined,
    private readonly place?: Spotlight,
  ) {}

  ask(play: Play, delay = 0, line?: string): void {
    if (this.timer !== -1 || this.isPlaying()) this.waiting.push({ play, delay, line });
    else this.start(play, delay);
    this.place?.hold(this, () => this.timer !== -1 || this.waiting.length > 0 || !!this.isPlaying());
  }
  /** Called by a show that has ended. */
  next(): void {
    const line = this.waiting.at(-1)?.line;
    const at = line ? this.waiting.findIndex((one) => one.line === line) : -1;
    const [next] = this.waiting.splice(at, 1);
    if (next) this.start(next.play, next.delay);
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
