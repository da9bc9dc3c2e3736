// The alchemist's furnace in the pieces that an armature moves: bronze that has turned green, and jade.
import {
  contour,
  disc,
  fillShape,
  glint,
  pen,
  placed,
  radial,
  slab,
  solid,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { trigram, trigrams } from '../games/trigrams.mjs';
import { gem, line } from '../looks/motifs.mjs';

/**
 * The grotto paints its lamps and jar lids with these tones too, so a change here reaches that
 * picture.
 */
export const BRONZE = { light: '#FFEDB8', body: '#E89C44', shade: '#A4521E', rim: '#40200E' };
/**
 * For the far feet alone, which recede behind the near ones by being darker.
 */
const DARK = { light: '#C89058', body: '#8E5428', shade: '#5A2E14', rim: '#2E160A' };
export const JADE = { light: '#D8FFEA', body: '#3CCB98', shade: '#128868', rim: '#064236' };

/** The way on which things circle: light in water, with its signs. */
export const orbit = (ctx) => {
  ctx.lineCap = 'round';
  // One circle stroked three times, the widest and faintest first. The glow reaches 13 to either
  // side, from 201 to 227, and the bright line ends up on top.
  for (const [width, colour] of [
    [26, 'rgba(90,255,200,.1)'],
    [12, 'rgba(90,255,200,.2)'],
    [3.4, 'rgba(210,255,236,.85)'],
  ])
    contour(ctx, disc(0, 0, 214), colour, width);
  // The inner ring at 186 and the main one at 214 leave a track between them; the signs at 200 run
  // along its middle.
  contour(ctx, disc(0, 0, 186), 'rgba(160,255,220,.4)', 2);
  trigrams(ctx, 200, 24, '#C8FFE8', 0.5);
};

/** A paw that holds the furnace up; its hip is 0, 0. */
export const foot = (near) => (ctx) => {
  // The choice is made inside the returned painter, and the claws below take their colour from the
  // same tone, so a far foot stays dark throughout.
  const tone = near ? BRONZE : DARK;
  solid(
    ctx,
    pen('M-20 -18Q0 -28 20 -18C24 10 12 30 14 56L22 72Q24 84 12 84L-12 84Q-24 84 -22 72L-14 56C-12 30 -24 10 -20 -18Z'),
    tone,
    {
      y: 30,
      r: 44,
      rim: 3.4,
      edge: 1.2,
    },
  );
  for (const x of [-7, 7]) contour(ctx, line([x, 70], [x, 82]), tone.rim, 2.6);
  if (near) placed(ctx, 0, 4, 0, 1, () => gem(ctx, 0, 0, 9, JADE));
};

export const belly = (ctx) => {
  // The handles come before the body, which then covers their inner ends. A scale of -1 mirrors
  // the left one: the bead at 34 lands at 152 on the right and at -152 on the left.
  for (const side of [-1, 1])
    placed(ctx, side * 118, -20, 0, [side, 1], () => {
      tube(ctx, pen('M-8 -14C12 -44 48 -34 42 -2C38 22 14 30 -2 24'), 14, BRONZE, 3.2);
      solid(ctx, disc(34, -26, 10), JADE, { x: 34, y: -26, r: 10, rim: 2.6 });
    });
  // This one outline serves both as the body and as the clip for its ornaments, so the two cannot
  // drift apart.
  const shape = pen('M-112 -62C-150 -4 -134 66 -72 94Q0 118 72 94C134 66 150 -4 112 -62Q0 -34 -112 -62Z');
  solid(ctx, shape, BRONZE, { y: 10, r: 130, rim: 4.4, edge: 1.8 });
  within(ctx, shape, () => {
    // The band runs out to 150 on both sides, past the body, and relies on the clip to end at its
    // edge.
    fillShape(ctx, pen('M-150 -30Q0 4 150 -30L150 -8Q0 28 -150 -8Z'), vertical(ctx, -30, 20, JADE.body, JADE.shade));
    // Adding 34 to y gives the control points 4 and 28, the same as those of the band, so the gold
    // lines follow its two borders.
    for (const y of [-30, -6]) contour(ctx, pen(`M-150 ${y}Q0 ${y + 34} 150 ${y}`), '#FFE29A', 3.4);
    // The signs follow the sagging band: at 58 they stand at about 1.9, at 88 at about -0.8, and
    // they lean inwards. Math.abs gives a left sign and its partner on the right the same value.
    for (const x of [-88, -58, 58, 88])
      placed(ctx, x, 4 - (x / 40) ** 2, x * -0.003, 1, () => trigram(ctx, Math.abs(x), 18, '#FFF3C0'));
    // Both sides sweep 4.6 radians, from 0.6 to 5.2 and from 2.5 to 7.1, which leaves an opening
    // in each curl.
    for (const side of [-1, 1])
      for (const [r, width] of [
        [22, 6],
        [11, 5],
      ])
        contour(
          ctx,
          (c) => c.arc(side * 84, 50, r, side > 0 ? 0.6 : 2.5, side > 0 ? 5.2 : 7.1),
          'rgba(64,32,14,.42)',
          width,
        );
    fillShape(ctx, pen('M-106 -50C-136 0 -120 50 -84 76C-108 40 -112 -6 -84 -44Z'), 'rgba(255,255,255,.34)');
  });
  // The eye of the furnace.
  solid(ctx, disc(0, 40, 40), BRONZE, { y: 40, r: 42, rim: 3.4, edge: 1.2 });
  // The dark disc is 2 wider than the fire over it, which leaves a thin black ring inside the
  // frame.
  fillShape(ctx, disc(0, 40, 31), '#2A0E04');
  fillShape(ctx, disc(0, 40, 29), radial(ctx, 0, 48, 32, '#FFFFE8', '#FFD24A', '#FF7A1E', '#A8280E'));
  // Last, so that the bars stand before the fire. They reach 27 above and below the centre, just
  // far enough to rest on the bronze frame at x = 16.
  for (const x of [-16, 0, 16]) tube(ctx, line([x, 13], [x, 67]), 5, BRONZE, 1.8);
};

/** What shows when the lid is off. */
export const mouth = (ctx) => {
  // Four ellipses, each smaller than the one before. The last two sink a little, so about 13 of
  // the inner wall shows at the back but only 5 at the front, as if seen from above.
  fillShape(ctx, disc(0, -62, 118, 27), BRONZE.rim);
  fillShape(ctx, disc(0, -62, 113, 23), vertical(ctx, -86, -40, BRONZE.shade, BRONZE.light));
  fillShape(ctx, disc(0, -61, 100, 17), '#123A30');
  fillShape(ctx, disc(0, -58, 98, 14), radial(ctx, 0, -54, 100, '#FFFFFF', '#A8FFD8', '#1FB88A', '#0A4A40'));
};
/** The near half of the rim, in front of what falls in. */
export const lip = (ctx) => {
  const ring = (c) => {
    c.moveTo(-118, -64);
    c.bezierCurveTo(-90, -32, 90, -32, 118, -64);
  };
  // The middle of this curve lies at y = -40, on the near edge of the opening. It must be painted
  // after the mouth and after whatever drops into it.
  tube(ctx, ring, 14, BRONZE, 3.4);
};

/** It stands on 0, 0. */
export const lid = (ctx) => {
  const dome = pen('M-112 -4C-104 -52 -58 -78 0 -80C58 -78 104 -52 112 -4Q0 26 -112 -4Z');
  solid(ctx, dome, BRONZE, { y: -34, r: 104, rim: 4.2, edge: 1.7 });
  within(ctx, dome, () => {
    for (const x of [-66, -24, 24, 66]) {
      // The openings arch with the dome: about -44.7 at x = 24 and -36.5 at x = 66.
      const y = -34 - (1 - (x / 74) ** 2) * 12;
      placed(ctx, x, y, x * 0.006, 1, () => {
        // The dark cloud comes first and the green one is smaller, so a dark edge remains and the
        // shape reads as a hole with light inside.
        fillShape(ctx, pen('M-12 7C-18 -2 -8 -10 -3 -5C0 -14 14 -10 11 -2C18 0 16 8 10 8Z'), '#3A1808');
        fillShape(ctx, pen('M-9 5C-13 0 -7 -6 -3 -2C0 -9 10 -6 8 0C12 1 11 6 7 6Z'), '#7FFFD0');
      });
    }
    fillShape(ctx, pen('M-98 -14C-88 -50 -50 -68 -14 -72C-46 -58 -68 -40 -76 -10Z'), 'rgba(255,255,255,.4)');
  });
  tube(ctx, pen('M-116 -4Q0 28 116 -4'), 13, BRONZE, 3.4);
  // The gems sit on the sagging rim, 12 at the middle and about 4.7 at the ends.
  for (const x of [-84, -42, 0, 42, 84]) gem(ctx, x, 12 - (x / 31) ** 2, 6, JADE);
  // Outer petals first, the upright one last, so that each inner petal overlaps those beside it.
  for (const turn of [-1.05, 1.05, -0.5, 0.5, 0])
    placed(ctx, 0, -84, turn, 1, () =>
      solid(ctx, pen('M0 4C-15 -8 -12 -26 0 -38C12 -26 15 -8 0 4Z'), JADE, { y: -16, r: 18, rim: 2.6 }),
    );
  // Hides the roots of the petals, which all turn about 0, -84.
  solid(ctx, disc(0, -84, 19, 9), BRONZE, { y: -84, r: 18, rim: 2.8 });
};

/** Embers between the feet. */
export const bed = (ctx) => {
  fillShape(ctx, disc(0, 14, 150, 24), radial(ctx, 0, 14, 150, 'rgba(4,30,34,.7)', 'rgba(4,30,34,0)'));
  for (const [x, turn] of [
    [-30, 0.2],
    [32, -0.24],
    [0, 0.02],
  ])
    placed(ctx, x, 2, turn, 1, () => {
      solid(
        ctx,
        slab(-48, -8, 96, 17, 8),
        { light: '#E8A060', body: '#8E4A22', shade: '#5A2810', rim: '#2E1206' },
        { r: 46, rim: 2.8 },
      );
      fillShape(ctx, slab(-36, -5, 66, 5, 2.4), 'rgba(255,150,50,.85)');
    });
};

export const puff = (ctx) => {
  // The focus lies half a radius off centre (0.3 and 0.4 make 0.5), so the farthest edge is 1.5
  // radii away, which is just where the last colour falls.
  for (const [x, y, r] of [
    [-20, 8, 26],
    [20, 10, 28],
    [0, -8, 32],
  ])
    fillShape(ctx, disc(x, y, r), radial(ctx, x - r * 0.3, y - r * 0.4, r * 1.5, '#FFFFFF', '#CFF8EA', '#7ADCC4'));
  glint(ctx, -12, -24, 9, 4, -0.5, 0.7);
};
