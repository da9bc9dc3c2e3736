// Coins with shards of a weapon or of the secretary: luck decides which of three shells holds them.
import { tones } from '../../art/base/palette.mjs';
import { disc, fillShape, pen, placed, radial, solid, tube } from '../../art/base/solid.mjs';
import { scallop } from '../../art/kit/ornaments.mjs';
import { tray } from '../parts/ribbons.mjs';
import { alive, good, windowFigure } from '../parts/windowFigures.mjs';
import { armatures as spirits } from '../spirits.mjs';

const { bronze, gold, silver } = tones;

const MIDDLE = [-276, 0];
/** Three shells, each with more in it and larger than the one before. */
const SHELLS = [
  ['prop1', 44, bronze, 0.82],
  ['prop2', 190, silver, 0.93],
  ['prop3', 346, gold, 1.06],
];
const shell = (tone, size) => (ctx) =>
  placed(ctx, 0, 0, 0, size, () => {
    placed(ctx, 0, 62, 0, [0.74, 1], () => scallop(ctx, 132, 9, tone));
    fillShape(ctx, disc(0, -4, 54), radial(ctx, -10, -20, 70, '#3E7BE0', '#1C47A8', '#0D226C'));
    tube(ctx, disc(0, -4, 56), 9, tone, 2.6);
    solid(ctx, pen('M-60 44Q0 76 60 44L48 66Q0 88 -48 66Z'), tone, { y: 58, r: 60, rim: 3 });
  });
/** From the coins of the pack to those of this player. */
const arrow = (ctx) => solid(ctx, pen('M-15 -13L15 -13L15 0L28 0L0 24L-28 0L-15 0Z'), gold, { r: 28, rim: 3 });

const window = (light, look) =>
  windowFigure(
    {
      light,
      middle: MIDDLE,
      ...look,
      goods: [good(arrow, 190, -122)],
      slots: {
        ...look.slots,
        num: { at: [190, -168], box: [-110, -20, 110, 20], under: tray(118, 24) },
        num1: { at: [190, -66], box: [-150, -28, 150, 28], under: tray(166, 33) },
        ...Object.fromEntries(
          SHELLS.map(([name, x, tone, size]) => [
            name,
            { at: [x, 96], box: [-50 * size, -54 * size, 50 * size, 46 * size], under: shell(tone, size) },
          ]),
        ),
      },
    },
    { box: [-430, -216, 430, 216] },
  );

export const armatures = {
  // She comes by herself, in the middle of her room, and stands on what waits for her.
  msgift_db: window('#FFC8F0', {
    ground: 'gold rose gold',
    slots: { role: { at: [MIDDLE[0] + 10, -2], box: [-126, -196, 126, 156], depth: 3 } },
  }),
  yjgift_db: window('#A4C8FF', { who: [alive(spirits.gb_yj91009, { at: [0, 92], scale: 0.92 })] }),
};
