// Small fish from one mould: how high they are, which fins they carry and what they wear.
import { disc, halo, ramp, stroke } from '../base/figure.mjs';
import { lerp } from '../base/numbers.mjs';
import { mirrored } from '../base/points.mjs';
import { paddle } from './fish.mjs';
import { band, column, gills, scales, spots, underside } from './patterns.mjs';

/**
 * Tail builders take the fish's half-height h. The roots have a fixed size, because each body made
 * by shoal narrows to y = -4.6 and 4.6 at its end whatever its height, while the spread of the
 * edge grows with h. An edge begins at the root's first point and ends at its last.
 */
const TAILS = {
  fan: (h) => ({
    root: [
      [-31, -5],
      [-31, 5],
    ],
    edge: [
      [-31, -5],
      [-41, -h * 0.6],
      [-53, -h * 0.56],
      [-52, 0],
      [-53, h * 0.56],
      [-41, h * 0.6],
      [-31, 5],
    ],
    rays: 8,
  }),
  // The lobes reach 1.05 h, so a fish with h = 22 gets tips at y = -23.1 and 23.1. The middle
  // comes forward to x = -45, which makes the fork.
  fork: (h) => ({
    root: [
      [-31, -4],
      [-31, 4],
    ],
    edge: [
      [-31, -4],
      [-42, -h * 0.7],
      [-58, -h * 1.05, 1],
      [-50, -h * 0.36],
      [-45, 0],
      [-50, h * 0.36],
      [-58, h * 1.05, 1],
      [-42, h * 0.7],
      [-31, 4],
    ],
    rays: 8,
    notch: 0,
  }),
  // The lower lobe is a little longer and deeper than the upper one, 1.5 h against 1.45 h, so this
  // tail is not a mirror image of itself.
  veil: (h) => ({
    root: [
      [-30, -6],
      [-30, 6],
    ],
    edge: [
      [-30, -6],
      [-42, -h * 1.1],
      [-62, -h * 1.45],
      [-72, -h * 0.8],
      [-62, 0],
      [-74, h * 0.9],
      [-62, h * 1.5],
      [-42, h * 1.1],
      [-30, 6],
    ],
    rays: 11,
    flow: 5,
  }),
};

/**
 * Each builder returns a list, but shoal takes only the first fin from it, so a second entry would
 * have no effect. Negative y is up, and the roots follow the back line, which peaks at -h.
 */
const BACKS = {
  ridge: (h) => [
    {
      root: [
        [20, -h * 0.9],
        [-4, -h * 0.94],
        [-24, -h * 0.5],
      ],
      edge: [
        [20, -h * 0.9],
        [12, -h * 1.35],
        [-4, -h * 1.42],
        [-20, -h * 1.16],
        [-28, -h * 0.8],
        [-24, -h * 0.5],
      ],
      rays: 9,
      flow: 1,
    },
  ],
  spike: (h) => [
    {
      root: [
        [12, -h * 0.95],
        [-10, -h * 0.85],
      ],
      edge: [
        [12, -h * 0.95],
        [4, -h * 1.4],
        [-14, -h * 1.9, 1],
        [-12, -h * 1.2],
        [-10, -h * 0.85],
      ],
      rays: 4,
      notch: 0,
    },
  ],
  // The tallest point is 2.2 h above the middle line: with h = 19 that is y = -41.8. Taller fish
  // therefore need much more room above them than h suggests.
  sail: (h) => [
    {
      root: [
        [22, -h * 0.88],
        [-2, -h * 0.96],
        [-26, -h * 0.48],
      ],
      edge: [
        [22, -h * 0.88],
        [22, -h * 1.7],
        [4, -h * 2.2],
        [-18, -h * 2],
        [-32, -h * 1.2],
        [-26, -h * 0.48],
      ],
      rays: 11,
      notch: 0.09,
      flow: 2,
    },
  ],
  // Swept far back, with its point at x = -44 and 2.25 h up, so it ends behind the body, which
  // stops at x = -34.
  wing: (h) => [
    {
      root: [
        [10, -h * 0.95],
        [-22, -h * 0.56],
      ],
      edge: [
        [10, -h * 0.95],
        [-2, -h * 1.5],
        [-26, -h * 2.1],
        [-44, -h * 2.25, 1],
        [-34, -h * 1.3],
        [-22, -h * 0.56],
      ],
      rays: 8,
      flow: 3,
    },
  ],
};

