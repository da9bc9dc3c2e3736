// What is collected and given at feasts, from New Year to the mid-autumn moon.
import { lettering } from '../base/lettering.mjs';
import { glow } from '../base/light.mjs';
import { TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
  contour,
  disc,
  fillShape,
  glint,
  pebble,
  pen,
  placed,
  radial,
  slab,
  solid,
  sparkle,
  star,
  tube,
  vertical,
} from '../base/solid.mjs';
import { icons } from '../icons/icons.mjs';
import { FLAME } from '../icons/skills.mjs';
import { token } from './forms.mjs';
import { flagged, item } from './item.mjs';

/**
 * The tone leaf, the path LEAF, the helper leafAt and the drawing leaves are four different
 * things; mind the spelling.
 */
const { gold, silver, bronze, red, sky, violet, leaf, navy, teal, orange, pearl, coral, wood, paper } = tones;
/**
 * The stalk end lies on the origin and the blade runs to the right, so turning the leaf swings it
 * about its stalk.
 */
const LEAF = pen('M0 0C7 -10 20 -13 31 -7C26 4 11 9 0 0Z');

/**
 * x and y say where the stalk joins, and turn is in radians, growing clockwise as the canvas y
 * axis points down. A turn of -1.75 makes the leaf stand nearly upright, and 2.2 makes it hang to
 * the lower left.
 */
const leafAt = (c, x, y, turn, size, tone = leaf) =>
  placed(c, x, y, turn, size, () => {
    solid(c, LEAF, tone, { x: 15, y: -4, r: 15, rim: 2 });
    contour(c, pen('M3 -1Q14 -7 26 -6'), tone.shade, 1.5);
  });

/** The sweet olive's flower: four round petals. */
const blossom = (c, x, y, size) =>
  placed(c, x, y, 0, size, () => {
    // The petals stand a quarter turn apart, starting at 0.6 radians, so the first is centred near
    // (5.3, 3.6). Neighbours are about 9 units apart with a radius of 6.2, so each later petal
    // overlaps the one before.
    for (let i = 0; i < 4; i++) {
      const [px, py] = [Math.cos((i / 4) * TAU + 0.6) * 6.4, Math.sin((i / 4) * TAU + 0.6) * 6.4];
      solid(c, disc(px, py, 6.2), gold, { x: px, y: py, r: 6, rim: 1.8 });
    }
    // Drawn last to cover the middle: the petals' centres are 6.4 out but their radius is 6.2,
    // which leaves a small gap there.
    solid(c, disc(0, 0, 3), orange, { r: 3, rim: 1.1, edge: 0.4 });
  });

const wine = (c) => {
  solid(c, pen('M-15 -9C-28 -2 -26 26 -13 29L13 29C26 26 28 -2 15 -9Z'), bronze, { y: 10, r: 24 });
  // The cloth reaches down to y -8 or so and covers the jar's neck, which starts at -9. The cord
  // then follows over the cloth.
  solid(c, pen('M-12 -22C-14 -30 14 -30 12 -22L17 -8C8 -4 -8 -4 -17 -8Z'), red, { y: -16, r: 15 });
  tube(c, pen('M-12.6 -16Q0 -12 12.6 -16'), 3, gold, 1.2);
  const sheet = pebble(
    [
      [0, -5],
      [14, 9],
      [0, 23],
      [-14, 9],
    ],
    2,
  );
  solid(c, sheet, red, { y: 9, r: 13, rim: 1.8 });
  // The character's outline takes the rim colour of the sheet beneath, so the gold stands out
  // while its edge stays in the sheet's own hue.
  lettering(c, '桂', 0, 9.4, { size: 15, rim: 2.6, ink: { fill: ['#FFFBD8', '#FFD24A'], rim: red.rim } });
  blossom(c, 20, -12, 0.62);
};

/**
 * Twig, leaves and blossoms are layered in that order, so the flowers hide the leaf stalks. The
 * last blossom sits on the twig's end at (24, -22).
 */
const branch = (c) => {
  tube(c, pen('M-27 20C-12 16 4 4 24 -22'), 4.4, wood, 1.8);
  leafAt(c, -12, 12, 0.5, 0.72);
  leafAt(c, -4, 8, -1.9, 0.74);
  leafAt(c, 8, -4, 0.1, 0.66);
  leafAt(c, 13, -10, -1.7, 0.6);
  for (const [x, y, size] of [
    [-13, 5, 0.62],
    [2, 6, 0.74],
    [9, -10, 0.68],
    [22, -22, 0.6],
  ])
    blossom(c, x, y, size);
};

