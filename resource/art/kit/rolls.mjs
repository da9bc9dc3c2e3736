/*
 * Draws a number on a row of drums inside a golden frame, or the frame with one long empty drum.
 * Both ways use the same frame and drum, and drum hands back its outline so that the digits can be
 * clipped to it. The row is measured first, because the frame lies beneath the drums and must be
 * painted before them.
 */
import { lettering } from '../base/lettering.mjs';
import { fonts, tones } from '../base/palette.mjs';
import { castShadow, contour, fillShape, hollow, slab, tube, vertical, within } from '../base/solid.mjs';

const HIGH = 102;
/** The golden frame that the drums turn in, so wide inside. */
function drumFrame(ctx, wide, x, y) {
  const frame = slab(x - wide / 2 - 24, y - HIGH / 2 - 18, wide + 48, HIGH + 36, 34);
  ctx.save();
  castShadow(ctx, 'rgba(40,4,20,.7)', 18, 0, 8);
  fillShape(ctx, frame, tones.gold.rim);
  ctx.restore();
  fillShape(ctx, frame, vertical(ctx, y - 70, y + 70, '#8E0C42', '#B8164A', '#6A0834'));
  hollow(ctx, frame, 'rgba(40,0,24,.9)', 12, 0, 5);
  tube(ctx, frame, 12, tones.gold, 3);
}
function drum(ctx, wide, x, y) {
  const shape = slab(x - wide / 2, y - HIGH / 2, wide, HIGH, 12);
  fillShape(
    ctx,
    shape,
    vertical(ctx, y - HIGH / 2, y + HIGH / 2, '#1A0634', '#4A1470', '#6A2090', '#4A1470', '#1A0634'),
  );
  return shape;
}
/** The same with one long drum, for a number that the game writes. */
export const numberDrum = (wide) => (ctx) => {
  drumFrame(ctx, wide, 0, 0);
  drum(ctx, wide, 0, 0);
};

/** The amount on rolling drums; the last `turning` digits are still on their way and blur. */
export function rollingAmount(ctx, amount, x, y, turning = 2) {
  const [wide, h] = [74, HIGH];
  const marks = [...amount];
  // A digit takes 74 for its drum and 4 for the gap, a comma 26 and no drum: '1,234' is 4 * 78 +
  // 26 = 338 wide.
  const span = (mark) => (mark === ',' ? 26 : wide + 4);
  const full = marks.reduce((sum, mark) => sum + span(mark), 0);
  drumFrame(ctx, full, x, y);
  let left = x - full / 2;
  marks.forEach((mark, i) => {
    const middle = left + span(mark) / 2;
    const digit = (text, level) =>
      lettering(ctx, text, middle, level, {
        size: 92,
        font: fonts.number,
        ink: { fill: ['#FFFFFF', '#FFEE9A', '#FFC52E', '#FF9A12'], rim: '#3A0A4A' },
        rim: 13,
      });
    if (mark === ',') {
      digit(mark, y + 2);
    } else {
      const shape = drum(ctx, wide, middle, y);
      within(ctx, shape, () => {
        // Grows by 6 for each turning place: with '1,234' and 2, the 3 gets 6, the 4 gets 12 and
        // the rest 0. The index counts commas as places too.
        const speed = Math.max(0, i - (marks.length - 1 - turning)) * 6;
        const next = String((Number(mark) + 1) % 10);
        for (const [ghost, alpha] of speed
          ? [
              [-12, 0.25],
              [12, 0.25],
              [-6, 0.5],
              [6, 0.5],
            ]
          : []) {
          // The ghosts go from far and faint to near and stronger; the next digit comes in 84
          // higher, with 0 after 9.
          ctx.globalAlpha = alpha;
          digit(mark, y + speed + ghost);
          digit(next, y + speed - 84 + ghost);
        }
        ctx.globalAlpha = 1;
        digit(mark, y + speed);
        fillShape(
          ctx,
          shape,
          vertical(
            ctx,
            y - h / 2,
            y + h / 2,
            'rgba(20,4,40,.45)',
            'rgba(20,4,40,0)',
            'rgba(20,4,40,0)',
            'rgba(20,4,40,0)',
            'rgba(20,4,40,.6)',
          ),
        );
      });
      contour(ctx, shape, '#4A0A34', 2.6);
    }
    left += span(mark);
  });
}
