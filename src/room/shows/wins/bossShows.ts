import { clearTimer, setTimer } from '../../../engine/ticker';
import { middle } from '../Spotlight';
import { Turns } from '../Turns';
import type { Catch } from '../Win';
import { ActEffect } from './ActEffect';
import { BaoJiEffect, payBaoji } from './BaoJiEffect';
import { lineOf, SmallActEffect } from './SmallActEffect';

// ── Bosses: one after the other ──────────────────────────────────────────────

let act: ActEffect | undefined;
const acts = new Turns(() => act?.isPlaying, middle);
export const playEndAct = (): void => acts.next();
export const playAct = (caught: Catch, delay = 0): void =>
  acts.ask(() => {
    act ??= new ActEffect();
    act.show(caught, playEndAct);
  }, delay);
export const clearActEffect = (): void => {
  acts.clear();
  act?.destroy();
  act = undefined;
};

let smallAct: SmallActEffect | undefined;
const smallActs = new Turns(() => smallAct?.isPlaying, middle);
export const playSmallEndAct = (): void => smallActs.next();
/** `pos` is where the boss was caught, on the stage. */
export const playSmallAct = (caught: Catch, pos: readonly [x: number, y: number], delay = 0): void => {
  const play = (): void => {
    smallAct ??= new SmallActEffect();
    smallAct.show(caught, pos, playSmallEndAct);
  };
  smallActs.ask(play, delay, lineOf(caught));
};
export const clearSmallActEffect = (): void => {
  smallActs.clear();
  smallAct?.destroy();
  smallAct = undefined;
};

// ── Critical hits: only one is shown, all are paid ───────────────────────────

let baoji: BaoJiEffect | undefined;
let coming: { caught: Catch; timer: number } | undefined;

/** A hit that can't be shown, because another one plays or takes its place, is paid at once. */
export const playBaoji = (caught: Catch, delay = 0): void => {
  if (baoji?.isPlaying) {
    payBaoji(caught);
    return;
  }
  const older = coming;
  const timer = setTimer(() => {
    coming = undefined;
    baoji ??= new BaoJiEffect();
    baoji.play(caught);
  }, delay);
  coming = { caught, timer };
  middle.hold(playBaoji, () => !!coming || !!baoji?.isPlaying);
  if (!older) return;
  clearTimer(older.timer);
  payBaoji(older.caught);
};
export const clearBaoji = (): void => {
  if (coming) clearTimer(coming.timer);
  coming = undefined;
  baoji?.destroy();
  baoji = undefined;
};