const leaves = (c) => {
  tube(c, pen('M-20 24Q-12 12 -6 4'), 4, wood, 1.6);
  // The two leaves start within a unit of each other. The smaller teal one is drawn first and so
  // falls behind the larger green one.
  leafAt(c, -10, 8, -1.75, 0.94, teal);
  leafAt(c, -9, 9, -0.45, 1.2);
};

const flowers = (c) => {
  // Both leaves go down before the flowers, which cover the point where the stalks meet.
  leafAt(c, 2, 8, 0.7, 0.8);
  leafAt(c, -4, 8, 2.2, 0.8);
  blossom(c, -11, 3, 1.12);
  blossom(c, 12, 5, 0.98);
  blossom(c, 1, -14, 1.08);
};

const skyLantern = (c) => {
  // The halo has to come before the bag, or it would wash over it.
  glow(c, 0, 0, 32, '#FFB84A', 0.7, 'source-over');
  const bag = pen('M-13 20C-28 -6 -20 -29 0 -29C20 -29 28 -6 13 20Z');
  // The gradient is centred at y 16, close to the opening, so the bag is palest above the flame
  // and reddens towards the top.
  solid(c, bag, orange, { r: 27, fill: radial(c, 0, 16, 46, '#FFFFE0', '#FFE07A', '#FF8A3A', '#E0482A') });
  contour(c, pen('M-4 20C-11 -6 -8 -22 0 -28M4 20C11 -6 8 -22 0 -28'), '#D8602A90', 1.4);
  lettering(c, '愿', 0, -7, { size: 17, rim: 2.4, ink: { fill: ['#C81F35', '#A3142E'], rim: '#FFF0B0' } });
  tube(c, pen('M-13 20Q0 24 13 20'), 4, wood, 1.4);
  // The rim shrinks with the flame: 4 at a scale of 0.26 leaves a line about 1 wide.
  placed(c, 0, 25, 0, 0.26, () => solid(c, FLAME, red, { r: 28, rim: 4 }));
};

/** A party popper with its streamers. */
const popper = (tone, trim) => (c) => {
  // The streamers start at the cone's mouth and are drawn before it, so that the cone and its
  // opening hide their lower ends.
  for (const [path, streamer] of [
    ['M-2 2C4 -14 -8 -18 0 -30', coral],
    ['M2 4C16 -6 14 -18 27 -20', sky],
    ['M4 8C16 6 18 12 30 6', leaf],
  ])
    tube(c, pen(path), 3.8, streamer, 1.4);
  // The x of each scrap of paper is also used as its turn in radians. For 12 that is 12 less a
  // full turn, about 5.72, so the scraps lie at scattered angles with no extra column, but moving
  // one sideways also turns it.
  for (const [x, y, bit] of [
    [12, -27, gold],
    [-12, -20, sky],
    [25, -8, red],
    [8, -12, violet],
    [22, 20, gold],
  ])
    placed(c, x, y, x, 1, () => solid(c, slab(-3, -2.2, 6, 4.4, 1), bit, { r: 3, rim: 1.2, edge: 0.4 }));
  solid(c, pen('M-28 28L-13 -7C-3 -8 10 4 11 13Z'), tone, { x: -8, y: 12, r: 22 });
  for (const path of ['M-20 10Q-12 14 -8 21', 'M-25 21Q-20 22 -18 25']) tube(c, pen(path), 4, trim, 0.6);
  // This flat ellipse closes the cone. Its mouth runs from (-13, -7) to (11, 13), so the middle is
  // (-1, 3) and the length about 31, which the half-width of 16 matches.
  placed(c, -1, 3, 0.77, 1, () => solid(c, disc(0, 0, 16, 5), trim, { r: 15, rim: 2 }));
  sparkle(c, 14, 0, 7, '#FFF6C8');
};

