import { middle } from '../Spotlight';
import { Turns } from '../Turns';
import type { Win } from '../Win';
import { BaoFuBigWinEffect } from './BaoFuBigWinEffect';
import { BaoFuEffect } from './BaoFuEffect';

let banner: BaoFuEffect | undefined;
let greatBanner: BaoFuBigWinEffect | undefined;
const turns = new Turns(() => banner?.isPlaying, middle);
const greatTurns = new Turns(() => greatBanner?.isPlaying, middle);

export const playEndBaofu = (): void => turns.next();
export const playEndBaofuDB = (): void => greatTurns.next();

interface Options {
  /** Milliseconds before it begins. */
  delay?: number;
  /** What goes on afterwards. Without a plate it has to bring the payout on its way. */
  onEnd?: () => void;
}
/** A great win over the whole room, then its flight to the seat; `bigWin` when it is great even for the room. */
export const baoFuEffect = (win: Win, { bigWin, ...options }: Options & { bigWin?: boolean } = {}): void => {
  if (bigWin) {
    baoFuDBEffect(win, options);
    return;
  }
  banner ??= new BaoFuEffect(playEndBaofu);
  turns.ask(() => banner?.play(win, options.onEnd), options.delay);
};
export const baoFuDBEffect = (win: Win, { delay, onEnd }: Options = {}): void => {
  greatBanner ??= new BaoFuBigWinEffect(playEndBaofuDB);
  greatTurns.ask(() => greatBanner?.play(win, onEnd), delay);
};

/** The room closes. The banners serve the next one. */
export const clearBaofuList = (): void => {
  turns.clear();
  banner?.destroy();
};
export const clearBaofuDBList = (): void => {
  greatTurns.clear();
  greatBanner?.destroy();
};