/** A fish of the mould. `high` is half its height; `low` mirrors its back fin below. */
function shoal({
  high: h,
  nose = 2,
  tail = 'fan',
  back = 'ridge',
  low = 0.8,
  eye = 8,
  colours,
  finLook,
  mouth,
  blush,
  wear,
  marks,
  sway = 8,
}) {
  // Only the heights vary between fish; the x positions are fixed. The nose value moves the first
  // point and shifts the second: with h = 22 and nose 2 the second lies at y = 2 - 12.1 = -10.1.
  // This contour and the belly start at the same point, so a change to one start needs the same
  // change in the other.
  const line = [
    [50, nose],
    [45, nose - h * 0.55],
    [29, -h * 0.94],
    [6, -h],
    [-16, -h * 0.7],
    [-34, -4.6],
  ];
  const belly = [
    [50, nose],
    [46, nose + h * 0.5],
    [30, h * 0.9],
    [7, h * 0.96],
    [-15, h * 0.68],
    [-34, 4.6],
  ];
  const [above] = BACKS[back](h);
  // The lower fin is derived from the upper one and keeps its ray count and other settings. Before
  // mirroring, x keeps 70 percent of its distance from -20, so 20 becomes 8 and -44 becomes -36.8,
  // and y is scaled by low.
  const below = {
    ...above,
    root: mirrored(above.root),
    edge: mirrored(above.edge.map(([x, y, corner]) => [lerp(-20, x, 0.7), y * low, corner])),
  };
  // The root gets the same squeeze in x, but a fixed 0.94 in y. That way low changes how deep the
  // fin hangs and not where it is attached.
  below.root = below.root.map(([x, y]) => [lerp(-20, x, 0.7), y * 0.94]);
  // The wear callback is handed on under the key pattern. A mouth of 'laugh' selects the open
  // mouth; another string becomes the lip colour of a pout, and leaving it out gives the orange
  // default. Keys a fish omits, such as blush or marks, stay undefined in the result.
  return {
    back: line,
    belly,
    colours,
    finLook,
    tail: TAILS[tail](h),
    fins: [
      above,
      below,
      {
        root: [
          [24, h * 0.82],
          [14, h * 0.9],
        ],
        edge: [
          [24, h * 0.82],
          [18, h * 1.35],
          [6, h * 1.5],
          [6, h * 1.15],
          [14, h * 0.9],
        ],
        rays: 4,
        flap: 0.15,
      },
    ],
    near: { ...paddle([12, h * 0.34], 2.9, 15 + h * 0.14, 8), rays: 5, flap: 0.4, tip: 0 },
    eye: { at: [33, -h * 0.16], r: eye },
    mouth:
      mouth === 'laugh'
        ? { kind: 'laugh', at: [47, nose + h * 0.3], r: 4.6 }
        : { kind: 'pout', at: [49, nose + 1], r: 3.2, lips: mouth ?? '#FF7A5E' },
    blush,
    pattern: wear,
    marks,
    sway,
  };
}

/**
 * The arguments are positional and all of them are colour strings, so swapping two raises no error
 * and only shows in the picture.
 */
const dress = (ink, back, body, light, belly, shade, iris) => ({ ink, back, body, light, belly, shade, iris });
/**
 * Passes t from 0 to 1 with both ends included, along with the index. The Math.max guards a count
 * of 1, which would otherwise divide by zero; it yields t = 0.
 */
const row = (count, make) => Array.from({ length: count }, (_, i) => make(i / Math.max(1, count - 1), i));