/** A rocket on its way, and the burst that it will be. */
const rocket = (c) => {
  const burst = [gold, coral, sky, leaf];
  // Eight rays take four colours in turn, so rays i and i + 4, which lie opposite, share a colour.
  // They begin 7 units out and leave the centre to the sparkle.
  for (let i = 0; i < 8; i++)
    placed(c, 14, -13, (i / 8) * TAU, 1, () => tube(c, pen('M0 -7L0 -15'), 4.2, burst[i % burst.length], 1.3));
  sparkle(c, 14, -13, 8, '#FFF6C8');
  // Turned by 0.62 the nose comes to about (7, -14), just short of the burst's centre. The rocket
  // is drawn later and so lies over the rays.
  placed(c, -9, 8, 0.62, 1, () => {
    // The stick starts at y 8, inside the body that ends at 12, so the body drawn next covers its
    // upper end.
    tube(c, pen('M0 8L0 25'), 3.6, wood, 1.4);
    solid(c, slab(-7.5, -13, 15, 25, 3), red, { r: 16, rim: 2.2 });
    for (const y of [-9, 5]) solid(c, slab(-7.5, y, 15, 4, 1), gold, { y, r: 8, rim: 1.2 });
    solid(c, pen('M-11 -12L0 -27L11 -12Z'), gold, { y: -16, r: 12, rim: 2.2 });
    glint(c, -3.6, 0, 2, 5);
  });
};

const drumstick = (c) =>
  placed(c, 1, -1, 0.7, 1, () => {
    // A tone made on the spot needs the same four keys as those of the palette: light, body, shade
    // and rim.
    const roast = { light: '#FFD58C', body: '#E58A3A', shade: '#A84C18', rim: '#5A2208' };
    // Knobs, shaft and meat are drawn in this order because each covers the end of the one before.
    // The shaft begins at y 8, under meat that reaches to 14.
    for (const x of [-5, 5]) solid(c, disc(x, 28, 5.8), pearl, { x, y: 28, r: 6, rim: 2.2 });
    solid(c, slab(-4.2, 8, 8.4, 20, 2), pearl, { y: 18, r: 12, rim: 2 });
    solid(c, pen('M0 -30C17 -30 24 -16 19 -3C15 7 8 13 0 14C-8 13 -15 7 -19 -3C-24 -16 -17 -30 0 -30Z'), roast, {
      y: -9,
      r: 26,
    });
    glint(c, -8, -18, 7, 3.4);
  });

/** A stone of the night sky in which the Dipper's seven stars burn. */
const starStone = (c) => {
  // The order matters, since the stars are joined in sequence. The line is left open, so no stroke
  // runs from the last star back to the bowl's first corner.
  const dipper = [
    [-19, -9],
    [-10, -13],
    [-2, -8],
    [5, -1],
    [6, 11],
    [18, 10],
    [19, -2],
  ];
  glow(c, 0, 0, 32, '#5CE4FF', 0.5, 'source-over');
  const outline = [
    [-20, 22],
    [-28, 2],
    [-17, -23],
    [9, -27],
    [27, -12],
    [25, 16],
    [3, 27],
  ];
  solid(c, pebble(outline, 6), navy, { r: 30 });
  // Writes the points as path text, beginning "M-19 -9L-10 -13L-2 -8".
  contour(c, pen(`M${dipper.map((at) => at.join(' ')).join('L')}`), '#8CE8FF', 1.8);
  for (const [x, y] of dipper) sparkle(c, x, y, 6, '#FFF6C8');
  glint(c, -16, -17, 5, 2);
};

const flakes = (c) => {
  placed(c, -5, 5, 0, 0.8, icons.冰冻);
  placed(c, 19, -18, 0.4, 0.4, icons.冰冻);
};

const gingerbread = (c) => {
  const dough = { light: '#FFD9A0', body: '#D98A42', shade: '#A85A20', rim: '#5C2A0C' };
  // Arms, legs and trunk are strokes of a single tube 14 wide, so they run together into one body.
  // The head follows and covers the top of the trunk.
  tube(c, pen('M-17 2L17 2M-2 0L-9 23M2 0L9 23M0 -4L0 8'), 14, dough, 2.4);
  solid(c, disc(0, -15, 14), dough, { y: -15, r: 14 });
  const icing = { light: '#FFFFFF', body: '#FFFFFF', shade: '#F0E4E0', rim: '#B06A3A' };
  // The first two strokes ice the arms, the next two the legs, and the last is the mouth.
  for (const path of ['M-21 -2L-19 6', 'M21 -2L19 6', 'M-13 19L-5 22', 'M13 19L5 22', 'M-5 -11Q0 -6 5 -11'])
    tube(c, pen(path), 2, icing, 0.5);
  for (const side of [-1, 1]) fillShape(c, disc(side * 5, -17, 2, 2.5), '#4A1E0A');
  for (const [y, tone] of [
    [0, red],
    [8, leaf],
  ])
    solid(c, disc(0, y, 2.8), tone, { y, r: 3, rim: 1.1, edge: 0.4 });
};

