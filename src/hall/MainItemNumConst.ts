/*
 * Keeps one growing number per card and rolls it up on a label. init draws the starting values and
 * must run before register, which ignores ids it doesn't know. register passes itself on as the
 * end callback, so a single call keeps the number climbing. The state is static and shared by the
 * cards.
 */
import { type Counter, LabelEffect } from '../core/text/LabelEffect';
import { MathUtil } from '../core/util/MathUtil';

/** Between which numbers each counter begins. */
const STARTS: Readonly<Record<number, readonly [low: number, high: number]>> = {
  1: [4e8, 5e8],
  2: [1e9, 2e9],
  3: [5e9, 7e9],
  4: [3e10, 4e10],
  5: [7e10, 9e10],
  6: [2e11, 3e11],
  7: [5e9, 7e9],
  3001: [2e11, 3e11],
  8001: [3e10, 4e10],
};
const RISE = [50_000_000, 100_000_000] as const;
const IN_UNITS = 1e9;

/** The prizes that roll up on the cards: for the eye alone. */
export class MainItemNumConst {
  private static readonly values = new Map<number, number>();
  private static readonly effects = new Map<number, LabelEffect>();

  static init(): void {
    MainItemNumConst.clear();
    for (const [id, [low, high]] of Object.entries(STARTS)) {
      MainItemNumConst.values.set(Number(id), MathUtil.RandInt(low + 1, high));
      MainItemNumConst.effects.set(Number(id), new LabelEffect());
    }
  }
  /** Goes on for as long as the label stands on the stage. */
  static register(id: number, label: Counter): void {
    const initNum = MainItemNumConst.values.get(id);
    const effect = MainItemNumConst.effects.get(id);
    // After clear() both lookups fail, so an end callback that still arrives stops here.
    if (initNum === undefined || !effect) return;
    const num = initNum + MathUtil.RandInt(RISE[0] + 1, RISE[1] + 1);
    // Stored before the effect plays, so the next round begins where this one ends.
    MainItemNumConst.values.set(id, num);
    const endCall = (): void => MainItemNumConst.register(id, label);
    // A target above 1e9 switches isWan on: 9.6e8 rising by 6e7 reaches 1.02e9 and gives 1.
    const options = { time: 1600, regulator: 50, initNum, num, isWan: num > IN_UNITS ? 1 : 0, isEN: true, endCall };
    effect.playEffect(label, options, true);
  }
  static clear(): void {
    for (const effect of MainItemNumConst.effects.values()) effect.destroy();
    MainItemNumConst.effects.clear();
    MainItemNumConst.values.clear();
  }
}