/** What swims in shoals, by name. */
export const SHOALS = {
  tang: shoal({
    high: 22,
    tail: 'fork',
    colours: dress('#0B2466', '#1240C8', '#2468F5', '#4F9CFF', '#A8DCFF', '#7F8CF0', '#FFB21F'),
    finLook: { colours: ['#12309A', '#2F6CF0', '#FFD23A'], tip: 0.2, tipColour: '#FFD23A' },
    // The first number given to place runs from head to tail, and a negative second one lies
    // towards the back. The sine uses the raw t, not the interpolated position: the stripe starts
    // at -0.6, dips to about -0.1 near t = 0.6 and rises again to about -0.34.
    marks(ctx, place) {
      const sweep = row(15, (t) => place(lerp(0.34, 0.95, t), -0.6 + 0.5 * Math.sin(t * 2.6)));
      stroke(ctx, sweep, '#0B1E5E', 6);
      disc(ctx, ...place(0.66, 0.05), 6, 4, '#2F7BFF');
    },
  }),
  spotted: shoal({
    high: 17,
    tail: 'fan',
    colours: dress('#6B3A12', '#C8862E', '#F2BE5C', '#FFE0A0', '#FFF8E0', '#E8A080', '#3A9A5A'),
    finLook: { colours: ['#C8862E', '#F2BE5C', '#FFE8B0'] },
    // Fourteen spots form two rows of seven, shrinking from radius 3.1 to 1.9 towards the tail.
    // Because seven is odd, the second row starts on an odd index and zigzags against the first:
    // index 0 sits at -0.55, while index 7, in the same column, sits at 0.34.
    wear(ctx, place) {
      spots(
        ctx,
        place,
        row(14, (_, i) => [0.36 + (i % 7) * 0.092, (i > 6 ? 0.1 : -0.55) + (i % 2) * 0.24, 3.1 - (i % 7) * 0.2]),
        '#8A4A18',
      );
    },
    mouth: 'laugh',
  }),
  rainbow: shoal({
    high: 15,
    tail: 'fork',
    back: 'spike',
    colours: {
      ...dress('#3A1670', '#FF4F7A', '#FFB02E', '#5AD65F', '#35B8F2', '#B08CF0', '#8A3FE0'),
      flank: ['#FF4F7A', '#FF9A2E', '#FFE14A', '#52D668', '#35B8F2', '#8A6CFF'],
    },
    finLook: { colours: ['#FF4F7A', '#FF9A2E', '#FFE14A'], tip: 0.24, tipColour: '#8A6CFF' },
  }),
  angel: shoal({
    high: 27,
    nose: 3,
    tail: 'fan',
    back: 'wing',
    low: 1,
    eye: 8.5,
    colours: dress('#3A2A10', '#FFD21F', '#FFE65A', '#FFF3A8', '#FFFFFF', '#E8B8A0', '#2E6BE0'),
    finLook: { colours: ['#F0A000', '#FFD21F', '#FFF3A8'], tip: 0.2, tipColour: '#2A1E4A' },
    marks(ctx, place, line) {
      for (const [t, width] of [
        [0.25, 0.09],
        [0.54, 0.13],
        [0.86, 0.1],
      ])
        band(ctx, place, { t, width, bow: 0.03, colour: '#2A1E4A', border: '#FFFFFF' }, line);
    },
    sway: 7,
  }),
  arrow: shoal({
    high: 10.5,
    nose: 0,
    tail: 'fork',
    back: 'spike',
    eye: 6.4,
    colours: dress('#123A6E', '#2A86C8', '#6CC4EE', '#C4F0FF', '#FFFFFF', '#9FB4F0', '#FF8A2E'),
    finLook: { colours: ['#2A86C8', '#7FD0F4', '#E0FAFF'] },
    wear(ctx, place) {
      underside(ctx, place, { v: 0.1, dip: 0.04, colour: '#F4FDFF' });
    },
    // Sampled at twelve points, each passed through place, so the stripe follows the body where
    // two end points would give a straight line.
    marks(ctx, place) {
      stroke(
        ctx,
        row(12, (t) => place(lerp(0.3, 1, t), -0.1)),
        '#FF7A4C',
        2.2,
      );
    },
    sway: 10,
  }),
  bream: shoal({
    high: 24,
    tail: 'fork',
    colours: dress('#7A1446', '#E0417E', '#FF7FA8', '#FFB8CC', '#FFF0F2', '#D88AD0', '#2FB8A8'),
    finLook: { colours: ['#D02E6E', '#FF7FA8', '#FFD0DC'], tip: 0.14, tipColour: '#FFE27A' },
    // Starting at 0.4 leaves the head free of scales.
    wear(ctx, place, line) {
      scales(
        ctx,
        place,
        { from: 0.4, rows: 7, size: 0.08, dark: 'rgba(160,20,80,.4)', pale: 'rgba(255,255,255,.55)' },
        line,
      );
    },
    blush: [36, 8],
  }),
  mint: shoal({
    high: 19,
    back: 'sail',
    colours: dress('#0B4A44', '#12A08A', '#3FD8B0', '#A8F5D0', '#F2FFE8', '#8FB8E8', '#E0602E'),
    finLook: { colours: ['#0E8A9A', '#2FC8C0', '#B8FFE0'], tip: 0.14, tipColour: '#FF8A4C' },
    // Four bars at 0.46, 0.59, 0.72 and 0.85 along the body, reaching from near the back to just
    // below the middle.
    marks(ctx, place) {
      for (let i = 0; i < 4; i++)
        stroke(ctx, column(place, 0.46 + i * 0.13, 0.05, -0.9, 0.3), 'rgba(10,110,110,.55)', 3);
    },
    mouth: 'laugh',
  }),
  ember: shoal({
    high: 16,
    tail: 'fan',
    back: 'ridge',
    colours: dress('#7A1A0A', '#E8401A', '#FF7A2E', '#FFB45C', '#FFF0C8', '#E88A8A', '#2E5AC8'),
    finLook: { colours: ['#D02E12', '#FF8A3A', '#FFE08A'] },
    marks(ctx, place, line) {
      band(ctx, place, { t: 0.38, width: 0.07, bow: 0.06, colour: '#FFFFFF', border: '#8A2410' }, line);
    },
    mouth: 'laugh',
  }),
  violet: shoal({
    high: 21,
    tail: 'veil',
    back: 'sail',
    colours: dress('#2E1068', '#6A35D6', '#9A6CFF', '#CFA8FF', '#FFE8FF', '#B07AE8', '#FFB21F'),
    finLook: { colours: ['#5A2AC8', '#A86CFF', '#FF9ADC', '#FFE0F4'] },
    // The index modulo 3 steps the height through -0.5, -0.08 and 0.34, which makes slanting lines
    // of spots between 0.42 and 0.87 along the body.
    wear(ctx, place) {
      spots(
        ctx,
        place,
        row(8, (t, i) => [0.42 + t * 0.45, -0.5 + (i % 3) * 0.42, 2.2]),
        '#E8C4FF',
      );
    },
    blush: [35, 7],
  }),
  grouper: shoal({
    high: 26,
    nose: 5,
    tail: 'fan',
    back: 'ridge',
    eye: 8.6,
    colours: dress('#4A2410', '#9A4A1E', '#D07A34', '#F2B25C', '#FFF0CC', '#C87A6A', '#2FA86A'),
    finLook: { colours: ['#8A3E16', '#C8742E', '#F4BE70'], tip: 0.14, tipColour: '#FFE27A' },
    wear(ctx, place) {
      for (const [t, v, r] of [
        [0.4, -0.5, 6],
        [0.56, -0.2, 7],
        [0.7, -0.6, 6],
        [0.82, -0.1, 5.5],
        [0.5, 0.35, 5],
        [0.66, 0.32, 5.5],
      ]) {
        const [x, y] = place(t, v);
        // The dark disc comes first; the paler one is about half its size and shifted up and left,
        // so a wider dark rim remains at the lower right.
        disc(ctx, x, y, r, r * 0.86, 'rgba(110,44,14,.5)');
        disc(ctx, x - 0.6, y - 0.6, r * 0.55, r * 0.46, 'rgba(255,214,140,.5)');
      }
    },
    sway: 6,
  }),
  koi: shoal({
    high: 18,
    tail: 'veil',
    back: 'ridge',
    colours: dress('#8C1018', '#FFF8F0', '#FFFFFF', '#FFFDF4', '#FFF0E0', '#D8B0C8', '#3A2A1E'),
    finLook: { colours: ['#FF6A4A', '#FFC8B0', '#FFFFFF'] },
    wear(ctx, place) {
      for (const [t, v, rx, ry] of [
        [0.18, -0.55, 11, 8],
        [0.48, -0.5, 14, 9],
        [0.82, -0.2, 10, 8],
      ]) {
        // The disc and its gradient take the same centre and the same radius. Moving only one of
        // them would push the colour off the middle of the patch.
        disc(ctx, ...place(t, v), rx, ry, halo(['#FF3A1F', '#F5401F', '#F04A24'], place(t, v), rx));
      }
    },
    marks(ctx, place, line) {
      gills(ctx, place, { t: 0.33, reach: 0.5 }, 'rgba(200,60,50,.6)', line);
    },
  }),
  tuna: shoal({
    high: 15,
    nose: 0,
    tail: 'fork',
    back: 'spike',
    eye: 6.6,
    colours: dress('#0E2A5A', '#17417E', '#2F6FB8', '#8FC4E8', '#F4FBFF', '#8A94D8', '#FFC21F'),
    finLook: { colours: ['#17417E', '#3A7CC0', '#FFD23A'], notch: 0 },
    wear(ctx, place) {
      // The gradient runs from the middle line to y = 16, just past the deepest belly point at
      // 0.96 * 15 = 14.4, so it spans the whole pale area.
      underside(ctx, place, { v: 0.05, dip: 0.06, colour: ramp(['#D8F0FF', '#FFFFFF'], [0, 0], [0, 16]) });
    },
    marks(ctx, place) {
      for (let i = 0; i < 6; i++)
        stroke(ctx, column(place, 0.42 + i * 0.09, -0.05, -0.85, -0.2), 'rgba(10,30,80,.45)', 2);
    },
  }),
};