const godScroll = (c) =>
  placed(c, 0, 0, -0.2, 1, () => {
    solid(c, slab(-20, -17, 40, 34, 2), paper, { r: 26, rim: 2 });
    contour(c, slab(-15, -13, 30, 26, 2), '#E0A030', 1.6);
    // Multiplying by side mirrors the rods about the middle. They are centred at -21 and 21, so
    // they cover the paper's edges at -20 and 20.
    for (const side of [-1, 1]) {
      solid(c, slab(side * 21 - 4.6, -25, 9.2, 50, 3), violet, { x: side * 21, r: 24, rim: 2 });
      // The knobs reach from -27 to 27, two units past each end of the rod.
      for (const y of [-27, 21])
        solid(c, slab(side * 21 - 3.4, y, 6.8, 6, 2), gold, { x: side * 21, y, r: 5, rim: 1.6 });
    }
    lettering(c, '封', 0, 0.4, { size: 22, rim: 3.4, ink: { fill: ['#FF7A5C', '#C81F35'], rim: '#FFE9B0' } });
  });

const crackers = (c) => {
  tube(c, pen('M0 -30L0 22'), 3, gold, 1.2);
  // Rows are 13 apart but a cracker is 18 long, so each lower pair overlaps the one above. The
  // index serves to pick the middle row for the other colour.
  for (const [i, y] of [-20, -7, 6].entries())
    for (const side of [-1, 1])
      placed(c, side * 9, y + 4, side * -0.5, 1, () => {
        solid(c, slab(-5, -9, 10, 18, 2.6), i === 1 ? coral : red, { r: 10, rim: 2 });
        for (const level of [-7, 4]) fillShape(c, slab(-4.2, level, 8.4, 2.6, 1), gold.body);
      });
  glow(c, 0, 24, 14, '#FFB52E', 0.9, 'source-over');
  solid(c, star(0, 24, 9, 4, 8, 0.8), gold, { y: 24, r: 9, rim: 1.4 });
};

const dumplings = (c) => {
  // The two at the sides come first and the middle one lies over them. The bowl then hides their
  // lower parts, which reach down to y 5.
  for (const [x, y, r] of [
    [-11, -5, 10],
    [11, -5, 10],
    [0, -12, 11],
  ])
    solid(c, disc(x, y, r), pearl, { x, y, r, rim: 2 });
  fillShape(c, disc(3, -13, 3.4, 2.6), '#4A2A5A');
  solid(c, pen('M-29 -2L29 -2C29 16 17 26 10 27L-10 27C-17 26 -29 16 -29 -2Z'), red, { y: 10, r: 27 });
  // Covers the straight top edge of the bowl at y -2, where the dumplings vanish into it.
  solid(c, slab(-31, -5, 62, 7, 3.4), gold, { y: -2, r: 30, rim: 2 });
  lettering(c, '圆', 0, 13, { size: 15, rim: 2.6, ink: { fill: ['#FFFBD8', '#FFD24A'], rim: red.rim } });
};

const sapling = (c) => {
  tube(c, pen('M0 12C1 2 -1 -6 1 -14'), 4.4, leaf, 1.8);
  leafAt(c, 0, -6, 0.05, 0.86);
  // A scale of -1 in x mirrors the leaf to the left. Its stalk joins 5 units lower than the right
  // one, so the pair is not quite level.
  placed(c, 0, 0, 0, [-1, 1], () => leafAt(c, 0, -1, -0.1, 0.84));
  leafAt(c, 0, -13, -1.3, 0.6);
  // The pot is drawn after the stem, whose foot at y 12 disappears behind it.
  solid(c, pen('M-17 8L17 8L12 29L-12 29Z'), orange, { y: 18, r: 16 });
  solid(c, slab(-21, 5, 42, 8, 3), orange, { y: 9, r: 20, rim: 2 });
};

