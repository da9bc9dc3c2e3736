/*
 * Only sets the look: BigWinBanner does the playing, and counts from zero over 2000 ms here.
 */
import { BigWinBanner } from './BigWinBanner';

/** The banner of a great win. */
export class BaoFuEffect extends BigWinBanner {
  constructor(over: () => void) {
    const count = { from: 0, ms: 2000, step: 50, isEN: false };
    super({ armature: 'djqh', font: 'font4_fnt', scale: 1, room: 350, sound: 'sEffect_baofu', ...count }, over);
  }
}
