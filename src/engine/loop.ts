import { getTimer } from './clock';
import { isComputer } from './platform';
import { LONGEST_STEP, ticker } from './ticker';

/** A display refreshes a little early or late: a frame this close to its time counts as on time. */
const SLACK = 4;

/** Picks at most `most` frames a second out of those that a display offers, evenly. */
export const pace = (most = 60): ((now: number) => boolean) => {
  const every = 1000 / most;
  let due = -Infinity;
  return (now) => {
    if (now < due - SLACK) return false;
    due = now - due < every ? due + every : now + every;
    return true;
  };
};

/** Calls back every `ms`, also in a hidden page, where browsers stretch a page's own timers to a minute. */
export const pulse = (run: () => void, ms: number): (() => void) => {
  try {
    const source = new Blob([`setInterval(() => postMessage(0), ${Number(ms)})`], { type: 'text/javascript' });
    const url = URL.createObjectURL(source);
    const worker = new Worker(url);
    worker.onmessage = run;
    return () => {
      worker.terminate();
      URL.revokeObjectURL(url);
    };
  } catch {
    const timer = setInterval(run, ms);
    return () => clearInterval(timer);
  }
};

export interface LoopOptions {
  /** Draws what the step has changed. */
  draw: () => void;
  /** On a PC the game goes on in a hidden tab; a phone or mini-game build stands still there. */
  runsHidden?: boolean;
}

/** The page's frame loop: steps the ticker and draws, until the answer is called. */
export const startLoop = ({ draw, runsHidden = isComputer() }: LoopOptions): (() => void) => {
  const onTime = pace();
  let before = getTimer();
  let standing = false;
  let frame = 0;
  let stopPulse: (() => void) | undefined;

  const step = (): void => {
    const now = getTimer();
    const ms = now - before;
    before = now;
    ticker.step(ms);
  };
  const onFrame = (now: number): void => {
    frame = requestAnimationFrame(onFrame);
    if (!onTime(now)) return;
    step();
    draw();
  };
  const onVisibility = (): void => {
    stopPulse?.();
    stopPulse = undefined;
    if (document.hidden && runsHidden) stopPulse = pulse(step, 1000);
    // What a standing game missed is not made up for.
    if (standing) before = getTimer();
    standing = document.hidden && !runsHidden;
  };

  ticker.ahead = () => (ticker.paused || standing ? 0 : Math.min(getTimer() - before, LONGEST_STEP));
  document.addEventListener('visibilitychange', onVisibility);
  onVisibility();
  frame = requestAnimationFrame(onFrame);
  return () => {
    cancelAnimationFrame(frame);
    stopPulse?.();
    document.removeEventListener('visibilitychange', onVisibility);
    ticker.ahead = () => 0;
  };
};
