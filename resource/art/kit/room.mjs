import { label, lettering } from '../base/lettering.mjs';
import { fonts, inks, tones } from '../base/palette.mjs';
import { contour, fillShape, hollow, pen, slab, solid, vertical } from '../base/solid.mjs';
import { icon } from '../icons/icons.mjs';
import { button } from './buttons.mjs';
import { portrait } from './portraits.mjs';

/** A square key with a plus or a minus sign. */
export function stepKey(ctx, x, y, size, plus, kind) {
  button(ctx, '', x - size / 2, y - size / 2, size, size, { kind });
  const arm = size * 0.17;
  const level = y - size * 0.045;
  const mark = (c) => {
    c.moveTo(x - arm, level);
    c.lineTo(x + arm, level);
    if (!plus) return;
    c.moveTo(x, level - arm);
    c.lineTo(x, level + arm);
  };
  ctx.save();
  ctx.lineCap = 'round';
  contour(ctx, mark, 'rgba(6,40,70,.75)', size * 0.2, 0, 1.4);
  contour(ctx, mark, '#fff', size * 0.115);
  ctx.restore();
}

/** A seat's picture, name and coins; `side` says where the picture sits. The player's own is golden. */
export function purse(ctx, { who, name, coins, own }, x, y, side) {
  const [w, h] = [198, 58];
  const left = side < 0 ? x : x - w;
  const top = y - h / 2;
  const tone = own ? tones.gold : tones.sky;
  solid(ctx, slab(left + 2, top + 2, w - 4, h - 4, 20), tone, { x: left + w / 2, y, r: w * 0.5, rim: 2 });
  const glass = slab(left + 8, top + 8, w - 16, h - 16, 14);
  fillShape(ctx, slab(left + 6.5, top + 6.5, w - 13, h - 13, 15.5), tone.rim);
  fillShape(ctx, glass, vertical(ctx, top, top + h, ...(own ? ['#0A2A6E', '#1A56B4'] : ['#0A2458', '#123F88'])));
  hollow(ctx, glass, 'rgba(0,6,30,.8)', 6, 0, 3);
  const text = side < 0 ? left + 66 : left + 16;
  label(ctx, name, text, y - 11, { size: 17, color: own ? '#FFE9A0' : '#CDEBFF' });
  icon(ctx, '金币', text + 9, y + 11, 22);
  lettering(ctx, coins, text + 23, y + 11, { size: 18, font: fonts.number, ink: inks.amount, align: 'left', rim: 4 });
  portrait(ctx, who, side < 0 ? left + 32 : left + w - 32, y - 1, 33);
}

/** The tab at the edge that draws the menu in. */
export function menuTab(ctx, y) {
  const leaf = (w, h) =>
    pen(
      `M-20 ${y - h}L${w - 16} ${y - h + 10}Q${w} ${y - h + 13} ${w} ${y - h + 28}L${w} ${y + h - 28}Q${w} ${y + h - 13} ${w - 16} ${y + h - 10}L-20 ${y + h}Z`,
    );
  solid(ctx, leaf(58, 52), tones.gold, { x: 20, y, r: 46, rim: 2.4 });
  fillShape(ctx, leaf(51, 44), tones.navy.rim);
  fillShape(ctx, leaf(49, 42), vertical(ctx, y - 42, y + 42, '#4FB0FA', '#1F78E0', '#0D3F9E'));
  ctx.save();
  ctx.lineCap = ctx.lineJoin = 'round';
  const arrow = (c) => {
    c.moveTo(17, y - 13);
    c.lineTo(31, y);
    c.lineTo(17, y + 13);
  };
  contour(ctx, arrow, '#08276E', 12, 0, 1.5);
  contour(ctx, arrow, '#fff', 7);
  ctx.restore();
}
