// Forms that many items share.
import { lettering } from '../base/lettering.mjs';
import { fonts, tones } from '../base/palette.mjs';
import {
  contour,
  disc,
  fillShape,
  glint,
  pebble,
  pen,
  placed,
  radial,
  rays,
  slab,
  solid,
  sparkle,
  star,
  tube,
  within,
} from '../base/solid.mjs';

/**
 * The rim argument is a colour that goes into the ink, while the rim option is a width. That width
 * follows the size: 22 gives 5.28, so small and large numbers look equally bold.
 */
export const number = (c, text, x, y, size, rim) =>
  lettering(c, text, x, y, {
    size,
    font: fonts.number,
    rim: size * 0.24,
    ink: { fill: ['#FFFFFF', '#FFF6C8', '#FFD95A'], rim },
  });

/** A card with a picture in the light. */
export const card =
  (tone, draw, size = 0.64) =>
  (c) => {
    placed(c, 0, 0, 0.07, 1, () => {
      solid(c, slab(-22, -29, 44, 58, 7), tones.gold, { r: 32, rim: 2.2 });
      // Inset 4 units from the gold on each side. The same outline is filled, used as the clip and
      // then stroked, so the three stay in step.
      const inside = slab(-18, -25, 36, 50, 4.5);
      fillShape(c, inside, radial(c, 0, -4, 34, tone.light, tone.body, tone.shade));
      // The rays reach 34 units, far past the panel's half-width of 18, so they need the clip. It
      // also cuts off the outer half of the light edge.
      within(c, inside, () => {
        rays(c, 0, -3, 34, '#FFFFFF', { count: 10 });
        contour(c, inside, 'rgba(255,255,255,.55)', 2);
      });
      // Drawn after the clip has ended, so a picture may reach over the frame: at 0.64, one 30
      // units wide to each side comes to 19.2.
      placed(c, 0, -1, 0, size, draw);
    });
  };

/** A coin of its own kind: points, marks and experience. */
export const orbOf = (text, tone) => (c) => {
  solid(c, disc(0, 0, 27), tones.gold, { r: 27 });
  // Radius 21 on 27 leaves a gold ring 6 wide.
  solid(c, disc(0, 0, 21), tone, { r: 21, rim: 1.8 });
  number(c, text, 0, 0.6, 19, tone.rim);
  glint(c, -11, -14, 6, 2.4);
};

/** A command in wood and gold, with what it orders. */
export const token = (text, tone) => (c) => {
  // The ribbon begins at y 22, and the gold plate drawn next reaches to 24 and hides where it
  // starts.
  tube(
    c,
    (k) => {
      k.moveTo(0, 22);
      k.lineTo(0, 30);
    },
    3,
    tones.red,
    1.4,
  );
  solid(c, pen('M-15 -20L0 -30L15 -20L17 14L0 24L-17 14Z'), tones.gold, { r: 28, rim: 2.4 });
  solid(c, pen('M-10.5 -16L0 -23.5L10.5 -16L12.4 11L0 18.6L-12.4 11Z'), tone, { r: 20, rim: 1.4 });
  lettering(c, text, 0, -2, { size: 21, rim: 4.4, ink: { fill: ['#FFFFFF', '#FFF0A0', '#FFC93C'], rim: tone.rim } });
};

export const map = (c) => {
  placed(c, 0, 0, -0.14, 1, () => {
    solid(c, pen('M-27 -18Q-14 -24 0 -18Q14 -12 27 -18L27 17Q14 23 0 17Q-14 11 -27 17Z'), tones.paper, { r: 30 });
    // The pattern stays on the context until it is changed. It has to be cleared after the route,
    // or the cross would be dashed as well.
    c.setLineDash([3.4, 3]);
    contour(
      c,
      (k) => {
        k.moveTo(-19, 8);
        k.quadraticCurveTo(-14, -10, -2, -4);
        k.quadraticCurveTo(6, 0, 12, -8);
      },
      '#B0603A',
      2.4,
    );
    c.setLineDash([]);
    tube(
      c,
      (k) => {
        k.moveTo(10, -3);
        k.lineTo(20, 7);
        k.moveTo(20, -3);
        k.lineTo(10, 7);
      },
      3.6,
      tones.red,
      1,
    );
    fillShape(c, pen('M-20 -12L-15 -4L-25 -4Z'), '#5AB06A');
  });
};

export const ore = (tone) => (c) => {
  const points = [
    [-22, 6],
    [-15, -14],
    [2, -25],
    [20, -12],
    [24, 8],
    [12, 23],
    [-12, 22],
  ];
  solid(c, pebble(points, 3), tone, { r: 28 });
  // Each row is a colour followed by its corners. Neighbouring facets repeat the same points, and
  // four of them meet at (4, -6), so moving a point in just one row would open a gap.
  for (const [color, ...corners] of [
    [tone.light, [-14, -13], [2, -23], [4, -6], [-8, 2]],
    ['#FFFFFFB0', [2, -23], [18, -11], [4, -6]],
    [tone.shade, [4, -6], [18, -11], [22, 8], [8, 8]],
    [tone.body, [-8, 2], [4, -6], [8, 8], [-2, 20], [-12, 20]],
    [tone.light, [-20, 6], [-14, -13], [-8, 2]],
  ]) {
    fillShape(
      c,
      (k) => {
        // On an empty canvas path the first lineTo acts as a moveTo, so no separate start is
        // needed.
        for (const corner of corners) k.lineTo(...corner);
        k.closePath();
      },
      color,
    );
  }
  sparkle(c, -9, -12, 8);
};

/**
 * Entry n - 1 holds the places of n stars.
 */
const PIPS = [
  [[0, 0]],
  [
    [-6, 0],
    [6, 0],
  ],
  [
    [0, -6],
    [-6, 5],
    [6, 5],
  ],
  [
    [-6, -6],
    [6, -6],
    [-6, 6],
    [6, 6],
  ],
  [
    [0, -9],
    [-9, -2],
    [9, -2],
    [-5, 8],
    [5, 8],
  ],
  [
    [-7, -8],
    [7, -8],
    [-10, 2],
    [10, 2],
    [-5, 10],
    [5, 10],
  ],
  [
    [0, 0],
    [-9, -6],
    [9, -6],
    [0, -11],
    [-9, 6],
    [9, 6],
    [0, 11],
  ],
];

/** A dragon's ball; its stars count from one to seven. */
export const ball = (stars) => (c) => {
  solid(c, disc(0, 0, 26), tones.orange, {
    r: 26,
    fill: radial(c, -8, -9, 42, '#FFFBD8', '#FFD24A', '#FF9A1E', '#E0600A'),
  });
  // The count must be a whole number from 1 to 7; for others there is no list to walk and the
  // drawing throws. Above four, the stars shrink from 6.4 to 5 to fit.
  for (const [x, y] of PIPS[stars - 1])
    solid(c, star(x, y, stars > 4 ? 5 : 6.4, stars > 4 ? 2.4 : 3, 5, 0.6), tones.red, {
      x,
      y,
      r: 6,
      rim: 1.1,
      edge: 0.3,
    });
  glint(c, -11, -14, 8, 3.6, -0.7, 0.95);
};
