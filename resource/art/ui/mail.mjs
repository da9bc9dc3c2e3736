// Letters: sealed and opened, the stamp on their paper, and the mark of what was taken.
import { lettering } from '../base/lettering.mjs';
import { tones } from '../base/palette.mjs';
import { contour, disc, fillShape, pen, placed, slab, solid, star, vertical, within } from '../base/solid.mjs';
import { drawCreature } from '../creatures/creatures.mjs';

/**
 * `paper` is for the sealed letter and the sheet, `pale` for the opened envelope, so that the
 * white sheet stands out against what holds it.
 */
const paper = { light: '#FFFFFF', body: '#F4F8FF', shade: '#BFD4EE', rim: '#3A5C92' };
const pale = { light: '#E4EEFA', body: '#B8CCE4', shade: '#8CA8CC', rim: '#3C5A86' };

/**
 * Goes on after `sealed`: the flap ends in a point at 0, 6, and this disc, from y -9 to 13, covers
 * it.
 */
const seal = (ctx, tone) => {
  solid(ctx, disc(0, 2, 11), tone, { x: 0, y: 2, r: 11, rim: 1.8 });
  fillShape(ctx, star(0, 2, 6, 2.8), 'rgba(255,255,255,.85)');
};
/**
 * The flap is drawn wider than the envelope, from -32 to 32, and cut off 2 inside its edge. So the
 * flap's upper corners vanish and the rim of the envelope stays whole. The folds come before the
 * flap, which has to lie over them.
 */
const sealed = (ctx, tone) => {
  solid(ctx, slab(-30, -20, 60, 42, 6), tone, { x: 0, y: 0, r: 34, rim: 2 });
  within(ctx, slab(-28, -18, 56, 38, 5), () => {
    contour(ctx, pen('M-30 22L-6 0M30 22L6 0'), 'rgba(60,92,146,.45)', 2);
    solid(ctx, pen('M-32 -22L0 6L32 -22Z'), tone, { x: 0, y: -12, r: 24, rim: 1.8 });
  });
};
/**
 * Painted from back to front: the envelope with its flap up, the sheet, its two lines, then the
 * pocket. The pocket's edge dips from -6 at the sides to 12 in the middle, so it hides the lower
 * corners of the sheet but leaves the lines, which end at y -2, in view.
 */
const opened = (ctx) => {
  solid(ctx, pen('M-30 -8L0 -30L30 -8L30 22L-30 22Z'), pale, { x: 0, y: 0, r: 34, rim: 2 });
  solid(ctx, slab(-22, -20, 44, 30, 3), paper, { x: 0, y: -6, r: 26, rim: 1.4 });
  for (const y of [-12, -5]) fillShape(ctx, slab(-14, y, 28, 3, 1.5), '#A9BFDC');
  solid(ctx, pen('M-30 -6L0 12L30 -6L30 18Q30 22 26 22L-26 22Q-30 22 -30 18Z'), pale, { x: 0, y: 10, r: 30, rim: 1.8 });
};

/**
 * Letters are drawn around 0, 0 and must stay small enough for this picture: the raised flap at y
 * -30 reaches up to 35 - 31.5 = 3.5.
 */
const letter = (draw) => ({ size: [76, 68], draw: (ctx) => placed(ctx, 38, 35, 0, 1.05, draw) });

export const pictures = {
  mail_new: letter((ctx) => {
    sealed(ctx, paper);
    seal(ctx, tones.red);
  }),
  mail_read: letter(opened),
  /** Whoever writes comes from the sea. */
  mail_stamp: {
    size: [110, 110],
    // The fish and the teeth turn with the stamp, while the postmark is drawn after that group,
    // upright and in the picture's own coordinates.
    draw(ctx) {
      placed(ctx, 62, 54, 0.08, 1, () => {
        fillShape(ctx, slab(-37, -40, 74, 80, 3), '#FFFFFF');
        // Nine dots on each side, 9 apart from -36 to 36, make the teeth. They are painted, not
        // cut out, so they pass for gaps only on a ground of a similar pale blue.
        for (let i = 0; i < 9; i++) {
          for (const [x, y] of [
            [-36 + i * 9, -40],
            [-36 + i * 9, 40],
            [-37, -36 + i * 9],
            [37, -36 + i * 9],
          ]) {
            fillShape(ctx, disc(x, y, 2.6), '#DCEBFA');
          }
        }
        fillShape(ctx, slab(-30, -33, 60, 66, 2), vertical(ctx, -33, 33, '#FFC9D6', '#FF9FB6'));
        drawCreature(ctx, 'clownfish', { x: 0, y: 0, size: 52, phase: 0.1 });
      });
      // Half clear and painted last, so that the postmark runs across the lower left corner of the
      // stamp and lets it show through.
      for (const r of [24, 19]) contour(ctx, disc(26, 78, r), 'rgba(70,110,170,.6)', 2);
      contour(ctx, pen('M8 72Q17 66 26 72T44 72M8 80Q17 74 26 80T44 80'), 'rgba(70,110,170,.6)', 2);
    },
  },
  /** Stands behind the last gift: they are taken with the letter. */
  mail_taken: {
    size: [96, 90],
    draw(ctx) {
      placed(ctx, 48, 45, -0.2, 1, () => {
        contour(ctx, slab(-40, -18, 80, 36, 8), '#2F9E58', 3.4);
        lettering(ctx, '已领取', 0, 0, { size: 22, ink: { fill: ['#3DBB6A', '#1F8E48'], rim: '#FFFFFF' } });
      });
    },
  },
};
