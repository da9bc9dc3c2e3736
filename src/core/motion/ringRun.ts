import { SoundMgr } from '../sound/SoundMgr';
import { after, type Script } from './script';

/** A light runs round a ring of so many places; answers where it has stopped. */
export function* ringRun(
  size: number,
  from: number,
  steps: number,
  /** What passes before a step, always or by its number from 1 on. */
  ms: number | ((step: number) => number),
  light: (at: number) => void,
  sound = 'game_turntable',
): Script<number> {
  for (let step = 1; step <= steps; step++) {
    yield after(typeof ms === 'number' ? ms : ms(step));
    SoundMgr.playSound(sound);
    light((from + step) % size);
  }
  return (from + steps) % size;
}
/** How far it is to a place; the place itself is a whole round away. */
export const stepsTo = (size: number, from: number, to: number): number => ((to - from + size - 1) % size) + 1;
