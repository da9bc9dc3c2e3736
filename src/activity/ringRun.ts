import { after, type Script } from '../core/motion/script';
import { SoundMgr } from '../core/sound/SoundMgr';

/** A light runs round a ring of so many places; answers where it has stopped. */
export function* ringRun(
  size: number,
  from: number,
  steps: number,
  ms: number,
  light: (at: number) => void,
): Script<number> {
  for (let step = 1; step <= steps; step++) {
    yield after(ms);
    SoundMgr.playSound('game_turntable');
    light((from + step) % size);
  }
  return (from + steps) % size;
}
/** How far it is to a place; the place itself is a whole round away. */
export const stepsTo = (size: number, from: number, to: number): number => ((to - from + size - 1) % size) + 1;
