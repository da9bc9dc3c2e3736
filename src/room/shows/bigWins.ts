/*
 * Lets great wins play one at a time on two banners, each with its own `Turns`, so one of either
 * kind may play at the same time. A banner is made with the first win that needs it and is given
 * the function that starts the next waiting win when it ends.
 */
import type { Reward } from '../../core/config/bag';
import type { Roomer } from '../../core/model/Roomer';
import { BaoFuBigWinEffect } from '../skills/BaoFuBigWinEffect';
import { BaoFuEffect } from '../skills/BaoFuEffect';
import type { BigWin } from '../skills/BigWinBanner';
import type { ShowRoom } from './ShowRoom';
import { Turns } from './Turns';

let banner: BaoFuEffect | undefined;
let greatBanner: BaoFuBigWinEffect | undefined;
/**
 * Before there is a banner this is undefined, which counts as not playing.
 */
const turns = new Turns(() => banner?.isPlaying);
const greatTurns = new Turns(() => greatBanner?.isPlaying);

export const playEndBaofu = (): void => turns.next();
export const playEndBaofuDB = (): void => greatTurns.next();

/** A great win before it is paid out, with the banner that is great even for the room when `bigWin` says so. */
export const baoFuEffect = (
  _effect: number,
  items: readonly Reward[],
  roomer: Roomer,
  room: ShowRoom,
  plateKey: string | null,
  onEnd: BigWin['onEnd'] = null,
  flyAndSync = true,
  delay = 0,
  bigWin = false,
): void => {
  if (bigWin) {
    baoFuDBEffect(items, roomer, room, plateKey, onEnd, flyAndSync, delay);
    return;
  }
  banner ??= new BaoFuEffect(playEndBaofu);
  const win = { items, roomer, room, plateKey, onEnd, flyAndSync };
  // The delay starts when the turn comes: a win that had to wait for another still waits it out in
  // full.
  turns.ask(() => banner?.play(win), delay);
};
export const baoFuDBEffect = (
  items: readonly Reward[],
  roomer: Roomer,
  room: ShowRoom,
  plateKey: string | null,
  onEnd: BigWin['onEnd'] = null,
  flyAndSync = true,
  delay = 0,
): void => {
  greatBanner ??= new BaoFuBigWinEffect(playEndBaofuDB);
  const win = { items, roomer, room, plateKey, onEnd, flyAndSync };
  greatTurns.ask(() => greatBanner?.play(win), delay);
};

/** The room closes. The banners serve the next one. */
export const clearBaofuList = (): void => {
  // Emptied first, so nothing is left to start should the banner report its end while it is
  // destroyed.
  turns.clear();
  banner?.destroy();
};
export const clearBaofuDBList = (): void => {
  greatTurns.clear();
  greatBanner?.destroy();
};
