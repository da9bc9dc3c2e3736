// The heights where immortals live: banks of cloud that join without a seam, and peaks that float above them.
import { fade } from '../base/colour.mjs';
import { between, dice } from '../base/numbers.mjs';
import { contour, disc, fillShape, pen, placed, slab, solid, tube, vertical, within } from '../base/solid.mjs';

/** Neighbours overlap by this much, so that no line shows between them. */
const LAP = 3;

/** A bank of cloud from 0 to `wide`, its back about -`high`; `colours` run from top to foot. */
export const bank =
  ({ wide, high, seed, colours, ink, curl }) =>
  (ctx) => {
    // Every random shift below draws from this one generator in turn, so an extra draw anywhere
    // changes the shape of the lobes that follow it.
    const rnd = dice(seed);
    // One lobe for each 0.62 of the height: 620 wide and 100 high gives 10. An even count keeps
    // high and low lobes alternating across the seam, while an odd one sets two low lobes side by
    // side there.
    const count = Math.round(wide / (high * 0.62));
    const lobes = Array.from({ length: count }, (_, i) => [
      ((i + between(rnd, -0.2, 0.2)) / count) * wide,
      high * (i % 2 ? -0.34 : 0.02) * between(rnd, 0.7, 1.3),
      high * (i % 2 ? 0.6 : 0.46) * between(rnd, 0.85, 1.15),
    ]);
    // Each lobe is repeated one width to the left and to the right, so what runs out at one end
    // comes in at the other and neighbouring banks meet.
    const each = lobes.flatMap(([x, y, r]) => [-wide, 0, wide].map((shift) => [x + shift, y, r]));
    // The discs and the foot form one path. Filled first with `grow` 5 in ink and then with 0 in
    // colour, it leaves an outline round the whole bank and none between the lobes.
    const back = (grow) => (c) => {
      for (const [x, y, r] of each) disc(x, y, r * 1.1 + grow, r + grow)(c);
      c.rect(-LAP, 0, wide + 2 * LAP, high);
    };
    ctx.lineCap = ctx.lineJoin = 'round';
    within(ctx, slab(-LAP, -high * 2, wide + 2 * LAP, high * 3, 0), () => {
      fillShape(ctx, back(5), ink);
      fillShape(ctx, back(0), vertical(ctx, -high, high, ...colours));
      for (const [x, y, r] of each) {
        // A spiral of seven radians that shrinks from 0.8 to about 0.18 of the lobe's radius while
        // its centre drifts to the right.
        const roll = (c) => {
          for (let i = 0; i <= 28; i++) {
            const [angle, far] = [-2.8 + i * 0.25, r * (0.8 - 0.022 * i)];
            c.lineTo(x + r * 0.006 * i + Math.cos(angle) * far, y + Math.sin(angle) * far);
          }
        };
        contour(ctx, roll, '#FFFFFF80', 5, 1, 4);
        contour(ctx, roll, curl, 4.5);
      }
    });
  };

const ROCK = pen(
  'M-120 -120L-96 -146L-54 -138L-20 -152L40 -142L82 -150L118 -120L96 -80L104 -44L70 -8L74 34L40 70L30 124L4 160L-22 112L-48 84L-54 32L-88 4L-92 -46L-112 -74Z',
);
const ROOF = pen('M-72 0Q-54 -6 -44 -24L-18 -46L18 -46L44 -24Q54 -6 72 0Q40 10 0 8Q-40 10 -72 0Z');

/** A rock that floats, with a pavilion and a pine on it. */
export const peak =
  ({ stone, grass, roof, wall, light }) =>
  (ctx) => {
    solid(ctx, ROCK, stone, { r: 130, rim: 4 });
    // The grass and cracks are clipped to the rock, since the grass path runs out to 130 while the
    // rock ends at 120.
    within(ctx, ROCK, () => {
      for (const way of ['M-60 -120L-52 -40L-70 10', 'M10 -130L20 -40L0 40L6 120', 'M70 -130L54 -60L64 0'])
        contour(ctx, pen(way), fade(stone.rim, 0.45), 5);
      fillShape(
        ctx,
        pen(
          'M-130 -160L130 -160L120 -118Q96 -96 76 -120Q54 -92 30 -116Q4 -90 -22 -118Q-50 -94 -72 -120Q-96 -98 -126 -116Z',
        ),
        grass,
      );
    });
    tube(ctx, pen('M78 -140Q70 -180 92 -206'), 9, stone, 3);
    for (const [x, y, r] of [
      [66, -196, 26],
      [104, -214, 30],
      [88, -236, 24],
    ])
      placed(ctx, x, y, 0, [1, 0.6], () =>
        solid(ctx, disc(0, 0, r), { light, body: grass, shade: grass, rim: stone.rim }, { r, rim: 3 }),
      );
    solid(ctx, slab(-60, -196, 84, 56, 3), wall, { x: -18, y: -170, r: 40, rim: 3.4 });
    for (const x of [-42, -18, 6]) fillShape(ctx, slab(x - 7, -180, 14, 34, 2), light);
    for (const [y, size] of [
      [-190, 1],
      [-228, 0.66],
    ]) {
      // The upper storey's wall goes over the large roof that is already there, and the small roof
      // then covers the wall's top, so the large roof must come first in the list.
      if (size < 1) solid(ctx, slab(-38, -232, 40, 20, 2), wall, { x: -18, y: -224, r: 20, rim: 3 });
      placed(ctx, -18, y, 0, size, () => solid(ctx, ROOF, roof, { y: -20, r: 56, rim: 4 }));
    }
    solid(ctx, disc(-18, -266, 6), roof, { x: -18, y: -266, r: 6, rim: 2.4 });
  };
