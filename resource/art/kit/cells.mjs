/*
 * Paints the grounds of item cells and day pages from one table of qualities, and adds a small
 * plus button built on the shared key body. Both grounds work from outside to inside: frame,
 * glowing field, rays for higher qualities, then an inner shadow that covers the edge of what lies
 * in the field.
 */
import { fade } from '../base/colour.mjs';
import { tones } from '../base/palette.mjs';
import { contour, fillShape, hollow, pebble, radial, rays, slab, solid, within } from '../base/solid.mjs';
import { BUTTONS, keycap } from './buttons.mjs';

/** Quality 1 to 6; dear cells gain rays, and the last two a jewel. */
const qualities = [
  {
    name: '普通',
    frame: { light: '#F2F7FC', body: '#B5C6DA', shade: '#7D92AE', rim: '#31435F' },
    glow: '#8FA7C6',
    ground: '#3C5378',
  },
  {
    name: '优秀',
    frame: { light: '#DCFFC4', body: '#5FD65F', shade: '#1F9B4B', rim: '#06471F' },
    glow: '#58CF7B',
    ground: '#0F6244',
  },
  {
    name: '精良',
    frame: { light: '#D2F3FF', body: '#43B4FF', shade: '#1B70DE', rim: '#0A2C78' },
    glow: '#4DB9FF',
    ground: '#114A9E',
  },
  {
    name: '史诗',
    frame: { light: '#F1DCFF', body: '#B06CFF', shade: '#7333DE', rim: '#330F80' },
    glow: '#BD7DFF',
    ground: '#4A1FA8',
  },
  {
    name: '传说',
    frame: { light: '#FFF6BE', body: '#FFC62E', shade: '#EE8500', rim: '#7A3500' },
    glow: '#FFA630',
    ground: '#B8400F',
  },
  {
    name: '神话',
    frame: { light: '#FFD9C2', body: '#FF5B5B', shade: '#D21D58', rim: '#6E0730' },
    glow: '#FF7F74',
    ground: '#A30E48',
  },
];

/** The ground of a cell for an item, 96 by 96 units. */
export function cellGround(ctx, quality) {
  // Quality counts from 1 and the table from 0. A value outside 1 to 6 finds no entry and throws
  // here.
  const { frame, glow, ground } = qualities[quality - 1];
  solid(ctx, slab(2, 2, 92, 92, 18), frame, { x: 48, y: 48, r: 50, rim: 2 });
  const inside = slab(8, 8, 80, 80, 13);
  // This is 1.5 units larger than the field on each side and stays visible as a dark line around
  // it.
  fillShape(ctx, slab(6.5, 6.5, 83, 83, 14.5), frame.rim);
  fillShape(ctx, inside, radial(ctx, 48, 44, 58, glow, glow, ground));
  if (quality > 3) within(ctx, inside, () => rays(ctx, 48, 46, 74, '#FFFFFF'));
  hollow(ctx, inside, frame.rim, 7, 0, 3);
  if (quality > 4) {
    const jewel = [
      [48, 0.5],
      [56, 8],
      [48, 15.5],
      [40, 8],
    ];
    // Quality 5 gets a coral jewel and 6 a gold one. It is drawn last because it sits across the
    // top edge of the frame.
    solid(ctx, pebble(jewel, 1.5), quality > 5 ? tones.gold : tones.coral, { x: 48, y: 8, r: 8, rim: 1.6 });
  }
}

/** The page of a day, in the colours of what it brings; `strip` is the ground of its name. */
export function dayGround(ctx, w, h, quality, strip) {
  const { frame, glow, ground } = qualities[quality - 1];
  solid(ctx, slab(2, 2, w - 4, h - 4, 16), frame, { x: w / 2, y: h / 2, r: h * 0.6, rim: 2 });
  const inside = slab(7, 7, w - 14, h - 14, 12);
  // The glow is sized by the height alone, so a wider page keeps the same light and gets more dark
  // ground at its sides.
  fillShape(ctx, inside, radial(ctx, w / 2, h * 0.56, h * 0.62, glow, glow, ground));
  within(ctx, inside, () => {
    if (quality > 3) rays(ctx, w / 2, h * 0.56, h * 0.7, '#FFFFFF');
    // The strip is a plain rectangle; the clip gives it the round upper corners of the page.
    fillShape(ctx, slab(0, 0, w, strip, 0), fade(frame.rim, 0.72));
  });
  hollow(ctx, inside, frame.rim, 7, 0, 3);
}

export function plusButton(ctx, x, y) {
  // keycap returns the middle of the raised face, here 1.89 above y, and the plus is centred on
  // that.
  const middle = keycap(ctx, x - 21, y - 21, 42, 42, 16, BUTTONS.green);
  ctx.save();
  ctx.lineCap = 'round';
  const plus = (c) => {
    c.moveTo(x - 8, middle);
    c.lineTo(x + 8, middle);
    c.moveTo(x, middle - 8);
    c.lineTo(x, middle + 8);
  };
  contour(ctx, plus, '#0B6330', 9.5, 0, 1);
  contour(ctx, plus, '#fff', 5.4);
  ctx.restore();
}

/**
 * The entries run from high to low, so the first `from` that is not above a number is the closest
 * one: 8 passes 10 and stops at 7.
 */
export const RANKS = [
  { from: 10, tone: tones.red },
  { from: 7, tone: tones.orange },
  { from: 4, tone: tones.violet },
  { from: 1, tone: tones.sky },
];
