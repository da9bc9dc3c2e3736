import { setClockSource } from './clock';
import { ticker } from './ticker';

/** Takes the clock over for a test: `pass` lets time go by, in steps of at most one frame. */
export const handClock = (): { now: number; pass: (ms: number, step?: number) => void } => {
  const hand = {
    now: 0,
    pass(ms: number, step = 16): void {
      for (let left = ms; left > 0; left -= step) {
        const taken = Math.min(left, step);
        hand.now += taken;
        ticker.step(taken);
      }
    },
  };
  setClockSource(() => hand.now);
  return hand;
};
