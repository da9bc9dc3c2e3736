import { BigWinBanner } from './BigWinBanner';

/** The banner of a win that is great even for its room. */
export class BaoFuBigWinEffect extends BigWinBanner {
  constructor(over: () => void) {
    const count = { from: 0.2, ms: 2500, step: 30, isEN: true };
    super({ armature: 'gjqh', font: 'heifont_fnt', scale: 1.3, room: 540, sound: 'big_win', ...count }, over);
  }
}
