/*
 * Draws two controls for a room: a square key with a plus, and a tab with an arrow that points
 * right. Both marks are stroked twice along the same path, a wide dark line and then a narrower
 * white one, which leaves a dark edge around the white.
 */
import { tones } from '../base/palette.mjs';
import { contour, fillShape, pen, solid, vertical } from '../base/solid.mjs';
import { BUTTONS, keycap } from './buttons.mjs';

/** A square green key with a plus sign, round 0, 0. */
export function plusKey(ctx, size) {
  keycap(ctx, -size / 2, -size / 2, size, size, size * 0.4, BUTTONS.green);
  const arm = size * 0.17;
  const level = -size * 0.045;
  const mark = (c) => {
    c.moveTo(-arm, level);
    c.lineTo(arm, level);
    c.moveTo(0, level - arm);
    c.lineTo(0, level + arm);
  };
  ctx.save();
  ctx.lineCap = 'round';
  contour(ctx, mark, 'rgba(6,40,70,.75)', size * 0.2, 0, 1.4);
  contour(ctx, mark, '#fff', size * 0.115);
  ctx.restore();
}

/** The tab at the edge that draws the menu in. */
export function menuTab(ctx, y) {
  // The outline starts at x -20, so against a left edge at 0 only the rounded right side shows.
  // Gold, dark and blue leaves are nested at widths 58, 51 and 49.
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
