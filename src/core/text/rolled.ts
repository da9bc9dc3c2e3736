import { type Counted, type CountOptions, TweenTools } from '../effects/TweenTools';
import { moved, type Wait } from '../motion/script';
import { type Counter, LabelEffect } from './LabelEffect';

/** A number rolls on a label. */
export const rolled = (label: Counted, from: number, to: number, ms: number, options?: CountOptions): Wait =>
  moved(TweenTools.TweenGoldAdd(label, from, to, ms, options));
/** An amount rolls, as large as all amounts are shown. */
export const rolledCoins =
  (label: Counter, from: number, to: number, ms: number): Wait =>
  (go) => {
    const roll = new LabelEffect();
    roll.playEffect(label, { initNum: from, num: to, time: ms, regulator: 50, isEN: true, endCall: () => go() });
    return () => roll.clearEffect();
  };
