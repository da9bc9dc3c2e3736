// Snacks that no feast brings.
import { TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import { contour, disc, glint, pebble, pen, placed, slab, solid, tube } from '../base/solid.mjs';

const { red, coral, wood, pearl, leaf, sky, gold } = tones;
const DOUGH = { light: '#FFE3A8', body: '#E8A04A', shade: '#B46A22', rim: '#5C2A0C' };

/** Candied haws on their stick. */
export const haws = (c) =>
  placed(c, 0, 0, 0.5, 1, () => {
    tube(c, pen('M0 -28L0 34'), 3.6, wood, 1.6);
    // Bottom to top, each haw laps over the one below, as the steps of 13 or 14 are less than the
    // 19.2 across. The stick's upper end stays hidden under the top one.
    for (const y of [13, -1, -15, -28]) {
      solid(c, disc(0, y, 9.6), red, { y, r: 10, rim: 2 });
      glint(c, -3.4, y - 4, 4, 2.2);
    }
  });

export const iceCream = (c) => {
  const cone = pen('M-15 2L15 2L0 34Z');
  solid(c, cone, DOUGH, { y: 12, r: 20 });
  contour(c, pen('M-8 4L5 24M1 4L9 15M8 4L-5 24M-1 4L-9 15'), DOUGH.shade, 1.6);
  // The middle scoop comes last so that it rests on the two below.
  for (const [x, y, tone] of [
    [-10, -4, coral],
    [10, -4, sky],
    [0, -18, pearl],
  ])
    solid(c, disc(x, y, 12.4), tone, { x, y, r: 13, rim: 2 });
  solid(c, disc(3, -31, 4.6), red, { x: 3, y: -31, r: 5, rim: 1.6 });
  glint(c, -5, -23, 5, 2.4);
};

export const doughnut = (c) => {
  solid(c, disc(0, 2, 29, 27), DOUGH, { r: 30 });
  // Radii of 27 and 21 by turns give the icing seven lobes.
  const icing = Array.from({ length: 14 }, (_, i) => {
    const r = i % 2 ? 21 : 27;
    return [Math.cos((i / 14) * TAU) * r, Math.sin((i / 14) * TAU) * r * 0.9 - 2];
  });
  solid(c, pebble(icing, 6), coral, { y: -2, r: 26, rim: 1.6 });
  solid(c, disc(0, 0, 9, 8), DOUGH, { r: 9, rim: 2 });
  // Steps of 0.9 end at 5.4, short of a full turn, so no two sprinkles meet; radius 16 keeps them
  // between the hole and the icing's edge.
  for (const [i, tone] of [gold, pearl, leaf, sky, gold, pearl, sky].entries())
    placed(c, Math.cos(i * 0.9) * 16, Math.sin(i * 0.9) * 14.5 - 1, i * 1.7, 1, () =>
      solid(c, slab(-3.4, -1.5, 6.8, 3, 1.5), tone, { r: 4, rim: 0.9, edge: 0.4 }),
    );
  glint(c, -15, -16, 7, 2.6);
};
