import { type Counted, type CountOptions, TweenTools } from '../effects/TweenTools';
import { moved, type Wait } from '../motion/script';

/** A number rolls on a label. */
export const rolled = (label: Counted, from: number, to: number, ms: number, options?: CountOptions): Wait =>
  moved(TweenTools.TweenGoldAdd(label, from, to, ms, options));
