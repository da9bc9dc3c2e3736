// The matchmaker's night: a board on red threads, its cells and factors, fireflies and lanterns.

import { lettering } from '../base/lettering.mjs';
import { glow } from '../base/light.mjs';
import { dice, polar, TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
  centred,
  contour,
  disc,
  fillShape,
  glint,
  hollow,
  pen,
  placed,
  radial,
  sheen,
  slab,
  solid,
  sparkle,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { blossom, both, cloud, gem, leafOf } from '../looks/motifs.mjs';

const { gold, red, coral, violet, leaf } = tones;
const lacquer = { light: '#FF9C92', body: '#E0304A', shade: '#9A1240', rim: '#4A0428' };
const bark = { light: '#B48AA8', body: '#6E4468', shade: '#46264C', rim: '#240E30' };
const mist = { light: '#E8E4FF', body: '#A8A0EA', shade: '#6C62C4', rim: '#2A2474' };

/**
 * Lies around 0, 0, about 18 to each side, and is shared by `heart` and by the lamps of the
 * rounds.
 */
export const HEART = pen('M0 15C-19 2 -18 -13 -9 -14C-4 -14 -1 -10 0 -6C1 -10 4 -14 9 -14C18 -13 19 2 0 15Z');
export const heart = (ctx, x, y, size, tone = red) =>
  placed(ctx, x, y, 0, size, () => {
    // The rim is thinned for large hearts, because the scale thickens it again: at size 2.1 it is
    // 1.3 here and 2.75 on the picture. Small ones, up to 1.25, keep 2.2.
    solid(ctx, HEART, tone, { r: 14, rim: 2.2 / Math.max(1, size * 0.8) });
    glint(ctx, -7, -7, 3.4, 2);
  });

// ── The night ────────────────────────────────────────────────────────────────

const [WIDE, HIGH] = [1680, 1120];
/**
 * `night` puts the moonlight here, but `moon` draws around 0, 0, so the moon has to be placed at
 * this point to sit in its own light.
 */
export const MOON = [-500, -176];

/**
 * Painted from far to near: sky, stars, moonlight, hills, clouds. What comes later hides or tints
 * what is behind it.
 */
export function night(ctx) {
  fillShape(
    ctx,
    slab(-WIDE / 2, -HIGH / 2, WIDE, HIGH, 0),
    vertical(ctx, -420, 420, '#0A0E44', '#20247E', '#4E3CA0', '#9A4E9A'),
  );
  const rnd = dice(8);
  // Stars fall between -560 and 200. The cube keeps most of them small: a draw of 0.5 gives a
  // radius of about 1.2, while the largest come close to 3.8.
  for (let i = 0; i < 90; i++) {
    const [x, y, r] = [(rnd() - 0.5) * WIDE, -HIGH / 2 + rnd() * 760, 0.8 + rnd() ** 3 * 3];
    fillShape(ctx, disc(x, y, r), `rgba(255,255,255,${0.35 + rnd() * 0.6})`);
  }
  sheen(ctx, ...MOON, 620, 560, '#9AB4FF', 0.8);
  // Hills and clouds along the foot.
  fillShape(
    ctx,
    pen('M-840 250Q-640 150 -440 236Q-240 130 20 232Q260 140 480 226Q680 150 840 220L840 560L-840 560Z'),
    vertical(ctx, 150, 460, '#3E2E8A', '#281E66'),
  );
  // The second row is lower, larger and darker, and lies over the first as the nearer one.
  for (const [y, size, tone] of [
    [292, 4.4, mist],
    [392, 5, { light: '#C8C0FA', body: '#8078D0', shade: '#4C44A4', rim: '#221C66' }],
  ]) {
    // A plain slab under the row fills the space below the clouds, so that the hills don't show
    // through between them.
    fillShape(ctx, slab(-WIDE / 2, y + 40, WIDE, 400, 0), tone.shade);
    for (let i = 0; i < 7; i++)
      placed(ctx, -780 + i * 262 + (y % 100), y + (i % 3) * 9, 0, [i % 2 ? -1 : 1, 1], () => cloud(ctx, tone, size));
  }
}

export const moon = (ctx) => {
  const r = 156;
  fillShape(ctx, disc(0, 0, r + 10), 'rgba(255,255,255,.28)');
  // The gradient starts up and to the left of the middle, which makes the disc look round.
  fillShape(ctx, disc(0, 0, r), radial(ctx, -40, -50, r * 1.5, '#FFFFFF', '#FFF6D8', '#FFE2A8', '#E8B890'));
  for (const [x, y, own] of [
    [52, -44, 26],
    [84, 26, 17],
    [-20, 76, 22],
    [-84, -12, 15],
    [10, 10, 12],
  ])
    fillShape(ctx, disc(x, y, own, own * 0.9), 'rgba(232,176,140,.35)');
};

/** A plum branch in flower, from the upper right corner. */
export const branch = (ctx) => {
  // Round caps, as the twigs end in the open; with flat ones they would look sawn off.
  ctx.lineCap = 'round';
  // The branch begins at 30, -30, beyond the corner, so that its cut end stays out of the picture.
  // The twigs follow and grow out of it.
  tube(ctx, pen('M30 -30C-60 20 -130 6 -210 46'), 19, bark, 3);
  tube(ctx, pen('M-90 12C-130 50 -150 76 -160 120'), 11, bark, 2.6);
  tube(ctx, pen('M-30 2C-26 50 -44 80 -36 130'), 12, bark, 2.6);
  tube(ctx, pen('M-160 30C-200 16 -226 6 -250 10'), 9, bark, 2.4);
  // The size is passed as the turn as well, so blossoms of different sizes are also turned
  // differently.
  for (const [x, y, size, pale] of [
    [-40, 20, 1.2, 0],
    [-108, 22, 1.35, 1],
    [-166, 48, 1.1, 0],
    [-214, 44, 1.25, 1],
    [-156, 104, 1.2, 0],
    [-138, 66, 0.9, 1],
    [-38, 84, 1.1, 1],
    [-34, 134, 1.25, 0],
    [-248, 10, 0.95, 0],
    [6, -8, 1.3, 1],
  ])
    placed(ctx, x, y, size, size, () =>
      blossom(ctx, pale ? { light: '#FFFFFF', body: '#FFD6E4', shade: '#F590B4', rim: '#8A2456' } : coral),
    );
};

// ── The board ────────────────────────────────────────────────────────────────

/** Room for 950 by 560. */
const [HALF, TALL] = [475, 280];
/**
 * The field inside is 950 by 560 with 4 more on each side, and the frame reaches 30 beyond that
 * room, so the whole is 1010 by 620 without the flowers. The slabs are nested: each smaller one
 * leaves an edge of the one before.
 */
export function board(ctx) {
  const outer = slab(-HALF - 30, -TALL - 30, HALF * 2 + 60, TALL * 2 + 60, 40);
  solid(ctx, outer, lacquer, { r: 480, rim: 5, edge: 1.8 });
  tube(ctx, slab(-HALF - 21, -TALL - 21, HALF * 2 + 42, TALL * 2 + 42, 33), 9, gold, 2.8);
  const field = slab(-HALF - 4, -TALL - 4, HALF * 2 + 8, TALL * 2 + 8, 18);
  fillShape(ctx, slab(-HALF - 9, -TALL - 9, HALF * 2 + 18, TALL * 2 + 18, 22), gold.rim);
  fillShape(ctx, field, vertical(ctx, -TALL, TALL, '#10124E', '#1C2076', '#2A2486'));
  hollow(ctx, field, 'rgba(4,4,34,.9)', 16, 0, 7);
  tube(ctx, slab(-HALF - 6, -TALL - 6, HALF * 2 + 12, TALL * 2 + 12, 20), 6, gold, 1.8);
  for (const [x, y] of [
    [-HALF - 8, -TALL - 8],
    [HALF + 8, -TALL - 8],
    [-HALF - 8, TALL + 8],
    [HALF + 8, TALL + 8],
  ]) {
    // The signs tell which corner this is: -1, -1 for the upper left.
    const [left, top] = [Math.sign(x), Math.sign(y)];
    // The middle leaf takes the corner's own angle, 2.36 at the upper left, and the others are
    // turned about 0.7 to either side. The blossom comes afterwards and covers the point where
    // they meet.
    for (const turn of [0.25, 0.79, 1.32]) leafOf(ctx, x, y, Math.atan2(-left, top) + (turn - 0.79) * 1.3, 1.1, leaf);
    placed(ctx, x, y, 0.3, 1.25, () => blossom(ctx));
  }
  glint(ctx, -260, -TALL - 25, 110, 3, 0, 0.8);
}

/** A bow of red thread, by which the board hangs; the thread runs up out of sight. */
export const cord = (ctx) => {
  tube(ctx, pen('M0 -420L0 0'), 7, red, 2.4);
  // The loops and ends are drawn for one side and mirrored; the gold heart at the end covers the
  // knot where they meet the thread.
  both(ctx, () => {
    solid(ctx, pen('M2 2L20 44L27 34L38 38L12 0Z'), red, { x: 20, y: 20, r: 22, rim: 2.8 });
    solid(ctx, pen('M0 0C10 -30 44 -36 48 -14C50 8 22 14 0 5Z'), red, { x: 26, y: -8, r: 26, rim: 3 });
    contour(ctx, pen('M10 -3Q24 -18 36 -12'), red.shade, 3);
  });
  heart(ctx, 0, 2, 1.2, gold);
};

/** The thread he throws, from his hand at 0 over the board. */
export const thread = (ctx) => {
  const way = pen(
    'M0 0C80 -190 200 -230 300 -190C380 -158 372 -96 326 -106C276 -118 330 -214 460 -206C620 -196 700 -120 760 -10',
  );
  ctx.lineCap = 'round';
  // A wide, faint stroke on the same path makes the thread glow. The heart below comes last and
  // covers its end at 760, -10.
  contour(ctx, way, 'rgba(255,90,110,.35)', 18);
  tube(ctx, way, 7, red, 2.2);
  heart(ctx, 764, 4, 2.1);
};

// ── Cells ────────────────────────────────────────────────────────────────────

const cell = (ctx, { rim, edge, body, light }) => {
  // The size is fixed, and `pictures` gives the same 178 by 104. A dark edge of 2 and a light one
  // of 5 leave a field of 164 by 90.
  const [w, h] = [178, 104];
  fillShape(ctx, slab(-w / 2, -h / 2, w, h, 15), rim);
  fillShape(ctx, slab(-w / 2 + 2, -h / 2 + 2, w - 4, h - 4, 13), vertical(ctx, -h / 2, h / 2, ...edge));
  const field = slab(-w / 2 + 7, -h / 2 + 7, w - 14, h - 14, 9);
  // The gradient runs over the height of the whole cell, so the field starts and ends slightly
  // inside its outer colours.
  fillShape(ctx, field, vertical(ctx, -h / 2, h / 2, ...body));
  // The sheen is centred on the upper edge of the cell, and the clip keeps it off the frame.
  within(ctx, field, () => sheen(ctx, 0, -h / 2, w * 0.56, h * 0.62, light, 0.5));
};
/**
 * One loop is drawn four times, a quarter turn apart, from the same point in the middle.
 */
const knot = (ctx, colour, wide) => {
  ctx.lineJoin = 'round';
  for (const turn of [0, TAU / 4, TAU / 2, (TAU * 3) / 4])
    placed(ctx, 0, 0, turn, 1, () => contour(ctx, pen('M0 0C-13 -9 -13 -27 0 -27C13 -27 13 -9 0 0Z'), colour, wide));
};
export const litCell = (ctx) => {
  cell(ctx, {
    rim: '#5A0A2E',
    edge: ['#FFF0A8', '#F2A02E'],
    body: ['#FF7A6E', '#F0384E', '#B4143E'],
    light: '#FFE2B0',
  });
  heart(ctx, 0, 2, 2.1, gold);
  both(ctx, () => placed(ctx, 58, 0, 0, 0.76, () => knot(ctx, '#FFC86ACC', 4.4)));
};
export const darkCell = (ctx) => {
  cell(ctx, {
    rim: '#080A36',
    edge: ['#5A62C8', '#2C3290'],
    body: ['#20267E', '#191C66', '#22206E'],
    light: '#5A6AE0',
  });
  placed(ctx, 0, 0, 0, 1.1, () => knot(ctx, 'rgba(120,130,230,.35)', 5));
};
/** The face of a cell that has shown what it holds. */
export const shownCell = (ctx) => {
  cell(ctx, {
    rim: '#3A0626',
    edge: ['#FFE98A', '#E0901E'],
    body: ['#4A0C46', '#2C0A4C', '#3C0E50'],
    light: '#FF6A8A',
  });
  // This repeats by number the field that `cell` has just filled, 7 inside its edge, so that the
  // shadow fits it. If the border in `cell` changes, this has to follow.
  const inner = slab(-82, -45, 164, 90, 9);
  hollow(ctx, inner, 'rgba(14,0,30,.85)', 9, 0, 4);
};

/**
 * Each entry is light, body, shade and rim, in that order. `pictures` makes one picture per entry
 * and numbers them from 1.
 */
const FACTORS = [
  ['#D6FFB8', '#3CCB5E', '#0E7A4A', '#053A2A'],
  ['#C4F0FF', '#3AA4F8', '#1A52C8', '#08205E'],
  ['#F0D4FF', '#A45CF4', '#5A24BC', '#260A5E'],
  ['#FFD0B8', '#FF5046', '#B81436', '#560420'],
];
const factor = (i) => (ctx) => {
  const [light, body, shade, rim] = FACTORS[i];
  const tone = { light, body, shade, rim };
  solid(ctx, slab(-58, -57, 116, 112, 24), tone, { r: 66, rim: 3, edge: 1.5 });
  // The dark stroke is 7 wide and the gold one over it 4, which leaves a dark line of 1.5 on both
  // sides.
  contour(ctx, slab(-49, -48, 98, 94, 17), gold.rim, 7);
  contour(ctx, slab(-49, -48, 98, 94, 17), gold.body, 4);
  fillShape(ctx, disc(0, 0, 40), radial(ctx, 0, 6, 42, shade, rim));
  hollow(ctx, disc(0, 0, 40), 'rgba(0,0,20,.5)', 7, 0, 4);
  for (const [x, y] of [
    [-37, -36],
    [37, -36],
    [-37, 34],
    [37, 34],
  ])
    heart(ctx, x, y, 0.58, gold);
};

/** A round: a heart-shaped lamp that burns or is out. */
const round = (burning) => (ctx) => {
  const tone = burning ? red : { light: '#8A90D8', body: '#4A50A8', shade: '#2C3080', rim: '#0E1044' };
  if (burning) glow(ctx, 0, 0, 32, '#FF9A5A', 0.95, 'source-over');
  // A larger heart behind the lamp shows around it as a frame: gold while it burns, and the same
  // dull blue as the lamp when it is out.
  placed(ctx, 0, 1, 0, 1.42, () => solid(ctx, HEART, burning ? gold : tone, { r: 15, rim: 2.2 }));
  // Spreading `false` adds nothing, so a lamp that is out gets no `fill` and keeps its plain tone.
  placed(ctx, 0, 0, 0, 1.02, () =>
    solid(ctx, HEART, tone, {
      r: 14,
      rim: 1.6,
      ...(burning && { fill: radial(ctx, 0, -2, 17, '#FFF6B0', '#FF9A4A', '#F0304A') }),
    }),
  );
  // A burning lamp sparkles, and one that is out has a crack instead.
  if (burning) sparkle(ctx, -10, -9, 8);
  else contour(ctx, pen('M-2 -8L3 -2L-2 3L1 9'), '#0E1044', 2.4);
};

// ── What happens to a column; all in white, so that it can be coloured ───────

const COLUMN = [178, 314];
/**
 * `grown` moves each side outwards and rounds the corners by as much, so the outlines stay
 * parallel: 10 gives 198 by 334 with corners of 26, and -4 gives 170 by 306 with corners of 12.
 */
const frameOf = (grown = 0) =>
  slab(-COLUMN[0] / 2 - grown, -COLUMN[1] / 2 - grown, COLUMN[0] + grown * 2, COLUMN[1] + grown * 2, 16 + grown);
export const shine = (ctx) => {
  // Four strokes on one outline, from wide and faint to narrow and full, add up to a light that
  // fades to both sides of the line.
  for (const [wide, alpha] of [
    [34, 0.1],
    [22, 0.2],
    [12, 0.5],
    [5, 1],
  ])
    contour(ctx, frameOf(), `rgba(255,255,255,${alpha})`, wide);
  sheen(ctx, 0, 130, 96, 130, '#FFFFFF', 0.4);
  sheen(ctx, 0, -140, 96, 90, '#FFFFFF', 0.25);
};
export const flash = (ctx) => {
  // The solid middle is 4 smaller than the column, and two fainter shapes beyond it soften its
  // edge.
  for (const [grown, alpha] of [
    [10, 0.16],
    [4, 0.3],
    [-4, 1],
  ])
    fillShape(ctx, frameOf(grown), `rgba(255,255,255,${alpha})`);
};
/** Light that falls from above and fades at its sides. */
export const beam = (ctx) => {
  // Eleven shapes, from a half of 112 down to 22, lie over one another. The middle is under all of
  // them and reaches an alpha of about 0.83 at the top, while the sides have a single layer of
  // 0.15; that makes the soft edge.
  for (let half = 112; half > 20; half -= 9)
    fillShape(
      ctx,
      pen(`M${-half * 0.6} -175L${half * 0.6} -175L${half} 175L${-half} 175Z`),
      vertical(ctx, -175, 175, 'rgba(255,255,255,.15)', 'rgba(255,255,255,.1)', 'rgba(255,255,255,0)'),
    );
};
export const ray = (ctx) => {
  // A round glow of 80 squeezed to a tenth of its width becomes an upright ray.
  placed(ctx, 0, 0, 0, [0.1, 1], () => glow(ctx, 0, 0, 80, '#FFFFFF', 1, 'source-over'));
};
export const streak = (ctx) => {
  glow(ctx, 0, 0, 34, '#FFFFFF', 1, 'source-over');
  // The same squeeze the other way: 90 to each side and about 11 up and down, across a round core.
  placed(ctx, 0, 0, 0, [1, 0.12], () => glow(ctx, 0, 0, 90, '#FFFFFF', 1, 'source-over'));
};
// ── Fireflies ────────────────────────────────────────────────────────────────

export const halo = (ctx) => {
  glow(ctx, 0, 0, 58, '#FFC24A', 1, 'source-over');
  glow(ctx, 0, 0, 30, '#FFF6B0', 1, 'source-over');
};
/** It looks to the right and carries its light behind it. */
export const fly = (ctx) => {
  // The body comes first, and the head overlaps its front end.
  solid(ctx, disc(-9, 3, 15, 12, 0.2), gold, {
    x: -9,
    r: 14,
    rim: 2.4,
    fill: radial(ctx, -12, 3, 17, '#FFFFFF', '#FFF08A', '#FFB02E'),
  });
  solid(ctx, disc(9, -2, 10), lacquer, { x: 9, r: 10, rim: 2.4 });
  fillShape(ctx, disc(13, -3, 3.4, 4.4), '#2A0A2E');
  fillShape(ctx, disc(12, -5, 1.5), '#FFFFFF');
  ctx.lineCap = 'round';
  contour(ctx, pen('M11 -10Q13 -20 20 -21'), lacquer.rim, 2.4);
  fillShape(ctx, disc(20, -21, 2.8), gold.body);
};
/**
 * Drawn around the same origin as `fly`, so the two fit together when placed on one point.
 */
export const flyWing = (ctx) => {
  const shape = disc(-13, -11, 19, 9, 0.7);
  fillShape(ctx, shape, 'rgba(220,240,255,.78)');
  contour(ctx, shape, '#6A74D0', 2);
};
export const trail = (ctx) => {
  // Three drops of one shape, each narrower and brighter than the last, share their end at -130.
  // The head is at 0, so the trail points to the left.
  for (const [high, colour] of [
    [15, '#FF6A4A50'],
    [8, '#FFC24AB0'],
    [3.4, '#FFFFFF'],
  ])
    fillShape(
      ctx,
      pen(`M0 ${-high}Q${high} 0 0 ${high}Q-70 ${high * 0.5} -130 0Q-70 ${-high * 0.5} 0 ${-high}Z`),
      colour,
    );
};

// ── A factor, and the end ────────────────────────────────────────────────────

/** The factor that a column gets: a locket between wings. */
export const locket = (ctx) => {
  // The wings come first, so that the locket covers the ends where its feathers meet.
  both(ctx, () => {
    for (const [turn, size] of [
      [1.86, 2],
      [1.5, 2.6],
      [1.12, 2.9],
      [0.76, 2.7],
    ])
      leafOf(ctx, 62, 6, turn, size, { light: '#FFFFFF', body: '#FFE4EC', shade: '#F59AB8', rim: '#8A2456' });
  });
  const shape = pen('M0 84C-106 34 -112 -48 -66 -66C-34 -78 -10 -62 0 -44C10 -62 34 -78 66 -66C112 -48 106 34 0 84Z');
  solid(ctx, shape, gold, { r: 96, rim: 5, edge: 1.8 });
  // The heart's outline is used again at 0.84 for a dark line and within that at 0.96, about 0.81
  // in all, for the red field, so the gold edge keeps its shape.
  placed(ctx, 0, -1, 0, 0.84, () => {
    fillShape(ctx, shape, gold.rim);
    placed(ctx, 0, 0, 0, 0.96, () => {
      fillShape(ctx, shape, vertical(ctx, -70, 84, '#FF6A6E', '#D41E4A', '#7A0A3A'));
      hollow(ctx, shape, 'rgba(70,0,34,.8)', 10, 0, 5);
    });
  });
  glint(ctx, -64, -54, 15, 5, -0.5, 0.85);
  gem(ctx, 0, -52, 9, violet);
};

/** The plate of the end, 700 by 170: a red ribbon of cloth between two knots. */
export const plate = (ctx) => {
  // The leaves start at 318, inside the frame that reaches 344, and are painted before it so that
  // just their tips look out.
  both(ctx, () => {
    for (const [turn, size, tone] of [
      [0.9, 2.1, leaf],
      [1.35, 2.4, leaf],
      [1.8, 2.1, leaf],
    ])
      leafOf(ctx, 318, 0, turn, size, tone);
  });
  const frame = pen(
    'M-300 -74Q0 -92 300 -74Q344 -60 344 0Q344 60 300 74Q0 92 -300 74Q-344 60 -344 0Q-344 -60 -300 -74Z',
  );
  solid(ctx, frame, lacquer, { r: 330, rim: 5, edge: 1.8 });
  tube(ctx, frame, 12, gold, 3);
  const field = slab(-300, -56, 600, 112, 30);
  fillShape(ctx, slab(-306, -62, 612, 124, 34), gold.rim);
  fillShape(ctx, field, vertical(ctx, -56, 56, '#12104E', '#2A1C78', '#4A2284'));
  within(ctx, field, () => sheen(ctx, 0, 66, 300, 70, '#FF6A9A', 0.5));
  hollow(ctx, field, 'rgba(6,0,40,.9)', 13, 0, 6);
  tube(ctx, slab(-303, -59, 606, 118, 32), 6, gold, 1.8);
  // The blossoms sit on the ends of the frame, above the place where the leaves begin.
  both(ctx, () => placed(ctx, 328, 0, 0.3, 1.25, () => blossom(ctx)));
  heart(ctx, 0, 82, 1.5, gold);
  glint(ctx, -190, -81, 54, 3, -0.05, 0.9);
};

/** A paper lantern that carries a wish into the sky. */
export const wish = (ctx) => {
  glow(ctx, 0, 4, 74, '#FF9A3A', 0.7, 'source-over');
  const body = pen('M-26 -38Q0 -50 26 -38L34 22Q0 36 -34 22Z');
  solid(ctx, body, lacquer, {
    r: 40,
    rim: 3,
    fill: radial(ctx, 0, 16, 58, '#FFF6B0', '#FFB04A', '#F2503A', '#C81E3E'),
  });
  for (const x of [-12, 12]) contour(ctx, pen(`M${x * 0.9} -42L${x * 1.2} 28`), 'rgba(140,10,40,.4)', 2.4);
  heart(ctx, 0, -8, 0.9, gold);
  // A gold line along the lower edge marks the opening, over the ends of the ribs.
  contour(ctx, pen('M-33 23Q0 37 33 23'), gold.body, 5);
};

/**
 * The sign is written twice. The first, with the wider dark rim, shows just as an outline around
 * the red rim of the second.
 */
export const letter = (sign) => (ctx) => {
  lettering(ctx, sign, 0, 0, { size: 132, rim: 30, ink: { fill: ['#FFFFFF', '#FFFFFF'], rim: '#5A0428' } });
  lettering(ctx, sign, 0, 0, { size: 132, rim: 16, ink: { fill: ['#FFFFFF', '#FFF3A0', '#FFB52E'], rim: '#D41E4A' } });
};

/** A firework that has just opened. */
export const firework = (ctx) => {
  for (const [count, far, size, colour] of [
    [16, 150, 12, '#FF6A8A'],
    [12, 98, 10, '#FFD25A'],
    [8, 50, 9, '#FFFFFF'],
  ])
    for (let i = 0; i < count; i++) {
      // The rest of `far` by 3 turns the rings against each other: 0 for 150, but 2 for 98 and 50,
      // which shifts those by 0.8 of a step. Their sparks thus don't line up with the outer ones.
      const angle = ((i + (far % 3) * 0.4) / count) * TAU;
      const [x, y] = polar(angle, far);
      // Each spark is turned along its own ray, and its tail reaches halfway back to the middle:
      // 75 for the outer ring.
      placed(ctx, x, y, angle, 1, () =>
        fillShape(ctx, pen(`M${size} 0Q0 ${size * 0.6} ${-far * 0.5} 0Q0 ${-size * 0.6} ${size} 0Z`), colour),
      );
      glow(ctx, x, y, size * 1.9, colour, 0.9, 'source-over');
    }
};

/**
 * The sizes are those the drawings were laid out for, with 0, 0 in the middle of each.
 */
export const pictures = {
  murvartyuelao_yl_liang: centred([178, 104], litCell),
  murvartyuelao_yl_an: centred([178, 104], darkCell),
  ...Object.fromEntries(FACTORS.map((_, i) => [`murvartyuelao_yl_bsbg${i + 1}`, centred([124, 122], factor(i))])),
  murvartyuelao_cs_liang: centred(64, round(true)),
  murvartyuelao_cs_an: centred(64, round(false)),
};
