import type { Reward } from '../../core/config/bag';
import type { Roomer } from '../../core/model/Roomer';
import { clearCallBack, destoryGroups, loadGroup } from '../../core/res/LoaderUtils';
import { clearTimer, setTimer } from '../../engine/ticker';
import { ActEffect } from '../skills/ActEffect';
import { BaoJiEffect, payBaoji } from '../skills/BaoJiEffect';
import { SmallActEffect } from '../skills/SmallActEffect';
import type { ShowRoom } from './ShowRoom';
import { Turns } from './Turns';

// ── Bosses: one after the other ──────────────────────────────────────────────

let act: ActEffect | undefined;
const acts = new Turns(() => act?.isPlaying);
export const playEndAct = (): void => acts.next();
export const playAct = (
  room: ShowRoom,
  roomer: Roomer,
  items: readonly Reward[],
  plateKey: string,
  bulletCost: number,
  effect: number,
  delay = 0,
): void =>
  acts.ask(() => {
    act ??= new ActEffect();
    act.show({ room, roomer, items, plateKey, bulletCost, effect }, playEndAct);
  }, delay);
export const clearActEffect = (): void => {
  acts.clear();
  act?.destroy();
  act = undefined;
};

let smallAct: SmallActEffect | undefined;
const smallActs = new Turns(() => smallAct?.isPlaying);
export const playSmallEndAct = (): void => smallActs.next();
/** `pos` is where the boss was caught, on the stage. */
export const playSmallAct = (
  room: ShowRoom,
  pos: readonly [x: number, y: number],
  roomer: Roomer,
  items: readonly Reward[],
  plateKey: string,
  bulletCost: number,
  effect: number,
  delay = 0,
): void =>
  smallActs.ask(() => {
    smallAct ??= new SmallActEffect();
    smallAct.show({ room, roomer, items, plateKey, bulletCost, effect }, pos, playSmallEndAct);
  }, delay);
export const clearSmallActEffect = (): void => {
  smallActs.clear();
  smallAct?.destroy();
  smallAct = undefined;
};

// ── Critical hits: only one is shown, all are paid ───────────────────────────

const GROUP = 'baoji';
let baoji: BaoJiEffect | undefined;
/** The hit that waits for its start or for the pictures. */
let coming: { pay: () => void; timer: number } | undefined;

/**
 * The show brings the coins to their seat. A hit that can't be shown, because another one plays, takes its place or the
 * pictures don't come, is paid at once.
 */
export const playBaoji = (
  coins: number,
  effect: number,
  fishId: number,
  roomer: Roomer,
  room: ShowRoom,
  delay = 0,
): void => {
  const pay = (): void => payBaoji(coins, fishId, roomer, room);
  if (baoji?.isPlaying) {
    pay();
    return;
  }
  const older = coming;
  const mine = { pay, timer: setTimer(() => withBaoji(show, give), delay) };
  coming = mine;
  const settle = (how: () => void) => (): void => {
    if (coming !== mine) return;
    coming = undefined;
    how();
  };
  const show = settle(() => baoji?.play(coins, effect, fishId, roomer, room));
  const give = settle(pay);
  if (older) clearTimer(older.timer);
  older?.pay();
};
const withBaoji = (show: () => void, failed: () => void): void => {
  if (baoji) {
    show();
    return;
  }
  const loaded = (): void => {
    clearCallBack();
    baoji ??= new BaoJiEffect();
    show();
  };
  loadGroup(GROUP, [GROUP], loaded, failed);
};
export const clearBaoji = (): void => {
  if (coming) clearTimer(coming.timer);
  coming = undefined;
  if (!baoji) return;
  baoji.destroy();
  baoji = undefined;
  destoryGroups(GROUP);
};
