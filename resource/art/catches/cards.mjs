// Playing cards of the sea: suits like sweets, coral and deep blue, and backs with a shell and an anchor.
import { lettering } from '../base/lettering.mjs';
import { fonts, tones } from '../base/palette.mjs';
import {
  at,
  castShadow,
  centred,
  contour,
  disc,
  fillShape,
  glint,
  hollow,
  pearl,
  pen,
  placed,
  radial,
  sheen,
  slab,
  solid,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { scallop } from '../kit/ornaments.mjs';
import { gem } from '../looks/motifs.mjs';

const { gold, coral, red } = tones;
const deep = { light: '#9DB8FF', body: '#3558D8', shade: '#1B2B94', rim: '#0B1250' };
/**
 * The spread comes first, so just the three lighter steps are replaced and the rim stays coral's;
 * suit() strokes its outline with it.
 */
const blush = { ...coral, light: '#FFB0BE', body: '#FF4F70', shade: '#D41E50' };

// ── Suits, within 50 units ───────────────────────────────────────────────────

const stem = pen('M-5 8C-5 26 -11 38 -20 45Q0 49 20 45C11 38 5 26 5 8Z');
const innerStem = pen('M-2.6 0C-2.6 27 -8 37 -14 42.6Q0 45 14 42.6C8 37 2.6 27 2.6 0Z');
const blade = pen(
  'M0 -48C15 -32 46 -12 46 12C46 28 34 35 23 34C12 33 4 26 0 17C-4 26 -12 33 -23 34C-34 35 -46 28 -46 12C-46 -12 -15 -32 0 -48Z',
);
const rhomb = pen('M0 -49C9 -31 22 -13 39 0C22 13 9 31 0 49C-9 31 -22 13 -39 0C-22 -13 -9 -31 0 -49Z');
const heart = pen(
  'M0 46C-18 33 -50 11 -49 -15C-48 -34 -34 -43 -22 -42C-11 -41 -3 -34 0 -24C3 -34 11 -41 22 -42C34 -43 48 -34 49 -15C50 11 18 33 0 46Z',
);
/**
 * Three leaves and a small disc that closes the gap between them. That disc stays at 10 whatever r
 * is: with r = 19 the side leaves end at x = -5 and 5 and the upper one at y = -2.4, and the
 * middle would stand open without it.
 */
const leaves = (r) => [disc(-24, 10, r), disc(24, 10, r), disc(0, -22, r + 0.6), disc(0, 2, 10)];

/** A suit's outline, what remains of it inside its bright edge, and where it catches the light. */
const SUITS = {
  clubs: {
    outer: [stem, ...leaves(22)],
    inner: [innerStem, ...leaves(19)],
    gleams: [
      [-8, -31, 8, 4.4, -0.6],
      [-32, 2, 6, 3.4, -0.7],
      [15, 2, 4.4, 2.6, -0.7],
    ],
  },
  spades: {
    outer: [stem, blade],
    inner: [innerStem, at(blade, 0, 0, [0.92, 0.91])],
    gleams: [[-15, -16, 4.2, 11, 0.7]],
  },
  diamonds: { outer: [rhomb], inner: [at(rhomb, 0, 0, [0.88, 0.89])], gleams: [[-12, -13, 3.6, 11, 0.6]] },
  hearts: { outer: [heart], inner: [at(heart, 0, 0.4, [0.925, 0.92])], gleams: [[-26, -24, 10, 5.4, -0.75]] },
};
export const RANKS = { 8: '8', 9: '9', 10: '10', 11: 'J', 12: 'Q', 13: 'K', 14: 'A' };
const isDark = (name) => name === 'clubs' || name === 'spades';

/** A suit around 0, 0, a hundred units high. */
export function suit(ctx, name) {
  const tone = isDark(name) ? deep : blush;
  const { outer, inner, gleams } = SUITS[name];
  ctx.save();
  ctx.lineJoin = 'round';
  castShadow(ctx, 'rgba(4,14,40,.35)', 3, 0.5, 2);
  // The whole suit is outlined before anything is filled. Outlining and filling part by part would
  // leave the rim of one leaf running across the leaf before it.
  for (const each of outer) contour(ctx, each, tone.rim, 7, 0.8, 1.2);
  ctx.restore();
  const edge = ctx.createLinearGradient(-30, -40, 30, 44);
  for (const [i, colour] of ['#FFFFFF', tone.light, tone.body, tone.light].entries()) edge.addColorStop(i / 3, colour);
  for (const each of outer) fillShape(ctx, each, edge);
  const body = radial(ctx, -14, -26, 92, tone.light, tone.body, tone.shade);
  // The shift to the lower right leaves the bright edge wider at the upper left.
  for (const each of inner) placed(ctx, 0.7, 0.9, 0, 1, () => fillShape(ctx, each, body));
  // One clip out of several parts: a shape is a function that traces itself on the context, so
  // calling them in turn adds them to a single path.
  within(
    ctx,
    (c) => {
      for (const each of inner) each(c);
    },
    () => {
      fillShape(ctx, disc(-8, -36, 60, 36), 'rgba(255,255,255,.15)');
      sheen(ctx, 8, 36, 36, 20, '#FFFFFF', 0.42);
    },
  );
  for (const [x, y, long, wide, turn] of gleams) glint(ctx, x, y, long, wide, turn, 0.94);
}

/** A rank as it stands in the corner of a card. */
const rank = (text, dark) => ({
  size: [48, 58],
  draw(ctx) {
    // Holds for '10' alone, which is squeezed to 0.74 of its width to fit the same 48 units that a
    // single character gets.
    const wide = text.length > 1;
    placed(ctx, 24, 29, 0, [wide ? 0.74 : 1, 1], () =>
      lettering(ctx, text, wide ? -1 : 0, -4, {
        size: 50,
        font: fonts.number,
        rim: 5,
        ink: dark
          ? { fill: ['#6C8CF8', '#2F50CC', '#1B2B94'], rim: '#0B1250' }
          : { fill: ['#FF8A9A', '#F83A60', '#C81848'], rim: '#7D1039' },
      }),
    );
  },
});

// ── Cards ────────────────────────────────────────────────────────────────────

export const [WIDE, HIGH] = [172, 234];
/**
 * The card's outline around 0, 0, drawn in by inset on each side. The corner tightens with it, but
 * not below 2: card(8) starts at -78, -109, is 156 by 218 and has a radius of 16 - 5.6 = 10.4.
 */
const card = (inset, wide = WIDE, high = HIGH, round = 16) =>
  slab(inset - wide / 2, inset - high / 2, wide - inset * 2, high - inset * 2, Math.max(2, round - inset * 0.7));

/** White, with a fine golden line; its middle stretches. */
function face(ctx) {
  // Measured from the corner, not from the middle. The golden line at 5.4 has a corner radius of
  // 6.76, so its bend is over 12.16 units in, inside the border of 14 that does not stretch.
  const edge = (inset) => slab(inset, inset, 60 - inset * 2, 80 - inset * 2, 10 - inset * 0.6);
  fillShape(ctx, edge(0), '#5A3A2C');
  fillShape(ctx, edge(1.4), vertical(ctx, 0, 80, '#FFFFFF', '#FFFDF6', '#FFF1D8'));
  contour(ctx, edge(2.4), '#FFFFFF', 2);
  contour(ctx, edge(5.4), '#EDB64A', 1.5);
}

const anchor = (ctx) => {
  tube(ctx, pen('M0 -24L0 30'), 7, gold, 2.2);
  tube(ctx, pen('M-14 -13L14 -13'), 6, gold, 2);
  tube(ctx, disc(0, -32, 7.4), 5, gold, 2);
  tube(ctx, pen('M-26 8C-24 26 -12 33 0 33C12 33 24 26 26 8'), 7, gold, 2.2);
  for (const side of [-1, 1])
    placed(ctx, side * 26, 9, side * 0.3, 1, () => solid(ctx, pen('M0 -13L9 3L-9 3Z'), gold, { r: 9, rim: 2 }));
};

/** The back: scales of red silk, and gold that has been to sea. */
export function back(ctx) {
  solid(ctx, card(0), gold, { r: 118, rim: 0, edge: 1.3 });
  fillShape(ctx, card(6), red.rim);
  const silk = card(8);
  fillShape(ctx, silk, radial(ctx, -18, -40, 170, '#FF6A5A', '#DE2646', '#8E0C38'));
  within(ctx, silk, () => {
    // Rows stand 15 apart from y = -118 to 122, and odd ones move 9, half the spacing of 18, to
    // the right. They overshoot the silk, which ends 78 and 109 from the middle, and the clip
    // trims them.
    for (let row = 0; row < 17; row++)
      for (let x = -5; x < 6; x++)
        for (const [r, colour] of [
          [11, 'rgba(90,0,30,.34)'],
          [9.4, 'rgba(255,170,140,.2)'],
        ])
          contour(ctx, (c) => c.arc(x * 18 + (row % 2) * 9, row * 15 - 118, r, 0.2, Math.PI - 0.2), colour, 1.5);
  });
  hollow(ctx, silk, 'rgba(70,0,26,.8)', 10, 0, 4);
  contour(ctx, card(15), '#FFD873', 2);
  // The piece is drawn for the upper left and mirrored by [-x, -y]. Its gem at -3, -3 lands 71 and
  // 102 from the middle, where the edges of card(15) would cross.
  for (const x of [-1, 1])
    for (const y of [-1, 1])
      placed(ctx, x * 68, y * 99, 0, [-x, -y], () => {
        solid(ctx, pen('M-10 -10L16 -10Q13 0 4 2Q0 12 -10 16Z'), gold, { r: 12, rim: 2, edge: 0.8 });
        gem(ctx, -3, -3, 3.4, red);
      });
  fillShape(ctx, disc(0, 0, 57), red.rim);
  fillShape(ctx, disc(0, 0, 54), radial(ctx, -10, -16, 64, '#FF8A6A', '#C81A40', '#78082E'));
  tube(ctx, disc(0, 0, 55), 6, gold, 2);
  placed(ctx, 0, 27, 0, 1, () => scallop(ctx, 57, 9));
  placed(ctx, 0, 2, 0, 0.84, () => anchor(ctx));
  for (const y of [-1, 1]) pearl(ctx, 0, y * 57, 6);
}

const sized = (draw) => centred([WIDE, HIGH], (ctx) => draw(ctx));

/**
 * Names are built from the tables, so a new key there adds pictures: 14 gives jpsl_num14 in red
 * and jpsl_num14_black in blue, both with an A. A new suit is painted in blush unless isDark()
 * names it.
 */
export const pictures = {
  ...Object.fromEntries(Object.keys(SUITS).map((name) => [`jpsl_${name}`, centred(120, (ctx) => suit(ctx, name))])),
  ...Object.fromEntries(
    Object.entries(RANKS).flatMap(([number, text]) => [
      [`jpsl_num${number}`, rank(text, false)],
      [`jpsl_num${number}_black`, rank(text, true)],
    ]),
  ),
  jpsl_face: { size: [60, 80], borders: 14, draw: face },
  jpsl_back: sized(back),
};
