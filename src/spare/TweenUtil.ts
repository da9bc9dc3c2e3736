import type { Counted } from '../core/effects/TweenTools';
import { type Tween, tween } from '../engine/tween';

const STEP = 50;
const FEWEST_STEPS = 5;

export class TweenUtil {
  /** Counts a label from one number to another in equal steps; whatever is chained to the answer comes after it. */
  static AddLabel(label: Counted | null | undefined, from: number, to: number, ms: number, prefix = 'x'): Tween {
    const show = (value: number): void => {
      if (label) label.text = prefix + Math.floor(value);
    };
    const move = tween({});
    if (!label || !(ms > 0)) {
      show(to);
      return move;
    }
    const steps = Math.max(FEWEST_STEPS, Math.floor(ms / STEP));
    for (let i = 1; i <= steps; i++) move.wait(ms / steps).call(show, undefined, from + ((to - from) * i) / steps);
    return move.call(show, undefined, to);
  }
}