const van = (c) => {
  // The luggage ends at y -16 and the roof lies at -17, so the body painted next overlaps it by a
  // unit and no gap shows.
  solid(c, slab(-14, -26, 17, 10, 3), bronze, { x: -6, y: -21, r: 9, rim: 2 });
  solid(c, slab(2, -24, 14, 8, 3), red, { x: 9, y: -20, r: 8, rim: 2 });
  solid(c, pen('M-29 16L-29 -9C-29 -15 -25 -17 -20 -17L12 -17C20 -17 24 -8 27 0C30 2 31 6 31 16Z'), sky, { r: 29 });
  solid(c, slab(-29, 5, 60, 5, 2), pearl, { y: 7, r: 30, rim: 0.8, edge: 0.4 });
  // The gradient runs between fixed heights, -11 and 2, and not per window, so the side windows
  // and the windscreen below shade alike.
  for (const [x, w] of [
    [-23, 12],
    [-8, 12],
  ])
    fillShape(c, slab(x, -11, w, 12, 2.4), vertical(c, -11, 2, '#F4FEFF', '#7FC4F0'));
  fillShape(c, pen('M7 -11L12 -11C16 -10 19 -4 21 1L7 1Z'), vertical(c, -11, 2, '#F4FEFF', '#7FC4F0'));
  for (const x of [-15, 16]) {
    // The wheels come after the body and sit across its lower edge at y 16.
    solid(c, disc(x, 17, 8.6), navy, { x, y: 17, r: 8 });
    solid(c, disc(x, 17, 3.8), silver, { x, y: 17, r: 4, rim: 1.2 });
  }
  solid(c, disc(28, 8, 2.6), gold, { x: 28, y: 8, r: 3, rim: 1.1 });
};

/**
 * Built from back to front: the dark hall, the columns before it, then the gable over the column
 * heads at y -11 and the step over their feet at 19. Changing the order would bare the column
 * ends.
 */
const temple = (c) => {
  solid(c, slab(-24, -9, 48, 26, 1), navy, { y: 4, r: 24, rim: 1.8 });
  for (const x of [-20, -7, 7, 20]) solid(c, slab(x - 4, -11, 8, 30, 2), pearl, { x, y: 4, r: 15, rim: 1.8 });
  solid(c, pen('M-30 -10L0 -30L30 -10Z'), gold, { y: -17, r: 26 });
  solid(c, disc(0, -16, 4.6), sky, { y: -16, r: 5, rim: 1.6 });
  solid(c, slab(-27, 17, 54, 6, 2), pearl, { y: 20, r: 27, rim: 1.8 });
  solid(c, slab(-31, 22, 62, 7, 2), gold, { y: 25, r: 30, rim: 2 });
};

const shovel = (c) =>
  placed(c, 0, 0, 0.7, 1, () => {
    solid(c, slab(-3, -24, 6, 34, 2), wood, { y: -8, r: 18, rim: 2 });
    solid(c, slab(-11, -33, 22, 8, 4), red, { y: -29, r: 11, rim: 2 });
    // The blade starts at y 6 and the handle ends at 10, so the blade has to follow the handle to
    // look fixed to it.
    solid(c, pen('M-13 6L13 6C15 20 7 30 0 35C-7 30 -15 20 -13 6Z'), silver, { y: 18, r: 17 });
    contour(c, pen('M0 11L0 26'), silver.shade, 2);
  });

const goldenStaff = (c) => {
  glow(c, 0, 0, 31, '#FFC84A', 0.6, 'source-over');
  placed(c, 0, 0, 0.75, 1, () => {
    solid(c, slab(-4, -34, 8, 68, 3), red, { r: 34 });
    // The values are the tops of two caps 14 long. They span -37 to -23 and 23 to 37, so each
    // stands 3 units beyond the staff, and y + 7 is a cap's middle.
    for (const y of [-37, 23]) {
      solid(c, slab(-6, y, 12, 14, 3), gold, { y: y + 7, r: 9, rim: 2 });
      fillShape(c, slab(-5, y + 5.6, 10, 2, 1), gold.shade);
    }
    tube(c, pen('M-3 -12Q5 -6 -3 0Q5 6 -3 12'), 2, gold, 0.6);
  });
  sparkle(c, 20, -16, 9, '#FFF6C8');
};

const riceDumpling = (c) => {
  solid(
    c,
    pebble(
      [
        [0, -29],
        [30, 22],
        [-30, 22],
      ],
      9,
    ),
    leaf,
    { y: 4, r: 28 },
  );
  // A translucent lighter face over the leaf; the two lines from the peak then mark its folds.
  fillShape(c, pen('M0 -24L12 18L-14 18Z'), '#8FE8A060');
  contour(c, pen('M0 -23L13 20M0 -23L-14 20'), leaf.shade, 1.6);
  for (const path of ['M-18 0Q0 7 18 0', 'M-24 11Q0 19 24 11']) tube(c, pen(path), 3.4, red, 1.3);
  // Each side runs a loop out from the knot at (0, 4) and back, then a tail down to y 14. With
  // side at -1 the same path is mirrored.
  for (const side of [-1, 1]) tube(c, pen(`M0 4C${side * 10} -8 ${side * 15} 0 0 4L${side * 8} 14`), 2.8, red, 1.1);
};

