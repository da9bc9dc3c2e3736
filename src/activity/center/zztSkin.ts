/*
 * Lays out the turntable page: a price reel on the left, a bonus reel on the right and the offer
 * made of both between them. The skin fixes places and sizes and starts with empty labels, which
 * the page that wears it has to fill. `priceFace` and `bonusFace` turn a table row into what
 * stands on a reel. The same `REEL` measures serve the frames, lamps, caption and lock buttons, so
 * moving a reel moves what belongs to it.
 */
import type { T_ZZT } from '../../config/activities';
import { ALL, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { Component, type Container, Group } from '../../engine/display';
import { group, own, picture, rect, skinned } from '../../engine/skin';
import { PAGE } from '../parts/EventWindow';
import { Reel } from './Reel';

const { words, carved, caption, well, barOn, button, look } = wearing('center');
export const REEL = { width: 168, height: 336, y: 48 };
/** Both bulge towards the offer between them. */
const PRICE_REEL = {
  ...REEL,
  middle: 4,
  places: [
    [7, -90, 0.6],
    [37, -30, 0.7],
    [57, 30, 0.6],
    [67, 94, 0.8],
    [76, 169, 1],
    [67, 248, 0.8],
    [57, 310, 0.6],
    [37, 371, 0.7],
  ],
} as const;
/**
 * `middle` is an index into `places` and has to point at the entry of full scale, `[76, 169, 1]`.
 * It is 5 here and 4 on the price reel, because this list has one more place ahead of it. Adding a
 * place at the front means raising `middle` too.
 */
const BONUS_REEL = {
  ...REEL,
  middle: 5,
  places: [
    [106, -150, 0.5],
    [96, -90, 0.6],
    [88, -30, 0.6],
    [83, 30, 0.6],
    [72, 94, 0.8],
    [76, 169, 1],
    [72, 248, 0.8],
    [83, 310, 0.6],
    [88, 371, 0.6],
    [96, 431, 0.6],
  ],
} as const;
/**
 * Both reels keep 44 from their edge of the page. The right one also subtracts its own width,
 * since `x` is a left edge.
 */
const [LEFT, RIGHT] = [44, PAGE.width - 44 - REEL.width];
const MIDDLE = PAGE.width / 2;
/** Over the great bonuses. */
export const CAPTION = { art: 'fyzzt_txt', x: RIGHT + REEL.width / 2, y: REEL.y + 40, scale: 0.7 };
/** Every other bulb is lit, in turn. */
export const BULBS = ['zzt_f6_png', 'zzt_f7_png'];
/**
 * As with the bulbs, the skin starts with the first of the two pictures.
 */
export const FRAMES = ['zzt_f4_png', 'zzt_f5_png'];

const LockSkin = group({ width: 176, height: 64, middle: true }, look('btn', { borders: 30 })).with({
  lockLab: caption('', 27),
});
class LockButton extends skinned(LockSkin, Component) {}

/**
 * The bar marks the result. From 136 with a height of 66 its centre lies at 169, the height of the
 * full-size place in both reels, so these numbers have to move together. One definition serves
 * both reels.
 */
const NOW = barOn({ left: 5, right: 5, top: 136, height: 66 });
/**
 * The names given to `with` are how the page reaches the parts, so renaming one here breaks its
 * user. Reels and lock buttons are passed as functions, which gives each skin fresh ones instead
 * of sharing a single object. The dark red ground of the bonus reel starts hidden.
 */
export const ZztSkin = group(PAGE).with({
  timeLab: words('', { x: 12, y: 8, size: 23 }),
  limitLab: words('', { right: 80, y: 8, size: 23 }),
  helpBtn: group({ x: 842, y: 18, width: 48, height: 48, middle: true }, picture('cui_helpBtn_png', ALL)),
  lGuangBmp: picture(BULBS[0], { x: LEFT - 34, y: REEL.y }),
  rGuangBmp: picture(BULBS[0], { x: RIGHT + REEL.width + 4, y: REEL.y }),
  priceGroup: group({ ...REEL, x: LEFT }, well(ALL), NOW).with({
    priceReel: own(() => new Reel(PRICE_REEL), { x: 8 }),
  }),
  bonusGroup: group({ ...REEL, x: RIGHT }, well(ALL)).with({
    superBGBmp: rect({ left: 4, right: 4, top: 4, bottom: 4, color: 0x8c1430, alpha: 0.8, visible: false }),
    nowBg: NOW,
    bonusReel: own(() => new Reel(BONUS_REEL)),
  }),
  dbGroup: group({ x: MIDDLE, y: 158, scale: 0.86 }),
  mGuangBmp: picture(FRAMES[0], { x: MIDDLE - 210, y: 222 }),
  offerGroup: group({ x: MIDDLE - 188, y: 243, width: 376, height: 114 }, look('row', { borders: 24 })).with({
    moneyBmp: picture('', { x: 38, y: 36, middle: true }),
    orginLab: words('', { centerX: 0, y: 8, size: 23 }),
    disLab: gold('', { centerX: 0, y: 35, size: 27 }),
    coinLab: gold('', { centerX: 0, y: 70, size: 34 }),
  }),
  lLockBtn: own(() => new LockButton(), { x: LEFT + REEL.width / 2, y: 420 }),
  rLockBtn: own(() => new LockButton(), { x: RIGHT + REEL.width / 2, y: 420 }),
  startBtn: button('', { x: MIDDLE - 102, y: 414, width: 196, height: 72 }).with({
    startLab: caption('', 26),
  }),
  getBtn: button('', { x: MIDDLE + 102, y: 414, width: 196, height: 72 }).with({
    costGroup: group({ centerX: 0, centerY: -2 }).with({
      ticketBmp: picture('cui_pt_png', { width: 36, height: 36 }),
      getLab: carved('', 29, { x: 42, y: 2 }),
    }),
  }),
  flyGroup: group(),
});

/** A face of a reel, around its middle. */
const face = (...parts: readonly Container[]): Group => {
  // The parts are set side by side with a gap of 6 and stay level at the top. At least one part is
  // needed: the height is a maximum, and that of nothing is minus infinity.
  const one = new Group();
  let width = 0;
  for (const part of parts) {
    part.x = width;
    width += part.width + 6;
  }
  one.addChild(...parts);
  // The last gap is taken off again, as nothing follows it. Parts of 33 and 40 end at a running
  // width of 85, so the face is 79 wide and turns around 39.5. With the pivot in its middle, a
  // face keeps its place when it is scaled.
  one.pivot.set((width - 6) / 2, Math.max(...parts.map(({ height }) => height)) / 2);
  return one;
};
/**
 * The picture and the number are recipes until they are called; the empty object makes them at
 * once, so that `face` can measure their widths.
 */
export const priceFace = ({ add }: T_ZZT): Group =>
  face(picture('cui_pt_png', { width: 33, height: 33 })({}), gold(`${add}`, { size: 33 })({}));
export const bonusFace = ({ add }: T_ZZT): Group => face(gold(`+${add}%`, { size: 30 })({}));
