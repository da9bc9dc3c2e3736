import { clearTimer, setTimer } from '../engine/ticker';

const PATIENCE = 5000;

/** One request at a time: the next may go once the answer is there, or when none has come for long enough. */
export class Pending {
  private timer = -1;

  constructor(private readonly onEnd?: () => void) {}

  /** False while another is on its way. */
  begin(): boolean {
    if (this.timer !== -1) return false;
    this.timer = setTimer(() => this.end(), PATIENCE);
    return true;
  }
  /** Whether an answer was still awaited. */
  end(): boolean {
    const awaited = this.timer !== -1;
    clearTimer(this.timer);
    this.timer = -1;
    this.onEnd?.();
    return awaited;
  }
}
