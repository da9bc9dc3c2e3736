/*
 * Puts short-lived marks at the seats and over the pond: the bankrupt stamp, chat bubbles, the
 * gourd for a summoned fish, and sums that spring up at a catch. The first three keep one object
 * per seat, made on first use, used again after that and destroyed by their clear function. Sums
 * are made anew each time and destroy themselves after fading; they share the `amounts` set, in
 * which a new one looks for a free height.
 */
import { CONFIG } from '../../../core/CONFIG';
import { isMe } from '../../../core/ui/me';
import { StringUtils } from '../../../core/util/StringUtils';
import { type Container, stage } from '../../../engine/display';
import { BitmapLabel } from '../../../engine/text';
import { sized, tween } from '../../../engine/tween';
import type { AppMsg } from '../../../proto';
import { getFishPathById, getPointsAndPos } from '../../actors/paths';
import { getGunPointByPos } from '../../actors/seats';
import { ChatMsgView } from '../../hud/ChatMsgView';
import { HuLuEffect } from '../HuLuEffect';
import { isBelow, type ShowRoom } from '../ShowRoom';
import { BankruptUI } from './BankruptUI';

/** One of a kind for each seat, until the room closes. */
const perSeat = <S extends { destroy(): void }>() => {
  const shows = new Map<number, S>();
  return {
    of: (seat: number): S | undefined => shows.get(seat),
    set: (seat: number, show: S): S => {
      shows.set(seat, show);
      return show;
    },
    clear: (): void => {
      for (const show of shows.values()) show.destroy();
      shows.clear();
    },
  };
};

// ── Nothing left ─────────────────────────────────────────────────────────────

const stamps = perSeat<BankruptUI>();
export const playBankrupt = (parent: Container, seat: number): void => {
  const stamp = stamps.of(seat);
  // A new stamp plays from its constructor, so only a known one is started here.
  stamp?.play();
  parent.addChild(stamp ?? stamps.set(seat, new BankruptUI()));
};
/**
 * Only taken off the screen: the stamp stays in the map for the next time.
 */
export const clearBankruptByPos = (seat: number): void => stamps.of(seat)?.removeSelf();
export const clearBankruptList = stamps.clear;

// ── What players say ─────────────────────────────────────────────────────────

const bubbles = perSeat<ChatMsgView>();
export const playChatMsg = (room: ShowRoom, seat: number, text: string): void => {
  const { x, y } = room.getRoomUI().getUserRoomStateByPos(seat, room.getIsFlip());
  const known = bubbles.of(seat);
  known?.setData(text);
  const bubble = known ?? bubbles.set(seat, new ChatMsgView(text));
  // The bubble goes towards the middle of the pond: above the point at the lower seats, under it
  // at the upper ones.
  bubble.position.set(x, isBelow(y) ? y - 40 : y + 20);
  room.addChild(bubble);
};
export const clearRoomChatList = bubbles.clear;

// ── A fish is called ─────────────────────────────────────────────────────────

const OUTSIDE = 200;
const gourds = perSeat<HuLuEffect>();
/** Sends the seat's gourd to where the summoned fish is by now. */
export const playHuluEffect = (seat: number, fish: AppMsg.AddFish, room: ShowRoom): void => {
  let x = fish.coordinate?.xvalue ?? 0;
  let y = fish.coordinate?.yvalue ?? 0;
  if (fish.aliveTime > 0) {
    // The path gives the place after aliveTime, which is added to the fish's own coordinate. No
    // answer means that the fish has already left, and no gourd is sent.
    const way = getPointsAndPos(getFishPathById(fish.pathId) ?? [], fish.aliveTime);
    if (!way) return;
    x += way[1][0];
    y += way[1][1];
  }
  const gun = getGunPointByPos(seat, room.getIsFlip());
  if (!gun) return;
  x *= CONFIG.ratioW;
  y *= CONFIG.ratioH;
  // Scaled first and mirrored second, because the mirroring is done with the size of the stage.
  const at = room.getIsFlip() ? { x: stage.width - x, y: stage.height - y } : { x, y };
  const gourd = gourds.of(seat) ?? gourds.set(seat, new HuLuEffect());
  // The gourd gets a starting x 200 beyond the gun, towards the nearer side of the stage.
  gourd.play(!isBelow(gun.y), gun.x + (gun.x < stage.width / 2 ? -OUTSIDE : OUTSIDE), at, room, fish);
};
export const clearHuLuList = gourds.clear;

// ── What a catch was worth ───────────────────────────────────────────────────

const BOUNCE = [
  [1.3, 30],
  [1.22, 60],
  [0.86, 180],
  [0.7, 60],
  [0.86, 200],
  [0.7, 200],
] as const;
/** How large an amount stands, after it has sprung up. */
const STANDS = 0.8;
const SWELLS = Math.max(...BOUNCE.map(([size]) => size));
const amounts = new Set<Container>();
/** The height nearest to a catch at which its amount covers no other one. */
const freeHeight = ({ width, height, x, y }: Container): number => {
  const beside = [...amounts].filter((other) => Math.abs(other.x - x) < ((width + other.width) / 2) * STANDS);
  const line = height * STANDS;
  // Its own height first, then one line up, one down, two up and so on. With a height of 50 a line
  // is 40 and the margin 32.5: a catch at y 20 fails at 20 and at -20, and lands at 60 if that is
  // free.
  for (const lines of [0, -1, 1, -2, 2, -3, 3]) {
    const at = y + lines * line;
    const top = (height / 2) * SWELLS;
    const isInside = at > top && at < stage.height - top;
    // The 1 leaves room for rounding: sums exactly one line apart do not count as covering each
    // other.
    if (isInside && beside.every((other) => Math.abs(other.y - at) > line - 1)) return at;
  }
  // With all seven heights taken or outside, the sum overlaps another rather than being left out.
  return y;
};
export const playAddCoinsEff = (coins: number, ...where: Where): void =>
  playAddPoints(CONFIG.expandCurrency(coins), ...where);
type Where = [pos: readonly [x: number, y: number], parent: Container, userId: number, font?: string | null];
/** The same for what is no money. */
export const playAddPoints = (points: number, ...[pos, parent, userId, font]: Where): void => {
  const text = `+${StringUtils.toEnInLocaleString(points)}`;
  const label = new BitmapLabel(font ? `${font}_fnt` : isMe(userId) ? 'font4_fnt' : 'font9_fnt', text);
  label.eventMode = 'none';
  label.pivot.set(Math.floor(label.width / 2), Math.floor(label.height / 2));
  // Long numbers from the edge of the pond stay in sight, also while they swell.
  const half = (label.width / 2) * SWELLS;
  label.position.set(Math.min(stage.width - half, Math.max(half, pos[0])), pos[1]);
  for (const gone of amounts) if (gone.destroyed) amounts.delete(gone);
  // Done before the label joins the set, or its own y would block the first height tried, and
  // before it shrinks to 0.01, since the search needs its full size.
  label.y = freeHeight(label);
  amounts.add(label);
  label.scale.set(0.01);
  parent.addChild(label);
  // Chains the six sizes into one tween: 730 ms of bouncing, then 800 ms of fading.
  BOUNCE.reduce((move, [size, ms]) => move.to(sized(size), ms), tween<Container>(label))
    .to({ alpha: 0 }, 800)
    .call(() => label.destroy());
};