const lotus = (c) => {
  solid(c, disc(0, 19, 30, 9), leaf, { y: 18, r: 28 });
  const petal = pen('M0 14C-13 6 -11 -14 0 -26C11 -14 13 6 0 14Z');
  // The list runs from the outermost petals to the upright one, so each inner petal overlaps its
  // neighbours and the pale one lies on top.
  for (const [turn, size, tone] of [
    [-1.15, 0.96, coral],
    [1.15, 0.96, coral],
    [-0.62, 1.02, coral],
    [0.62, 1.02, coral],
    [0, 1.06, { light: '#FFFFFF', body: '#FFB4CC', shade: '#F06A9A', rim: '#7D1039' }],
  ])
    placed(c, 0, 6, turn, size, () => solid(c, petal, tone, { y: -6, r: 16, rim: 2 }));
  solid(c, disc(0, 13, 7, 4.6), gold, { y: 12, r: 6, rim: 1.6 });
};

const maple = (c) => {
  // The stalk starts at y 12, inside the blade that reaches to 16, so the blade hides the join.
  tube(c, pen('M1 12Q2 22 -3 30'), 3.4, wood, 1.4);
  // After the tip come the right side's points going down, then the left side's going up with x
  // negated. To keep the leaf even, change points in pairs; only (0, -31) and (0, 16) stand alone.
  const blade = pebble(
    [
      [0, -31],
      [6, -18],
      [15, -24],
      [13, -10],
      [29, -13],
      [21, 0],
      [27, 5],
      [11, 13],
      [0, 16],
      [-11, 13],
      [-27, 5],
      [-21, 0],
      [-29, -13],
      [-13, -10],
      [-15, -24],
      [-6, -18],
    ],
    1.4,
  );
  solid(c, blade, orange, { r: 27, fill: radial(c, 0, 10, 42, '#FFD24A', '#FF8A3A', '#F0452E') });
  contour(c, pen('M0 14L0 -20M0 10L18 -6M0 10L-18 -6M0 12L18 5M0 12L-18 5'), '#B02A1E', 1.7);
};

const mooncake = (c) => {
  const crust = { light: '#FFE7B0', body: '#F0AC4A', shade: '#BE6E1E', rim: '#6A320A' };
  // A star of 14 shallow points, 27.4 at the tips and 24 between them, gives the scalloped edge.
  // Both layers use it, so their scallops line up.
  const rim = (y) => star(0, y, 27.4, 24, 14, 3);
  // The lower layer lies 7.5 units below the upper and shows as the cake's side. It replaces only
  // light and body, so shade and rim remain those of the crust.
  solid(c, rim(4.5), { ...crust, body: '#C87A2A', light: '#E8A050' }, { y: 6, r: 28 });
  solid(c, rim(-3), crust, { y: -3, r: 28, rim: 2 });
  contour(c, disc(0, -3, 18.4), '#B8661C', 2.2);
  lettering(c, '月', 0, -3, { size: 24, rim: 3, ink: { fill: ['#FFF6D0', '#FFE29A'], rim: '#9A4E12' } });
  glint(c, -15, -17, 7, 2.4);
};

/**
 * The exported values are bare drawing functions that take a context. They become finished items
 * only in pictures below.
 */
export const FEASTS = {
  60036: rocket,
  60041: drumstick,
  60050: starStone,
  60067: wine,
  60068: token('月', navy),
  60069: branch,
  60070: leaves,
  60071: flowers,
  60072: skyLantern,
  60077: popper(red, gold),
  61001: flakes,
  61002: gingerbread,
  61003: popper(violet, gold),
  61004: godScroll,
  61005: crackers,
  61006: dumplings,
  61007: sapling,
  61008: van,
  61009: temple,
  61010: shovel,
  61011: goldenStaff,
  61012: riceDumpling,
  61013: lotus,
  61014: maple,
  61015: mooncake,
  61016: flagged(icons.活动, '国庆', red),
};

export const pictures = Object.fromEntries(
  Object.entries(FEASTS).map(([id, draw]) => [`goodsicon_${id}`, item((c) => draw(c))]),
);
